namespace CornerOffice.Enemies;

/// <summary>
/// A soldier who fires at regular intervals at the place where he last saw his enemy. After some shots without seeing anybody, he gives
/// up.
/// </summary>
public sealed class EnemyXYAgressiveSoldierState : EnemyAimingSoldierState
{
    private const float AimSpeed = 5;
    private const float FirstCheckSeconds = 0.5f;

    /// <summary>Seconds between two shots.</summary>
    public float fireDelay = 0.6f;

    /// <summary>
    /// How many shots in a row may become due without an enemy in sight before the soldier gives up. With 3, he fires the first two, and
    /// gives up instead of firing the third.
    /// </summary>
    public int maxTimesFiringBeforeForgetting = 3;

    private int _timesFiredWithoutSeeingEnemy;
    private bool _hasSeenEnemySinceFiring;

    private bool HasLostTrack => _timesFiredWithoutSeeingEnemy >= maxTimesFiringBeforeForgetting;

    public override void StartState(EnemyAI ai)
    {
        LookingDirection = ai.XYFacingDirection;
        Log.Info($"Enter agressive state {LookingDirection}");
    }

    public override void LookForEnemy(EnemyAI ai)
    {
        if (!ai.IsLockedOntoTarget && Spot(ai, LookingDirection)) _hasSeenEnemySinceFiring = true;
    }

    public override void UpdateState(EnemyAI ai)
    {
        if (ai.MoveOnXZPlane)
        {
            Log.Error("Not implemented in XZ", ai);
            return;
        }
        if (ai.IsAttentionBeingAttracted(out var noise) && IsTerrifying(noise))
        {
            RunFrom(ai, DirectionTo(noise, ai));
            return;
        }
        if (ai.TargetUnit is { } target) Face(ai, target.Position.X - ai.Unit.Position.X);
        RunLookingForEnemies(ai, alertness: 4);
        if (ai.TargetUnit != null && GunOf(ai) is { } gun) AimAndFire(ai, gun);

        var hasNobody = ai.TargetUnit is not { Health.IsAlive: true };
        if (!Realises(HasLostTrack || hasNobody, FirstCheckSeconds)) return;
        if (HasLostTrack) Wonder(ai);
        Log.Info(HasLostTrack || ai.TargetUnit == null ? "No target?" : "dead target?");
        ai.ForgetEnemy();
        ai.TransitionToIdleState(forced: false);
    }

    private void AimAndFire(EnemyAI ai, Weapon gun)
    {
        LookToward((ai.LastSeenTargetPosition - gun.firePoint.Position).Normalized, AimSpeed);
        if (!HasStartedTargetting || !gun.TargetIsLocked) StartAiming(gun);
        gun.SetTargetDirection(LookingDirection);
        ai.SetLastSeenEnemyXYDirection(LookingDirection);

        if (ai.Movement.IsPlayingLastAttackState || !CountDownToShot(fireDelay)) return;
        _timesFiredWithoutSeeingEnemy = _hasSeenEnemySinceFiring ? 0 : _timesFiredWithoutSeeingEnemy + 1;
        _hasSeenEnemySinceFiring = false;
        if (!HasLostTrack) Fire();
    }
}
