/*
 * Runs the lights and glowing objects of the game on a bare stage and compares their state at
 * chosen moments. Most of the checks depend on timing, so each test sets up its objects, lets the
 * stage run for a given time, and then reads intensities, colours or active objects. A new stage
 * is made for each test and ended in Dispose.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class LightTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("strip-light")]
    [InlineData("hanging-lamp")]
    public void ALampThatIsHitGoesOutAndAlwaysComesBack(string template)
    {
        var light = Add(template).RequireComponentInChildren<Light>();
        var intensity = light.Intensity;
        // The stone starts one unit below the origin and flies up at 10 units per second, so the
        // lamp is hit by physics and not by a call.
        var stone = Figures.Build(Vector3.Down, Vector3.One * 0.2f, LayerNumbers.Default).AddComponent<Rigidbody>();
        stone.Velocity = Vector3.Up * 10;

        _stage.WaitFor(() => light.Intensity == 0, 1);
        _stage.Run(4);
        Assert.Equal(intensity, light.Intensity);
    }

    /// <summary>The second bolt of the list is the first that appears.</summary>
    [Fact]
    public void AStormShowsItsBoltsInTurnEachForAMoment()
    {
        var bolts = Add("storm").GetComponentsInChildren<Model>(includeInactive: true).Select(bolt => bolt.GameObject).ToList();

        // The order 1, 2, 0 runs past the end of the list, so the return to the first bolt is
        // tested too.
        foreach (var next in new[] { 1, 2, 0 })
        {
            _stage.WaitFor(() => bolts.Exists(bolt => bolt.ActiveSelf), 10);
            Assert.Equal([bolts[next]], bolts.Where(bolt => bolt.ActiveSelf));
            _stage.Run(0.1f);
            Assert.DoesNotContain(bolts, bolt => bolt.ActiveSelf);
        }
    }

    [Fact]
    public void AGlowEndsWithoutChangingTheSharedMaterial()
    {
        var model = new GameObject("Thing").AddComponent<Model>();
        var shared = model.SharedMaterial = new() { emission = Color.Grey };
        var glow = model.GameObject.AddComponent<GlowAtStart>();

        _stage.Run(0.1f);
        Assert.True(model.SharedMaterial.emission.R > 1);
        _stage.Run(0.4f);
        // The model must be back on the very same material object, not on one that merely looks
        // equal.
        Assert.Same(shared, model.SharedMaterial);

        glow.FadeToNoEmission();
        _stage.Run(0.9f);
        // The model has faded to black while the shared material is still grey, so the fade must
        // work on a material of the model's own.
        Assert.Equal((Color.Black, Color.Grey), (model.SharedMaterial.emission, shared.emission));
    }

    /// <summary>Without an offset, the light would begin with the second colour of the list.</summary>
    [Fact]
    public void APartyLightCyclesThroughItsColoursFromItsOffset()
    {
        var lamp = new GameObject("Lamp");
        var (light, bulb) = (lamp.AddComponent<Light>(), lamp.AddComponent<Model>());
        var switcher = lamp.AddComponent<LightColorSwitcher>();
        switcher.Author("_colours", new[] { Color.Black, Color.Grey, Color.White });
        switcher.Author("_colourOffset", 1);
        switcher.Author("_bulb", bulb);

        // With the offset 1, the cycle begins at index 2, which is white, and wraps round to 0 and
        // 1. The readings fall at 0.5, 1.5 and 2.5 seconds, between the changes.
        foreach (var colour in new[] { Color.White, Color.Black, Color.Grey })
        {
            _stage.Run(0.5f);
            Assert.Equal((colour, colour), (light.Color, bulb.Material.color));
            _stage.Run(0.5f);
        }
    }

    [Theory]
    [InlineData("Powerful", true, true)]
    [InlineData("Powerful", false, true)]
    [InlineData("Weak", true, false)]
    public void ALightForAverageMachinesIsOffOnWeakOnes(string box, bool isTicked, bool isOn)
    {
        var light = Add("buffet").RequireComponentInChildren<Light>();
        // The light runs for a frame before the settings count as initialised, so it has to react
        // to them later, not just at its start.
        _stage.Frame();

        ScriptableEnum.GetValue<PlayerSetting>(box).IsTicked = isTicked;
        SettingsMenu.Initialised = true;
        _stage.Frame();

        Assert.Equal(isOn, light.Enabled);
    }

    private static GameObject Add(string template) => EngineObject.Instantiate(Assets.Find<GameObject>(template)!);
}
