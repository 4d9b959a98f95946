namespace CornerOffice.Character;

/// <summary>Holds a body at a height above the ground, like a soft spring.</summary>
public sealed class MaintainHeight : Behaviour
{
    private const float FeelerRadius = 0.2f;
    private const float Reach = 500;

    /// <summary>
    /// The greatest distance above the held height at which the body is still pulled down to it. Above that, the body falls freely.
    /// </summary>
    private const float FreeFall = 0.2f;

    /// <summary>The greatest speed of lifting. Without a limit, a body that comes from far below would be thrown into the air.</summary>
    private const float FastestLift = 3;

    /// <summary>The speed at which the held height moves to a new <see cref="height"/>.</summary>
    private const float ChangeSpeed = 4;

    /// <summary>
    /// The smallest distance below the body at which a character counts as ground. A character that is nearer stands beside the body, not
    /// under its feet.
    /// </summary>
    private const float Beside = 0.6f;

    /// <summary>
    /// The height above the ground at which the body is held. Content gives it for a body of a hero's size, and <see cref="OnLoad"/>
    /// scales it to this body.
    /// </summary>
    public float height = 1;

    public float force = 10;

    private Rigidbody _rigidbody = null!;
    private LayerMask _layerMask;
    private float _originalHeight;
    private float _groundHeight;
    private float _presentHeight;

    /// <summary>The height at which ground was last found below the body.</summary>
    public float GroundHeight => _groundHeight;

    protected override void OnLoad() => height *= Transform.LossyScale.Y;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _originalHeight = height;

        // Heroes can stand on the heads of their enemies.
        var isHero = GetComponentInParent<Unit>() is { Faction: FactionType.Hero };
        _layerMask = isHero ? LayerMasks.Ground | LayerMasks.Enemy : LayerMasks.Ground;
    }

    protected override void OnEnable() => _presentHeight = height;

    protected override void OnPhysicsStep()
    {
        FindGround();
        _presentHeight = Mathf.MoveTowards(_presentHeight, height, ChangeSpeed * Time.Delta);
        var missing = _groundHeight + _presentHeight - Transform.Position.Y;
        if (missing < -FreeFall || (missing > 0 && _rigidbody.Velocity.Y > FastestLift)) return;

        _rigidbody.AddForce(Vector3.Up * (missing * force * Time.Delta), ForceMode.Impulse);
    }

    public void SetEnabled(bool enabled) => Enabled = enabled;
    public void SetHeightOffset(float offset) => height = _originalHeight + offset;

    private bool Feel(Vector3 ahead, int layers, out RaycastHit hit) =>
        Physics.SphereCast(Transform.Position + ahead, FeelerRadius, Vector3.Down, out hit, Reach, layers);

    /// <summary>
    /// Finds the height of the ground a little ahead, where the next step goes. If that ground is a step higher than the ground behind the
    /// body, the lower ground counts instead.
    /// </summary>
    private void FindGround()
    {
        var ahead = Transform.Forward.WithY(0) * 0.1f;
        if (!Feel(ahead, _layerMask, out var front)) return;
        if (front.Rigidbody != null && front.Distance < Beside && !Feel(ahead, LayerMasks.Ground, out front)) return;

        _groundHeight = front.Point.Y;
        if (!Physics.Raycast(Transform.Position - ahead, Vector3.Down, out var back, Reach, _layerMask)) return;
        var drop = _groundHeight - back.Point.Y;
        if (drop > 0.33f || (drop > 0.03f && back.Normal.Y > 0.9f)) _groundHeight = back.Point.Y;
    }
}
