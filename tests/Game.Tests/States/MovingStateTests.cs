using CornerOffice.Combat;
using CornerOffice.States;
using CornerOffice.Tests.Combat;

namespace CornerOffice.Tests.States;

/// <summary>States in which a character moves by itself.</summary>
public sealed class MovingStateTests
{
    [Fact]
    public void ADodgeRollsThroughAFoeUnhurtAndPushesTheNextOneAway()
    {
        using var ring = new Ring();
        var (first, next, hero) = (ring.Send(1), ring.Send(5), ring.Hero);
        ring.Run(0.5f);
        var dodge = Assets.Find<DodgingMovementState>("Dodge")!;
        hero.Movement.PlayMovementState(dodge, true);
        ring.Run(0.3f);
        Assert.True(hero.Position.X > first.Position.X);
        hero.Health.TakeDamage(new(first, 5, DamageType.Melee, null));
        Assert.Equal(hero.Health.MaxHealth, hero.Health.CurrentHealth);

        Assert.True(ring.RunUntil(() => !hero.Movement.IsCurrentlyPlaying(dodge), 1));
        ring.Run(0.3f);
        Assert.Equal(next.Health.MaxHealth, next.Health.CurrentHealth);
        Assert.True(next.Position.X > 5.5f);
    }
}
