namespace CornerOffice.Engine;

/// <summary>What kind of thing a player last touched.</summary>
public enum InputKind
{
    None,
    Key,
    Mouse,
    Gamepad,
    Touch,
}

/// <summary>One control that an action listens to.</summary>
internal abstract class Binding
{
    private float _before;

    /// <summary>How far it is pushed; the set learns when that begins.</summary>
    public float Read(ActionSet set)
    {
        var value = ValueFor(set, out var pad);
        if (value > 0 && _before == 0) set.Note(Kind, pad);
        return _before = value;
    }

    public abstract InputKind Kind { get; }

    /// <summary>How texts show the control to somebody who has a pad of this style.</summary>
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

/// <summary>The picture of a control on the screen, which the game reads by itself. Any finger makes it the one to show.</summary>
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
