using CornerOffice.Tests.Weapons;

namespace CornerOffice.Tests.Combat;

/// <summary>
/// A kill counts for the hero who caused it, even if somebody or something else deals the last blow. In the tests of this rule, the hero
/// isn't the first player's, because a kill without a known culprit counts for the first player.
/// </summary>
public sealed class CulpritTests
{
    private static readonly Dictionary<string, Action<Ring, Unit>> _ways = new()
    {
        ["a trail of fire"] = static (ring, colleague) =>
        {
            new GameObject("Passives").AddComponent<PassiveManager>();
            ring.Player.Abilities.AddPassive(Assets.Find<PassiveData>("Burnout")!, ring.Player);
            colleague.Health.TakeDamage(new(ring.Hero, 1, DamageType.Fire, data: null));
        },
        ["a thrown colleague"] = static (ring, colleague) =>
        {
            colleague.Health.TakeDamage(new(ring.Hero, 1, DamageType.Force, data: null));
            TowerRun.Put(colleague.Movement, new(6, 12));
            colleague.Movement.FallingDamageCalculator.SetToFallingState();
        },
        ["the gas of a colleague whom the hero killed"] = static (ring, colleague) =>
        {
            colleague.Health.TakeDamage(new(ring.Hero, Ring.SturdyHealth, DamageType.Melee, data: null));
            TowerRun.Put(colleague.Movement, new(5.6f, 0));
            colleague.Movement.PlayMovementState(colleague.Movement.deathFartState, forceInterrupt: true);
        },
        ["a banana peel"] = static (ring, colleague) =>
        {
            EngineObject.DestroyImmediate(colleague.GameObject);
            ring.Hero.Fire("thrown-banana", new(5.6f, 0.5f), Vector3.Down);
        },
        ["a kicked chair"] = static (ring, colleague) =>
        {
            EngineObject.DestroyImmediate(colleague.GameObject);
            var chair = Ring.Put<ObjectCollisionDamager>("office-chair", 0.4f);
            ring.Run(0.1f);
            chair.Rigidbody.Velocity = new(25, 3);
        },
    };

    public static TheoryData<string> Ways => [.. _ways.Keys];

    [Theory, MemberData(nameof(Ways))]
    public void AKillCountsForTheUnitThatCausedIt(string way)
    {
        using var ring = new Ring(others: 1);
        var (colleague, victim) = (ring.SendSturdy(4.6f)[0], ring.Send(6));
        victim.Health.SetMaxHealth(0.5f);
        victim.Health.Reset();

        _ways[way](ring, colleague);

        ring.WaitFor(() => !victim.Health.IsAlive, 6);
        Assert.Equal(ring.Hero, victim.Health.LastUnitToCauseDamage);
    }

    /// <summary>
    /// With the passive Petty Cash, victims may drop a round of ammunition. The damage of these moves names no position, so the round
    /// must appear where the victim is.
    /// </summary>
    [Theory]
    [InlineData("Dodge 2")]
    [InlineData("Laser")]
    [InlineData("TaserGun")]
    public void ARoundDroppedByAVictimLiesWhereTheVictimDied(string move)
    {
        const int surelyLucky = 11;
        using var ring = new Ring();
        new GameObject("Passives").AddComponent<PassiveManager>();
        PassiveManager.Instance.Author("_luckyBulletPrefab", Assets.Find<Rigidbody>("lucky-bullet")!);
        for (var i = 0; i < surelyLucky; i++) ring.Player.Abilities.AddPassive(Assets.Find<PassiveData>("Petty Cash")!, ring.Player);
        TowerRun.Put(ring.Hero.Movement, new(-8, 0));
        var victims = ring.SendSturdy(-7, -5.5f);
        foreach (var victim in victims) victim.Health.SetCurrentHealth(0.01f);

        ring.Play(move);

        ring.WaitFor(() => Array.Exists(victims, static victim => !victim.Health.IsAlive), 5);
        var dead = Array.Find(victims, static victim => !victim.Health.IsAlive)!;
        Assert.Equal(dead.X, Scenes.FindFirst<BonusPresent>()!.Transform.Position.X, tolerance: 1);
    }

    /// <summary>
    /// The credit must not go to the colleague. The statistics count a kill by staff for the first player, and don't count it at all if the
    /// victim fell off the screen.
    /// </summary>
    [Fact]
    public void AHeroKeepsTheKillIfAColleagueFallsOnTheVictim()
    {
        using var ring = new Ring(others: 2);
        var (colleague, victim) = (ring.SendSturdy(4.6f)[0], ring.SendSturdy(6)[0]);
        victim.Health.TakeDamage(new(ring.Hero, 1, DamageType.Force, data: null));
        colleague.Health.TakeDamage(new(ring.Send(20), 1, DamageType.Force, data: null));
        ring.Run(3);
        var health = victim.Health.CurrentHealth;

        TowerRun.Put(colleague.Movement, new(victim.Position.X, 12));
        colleague.Movement.FallingDamageCalculator.SetToFallingState();

        ring.WaitFor(() => victim.Health.CurrentHealth < health, 6);
        Assert.Equal(ring.Hero, victim.Health.LastUnitToCauseDamage);
    }
}
