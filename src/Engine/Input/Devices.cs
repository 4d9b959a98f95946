using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>Receives the system's events about keys, mouse, fingers and pads, and passes them on.</summary>
internal sealed unsafe class Devices : IDisposable
{
    // Seconds after which a mouse pointer that doesn't move is hidden.
    private const float SecondsUntilPointerHides = 2;

    // When the window gets the focus back, some systems report keys that are still held, or repeat them. Those were pressed
    // for another window, so they are ignored for this many seconds.
    private const float SecondsAfterReturn = 0.2f;

    private readonly Window _window;
    private readonly Dictionary<SDL_JoystickID, Gamepad> _pads = [];
    private Rect? _textArea;
    private bool _isPointerVisible = true;

    private float _returnedAt = float.NegativeInfinity;

    private float _lastPointed;

    public Devices(Window window)
    {
        _window = window;
        _window.Happened += HandleEvent;

        // Without this, the first finger would also click as a mouse.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"No gamepads: {SDL_GetError()}");
        ReadKeyLabels();
    }

    /// <summary>Shows or hides the mouse pointer, and turns the input method on while the player types.</summary>
    public void FollowGame()
    {
        var isPointing = Input.IsPointerVisible && Time.RealNow - _lastPointed < SecondsUntilPointerHides;
        if (_isPointerVisible != isPointing) ShowPointer(isPointing);
        if (_textArea != TextInput.Area) Listen(TextInput.Area);
    }

    public void Dispose()
    {
        _window.Happened -= HandleEvent;
        foreach (var id in _pads.Keys) SDL_CloseGamepad(SDL_GetGamepadFromID(id));
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    /// <summary>
    /// Reads what is printed on the keys, from the player's keyboard layout. If a layout has no Latin letters, such as the Russian one,
    /// the keys get the Latin letters of an English keyboard.
    /// </summary>
    private static void ReadKeyLabels() =>
        KeyLabels.Read(static key => SDL_GetKeyName(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, true)));

    private void ShowPointer(bool visible)
    {
        _isPointerVisible = visible;
        if (visible) SDL_ShowCursor();
        else SDL_HideCursor();
    }

    private void Listen(Rect? textArea)
    {
        _textArea = textArea;
        if (textArea is not { } area)
        {
            SDL_StopTextInput(_window.Handle);
            return;
        }
        var density = SDL_GetWindowPixelDensity(_window.Handle);
        var place = new SDL_Rect
        {
            x = (int)(area.XMin / density), y = (int)((_window.Height - area.YMax) / density),
            w = (int)(area.Width / density), h = (int)(area.Height / density),
        };
        SDL_SetTextInputArea(_window.Handle, &place, 0);
        SDL_StartTextInput(_window.Handle);
    }

    private void HandleEvent(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                HandleKey(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                if (Attention.HasNoFocus) _returnedAt = Time.RealNow;
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                ReadKeyLabels();
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                TextInput.Typed?.Invoke(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                TextInput.Composing?.Invoke(happened.edit.GetText() ?? "", happened.edit.start);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                MovePointer(happened.motion.x, happened.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                MovePointer(happened.button.x, happened.button.y);
                Input.Write(ControlOf(happened.button.Button), happened.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.TurnWheel(happened.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when Finger.IsDown((ulong)happened.tfinger.fingerID):
                HandleFinger(happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Finger.Lift((ulong)happened.tfinger.fingerID);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Attach(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                Detach(happened.gdevice.which);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                HandleButton(happened.gbutton);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                HandleAxis(happened.gaxis);
                break;
        }
    }

    private void HandleKey(in SDL_KeyboardEvent key)
    {
        var known = (Key)key.scancode;
        if (!Enum.IsDefined(known) || (key.down && Time.RealNow - _returnedAt < SecondsAfterReturn)) return;
        if (!key.repeat) Input.Write(known, key.down);
        if (key.down) TextInput.KeyTyped?.Invoke(known);
    }

    /// <summary>Notes where a finger touches the screen. A laptop's touch pad reports fingers, too, but they are ignored.</summary>
    private void HandleFinger(in SDL_TouchFingerEvent finger)
    {
        if (SDL_GetTouchDeviceType(finger.touchID) != SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return;
        Finger.Put((ulong)finger.fingerID, new(finger.x * _window.Width, (1 - finger.y) * _window.Height));
    }

    private void MovePointer(float x, float y)
    {
        _lastPointed = Time.RealNow;
        var density = SDL_GetWindowPixelDensity(_window.Handle);
        Input.MovePointer(new(x * density, _window.Height - y * density));
    }

    private void Attach(SDL_JoystickID id)
    {
        var handle = SDL_OpenGamepad(id);
        if (handle == null)
        {
            Log.Warning($"A gamepad could not be opened: {SDL_GetError()}");
            return;
        }
        var pad = new Gamepad(SDL_GetGamepadName(handle) ?? "Gamepad", StyleOf(SDL_GetGamepadType(handle)), SDL_GetGamepadSerial(handle));
        _pads[id] = pad;
        pad.Attach();
    }

    private void Detach(SDL_JoystickID id)
    {
        if (!_pads.Remove(id, out var pad)) return;
        SDL_CloseGamepad(SDL_GetGamepadFromID(id));
        pad.Detach();
    }

    private void HandleButton(in SDL_GamepadButtonEvent button)
    {
        // The first fifteen buttons have the same order in both enumerations.
        var control = (GamepadControl)(button.button + 1);
        if (control > GamepadControl.DPadRight || !_pads.TryGetValue(button.which, out var pad)) return;
        pad.Write(control, button.down ? 1 : 0);
    }

    private void HandleAxis(in SDL_GamepadAxisEvent axis)
    {
        if (!_pads.TryGetValue(axis.which, out var pad)) return;
        switch (axis.Axis)
        {
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER:
                pad.Write(GamepadControl.LeftTrigger, Fraction(axis.value));
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER:
                pad.Write(GamepadControl.RightTrigger, Fraction(axis.value));
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY:
                pad.WriteStick(GamepadControl.LeftStickLeft,
                    Stick(axis.which, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY));
                break;
            case SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX or SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY:
                pad.WriteStick(GamepadControl.RightStickLeft,
                    Stick(axis.which, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY));
                break;
        }
    }

    private static Vector2 Stick(SDL_JoystickID id, SDL_GamepadAxis x, SDL_GamepadAxis y)
    {
        var handle = SDL_GetGamepadFromID(id);
        return new(Fraction(SDL_GetGamepadAxis(handle, x)), -Fraction(SDL_GetGamepadAxis(handle, y)));
    }

    private static float Fraction(short value) => MathF.Max(-1, value / (float)short.MaxValue);

    private static MouseControl ControlOf(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => MouseControl.LeftButton,
        SDLButton.SDL_BUTTON_RIGHT => MouseControl.RightButton,
        SDLButton.SDL_BUTTON_MIDDLE => MouseControl.MiddleButton,
        SDLButton.SDL_BUTTON_X1 => MouseControl.FourthButton,
        SDLButton.SDL_BUTTON_X2 => MouseControl.FifthButton,
        _ => MouseControl.SixthButton,
    };

    private static GamepadStyle StyleOf(SDL_GamepadType type) => type switch
    {
        SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 => GamepadStyle.Xbox360,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => GamepadStyle.XboxOne,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 => GamepadStyle.PlayStation3,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 => GamepadStyle.PlayStation4,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 => GamepadStyle.PlayStation5,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO => GamepadStyle.Switch,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR => GamepadStyle.Switch,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_LEFT => GamepadStyle.JoyConLeft,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_RIGHT => GamepadStyle.JoyConRight,
        _ => GamepadStyle.Unknown,
    };
}
