namespace CornerOffice.Engine;

/// <summary>
/// Whether the player is at the game's window. Once another window has kept the focus, the game is told and then stands still: no
/// clock goes on unseen, not even one in real time.
/// </summary>
internal static class Attention
{
    /// <summary>Some systems take the focus away for a blink, as when the game fills the screen.</summary>
    private const float SecondsToComeBack = 0.3f;

    /// <summary>One long frame says nothing about how long the focus has been gone.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>Null while the window has the focus, or has never had it: not every system gives it.</summary>
    [PerRun] private static float? _secondsAway;

    [PerRun] private static float _goesOnUntil;
    [PerRun] private static bool _isStill;

    /// <summary>The game waits for the focus.</summary>
    public static bool IsStill => _isStill;

    public static bool HasNoFocus => _secondsAway is not null;

    /// <summary>Also for a blink without the focus.</summary>
    public static bool IsHere => _secondsAway is null or < SecondsToComeBack;

    /// <summary>The focus goes. What is held now was meant for the game, but nobody will tell it when that is let go.</summary>
    public static void Leave()
    {
        if (!HasNoFocus) (_secondsAway, _goesOnUntil) = (0, 0);
        Input.LetGo();
    }

    public static void Return()
    {
        var (wasHere, wasStill) = (IsHere, _isStill);
        (_secondsAway, _isStill) = (null, false);
        Audio.IsWaiting = false;
        if (wasStill) Application.TellAll(Callback.Pause);
        if (!wasHere) Application.TellAll(Callback.Focus);
    }

    public static void GoOnFor(float seconds) => _goesOnUntil = (_secondsAway ?? 0) + seconds;

    /// <summary>Begins a frame. True if it must not be played.</summary>
    public static bool StandsStill(float realSeconds)
    {
        if (_isStill || _secondsAway is not { } before) return _isStill;
        var wasHere = IsHere;
        _secondsAway = before + MathF.Min(realSeconds, LongestFrame);
        if (IsHere) return false;
        if (wasHere)
        {
            // The game has this frame to answer.
            Application.TellAll(Callback.Focus);
            return false;
        }
        _isStill = _secondsAway > _goesOnUntil;

        if (!_isStill) return false;
        Audio.IsWaiting = true;
        Application.TellAll(Callback.Pause);

        // What was about to be saved would wait too, and the player may never come back.
        Preferences.SaveNow();
        return true;
    }
}
