namespace CornerOffice.Units;

/// <summary>
/// One thing that a character can be told, as frames and physics steps see it. A press that was over before the next
/// step came is still seen there once.
/// </summary>
public sealed class CharacterControl
{
    private bool _wasHeld;
    private bool _wasPressedSinceStep;
    private bool _isHeldInStep;
    private bool _wasHeldInStep;

    /// <summary>Whether it is held in this frame.</summary>
    public bool IsHeld { get; set; }

    public bool WasPressed => IsHeld && !_wasHeld;
    public bool WasReleased => !IsHeld && _wasHeld;

    /// <summary>Whether the press is new to this physics step.</summary>
    public bool WasPressedInStep => _isHeldInStep && !_wasHeldInStep;

    /// <summary>Before the new frame's values are written.</summary>
    public void BeginFrame()
    {
        _wasPressedSinceStep |= WasPressed;
        _wasHeld = IsHeld;
    }

    /// <summary>Tells the physics step whether the control is held in it.</summary>
    public void BeginStep(bool isHeld)
    {
        _wasHeldInStep = _isHeldInStep;
        _isHeldInStep = isHeld || _wasPressedSinceStep;
        _wasPressedSinceStep = false;
    }

    /// <summary>Forgets that it is or was held.</summary>
    public void Clear() => IsHeld = _wasHeld = false;
}
