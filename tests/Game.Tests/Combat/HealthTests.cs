/*
 * Deals damage straight through TakeDamage and checks what is lost, what is blocked and what
 * follows a death. The constructor gives each test a hero and one worker, who has 0.3 seconds to
 * settle; xUnit builds a new instance for each case, so no health carries over. Tests of
 * protection strike once while it lasts and once after it has ended, and tests of corpses wait
 * until the worker's object is gone.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>What hits do to units and to corpses.</summary>
public sealed class HealthTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly Unit _worker;
    private readonly Health _health;

    public HealthTests()
    {
        _worker = _ring.Send(3);
        _health = _worker.Health;
        _ring.Run(0.3f);
    }

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(DamageType.Melee, 0)]
    [InlineData(DamageType.Bullet, 0)]
    [InlineData(DamageType.OutOfBounds, 2)]
    public void OnlyLeavingTheLevelHurtsAnInvulnerableUnit(DamageType type, float lost)
    {
        // The protection lasts 1 second, so the first hit falls within it and the second, after
        // 1.1 seconds, outside. Out of bounds takes 2 and then 1 more; the other types take 0 and
        // then 1.
        _health.SetInvulnerable(1);
        _health.TakeDamage(new(null, 2, type, null));
        Assert.Equal(_health.MaxHealth - lost, _health.CurrentHealth);
        _ring.Run(1.1f);
        _health.TakeDamage(new(null, 1, type, null));
        Assert.Equal(_health.MaxHealth - lost - 1, _health.CurrentHealth);
    }

    [Theory, InlineData("Dodge"), InlineData("Dodge 2")]
    public void AMoveDoesNotShortenAProtectionThatLastsLonger(string move)
    {
        var hero = _ring.Hero.Health;
        hero.SetInvulnerable(4);
        _ring.Play(move);
        // At 2.5 seconds the hit falls within the 4 seconds set first; it would count if the move
        // had replaced them with a shorter time of its own. At 5.5 seconds that protection is
        // over.
        _ring.Run(2.5f);
        hero.TakeDamage(new(null, 2, DamageType.Melee, null));
        Assert.Equal(hero.MaxHealth, hero.CurrentHealth);

        _ring.Run(3);
        hero.TakeDamage(new(null, 2, DamageType.Melee, null));
        Assert.Equal(hero.MaxHealth - 2, hero.CurrentHealth);
    }

    /// <summary>These movement states protect the hero from wounds or stuns, too, but only while they last.</summary>
    [Theory]
    [InlineData("Dodge")]
    [InlineData("Idle Invulnerable")]
    [InlineData("Verdict")]
    public void ASafeMovementStateDoesNotEndTheProtectionOfAWinner(string state)
    {
        var hero = _ring.Hero.Health;
        hero.IsProtected = true;
        _ring.Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(state)!, forceInterrupt: true);
        _ring.Run(2);
        hero.TakeDamage(new(null, 2, DamageType.Melee, null));
        Assert.Equal((hero.MaxHealth, true), (hero.CurrentHealth, _ring.Hero.Movement.IsSteady));

        hero.IsProtected = false;
        hero.TakeDamage(new(null, 2, DamageType.Melee, null));
        Assert.Equal((hero.MaxHealth - 2, false), (hero.CurrentHealth, _ring.Hero.Movement.IsSteady));
    }

    [Fact]
    public void AUnitWithoutABodyCanBeKilled()
    {
        var dummy = new GameObject("Dummy");
        // The object stays inactive until it has both components, so that they become active
        // together.
        dummy.SetActive(false);
        dummy.AddComponent<Unit>();
        var health = dummy.AddComponent<Health>();
        dummy.SetActive(true);
        health.TakeDamage(new(_ring.Hero, 0.5f, DamageType.Electric, null));
        health.TakeDamage(new(_ring.Hero, 0.5f, DamageType.Fire, null));
        _ring.Run(0.2f);
        Assert.False(health.IsAlive);
        Assert.True(health.WasRecentlyAlive(1));
    }

    [Fact]
    public void NothingRevivesTheDeadAndTheirCorpsesDisappear()
    {
        Kill(_health);
        _health.ReceiveHealing(5, true);
        // Negative damage would raise the health if it were simply subtracted.
        _health.TakeDamage(new(null, -5, DamageType.Melee, null));
        _health.IncreaseHealthOverTime(100);
        Assert.False(_health.IsAlive);
        Assert.Equal(0, UnitManager.Instance.NoOfEnemies);
        _ring.Run(Health.CorpseSeconds - 0.5f);
        Assert.False(_worker == null);
        // The wait ends half a second after CorpseSeconds and ExtraSecondsUnderAttack together, so
        // a corpse that stays longer because it was hit is still accepted.
        _ring.WaitFor(() => _worker == null, Health.ExtraSecondsUnderAttack + 1);
    }

    [Theory]
    [InlineData(true, false, Health.CorpseSeconds)]
    [InlineData(false, false, Health.CorpseSeconds + Health.ExtraSecondsInMotion)]
    [InlineData(false, true, Health.CorpseSeconds + Health.ExtraSecondsUnderAttack)]
    public void ACorpseStaysLongerWhileItMovesOrIsHit(bool rests, bool isHit, float seconds)
    {
        Kill(_health);
        // Without gravity the torso does not come to rest. The third case is both moving and hit,
        // yet expects just the extra time for hits, so the two extras do not add up.
        _worker.Movement.Torso.UseGravity = rests;
        var death = Time.Now;
        while (_worker != null)
        {
            if (isHit) _health.TakeDamage(new(null, 1, DamageType.Bullet, null));
            _ring.Frame();
        }
        Assert.Equal(seconds, Time.Now - death, 0.1f);
    }

    [Fact]
    public void TheOvertimeExpansionSavesAHeroAgainOnlyAfterHealing()
    {
        Saves.Load();
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(ExpansionData.Overtime);
        var hero = _ring.Hero.Health;
        for (var i = 0; i < 2; i++)
        {
            Kill(hero);
            Assert.True(hero.IsInOverTime);
            Kill(hero);
            Assert.Equal(1, hero.CurrentHealth);
            _ring.Run(1.4f);
            // Healing after the first round renews the rescue, so the second round passes as the
            // first did. No healing follows the second, and the next Kill is final.
            if (i == 0) hero.ReceiveHealing(1, true);
        }
        Kill(hero);
        Assert.False(hero.IsAlive);
    }

    /// <summary>
    /// The damage of shocks is stored for two seconds, and then dealt in one hit. Each new shock makes this time longer. A new shock kills
    /// at once if it brings the stored damage to at least 7 more than three times the unit's health.
    /// </summary>
    [Fact]
    public void ElectricDamageIsStoredAndThenDealtInOneHit()
    {
        _health.SetMaxHealth(20);
        _health.Reset();
        _health.TakeDamage(new(null, 3, DamageType.Electric, null));
        _ring.Run(1);
        _health.TakeDamage(new(null, 4, DamageType.Electric, null));
        _ring.Run(1.1f);
        Assert.Equal(20, _health.CurrentHealth);
        _ring.WaitFor(() => _health.CurrentHealth < 20, 1);
        Assert.Equal(13, _health.CurrentHealth);

        _health.TakeDamage(new(null, 1, DamageType.Electric, null));
        // The health is 13 after 3 + 4 came off 20, so the limit is 3 * 13 + 7 = 46, which the
        // stored 1 and the new 45 reach exactly.
        _health.TakeDamage(new(null, 45, DamageType.Electric, null));
        Assert.False(_health.IsAlive);
    }

    private static void Kill(Health health) => health.TakeDamage(new(null, 100, DamageType.Melee, null));
}
