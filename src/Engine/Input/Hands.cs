namespace CornerOffice.Engine;

/// <summary>
/// The hands of the players on a <see cref="Stage"/>. What they do to keys, mouse and pads takes effect with the next frame, as with real
/// devices.
/// </summary>
public sealed class Hands
{
    internal Hands() { }

    public void Hold(Key key) => Input.Write(key, true);
    public void Release(Key key) => Input.Write(key, false);

    /// <summary>Presses a key and releases it before the next frame.</summary>
    public void Tap(Key key)
    {
        Hold(key);
        Release(key);
    }

    public void Hold(MouseControl button) => Input.Write(button, true);
    public void Release(MouseControl button) => Input.Write(button, false);

    public void Tap(MouseControl button)
    {
        Hold(button);
        Release(button);
    }

    /// <summary>Moves the mouse pointer to a position in pixels from the lower left corner.</summary>
    public void PointAt(Vector2 place) => Input.MovePointer(place);

    public void TurnWheel(float by) => Input.TurnWheel(by);

    /// <summary>Puts a finger on the screen, or moves it there. The position is in pixels from the lower left corner.</summary>
    public void Touch(int finger, Vector2 place) => Finger.Put((ulong)finger, place);

    public void Lift(int finger) => Finger.Lift((ulong)finger);

    /// <summary>Types text into the field that has the focus.</summary>
    public void Type(string text) => TextInput.Typed?.Invoke(text);

    public Gamepad Attach(GamepadStyle style = GamepadStyle.Xbox360, string? serial = null)
    {
        var pad = new Gamepad($"{style} pad", style, serial);
        pad.Attach();
        return pad;
    }

    public void Detach(Gamepad pad) => pad.Detach();

    public void Hold(Gamepad pad, GamepadControl control, float push = 1) => pad.Write(control, push);
    public void Release(Gamepad pad, GamepadControl control) => pad.Write(control, 0);

    public void Tap(Gamepad pad, GamepadControl control)
    {
        Hold(pad, control);
        Release(pad, control);
    }

    public void PushLeftStick(Gamepad pad, Vector2 to) => pad.WriteStick(GamepadControl.LeftStickLeft, to);
    public void PushRightStick(Gamepad pad, Vector2 to) => pad.WriteStick(GamepadControl.RightStickLeft, to);
}
