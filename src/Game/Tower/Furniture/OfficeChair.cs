namespace CornerOffice.Tower;

/// <summary>
/// A chair that a character can sit on. If it belongs to a table, it rolls under the table together with the character, and out again.
/// </summary>
public sealed class OfficeChair : Behaviour
{
    private const float EnterTime = 3.5f;
    private const float ExitTime = 0.6f;
    private const float RollingReach = 1.7f;
    private const float SittingReach = 3;

    /// <summary>
    /// How far the chair rolls out from its place at the table. If it rolled further, it would be in the way of heroes who run past.
    /// </summary>
    private const float RollingDistance = 0.4f;

    /// <summary>How long a chair is kept upright after somebody has got up from it, since they may bump into it.</summary>
    private const float SteadySeconds = 1;

    private const float UprightForce = 40;

    /// <summary>
    /// How upright a chair must be to be usable, from 0 when it lies on its side to 1. A character that sat on a fallen chair would get
    /// hurt between the chair and its table.
    /// </summary>
    private const float MinUpright = 0.7f;

    [Authored] private Transform _buttPositionDummy = null!;
    [Authored] private OfficeTable? _table;

    /// <summary>How strongly the chair is pushed when it rolls.</summary>
    [Authored] private float _slideForce = 40;

    /// <summary>The state that a character plays on this chair. If it is not set, the character plays its usual one.</summary>
    [Authored] private CharacterMovementState? _overrideMovementState;

    /// <summary>Whether a character on the chair can't get up until the shop allows it.</summary>
    [Authored] private bool _shopTable;

    private OfficeChairTrigger? _trigger;
    private CharacterMovement? _sitter;
    private float _enterTableTime;
    private float _exitTableTime;
    private float _steadyTime;

    /// <summary>The body of the chair. Null for a seat that is fixed to the building.</summary>
    public Rigidbody? Body { get; private set; }

    public bool ShopTable => _shopTable;
    public bool IsUpright => Transform.Up.Y > MinUpright;
    public OfficeTable? Table => _table;
    public CharacterMovementState? OverrideMovementState => _overrideMovementState;
    public Vector3 ButtPosition => _buttPositionDummy.Position;
    public Vector3 ButtForward => _buttPositionDummy.Forward;
    public Vector3 ButtUp => _buttPositionDummy.Up;
    public Quaternion ButtRotation => _buttPositionDummy.Rotation;

    /// <summary>Whether the hero of a player who is away sits here. It gets up when a friend sits down.</summary>
    private bool IsLeft => _sitter != null && _sitter.Unit.ControllingPlayer is { IsAway: true };

    protected override void OnCreate()
    {
        Body = GetComponent<Rigidbody>();
        _trigger = GetComponent<OfficeChairTrigger>();
    }

    protected override void OnPhysicsStep()
    {
        if (Body == null) return;
        if (_sitter != null) _steadyTime = SteadySeconds;
        if (_steadyTime > 0 && _sitter is not { CharacterPhysics.IsFrozen: true }) KeepUpright(Body);
        if (_table == null) return;
        if (_enterTableTime > 0) RollIn(Body, _table);
        else if (_exitTableTime > 0) RollOut(Body, _table);
    }

    /// <summary>
    /// Returns a free chair right behind a character, or null. In levels that are seen from the side, "behind" means farther from the
    /// camera.
    /// </summary>
    public static OfficeChair? FindBehind(Transform sitter)
    {
        var way = LevelManager.MovingOnXZ ? Vector3.Up * 0.5f - sitter.Forward * 0.5f : new(0, 1, 1.4f);
        return FindFree(sitter.Position + way, 1, LayerMasks.Solid);
    }

    /// <summary>
    /// Returns the first chair near a point that is upright, free and usable, or null. The chair of a player who is away is free.
    /// </summary>
    public static OfficeChair? FindFree(Vector3 point, float radius, int layerMask)
    {
        foreach (var collider in Surroundings.InSphere(point, radius, layerMask))
        {
            var chair = collider.GetComponentInParent<OfficeChair>();
            if (chair != null && chair.IsUpright && (chair._sitter == null || chair.IsLeft) && chair.CanSitBeSatOn()) return chair;
        }
        return null;
    }

    /// <summary>Returns whether the chair can be used. A chair that belongs to a table must be upright and face the table.</summary>
    public bool CanSitBeSatOn() => _table == null || (FacesTable(_table) && IsUpright);

    public bool CanSitByTable() => IsAtTable(SittingReach);

    public void StartSittingOnChair(CharacterMovement character)
    {
        if (IsLeft) _sitter!.CurrentMovementState?.ExitChair(_sitter, _sitter.CharacterPhysics, _sitter.CurrentMovementStateTimer);
        _sitter = character;
        if (_trigger != null) _trigger.Enter(character);
    }

    public void EndSittingOnChair(CharacterMovement character)
    {
        _sitter = null;
        if (_trigger != null) _trigger.Exit(character);
    }

    public void TryEnterTable(bool forced)
    {
        if (MayRoll(forced)) (_enterTableTime, _exitTableTime) = (EnterTime, 0);
    }

    public void TryExitTable(bool forced)
    {
        if (MayRoll(forced)) (_enterTableTime, _exitTableTime) = (0, ExitTime);
    }

    public void Stop() => _enterTableTime = _exitTableTime = 0;

    private bool MayRoll(bool forced) => _table != null && (forced || IsAtTable(RollingReach));

    private bool IsAtTable(float reach) =>
        _table != null && FacesTable(_table) && Vector3.Distance(Transform.Position, _table.ChairPosition) < reach;

    private bool FacesTable(OfficeTable table) => Vector3.Dot(Transform.Forward, table.ChairForward) > 0;

    private void KeepUpright(Rigidbody body)
    {
        _steadyTime -= Time.Delta;
        Straighten(body, UprightForce * Time.Delta);
    }

    private void RollIn(Rigidbody body, OfficeTable table)
    {
        _enterTableTime -= Time.Delta;
        var force = Mathf.Clamp01(_enterTableTime / 2) * _slideForce * Time.Delta;
        body.AddForce((table.ChairPosition - body.Position) * (force * 3), ForceMode.VelocityChange);
        Pull(body, Vector3.Forward, table.ChairForward * force);
        Pull(body, Vector3.Back, table.ChairForward * -force);
        Straighten(body, force);
        Brake(body, _enterTableTime);
    }

    private void RollOut(Rigidbody body, OfficeTable table)
    {
        _exitTableTime -= Time.Delta;
        var force = _slideForce * Time.Delta;
        var forward = table.ChairForward;
        var way = table.ChairPosition - RollingDistance * forward - body.Position;
        Pull(body, Vector3.Forward, (Vector3.ClampMagnitude(8 * way, 2) + forward) * force);
        Pull(body, Vector3.Back, forward * -force);
        Brake(body, _exitTableTime);
    }

    private static void Straighten(Rigidbody body, float force)
    {
        Pull(body, Vector3.Up, Vector3.Up * force);
        Pull(body, Vector3.Down, Vector3.Down * force);
    }

    /// <summary>
    /// Pushes the body at a point beside its centre of mass. Two opposite pushes on opposite sides turn the body without moving it.
    /// </summary>
    private static void Pull(Rigidbody body, Vector3 side, Vector3 push) =>
        body.AddForceAtPosition(push, body.WorldCenterOfMass + body.Transform.Rotation * side, ForceMode.VelocityChange);

    private static void Brake(Rigidbody body, float timeLeft) => body.Velocity *= (1 - 9 * Time.Delta) * (timeLeft <= 0 ? 0.5f : 1);
}
