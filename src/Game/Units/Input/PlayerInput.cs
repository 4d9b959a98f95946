namespace CornerOffice.Units;

/// <summary>
/// What a player wants, on the keyboard or on the pad that belongs to the player. It stays with the player from scene to
/// scene, whichever hero obeys it.
/// </summary>
public sealed partial class PlayerInput : CharacterInput
{
    private float _forceInputTime;
    private Vector3 _forcedInputDirection;
    private Player? _associatedPlayer;

    /// <summary>Was at the keys last, and so can do without a pad.</summary>
    private bool _isAtKeyboard;

    public PlayerControlSet ControlSet { get; } = new();

    /// <summary>The pad that belongs to this player.</summary>
    public Gamepad? AssignedDevice { get; private set; }

    public EControllerType CurrentControllerType { get; private set; }

    /// <summary>What any player took up last.</summary>
    public static EControllerType LastControllerType => _lastControllerType;

    public override bool CanBeForced => true;
    public bool GamePadInUse => CurrentControllerType.IsGamepad();
    public bool LastInputWasMouse => ControlSet.LastInput == InputKind.Mouse;
    public bool LastInputWasTouch => ControlSet.LastInput == InputKind.Touch;
    public bool LastInputWasPointer => LastInputWasMouse || LastInputWasTouch;
    public bool LastInputWasMouseOrKeyboard => ControlSet.LastInput is InputKind.Mouse or InputKind.Key;

    /// <summary>This player took up something else.</summary>
    [NotAuthored] public Action<EControllerType>? OnControllerTypeChanged;

    /// <summary>The main player took up something else.</summary>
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
        // Its hero may still stand there.
        InputPaused = true;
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
