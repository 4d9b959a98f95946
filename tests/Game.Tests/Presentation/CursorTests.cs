/*
 * Drives menu pages with keyboard, pad and mouse and checks where the players' cursors go and what
 * they press. Most tests build a column of widgets, give the players a focus, send keys through
 * the stage and compare the log of cursor events, whose order matters. Several put a question
 * panel in front of the page and check where the cursors land once it closes. Players are numbered
 * from zero in the log, as are the buttons.
 */
namespace CornerOffice.Tests;

public sealed class CursorTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _heard = [];

    public void Dispose()
    {
        // Makes a test fail for errors that the stage has collected, even if its own checks have
        // passed.
        Assert.Empty(_stage.Errors);
        _stage.Dispose();
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void EveryDeviceClicksAButtonAndTicksABoxExactlyOnce(MenuDevice device)
    {
        var page = ShowPage(players: 1, "paper-button", "paper-button", "tick-row");
        ((Button)page[1]).Clicked += () => _heard.Add("clicked");
        page[2].RequireComponent<CheckBoxWithText>().ButtonTickStateChanged += state => _heard.Add($"ticked {state}");
        var hands = new MenuHands(_stage, device);
        // The focus starts on a third control that nobody clicks, so the device has to travel to
        // reach the button and then the box.
        PlayerUIController.AllPlayersFocus(page[0]);

        hands.Click(page[1]);
        hands.Click(page[2]);

        Assert.Equal(["clicked", "ticked True"], _heard);
        // The players' cursors work without the event system's own selection, which must stay
        // empty.
        Assert.Null(EventSystem.Selected);
    }

    /// <summary>
    /// The first player's cursor moves with S, the second player's with the Down key. A control is deselected when the last cursor leaves
    /// it.
    /// </summary>
    [Fact]
    public void EachPlayerMovesACursorWithTheirOwnKeys()
    {
        var page = ShowListeningPage(players: 2);
        PlayerUIController.AllPlayersFocus(page[0]);
        _stage.Run(0.6f);
        foreach (var key in new[] { Key.Down, Key.Return, Key.S, Key.S }) Tap(key);

        // Down takes the second player off button 0, but the first is still there, so no
        // deselection is logged. The first S empties button 0 and logs it. The second S leaves
        // button 1 to the second player, so again nothing is deselected.
        Assert.Equal(
            ["select 0 by 0", "select 0 by 1", "select 1 by 1", "click 1 by 1", "deselect 0 by 0", "select 1 by 0", "select 2 by 0"],
            _heard);
    }

    [Theory]
    [InlineData(1, new[] { 4 })]
    [InlineData(2, new[] { 2, 2 })]
    [InlineData(3, new[] { 2, 1, 1 })]
    [InlineData(4, new[] { 1, 1, 1, 1 })]
    public void CursorsOnOneControlShareItsFrame(int players, int[] quarters)
    {
        var page = ShowListeningPage(players);
        PlayerUIController.AllPlayersFocus(page[0]);
        Assert.Equal(quarters, QuartersOn(page[0]));

        // Everyone but the last player moves on, and the one who stays must get the whole frame.
        // With one player nobody moves, and the frame simply stays whole.
        foreach (var player in PlayerManager.AllPlayers.SkipLast(1)) player.UIController.SetFocus(page[1]);
        Assert.Equal([4], QuartersOn(page[0]));
    }

    /// <summary>A deleted cursor reports no deselection, so the first button is selected twice.</summary>
    [Fact]
    public void NewCursorsStillDeselectTheControlsThatTheyLeave()
    {
        var page = ShowListeningPage(players: 1);
        PlayerUIController.AllPlayersFocus(page[0]);
        PlayerUIController.DeleteAllPlayerCursors(page[0]);
        PlayerUIController.AllPlayersFocus(page[0]);
        Tap(Key.Down);

        Assert.Equal(["select 0 by 0", "select 0 by 0", "deselect 0 by 0", "select 1 by 0"], _heard);
    }

    [Fact]
    public void HeldDirectionsDoNotMoveANewMenusCursor()
    {
        var page = ShowListeningPage(players: 1);
        // The key is already down when the cursor appears. It must have no effect until it is
        // released and pressed again.
        _stage.Hands.Hold(Key.S);
        _stage.Run(1);
        PlayerUIController.AllPlayersFocus(page[0]);
        _stage.Run(1);
        Assert.Equal(["select 0 by 0"], _heard);

        _stage.Hands.Release(Key.S);
        // A frame must pass between release and press, or the menu could miss that the key was up.
        _stage.Frame();
        _stage.Hands.Hold(Key.S);
        _stage.Run(0.6f);
        // Button 2 is two steps from the start, so one long press has to repeat the move within
        // 0.6 seconds.
        Assert.Contains("select 2 by 0", _heard);
    }

    [Fact]
    public void ACursorSkipsForbiddenControlsAndStaysInItsContainer()
    {
        var page = ShowListeningPage(players: 1);
        page[0].Tag = Tags.NoCursor;
        // Each button has a parent of its own, so the cursor may only reach the second button.
        PlayerUIController.AllPlayersFocus(page[0], page[1].Transform.Parent);
        Tap(Key.Down);
        Assert.Same(page[1], MenuHands.Selection);

        // The third button lies outside the container, so the mouse can't bring the cursor there.
        // The attempt must also leave the selection where it was.
        Assert.Throws<InvalidOperationException>(() => new MenuHands(_stage, MenuDevice.Mouse).Click(page[2]));
        Assert.Same(page[1], MenuHands.Selection);
    }

    [Fact]
    public void FrozenDisabledAndHiddenCursorsDoNothing()
    {
        var page = ShowListeningPage(players: 2);
        PlayerUIController.AllPlayersFocus(page[0]);
        // Drops the selections logged by the focus, so that the final check covers just the keys
        // below.
        _heard.Clear();

        // Nobody has a hero on this page, so this must disable nobody.
        PlayerUIController.DisableDeadPlayers();
        Assert.DoesNotContain(PlayerManager.AllPlayers, player => player.UIController.Disabled);
        PlayerManager.AllPlayers[1].UIController.SetDisabled(true);
        PlayerManager.Main!.UIController.FreezeSelection();
        // Down and Return belong to the disabled second player, S and Space to the frozen first
        // one. The last Space comes after unfreezing, when the button under the cursor is hidden.
        foreach (var key in new[] { Key.Down, Key.Return, Key.S, Key.Space }) Tap(key);
        PlayerManager.Main.UIController.UnFreezeSelection();
        page[0].GameObject.SetActive(false);
        Tap(Key.Space);

        Assert.Empty(_heard);
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void AnsweringYesCanOpenAnotherQuestionAndTheCursorReturns(MenuDevice device)
    {
        var page = ShowListeningPage(players: 1);
        var panel = EngineObject.Instantiate(Assets.Find<AreYouSurePanel>("are-you-sure")!);
        var hands = new MenuHands(_stage, device);
        PlayerUIController.AllPlayersFocus(page[1]);
        var answers = new List<string>();

        // The first yes reopens the same panel from inside its own answer. Closing the first
        // question must therefore not hide the second or lose the place to which the cursor
        // returns.
        panel.SetShowing(yesAction: () => panel.SetShowing("Really?", () => answers.Add("yes"), () => answers.Add("no")));
        Assert.Same(panel.noSelectable, hands.WaitForCursor());
        hands.Click("Yes");
        hands.Click("Yes");

        Assert.Equal(["yes"], answers);
        Assert.Same(page[1], MenuHands.Selection);
    }

    [Fact]
    public void ALateSecondAnswerPressesNothingBehindTheQuestion()
    {
        var page = ShowListeningPage(players: 2);
        var panel = EngineObject.Instantiate(Assets.Find<AreYouSurePanel>("are-you-sure")!);
        PlayerUIController.AllPlayersFocus(page[1]);
        panel.SetShowing();
        _stage.Run(1);
        _heard.Clear();
        // Space answers for the first player and closes the panel, which puts both cursors back on
        // button 1. Return follows within a fraction of a second and would click that button if it
        // counted.
        Tap(Key.Space);
        Tap(Key.Return);
        Assert.False(panel.IsShowing);
        Assert.DoesNotContain(_heard, static what => what.StartsWith("click"));

        // After this pause the same two keys do click, which shows that the page wasn't blocked
        // for good.
        _stage.Run(0.6f);
        Tap(Key.Space);
        Tap(Key.Return);
        Assert.Equal(["click 1 by 0", "click 1 by 1"], _heard.Where(static what => what.StartsWith("click")));
    }

    [Fact]
    public void PlayersWhomAPageLeavesOutHaveACursorInFrontOfItAndLaterOnIt()
    {
        var page = ShowPage(players: 2, "paper-button", "paper-button");
        var panel = EngineObject.Instantiate(Assets.Find<AreYouSurePanel>("are-you-sure")!);
        var (first, second) = (PlayerManager.Main!.UIController, PlayerManager.AllPlayers[1].UIController);
        // A disabled player gets no selection on the page, but the question gives both players a
        // cursor.
        second.SetDisabled(true);
        PlayerUIController.AllPlayersFocus(page[1]);
        Assert.Equal((page[1], null), (first.CurrentSelection, second.CurrentSelection));

        panel.SetShowing();
        _stage.Run(1);
        Assert.Equal((panel.noSelectable, panel.noSelectable), (first.CurrentSelection, second.CurrentSelection));
        // The roles are swapped while the question is open. The cursors that return must follow
        // the state at closing, not the one at opening.
        first.SetDisabled(true);
        second.SetDisabled(false);
        panel.OnNoPressed();
        Assert.Equal((null, page[1]), (first.CurrentSelection, second.CurrentSelection));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ThePauseKeyAnswersNoOnlyIfAQuestionCanBeCancelled(bool canCancel)
    {
        ShowPage(players: 1);
        var panel = EngineObject.Instantiate(Assets.Find<AreYouSurePanel>("are-you-sure")!);
        panel.SetShowing(noAction: () => _heard.Add("no"), canCancel: canCancel);
        Tap(Key.Escape);

        Assert.Equal(canCancel ? ["no"] : [], _heard);
        Assert.Equal(!canCancel, panel.IsShowing);
    }

    [Fact]
    public void AQuestionLeavesWithTheSceneThatAskedIt()
    {
        ShowPage(players: 1);
        var panel = EngineObject.Instantiate(Assets.Find<AreYouSurePanel>("are-you-sure")!);
        panel.SetShowing(yesAction: () => _heard.Add("yes"), noAction: () => _heard.Add("no"));
        // Changing the active scene must close the question without running either action, as both
        // belong to the scene that was left.
        Scenes.Active = Scenes.CreateEmpty("Next");
        _stage.Run(1);

        Assert.False(panel.IsShowing);
        Assert.Empty(_heard);
    }

    /// <summary>
    /// Lists how many quarters of the frame each cursor on the control shows, in player order. A
    /// mask half as wide and half as high as the frame gives 4 * 0.5 * 0.5 = 1, and one that is
    /// halved in a single direction gives 2.
    /// </summary>
    private static IEnumerable<int> QuartersOn(Selectable control) => control.GetComponentsInChildren<PlayerCursorObject>()
        .OrderBy(cursor => cursor.PlayerUIController.AssociatedPlayer.Details.PlayerIndex)
        .Select(cursor => cursor.GetComponentInChildren<Mask>()!.RectTransform)
        .Select(window => (int)(4 * (window.AnchorMax.X - window.AnchorMin.X) * (window.AnchorMax.Y - window.AnchorMin.Y)));

    /// <summary>
    /// Presses a key with a frame before it, which separates it from earlier input, and 0.05
    /// seconds after it for the menu to react. Tests that depend on timing must count this in.
    /// </summary>
    private void Tap(Key key)
    {
        _stage.Frame();
        _stage.Hands.Tap(key);
        _stage.Run(0.05f);
    }

    /// <summary>
    /// Invites the players before building the page, then lets it settle for 0.1 seconds before
    /// collecting the controls. Their order follows the widget names, so tests can address them by
    /// index. Without names, the page is empty and serves as a backdrop for a panel.
    /// </summary>
    private Selectable[] ShowPage(int players, params string[] widgets)
    {
        Figures.Invite(players);
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        var column = new GameObject("Column").AddComponent<Column>();
        column.Transform.SetParent(canvas.Transform, keepWorldPose: false);
        foreach (var widget in widgets) EngineObject.Instantiate(Assets.Find<GameObject>(widget)!, column.Transform);
        _stage.Run(0.1f);
        return column.GetComponentsInChildren<Selectable>();
    }

    /// <summary>
    /// Returns a page of three buttons that write to <c>_heard</c>. "click 1 by 0" means that the first player has clicked the second
    /// button.
    /// </summary>
    private Selectable[] ShowListeningPage(int players)
    {
        var page = ShowPage(players, "paper-button", "paper-button", "paper-button");
        foreach (var control in page)
        {
            // The button's own handler has to be gone before the listener takes its place, hence
            // the immediate destruction.
            EngineObject.DestroyImmediate(control.RequireComponent<MenuButton>());
            control.GameObject.AddComponent<Listener>().Heard = (what, player) =>
                _heard.Add($"{what} {Array.IndexOf(page, control)} by {player.Details.PlayerIndex}");
        }
        return page;
    }

    /// <summary>
    /// Passes cursor events on to a callback, which must be set before the first event arrives
    /// because there is no default.
    /// </summary>
    private sealed class Listener : Behaviour, IMultiplePlayerCursorHandler
    {
        public Action<string, Player> Heard { get; set; } = null!;

        public void OnSelect(Player player) => Heard("select", player);
        public void OnDeselect(Player player) => Heard("deselect", player);
        public void OnClick(Player player) => Heard("click", player);
        public RectTransform? RectToFill() => null;
    }
}
