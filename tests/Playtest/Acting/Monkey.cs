namespace CornerOffice.Playtest;

/// <summary>
/// Has fits of random input. Between them its tester plays on, so that the fits happen all over the game, and so that it
/// shows when one has locked something.
/// </summary>
internal sealed class Monkey(Seat seat)
{
    private const float ChanceToPause = 0.01f;
    private const float ChanceToPullPad = 0.01f;
    private const float ChanceToHold = 0.25f;

    private static readonly EControl[] _controls = [.. Enum.GetValues<EControl>().Where(static control => control != EControl.Pause)];

    private EControl[] _held = [];
    private bool _isRaving;
    private float _moodEnd;
    private float _nextWhim;
    private float? _plugInTime;

    /// <summary>False between its fits.</summary>
    public bool TryRave(Sight sight)
    {
        if (Time.RealNow > _plugInTime) PlugPadIn();
        if (Time.RealNow > _moodEnd)
        {
            _isRaving = !_isRaving;
            _moodEnd = Time.RealNow + (_isRaving ? seat.Between(1, 5) : seat.Between(2, 10));
        }
        if (!_isRaving || IsAboutToQuit(sight)) return false;
        if (Time.RealNow > _nextWhim) FollowWhim();
        foreach (var control in _held) seat.Controller.Hold(control);
        return true;
    }

    private bool IsAboutToQuit(Sight sight) =>
        sight.Screen == ScreenKind.Title || (sight.Cursors[seat.Index] is { } cursor && cursor != null && MenuMind.IsNamed(cursor, "Quit"));

    private void FollowWhim()
    {
        _nextWhim = Time.RealNow + seat.Between(0.02f, 0.4f);
        _held = [.. _controls.Where(_ => Happens(ChanceToHold))];
        if (Happens(ChanceToPause)) seat.Controller.Tap(EControl.Pause);
        if (!Happens(ChanceToPullPad) || _plugInTime is not null || seat.Controller.Pad is not { } pad) return;
        seat.Hands.Detach(pad);
        _plugInTime = Time.RealNow + seat.Between(0, 6);
    }

    private void PlugPadIn()
    {
        seat.Hands.Attach(seat.AnyOf(Enum.GetValues<GamepadStyle>()));
        _plugInTime = null;
    }

    private bool Happens(float chance) => seat.Chance.NextSingle() < chance;
}
