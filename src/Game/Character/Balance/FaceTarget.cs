namespace CornerOffice.Character;

/// <summary>Turns a body toward a target, a direction, the camera or the heroes with a pair of opposite forces.</summary>
public sealed class FaceTarget : Behaviour
{
    public Transform? target;
    public float force = 10;

    /// <summary>
    /// The point of the body, in its own space, that is pushed toward the target. The opposite point is pushed away from the target.
    /// </summary>
    public Vector3 offset = Vector3.Forward;
    public bool faceMainCamera;
    public bool faceDirection;
    public Vector3 direction;
    public float angularDrag;
    public bool facePlayers;

    private Rigidbody _rigidbody = null!;

    protected override void OnBegin()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _rigidbody.MaxAngularVelocity = 100;
        if (faceMainCamera && Camera.Main is { } camera) target = camera.Transform;
    }

    protected override void OnPhysicsStep()
    {
        if (angularDrag > 0) _rigidbody.AngularVelocity *= 1 - angularDrag * Time.Delta;
        _rigidbody.AddCouple(Way * (force * Time.Delta), offset);
    }

    private Vector3 Way
    {
        get
        {
            if (facePlayers) return UnitManager.Instance.GetHeroCenter() - Transform.Position;
            if (faceDirection) return direction;
            return target == null ? default : (target.Position - Transform.Position).Normalized;
        }
    }
}
