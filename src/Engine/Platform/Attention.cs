namespace CornerOffice.Engine;

/// <summary>
/// Tells whether the player is at the game's window. When another window has kept the focus for a moment, the game is told and then
/// stands still. Meanwhile even <see cref="Time.RealNow"/> stops.
/// </summary>
internal static class Attention
{
    /// <summary>
    /// Seconds without the focus that don't count. Some systems take it away for a moment, for example when the game fills the screen.
    /// </summary>
    private const float SecondsToComeBack = 0.3f;

    /// <summary>
    /// The longest time, in seconds, that a frame adds to the time without focus. One long frame must not count as an absence.
    /// </summary>
    private const float LongestFrame = 0.1f;

    /// <summary>
    /// Seconds since the window lost the focus, or null while it has the focus. Also null until it first gets the focus, because some
    /// systems never give it.
    /// </summary>
    [PerRun] private static float? _secondsAway;

    [PerRun] private static float _goesOnUntil;
    [PerRun] private static bool _isStill;

    /// <summary>Whether the game stands still until the focus comes back.</summary>
    public static bool IsStill => _isStill;

    public static bool HasNoFocus => _secondsAway is not null;

    /// <summary>Whether the window has the focus, or lost it only a moment ago.</summary>
    public static bool IsHere => _secondsAway is null or < SecondsToComeBack;

    /// <summary>
    /// Called when the window loses the focus. Keys that are held now count as released, because the game won't be told when they are.
    /// </summary>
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

    /// <summary>Lets the game go on for some seconds although another window has the focus, so that the player sees it pause.</summary>
    public static void GoOnFor(float seconds) => _goesOnUntil = (_secondsAway ?? 0) + seconds;

    /// <summary>Begins a frame. Returns true if the frame must not be played.</summary>
    public static bool StandsStill(float realSeconds)
    {
        if (_isStill || _secondsAway is not { } before) return _isStill;
        var wasHere = IsHere;
        _secondsAway = before + MathF.Min(realSeconds, LongestFrame);
        if (IsHere) return false;
        if (wasHere)
        {
            // The behaviours can react in this frame.
            Application.TellAll(Callback.Focus);
            return false;
        }
        _isStill = _secondsAway > _goesOnUntil;

        if (!_isStill) return false;
        Audio.IsWaiting = true;
        Application.TellAll(Callback.Pause);

        // Changes that wait to be saved are saved now, because the player may never come back.
        Preferences.SaveNow();
        return true;
    }
}
