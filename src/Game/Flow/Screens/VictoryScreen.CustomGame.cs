namespace CornerOffice.Flow;

/// <content>The end of a custom game: the message of its author, which scrolls if it is long, and the buttons to go on.</content>
public sealed partial class VictoryScreen
{
    private const float HurriedCrawlFactor = 8;

    [Authored] private GameObject? _customGameScreen;

    /// <summary>
    /// The label for the message. It hangs from the top of its viewport. If a game has no message, the label keeps its text from the YAML
    /// file.
    /// </summary>
    [Authored] private Text? _customGameText;

    /// <summary>The height of the viewport. A taller message scrolls.</summary>
    [Authored] private float _customGameTextViewportSize = 500;

    /// <summary>Real seconds before the message begins to scroll.</summary>
    [Authored] private float _crawlInitialDelay = 3;

    /// <summary>How fast the message scrolls, per real second.</summary>
    [Authored] private float _crawlSpeed = 30;

    /// <summary>The parent of the buttons. They appear when the whole message has been shown, or when a player speeds it up.</summary>
    [Authored] private GameObject? _customGameChoices;

    private static bool IsHurrying => Input.IsAnythingHeld || Input.WasAnythingPressed
        || PlayerManager.AllPlayers.Exists(static player => player.Input.ControlSet[EControl.Submit].IsHeld);

    /// <summary>Opens the custom game in <see cref="CustomGameSetupUI"/>, where players can change it.</summary>
    public void RestructureCompany()
    {
        CustomGameSetupUI.saveToLoad = CustomGameManager.Game?.saveName ?? "";
        LeaveFor(LevelInfo.NormalTowerStartup.spArchetypeSelectScreen);
    }

    public void LeaveForTown() => LeaveFor(GameSettings.SceneLoadSettings.OpenWorld);

    private void LeaveFor(SceneReference? scene)
    {
        PlayerUIController.DeleteAllPlayerCursors(_customGameScreen!.Transform);
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        SceneController.LoadScene(scene);
    }

    private IEnumerator ShowCustomGameScreen(string message)
    {
        foreach (var player in PlayerManager.AllPlayers) player.Input.SetInputPaused(true);
        _customGameScreen!.SetActive(true);
        Page.Open(_customGameScreen.Transform);
        if (message.Length > 0) (_customGameText!.IsPlain, _customGameText.Value) = (true, message);
        yield return Wait.EndOfFrame;

        var hiddenHeight = _customGameText!.MeasuredSize.Y - _customGameTextViewportSize;
        if (hiddenHeight > 0) yield return Crawl(_customGameText.RectTransform, hiddenHeight);
        else _customGameText.VerticalAlignment = VerticalAlignment.Middle;
        ShowCustomGameChoices();
    }

    private IEnumerator Crawl(RectTransform text, float distance)
    {
        yield return PauseMenu.WaitUnpaused(_crawlInitialDelay);
        var end = text.AnchoredPosition + Vector2.Up * distance;
        while (text.AnchoredPosition.Y < end.Y)
        {
            yield return null;
            if (PauseMenu.IsPaused) continue;
            var speed = IsHurrying ? _crawlSpeed * HurriedCrawlFactor : _crawlSpeed;
            text.AnchoredPosition = new(end.X, Mathf.MoveTowards(text.AnchoredPosition.Y, end.Y + 1, speed * Time.RealDelta));
            if (IsHurrying) ShowCustomGameChoices();
        }
    }

    private void ShowCustomGameChoices()
    {
        if (_customGameChoices!.ActiveSelf) return;
        _customGameChoices.SetActive(true);
        PlayerUIController.AllPlayersFocusFirstIn(_customGameChoices.Transform);
    }
}
