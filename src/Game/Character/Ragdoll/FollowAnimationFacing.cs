namespace CornerOffice.Character;

/// <summary>
/// Turns the torso to where the character faces, and leans it as the character's clip does. It uses two pairs of opposite forces.
/// </summary>
public sealed class FollowAnimationFacing : Behaviour
{
    // The animated character faces left. In levels that are seen from the side, it is mirrored to face right.
    private static readonly Quaternion _left = Quaternion.Euler(0, -90, 0);

    public float force = 10;

    /// <summary>
    /// Whether the torso stays turned to the viewer when the character turns around, in levels that are seen from the side. Otherwise,
    /// turning around also turns the torso away from the viewer.
    /// </summary>
    public bool simpleFlip = true;

    public Vector3 forwardOffset = Vector3.Forward;
    public Vector3 upwardOffset = Vector3.Up;
    public bool moveOnXZPlane;

    private CharacterMovement _movement = null!;
    private CharacterPhysics _physics = null!;
    private Rigidbody _rigidbody = null!;
    private float _originalMass;
    private int _bone;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _rigidbody.MaxAngularVelocity = 100;
        _originalMass = _rigidbody.Mass;
        _movement = RequireComponentInParent<CharacterMovement>();
        _physics = RequireComponentInParent<CharacterPhysics>();
        _bone = Animator.FindBone(GameObject.Name);
    }

    protected override void OnPhysicsStep()
    {
        var facing = WantedRotation;
        _rigidbody.AddCouple(facing.forward * (force * Time.Delta), forwardOffset);
        _rigidbody.AddCouple(facing.up * (force * Time.Delta), upwardOffset);
    }

    /// <summary>
    /// Turns the torso to the animated direction at once. In levels seen from the side, it does nothing and returns false if the torso
    /// would turn its back to the viewer.
    /// </summary>
    public bool SnapFacing()
    {
        var (forward, up) = WantedRotation;
        if (!moveOnXZPlane)
        {
            if (forward.Z >= 0.99f) return false;
            forward.Z = 0;
        }
        Transform.Rotation = Quaternion.LookRotation(forward, up);
        return true;
    }

    /// <summary>Sets how fast the body may turn. A body that turns fast also gets more inertia.</summary>
    public void SetMaxAngularVelocity(float m)
    {
        _rigidbody.MaxAngularVelocity = MathF.Min(m * 20, 200) + 80;
        _rigidbody.Mass = _originalMass * (1 + Mathf.Clamp01((m - 1) * 0.2f));
    }

    public void SetXZPlaneFacing(bool moveOnXZ) => moveOnXZPlane = moveOnXZ;

    private (Vector3 forward, Vector3 up) WantedRotation
    {
        get
        {
            var turn = _physics.animator.GetBoneTurn(_bone);
            if (moveOnXZPlane)
            {
                var facing = _movement.XZFacingRotation * turn;
                return (facing * Vector3.Forward, facing * Vector3.Up);
            }
            var (forward, up) = (Mirrored(_left * turn * Vector3.Forward), Mirrored(_left * turn * Vector3.Up));
            forward.Z -= _physics.AdjustFacingAngleTowardsCamera;
            return (forward, up);
        }
    }

    private Vector3 Mirrored(Vector3 v)
    {
        var side = -_movement.FacingDirection;
        return new(v.X * side, v.Y, simpleFlip ? v.Z : v.Z * side);
    }
}
