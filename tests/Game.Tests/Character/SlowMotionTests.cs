namespace CornerOffice.Tests.Character;

/// <summary>While the game is slowed, a hero is slowed less than everything else.</summary>
public sealed class SlowMotionTests : IDisposable
{
    private readonly Stage _stage = new();

    public SlowMotionTests()
    {
        var time = new GameObject("Time").AddComponent<TimeManager>();
        time.SnapTimeScaleTo(0.5f, time);
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void InSlowMotionAHeroGetsFurtherThanItsVelocitySays()
    {
        Figures.LayFloor();
        var figure = Figures.Spawn(-15);
        var hero = figure.RequireComponent<CharacterMovement>();
        figure.Lead().Way = 1;
        _stage.Run(1);
        var x = hero.Position.X;
        var time = Time.Now;

        _stage.Run(1);

        Assert.InRange((hero.Position.X - x) / (Time.Now - time) / hero.Torso.Velocity.X, 1.5f, 1.9f);
    }

    [Fact]
    public void QuickTurnsInTheAirDoNotAddUpToASpin()
    {
        var figure = Figures.Spawn(0, 100);
        var torso = figure.Body("Torso");
        var puppet = figure.Lead();
        for (var frame = 0; frame < 120; frame++)
        {
            // The hero always runs to the side that makes the chest turn clockwise, seen from above, so that the turns could add up.
            puppet.Way = torso.Transform.Forward.Z > 0 ? 1 : -1;
            _stage.Frame();
        }

        puppet.Way = 0;
        _stage.Run(1.2f);

        Assert.InRange(torso.AngularVelocity.Y, -10, 10);
    }
}
