namespace CornerOffice.Engine;

/// <summary>All controls of a device, by their number.</summary>
internal sealed class Controls
{
    private readonly ControlState[] _states;
    private int _pressedInFrame;

    public Controls(int count)
    {
        _states = new ControlState[count];
        Clear();
    }

    public ControlState this[int control] => _states[control];

    public bool AreAnyHeld { get; private set; }
    public bool WereAnyPressed => _pressedInFrame == Time.Frame;

    /// <summary>
    /// Begins a frame for all controls. Only controls whose number is below <paramref name="buttons"/> count for <see cref="AreAnyHeld"/>
    /// and <see cref="WereAnyPressed"/>.
    /// </summary>
    public void BeginFrame(int buttons = int.MaxValue)
    {
        AreAnyHeld = false;
        for (var i = 0; i < _states.Length; i++)
        {
            var state = _states[i];
            state.BeginFrame();
            if (i >= buttons) continue;
            AreAnyHeld |= state.IsHeld;
            if (state.WasPressed) _pressedInFrame = Time.Frame;
        }
    }

    /// <summary>Releases all controls, for example when the window loses the focus.</summary>
    public void Release()
    {
        foreach (var state in _states) state.Write(0);
    }

    /// <summary>Puts all controls back to their state before the first frame.</summary>
    public void Clear()
    {
        for (var i = 0; i < _states.Length; i++) _states[i] = new();
        (AreAnyHeld, _pressedInFrame) = (false, -1);
    }
}
