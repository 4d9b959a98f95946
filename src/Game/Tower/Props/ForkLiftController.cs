namespace CornerOffice.Tower;

/// <summary>A forklift that all players drive together: left and right roll it, up and down tip its fork.</summary>
public sealed class ForkLiftController : Behaviour
{
    private const float ForkReach = 2;

    public float speed = 5;
    [NotAuthored] public Vector3 movement;

    private Rigidbody _rigidbody = null!;

    /// <summary>The bodies of all heroes. They are pushed a little, too, so that the forklift doesn't leave its drivers behind.</summary>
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
        var heroes = UnitManager.Instance.LivingHeroes;
        if (_herosRigidbodies.Length == 0)
            _herosRigidbodies = [.. heroes.SelectMany(static hero => hero.GetComponentsInChildren<Rigidbody>())];
        movement = Vector3.Zero;
        foreach (var hero in heroes)
            if (hero.PlayerInput is { } input)
                movement += new Vector3(AxisOf(input.HoldingLeft(), input.HoldingRight()), AxisOf(input.HoldingDown(), input.HoldingUp()));
        movement = movement.Normalized;
    }

    private static float AxisOf(bool isNegative, bool isPositive) => (isPositive ? 1 : 0) - (isNegative ? 1 : 0);
}
