/*
 * Drives whole menu paths by simulated touch: from the review to the board and its market, over
 * the expansion cards, and through the pause menu's settings. Each test first sets up the save or
 * the screen modes, then enters a scene and acts through one Thumbs helper, which works on the
 * base class's Stage. A scene change is awaited before the next scene's buttons are tapped. The
 * checks read the save, the selection and the menu state.
 */
using CornerOffice.Tests.Flow;
using static CornerOffice.Port.MobileButton.MyEnum;

namespace CornerOffice.Tests.Port;

/// <summary>The screens between the fights, used with a finger alone.</summary>
public sealed class FingerMenuTests : GameTest
{
    private readonly Thumbs _thumbs;

    public FingerMenuTests() => _thumbs = new(Stage);

    /// <summary>
    /// Read anew at each use, so a test sees the save that is current at that moment.
    /// </summary>
    private static MainGameData Save => GameSaveDataController.Current!;
    private static ExpansionScreenController Board => Scenes.FindFirst<ExpansionScreenController>()!;

    [Fact]
    public void TapsLeadFromTheReviewToTheBoardAndItsMarket()
    {
        var run = PlayedRun.UpTo(9);
        run.SetArchetypeUnlocked(7, ScriptableEnum.GetValue<OfficeArchitype>("Task Dodger"));
        Save.StockMarketUnlocked = true;
        SceneController.LoadScene("review");
        _thumbs.Tap("Skip");
        // The prompt isn't there at once, so the test gives it up to 10 seconds before tapping it.
        Stage.WaitFor(static () => UnlockScreen.Instance.continuePrompt.IsVisible, 10);
        _thumbs.Tap(UnlockScreen.Instance.continuePrompt);
        _thumbs.Tap("Continue");
        AwaitScene("board");
        foreach (var button in (string[])["Suggest", "Register", "Leave Market", "Back"]) _thumbs.Tap(button);
        AwaitScene("career");
        Assert.Contains(Save.StockExchangeState.Companies, static company => company.IsPlayerCompany);
    }

    [Fact]
    public void SwipesMoveTheBoardAndASecondTapBuysACard()
    {
        Save.OwnedExpansionPoints = 20;
        for (var wins = 0; wins < 3; wins++) StoryRun.Tower.SetRunCompleted();
        // Set level with the three completions above, before the board loads and can read either
        // number.
        StoryRun.Tower.LastTimesCompletedDisplayed = 3;
        SceneController.LoadScene("board");
        Stage.Run(2);
        var (card, top) = (Board.FindExpansionButton(ExpansionData.Overtime)!, Board.FindExpansionButton(ExpansionData.LobbyingFirm)!);

        // The first tap only selects the card, so nothing is bought yet. The same tap on the
        // selected card then buys it.
        _thumbs.Tap(card);
        Assert.Equal(card.buttonSelectable, MenuHands.Selection);
        Assert.Empty(StoryRun.Tower.PurchasedExpansions);
        _thumbs.Tap(card);
        Assert.Equal([ExpansionData.Overtime], StoryRun.Tower.PurchasedExpansions);

        // The card starts above the upper edge, out of a finger's reach. Each swipe goes down from
        // 80% to 20% of the screen's height and so pulls the board's upper part into view.
        Assert.True(top.RectTransform.ScreenRect.Center.Y > Screen.Height);
        for (var i = 0; i < 2; i++) _thumbs.Swipe(new(Screen.Width * 0.05f, Screen.Height * 0.8f), upward: Screen.Height * -0.6f);
        _thumbs.Tap(top);
        Assert.Equal(top.buttonSelectable, MenuHands.Selection);
    }

    [Fact]
    public void TapsWorkTheSettingsAndSwipesScrollTheResolutions()
    {
        // Thirty modes, from 1920 x 1080 down to 1456 x 819, make the list long enough to scroll.
        Screen.StageModes = [.. Enumerable.Range(0, 30).Select(static i => new DisplayMode(1920 - 16 * i, 1080 - 9 * i, 60))];
        Enter(players: 1, "town");
        _thumbs.WakeControls();
        _thumbs.Tap(Pause);
        foreach (var button in (string[])["Settings", "Timer", "Resolution"]) _thumbs.Tap(button);
        Assert.True(SettingsMenu._showTimer);
        Stage.Run(0.8f);

        var list = Scenes.FindFirst<ResolutionSettingsMenu>()!.RequireComponentInChildren<ScrollView>();
        _thumbs.Swipe(list.RectTransform.ScreenRect.Center, upward: Screen.Height * -0.2f);
        // Taken after the downward swipe, so only the upward one is measured. It must lower the
        // position by more than 0.05 and keep it there.
        var before = list.VerticalPosition;
        _thumbs.Swipe(list.RectTransform.ScreenRect.Center, upward: Screen.Height * 0.2f);
        Assert.True(list.VerticalPosition < before - 0.05f, "The list springs back");

        // The menus close from the inside out: the list, the settings, then the pause menu.
        foreach (var button in (string[])["Close List", "Back", "Resume"]) _thumbs.Tap(button);
        Assert.False(PauseMenu.IsPaused);
    }
}
