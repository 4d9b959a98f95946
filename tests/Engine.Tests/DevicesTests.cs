/*
 * Feeds input into SDL and checks what the engine's Input and Gamepad classes make of it. Attach
 * and PushStick drive a virtual joystick, while Push puts key, mouse and window events into SDL's
 * queue. Nothing arrives until Frame is called, which pumps the window's events and then runs a
 * frame of the stage. The tests therefore follow one pattern: inject, call Frame, assert.
 */
using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine.Tests;

public sealed unsafe class DevicesTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Window _window = new("Test", 320, 180, offscreen: true);
    private readonly Devices _devices;

    /// <summary>
    /// Field initialisers run before this body, so the window already exists when the devices are
    /// built on it.
    /// </summary>
    public DevicesTests() => _devices = new(_window);

    public void Dispose()
    {
        // The devices were built on the window, so they go first. The stage outlives both.
        _devices.Dispose();
        _window.Dispose();
        _stage.Dispose();
    }

    [Fact]
    public void APadReportsItsInputUntilItIsDisconnected()
    {
        var id = Attach(vendor: 0x054c, product: 0x09cc);
        Frame();
        var pad = Assert.Single(Gamepad.Attached);
        Assert.Equal(GamepadStyle.PlayStation4, pad.Style);

        // SDL needs the joystick's handle for changes to a virtual pad, while the id is enough to
        // detach it.
        var stick = SDL_GetJoystickFromID(id);
        SDL_SetJoystickVirtualButton(stick, (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT, true);
        // SDL's vertical axis is negative when the stick is pushed up, and the engine's is
        // positive, so short.MinValue must arrive as Vector2.Up.
        SDL_SetJoystickVirtualAxis(stick, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MinValue);
        SDL_UpdateJoysticks();
        Frame();
        Assert.True(pad.WasPressed(GamepadControl.DPadRight));
        Assert.Equal(Vector2.Up, pad.LeftStick);

        SDL_DetachVirtualJoystick(id);
        Frame();
        // The pad object is still usable after the device has gone. The button was never released,
        // so the disconnection itself has to clear it.
        Assert.False(pad.IsAttached || pad.IsHeld(GamepadControl.DPadRight));
    }

    [Theory]
    [InlineData(0x045e, 0x028e, GamepadStyle.Xbox360)]
    [InlineData(0x054c, 0x0ce6, GamepadStyle.PlayStation5)]
    [InlineData(0x057e, 0x2009, GamepadStyle.Switch)]
    [InlineData(0x057e, 0x2008, GamepadStyle.Switch)]
    [InlineData(0x057e, 0x2006, GamepadStyle.JoyConLeft)]
    [InlineData(0x057e, 0x2007, GamepadStyle.JoyConRight)]
    public void ThePadStyleFollowsVendorAndProduct(ushort vendor, ushort product, GamepadStyle style)
    {
        Attach(vendor, product);
        Frame();
        Assert.Equal(style, Assert.Single(Gamepad.Attached).Style);
    }

    [Fact]
    public void KeysAndMouseArriveFromTheSystem()
    {
        Push(new() { key = { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = SDL_Scancode.SDL_SCANCODE_PAGEUP, down = true } });
        Push(new() { motion = { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = 100, y = 30 } });
        // SDL numbers the right mouse button 3 and the left one 1.
        Push(new() { button = { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 3, down = true, x = 100, y = 30 } });
        Push(new() { wheel = { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, y = -2 } });
        Frame();
        Assert.True(Input.WasPressed(Key.PageUp) && Input.WasPressed(MouseControl.RightButton));
        // SDL counts y from the top, the engine from the bottom: in a window 180 high, y = 30
        // becomes 180 - 30 = 150.
        Assert.Equal(new(100, 150), Input.Pointer);
        Assert.Equal(-2, Input.Wheel);
        // Movement and wheel belong to a single frame, so a frame without new events must bring
        // both back to zero.
        Frame();
        Assert.Equal((Vector2.Zero, 0f), (Input.PointerDelta, Input.Wheel));
    }

    [Fact]
    public void AfterTheFocusWasLostHeldKeysMustBePressedAgain()
    {
        var id = Attach(vendor: 0x045e, product: 0x028e);
        Frame();
        var pad = Assert.Single(Gamepad.Attached);
        Push(KeyEvent(isDown: true));
        Push(new() { button = { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, down = true } });
        // The finger comes from the stage's own hands and not from SDL, but losing the focus must
        // lift it too.
        _stage.Hands.Touch(1, new(50, 50));
        PushStick(id, short.MaxValue);
        Frame();
        Assert.True(Input.IsHeld(Key.D) && Input.IsHeld(MouseControl.LeftButton) && Finger.All[0].Touch.IsHeld && pad.LeftStick.X > 0);

        // When the focus returns, the system reports the keys that are still held, and the stick moves slightly.
        Attention.Leave();
        Frame();
        Push(new() { window = { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED } });
        Push(KeyEvent(isDown: true));
        // The stick is still far to the right, at 32267 of 32767. This small change sends a new
        // axis value, which must not pass for a new push.
        PushStick(id, short.MaxValue - 500);
        Frame();
        Attention.Return();
        Frame();
        Assert.False(Input.IsHeld(Key.D) || Input.IsHeld(MouseControl.LeftButton) || Finger.All[0].Touch.IsHeld || pad.LeftStick.X > 0);

        // Both controls go back to rest before they are used again. Only after that does a press
        // or a push count.
        Push(KeyEvent(isDown: false));
        PushStick(id, 0);
        Frame();
        _stage.Run(0.2f);
        Push(KeyEvent(isDown: true));
        PushStick(id, short.MaxValue);
        Frame();
        Assert.True(Input.IsHeld(Key.D) && pad.LeftStick.X > 0);
    }

    private static SDL_Event KeyEvent(bool isDown) => new()
    {
        key =
        {
            type = isDown ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP,
            scancode = SDL_Scancode.SDL_SCANCODE_D, down = isDown,
        },
    };

    /// <summary>
    /// Takes an int because short.MaxValue - 500 is an int expression. Values must fit into a
    /// short, as the cast does not check them.
    /// </summary>
    private static void PushStick(SDL_JoystickID id, int to)
    {
        SDL_SetJoystickVirtualAxis(SDL_GetJoystickFromID(id), (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, (short)to);
        SDL_UpdateJoysticks();
    }

    private void Frame()
    {
        // Events are pumped first, so that the frame that follows already sees them.
        _window.PumpEvents();
        _stage.Frame();
    }

    /// <summary>
    /// A parameter lives on the stack, so its address can be taken without pinning. SDL copies the
    /// event into its queue before the call returns.
    /// </summary>
    private static void Push(SDL_Event happened) => SDL_PushEvent(&happened);

    private static SDL_JoystickID Attach(ushort vendor, ushort product)
    {
        // SDL tells by the version field, which holds the struct's size, which layout the caller
        // uses. The 15 buttons include the D-pad's right button, whose index is 14, and the 6 axes
        // cover both sticks and both triggers.
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = 6, nbuttons = 15, vendor_id = vendor, product_id = product,
        };
        return SDL_AttachVirtualJoystick(&description);
    }
}
