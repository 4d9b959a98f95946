namespace CornerOffice.Engine;

/// <summary>
/// How far one control is pushed, and since when. It can be read in a frame or in a physics step: either sees a press
/// exactly once, however short it was and however many steps a frame has.
/// </summary>
public sealed class ControlState
{
    private const float UsualThreshold = 0.5f;

    private float _latest;
    private float? _most;
    private bool _wasLetGo;
    private bool _isHeld;
    private bool _isForMenu;
    private (int frame, int step) _pressed = (-1, -1);
    private (int frame, int step) _released = (-1, -1);

    /// <summary>0 to 1, or more for movements of the mouse.</summary>
    public float Value { get; private set; }

    public bool IsHeld => _isHeld || WasPressed;
    public bool WasPressed => IsNow(_pressed) && !(_isForMenu && Time.InPhysicsStep);

    /// <summary>Held, and not by somebody who works the menu that is open.</summary>
    public bool IsHeldInPlay => IsHeld && !(_isForMenu && Input.IsForMenus);

    public bool WasReleased => IsNow(_released);

    /// <summary>Up, and no press waits to be seen.</summary>
    internal bool IsAtRest => !_isHeld && _most is null;

    /// <summary>For a control that the game makes itself, such as a button on the screen: it is held or let go from now on.</summary>
    public void Show(bool isHeld) => Show(isHeld ? 1 : 0, UsualThreshold);

    /// <summary>What the device says, between frames.</summary>
    internal void Write(float value)
    {
        _wasLetGo |= _latest >= UsualThreshold && value < UsualThreshold;
        _latest = value;
        _most = MathF.Max(_most ?? 0, value);
    }

    /// <summary>A movement, which is over as soon as it is seen.</summary>
    internal void Add(float value) => _most = (_most ?? 0) + value;

    /// <summary>The new frame sees the most that the device said since the last one, so that no short press is lost.</summary>
    internal void BeginFrame()
    {
        var value = _most ?? _latest;

        // Let go and pressed again since the last frame: this one sees it up, and the next one sees the press.
        if (_isHeld && _wasLetGo && value >= UsualThreshold) value = 0;
        else _most = null;
        Show(value, UsualThreshold);
        _wasLetGo &= _isHeld;
    }

    /// <summary>Sets what this frame sees; from the threshold on, the control counts as held.</summary>
    internal void Show(float value, float threshold)
    {
        Value = value;
        if (_isHeld == value >= threshold) return;

        _isHeld = !_isHeld;
        var now = (Time.Frame, Time.Step + 1);
        if (_isHeld) (_pressed, _isForMenu) = (now, Input.IsForMenus);
        else _released = now;
    }

    private static bool IsNow((int frame, int step) moment) =>
        Time.InPhysicsStep ? moment.step == Time.Step : moment.frame == Time.Frame;
}
