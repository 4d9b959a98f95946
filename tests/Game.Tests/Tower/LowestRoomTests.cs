/*
 * Plays three special low floors with a hero whose input is simulated, and checks the things on
 * them that react to bodies: bubble wrap, falling files and a revolving door. Each test builds its
 * floor, puts the hero at a known spot, sets a direction, and lets the stage run until a condition
 * holds or the time is up.
 */
namespace CornerOffice.Tests.Tower;

/// <summary>
/// Tests of <c>post-room-quiet</c>, <c>archive-referrals</c> and <c>lobby-revolving</c>. In some runs, these floors replace the usual
/// post room, archive and lobby.
/// </summary>
public sealed class LowestRoomTests : IDisposable
{
    private readonly Stage _stage = new();

    private static CharacterMovement Hero => TowerRun.Hero();

    public void Dispose() => _stage.End();

    [Fact]
    public void BubbleWrapBurstsOnlyUnderThoseWhoStepOnIt()
    {
        // The tested room is the lower floor here, so it is Floors[0], and the archive only fills
        // the place above it.
        SingleFloor.BuildOver("post-room-quiet", _stage.Run, "archive");
        var room = TowerRun.Floors[0];
        var bubbles = CountBubbles();
        TowerRun.Put(Hero, new(-5, room.Bottom));
        _stage.Run(1);
        Assert.Equal(bubbles, CountBubbles());

        Hero.GameObject.Lead().Way = 1;
        _stage.WaitFor(static () => Hero.Position.X > 3, 3);
        // The way from -5 to 3 covers just a part of the wrap, so 40 to 80 percent of the bubbles
        // must be left.
        Assert.InRange(CountBubbles(), 0.4f * bubbles, 0.8f * bubbles);

        int CountBubbles() => room.GetComponentsInChildren<BreakableProp>().Count(static prop => prop.Name.StartsWith("Bubbles"));
    }

    /// <summary>Staff who come later have to climb over the files, against the direction in which the files fell.</summary>
    [Fact]
    public void FilesFallLikeDominoesAndTheLastHitsTheIntern()
    {
        var archive = SingleFloor.Enter(_stage.Run, "archive-referrals");
        Hero.Health.SetInvulnerable(60);
        TowerRun.Put(Hero, new(5, archive.Bottom));
        var intern = TowerRun.StaffOn(archive).Single();
        var hands = Hero.GameObject.Lead();
        hands.Way = -1;
        _stage.Run(0.3f);
        hands.Way = 0;

        _stage.WaitFor(() => intern.Health.NormalizedHealth < 1, 4);
        // Without the intern, the search below can only find staff who arrived later.
        EngineObject.Destroy(intern.GameObject);
        TowerRun.Put(Hero, new(8, archive.Bottom));
        _stage.WaitFor(() => TowerRun.StaffOn(archive).Exists(static late => late.X > 6), 20);
    }

    [Fact]
    public void TheRevolvingDoorHitsARunnerOnlyWhileItTurns()
    {
        var lobby = FloorTour.Begin(_stage.Run, "lobby-revolving");
        TowerRun.Empty(lobby);
        var panes = lobby.GetComponentsInChildren<ObjectCollisionDamager>().Single(static thing => thing.Name == "Panes").Rigidbody;
        var clerk = Figures.Spawn(panes.Position.X + 4, lobby.Bottom, "clerk").RequireComponent<Unit>();
        _stage.WaitFor(() =>
        {
            // The speed is set again at each check, so friction can't stop the door before it hits
            // the clerk. Afterwards nothing drives it, and it has 4 seconds to come to rest.
            panes.AngularVelocity = new(0, 0, 8);
            return clerk.Health.NormalizedHealth < 1;
        }, 4);
        EngineObject.Destroy(clerk.GameObject);
        _stage.Run(4);

        var health = Hero.Health.CurrentHealth;
        Hero.GameObject.Lead().Way = 1;
        _stage.WaitFor(() => Hero.Position.X > panes.Position.X + 3, 3);
        Assert.Equal(health, Hero.Health.CurrentHealth);
    }
}
