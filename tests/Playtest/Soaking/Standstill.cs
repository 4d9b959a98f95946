namespace CornerOffice.Playtest;

/// <summary>Notices a game that has locked up, which a visit could leave before the watchdog's patience is over.</summary>
internal sealed class Standstill
{
    private const float SlowestTime = 0.09f;
    private const float MostSeconds = 20;

    private string? _finding;
    private float _since;

    /// <summary>Once in every frame.</summary>
    public string? FindFailure(Sight now)
    {
        var finding = Find(now);
        if (finding != _finding) (_finding, _since) = (finding, Time.RealNow);
        return finding is not null && Time.RealNow - _since > MostSeconds ? $"For {MostSeconds} s, {finding}" : null;
    }

    private static string? Find(Sight now)
    {
        if (now.Screen.IsPause()) return now.Cursors.All(static cursor => cursor == null) ? "a menu has had no cursor" : null;
        var isPlay = now.Screen is ScreenKind.Town or ScreenKind.Tower or ScreenKind.Room or ScreenKind.Warehouse or ScreenKind.Gym;
        if (!isPlay || !LevelManager.LevelIsLoaded) return null;
        if (Time.Scale < SlowestTime) return "time has stood still";
        // A story, and a company's last report with its buttons, take the controls for as long as they last.
        if (StoryMomentController.PlayingSequence || MenuHands.Selection != null) return null;
        return PlayerManager.GetAllAlivePlayers().FirstOrDefault(static player => player.Input.InputPaused) is { } unheard
            ? $"{unheard.Name} has not been heard"
            : null;
    }
}
