namespace CornerOffice.Enemies;

/// <summary>
/// A soldier who has heard something, and aims his gun at it. He fires at threatening noises, and runs away from terrifying ones.
/// </summary>
public sealed class EnemyXYSuspiciousSoldierState : EnemyAimingSoldierState
{
    /// <summary>Seconds without a noise after which the soldier stands guard again.</summary>
    private const float QuietSeconds = 3;

    /// <summary>How fast the soldier turns his gun, in radians per second. Toward a threatening noise, he turns it twice as fast.</summary>
    public float rotationSpeed = 1.6f;

    /// <summary>Seconds between two shots at a threatening noise.</summary>
    public float panickedFireDelay = 0.7f;

    private float _lastNoiseTime;

    public override void StartState(EnemyAI ai) => (LookingDirection, _lastNoiseTime) = (Ahead(ai), Time.Now);

    public override void LookForEnemy(EnemyAI ai)
    {
        if (ai.TargetUnit != null || !Spot(ai, LookingDirection)) return;
        Wonder(ai);
        ai.TransitionToAgressiveState(forcedAgressive: false);
    }

    public override void UpdateState(EnemyAI ai)
    {
        if (ai.MoveOnXZPlane) Log.Error("Not implemented in XZ", ai);
        else
        {
            if (ai.IsAttentionBeingAttracted(out var noise)) Mind(ai, noise);
            else StopAiming(ai);
            if (Realises(ai.TargetUnit != null, ReactionSeconds)) ai.TransitionToAgressiveState(forcedAgressive: false);
            else if (ai.TargetUnit == null && Time.Now - _lastNoiseTime > QuietSeconds) ai.TransitionToIdleState(forced: false);
        }
        RunLookingForEnemies(ai, alertness: 2);
    }

    private void Mind(EnemyAI ai, AIAttentionAttractor noise)
    {
        _lastNoiseTime = Time.Now;
        var direction = DirectionTo(noise, ai);
        LookToward(direction, rotationSpeed);
        ai.Movement.ForceFacingDirection(LookingDirection);
        if (IsTerrifying(noise))
        {
            RunFrom(ai, direction);
            return;
        }
        Face(ai, direction.X);
        if (GunOf(ai) is not { } gun) return;
        if (!HasStartedTargetting)
        {
            LookingDirection = Ahead(ai);
            StartAiming(gun);
        }
        gun.SetTargetDirection(LookingDirection);

        if (noise.Priority != AIAttentionAttractor.AttractionPriority.Threatening) return;
        LookToward(direction, rotationSpeed);
        if (!CountDownToShot(panickedFireDelay)) return;
        Log.Info($"Try fire! {LookingDirection}");
        Fire();
    }
}
