/*
 * Checks which parts of the HUD are visible in each mode and in special situations: hidden HUD,
 * intro scene, cash counter, extra gamepad, arrow to a lost hero, damage numbers and the end of a
 * brawl. The mode is stored in PlayerPrefs under UIState, so tests that need a certain mode from
 * the start write it before Enter creates the HUD. Tests that change LevelInfo.NormalTower put it
 * back in a finally block, because later tests use the same object.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class HudModeTests : HudTest
{
    /// <summary>Whether the health bars are visible, and the size of the moves, which is 0 if they are hidden.</summary>
    private static (bool, float) Shown
    {
        get
        {
            var moves = MoveUIManager.Instance.allMoveHoldersGroup;
            var health = HealthBarManager.Instance.RequireComponent<CanvasGroup>().Alpha == 1;
            // Reading the property also checks that the bars above enemies are switched on and off
            // together with those of the players.
            Assert.Equal(health, WorldHealthBarManager.Instance.GameObject.ActiveSelf);
            // Opacity times scale gives one number: 1.5 is visible and enlarged, and an opacity of
            // 0 gives 0 at any scale.
            return (health, moves.Alpha * moves.Transform.LocalScale.X);
        }
    }

    [Fact]
    public void TheShortcutCyclesThroughFiveHudModesAndStoresEach()
    {
        Enter();
        // Control stays down for the whole round, so each tap of Y is the shortcut. The round
        // starts in mode 0, and the fifth tap leads back to it.
        Stage.Hands.Hold(Key.LeftControl);
        (int, (bool, float))[] round = [(1, (false, 1)), (2, (false, 1.5f)), (3, (false, 2)), (4, (false, 0)), (0, (true, 1))];
        foreach (var expected in round)
        {
            Stage.Hands.Tap(Key.Y);
            Stage.Run(0.1f);
            Assert.Equal(expected, (PlayerPrefs.GetInt("UIState", -1), Shown));
        }
    }

    /// <summary>
    /// No mode has the number 7. The whole HUD then stays visible, and the next mode is number 3, because 8 modulo 5 is 3.
    /// </summary>
    [Theory]
    [InlineData(2, false, 1.5f, EUIState.MovesEnlargedMore)]
    [InlineData(4, false, 0, EUIState.AllShowing)]
    [InlineData(7, true, 1, EUIState.MovesEnlargedMore)]
    public void ANewHudTakesTheStoredMode(int stored, bool health, float moves, EUIState next)
    {
        PlayerPrefs.SetInt("UIState", stored);
        Assert.True(HideUI.ShowingEverything);
        Enter();
        Assert.Equal((health, moves), Shown);
        // True before Enter, but false with each of these stored modes, even with 7, where
        // everything is visible.
        Assert.False(HideUI.ShowingEverything);
        HideUI.GoToNextUIState();
        Assert.Equal(next, HideUI.CurrentUIState);
    }

    /// <summary><c>Hide</c> moves the HUD down by 90 a second, and <c>QuickHide</c> by 1000 at once.</summary>
    [Theory]
    [InlineData(false, 1.1f)]
    [InlineData(true, 0)]
    public void AHiddenHudStaysHiddenAfterAPause(bool isQuick, float seconds)
    {
        Enter();
        var holder = HUDHolder.Instance;
        var height = holder.Transform.Position.Y;
        holder.SetFaded(shouldFade: true);
        Assert.Equal(0.1f, holder.canvasGroup.Alpha);

        if (isQuick) holder.QuickHide();
        else holder.Hide();
        Stage.Run(seconds);
        // Ending the fade would normally make the HUD opaque again. After either way of hiding it,
        // the opacity must be 0 instead.
        holder.SetFaded(shouldFade: false);
        Canvas.UpdateAll();
        Assert.Equal(0, holder.canvasGroup.Alpha);
        // In 1.1 s, Hide moves the HUD by 90 × 1.1 = 99. The tolerance allows for the length of a
        // frame.
        Assert.Equal(isQuick ? 1000 : 90 * seconds, height - holder.Transform.Position.Y, tolerance: 2);
    }

    [Fact]
    public void AnIntroSceneHidesTheHudButKeepsTheChosenMode()
    {
        var usualIntro = LevelInfo.NormalTower.introScene;
        LevelInfo.NormalTower.introScene = new("bare-floor");
        try
        {
            Enter();
            // Neither call may bring the HUD back or change the mode while the intro scene is on.
            HideUI.ToggleUI();
            HideUI.SetUIState(EUIState.MovesOnly);
            Assert.Equal((false, 0), Shown);
            Assert.Equal(EUIState.AllShowing, HideUI.CurrentUIState);
        }
        finally
        {
            LevelInfo.NormalTower.introScene = usualIntro;
        }
    }

    [Fact]
    public void TheCashCounterAppearsOnlyWhenCashChanges()
    {
        Enter(players: 2);
        var cash = CashEarnedController.Instance;
        cash.SetCashPickedUp(50, PlayerManager.AllPlayers[1].VontelHero!.Movement);
        // The second player picked up the cash, but it counts for the first player too.
        Assert.Equal(50, First.Stats.RunStats.CashEarnedInRun);
        Stage.Run(0.8f);
        // The number counts up, so after 0.8 s it must be on its way between 0 and 50.
        Assert.InRange(int.Parse(cash.cashNumber.Value.TrimEnd('k')), 1, 49);
        Stage.Run(1);
        Assert.Equal(("50k", 1), (cash.cashNumber.Value, cash.cashGroup.Alpha));
        Stage.Run(2.5f);
        // The counter has gone by now, and a call that brings no new cash must not show it again.
        cash.SetCashReceived();
        Assert.False(cash.revealSpring.IsVisible);
    }

    [Fact]
    public void APermanentCashCounterReturnsWithTheHud()
    {
        PlayerPrefs.SetInt("UIState", (int)EUIState.EverythingOff);
        Enter();
        var cash = CashEarnedController.Instance;
        cash.Author("_staysVisible", true);
        Stage.Run(0.5f);
        // Even a permanent counter obeys the mode that hides everything.
        Assert.False(cash.revealSpring.IsVisible);
        HideUI.SetUIState(EUIState.AllShowing);
        Stage.Run(0.1f);
        Assert.True(cash.revealSpring.IsVisible);
    }

    /// <summary>
    /// Each player has a gamepad, and one more gamepad has no player. Moving its stick is ignored, but a button shows a note for the new
    /// player. The note disappears after 4 s, even if the buttons are pressed again.
    /// </summary>
    [Theory]
    [InlineData(2, "<sprite=Person>3? Join us in town")]
    [InlineData(4, "All four places are taken")]
    public void APadWithoutAHeroIsToldWhereToJoin(int players, string answer)
    {
        // The pads are attached before the players enter. The last one is left over and belongs to
        // nobody.
        var pads = Enumerable.Range(0, players + 1).Select(_ => Stage.Hands.Attach()).ToList();
        Enter(players);
        Stage.Hands.PushLeftStick(pads[^1], Vector2.Right);
        foreach (var pad in pads[..^1]) Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.2f);
        Assert.Equal("", ShownAnswer());

        Stage.Hands.Tap(pads[^1], GamepadControl.Start);
        Stage.Run(0.2f);
        Assert.Equal(answer, ShownAnswer());
        // Twenty rounds of 0.2 s, after the 0.2 s above, make at least 4.2 s. That is just past
        // the note's 4 s, so a press that prolonged it would be noticed.
        for (var press = 0; press < 20; press++)
        {
            Stage.Hands.Tap(pads[^1], GamepadControl.South);
            Stage.Run(0.2f);
        }
        Assert.Equal("", ShownAnswer());

        // A hidden note counts as empty, whatever words its text still holds.
        static string ShownAnswer() => Scenes.FindFirst<LatecomerNote>()!.RequireComponent<WorldSpaceSpringReveal>() is
            { IsVisible: true } note ? note.RequireComponentInChildren<Text>().Value : "";
    }

    [Fact]
    public void NoHudModeShowsTheSpecialMeterIfASecondMoveListReplacesIt()
    {
        LevelInfo.NormalTower.hasSecondaryMoveButton = true;
        try
        {
            Enter();
            GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(ExpansionData.TimeManagement);
            // One step for each mode, so the HUD has been through all of them before the meter is
            // checked.
            foreach (var _ in HideUI.AllUIStates) HideUI.GoToNextUIState();
            Stage.Frame();
            Assert.False(SpecialAbilities.Instance.GameObject.ActiveSelf);
        }
        finally
        {
            LevelInfo.NormalTower.hasSecondaryMoveButton = false;
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void AnArrowPointsToAHeroBelowTheScreenIfOthersPlayOn(int players, bool isShown)
    {
        Enter(players);
        var arrow = PlayerIndicators.Instance.indicators[0].GameObject;
        Assert.False(arrow.ActiveSelf);
        // Otherwise the camera would follow the hero, who has to end up below the picture.
        Scenes.FindFirst<CameraFraming>()!.Enabled = false;
        Camera.Main!.Transform.Position += Vector3.Up * 8;
        Stage.Run(0.1f);
        Assert.Equal(isShown, arrow.ActiveSelf);
        // The arrow must be straight above the hero, give or take 5 pixels.
        if (isShown) Assert.Equal(Camera.Main.WorldToScreenPoint(First.VontelHero!.Movement.Position).X, arrow.Transform.Position.X, 5f);
    }

    [Fact]
    public void ADamageNumberAddsUpNearbyHitsUntilItFades()
    {
        var number = EngineObject.Instantiate(Assets.Find<DamageNumber>("damage-number")!);
        number.Setup(Vector3.Zero, Quaternion.Identity, 5, Color.White);
        Stage.Run(1.2f);
        // After 1.2 s the number still takes hits, but only near its place: 2 units away is
        // accepted and 2.6 is not.
        Assert.True(number.ShouldUpdate(new(2, 0, 0)));
        Assert.False(number.ShouldUpdate(new(2.6f, 0, 0)));
        // Negative numbers are healing, which is shown with a plus.
        number.UpdateNumber(Vector3.Zero, -7);
        // 5 - 7 = -2, so the sum has turned from damage into healing.
        Assert.Equal("+2", number.text.Text);
        Stage.Run(0.8f);
        // By now it is fading and takes no more hits, not even at its own place.
        Assert.False(number.ShouldUpdate(Vector3.Zero));
        Stage.Run(0.6f);
        Assert.True(number == null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABrawlEndsWithItsResultAndBeginsAgainAtAPress(bool isDraw)
    {
        Enter(players: 2, "brawl");
        var brawl = PVPBrawlHUD.Instance;
        // Input is paused while the brawl is about to begin, and must be free after 3.4 s.
        Assert.True(First.Input.InputPaused);
        Stage.Run(3.4f);
        Assert.False(First.Input.InputPaused);

        Hurt(First, 30);
        // No frame runs between the two blows, so both heroes fall at once and nobody wins.
        // Otherwise the winner is player 2.
        if (isDraw) Hurt(PlayerManager.AllPlayers[1], 30);
        Stage.WaitFor(() => brawl.promptReveal.IsVisible, 5);
        Assert.Equal((isDraw, isDraw ? "" : "2"), (brawl.drawResultReveal.IsVisible, brawl.winResultNumberText.Value));
        Stage.Run(0.8f);
        Stage.Hands.Tap(Key.Space);
        // The variable holds the old HUD, which equals null once it is destroyed. Together with
        // two living heroes, that means a new brawl has begun.
        Stage.WaitFor(() => brawl == null && PlayerManager.NumberOfPlayersWithAliveVontels() == 2, 4);
    }
}
