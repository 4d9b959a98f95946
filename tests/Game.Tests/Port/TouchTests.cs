/*
 * Checks the touch controls in the tower: when they come and go, how the stick and the buttons
 * reach the game's input, how they share the screen with the HUD, and what the adverts give. A
 * test begins a run and then wakes the controls, because without a touch they normally don't exist
 * and JoyManager.instance is null. From there, Thumbs plays the fingers and Stage.Hands the mouse
 * and the keys, and the results are read from Main, its health and the menus. An advert lasts
 * PhoneActivity.NoticeSeconds, so its reward is checked after that time.
 */
using static CornerOffice.Port.MobileButton.MyEnum;

namespace CornerOffice.Tests.Port;

public sealed class TouchTests : TowerTest
{
    private readonly Thumbs _thumbs;

    public TouchTests() => _thumbs = new(Stage);

    /// <summary>
    /// Read at each use, since the controls can be removed and made anew. It needs controls that
    /// are awake.
    /// </summary>
    private static MobileJoystick Stick => Main.Input.mobileJoystick!;

    [Theory]
    [InlineData(EPlatform.None, false, false)]
    [InlineData(EPlatform.None, true, true)]
    [InlineData(EPlatform.Phone, false, true)]
    public void TouchControlsAppearOnAPhoneOrAfterATouch(EPlatform platform, bool touches, bool areShown)
    {
        Begin();
        var usual = GameSettings.AppInfo.Platform;
        GameSettings.AppInfo.Platform = platform;
        Stage.Hands.PointAt(new(100, 100));
        // In the first row, this click is the only input. It shows that the mouse alone doesn't
        // bring up the controls.
        Stage.Hands.Tap(MouseControl.LeftButton);
        if (touches) _thumbs.WakeControls();
        Stage.Run(0.1f);
        // Put back before the check, so that a failure doesn't leave the changed platform to other
        // tests.
        GameSettings.AppInfo.Platform = usual;
        Assert.Equal(areShown, JoyManager.instance != null);

        SceneController.LoadScene("title");
        Stage.Run(0.5f);
        // The pattern tests the reference itself, so the field must really have been cleared when
        // the tower was left.
        Assert.True(JoyManager.instance is null);
    }

    /// <summary>
    /// A push of 1.6 is cut to 1. Pushes of 0.6 and 0.3 are reported as they are, but only 0.6
    /// counts as held, so the dead zone ends somewhere between them.
    /// </summary>
    [Theory]
    [InlineData(1.6f, 1, true)]
    [InlineData(0.6f, 0.6f, true)]
    [InlineData(0.3f, 0.3f, false)]
    public void TheStickHoldsADirectionBeyondItsDeadZone(float push, float direction, bool isHeld)
    {
        BeginWithControls();
        _thumbs.Steer(new(push, 0));
        Assert.Equal(direction, Stick.Direction.X, 0.01f);
        // In the frame of the push, both are true. One frame later, only the holding remains.
        Assert.Equal((isHeld, isHeld), (Main.Input.HoldingRight(), Main.Input.PressRight()));
        Stage.Frame();
        Assert.Equal((isHeld, false), (Main.Input.HoldingRight(), Main.Input.PressRight()));
        _thumbs.LetStickGo();
        // A release is reported only if the direction was held before. The push of 0.3 never
        // counted, so letting go of it isn't a release.
        Assert.Equal((Vector2.Zero, isHeld), (Stick.Direction, Stick.WasRightReleased));
    }

    [Fact]
    public void TwoFingersRunAndJumpTogetherAndTheKeysStillWork()
    {
        BeginWithControls();
        var hero = TowerRun.Hero();
        var start = hero.Position;
        _thumbs.Steer(Vector2.Right);
        // The first finger keeps the stick pushed while the second holds the button, so the hero
        // has to move both sideways and up.
        _thumbs.Tap(Jump, seconds: 0.3f);
        Assert.True(hero.Position.X > start.X + 0.5f && hero.Position.Y > start.Y + 0.8f);
        _thumbs.LetStickGo();

        Stage.Hands.Hold(Key.A);
        Stage.Frame();
        Assert.True(Main.Input.HoldingLeft());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TouchControlsLeaveRoomForTheHudAndHideAfterAKey(int players)
    {
        Begin(players);
        _thumbs.WakeControls();
        Stage.Run(0.2f);
        var (stick, use) = (Main.Input.mobileJoystick!.joystickBase.ScreenRect, ((RectTransform)Thumbs.Button(Use).Transform).ScreenRect);
        UIComponent[] bottom = [.. HealthBarManager.Instance.GetComponentsInChildren<PlayerHealthBar>(), .. Scenes.FindAll<MoveUI>()];
        // Assert.All passes on an empty list, so this makes sure that there is something to
        // compare.
        Assert.NotEmpty(bottom.OfType<MoveUI>());
        // Each part has to fit between the stick's right edge and the left edge of the Use button.
        Assert.All(bottom.Select(static part => part.RectTransform.ScreenRect), area =>
            Assert.True(area.XMin > stick.XMax && area.XMax < use.XMin));

        Stage.Hands.Tap(Key.D);
        Stage.Run(0.2f);
        Assert.True(JoyManager.instance is null);
        _thumbs.WakeControls();
        Assert.NotNull(JoyManager.instance);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheSpecialButtonAppearsOnlyIfItsExpansionIsBought(bool isBought)
    {
        // The expansion has to be in the progress before the run begins. Null leaves the progress
        // as it is.
        Begin(prepare: isBought ? static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement) : null);
        _thumbs.WakeControls();
        Assert.Equal(isBought, Thumbs.Button(Secondary).GameObject.ActiveSelf);
    }

    [Fact]
    public void TheMouseAlsoWorksTheTouchControls()
    {
        BeginWithControls();
        Stage.Hands.PointAt(((RectTransform)Thumbs.Button(Primary).Transform).ScreenRect.Center);
        Stage.Hands.Tap(MouseControl.LeftButton);
        Stage.WaitFor(static () => TowerRun.Hero().IsPlayingLastAttackState, 0.3f);
    }

    [Fact]
    public void ALongPressOfThePauseButtonPausesOnlyOnce()
    {
        BeginWithControls();
        for (var i = 0; i < 2; i++)
        {
            // The press lasts more than a second and must still count once: a second pause command
            // would close the menu again. The second round shows that the button works again after
            // such a press.
            _thumbs.Tap(Pause, seconds: 1.1f);
            Assert.True(PauseMenu.IsPaused);
            _thumbs.Tap("Resume");
            Assert.False(PauseMenu.IsPaused);
            Stage.Run(0.4f);
        }
    }

    [Fact]
    public void TheComboCounterDoesNotCoverThePauseButton()
    {
        Begin(prepare: static progress => progress.SetExpansionPurchased(ExpansionData.AccountsDepartment));
        _thumbs.WakeControls();
        Stage.Frame();
        // Brings the layout up to date, so that the rectangles below are the final ones.
        Canvas.UpdateAll();
        var counter = ComboCounterManager.Instance.GetComboCounter(Main)!;
        Assert.True(counter.GameObject.ActiveInHierarchy);
        var pause = Thumbs.Button(Pause).RequireComponent<RectTransform>();
        Assert.False(counter.RequireComponent<RectTransform>().ScreenRect.Overlaps(pause.ScreenRect));
    }

    [Fact]
    public void TheSubmitButtonTakesTheCardUnderTheCursor()
    {
        BeginWithControls();
        Assert.False(Thumbs.Button(MobileButton.MyEnum.Submit).GameObject.ActiveSelf);
        Open(1);
        // While the cards are open, the adverts are invisible.
        Assert.Equal(0, Scenes.FindFirst<WatchAD>()!.RequireComponent<CanvasGroup>().Alpha);
        var first = MenuHands.Selection;
        _thumbs.Steer(Vector2.Right);
        _thumbs.LetStickGo();
        // One push of the stick moves the cursor by the time it is let go, so the submit button
        // takes another card than the first.
        Assert.NotEqual(first, MenuHands.Selection);
        _thumbs.Tap(MobileButton.MyEnum.Submit);
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 3);
        Stage.Frame();
        Assert.False(Thumbs.Button(MobileButton.MyEnum.Submit).GameObject.ActiveSelf);
    }

    [Fact]
    public void AnAdvertPausesTheGameAndThenRewardsOnce()
    {
        BeginWithControls();
        MainHealth.SetCurrentHealth(2);
        _thumbs.Tap("Health");
        // Called while the advert is still running, this must not pay early: the health is still 2
        // half a second before the end.
        Scenes.FindFirst<WatchAD>()!.RewardHP();
        Stage.Run(PhoneActivity.NoticeSeconds - 0.5f);
        Assert.Equal((0, 2), (Time.Scale, MainHealth.CurrentHealth));
        // 0.1 seconds past the end of the advert. The stage's time runs on although the game's
        // time scale is 0.
        Stage.Run(0.6f);
        Assert.Equal((1, MainHealth.MaxHealth), (Time.Scale, MainHealth.CurrentHealth));

        MainHealth.SetCurrentHealth(2);
        _thumbs.Tap("Promotion");
        Stage.Run(PhoneActivity.NoticeSeconds + 1);
        // The health has to stay at 2: the second advert gives its own reward and doesn't repeat
        // the first one.
        Assert.Equal((true, 1, 2), (UpgradeMenuContoller.IsOpen, Main.Stats.RunStats.GetPromotionsEarned(), MainHealth.CurrentHealth));

        // Each of the two advertisements is offered once on a floor.
        var videos = Scenes.FindFirst<WatchAD>()!.Transform;
        Assert.False(videos.Find("Promotion")!.GameObject.ActiveSelf || videos.Find("Health")!.GameObject.ActiveSelf);
        // Reaching the next room offers both adverts again.
        Main.Stats.RunStats.SetRoomReached(Main.Stats.RunStats.FurthestReachedRoom + 1);
        Stage.Frame();
        Assert.True(videos.Find("Promotion")!.GameObject.ActiveSelf && videos.Find("Health")!.GameObject.ActiveSelf);
    }

    [Theory]
    [InlineData("first-day", false)]
    [InlineData("nightmare", false)]
    [InlineData(TowerRun.SceneName, true)]
    public void AnAdvertIsOfferedOnlyWhereItsRewardIsOfUse(string scene, bool isOffered)
    {
        Begin();
        SceneController.LoadScene(scene);
        Stage.Run(1);
        _thumbs.WakeControls();
        Stage.Run(0.1f);
        var videos = Scenes.FindFirst<WatchAD>()!;
        Assert.Equal(isOffered, videos.RequireComponent<CanvasGroup>().Alpha > 0);
        // Called directly, without the button, so the method itself has to refuse where no advert
        // is offered.
        videos.GetEXP();
        Assert.Equal((isOffered, isOffered ? 1 : 0), (UpgradeMenuContoller.IsOpen, Main.Stats.RunStats.GetPromotionsEarned()));
    }

    [Fact]
    public void ChangingDevicesBringsNoSecondReward()
    {
        BeginWithControls();
        _thumbs.Tap("Health");
        Stage.Run(PhoneActivity.NoticeSeconds + 0.5f);
        // A key removes the controls, and the touch below makes new ones. That this floor's advert
        // is used up has to outlast them.
        Stage.Hands.Tap(Key.Space);
        Stage.Run(0.5f);
        Assert.Null(JoyManager.instance);

        _thumbs.WakeControls();
        MainHealth.SetCurrentHealth(2);
        Scenes.FindFirst<WatchAD>()!.GetHP();
        Assert.Equal(2, MainHealth.CurrentHealth);
    }

    [Fact]
    public void AJumpAtTheKeyboardDoesNotPlayTheLastAdvertAgain()
    {
        BeginWithControls();
        _thumbs.Tap("Health");
        Stage.Run(PhoneActivity.NoticeSeconds + 0.5f);
        // Health was the last button touched. If the key reached it as well, the notice would
        // appear again.
        Stage.Hands.Tap(Key.Space);
        Stage.Run(0.1f);
        Assert.False(PhoneActivity.IsShowingNotice);
    }

    [Theory]
    [InlineData("Health", "hero")]
    [InlineData("Promotion", "hero")]
    [InlineData("Promotion", "scene")]
    public void AnAdvertRewardsNothingIfItsHeroOrSceneIsGone(string reward, string gone)
    {
        BeginWithControls();
        // Kept from the start, because the hero it belongs to may be gone when it is checked.
        var health = MainHealth;
        _thumbs.Tap(reward);
        Assert.True(PhoneActivity.IsShowingNotice);
        if (gone == "hero") TowerRun.Fell(health.Unit);
        else SceneController.LoadScene(TowerRun.SceneName);
        Stage.Run(PhoneActivity.NoticeSeconds + 0.2f);
        Assert.False(UpgradeMenuContoller.IsOpen || PhoneActivity.IsShowingNotice);
        // The advert stopped the time. It has to run again even though no reward is paid.
        Assert.True(Time.Scale > 0);
        // The reward must not bring a fallen hero back to life.
        if (gone == "hero") Assert.True(health.CurrentHealth <= 0);
    }

    [Theory]
    [InlineData(1, "Refused")]
    [InlineData(0, "Signed")]
    public void TheChoicesInAStoryCanBeTapped(int lastChoice, string outcome)
    {
        StoryRun.Begin("The Request", Stage.Run, players: 1);
        _thumbs.WakeControls();
        // The numbers are positions in the list of choices: the second choice first, then the one
        // that decides the outcome. The list is read again at each tap, because it changes in
        // between.
        foreach (var choice in (int[])[1, lastChoice])
        {
            Stage.WaitFor(static () => StoryRun.Choices.Length > 0, 12);
            Stage.Run(0.6f);
            _thumbs.Tap(StoryRun.Choices[choice]);
        }
        Stage.WaitFor(() => StoryRun.Playing == outcome, 1);
    }

    private void BeginWithControls()
    {
        Begin();
        _thumbs.WakeControls();
    }
}
