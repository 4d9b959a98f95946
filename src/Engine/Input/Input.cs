using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>
/// Keyboard and mouse as they are in this frame. Pads: <see cref="Gamepad"/>; what a player does with all of them:
/// <see cref="ActionSet"/>.
/// </summary>
public static class Input
{
    // So many pixels in a frame count as much as a stick at its end.
    private const float FullPush = 20;
    private const int MouseButtons = (int)MouseControl.SixthButton + 1;

    [PerRun] private static readonly Controls _keys = new((int)Key.RightCommand + 1);
    [PerRun] private static readonly Controls _mouse = new((int)MouseControl.ScrollUp + 1);

    /// <summary>Keys that went down while somebody typed. Until they are pressed again, they mean letters and no deeds.</summary>
    [PerRun] private static readonly HashSet<Key> _letters = [];

    /// <summary>Controls that the game makes itself, and whose news this frame has not taken.</summary>
    [PerRun] private static readonly List<ControlState> _awaited = [];

    [PerRun] private static bool _isTakingPresses;
    [PerRun] private static Vector2 _pointer;
    [PerRun] private static Vector2 _pointerNext;
    [PerRun] private static Vector2 _pointerDelta;

    /// <summary>Whether the system shows the pointer over the window while the mouse is in use.</summary>
    [PerRun] public static bool IsPointerVisible = true;

    /// <summary>
    /// A menu has the controls: what is pressed now does not count as held for the game behind it, and is over for it once the
    /// menu is gone.
    /// </summary>
    [PerRun] public static bool IsForMenus;

    public static bool HasMouse => SDL_HasMouse();

    /// <summary>In pixels from the lower left corner of the window.</summary>
    public static Vector2 Pointer => _pointer;

    /// <summary>How far the pointer moved since the last frame, in pixels.</summary>
    public static Vector2 PointerDelta => _pointerDelta;

    /// <summary>How far the wheel turned since the last frame; up is positive.</summary>
    public static float Wheel => ValueOf(MouseControl.ScrollUp) - ValueOf(MouseControl.ScrollDown);

    /// <summary>A key or mouse button is held.</summary>
    public static bool IsAnythingHeld => _keys.AreAnyHeld || _mouse.AreAnyHeld;

    /// <summary>A key, a mouse button or a finger went down in this frame.</summary>
    public static bool WasAnythingPressed => _keys.WereAnyPressed || _mouse.WereAnyPressed || Finger.WasAnyPutDown;

    public static bool IsHeld(Key key) => _keys[(int)key].IsHeld;
    public static bool WasPressed(Key key) => _keys[(int)key].WasPressed;
    public static bool WasReleased(Key key) => _keys[(int)key].WasReleased;

    /// <inheritdoc cref="ControlState.PressedAt"/>
    public static float PressedAt(Key key) => _keys[(int)key].PressedAt;

    public static bool IsHeld(MouseControl control) => _mouse[(int)control].IsHeld;
    public static bool WasPressed(MouseControl control) => _mouse[(int)control].WasPressed;
    public static bool WasReleased(MouseControl control) => _mouse[(int)control].WasReleased;

    /// <summary>
    /// Whether this frame takes in what was pressed and let go. Where the next physics step is near, that waits for it: a state that
    /// answers a press in its step then has it before whatever answers it in a frame. The pointer and typed text never wait, and
    /// nothing does while a menu has the controls.
    /// </summary>
    internal static bool IsTakingPresses => _isTakingPresses;

    /// <summary>For actions, which a letter in a text must not set off.</summary>
    internal static float ValueOf(Key key) => _letters.Contains(key) ? 0 : _keys[(int)key].Value;
    internal static float ValueOf(MouseControl control) => _mouse[(int)control].Value;

    internal static void Write(Key key, bool isDown)
    {
        // Some systems tell of an input method's keys too: a Return that only ends a word must not send the form off.
        if (isDown && EventSystem.IsComposing) return;
        if (isDown && EventSystem.IsTyping && KeyLabels.Writes(key)) _letters.Add(key);
        else if (isDown) _letters.Remove(key);
        _keys[(int)key].Write(isDown ? 1 : 0);
    }

    internal static void Write(MouseControl button, bool isDown) => _mouse[(int)button].Write(isDown ? 1 : 0);

    /// <summary>The control is taken in with the keys.</summary>
    internal static void Await(ControlState control)
    {
        if (!_awaited.Contains(control)) _awaited.Add(control);
    }

    /// <summary>Whatever is held counts again once it is pressed anew.</summary>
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

    /// <summary>Shows the new frame what the devices said since the last one.</summary>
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
