namespace CornerOffice.Abilities;

/// <summary>
/// An ability that catches enemies who were thrown into the air by an explosion or a shove, and throws each head first at the nearest
/// other enemy.
/// </summary>
public sealed class ActivePassiveTriggerHumanProjectile : ActivePassiveTriggerAbility, IConstraining
{
    private const float HoldSeconds = 0.5f;
    private const float HoldForce = 2000;
    private const float HoldTurnRate = 16;
    private const float HoldRiseSpeed = 0.5f;
    private const float TargetRange = 9;
    private const float SecondsBetweenThrows = 0.03f;

    private static readonly Vector3 _holdOffset = new(0, -0.2f, 0);

    public EffectSoundBank? sound;
    public float force = 5;
    public float upwardForce = 2;
    public CharacterMovementState? playMovementState;

    private readonly List<Health> _targetHealths = [];

    private EnemyHolds Holds => field ??= new(this);

    /// <summary>
    /// Stores the victims of an explosion or a shove. An explosion reports its victims twice, but each is thrown only once.
    /// </summary>
    public override void TriggerOnThese(List<Health> healths)
    {
        Log.Info("Trigger  Force!");
        foreach (var health in healths) _targetHealths.AddIfNotContained(health);
        _delay = delayBetweenEffects;
    }

    public override bool PerformPassiveAction(Unit unit)
    {
        Log.Info($"Trigger {_targetHealths.Count}");
        CoroutineUtils.StartCoroutine(LaunchAllHealths(unit, _targetHealths));
        _targetHealths.Clear();
        return false;
    }

    /// <summary>Releases all held enemies, even if only one of them has to be released.</summary>
    public void ConstrainingObjectRelease(Health health) => Holds.DestroyAll();

    private static Unit? FindTarget(Unit hero, Unit thrown) =>
        UnitManager.Instance.FindNearestEnemyUnits(hero, thrown.Position, TargetRange, includeDead: false)
            .Find(other => other != thrown && CanSee(thrown, other));

    private IEnumerator LaunchAllHealths(Unit unit, List<Health> healths)
    {
        var airborne = healths.FindAll(static health => health.IsAirborne());
        Log.Info($"try launch  {airborne.Count}");
        foreach (var health in airborne)
        {
            if (unit == null || health == null) continue;
            Log.Info($"human projectile unit Force {health.IsAlive}");
            var enemy = health.Unit;
            CoroutineUtils.StartCoroutine(LaunchHuman(enemy, FindTarget(unit, enemy), HoldSeconds, unit.FlatDirectionTo(enemy)));
            yield return Wait.Seconds(SecondsBetweenThrows);
        }
    }

    /// <summary>Holds an enemy in the air, and throws it. An enemy who is hurt meanwhile is dropped instead.</summary>
    private IEnumerator LaunchHuman(Unit enemy, Unit? towardsUnit, float holdTime, Vector3 defaultDirection)
    {
        if (enemy.IsBoss) yield break;
        var healthAtStart = enemy.Health.CurrentHealth;
        enemy.Movement.SlowMovement(0.3f);
        if (playMovementState != null) enemy.Movement.TryImposeMovementState(playMovementState, forceInterrupt: true);

        var handle = Holds.Take(enemy, _holdOffset, HoldForce);
        var aim = towardsUnit != null ? enemy.FlatDirectionTo(towardsUnit) : defaultDirection;
        var rotation = Quaternion.LookRotation(aim.PlusY(-3), aim);
        for (var left = holdTime; left > 0; left -= Time.Delta)
        {
            yield return Wait.EndOfFrame;
            if (handle == null || enemy == null || enemy.Health.CurrentHealth < healthAtStart) break;
            handle.Rotation = Quaternion.Lerp(handle.Rotation, rotation, HoldTurnRate * Time.Delta);
            handle.Position += Vector3.Up * (HoldRiseSpeed * Time.Delta);
            if (towardsUnit == null) continue;
            aim = enemy.FlatDirectionTo(towardsUnit);
            rotation = Quaternion.LookRotation((0.3f * aim).PlusY(-3), aim);
        }
        Holds.LetGo(enemy!, handle!);
        if (enemy == null || enemy.Health.CurrentHealth < healthAtStart) yield break;
        Log.Info($"SHOVE {force} diff {aim}");
        Throw(enemy, towardsUnit != null ? (towardsUnit.Position - enemy.Position).Normalized : defaultDirection);
    }

    private void Throw(Unit enemy, Vector3 direction)
    {
        var body = enemy.Movement;
        var ahead = direction * force;
        var up = Vector3.Up * upwardForce;
        body.SlowMovement(0.3f);
        body.Knock(ahead + up, enemy.HeadPosition, explosionForce: 0, spinForce: 1, spinZForce: 0);
        body.FallingDamageCalculator.SetToFallingState();
        body.Head.Haul(3 * ahead + 8 * up, 0.5f);
        body.Spine2.Haul(1.5f * ahead + 5.5f * up, 0.4f);
        body.Spine1.Haul(1.3f * ahead + 5.3f * up, 0.4f);
        body.Fling(direction, force, upwardForce);
        sound.Play(enemy.Position);
    }
}
