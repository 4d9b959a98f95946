namespace CornerOffice.Tower;

/// <summary>A chair that a character can sit on. One that belongs to a table rolls in under it with its sitter, and out again.</summary>
public sealed class OfficeChair : Behaviour
{
    private const float EnterTime = 3.5f;
    private const float ExitTime = 0.6f;
    private const float Reach = 1.7f;

    [PerRun] private static readonly List<Collider> _near = [];

    [Authored] private Transform _buttPositionDummy = null!;
    [Authored] private OfficeTable? _table;
    [Authored] private float _slideForce = 40;

    /// <summary>What one does on this one, if not what one does on any chair.</summary>
    [Authored] private CharacterMovementState? _overrideMovementState;

    private CharacterMovement? _sitter;
    private float _enterTableTime;
    private float _exitTableTime;

    public Rigidbody Body { get; private set; } = null!;
    public OfficeTable? Table => _table;
    public CharacterMovementState? OverrideMovementState => _overrideMovementState;
    public Vector3 ButtPosition => _buttPositionDummy.Position;
    public Vector3 ButtForward => _buttPositionDummy.Forward;
    public Quaternion ButtRotation => _buttPositionDummy.Rotation;

    protected override void OnCreate() => Body = RequireComponent<Rigidbody>();

    protected override void OnPhysicsStep()
    {
        if (_table == null) return;
        if (_enterTableTime > 0) RollIn(_table);
        else if (_exitTableTime > 0) RollOut(_table);
    }

    /// <summary>A free one right behind somebody; in levels seen from the side, that is deeper in the picture.</summary>
    public static OfficeChair? FindBehind(Transform sitter)
    {
        var way = LevelManager.MovingOnXZ ? Vector3.Up * 0.5f - sitter.Forward * 0.5f : new(0, 1, 1.4f);
        return FindFree(sitter.Position + way, 1, LayerMasks.Solid);
    }

    /// <summary>The first one around a point that can be sat on.</summary>
    public static OfficeChair? FindFree(Vector3 point, float radius, int layerMask)
    {
        _near.Clear();
        Physics.OverlapSphere(point, radius, _near, layerMask);
        foreach (var collider in _near)
            if (collider.GetComponentInParent<OfficeChair>() is { } chair && chair.CanSitBeSatOn()) return chair;
        return null;
    }

    /// <summary>Not one that is taken, knocked over or turned away from its table.</summary>
    public bool CanSitBeSatOn() => _sitter == null && (_table == null || FacesTable(_table));

    public void StartSittingOnChair(CharacterMovement character) => _sitter = character;
    public void EndSittingOnChair(CharacterMovement character) => _sitter = null;

    public void TryEnterTable(bool forced)
    {
        if (IsAtTable(forced)) (_enterTableTime, _exitTableTime) = (EnterTime, 0);
    }

    public void TryExitTable(bool forced)
    {
        if (IsAtTable(forced)) (_enterTableTime, _exitTableTime) = (0, ExitTime);
    }

    public void Stop() => _enterTableTime = _exitTableTime = 0;

    private bool IsAtTable(bool forced) => _table != null
        && (forced || (FacesTable(_table) && Vector3.Distance(Body.Position, _table.ChairPosition) < Reach));

    private bool FacesTable(OfficeTable table) => Vector3.Dot(Transform.Forward, table.ChairForward) > 0;

    private void RollIn(OfficeTable table)
    {
        _enterTableTime -= Time.Delta;
        var force = Mathf.Clamp01(_enterTableTime / 2) * _slideForce * Time.Delta;
        Body.AddForce((table.ChairPosition - Body.Position) * (force * 3), ForceMode.VelocityChange);
        Pull(Vector3.Forward, table.ChairForward * force);
        Pull(Vector3.Back, table.ChairForward * -force);
        Pull(Vector3.Up, Vector3.Up * force);
        Pull(Vector3.Down, Vector3.Down * force);
        Brake(_enterTableTime);
    }

    private void RollOut(OfficeTable table)
    {
        _exitTableTime -= Time.Delta;
        var (force, forward) = (_slideForce * Time.Delta, table.ChairForward);
        var way = table.ChairPosition - 2 * forward - Body.Position;
        Pull(Vector3.Forward, (way + forward) * force);
        Pull(Vector3.Back, forward * -force);
        Brake(_exitTableTime);
    }

    /// <summary>At a point around its middle, so that it turns but does not tip over.</summary>
    private void Pull(Vector3 side, Vector3 push) =>
        Body.AddForceAtPosition(push, Body.WorldCenterOfMass + Transform.Rotation * side, ForceMode.VelocityChange);

    private void Brake(float timeLeft) => Body.Velocity *= (1 - 9 * Time.Delta) * (timeLeft <= 0 ? 0.5f : 1);
}
