namespace CornerOffice.Units;

/// <summary>
/// The state of one control of a character, such as jump, for frames and for physics steps. A press that begins and ends between two
/// physics steps is still reported in the next step.
/// </summary>
public sealed class CharacterControl
{
    private bool _wasHeld;
    private bool _wasPressedSinceStep;
    private bool _isHeldInStep;
    private bool _wasHeldInStep;

    public bool IsHeld { get; set; }

    public bool WasPressed => IsHeld && !_wasHeld;
    public bool WasReleased => !IsHeld && _wasHeld;

    /// <summary>Whether the control was pressed since the last physics step.</summary>
    public bool WasPressedInStep => _isHeldInStep && !_wasHeldInStep;

    /// <summary>Starts a new frame. Call it before the frame's value of <see cref="IsHeld"/> is written.</summary>
    public void BeginFrame()
    {
        _wasPressedSinceStep |= WasPressed;
        _wasHeld = IsHeld;
    }

    /// <summary>Starts a new physics step, and stores whether the control is held in it.</summary>
    public void BeginStep(bool isHeld)
    {
        _wasHeldInStep = _isHeldInStep;
        _isHeldInStep = isHeld || _wasPressedSinceStep;
        _wasPressedSinceStep = false;
    }

    /// <summary>
    /// Makes the control count as not held, in this frame and in the last, so that <see cref="WasPressed"/> and <see cref="WasReleased"/>
    /// are false. <see cref="WasPressedInStep"/> stays as it is.
    /// </summary>
    public void Clear() => IsHeld = _wasHeld = false;
}
