namespace CornerOffice.Enemies;

/// <summary>The base of states in which a soldier aims his gun.</summary>
public abstract class EnemyAimingSoldierState : EnemySoldierState
{
    private const float FlightSeconds = 2;
    private const float WonderSeconds = 2.5f;

    private float _fireCounter;
    private bool _fireOneFrame;

    protected Vector3 LookingDirection { get; set; } = Vector3.Right;
    protected bool HasStartedTargetting { get; private set; }

    public override void ExitState(EnemyAI ai) => StopAiming(ai);

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        buttons.Primary = _fireOneFrame;
        _fireOneFrame = false;
    }

    protected static Weapon? GunOf(EnemyAI ai) => ai.Movement.WeaponVisibility.CurrentWeapon;

    protected static Vector3 DirectionTo(AIAttentionAttractor noise, EnemyAI ai) => (noise.Position - ai.Unit.Position).WithZ(0).Normalized;

    protected static bool IsTerrifying(AIAttentionAttractor noise) => noise.Priority == AIAttentionAttractor.AttractionPriority.Terrifying;

    protected static void Face(EnemyAI ai, float towardX)
    {
        var side = towardX >= 0 ? 1 : -1;
        if (ai.Movement.FacingDirection != side) ai.Movement.ForceFacingDirection(side);
    }

    protected static void RunFrom(EnemyAI ai, Vector3 direction)
    {
        ai.Movement.ForceFacingDirection(direction.X >= 0 ? -1 : 1);
        ai.TransitionToRunningForwardState(FlightSeconds);
    }

    protected static void Wonder(EnemyAI ai)
    {
        if (ai.Movement.TalkingHead is { } head) head.Talk("?", SpeechBubble.SpeechBubbleStyle.Round, WonderSeconds);
        ai.StopFleeingSound();
    }

    protected void LookToward(Vector3 direction, float speed) =>
        LookingDirection = Vector3.MoveTowards(LookingDirection, direction, speed * Time.Delta).Normalized;

    protected void StartAiming(Weapon gun)
    {
        gun.LockTargettingDirection();
        HasStartedTargetting = true;
    }

    protected void StopAiming(EnemyAI ai)
    {
        if (HasStartedTargetting && GunOf(ai) is { } gun) gun.StopTargetting();
        HasStartedTargetting = false;
    }

    /// <summary>
    /// Returns whether the next shot is due. Must be called once per frame, with the number of seconds between two shots.
    /// </summary>
    protected bool CountDownToShot(float delay)
    {
        _fireCounter += Time.Delta;
        if (_fireCounter < delay) return false;
        _fireCounter -= delay;
        return true;
    }

    protected void Fire() => _fireOneFrame = true;
}
