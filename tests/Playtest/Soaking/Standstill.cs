namespace CornerOffice.Playtest;

/// <summary>
/// Notices that the game has been locked up for 20 seconds. The <see cref="Watchdog"/> reports a lack of progress much later, when a short
/// <see cref="Visit"/> may already be over.
/// </summary>
internal sealed class Standstill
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

    private static string? Find(Sight now)
    {
        if (now.Screen.IsPause()) return now.Cursors.All(static cursor => cursor == null) ? "a menu has had no cursor" : null;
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
}
