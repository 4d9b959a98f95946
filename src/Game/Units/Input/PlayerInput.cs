namespace CornerOffice.Units;

/// <summary>
/// The input of a player, from the keyboard, a pad, the mouse or the touch screen. It stays with the player from scene to scene, while
/// the hero changes.
/// </summary>
public sealed partial class PlayerInput : CharacterInput
{
    private float _forceInputTime;
    private Vector3 _forcedInputDirection;
    private Player? _associatedPlayer;

    /// <summary>Whether the player last played at the keyboard, and so doesn't need a pad.</summary>
    private bool _isAtKeyboard;

    public PlayerControlSet ControlSet { get; } = new();

    /// <summary>The pad that belongs to this player, or null.</summary>
    public Gamepad? AssignedDevice { get; private set; }

    public EControllerType CurrentControllerType { get; private set; }

    /// <summary>The kind of device that any player switched to, or was given, most recently.</summary>
    public static EControllerType LastControllerType => _lastControllerType;

    public override bool CanBeForced => true;
    public bool GamePadInUse => CurrentControllerType.IsGamepad();
    public bool LastInputWasMouse => ControlSet.LastInput == InputKind.Mouse;
    public bool LastInputWasTouch => ControlSet.LastInput == InputKind.Touch;
    public bool LastInputWasPointer => LastInputWasMouse || LastInputWasTouch;
    public bool LastInputWasMouseOrKeyboard => ControlSet.LastInput is InputKind.Mouse or InputKind.Key;

    /// <summary>Called when this player switches to another kind of device, or is given a pad.</summary>
    [NotAuthored] public Action<EControllerType>? OnControllerTypeChanged;

    /// <summary>Called when the main player switches to another kind of device, or is given a pad.</summary>
    [PerRun] public static Action<EControllerType>? OnMainPlayerControllerTypeChanged;

    [PerRun] private static EControllerType _lastControllerType;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_forceInputTime > 0) GoWhereForced();
        else GoWhereWanted();
    }

    protected override void OnDestroy()
    {
        // The player's hero may still be in the scene, and must not go on walking.
        InputPaused = true;
        CameraNormalisedXZDirection = Vector3.Zero;
        ControlSet.Dispose();
    }

    public void SetAssociatedPlayer(Player associatedPlayer) => _associatedPlayer = associatedPlayer;

    public override void ForcePlayerInputXZDirection(Vector3 direction, float time) =>
        (_forcedInputDirection, _forceInputTime) = (direction, time);

    private void GoWhereForced()
    {
        _forceInputTime -= Time.Delta;
        XZDirection = CameraNormalisedXZDirection = _forceInputTime > 0 ? _forcedInputDirection : Vector3.Zero;
    }

    private void GoWhereWanted()
    {
        var wanted = TouchDirection != Vector2.Zero ? TouchDirection : ControlSet.AllDirections.Value;
        XZDirection = new(wanted.X, 0, wanted.Y);
        CameraNormalisedXZDirection = CameraManager.HasInstance ? CameraManager.Instance.TransformXZInput(XZDirection) : XZDirection;
        PollLastInputForControllerChanges();
    }
}
