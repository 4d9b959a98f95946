/*
 * Plays brawls between two or four heroes from the start of a round to its result and on to the
 * next round, with keys, mouse and touch. Most tests enter the arena, let 3.6 seconds pass, take
 * heroes out through TowerRun, and wait until the HUD shows its prompt. The HUD is fetched before
 * the next round starts, and its comparison with null then tells that the old scene is gone. Other
 * tests cover the way in from the town and the exhibition build.
 */
using System.Text.RegularExpressions;

namespace CornerOffice.Tests.Flow;

public sealed class ArenaTests : GameTest
{
    /// <summary>Two players who share a keyboard have different keys from a single player.</summary>
    [Theory]
    [InlineData("arena")]
    [InlineData("takeover")]
    public void EverybodySeesTheirKeysAsTheFightBegins(string scene)
    {
        Enter(players: 2, scene);
        Stage.Run(1.5f);
        // Hidden texts could contain the tag as well, so the text must also be active in the
        // scene.
        Assert.Contains(
            Scenes.FindAll<Text>(), static text => text.Value.Contains("<button=Primary>") && text.GameObject.ActiveInHierarchy);
    }

    [Theory]
    [InlineData(2, 2, "")]
    [InlineData(4, 3, "4")]
    public void HeroesWhoFallOffTheRoofAreOutAndTheLastTwoCanDraw(int players, int falling, string winner)
    {
        Enter(players, "arena");
        Stage.Run(3.6f);
        for (var i = 0; i < falling; i++)
            TowerRun.Put(TowerRun.Hero(i), TowerRun.Hero(i).Position.WithX(i % 2 == 0 ? -10 - i : 10));

        var brawl = PVPBrawlHUD.Instance;
        Stage.WaitFor(() => brawl.promptReveal.IsVisible, 8);
        Assert.Equal((winner == "", winner), (brawl.drawResultReveal.IsVisible, brawl.winResultNumberText.Value));
        Stage.Run(0.6f);

        // The press that closes the pause menu must not start the next round.
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        // The menu is opened and closed over the result, and the second that follows gives a
        // wrongly accepted press time to show as a black screen.
        hands.Press(EControl.Pause);
        Stage.Run(0.4f);
        hands.Click("Resume");
        Stage.Run(1);
        Assert.False(PauseMenu.IsPaused);
        Assert.False(ScreenTransitionOverlay.Instance.IsBlackScreen);
        Stage.Hands.Tap(Key.Space);
        // The old HUD must be gone and all players alive again, which together show that a new
        // round has begun.
        Stage.WaitFor(() => brawl == null && PlayerManager.NumberOfPlayersWithAliveVontels() == players, 4);
    }

    [Fact]
    public void EachResultShowsHowOftenEachPlayerHasWon()
    {
        // The tally grows over three rounds of one game. Hero 1 loses first, which gives the first
        // player a win. Then hero 0 loses, which makes it one each, and then hero 1 loses again.
        foreach (var (loser, tally) in new[] { (1, "× 1 × 0"), (0, "× 1 × 1"), (1, "× 2 × 1") })
        {
            Enter(players: 2, "arena");
            Stage.Run(3.6f);
            TowerRun.Fell(TowerRun.Hero(loser).Unit);
            Stage.WaitFor(static () => PVPBrawlHUD.Instance.promptReveal.IsVisible, 8);
            Stage.Run(0.1f);
            var words = Scenes.FindAll<Text>().Single(static text => text.Value.StartsWith("Hired so far")).Value;
            // Keeps just the multiplication signs with their digits, so the words and icons
            // between them do not matter.
            Assert.Equal(tally, string.Join(' ', Regex.Matches(words, "× [0-9]").Select(static match => match.Value)));
        }
    }

    /// <summary>The keys of four players at one keyboard take the most space. A touch screen has the least space for them.</summary>
    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(1440, 1080, false)]
    [InlineData(1280, 720, true)]
    public void TheKeysAndTheTallyAfterARoundFitBelowTheRoof(int width, int height, bool isTouched)
    {
        Screen.SetSize(width, height);
        // Three players with devices of their own join the first one before the arena is entered,
        // which makes the four that Enter asks for.
        if (isTouched)
            for (var i = 1; i < 4; i++) PlayerManager.Instance.AddPlayer(Stage.Hands.Attach(), autoSpawnVontel: false);
        Enter(players: 4, "arena");
        if (isTouched) new Thumbs(Stage).WakeControls();
        Stage.Run(3.6f);
        for (var loser = 1; loser < 4; loser++) TowerRun.Fell(TowerRun.Hero(loser).Unit);
        Stage.WaitFor(static () => PVPBrawlHUD.Instance.promptReveal.IsVisible, 8);
        Stage.Run(1);
        var plates = PVPBrawlHUD.Instance.promptReveal.RequireComponentInChildren<Column>().RectTransform.AreaInView;
        // Both values are shares of the view, so the test holds for each screen size. The plates'
        // top edge must stay below the place where a height of 12 in the world appears.
        Assert.InRange(plates.YMax, 0, Camera.Main!.WorldToViewportPoint(new(0, 12, 0)).Y);
        Assert.True(plates is { XMin: > 0, XMax: < 1 }, $"{plates}");
        // Without touch controls there is nothing left to overlap, so the test ends here for the
        // keyboard rows.
        if (JoyManager.instance is not { } controls) return;
        var stick = controls.RequireComponentInChildren<MobileJoystick>().joystickBase;
        Assert.False(stick.AreaInView.Overlaps(plates));
        Assert.DoesNotContain(controls.joysticks, button => ((RectTransform)button.Transform).AreaInView.Overlaps(plates));
    }

    [Fact]
    public void PressesLeftOverFromTheFightDoNotBeginTheNextRound()
    {
        Enter(players: 2, "arena");
        Stage.Run(3.6f);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        var brawl = PVPBrawlHUD.Instance;
        Stage.WaitFor(() => brawl.promptReveal.IsVisible, 8);
        // Seven taps, 0.3 seconds apart, last longer than the 0.6 seconds after which other tests
        // press successfully. None may start a round, so time since the prompt is not enough.
        for (var i = 0; i < 7; i++)
        {
            Stage.Hands.Tap(Key.F);
            Stage.Run(0.3f);
        }
        Assert.False(brawl == null || ScreenTransitionOverlay.Instance.IsBlackScreen);
        // Together with the 0.3 seconds after the last tap, this makes 0.7 seconds without a
        // press, after which the next one counts.
        Stage.Run(0.4f);
        Stage.Hands.Tap(Key.F);
        Stage.WaitFor(() => brawl == null, 4);
    }

    [Fact]
    public void TheMouseOpensTheMenuAndBeginsTheNextRound()
    {
        Enter(players: 2, "arena");
        Stage.Run(3.6f);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        var brawl = PVPBrawlHUD.Instance;
        Stage.WaitFor(() => brawl.promptReveal.IsVisible, 8);
        Stage.Run(0.6f);

        Click("Menu");
        Assert.True(PauseMenu.IsPaused);
        // This button belongs to the pause menu and not to the HUD, so the local Click would not
        // find it.
        new MenuHands(Stage, MenuDevice.Mouse).Click("Resume");
        Stage.Run(0.4f);
        Click("Next Round");
        Stage.WaitFor(() => brawl == null, 4);

        // Finds a plate of the HUD by its name, which must occur exactly once, and clicks the
        // middle of its area on the screen.
        void Click(string plate)
        {
            var target = brawl.GetComponentsInChildren<TapTarget>().Single(target => target.Name == plate);
            Stage.Hands.PointAt(target.RectTransform.ScreenRect.Center);
            Stage.Hands.Tap(MouseControl.LeftButton);
            Stage.Run(0.1f);
        }
    }

    [Fact]
    public void StartPositionsChangeFromRoundToRound()
    {
        var begunAt = new HashSet<float>();
        for (var round = 0; round < 12; round++)
        {
            Enter(players: 4, "arena");
            // Rounding keeps a small drift of the body from counting as another start position.
            begunAt.Add(MathF.Round(TowerRun.Hero(2).Position.X));
        }
        Assert.True(begunAt.Count > 1);
    }

    [Fact]
    public void NobodyRunsOrLungesOffTheRoofButAGoodKickThrowsOthersOff()
    {
        Enter(players: 2, "arena");
        Stage.Run(3.6f);
        TowerRun.Put(TowerRun.Hero(1), new(-4.6f, 15.6f, 0));
        // At least 5 seconds of blows and then 2 of running to the left would take the hero over
        // the edge if nothing held him. A height between 12 and 14 shows that he is still on the
        // roof.
        for (var i = 0; i < 100; i++)
        {
            Press(Key.F);
            Stage.Run(0.05f);
        }
        Stage.Hands.Hold(Key.A);
        Stage.Run(2);
        Stage.Hands.Release(Key.A);
        Assert.InRange(TowerRun.Hero().Position.Y, 12, 14);

        Enter(players: 2, "arena");
        Stage.Run(3.6f);
        TowerRun.Put(TowerRun.Hero(1), TowerRun.Hero(1).Position.WithX(7));
        // The kicker stands 0.9 units to the left of the other hero, who therefore has the edge
        // behind him.
        TowerRun.Put(TowerRun.Hero(), TowerRun.Hero().Position.WithX(6.1f));
        Stage.Run(0.3f);
        // The state is played directly, because a key press could choose another blow.
        TowerRun.Hero().PlayMovementState(Assets.Find<CharacterMovementState>("Kick"), forceInterrupt: true);
        Stage.WaitFor(static () => PlayerManager.PlayersAliveCount() == 1, 3);
    }

    [Theory]
    [InlineData(1, "town")]
    [InlineData(2, "arena")]
    public void TheArenaCannotBeEnteredAlone(int players, string scene)
    {
        Enter(players, "town");
        var door = Scenes.FindAll<ModeSelect>().Single(building => building.GameMode.isAPvpBrawl).Transform.Position;
        // The heroes stand side by side in front of the door, at half a unit to its left and, if
        // there are two, half a unit to its right.
        for (var i = 0; i < players; i++) TowerRun.Put(TowerRun.Hero(i), door + new Vector3(i - 0.5f, 1, -1.5f));
        Stage.Run(2);
        Press(Key.E);
        Stage.Run(2.5f);
        // One player remains in the town and two reach the arena. In both cases, nobody may be
        // lost on the way.
        Assert.Equal((scene, players), (Scenes.Active.Name, PlayerManager.NumberOfPlayersWithAliveVontels()));
    }

    [Fact]
    public void ABrawlCanBePlayedWithOneFinger()
    {
        Enter(players: 2, "arena");
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        Stage.Run(3.6f);
        var start = TowerRun.Hero().Position.X;
        thumbs.Steer(Vector2.Right);
        Stage.Run(0.4f);
        thumbs.LetStickGo();
        Assert.True(TowerRun.Hero().Position.X > start + 1);

        var brawl = PVPBrawlHUD.Instance;
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        Stage.WaitFor(() => brawl.promptReveal.IsVisible, 8);
        Stage.Run(0.8f);
        // The touch button must be visible, because a player without keys has no other button to
        // confirm with here.
        Assert.True(Thumbs.Button(MobileButton.MyEnum.Submit).GameObject.ActiveSelf);
        thumbs.Tap(MobileButton.MyEnum.Submit);
        Stage.WaitFor(() => brawl == null && PlayerManager.NumberOfPlayersWithAliveVontels() == 2, 4);

        Stage.Run(4);
        thumbs.Tap(MobileButton.MyEnum.Pause);
        Stage.Run(1);
        Assert.Null(MenuHands.Find("Career"));
        Assert.NotNull(MenuHands.Find("Start Over"));
        thumbs.Tap("Town");
        Stage.Run(1);
        // The first tap only asks for confirmation, so the arena must still be active until Yes is
        // tapped.
        Assert.Equal("arena", Scenes.Active.Name);
        thumbs.Tap("Yes");
        AwaitScene("town");
    }

    [Fact]
    public void AnExhibitionBuildOfTheArenaNeverQuits()
    {
        // Set before play is pressed, because the mode decides that the title leads straight to
        // the arena with two players.
        GameSettings.AppInfo.BuildMode = EBuildMode.PVPArenaExhibition;
        Stage.Run(2);
        Scenes.FindFirst<TitleMenu>()!.OnPlayPressed();
        AwaitScene("arena", 6);
        Assert.Equal(2, PlayerManager.PlayerCount);

        // Even the quit scene has to lead back to the arena in this mode, and the application must
        // keep running.
        SceneController.LoadScene("quit");
        AwaitScene("quit");
        AwaitScene("arena");
        Assert.False(Application.IsQuitting);
    }
}
