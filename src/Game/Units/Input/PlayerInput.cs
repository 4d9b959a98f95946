namespace CornerOffice.Units;

/// <summary>
/// The input of a player, from the keyboard, a pad, the mouse or the touch screen. It stays with the player from scene to scene, while
/// the hero changes.
/// </summary>
public sealed partial class PlayerInput : CharacterInput
{
    /// <summary>The pixels that the mouse must move to count as a press. If somebody only bumps into the table, it moves less.</summary>
    private const float MinMousePath = 40;

    private static readonly EControl[] _controls = Enum.GetValues<EControl>();

    private float _forceInputTime;
    private Vector3 _forcedInputDirection;
    private Player? _associatedPlayer;

    /// <summary>The position of the mouse when it last counted as a press.</summary>
    private Vector2 _pointerAtPress;

    /// <summary>Whether the player last played at the keyboard, and so doesn't need a pad.</summary>
    private bool _isAtKeyboard;

    public PlayerControlSet ControlSet { get; } = new();

    /// <summary>The pad that belongs to this player, or null.</summary>
    public Gamepad? AssignedDevice { get; private set; }

    public EControllerType CurrentControllerType { get; private set; }

    /// <summary>
    /// The real time at which the player last pressed a key, a button or the screen, pushed a stick, or used the mouse. What is only held
    /// doesn't count, because a pad that was put down may lie on its buttons.
    /// </summary>
    public float LastPressAt { get; private set; }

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
        if (WasAnythingPressed()) MeantInMenus.LastPressAt = Time.RealNow;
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

    public void SetAssociatedPlayer(Player associatedPlayer) => (_associatedPlayer, LastPressAt) = (associatedPlayer, Time.RealNow);

    public override void ForcePlayerInputXZDirection(Vector3 direction, float time) =>
        (_forcedInputDirection, _forceInputTime) = (direction, time);

    private bool WasAnythingPressed()
    {
        foreach (var control in _controls)
            if (ControlSet[control].WasPressed) return true;
        if (LastInputWasTouch && ControlSet.LastInputAt == Time.RealNow) return true;

        // The mouse belongs to the main player.
        var isMouseMoved = Vector2.Distance(Input.Pointer, _pointerAtPress) > MinMousePath;
        if (_associatedPlayer != PlayerManager.Main || (!isMouseMoved && !Input.WasPressed(MouseControl.LeftButton))) return false;
        _pointerAtPress = Input.Pointer;
        return true;
    }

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
