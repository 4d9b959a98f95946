namespace CornerOffice.Engine;

public enum InputKind
{
    None,
    Key,
    Mouse,
    Gamepad,
    Touch,
}

/// <summary>A control that triggers an action.</summary>
internal abstract class Binding
{
    private float _before;

    /// <summary>Returns how far the control is pushed. The set is told when a push begins.</summary>
    public float Read(ActionSet set)
    {
        var value = ValueFor(set, out var pad);
        if (value > 0 && _before == 0) set.Note(Kind, pad);
        return _before = value;
    }

    public abstract InputKind Kind { get; }

    /// <summary>Returns the picture of the control, as texts show it to a player whose pad has this style.</summary>
    public abstract ButtonCap Cap(GamepadStyle style);

    protected abstract float ValueFor(ActionSet set, out Gamepad? pad);
}

internal sealed class KeyBinding(Key key) : Binding
{
    public override InputKind Kind => InputKind.Key;
    public override ButtonCap Cap(GamepadStyle style) => ButtonCap.Of(key);

    protected override float ValueFor(ActionSet set, out Gamepad? pad)
    {
        pad = null;
        return Input.ValueOf(key);
    }
}

internal sealed class MouseBinding(MouseControl control) : Binding
{
    public override InputKind Kind => InputKind.Mouse;
    public override ButtonCap Cap(GamepadStyle style) => ButtonCap.Of(control);

    protected override float ValueFor(ActionSet set, out Gamepad? pad)
    {
        pad = null;
        return Input.ValueOf(control);
    }
}

internal sealed class GamepadBinding(GamepadControl control) : Binding
{
    public override InputKind Kind => InputKind.Gamepad;
    public override ButtonCap Cap(GamepadStyle style) => ButtonCap.Of(control, style);

    protected override float ValueFor(ActionSet set, out Gamepad? pad)
    {
        pad = null;
        var most = 0f;
        for (var i = 0; i < Gamepad.Attached.Count; i++)
        {
            var candidate = Gamepad.Attached[i];
            if (candidate.ValueOf(control) <= most || !set.ListensTo(candidate)) continue;
            pad = candidate;
            most = candidate.ValueOf(control);
        }
        return most;
    }
}

/// <summary>
/// A control on the touch screen. The game reads such controls itself, so the binding's value is always 0. It gives texts the control's
/// picture, and tells the set when fingers touch the screen.
/// </summary>
internal sealed class TouchBinding(Sprite picture) : Binding
{
    public override InputKind Kind => InputKind.Touch;
    public override ButtonCap Cap(GamepadStyle style) => ButtonCap.Of(picture);

    protected override float ValueFor(ActionSet set, out Gamepad? pad)
    {
        pad = null;
        if (Finger.WasAnyPutDown) set.Note(Kind, pad);
        if (Finger.IsAnyDown) set.NoteTouch();
        return 0;
    }
}
