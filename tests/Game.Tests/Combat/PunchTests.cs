/*
 * Follows single blows and checks their damage, push, combo count and effect on the victim. Tests
 * call Ring.Punch for a bare fist with the data in _fist, or Play to force a whole movement state
 * on the hero, and then wait for the victim's health or stun to change. IsHurtBy turns this round
 * and lets the worker strike. Where earlier hits or falls have changed the distance, the hero is
 * teleported back into reach first.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>Tests of a single blow, from the fist to the death of its victim.</summary>
public sealed class PunchTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly DamageData _fist = ScriptableEnum.GetValue<DamageData>("Punch Damage");

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void APunchHitsOnceHurtsAndPushes()
    {
        var worker = _ring.Send(0.9f);
        _ring.Run(0.5f);
        var health = worker.Health.CurrentHealth;
        var start = worker.Position.X;

        Ring.Punch(_ring.Hero, _fist);
        _ring.WaitFor(() => worker.Health.CurrentHealth < health, 0.3f);
        Assert.NotNull(_fist.dealDamageToBodySound!.LastPlayedSound);
        // The further 0.4 seconds give the same fist time to hit again; the exact loss and a combo
        // of 1 show that it did not.
        _ring.Run(0.4f);
        Assert.Equal(health - _fist.baseDamage, worker.Health.CurrentHealth);
        Assert.Equal(1, _ring.Combo.CurrentCombo);
        Assert.True(worker.Position.X - start > 0.3f);
        Assert.Equal(_ring.Hero, worker.Health.LastUnitToCauseDamage);
    }

    [Theory]
    [InlineData("Punch", false)]
    [InlineData("Swing", false)]
    [InlineData("Double Punch", false)]
    [InlineData("Uppercut", true)]
    [InlineData("Kick", true)]
    [InlineData("Head Butt", true)]
    public void OnlyAHeavyBlowStopsTimeAndKnocksDown(string move, bool isHeavy)
    {
        var worker = _ring.Send(1);
        _ring.Run(0.5f);
        Play(move);
        _ring.WaitFor(() => worker.Health.NormalizedHealth < 1, 0.5f);
        // The scale has to be read as soon as the blow lands, before more frames run, because time
        // stands still just briefly.
        Assert.Equal(isHeavy, Time.Scale == 0);
        Assert.Equal(isHeavy, _ring.RunUntil(worker.Movement.IsFalling, 0.5f));
    }

    [Theory]
    [InlineData("Swing")]
    [InlineData("Uppercut")]
    [InlineData("Kick")]
    public void SwingsUppercutsAndKicksReachAnEnemyLyingOnTheFloor(string move)
    {
        var worker = _ring.Send(5);
        _ring.Run(0.5f);
        // The stun of 10 seconds outlasts the rest of the test and keeps the worker down, and the
        // push to the left lays its head towards the hero.
        worker.Movement.SetStunTime(10);
        worker.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Lying"), forceInterrupt: true);
        worker.Movement.Head.Velocity = worker.Movement.Spine2.Velocity = new(-14, 0);
        _ring.Run(1.5f);
        Assert.True(worker.HeadPosition.Y < 0.4f);

        // TeleportPosition takes an offset, so the hero's own x is subtracted: with the head at 4
        // and the hero at 0, the hero moves by 3.3.
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(new(worker.HeadPosition.X - 0.7f - _ring.Hero.X, 0), stopMotion: true);
        _ring.Run(0.4f);
        Play(move);
        _ring.WaitFor(() => worker.Health.NormalizedHealth < 1, 0.7f);
    }

    /// <summary>A miss ends the combo only if there is somebody who could be hit.</summary>
    [Fact]
    public void ABlowIntoTheAirEndsTheCombo()
    {
        // Somebody has to be there, though at 6 out of reach, or the miss would not count.
        _ring.Send(6);
        _ring.Combo.IncreaseComboCount(3);
        Ring.Punch(_ring.Hero, _fist);
        _ring.WaitFor(() => _ring.Combo.CurrentCombo == 0, 1);
    }

    /// <summary>Moves that are not blows count as hits, too.</summary>
    [Theory]
    [InlineData("Bite", 0.95f)]
    [InlineData("Arm Slam", 5)]
    public void AMoveThatReachesSomebodyKeepsTheCombo(string move, float x)
    {
        var worker = _ring.SendSturdy(x)[0];
        _ring.Combo.IncreaseComboCount(3);
        Play(move);
        _ring.WaitFor(() => worker.Movement.IsStunned, 1);
        _ring.Run(1.5f);
        Assert.InRange(_ring.Combo.CurrentCombo, 3, 5);
    }

    [Fact]
    public void ThreeToFivePunchesKillAWorkerExactlyOnce()
    {
        var worker = _ring.Send(0.9f);
        _ring.Run(0.5f);
        var deaths = 0;
        worker.Health.UnitDiedEvent += () => deaths++;
        var blows = 0;
        while (worker.Health.IsAlive && blows < 8)
        {
            // Each hit pushes the worker away, so the hero is set 0.85 to its left again.
            _ring.Hero.Movement.CharacterPhysics.TeleportPosition(new(worker.Position.X - 0.85f - _ring.Hero.Position.X, 0, 0), true);
            Ring.Punch(_ring.Hero, _fist);
            _ring.Run(0.5f);
            blows++;
        }
        Assert.InRange(blows, 3, 5);
        worker.Health.TakeDamage(new(_ring.Hero, 1, DamageType.Melee, null));
        Assert.Equal(1, deaths);
    }

    /// <summary>A plain blow does nothing if it meets another blow. A heavy one goes through.</summary>
    [Theory]
    [InlineData("Flail", true)]
    [InlineData("Dressing Down", false)]
    public void AHeroWhoStrikesBackStopsAPlainBlow(string blow, bool yields)
    {
        var worker = _ring.Send(0.9f);
        worker.Movement.ForceFacingDirection(-1);
        _ring.Run(0.5f);
        // The unarmed run comes first and shows that the blow does reach the hero, without which a
        // blocked one would prove nothing.
        Assert.True(IsHurtBy(worker, blow, isFistArmed: false));
        Assert.Equal(!yields, IsHurtBy(worker, blow, isFistArmed: true));
    }

    private bool IsHurtBy(Unit worker, string blow, bool isFistArmed)
    {
        _ring.Run(3);
        _ring.Hero.Health.Reset();
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(new(worker.X - 0.9f - _ring.Hero.X, 0), stopMotion: true);
        _ring.Run(0.3f);
        worker.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(blow), forceInterrupt: true);
        return _ring.RunUntil(() =>
        {
            // The fists, torso and head are armed anew at each check, so that a counter blow is
            // ready whenever the worker's blow arrives.
            if (isFistArmed)
            {
                _ring.Hero.Movement.EnableLeftFist();
                _ring.Hero.Movement.EnableRightFist();
                _ring.Hero.Movement.EnableTorsoDamager();
                _ring.Hero.Movement.EnableHeadDamager();
            }
            return _ring.Hero.Health.NormalizedHealth < 1;
        }, 1.2f);
    }

    private void Play(string move) =>
        _ring.Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(move), forceInterrupt: true);
}
