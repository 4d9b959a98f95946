using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>
/// The state of keyboard and mouse in this frame. For pads see <see cref="Gamepad"/>, and for the actions of a player, on any device, see
/// <see cref="ActionSet"/>.
/// </summary>
public static class Input
{
    // If the mouse moves this many pixels in a frame, that counts as much as a fully pushed stick.
    private const float FullPush = 20;
    private const int MouseButtons = (int)MouseControl.SixthButton + 1;

    [PerRun] private static readonly Controls _keys = new((int)Key.RightCommand + 1);
    [PerRun] private static readonly Controls _mouse = new((int)MouseControl.ScrollUp + 1);

    /// <summary>Keys that were pressed while the player typed. Until they are pressed again, they trigger no actions.</summary>
    [PerRun] private static readonly HashSet<Key> _letters = [];

    /// <summary>
    /// Controls on the touch screen whose changes no frame has read yet. Keys and pads are not in this list, because
    /// <see cref="TakePresses"/> always updates them.
    /// </summary>
    [PerRun] private static readonly List<ControlState> _awaited = [];

    [PerRun] private static bool _isTakingPresses;
    [PerRun] private static Vector2 _pointer;
    [PerRun] private static Vector2 _pointerNext;
    [PerRun] private static Vector2 _pointerDelta;

    /// <summary>Whether the system shows the mouse pointer over the window while the mouse is in use.</summary>
    [PerRun] public static bool IsPointerVisible = true;

    /// <summary>
    /// Whether an open menu has the controls. Physics steps never see presses that are made meanwhile, so the game behind the menu
    /// doesn't react to them. A control that is still held when the menu closes counts as held from then on.
    /// </summary>
    [PerRun] public static bool IsForMenus;

    public static bool HasMouse => SDL_HasMouse();

    /// <summary>The position of the mouse pointer in pixels from the lower left corner of the window.</summary>
    public static Vector2 Pointer => _pointer;

    /// <summary>How far the mouse pointer moved since the last frame, in pixels.</summary>
    public static Vector2 PointerDelta => _pointerDelta;

    /// <summary>How far the mouse wheel turned since the last frame. Up is positive.</summary>
    public static float Wheel => ValueOf(MouseControl.ScrollUp) - ValueOf(MouseControl.ScrollDown);

    /// <summary>Whether any key or mouse button is held.</summary>
    public static bool IsAnythingHeld => _keys.AreAnyHeld || _mouse.AreAnyHeld;

    /// <summary>Whether any key, mouse button or finger was pressed in this frame.</summary>
    public static bool WasAnythingPressed => _keys.WereAnyPressed || _mouse.WereAnyPressed || Finger.WasAnyPutDown;

    public static bool IsHeld(Key key) => _keys[(int)key].IsHeld;
    public static bool WasPressed(Key key) => _keys[(int)key].WasPressed;
    public static bool WasReleased(Key key) => _keys[(int)key].WasReleased;

    public static bool IsHeld(MouseControl control) => _mouse[(int)control].IsHeld;
    public static bool WasPressed(MouseControl control) => _mouse[(int)control].WasPressed;
    public static bool WasReleased(MouseControl control) => _mouse[(int)control].WasReleased;

    /// <summary>
    /// Whether this frame reads the new presses and releases of keys, pads and actions. If the frame has no physics step, but one is due
    /// soon, they wait for the frame of that step. A movement state then sees them in the step, before other code sees them in
    /// <c>OnFrame</c>. Mouse buttons, fingers and typed text are read in every frame, but actions that a mouse button triggers wait, too.
    /// While a menu has the controls, nothing waits.
    /// </summary>
    internal static bool IsTakingPresses => _isTakingPresses;

    /// <summary>Returns the value of a key for actions. It is 0 while the key types a letter.</summary>
    internal static float ValueOf(Key key) => _letters.Contains(key) ? 0 : _keys[(int)key].Value;
    internal static float ValueOf(MouseControl control) => _mouse[(int)control].Value;

    internal static void Write(Key key, bool isDown)
    {
        // Some systems also report the keys that an input method uses. A Return that only ends a word must not submit a form.
        if (isDown && EventSystem.IsComposing) return;
        if (isDown && EventSystem.IsTyping && KeyLabels.Writes(key)) _letters.Add(key);
        else if (isDown) _letters.Remove(key);
        _keys[(int)key].Write(isDown ? 1 : 0);
    }

    internal static void Write(MouseControl button, bool isDown) => _mouse[(int)button].Write(isDown ? 1 : 0);

    /// <summary>Updates a control when the keys are next updated.</summary>
    internal static void Await(ControlState control)
    {
        if (!_awaited.Contains(control)) _awaited.Add(control);
    }

    /// <summary>Releases all controls. One that is still held has to be pressed again before it counts.</summary>
    internal static void LetGo()
    {
        _keys.Release();
        _mouse.Release();
        Finger.LiftAll();
        foreach (var pad in Gamepad.Attached) pad.LetGo();
    }

    internal static void MovePointer(Vector2 position)
    {
        Push(MouseControl.MoveLeft, MouseControl.MoveRight, (position.X - _pointerNext.X) / FullPush);
        Push(MouseControl.MoveDown, MouseControl.MoveUp, (position.Y - _pointerNext.Y) / FullPush);
        _pointerNext = position;
    }

    internal static void TurnWheel(float by) => Push(MouseControl.ScrollDown, MouseControl.ScrollUp, by);

    /// <summary>Shows the new frame what the devices reported since the last one.</summary>
    internal static void BeginFrame()
    {
        _mouse.BeginFrame(MouseButtons);
        _pointerDelta = _pointerNext - _pointer;
        _pointer = _pointerNext;
        Finger.BeginFrame();
        _isTakingPresses = IsForMenus || Time.IsStepDue || !Time.IsStepNear;
        if (_isTakingPresses) TakePresses();
        ActionSet.BeginFrame();
    }

    private static void TakePresses()
    {
        _keys.BeginFrame();
        Gamepad.BeginFrame();
        foreach (var control in _awaited) control.BeginFrame();
        _awaited.RemoveAll(static control => control.IsUpToDate);
    }

    private static void Push(MouseControl negative, MouseControl positive, float by) =>
        _mouse[(int)(by < 0 ? negative : positive)].Add(MathF.Abs(by));
}
