namespace CornerOffice.Tests;

/// <summary>A scripted player who has only a touch screen. One thumb is for the stick, and one for everything else.</summary>
internal sealed class Thumbs(Stage stage)
{
    private const int Steering = 0;
    private const int Tapping = 1;

    private Vector2? _stickMiddle;

    public static MobileButton Button(MobileButton.MyEnum kind) => JoyManager.instance!.joysticks.Single(button => button.kind == kind);

    /// <summary>Moves the stick. A length of 1 is as far as it goes.</summary>
    public void Steer(Vector2 direction)
    {
        var stick = JoyManager.instance!.RequireComponentInChildren<MobileJoystick>();
        if (_stickMiddle is null)
        {
            _stickMiddle = stick.touchArea!.ScreenRect.Center;
            stage.Hands.Touch(Steering, _stickMiddle.Value);
            stage.Frame();
        }
        var pixelsPerUnit = stick.joystickBase.ScreenRect.Width / stick.joystickBase.Width;
        stage.Hands.Touch(Steering, _stickMiddle.Value + direction * (stick.maxOffset * pixelsPerUnit));
        stage.Frame();
    }

    public void LetStickGo()
    {
        _stickMiddle = null;
        stage.Hands.Lift(Steering);
        stage.Frame();
    }

    public void Tap(MobileButton.MyEnum kind, float seconds = 0.05f) => Tap(Button(kind), seconds);

    /// <summary>Waits until a control of a menu can be used and no longer moves, and taps it.</summary>
    public void Tap(string name)
    {
        if (!stage.RunUntil(() => MenuHands.Find(name) != null, 8)) throw new InvalidOperationException($"There is no {name} to tap");
        stage.Run(0.8f);
        Tap(MenuHands.Find(name)!);
    }

    public void Tap(Component element, float seconds = 0.05f) => TapAt(((RectTransform)element.Transform).ScreenRect.Center, seconds);

    public void TapAt(Vector2 pixel, float seconds = 0.05f)
    {
        stage.Hands.Touch(Tapping, pixel);
        stage.Run(seconds);
        stage.Hands.Lift(Tapping);
        stage.Run(0.05f);
    }

    /// <summary>Drags a finger upwards from a place, for a third of a second. The distance is in pixels.</summary>
    public void Swipe(Vector2 from, float upward)
    {
        const int steps = 20;
        for (var i = 0; i <= steps; i++)
        {
            stage.Hands.Touch(Tapping, from + new Vector2(0, upward * i / steps));
            stage.Frame();
        }
        stage.Hands.Lift(Tapping);
        stage.Run(0.5f);
    }

    /// <summary>Touches an empty place, so that the touch controls appear.</summary>
    public void WakeControls() => TapAt(new(Screen.Width / 2f, Screen.Height / 2f));
}
