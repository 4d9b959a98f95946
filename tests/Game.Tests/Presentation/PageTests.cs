/*
 * Opens pages such as a promotion, a question, the pause menu and the final report on top of each
 * other, and checks that each player's cursor is on the page in front. The main test opens its
 * pages by name through Open, closes them through a table of actions, and checks all players after
 * each step. The canvas order of a control decides what is in front.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class PageTests : MenuTest
{
    /// <summary>
    /// The report has no entry here, so it stays open while the pages around it close.
    /// </summary>
    private static readonly Dictionary<string, Action> _closings = new()
    {
        ["promotion"] = static () => UpgradeMenuContoller.Instance.CloseUpgradeMenus(),
        ["question"] = static () => AreYouSurePanel.Instance.OnNoPressed(),
        ["pause"] = static () => PauseMenu.GiveWay(),
    };

    /// <summary>The pages open one after another. They close in the same order, and in the opposite one.</summary>
    [Theory]
    [InlineData("promotion", "question", "report")]
    [InlineData("question", "promotion", "report")]
    [InlineData("pause", "question", "promotion")]
    [InlineData("report", "pause", "question")]
    public void WhicheverPagesMeetEveryPlayerCanAnswerTheOneInFront(params string[] pages)
    {
        foreach (var closesLastFirst in new[] { false, true })
        {
            // Each closing order needs a new game, because pages from the first pass could still
            // be open in the second.
            Restart();
            StartAtTitle();
            PlayerManager.Instance.AddOrRemovePlayersUntilAmount(3, autoSpawnVontel: false);
            Founder.Begin(Stage, Founder.Plan());
            foreach (var page in pages)
            {
                Open(page);
                AssertEverybodyCanAnswer($"{page} has opened");
            }
            foreach (var page in closesLastFirst ? pages.Reverse() : pages)
            {
                if (!_closings.TryGetValue(page, out var close)) continue;
                close();
                AssertEverybodyCanAnswer($"{page} has closed");
            }
        }
    }

    [Fact]
    public void ANarrationThatAnotherOneReplacesLeavesNoPageBehind()
    {
        TowerRun.Begin(Stage.Run, withStory: true);
        var (screen, slide) = (NarrationScreen.Instance, Assets.Find<NarrationObject>("Small Print")!);
        // Each narration replaces the previous one without an EndNarrative between them, so a page
        // that isn't cleaned up would remain.
        foreach (var show in new[] { screen.StartWithNewNarrative, screen.ShowNarrativeChoice, screen.StartWithNewNarrative })
        {
            show(slide);
            Stage.Run(1);
            Assert.True(Page.Of(PlayerUIController.GetPlayerFocus()!) == Page.Top);
        }
        screen.EndNarrative();
        // One EndNarrative must be enough after three starts. The screen's own page is on top
        // again.
        Assert.True(Page.Of(screen) == Page.Top);
    }

    private void Open(string page)
    {
        switch (page)
        {
            case "promotion": Promotions.Open(1); break;
            case "question": AreYouSurePanel.Instance.SetShowing(); break;
            // The pause comes from looking away, so it needs no key press that the page in front
            // might take.
            case "pause": Stage.LookAway(1.5f); break;
            case "report":
                VictoryScreen.Instance.StartVictory();
                // The report takes its time to appear, so the stage runs for 15 seconds.
                Stage.Run(15);
                break;
        }
    }

    /// <summary>If there are any controls that can be used, every player must have a cursor on one that nothing is drawn over.</summary>
    private void AssertEverybodyCanAnswer(string moment)
    {
        Stage.Run(1.5f);
        // The highest canvas order among usable controls is the front, and -1 means that there are
        // none. With controls on orders 10 and 20, a cursor on order 10 fails. A player without a
        // cursor passes at -1.
        var front = MenuHands.Usable().Select(OrderOf).DefaultIfEmpty(-1).Max();
        foreach (var player in PlayerManager.AllPlayers)
        {
            var place = player.UIController.CurrentSelection;
            var isFine = place == null ? front < 0 : place is { IsActiveAndEnabled: true, IsInteractable: true } && OrderOf(place) == front;
            var path = place == null ? "nothing" : MenuHands.PathOf(place);
            Assert.True(isFine, $"Once the {moment}, player {player.Details.PlayerIndex} is on {path}");
        }
    }

    private static int OrderOf(Selectable control) => control.GetComponentInParent<Canvas>()!.Order;
}
