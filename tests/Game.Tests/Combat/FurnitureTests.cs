namespace CornerOffice.Tests.Combat;

public sealed class FurnitureTests
{
    /// <summary>A running foot is fast, and sends a chair into the other one.</summary>
    [Fact]
    public void NobodyIsHurtByTheChairsThatTheyRunIntoButByAFlungOne()
    {
        using var ring = new Ring();
        for (var x = 4f; x < 60; x += 3.6f) Ring.Put<ObjectCollisionDamager>("office-chair", x);
        ring.Run(1);
        var health = ring.Hero.Health;
        var before = health.CurrentHealth;
        ring.Hands.Hold(Key.D);
        ring.Run(1.8f);
        ring.Hands.Release(Key.D);
        Assert.Equal(before, health.CurrentHealth);

        ring.Run(1);
        var chair = Ring.Put<ObjectCollisionDamager>("office-chair", ring.Hero.Position.X - 3);
        chair.Rigidbody.Velocity = new(25, 3);
        Assert.True(ring.RunUntil(() => health.CurrentHealth < before, 1));
    }
}
