namespace CornerOffice.Engine;

/// <summary>
/// How far a control is pushed, and since when. It can be read in a frame or in a physics step. Outside menus, both see each press
/// exactly once, however short it was, and however many steps the frame has.
/// </summary>
public sealed class ControlState
{
    /// <summary>The greatest number of presses that can wait to be seen. Further ones would come too late.</summary>
    private const int MaxWaitingPresses = 2;

    private float _latest;
    private float? _most;
    private int _waitingPresses;
    private bool _isHeld;
    private bool _isForMenu;
    private (int frame, int step) _pressed = (-1, -1);
    private (int frame, int step) _released = (-1, -1);

    /// <summary>How far the control is pushed, from 0 to 1. Movements of the mouse can be higher.</summary>
    public float Value { get; private set; }

    /// <summary>The minimum value at which the control counts as held.</summary>
    internal float Threshold { get; set; } = 0.5f;

    public bool IsHeld => _isHeld || WasPressed;

    /// <summary>
    /// Whether the control was pressed in this frame. The next physics step sees the press, too, unless it was made in an open menu.
    /// </summary>
    public bool WasPressed => IsNow(_pressed) && !(_isForMenu && Time.InPhysicsStep);

    /// <summary>
    /// Whether the control is held, as the game sees it: one that was pressed in a menu counts as held only once the menu has closed.
    /// </summary>
    public bool IsHeldInPlay => IsHeld && !(_isForMenu && Input.IsForMenus);

    public bool WasReleased => IsNow(_released);

    /// <summary>Whether the control is up, and no press waits to be seen.</summary>
    internal bool IsAtRest => !_isHeld && _most is null;

    /// <summary>Whether everything that the device reported has been seen.</summary>
    internal bool IsUpToDate => _most is null && Value == _latest;

    /// <summary>Sets whether the control is held. For controls that the game makes itself, such as a button on the touch screen.</summary>
    public void Show(bool isHeld)
    {
        Write(isHeld ? 1 : 0);
        if (Input.IsTakingPresses) BeginFrame();
        else Input.Await(this);
    }

    /// <summary>Stores a value that the device reports between two frames.</summary>
    internal void Write(float value)
    {
        if (value == _latest) return;
        if (_latest < Threshold && value >= Threshold) _waitingPresses = Math.Min(_waitingPresses + 1, MaxWaitingPresses);
        _latest = value;
        _most = MathF.Max(_most ?? 0, value);
    }

    /// <summary>Adds a movement of the mouse or its wheel. It counts in the next frame only.</summary>
    internal void Add(float value) => _most = (_most ?? 0) + value;

    /// <summary>
    /// Sets the value for the new frame to the highest value since the last frame, so that no short press is lost. If there were several
    /// presses, each gets a frame of its own, and the control is up for a frame between them.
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
        if (_isHeld) (_pressed, _isForMenu) = (now, Input.IsForMenus);
        else _released = now;
    }

    private static bool IsNow((int frame, int step) moment) =>
        Time.InPhysicsStep ? moment.step == Time.Step : moment.frame == Time.Frame;
}
