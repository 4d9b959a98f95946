namespace CornerOffice.Playtest;

/// <summary>The first player agrees to everything, and names a friend: by typing, or with the pad's first suggestion.</summary>
internal sealed class JobHuntMind(Seat seat) : MenuMind(seat, readingSeconds: 0)
{
    private const float ReadingSeconds = 2;

    private Selectable? _offered;
    private float _readAt;

    protected override EControl? Choose(Sight sight)
    {
        var offered = MenuHands.Usable().FirstOrDefault();
        if (offered != _offered) (_offered, _readAt) = (offered, Time.RealNow + ReadingSeconds);
        if (!Seat.Leads || offered == null || Time.RealNow < _readAt) return null;
        if (offered is not TextField { Value: "" }) return EControl.Submit;
        if (Seat.Controller.Pad is not null) return EControl.Secondary;
        Seat.Controller.Enter("Robin");
        return null;
    }
}
