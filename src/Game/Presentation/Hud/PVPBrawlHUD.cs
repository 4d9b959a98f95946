/*
 * Runs the two timed sequences of a brawl as routines. OnBegin hides the texts and, in a brawl
 * level, starts the opening, which holds back the players' input until the fight begins.
 * ShowResult starts the closing sequence: it names the last player alive or a draw, shows the wins
 * so far and waits for a press. Then it restarts the scene, whose own OnBegin can open the next
 * brawl. The wins are kept in each player's session statistics.
 */
namespace CornerOffice.Presentation;

/// <summary>Starts a brawl between players, names its winner and starts the next brawl. Slowed time doesn't delay it.</summary>
public sealed class PVPBrawlHUD : SingletonBehaviour<PVPBrawlHUD>
{
    public CanvasGroup startGroup = null!;
    public WorldSpaceSpringReveal startReadyTextReveal = null!;
    public WorldSpaceSpringReveal startFightTextReveal = null!;
    public CanvasGroup resultsGroup = null!;
    public WorldSpaceSpringReveal drawResultReveal = null!;
    public WorldSpaceSpringReveal winResultPlayerTextReveal = null!;
    public WorldSpaceSpringReveal winResultNumberTextReveal = null!;
    public WorldSpaceSpringReveal winResultWinTextReveal = null!;
    public Text winResultNumberText = null!;
    public WorldSpaceSpringReveal promptReveal = null!;

    [Authored] private GameObject _tally = null!;

    /// <summary>The text that shows how many brawls each player has won. {0} stands for the list of players with their wins.</summary>
    [Authored] private LocalisedString _tallyWords = new();

    private IEnumerator? _startRoutine;
    private IEnumerator? _displayRoutine;

    protected override void OnBegin()
    {
        foreach (var reveal in GetComponentsInChildren<WorldSpaceSpringReveal>())
            reveal.SetVisible(false, forceVisibility: true, quiet: true);
        if (LevelManager.LevelIsLoaded && LevelManager.Level!.isAPvpBrawl) ShowStart();
    }

    public void ShowStart() => StartRoutine(RoutineUtils.Assign(this, ref _startRoutine, StartOverTime()));
    public void ShowResult() => StartRoutine(RoutineUtils.Assign(this, ref _displayRoutine, DisplayResultOverTime()));

    private IEnumerator StartOverTime()
    {
        startGroup.Alpha = 1;
        if (MainUICanvas.HasInstance) MainUICanvas.Instance.FadeAbilityHud(hide: true, timeToFade: 0);
        // Input stays paused for 3.5 seconds, until the matching call below. If the routine were
        // stopped in between, nothing here would give the players control again.
        SetInputPaused(true);
        yield return Wait.RealSeconds(1);
        startReadyTextReveal.SetVisible(true);
        yield return Wait.RealSeconds(1);
        startReadyTextReveal.SetVisible(false);
        yield return Wait.RealSeconds(1);
        startFightTextReveal.SetVisible(true);
        if (MainUICanvas.HasInstance) MainUICanvas.Instance.FadeAbilityHud(hide: false);
        yield return Wait.RealSeconds(0.5f);
        startFightTextReveal.SetVisible(false);
        SetInputPaused(false);
        yield return Wait.RealSeconds(2);
        // The group is hidden only 2 seconds after its last text was told to disappear, so that
        // the text isn't cut off while it springs away.
        startGroup.Alpha = 0;
    }

    private IEnumerator DisplayResultOverTime()
    {
        resultsGroup.Alpha = 1;
        // The pattern matches a list of exactly one player. If nobody is left, as when the last
        // two fall together, the result is a draw. Naming the winner takes 0.8 seconds, and the
        // sequence waits for it.
        if (PlayerManager.GetAllAlivePlayers().ToList() is [var winner]) yield return StartRoutine(NameWinner(winner));
        else drawResultReveal.SetVisible(true);
        yield return Wait.RealSeconds(0.8f);
        HudSeats.PlaceInMiddle((RectTransform)promptReveal.Transform);
        promptReveal.SetVisible(true);
        ShowTally();
        // The list is made once, when the prompt appears, and each player gets a guard of their
        // own that lasts through the whole wait. While the pause menu holds the input, the guards
        // aren't updated and no press counts.
        var players = PlayerManager.AllPlayers.ConvertAll(static player => (player.Input, new PressGuard()));
        while (PauseMenu.HoldsInput || !DoesAnybodyGoOn(players)) yield return null;
        ScreenTransitionOverlay.Instance.Leave(
            ETransitionType.Hole, PlayerManager.GetUnitTransformOrCorpse(), static () => SceneController.RestartCurrentScene());
    }

    private static bool DoesAnybodyGoOn(List<(PlayerInput Input, PressGuard Guard)> players)
    {
        // The loop doesn't stop at the first press, because each guard must be updated in every
        // frame.
        var goesOn = false;
        foreach (var (input, guard) in players)
        {
            var isPressing = input.PressSubmit() || input.PressPrimary();
            guard.Update(isPressing, input.HoldingAnyDirectionForUI());
            goesOn |= isPressing && guard.IsListening;
        }
        return goesOn;
    }

    private void ShowTally()
    {
        // There is no tally before the first win, for example if the first brawl ends in a draw.
        if (!PlayerManager.AllPlayers.Exists(static player => player.Stats.SessionStats.BrawlsWon > 0)) return;
        var wins = PlayerManager.AllPlayers.Select(static one => $"{one.Details.ColoredSign} × {one.Stats.SessionStats.BrawlsWon}");
        _tally.SetActive(true);
        _tally.RequireComponentInChildren<Text>().Value = string.Format(_tallyWords.Localise(), string.Join("    ", wins));
    }

    private IEnumerator NameWinner(Player winner)
    {
        // The win is counted before ShowTally runs, so the tally already includes it.
        winner.Stats.SessionStats.CountBrawlWon();
        // The index starts at 0, so player 0 is shown as 1.
        winResultNumberText.Value = (winner.Details.PlayerIndex + 1).ToString();
        winResultNumberText.Color = winner.Details.Colors.playerUIColor;
        winResultPlayerTextReveal.SetVisible(true);
        yield return Wait.RealSeconds(0.4f);
        winResultNumberTextReveal.SetVisible(true);
        yield return Wait.RealSeconds(0.4f);
        winResultWinTextReveal.SetVisible(true);
    }

    private static void SetInputPaused(bool isPaused)
    {
        foreach (var player in PlayerManager.AllPlayers) player.Input.SetInputPaused(isPaused);
    }
}
