namespace CornerOffice.Playtest;

/// <summary>
/// Makes random input during a soak, in addition to that of each <see cref="Guest"/>: with the mouse, three fingers, the sticks of the
/// pads, and nearly all keys.
/// </summary>
internal sealed class Meddler(Hands hands, System.Random dice)
{
    private const int Whims = 12;

    /// <summary>The first whims need only the mouse.</summary>
    private const int WhimsWithMouse = 6;

    private const int Fingers = 3;
    private const float ChanceToAim = 0.7f;
    private const float ChanceToRestart = 0.02f;

    /// <summary>
    /// The keys that may be pressed alone. Excluded are those that slow time down, and the one that enables the shortcuts for developers.
    /// </summary>
    private static readonly Key[] _keys =
        [.. Enum.GetValues<Key>().Where(static key => key is not (Key.None or (>= Key.F1 and <= Key.F5) or Key.LeftControl))];

    private static readonly string[] _words =
        ["a", "Al", " ", "公司", "0", "-7", "99999999999", "1e9", "../..", "a/b\\c:*", "<b>", "<sprite=", "{0}", "\"", "😀", new('W', 90)];

    private readonly List<(float time, Action undo)> _toUndo = [];
    private bool _isRaving;
    private float _moodEnd;
    private float _nextWhim;

    private static Vector2 ScreenSize => new(Screen.Width, Screen.Height);

    /// <summary>Plays one frame.</summary>
    /// <param name="hasOnlyMouse">
    /// Whether the meddler must leave keys, pads and touch screen alone, because they belong to players who are gone.
    /// </param>
    public void Act(Sight sight, Conduct conduct, bool hasOnlyMouse)
    {
        var mayRave = conduct is Conduct.Staying or Conduct.Restless;
        for (var i = _toUndo.Count - 1; i >= 0; i--)
        {
            if (mayRave && Time.RealNow < _toUndo[i].time) continue;
            _toUndo[i].undo();
            _toUndo.RemoveAt(i);
        }
        if (Time.RealNow > _moodEnd)
        {
            _isRaving = !_isRaving;
            _moodEnd = Time.RealNow + (_isRaving ? Between(1, 4) : Between(4, 16));
        }

        // Guests who visit these two screens do nothing between their fits of random input. So the meddler goes on there without breaks.
        var isForMouse = sight.Screen is ScreenKind.DrawingBoard or ScreenKind.Garage;
        if (!mayRave || !(_isRaving || isForMouse) || Time.RealNow < _nextWhim) return;
        _nextWhim = Time.RealNow + Between(0.02f, 0.3f);
        FollowWhim(dice.Next(hasOnlyMouse ? WhimsWithMouse : Whims), stays: conduct == Conduct.Staying);
    }

    private void FollowWhim(int whim, bool stays)
    {
        switch (whim)
        {
            case < 3: Click(MouseControl.LeftButton, ChoosePlace(stays), seconds: 0.03f); break;
            case 3: Click(AnyOf([MouseControl.LeftButton, MouseControl.RightButton, MouseControl.MiddleButton]), AnyPlace(), 1); break;
            case 4: hands.PointAt(AnyPlace()); break;
            case 5: hands.TurnWheel(Between(-3, 3)); break;
            case 6: Touch(ChoosePlace(stays), seconds: 0.1f); break;
            case 7: Touch(AnyPlace(), seconds: 2); break;
            case 8: hands.Type(AnyOf(_words)); break;
            case 9: PushSticks(); break;
            default: PressKeys(stays); break;
        }
    }

    /// <summary>
    /// Clicks at a position on the screen. A long click becomes a drag, because other random input moves the pointer meanwhile.
    /// </summary>
    private void Click(MouseControl button, Vector2 place, float seconds)
    {
        hands.PointAt(place);
        hands.Hold(button);
        UndoWithin(seconds, () => hands.Release(button));
    }

    /// <summary>Touches a position on the screen. If the finger is already down, it slides there.</summary>
    private void Touch(Vector2 place, float seconds)
    {
        var finger = dice.Next(Fingers);
        hands.Touch(finger, place);
        UndoWithin(seconds, () => hands.Lift(finger));
    }

    private void PushSticks()
    {
        if (Gamepad.Attached.Count == 0) return;
        var pad = AnyOf(Gamepad.Attached);
        hands.PushLeftStick(pad, new(Between(-1, 1), Between(-1, 1)));
        hands.PushRightStick(pad, new(Between(-1, 1), Between(-1, 1)));
        UndoWithin(1, () =>
        {
            hands.PushLeftStick(pad, Vector2.Zero);
            hands.PushRightStick(pad, Vector2.Zero);
        });
    }

    private void PressKeys(bool stays)
    {
        Key[] keys = !stays && dice.NextSingle() < ChanceToRestart ? [Key.LeftControl, Key.Backspace] : [AnyOf(_keys)];
        foreach (var key in keys) hands.Hold(key);
        UndoWithin(0.3f, () => Array.ForEach(keys, hands.Release));
    }

    private Vector2 ChoosePlace(bool stays)
    {
        var controls = MenuHands.Usable().Where(control => !stays || !Monkey.IsWayOut(control)).ToList();
        return controls.Count > 0 && dice.NextSingle() < ChanceToAim ? AnyOf(controls).RectTransform.ScreenRect.Center : AnyPlace();
    }

    /// <summary>Returns a random place on the screen, or a little outside the window, where a drag may end.</summary>
    private Vector2 AnyPlace() => new(ScreenSize.X * Between(-0.05f, 1.05f), ScreenSize.Y * Between(-0.05f, 1.05f));

    private void UndoWithin(float seconds, Action undo) => _toUndo.Add((Time.RealNow + Between(0, seconds), undo));
    private float Between(float least, float most) => least + (most - least) * dice.NextSingle();
    private T AnyOf<T>(IReadOnlyList<T> things) => things[dice.Next(things.Count)];
}
