namespace CornerOffice.Character;

/// <summary>
/// Keeps a standing character on one spot, with the feet below the torso. If <see cref="canCauseTumble"/> is set, a push off the spot can
/// make the character fall.
/// </summary>
public sealed class LegCorrection : Behaviour
{
    /// <summary>
    /// Seconds after <see cref="_enabledTime"/> in which the spot moves with the torso, so that a runner who stops does not slide back to
    /// it.
    /// </summary>
    private const float SettleTime = 0.45f;

    /// <summary>Seconds after <see cref="_enabledTime"/> in which no push makes the character fall.</summary>
    private const float SafeTime = 0.4f;

    public bool canCauseTumble;

    /// <summary>
    /// A character that was pushed off its spot falls if it is at least this fast, even if it is already on its way back.
    /// </summary>
    public float tumbleThreshold = 6;

    /// <summary>Half the distance between the two legs, in units.</summary>
    public float legStanceWidth = 0.33f;
    public float legForce = 10;
    public float torsoForceM = 1;
    public bool straightenUpward = true;

    [Authored] private Rigidbody _leftLeg = null!;
    [Authored] private Rigidbody _rightLeg = null!;
    [Authored] private Rigidbody _torso = null!;

    private CharacterMovement _movement = null!;
    private Vector3 _torsoTarget;

    /// <summary>When this behaviour was last switched on, or last got a spot from <see cref="SetTargetPos"/>.</summary>
    private float _enabledTime;
    private float _originalStanceWidth;

    protected override void OnCreate() => _originalStanceWidth = legStanceWidth;

    protected override void OnEnable()
    {
        _movement = RequireComponent<CharacterMovement>();
        SetTargets();
        _enabledTime = Time.Now;
    }

    protected override void OnPhysicsStep()
    {
        var way = OnPlane(_torsoTarget - _torso.Position);
        if (IsPushedOver(way))
        {
            _movement.TumbleFromStanding();
            return;
        }
        Place(_leftLeg, -legStanceWidth, way);
        Place(_rightLeg, legStanceWidth, way);
        Brake(way);
        _torso.AddForce(way * (legForce * torsoForceM * Time.Delta), ForceMode.Impulse);
    }

    /// <summary>Makes the present position the spot to keep.</summary>
    public void SetTargets() => _torsoTarget = _torso.Position;

    public void SetTargetPos(float x)
    {
        _torsoTarget.X = x;
        _enabledTime = Time.Now;
    }

    public void Shift(float shift) => legStanceWidth = _originalStanceWidth + shift;

    /// <summary>Returns a vector without its height. In levels that are seen from the side, only left and right count.</summary>
    private Vector3 OnPlane(Vector3 v) => new(v.X, 0, _movement.IsWalkingOnXZPlane ? v.Z : 0);

    /// <summary>
    /// Returns whether the character was pushed so hard that it falls. It must be at least half a unit off its spot. Then it falls if it
    /// moves away from the spot, or if it is at least as fast as <see cref="tumbleThreshold"/>.
    /// </summary>
    private bool IsPushedOver(Vector3 way)
    {
        if (!canCauseTumble || Time.Now - _enabledTime < SafeTime || way.Magnitude < 0.5f) return false;
        var speed = _movement.IsWalkingOnXZPlane ? _torso.Velocity : OnPlane(_torso.Velocity);
        return IsLeaving(way) || speed.Magnitude >= tumbleThreshold;
    }

    private bool IsLeaving(Vector3 way) =>
        _movement.IsWalkingOnXZPlane ? Vector3.Dot(_torso.Velocity, way) <= 0 : Mathf.Sign(_torso.Velocity.X) != Mathf.Sign(way.X);

    private void Place(Rigidbody leg, float side, Vector3 way)
    {
        var target = _torso.Transform.TransformPoint(new(side, 0, 0)) + way;
        leg.AddForce((target - leg.Position).WithY(0) * (legForce * Time.Delta), ForceMode.Impulse);
        if (straightenUpward) leg.AddCouple(Vector3.Down * (legForce * 0.5f * Time.Delta), Vector3.Up);
    }

    private void Brake(Vector3 way)
    {
        if (!_movement.IsWalkingOnXZPlane && !IsLeaving(way)) return;
        var speed = OnPlane(_torso.Velocity);
        if (Time.Now - _enabledTime < SettleTime && speed.Magnitude > 0.5f) _torsoTarget += speed * Time.Delta;

        if (_movement.IsWalkingOnXZPlane) _torso.Velocity *= 1 - 32 * Time.Delta;
        else _torso.Velocity -= speed * (24 * Time.Delta * torsoForceM);
    }
}
