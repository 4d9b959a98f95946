namespace CornerOffice.Playtest;

/// <summary>
/// The first player agrees to everything, and names a friend: by typing, or with the pad's first suggestion. The player with the keyboard
/// types the name.
/// </summary>
internal sealed class JobHuntMind(Seat seat) : MenuMind(seat, readingSeconds: 0)
{
    private const float ReadingSeconds = 2;

    private Selectable? _offered;
    private float _readAt;

    protected override EControl? Choose(Sight sight)
    {
        var offered = MenuHands.Usable().FirstOrDefault();
        if (offered != _offered) (_offered, _readAt) = (offered, Time.RealNow + ReadingSeconds);
        if (offered == null || Time.RealNow < _readAt) return null;
        if (offered is TextField && !SkippedLetters.IsLeftToPads)
        {
            if (Seat.Controller.Pad is null) Seat.Controller.Enter(offered is TextField { Value: "" } ? "Robin" : "");
            return null;
        }
        if (!Seat.Leads) return null;
        return offered is TextField { Value: "" } ? EControl.Secondary : EControl.Submit;
    }
}
