namespace CornerOffice.Engine;

/// <summary>
/// How far one control is pushed, and since when. It can be read in a frame or in a physics step: either sees a press
/// exactly once, however short it was and however many steps a frame has.
/// </summary>
public sealed class ControlState
{
    /// <summary>More would be seen long after they were made.</summary>
    private const int MostWaitingPresses = 2;

    private float _latest;
    private float? _most;
    private int _waitingPresses;
    private bool _isHeld;
    private bool _isForMenu;
    private (int frame, int step) _pressed = (-1, -1);
    private (int frame, int step) _released = (-1, -1);

    /// <summary>0 to 1, or more for movements of the mouse.</summary>
    public float Value { get; private set; }

    /// <summary>The value from which on it counts as held.</summary>
    internal float Threshold { get; set; } = 0.5f;

    public bool IsHeld => _isHeld || WasPressed;
    public bool WasPressed => IsNow(_pressed) && !(_isForMenu && Time.InPhysicsStep);

    /// <summary>Held, and not by somebody who works the menu that is open.</summary>
    public bool IsHeldInPlay => IsHeld && !(_isForMenu && Input.IsForMenus);

    public bool WasReleased => IsNow(_released);

    /// <summary>When it was last pressed, in real time.</summary>
    public float PressedAt { get; private set; } = float.NegativeInfinity;

    /// <summary>Up, and no press waits to be seen.</summary>
    internal bool IsAtRest => !_isHeld && _most is null;

    /// <summary>Whether all that was written has been seen.</summary>
    internal bool IsUpToDate => _most is null && Value == _latest;

    /// <summary>For a control that the game makes itself, such as a button on the screen: it is held or let go from now on.</summary>
    public void Show(bool isHeld)
    {
        Write(isHeld ? 1 : 0);
        if (Input.IsTakingPresses) BeginFrame();
        else Input.Await(this);
    }

    /// <summary>What the device says, between frames.</summary>
    internal void Write(float value)
    {
        if (value == _latest) return;
        if (_latest < Threshold && value >= Threshold) _waitingPresses = Math.Min(_waitingPresses + 1, MostWaitingPresses);
        _latest = value;
        _most = MathF.Max(_most ?? 0, value);
    }

    /// <summary>A movement, which is over as soon as it is seen.</summary>
    internal void Add(float value) => _most = (_most ?? 0) + value;

    /// <summary>
    /// The new frame sees the most that the device said since the last one, so that no short press is lost. Of several presses, each has
    /// a frame of its own, after one that sees the control up.
    /// </summary>
    internal void BeginFrame()
    {
        if (_isHeld && _waitingPresses > 0)
        {
            Show(0);
            return;
        }
        Show(_most ?? _latest);
        if (_waitingPresses > 0) _waitingPresses--;
        if (_waitingPresses == 0) _most = null;
    }

    private void Show(float value)
    {
        Value = value;
        if (_isHeld == value >= Threshold) return;

        _isHeld = !_isHeld;
        var now = (Time.Frame, Time.Step + 1);
        if (_isHeld) (_pressed, PressedAt, _isForMenu) = (now, Time.RealNow, Input.IsForMenus);
        else _released = now;
    }

    private static bool IsNow((int frame, int step) moment) =>
        Time.InPhysicsStep ? moment.step == Time.Step : moment.frame == Time.Frame;
}
