/*
 * Runs small sources of damage in a short simulation and reads the outcome from the units' health,
 * their damage events and the scene. xUnit creates a new instance of the class for each test case,
 * so each one starts with its own ring and hero, and Dispose ends that ring. Time passes only
 * while the ring runs, so the order of setting up, running and asserting matters.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>Tests of slashes, bumpers, delayed hits, and the trail of a blow.</summary>
public sealed class SmallDamagerTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void ASlashHitsAnEnemyOnceAndDisappears()
    {
        var workers = _ring.SendSturdy(1.2f, 4);
        var slash = Ring.Put<DamageSlash>("test-slash", 0.6f);
        slash.Setup(_ring.Hero);
        _ring.Run(0.5f);
        // The near worker at 1.2 loses 1, while the worker at 4 is out of reach and the hero, who
        // owns the slash, is spared.
        Assert.Equal([1, 0, 0], workers.Append(_ring.Hero).Select(Lost));
        // The variable still holds a reference, so this relies on the engine's own == operator,
        // which treats a destroyed object as null. Assert.Null would look at the bare reference
        // and fail.
        Assert.True(slash == null);
    }

    [Theory]
    [InlineData(90, true)]
    [InlineData(-90, false)]
    public void ABumperShovesOnlyWithItsFrontAndHurtsNobody(float heading, bool shoves)
    {
        var worker = _ring.SendSturdy(5)[0];
        var hits = new List<DamageType>();
        // A shove costs no health, so the event is the only trace of it that the test can read.
        worker.Health.DamagedEvent += damage => hits.Add(damage.damageType);
        var bumper = EngineObject.Instantiate(Assets.Find<GameObject>("test-bumper")!, new(3.8f, 0.9f), Quaternion.Euler(0, heading, 0));
        // Both cases move right at 2, toward the worker at 5, so only the heading can decide about
        // the shove.
        bumper.RequireComponent<Rigidbody>().Velocity = Vector3.Right * 2;
        _ring.Run(0.5f);
        Assert.Equal(shoves, hits.Contains(DamageType.Force));
        Assert.Equal(0, Lost(worker));
    }

    [Fact]
    public void ADelayedHitLandsOnce()
    {
        var worker = _ring.SendSturdy(5)[0];
        new GameObject("Late").AddComponent<DamageAfterTime>().Setup(DamageData.Damage1NoKnock, worker.Health, 0.2f, hero: null);
        _ring.Run(0.15f);
        Assert.Equal(0, Lost(worker));
        // This brings the total to 0.45 s, more than twice the delay of 0.2 s, so a hit that
        // repeated itself would show up as double damage.
        _ring.Run(0.3f);
        Assert.Equal(DamageData.Damage1NoKnock.baseDamage, Lost(worker));
    }

    [Fact]
    public void OnlyTheArmedLimbOfAHeroLeavesAStreak()
    {
        Ring.Punch(_ring.Hero, DamageData.PunchDamage);
        _ring.WaitFor(() => Streaks().Length > 0, 1);
        Assert.True(Assert.Single(Streaks()).RequireComponentInParent<CollisionDamager>().Enabled);
        _ring.Run(0.6f);
        Assert.Empty(Streaks());

        // Searches anew on each call, because streaks come and go while the ring runs.
        TrailRenderer[] Streaks() => _ring.Hero.GetComponentsInChildren<TrailRenderer>();
    }

    private static float Lost(Unit unit) => unit.Health.MaxHealth - unit.Health.CurrentHealth;
}
