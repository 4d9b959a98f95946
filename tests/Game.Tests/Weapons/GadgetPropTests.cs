/*
 * Puts a prop into the ring and lets the hero, an enemy or a staple meet it. A destroyed prop or
 * staple compares equal to null, and the tests wait for that.
 */
namespace CornerOffice.Tests.Weapons;

public sealed class GadgetPropTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void ABottleThatSwapsPlacesWithTheHeroExplodesBesideThePursuer()
    {
        var bottle = Figures.Spawn(6, template: "seized-bottle");
        var pursuer = _ring.SendSturdy(-1)[0];
        // The bottle must survive two seconds on its own, so that its later end can be put down to
        // the swap.
        _ring.Run(2);
        Assert.True(bottle != null, "The bottle disappeared although nobody touched it");
        _ring.Play("Swap");
        _ring.WaitFor(() => bottle == null, 1.5f);
        _ring.Run(0.2f);
        Assert.True(pursuer.Loss() > 0);
        Assert.Equal(0, _ring.Hero.Loss());
        // The hero now stands where the bottle was.
        Assert.Equal(6, _ring.Hero.X, 0.6f);
    }

    [Fact]
    public void AHeroRunsThroughABottle()
    {
        Figures.Spawn(3, template: "seized-bottle");
        _ring.Hands.Hold(Key.D);
        Assert.True(_ring.RunUntil(() => _ring.Hero.X > 7, 2), $"Stopped at {_ring.Hero.X}");
        Assert.Equal(0, _ring.Hero.Loss());
    }

    [Fact]
    public void AMagnetStopsOnlyTheStaplesOfStaff()
    {
        Figures.Spawn(3, template: "staple-magnet");
        var enemy = _ring.SendSturdy(6)[0];
        // The staple starts between the enemy and the magnet, and flies towards the magnet at x 3.
        var caught = enemy.Fire("enemy-staple", new(5, Shots.ChestHeight), Vector3.Left);
        _ring.Run(1.5f);
        Assert.InRange(caught.Transform.Position.X, 2.2f, 3.8f);

        // The hero's staple has to pass the same magnet to reach the enemy at 6.
        _ring.Play("Stapler");
        _ring.WaitFor(() => enemy.Loss() > 0, 1);
        _ring.WaitFor(() => caught == null, 12);
    }
}
