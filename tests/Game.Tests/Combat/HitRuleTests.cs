/*
 * Checks who is struck by a blow, and how far repeated hits can throw somebody. Hits makes the
 * hero punch with a given DamageData and reports whether the target lost health within 0.4
 * seconds; DataWith makes a fresh DamageData for it, so a test can change the settings without
 * touching a shared asset. The tests of throws pass the damage to the target directly and watch
 * its height.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>Who can hit whom, and from where.</summary>
public sealed class HitRuleTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(FactionType.Hero, FactionType.Enemy, false, true)]
    [InlineData(FactionType.Enemy, FactionType.Enemy, false, false)]
    [InlineData(FactionType.Enemy, FactionType.Enemy, true, true)]
    [InlineData(FactionType.Neutral, FactionType.Enemy, false, true)]
    [InlineData(FactionType.Neutral, FactionType.Hero, false, false)]
    public void FactionsDecideWhoIsHitUnlessThereIsFriendlyFire(FactionType attacker, FactionType victim, bool friendlyFire, bool isHit)
    {
        var target = _ring.Send(0.9f);
        _ring.Run(0.3f);
        LevelManager.FriendlyFire = friendlyFire;
        // The hero throws the punch in each case and merely changes sides. Without friendly fire,
        // a neutral attacker hits enemies but not heroes.
        _ring.Hero.AssignNewFaction(attacker, 5);
        target.AssignNewFaction(victim, 5);
        Assert.Equal(isHit, Hits(target));
    }

    [Fact]
    public void OnlyTwoSidedBlowsHitUnitsBehindTheAttacker()
    {
        var target = _ring.Send(-0.6f);
        _ring.Run(0.3f);
        Assert.False(Hits(target, DataWith(range: 2)));
        // The target stands 0.6 behind the hero and the range is 2 both times, so the flag for
        // both sides makes the difference.
        Assert.True(Hits(target, DataWith(range: 2, bothSides: true)));
    }

    [Fact]
    public void ABlowThatMeetsACounterBlowIsCancelled()
    {
        var target = _ring.Send(0.9f);
        _ring.Run(0.3f);
        var soft = DataWith(range: 1);
        soft.canBeOverridenByCounterDamage = true;
        // The target's armed head is the counter blow, to which a blow with the flag above gives
        // way.
        target.Movement.EnableHeadDamager();
        Assert.False(Hits(target, soft));
    }

    [Fact]
    public void SeveralHitsAtOnceDoNotThrowAUnitOutOfSight()
    {
        var target = _ring.SendSturdy(2)[0];
        var uppercut = Assets.Find<CharacterMovementState>("Uppercut")!.GetDamageData();
        for (var i = 0; i < 4; i++)
            target.Health.TakeDamage(new(_ring.Hero, 1, DamageType.Melee, target.Position, new(0, 7.5f), uppercut));
        // Four pushes of 7.5 would come to 30 if they added up. The body must pass 6, to show that
        // it was thrown at all, but not 12.
        _ring.WaitFor(() => target.Position.Y > 6, 1);
        Assert.False(_ring.RunUntil(() => target.Position.Y > 12, 1.5f));
    }

    /// <summary>
    /// In the state Check Watch, these hits don't stun the boss, so the speed limit for stunned characters doesn't apply. Only the height
    /// limit for thrown bosses keeps the pushes from adding up.
    /// </summary>
    [Fact]
    public void ABossThrownBySeveralHitsStaysWithinReach()
    {
        var boss = Figures.Spawn(3, template: "acting-chief").RequireComponent<CharacterMovement>();
        boss.PlayMovementState(Assets.Find<CharacterMovementState>("Check Watch")!, forceInterrupt: true);
        for (var push = 0; push < 4; push++)
        {
            boss.Health.TakeDamage(new(_ring.Hero, 1, DamageType.Melee, null));
            boss.AddVelocityToAllBodies(Vector3.Up * 8);
            _ring.Run(0.1f);
        }
        // Here the four pushes of 8 must lift the boss above 4, but not above 8.
        _ring.WaitFor(() => boss.Position.Y > 4, 1);
        Assert.False(_ring.RunUntil(() => boss.Position.Y > 8, 1.5f));
    }

    private bool Hits(Unit target, DamageData? damage = null)
    {
        var before = target.Health.CurrentHealth;
        Ring.Punch(_ring.Hero, damage ?? DataWith(range: 0.5f));
        _ring.Run(0.4f);
        return target.Health.CurrentHealth < before;
    }

    private static DamageData DataWith(float range, bool bothSides = false)
    {
        var data = DataAsset.Create<DamageData>();
        data.range = range;
        data.canDamageBothDirections = bothSides;
        return data;
    }
}
