namespace CornerOffice.Playtest;

/// <summary>
/// A player made of code. For each screen it creates a new mind, which knows what to do there. To support a new screen, add its mind to
/// <see cref="MindFor"/>.
/// </summary>
internal sealed class Tester(Seat seat)
{
    /// <summary>If the tester is a monkey: takes over from the mind now and then, and presses random controls.</summary>
    private readonly Monkey? _monkey = seat.Options.Temper == Temper.Monkey ? new(seat) : null;
    private ScreenKind _screen;
    private IMind? _mind;

    /// <summary>Plays one frame.</summary>
    public void Act(Sight sight)
    {
        if (sight.Screen != _screen) (_screen, _mind) = (sight.Screen, MindFor(seat, sight.Screen));
        if (_monkey?.TryRave(sight) != true) _mind?.Act(sight);
        seat.Controller.Apply();
    }

    /// <summary>Returns a new mind for a screen; null if there is nothing to do.</summary>
    public static IMind? MindFor(Seat seat, ScreenKind screen) => screen switch
    {
        ScreenKind.Title => new TitleMind(seat),
        ScreenKind.Town => new TownMind(seat),
        ScreenKind.JobHunt => new JobHuntMind(seat),
        ScreenKind.FirstDay => new FirstDayMind(seat),
        ScreenKind.Career => new CareerMind(seat),
        ScreenKind.Garage => new GarageMind(seat),
        ScreenKind.Tower => SideModes.MindFor(seat) ?? new TowerMind(seat),
        ScreenKind.Arena => new ArenaMind(seat),
        ScreenKind.Credits => new CreditsMind(seat),
        ScreenKind.Promotion => new PromotionMind(seat),
        ScreenKind.Warehouse => new WarehouseMind(seat),
        ScreenKind.Shop => new ShopMind(seat),
        ScreenKind.Story => new StoryMind(seat),
        ScreenKind.Review => new ReviewMind(seat),
        ScreenKind.Unlock => new UnlockMind(seat),
        ScreenKind.Stocks => new StocksMind(seat),
        ScreenKind.Board => new BoardMind(seat),
        ScreenKind.Room => new RoomMind(seat),
        ScreenKind.Gym => new GymMind(seat),
        ScreenKind.Outings when OutingsMind.LineOf(seat.Options) is { } line => new OutingsMind(seat, line),
        ScreenKind.Outings or ScreenKind.DrawingBoard or ScreenKind.LabFindings => new BackToTownMind(seat),
        ScreenKind.Pause or ScreenKind.Question => new PauseMind(seat),
        _ => null,
    };
}
