namespace CornerOffice.Playtest;

/// <summary>
/// Accepts the job in the scene <c>job-hunt</c>, and gives the name of the friend who referred the hero. If somebody has the keyboard, that
/// player types the name. Otherwise, the first player takes the name that the page suggests. If the player at the keyboard does nothing,
/// the leading player reaches over and types.
/// </summary>
internal sealed class JobHuntMind(Seat seat) : MenuMind(seat, readingSeconds: 0)
{
    /// <summary>How long the tester reads each page. <see cref="MenuMind"/> would only wait at the first one.</summary>
    private const float ReadingSeconds = 2;

    private const float SecondsUntilReachingOver = 10;

    private Selectable? _offered;
    private float _readAt;

    protected override EControl? Choose(Sight sight)
    {
        var offered = MenuHands.Usable().FirstOrDefault();
        if (offered != _offered) (_offered, _readAt) = (offered, Time.RealNow + ReadingSeconds);
        if (offered == null || Time.RealNow < _readAt) return null;
        if (offered is TextField && !NameEntry.IsLeftToPads)
        {
            var reachesOver = Seat.Leads && Time.RealNow > _readAt + SecondsUntilReachingOver;
            if (Seat.Controller.Pad is null || reachesOver) Seat.Controller.Enter(offered is TextField { Value: "" } ? "Robin" : "");
            return null;
        }
        if (!Seat.Leads) return null;
        return offered is TextField { Value: "" } ? EControl.Secondary : EControl.Submit;
    }
}
