/*
 * Plays floors of the real tower and checks where heroes, staff and loose props end up among the
 * furniture. The test framework creates an instance for each case, so the constructor begins a new
 * run and Dispose ends it. A typical test goes to a floor with Visit or SkipToBoss, puts the hero
 * somewhere, and lets the stage run until something happens or a time limit passes. Heights are
 * relative to the bottom of the floor, because its place in the tower may differ.
 */
namespace CornerOffice.Tests.Tower;

/// <summary>Floors with their furniture, played in the real tower.</summary>
public sealed class FloorLayoutTests : IDisposable
{
    /// <summary>
    /// Serves both as the limit for waiting and as the time for which a hero is made invulnerable.
    /// </summary>
    private const float LongestSafeSeconds = 25;

    private readonly Stage _stage = new();

    public FloorLayoutTests() => TowerRun.Begin(_stage.Run);

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("open-plan-galleries", -15, 4)]
    [InlineData("open-plan-galleries", 14.5f, 4)]
    [InlineData("open-plan-bridge", 1, 4)]
    [InlineData("open-plan-steps", -2.5f, 4)]
    [InlineData("open-plan-steps", -5.5f, 2.1f)]
    [InlineData("open-plan-steps", 5.5f, 2.1f)]
    public void AHeroWhoWaitsOnAPerchIsHit(string template, float x, float y)
    {
        var floor = Visit(template);
        var hero = TowerRun.Hero();
        TowerRun.Put(hero, new(x, floor.Bottom + y, 0));
        hero.GameObject.Lead();

        // Normalized health is 1 when full, so the slightest hit ends the wait.
        _stage.WaitOn(floor, () => hero.Health.NormalizedHealth < 1, LongestSafeSeconds);
        // A hit only proves something if the hero is still on the perch. After a fall from 4 units
        // up, Y would be close to the bottom and this would fail.
        Assert.True(hero.Position.Y > floor.Bottom + y, "The hero fell from the place on which the test had put them");
    }

    [Theory]
    [InlineData("open-plan-galleries", 12)]
    [InlineData("open-plan-galleries", -13)]
    [InlineData("open-plan-bridge", -2.8f)]
    public void StaffUpstairsComeDownToAHero(string template, float x)
    {
        var floor = Visit(template);
        var hero = TowerRun.Hero();
        hero.Health.SetInvulnerable(LongestSafeSeconds);
        TowerRun.Put(hero, new(x, floor.Bottom, 0));
        _stage.Run(0.2f);
        // Single also checks the layout: exactly one member of staff must begin on a higher
        // storey.
        var upstairs = TowerRun.StaffOn(floor).Single(unit => unit.Floor > floor.FloorNumber);

        _stage.WaitOn(floor, () => upstairs.Position.Y < floor.Bottom + 1.5f, LongestSafeSeconds);
    }

    [Theory]
    [InlineData("open-plan-galleries")]
    [InlineData("open-plan-bridge")]
    [InlineData("open-plan-steps")]
    public void WorkersWhomNobodyDisturbsStayOnTheirChairs(string template)
    {
        var floor = Visit(template);
        // Workers further left get up, because they are near the hero at the entrance.
        var workers = TowerRun.StaffOn(floor).Where(unit => unit.Name.StartsWith("seated") && unit.X > -6).ToList();

        // The workers are listed before time passes, so one who gets up stays in the list and
        // fails the check.
        _stage.Run(3);

        // Assert.All accepts an empty list, so without this line a floor without seated workers
        // would pass.
        Assert.NotEmpty(workers);
        Assert.All(workers, worker =>
            Assert.InRange(Vector3.Distance(worker.Position, worker.Movement.SittingOnChair!.ButtPosition), 0, 0.3f));
    }

    [Fact]
    public void NoLoosePropLeavesByTheOpenFront()
    {
        var props = TowerRun.Floors.SelectMany(floor => floor.GetComponentsInChildren<Rigidbody>())
            .Where(body => body.GetComponentInParent<Unit>() == null).ToList();
        // The front is at negative Z, so this throws each prop up and hard towards it.
        foreach (var prop in props) prop.Velocity = new(2, 6, -25);

        _stage.Run(2);

        Assert.NotEmpty(props);
        Assert.DoesNotContain(props, prop => prop.Position.Z < -2.2f);
    }

    [Fact]
    public void TheReceptionistGreetsHeroesAndVanishesBehindAnElevator()
    {
        var lobby = Visit("lobby");
        var receptionist = TowerRun.StaffOn(lobby).Single(unit => unit.Name.StartsWith("Receptionist", StringComparison.OrdinalIgnoreCase));
        TowerRun.Hero().Health.SetInvulnerable(LongestSafeSeconds);
        _stage.WaitFor(() => receptionist.TalkingHead!.IsTalking, 2);
        AssertInView(receptionist);

        // The receptionist can't be read once they are gone, so the loop keeps the last position
        // and health seen.
        var (x, health) = (0f, 0f);
        _stage.WaitFor(() =>
        {
            if (receptionist != null) (x, health) = (receptionist.X, receptionist.Health.NormalizedHealth);
            return receptionist == null;
        }, 5);
        Assert.Equal(lobby.LowestElevator!.FloorPosition.X, x, 1.4f);
        // Full health shows that the receptionist left and wasn't killed.
        Assert.Equal(1, health);
    }

    [Theory]
    [InlineData("head-of-lunch")]
    [InlineData("acting-chief")]
    public void ABossGreetsInView(string template)
    {
        var boss = TowerRun.SkipToBoss(_stage.Run, template);
        _stage.WaitFor(() => boss.TalkingHead!.IsTalking, 2);
        _stage.Run(0.3f);
        AssertInView(boss);
    }

    [Fact]
    public void NoHeroJumpsOffTheRoof()
    {
        // Without the boss, only a fall is left to kill the hero.
        TowerRun.SkipToBoss(_stage.Run, "acting-chief").GameObject.SetActive(false);
        var hero = TowerRun.Hero();
        var hands = hero.GameObject.Lead();
        foreach (var side in (int[])[-1, 1])
        {
            TowerRun.Put(hero, new(13 * side, TowerRun.Floors[^1].Bottom));
            hands.Way = side;
            // RunUntil returns false if the hero is still alive after all 4 seconds.
            Assert.False(_stage.RunUntil(() =>
            {
                // Presses the button for the first half of each 0.4 seconds: down at 0.1, up at
                // 0.3, down again at 0.5. A button held down would be a single press.
                hands.Jump = Time.Now % 0.4f < 0.2f;
                return !hero.Health.IsAlive;
            }, 4));
        }
    }

    /// <summary>
    /// The viewport runs from 0 to 1 across the screen, so this leaves a margin of a tenth on both
    /// sides. Height isn't checked.
    /// </summary>
    private static void AssertInView(Unit unit) => Assert.InRange(Camera.Main!.WorldToViewportPoint(unit.Position).X, 0.1f, 0.9f);

    /// <summary>Goes to a floor, and stays at the entrance until the floor's <c>DelayedSpawnEnemies</c> have noticed the hero.</summary>
    private FloorHolder Visit(string template)
    {
        var floor = FloorTour.GoTo(_stage.Run, FloorTour.Plan([FloorTour.KindOf(template), FloorTour.KindOf("waiting-room")]));
        _stage.Run(0.5f);
        return floor;
    }
}
