namespace CornerOffice.Tower;

/// <summary>A fork lift that the first player drives: left and right roll it, up and down tip its fork.</summary>
public sealed class ForkLiftController : Behaviour
{
    private const float ForkReach = 2;

    public float speed = 5;
    [NotAuthored] public Vector3 movement;

    private Rigidbody _rigidbody = null!;
    private Rigidbody[] _herosRigidbodies = [];

    protected override void OnCreate() => _rigidbody = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        var drive = Vector3.Right * (movement.X * speed);
        _rigidbody.AddForce(drive * 5);
        if (movement.Y != 0)
            _rigidbody.AddForceAtPosition(Vector3.Up * (movement.Y * speed * 0.6f), Transform.Position + Transform.Forward * ForkReach);
        foreach (var body in _herosRigidbodies)
            if (body != null) body.AddForce(drive * 0.1f);
    }

    protected override void OnFrame()
    {
        movement = Vector3.Zero;
        if (UnitManager.Instance.GetLeadingHero() is not { PlayerInput: { } input } hero) return;
        if (_herosRigidbodies.Length == 0) _herosRigidbodies = hero.GetComponentsInChildren<Rigidbody>();
        var sideways = AxisOf(input.HoldingLeft(), input.HoldingRight());
        movement = new Vector3(sideways, AxisOf(input.HoldingDown(), input.HoldingUp())).Normalized;
    }

    private static float AxisOf(bool isNegative, bool isPositive) => (isPositive ? 1 : 0) - (isNegative ? 1 : 0);
}
