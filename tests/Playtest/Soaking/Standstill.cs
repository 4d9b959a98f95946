namespace CornerOffice.Playtest;

/// <summary>
/// Notices that the game has been locked up for 20 seconds. The <see cref="Watchdog"/> reports a lack of progress much later, when a short
/// <see cref="Visit"/> may already be over.
/// </summary>
internal sealed class Standstill(Roster roster)
{
    private const float SlowestTime = 0.09f;
    private const float MaxSeconds = 20;

    private string? _finding;
    private float _since;

    /// <summary>Returns what is wrong; null if all is well. Called once in every frame.</summary>
    public string? FindFailure(Sight now)
    {
        var finding = Find(now);
        if (finding != _finding) (_finding, _since) = (finding, Time.RealNow);
        return finding is not null && Time.RealNow - _since > MaxSeconds ? $"For {MaxSeconds} s, {finding}" : null;
    }

    private string? Find(Sight now)
    {
        // While nobody is there, the game may wait for ever.
        if (!roster.IsAnybodyThere) return null;
        if (now.Screen.IsPause()) return roster.HasAnybodyCursor ? null : "nobody who is there has had a cursor in the menu";
        if (PlayerUIController.GetPlayerFocus() == null && IsAsking(now.Screen)) return "nobody has had a cursor on the page";
        var isPlay = now.Screen is ScreenKind.Town or ScreenKind.Tower or ScreenKind.Room or ScreenKind.Warehouse or ScreenKind.Gym;
        if (!isPlay || !LevelManager.LevelIsLoaded) return null;
        if (Time.Scale < SlowestTime) return "time has stood still";
        // A story takes the controls from the players, and so does a menu with a selected button, such as the victory screen of a custom
        // game.
        if (StoryMomentController.PlayingSequence || MenuHands.Selection != null) return null;
        return PlayerManager.GetAllAlivePlayers().FirstOrDefault(static player => player.Input.InputPaused) is { } unheard
            ? $"the controls of {unheard.Name} have been switched off"
            : null;
    }

    /// <summary>
    /// Returns whether a page offers the players something to choose. The report on a won custom game appears in the tower.
    /// </summary>
    private static bool IsAsking(ScreenKind screen) => screen switch
    {
        ScreenKind.Career or ScreenKind.Unlock or ScreenKind.Review or ScreenKind.Board or ScreenKind.Outings or ScreenKind.LabFindings =>
            MenuHands.Usable().Any(),
        ScreenKind.Story => MenuHands.Usable().Any(static control => control.GetComponent<NarrationScreenButton>() != null),
        ScreenKind.Tower => VictoryScreen.IsWon && MenuHands.Find("Report") != null,
        _ => false,
    };
}
