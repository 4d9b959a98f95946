namespace CornerOffice.Enemies;

/// <summary>
/// Freezes an enemy or neutral character that is far outside the view, so that the floors ahead take no computing time. In levels that
/// are seen from above, nobody is frozen.
/// </summary>
public sealed class FreezeCharacterOffScreen : Behaviour
{
    private const float CheckSeconds = 1;
    private const float SideMargin = 12;

    // The margins differ, so that a character at the edge isn't frozen and released again and again.
    private const float WakeMargin = 1.3f;
    private const float FreezeMargin = 2.3f;

    /// <summary>
    /// The greatest distance to the ground at which a character is frozen. Without this limit, a character that was thrown higher would
    /// stay in the air.
    /// </summary>
    private const float HighestStand = 3;

    private readonly List<Behaviour> _suspended = [];
    private Unit _unit = null!;
    private float _counter;

    private bool IsFrozen => _unit.Movement.CharacterPhysics.IsFrozen;

    protected override void OnBegin()
    {
        _unit = RequireComponent<Unit>();
        _counter = Random.Value;
    }

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_counter <= CheckSeconds + 0.1f) return;
        _counter -= CheckSeconds;
        if (_unit.Faction is FactionType.Enemy or FactionType.Neutral) FreezeOrWake();
        else if (_suspended.Count > 0) Wake();
    }

    private void FreezeOrWake()
    {
        if (!CameraManager.HasInstance) return;
        var isNear = CameraManager.Instance.IsOnScreen(_unit.Position, SideMargin, IsFrozen ? WakeMargin : FreezeMargin);
        if (isNear && (IsFrozen || _suspended.Count > 0)) Wake();
        else if (!IsFrozen && !isNear && !_unit.Movement.IsInAir(HighestStand)) Freeze();
    }

    private void Wake()
    {
        _unit.Movement.CharacterPhysics.UnfreezeJoints();
        foreach (var behaviour in _suspended) behaviour.IsSuspended = false;
        _suspended.Clear();
        _unit.Movement.Enabled = true;
        var isWaiting = TryGetComponent<WaitUntilPlayerArrives>(out var waiting) && waiting.Enabled;
        if (_unit.AI != null && !isWaiting) _unit.AI.Enabled = true;
    }

    private void Freeze()
    {
        _unit.Movement.CharacterPhysics.FreezeBodies();
        _unit.Movement.Enabled = false;
        if (_unit.AI != null) _unit.AI.Enabled = false;
        GameObject.GetComponentsInChildren(includeInactive: true, _suspended);
        _suspended.RemoveAll(KeepsRunning);
        foreach (var behaviour in _suspended) behaviour.IsSuspended = true;
    }

    /// <summary>
    /// Returns whether a component goes on while its character is frozen, as a timer does. Components that move or animate the body, or
    /// watch its movement, stop.
    /// </summary>
    private static bool KeepsRunning(Behaviour behaviour) =>
        behaviour is not (Animator or FallingDamageCalculator or ThrownBodyImpact or FootstepSounds)
        && behaviour.GetType().Namespace != typeof(CharacterPhysics).Namespace;
}
