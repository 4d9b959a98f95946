/*
 * Sends furniture against a hero or a friend and compares the health before and after to see
 * whether it hurts. Each test builds its own Ring, places the things, lets them settle, and then
 * sets them moving, either by making the hero run into them or by giving them a velocity.
 */
using CornerOffice.Tests.Props;

namespace CornerOffice.Tests.Combat;

public sealed class FurnitureTests
{
    /// <summary>
    /// A running hero kicks a chair with one foot, and the chair hits the hero's other foot. This must not hurt the hero, although the
    /// chair is fast.
    /// </summary>
    [Fact]
    public void RunningIntoChairsIsHarmlessButAFlungChairHurts()
    {
        using var ring = new Ring();
        // Chairs stand 3.6 apart, at 4, 7.6, 11.2 and so on up to 58, so the runner keeps meeting
        // new ones.
        for (var x = 4f; x < 60; x += 3.6f) Ring.Put<ObjectCollisionDamager>("office-chair", x);
        ring.Run(1);
        var health = ring.Hero.Health;
        var before = health.CurrentHealth;
        ring.Hands.Hold(Key.D);
        ring.Run(1.8f);
        ring.Hands.Release(Key.D);
        Assert.Equal(before, health.CurrentHealth);

        ring.Run(1);
        // The same kind of chair must hurt when it is flung, so the first half cannot pass just
        // because chairs do no damage at all.
        var chair = Ring.Put<ObjectCollisionDamager>("office-chair", ring.Hero.Position.X - 3);
        chair.Rigidbody.Velocity = new(25, 3);
        ring.WaitFor(() => health.CurrentHealth < before, 1);
    }

    /// <summary>Some things break against the foot that kicks them along.</summary>
    [Theory]
    [InlineData("hot-desk")]
    [InlineData("file-trolley")]
    public void RunningIntoThingsThatBreakHurtsNobody(string template)
    {
        using var ring = new Ring();
        for (var x = 3.5f; x < 15; x += 3.6f) PropKit.Place(template, Vector3.Right * x);
        ring.Run(1);
        var health = ring.Hero.Health;
        var before = health.CurrentHealth;
        ring.Hands.Hold(Key.D);
        ring.Run(1.5f);
        Assert.Equal(before, health.CurrentHealth);
    }

    [Theory]
    [InlineData("office-chair", true, false, false)]
    [InlineData("crate", true, false, false)]
    [InlineData("office-chair", true, true, true)]
    [InlineData("crate", true, true, true)]
    [InlineData("office-chair", false, false, true)]
    [InlineData("crate", false, false, true)]
    public void ThingsShovedByAFriendHurtOnlyWithFriendlyFire(string template, bool isShovedByFriend, bool isBrawl, bool hurts)
    {
        using var ring = new Ring();
        var friend = Figures.Spawn(4).RequireComponent<Health>();
        LevelManager.FriendlyFire = isBrawl;
        var thing = Ring.Put<Rigidbody>(template, 2);
        ring.Run(0.5f);
        var before = friend.CurrentHealth;

        // The friend at 4 is spared if the thing at 2 has a known pusher on the same side and
        // friendly fire is off. With no pusher named, it hurts anyway.
        if (isShovedByFriend) ShovedThing.TellPusher(thing, ring.Hero);
        thing.Velocity = new(25, 3);
        ring.Run(0.5f);

        Assert.Equal(hurts, friend.CurrentHealth < before);
    }
}
