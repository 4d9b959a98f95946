/*
 * Tests the water cooler in a simulated stage: which purchases put one on a floor, how it heals,
 * where its prompt hangs and whose keys the prompt shows. Each test builds its scene either as a
 * whole run through TowerRun or as a bare floor with the "water-cooler" asset on it. It then
 * advances time with _stage.Run before checking, since healing and movement need time to pass.
 * xUnit makes a new instance for each case, so no stage is shared, and Dispose ends it.
 */
namespace CornerOffice.Tests.Tower;

public sealed class WaterCoolerTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(new string[0], false)]
    [InlineData(new[] { "Water Coolers" }, true)]
    [InlineData(new[] { "Water Coolers", "Coffee Station" }, false)]
    public void BoughtCoolersStandInOfficesUntilTheCoffeeStationComes(string[] owned, bool hasCooler)
    {
        TowerRun.Begin(_stage.Run, prepare: progress =>
        {
            foreach (var name in owned) progress.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!);
        });

        // WaterCooler components can have other dispenser types, so the type is compared; finding
        // a component alone would prove nothing.
        var dispensers = TowerRun.Floors[3].GetComponentsInChildren<WaterCooler>();
        Assert.Equal(hasCooler, dispensers.Any(dispenser => dispenser.DispenserType == DispenserType.WaterCooler));
    }

    [Fact]
    public void AWaterCoolerHealsTwiceAndIsThenEmpty()
    {
        Figures.LayFloor();
        var cooler = EngineObject.Instantiate(Assets.Find<WaterCooler>("water-cooler")!, new(0.5f, 0, 1.4f), Quaternion.Identity);
        var figure = Figures.Spawn(0);
        var (hero, hands) = (figure.RequireComponent<CharacterMovement>(), figure.Lead());
        _stage.Run(0.2f);
        // Two heals of one point each take the hero from 5 to 7 while Use stays held.
        hero.Health.SetCurrentHealth(5);

        hands.Use = true;
        _stage.Run(3.5f);

        Assert.Equal(7, hero.Health.CurrentHealth);
        Assert.True(hero.CanPee && hero.IsIdle());
        Assert.InRange(cooler.Transform.Find("Water")!.LocalScale.Y, 0, 0.04f);
        Assert.Equal((false, true), (IsShown("Prompt"), IsShown("Used Up")));

        bool IsShown(string sign) => cooler.Transform.Find(sign)!.RequireComponent<WorldSpaceSpringReveal>().IsVisible;
    }

    [Fact]
    public void AFallenWaterCoolersPromptStaysAboveIt()
    {
        Figures.LayFloor();
        var cooler = EngineObject.Instantiate(Assets.Find<WaterCooler>("water-cooler")!, new(0, 0.3f, 1.4f), Quaternion.Euler(0, 0, 90));
        var camera = new GameObject("Camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new(0, 1, -10);
        var prompt = cooler.Transform.Find("Prompt")!;
        // No hero stands here to trigger the prompt, so it is revealed by hand.
        prompt.RequireComponent<WorldSpaceSpringReveal>().SetVisible(true);
        _stage.Run(0.5f);
        var area = prompt.RequireComponent<FloatingNote>().AreaInView;
        // Viewport coordinates run from 0 to 1, so the prompt may be 2% of the screen's width off
        // centre, and its lower edge must be over a tenth of the height above the cooler's pivot.
        var place = camera.WorldToViewportPoint(cooler.Transform.Position);
        Assert.Equal(place.X, area.Center.X, 0.02f);
        Assert.True(area.YMin > place.Y + 0.1f, $"The prompt is at {area}, the cooler at {place}");
    }

    /// <summary>Heroes must reach a fallen cooler from both ends, because staff may stand at one of them.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(-1.3f)]
    public void AFallenWaterCoolerCanBeUsedFromEitherEnd(float place)
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        var hero = Figures.Spawn(place).RequireComponent<CharacterMovement>();
        // The quarter turn lays the cooler along the x axis, with its pivot at 0, so the tested
        // places 0.5 and -1.3 are on opposite sides of the pivot.
        EngineObject.Instantiate(Assets.Find<WaterCooler>("water-cooler")!, new(0, 0.3f, 1.4f), Quaternion.Euler(0, 0, 90));
        hero.Health.SetCurrentHealth(1);
        _stage.Run(0.5f);
        hero.GameObject.Lead().Use = true;
        _stage.WaitFor(() => hero.Health.CurrentHealth > 1, 3);
    }

    /// <summary>
    /// The first player comes after the second. The third is on the same floor, but too far away to use the cooler.
    /// </summary>
    [Fact]
    public void AWaterCoolerShowsTheKeysOfTheHeroesBesideIt()
    {
        TowerRun.Begin(_stage.Run, players: 3);
        var place = TowerRun.Hero().Position.WithZ(0);
        var cooler = EngineObject.Instantiate(
            Assets.Find<WaterCooler>("water-cooler")!, place.WithY(TowerRun.Floors[0].Bottom), Quaternion.Identity);
        TowerRun.Put(TowerRun.Hero(0), place + Vector3.Right * 4);
        TowerRun.Put(TowerRun.Hero(1), place + Vector3.Left);
        TowerRun.Put(TowerRun.Hero(2), place + Vector3.Left * 4);
        _stage.Run(0.5f);
        // Only the second hero has been beside the cooler until now. The first joins last, yet is
        // expected first in the list, so the order must follow the players and not their arrival.
        TowerRun.Put(TowerRun.Hero(0), place);
        _stage.Run(0.5f);
        var shown = cooler.Transform.Find("Prompt")!.RequireComponentInChildren<TextMesh>().Readers;
        // Readers holds control sets, so each is traced back to the hero of the player who uses
        // it.
        Assert.Equal([TowerRun.Hero(0).Unit, TowerRun.Hero(1).Unit], shown!.Select(static keys =>
            PlayerManager.AllPlayers.Find(player => player.Input.ControlSet == keys)!.VontelHero!.Unit));
    }
}
