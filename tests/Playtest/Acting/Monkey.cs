namespace CornerOffice.Playtest;

/// <summary>
/// Presses random controls in fits of a few seconds. Between two fits, the tester plays on normally. So the fits happen all over the
/// game, and if one has left the game in a dead end, the tester gets stuck there.
/// </summary>
internal sealed class Monkey(Seat seat)
{
    private const float ChanceToPause = 0.01f;
    private const float ChanceToPullPad = 0.01f;
    private const float ChanceToBackOut = 0.02f;
    private const float ChanceToHold = 0.25f;

    private static readonly EControl[] _controls = [.. Enum.GetValues<EControl>().Where(static control => control != EControl.Pause)];

    private static readonly string[] _waysOut =
        ["Town", "Career", "Start Over", "Restructure", "Three Players", "Four Players", "Quit", "Delete"];

    private EControl[] _held = [];
    private bool _isRaving;
    private float _moodEnd;
    private float _nextWhim;
    private float? _plugInTime;

    /// <summary>
    /// Whether the monkey should stay in the current mode. It then pauses less, and avoids the buttons that lead out of the mode.
    /// </summary>
    public bool Stays { get; set; }

    public bool MayQuit { get; init; }

    public static bool IsWayOut(Selectable control) => MenuHands.PathOf(control).Split('/').Intersect(_waysOut).Any();

    /// <summary>
    /// Presses random controls during a fit, and moves the cursor off buttons that the monkey must not press. Returns false if there is
    /// nothing to do, so that the tester can play.
    /// </summary>
    public bool TryRave(Sight sight)
    {
        if (Time.RealNow > _plugInTime) PlugPadIn();
        if (Time.RealNow > _moodEnd)
        {
            _isRaving = !_isRaving;
            _moodEnd = Time.RealNow + (_isRaving ? seat.Between(1, 5) : seat.Between(2, LongestCalmOn(sight.Screen)));
        }
        if (TryLeaveWayOut()) return true;
        if (!_isRaving) return false;
        if (Time.RealNow > _nextWhim) FollowWhim(sight.Screen);
        foreach (var control in _held) seat.Controller.Hold(control);
        return true;
    }

    /// <summary>
    /// Returns the longest time between two fits, in seconds. It is long in town and on the career page, where the game continues only
    /// when all players take part: with short breaks, several monkeys would seldom be calm at the same time.
    /// </summary>
    private static float LongestCalmOn(ScreenKind screen) => screen is ScreenKind.Town or ScreenKind.Career ? 40 : 10;

    /// <summary>
    /// Moves the cursor off a button that the monkey must not press, and returns whether it was on one. The check reads the cursor
    /// itself, not the delayed <see cref="Sight"/>, so that the monkey can't press the button before it notices it.
    /// </summary>
    private bool TryLeaveWayOut()
    {
        if ((seat.Player ?? PlayerManager.Main)?.UIController.CurrentSelection is not { } cursor || !IsForbidden(cursor)) return false;
        if (Time.RealNow < _nextWhim) return true;
        seat.Controller.Tap(seat.AnyOf([EControl.Up, EControl.Down]));
        _nextWhim = Time.RealNow + Eyes.ReactionSeconds;
        return true;
    }

    private bool IsForbidden(Selectable control) =>
        Stays ? _isRaving && IsWayOut(control) : !MayQuit && MenuMind.IsNamed(control, "Quit");

    private void FollowWhim(ScreenKind screen)
    {
        _nextWhim = Time.RealNow + seat.Between(0.02f, 0.4f);
        _held = [.. _controls.Where(_ => Happens(ChanceToHold))];
        if (Stays && IsLeftByBacking(screen) && !Happens(ChanceToBackOut)) _held = [.. _held.Except([EControl.Secondary])];
        if (Happens(Stays ? ChanceToPause / Seat.MaxPlayers : ChanceToPause)) seat.Controller.Tap(EControl.Pause);
        if (!Happens(ChanceToPullPad) || _plugInTime is not null || seat.Controller.Pad is not { } pad) return;
        seat.Hands.Detach(pad);
        _plugInTime = Time.RealNow + seat.Between(0, 6);
    }

    /// <summary>Returns whether the button for "back" leads from a screen to town.</summary>
    public static bool IsLeftByBacking(ScreenKind screen) =>
        screen is ScreenKind.Career or ScreenKind.Outings or ScreenKind.Garage or ScreenKind.DrawingBoard;

    private void PlugPadIn()
    {
        seat.Hands.Attach(seat.AnyOf(Enum.GetValues<GamepadStyle>()));
        _plugInTime = null;
    }

    private bool Happens(float chance) => seat.Chance.NextSingle() < chance;
}
