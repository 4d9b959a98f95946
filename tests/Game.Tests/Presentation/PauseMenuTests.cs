/*
 * Tests the pause menu from all sides: when the game pauses and resumes, which buttons and tips it
 * offers, what its questions say, and who stays when the number of players changes. Most tests
 * start in a level, pause by a key, a lost gamepad or a look at another window, and then click
 * through the menu. Simulated time has to pass between the steps, because a quick second press is
 * ignored and pages take time to open. TogglePause and AssertMemo include these waits.
 */
namespace CornerOffice.Tests;

public sealed class PauseMenuTests : MenuTest
{
    /// <summary>
    /// The names are sorted, so tests can compare them without knowing the layout. The query runs
    /// anew on each use and shows the menu of that moment.
    /// </summary>
    private static IEnumerable<string> Offered => MenuHands.Usable().Select(control => control.Transform.Parent!.Name).Order();

    [Fact]
    public void AHeldButtonPausesOnceAndAQuickSecondPressIsIgnored()
    {
        StartInLevel();
        var changes = new List<bool>();
        PauseMenu.OnPauseScreenChangedEvent += changes.Add;

        Stage.Hands.Hold(Key.Escape);
        // The key is held far longer than a tap, so a pause that repeated while it is down would
        // add more changes to the list.
        Stage.Run(1.5f);
        Stage.Hands.Release(Key.Escape);
        Stage.Frame();
        for (var i = 0; i < 2; i++)
        {
            Stage.Hands.Tap(Key.Escape);
            Stage.Run(0.1f);
        }

        // The long hold gives true and the first tap gives false. The second tap follows 0.1
        // seconds later and must add nothing.
        Assert.Equal([true, false], changes);
    }

    [Fact]
    public void TheKeyThatResumesDoesNotMakeTheHeroJump()
    {
        var hands = StartInLevel();
        var hero = PlayerManager.Main!.VontelHero!.Movement;
        hands.Press(EControl.Pause);
        Stage.Run(0.5f);
        // The key stays down after it has confirmed Resume, so a hero who reads held keys would
        // jump as soon as the menu is gone.
        Stage.Hands.Hold(Key.Space);

        Assert.False(Stage.RunUntil(hero.IsJumping, 0.5f));
        // Without this, the test would also pass if Space didn't resume at all, as a paused hero
        // can't jump.
        Assert.False(PauseMenu.IsPaused);
    }

    [Fact]
    public void CursorsReturnToWhereTheyWereBeforeThePause()
    {
        var hands = StartInLevel(players: 2);
        var canvas = new GameObject("Canvas").AddComponent<Canvas>();
        // This button is on a canvas of its own, outside the pause menu, so a cursor can be on it
        // before the pause.
        var before = EngineObject.Instantiate(Assets.Find<GameObject>("paper-button")!, canvas.Transform)
            .RequireComponentInChildren<Button>();
        foreach (var cursors in new[] { 1, 2 })
        {
            // The first round gives the button to player 1 alone. The second adds player 2, while
            // player 1's cursor is still there from the first, so two cursors have to return.
            PlayerManager.GetPlayer(cursors - 1)!.UIController.SetFocus(before);
            hands.Press(EControl.Pause);
            Assert.DoesNotContain(before, PlayerUIController.GetAllSelectedItems());
            Stage.Run(0.5f);
            hands.Click("Resume");
            Assert.Equal(Enumerable.Repeat(before, cursors), PlayerUIController.GetAllSelectedItems());
            Stage.Run(0.5f);
        }
    }

    [Fact]
    public void TheGamePausesWhenAPlayersPadIsDisconnected()
    {
        var hands = StartInLevel();
        var (pad, spare) = (Stage.Hands.Attach(), Stage.Hands.Attach());
        PlayerManager.Instance.AddPlayer(pad, autoSpawnVontel: true);
        // The press shows that the pad is in use before it is taken away.
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);

        // The other player is still pressing jump, which confirms in menus.
        Stage.Hands.Detach(pad);
        for (var jumps = 0; jumps < 4; jumps++)
        {
            Stage.Hands.Tap(Key.Space);
            Stage.Run(0.2f);
        }
        Assert.True(PauseMenu.IsPaused);
        Stage.Run(1.5f);
        Assert.Contains("2", Scenes.FindFirst<MemoNote>()!.RequireComponent<Text>().Value);

        // After the player has continued with the keys, the game isn't paused again, not even by a press on the spare pad.
        hands.Click("Resume");
        Stage.Run(0.5f);
        Stage.Hands.Tap(Key.Left);
        Stage.Run(0.1f);
        Stage.Hands.Tap(spare, GamepadControl.West);
        Stage.Run(0.5f);
        // The spare pad has become the second player's, although it was pressed after the loss,
        // and this change of device did not pause the game.
        Assert.Equal(spare, PlayerManager.GetPlayer(1)!.Input.ControlSet.LastPad);
        Assert.False(PauseMenu.IsPaused);
    }

    /// <summary>
    /// A pad that is lost in the first level pauses that level and not the next one. A pad that is
    /// lost during the change of scenes pauses the new level instead.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALostPadPausesOnlyOneLevel(bool isLostWhileLoading)
    {
        StartInLevel();
        var pad = Stage.Hands.Attach();
        PlayerManager.Instance.AddPlayer(pad, autoSpawnVontel: true);
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);
        if (!isLostWhileLoading) LosePad();
        // The scene is loaded in a callback of the transition, so the second case can lose the pad
        // once leaving has begun.
        ScreenTransitionOverlay.Instance.Leave(ETransitionType.Hole, null, static () => SceneController.LoadScene("gym"));
        if (isLostWhileLoading) LosePad();
        AwaitScene("gym");
        Stage.Run(3);
        Assert.Equal(isLostWhileLoading, PauseMenu.IsPaused);

        // When the other player pauses the second level, the memo doesn't name the lost pad again.
        if (!isLostWhileLoading) Stage.Hands.Tap(Key.Escape);
        AssertMemo(isLostWhileLoading ? "lost pad" : "From:");

        void LosePad()
        {
            Stage.Hands.Detach(pad);
            Stage.Run(0.1f);
        }
    }

    [Theory]
    [InlineData(TowerRun.SceneName, 1)]
    [InlineData(TowerRun.SceneName, 2)]
    [InlineData("facility", 1)]
    [InlineData("facility", 2)]
    [InlineData("yard", 1)]
    [InlineData("warehouse", 4)]
    [InlineData("arena", 3)]
    [InlineData("takeover", 1)]
    [InlineData("lab", 2)]
    [InlineData("first-day", 1)]
    [InlineData("nightmare", 1)]
    [InlineData("gym", 2)]
    [InlineData("forklift", 1)]
    [InlineData("town", 2)]
    public void TheGamePausesWhenPlayersSwitchToAnotherWindow(string scene, int players)
    {
        var hands = StartInLevel(scene: scene, players: players);
        // A look away of 0.2 seconds is too short to pause the game, while 60 seconds are enough.
        Stage.LookAway(0.2f);
        Stage.Run(0.5f);
        Assert.False(PauseMenu.IsPaused);

        Stage.LookAway(60);
        Assert.True(PauseMenu.IsPaused);
        // The pause has to last after the players are back, until somebody chooses Resume.
        Stage.Run(10);
        Assert.True(PauseMenu.IsPaused);
        hands.Click("Resume");
        Stage.Run(0.5f);
        Assert.False(PauseMenu.IsPaused);
    }

    /// <summary>Only players with a living hero can use the story's menu, but all players can use the pause menu.</summary>
    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void APlayerWhoCannotUseAStorysMenuCanEndThePause(MenuDevice device)
    {
        var hands = StartInLevel(device, players: 2);
        var fallen = PlayerManager.Main!;
        TowerRun.Fell(fallen.VontelHero!.Unit);
        // This locks the fallen player out of menus, as a story would do. The pause has to lift
        // the lock for its own menu.
        PlayerUIController.DisableDeadPlayers();
        PauseMenu.Instance.TogglePauseMenu();
        Stage.Run(0.5f);
        hands.Click("Resume");
        Assert.False(PauseMenu.IsPaused);
        // Ending the pause must bring the lock back, or the fallen player could use the story's
        // menu afterwards.
        Assert.True(fallen.UIController.Disabled);
    }

    /// <summary>
    /// If any gamepads have been disconnected since the previous pause and are still missing, the memo names the player whose gamepad was
    /// disconnected last. Otherwise, it names the player who has paused, if there is one.
    /// </summary>
    [Fact]
    public void ThePauseMemoNamesTheLastDisconnectedPadOnlyOnce()
    {
        StartInLevel(players: 4);
        foreach (var _ in PlayerManager.AllPlayers) Stage.Hands.Tap(Stage.Hands.Attach(), GamepadControl.West);
        Stage.Run(0.1f);
        // The pads are listed again by owner, so pads[1] belongs to player 2 whichever pad each
        // player got.
        var pads = PlayerManager.AllPlayers.ConvertAll(static player => player.Input.AssignedDevice!);
        Stage.Hands.Detach(pads[1]);
        AssertMemo("player 2");
        Stage.Hands.Detach(pads[3]);
        AssertMemo("player 4");
        Stage.Hands.Detach(pads[2]);
        AssertMemo("player 3");
        // A new pad replaces player 3's. Players 2 and 4 still lack theirs, and player 4's was
        // lost later, so the memo goes back to player 4.
        pads[2] = Stage.Hands.Attach();
        AssertMemo("player 4");
        TogglePause(pads[0]);

        // The previous call ended the pause and this one starts another. The memo now names player
        // 1, although two pads are still missing, because that pause has already reported them.
        TogglePause(pads[0]);
        AssertMemo("From:</b> <sprite=Person>1");
        Stage.Hands.Detach(pads[2]);
        AssertMemo("player 3");
        TogglePause(pads[0]);
        // Looking away pauses the game without a player who did it, so the memo has no name to
        // give.
        Stage.LookAway(2);
        AssertMemo("everyone still standing");
        TogglePause(pads[0]);
        Stage.Hands.Detach(pads[0]);
        AssertMemo("player 1");
    }

    [Fact]
    public void PlayersKeepTheirPadsWhenKeysWorkTheMenu()
    {
        var hands = StartInLevel(players: 2);
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach()];
        // The pads are handed out in reverse. If they were assigned again in the order of
        // attachment, the players would swap them and the last check would fail.
        foreach (var (player, pad) in PlayerManager.AllPlayers.Zip(pads.Reverse())) player.Input.JoinWith(pad);
        foreach (var pad in pads) Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);

        Stage.Hands.Tap(Key.Escape);
        Stage.Run(0.5f);
        Stage.Hands.Tap(Key.S);
        Stage.Hands.Tap(Key.Down);
        Stage.Run(0.1f);
        // Adding a player is a moment when devices could be shared out anew. The third player gets
        // no pad, hence the null at the end of the expected list.
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(3, autoSpawnVontel: false);
        Assert.Equal([.. pads.Reverse(), null], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
    }

    /// <summary>
    /// The second player has a gamepad, so the first player also gets the keys that the second player would have. S and Down both move the
    /// first player's cursor away from Resume. Enter then presses the control under this cursor, so the pause doesn't end.
    /// </summary>
    [Theory]
    [InlineData(Key.S)]
    [InlineData(Key.Down)]
    public void APlayerAloneAtTheKeyboardCanUseAllItsMenuKeys(Key down)
    {
        StartInLevel(players: 2);
        var pad = Stage.Hands.Attach();
        PlayerManager.GetPlayer(1)!.Input.JoinWith(pad);
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);

        Stage.Hands.Tap(Key.Escape);
        Stage.Run(0.6f);
        Stage.Hands.Tap(down);
        Stage.Run(0.1f);
        // This query runs inside the assertion below, before Enter is pressed. The first cursor
        // has left Resume, and the second is still on it.
        var isOnResume = PlayerManager.AllPlayers.Select(static player =>
            player.UIController.CurrentSelection!.Transform.Parent!.Name == "Resume");
        Assert.Equal([false, true], isOnResume);
        Stage.Hands.Tap(Key.Return);
        Stage.Run(0.5f);
        Assert.True(PauseMenu.IsPaused);
    }

    [Fact]
    public void APauseDisablesAPanelAndLeavingTheSceneHidesIt()
    {
        var hands = StartInLevel();
        var panel = new GameObject().AddComponent<CanvasGroup>();
        panel.GameObject.AddComponent<PauseMenuListener>().listeningGroup = panel;
        // The three presses pause, resume and pause again, so the panel is locked, usable and
        // locked. The loop ends in a pause, which the click on Town needs.
        foreach (var isUsable in new[] { false, true, false })
        {
            hands.Press(EControl.Pause);
            Stage.Run(0.4f);
            Assert.Equal(isUsable, panel.Interactable);
        }

        hands.Click("Town");
        Stage.WaitFor(() => panel.Alpha == 0, 0.4f);
    }

    [Fact]
    public void NothingPausesBehindABlackScreen()
    {
        StartInLevel();
        ScreenTransitionOverlay.Instance.HoleToBlack();
        Stage.Run(0.2f);
        Stage.Hands.Tap(Key.Escape);
        Stage.Run(0.5f);
        // The press behind the black screen must also not be stored, or it would pause the game
        // once the picture returns.
        Assert.False(PauseMenu.IsPaused);
        ScreenTransitionOverlay.Instance.HoleFromBlack();
        Stage.Run(0.1f);
        Stage.Hands.Tap(Key.Escape);
        // The pause works again 0.1 seconds after the hole begins to open, without waiting for a
        // full picture.
        Stage.WaitFor(static () => PauseMenu.IsPaused, 0.2f);
    }

    [Fact]
    public void TheMusicFadesWhenAPlayerLeavesByThePauseMenu()
    {
        var hands = StartInLevel(scene: "gym");
        // The sources are collected while the level runs, so that they can be watched while the
        // scene is being left.
        var voices = MusicManager.Instance.GetComponents<AudioSource>();
        Assert.Contains(voices, static voice => voice.IsPlaying);
        hands.Press(EControl.Pause);
        Assert.DoesNotContain("Career", Offered);
        hands.Click("Town");
        hands.Click("Yes");
        Stage.WaitFor(() => !Array.Exists(voices, static voice => voice.IsPlaying), 1.2f);
        // The manager still exists, so the silence doesn't come from its being destroyed along
        // with the scene.
        Assert.True(MusicManager.HasInstance);
    }

    [Fact]
    public void ARunCanBeStartedOverWithFourPlayers()
    {
        // This is the mode's own gameplay scene, so the menu offers the buttons of a run, which
        // the bare floor lacks.
        var hands = StartInLevel(scene: LevelInfo.NormalTower.gameplayScene!.SceneName!);
        hands.Press(EControl.Pause);
        // One Player is missing because that is the current number. The order is alphabetical, as
        // Offered sorts the names.
        Assert.Equal(
            ["Career", "File Button", "Four Players", "Quit", "Resume", "Settings", "Three Players", "Town", "Two Players"],
            Offered);

        hands.Click("Four Players");
        hands.Click("Yes");

        // The menu is closing. The pause key must do nothing now, since a pause would stop time in the next scene.
        hands.Press(EControl.Pause);
        AwaitScene(LevelInfo.NormalTower.GetArchetypeSelectScreen()!.SceneName);

        Assert.Equal(4, PlayerManager.PlayerCount);
        // A time scale of 0 here would mean that the late press on Pause got through and froze the
        // next scene.
        Assert.Equal(1, Time.Scale);
    }

    [Theory]
    [InlineData("Career")]
    [InlineData("Two Players")]
    [InlineData("Town")]
    public void ARunIsGivenUpOnlyAfterAYes(string wayOut)
    {
        var scene = LevelInfo.NormalTower.gameplayScene!.SceneName!;
        var hands = StartInLevel(scene: scene);
        hands.Press(EControl.Pause);
        hands.Click(wayOut);
        hands.Click("No");
        Stage.Run(1.5f);
        // After a No, the scene, the number of players and the pause are all as before. The wait
        // of 1.5 seconds gives a wrong change of scene the time to happen.
        Assert.Equal((scene, 1, true), (Scenes.Active.Name, PlayerManager.PlayerCount, PauseMenu.IsPaused));

        hands.Click("Resume");
        Stage.Run(0.1f);
        Assert.False(PauseMenu.IsPaused);
    }

    [Theory]
    [InlineData(0, "and has earned nothing yet.")]
    [InlineData(3, "and adds $3k to your next review.")]
    public void GivingUpTellsWhatTheRunHasEarned(int cash, string end)
    {
        StartInLevel(scene: TowerRun.SceneName);
        PlayerManager.Main!.Stats.RunStats.AddCashEarned(cash);
        // The button's handler is called directly, since just the wording of the question matters.
        // Earnings of 3 must be written as $3k.
        PauseMenu.Instance.OnMainMenuPressed();
        Assert.EndsWith(end, AreYouSurePanel.Instance.questionTextElement.Value);
    }

    /// <summary>
    /// The question warns of what the scene would lose: nothing in town, a run that is still paid
    /// in the tower, and a point without return in the other two.
    /// </summary>
    [Theory]
    [InlineData("town", "Quit the game?")]
    [InlineData(TowerRun.SceneName, "Quit the game?\nThis run ends here, and is paid.")]
    [InlineData("first-day", "Quit the game?\nYou can't come back to this point.")]
    [InlineData("facility", "Quit the game?\nYou can't come back to this point.")]
    public void APlayerWhoQuitsReadsWhatTheyLose(string scene, string question)
    {
        StartInLevel(scene: scene);
        PauseMenu.Instance.OnQuitPressed();
        Assert.Equal(question, AreYouSurePanel.Instance.questionTextElement.Value);
    }

    /// <summary>
    /// Player 1 confirms with Space and player 2 with Enter, so the key decides whose choice it is.
    /// </summary>
    [Theory]
    [InlineData(0, Key.Space)]
    [InlineData(1, Key.Return)]
    public void StartingOverAloneKeepsThePlayerWhoChoseIt(int index, Key submit)
    {
        var hands = StartInLevel(scene: LevelInfo.NormalTower.gameplayScene!.SceneName!, players: 3);
        var presser = PlayerManager.GetPlayer(index)!;
        hands.Press(EControl.Pause);
        Assert.Contains("Two Players", Offered);
        // There are three players already, so a button for three would change nothing and isn't
        // offered.
        Assert.DoesNotContain("Three Players", Offered);
        Stage.Run(0.6f);
        // Just the presser's cursor is moved to the button. The key of another player would
        // confirm something else.
        presser.UIController.SetFocus(MenuHands.Find("One Player"));
        Stage.Run(0.6f);
        Stage.Hands.Tap(submit);
        Stage.Run(0.6f);
        hands.Click("Yes");
        // The same player object has to remain. With index 1, keeping simply the first player
        // would fail here.
        Assert.Equal([presser], PlayerManager.AllPlayers);
    }

    [Theory]
    [InlineData("town")]
    [InlineData("arena")]
    public void NobodyIsRemovedWithoutAQuestionThatNamesThem(string scene)
    {
        var hands = StartInLevel(scene: scene, players: 4);
        // Input can be paused while a scene starts, and the pause key would then be lost.
        Stage.WaitFor(static () => !PlayerManager.Main!.Input.InputPaused, 6);
        hands.Press(EControl.Pause);
        hands.Click("Two Players");
        // Going from four players to two removes players 3 and 4, and the question must name both.
        Assert.Contains("without <sprite=Person>3 <sprite=Person>4?", AreYouSurePanel.Instance.questionTextElement.Value);
        hands.Click("No");
        // A No must leave the group complete. The second attempt ends with a Yes, and then two
        // players go.
        Assert.Equal(4, PlayerManager.PlayerCount);
        hands.Click("Two Players");
        hands.Click("Yes");
        Assert.Equal(2, PlayerManager.PlayerCount);
    }

    /// <summary>
    /// Player 3 has left with the gamepad, or has gone the longest without pressing anything. The others answer with a gamepad or the
    /// keyboard.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void TheQuestionNamesTheAbsentPlayerWhoWillBeRemoved(bool takesPadAlong, bool isAnsweredWithKeys)
    {
        StartInLevel(scene: TowerRun.SceneName, players: 4);
        var pads = PlayerManager.AllPlayers.ConvertAll(_ => Stage.Hands.Attach());
        foreach (var (player, pad) in PlayerManager.AllPlayers.Zip(pads)) player.Input.JoinWith(pad);
        // If player 3 takes the pad along, they press last, so the missing pad alone can mark them
        // as absent. Otherwise they press first, and have waited the longest when the question
        // comes.
        foreach (var index in takesPadAlong ? new[] { 0, 1, 3, 2 } : [2, 3, 0, 1])
        {
            Stage.Hands.Tap(pads[index], GamepadControl.West);
            Stage.Run(0.1f);
        }
        // A lost pad pauses the game by itself. In the other case, the menu has to be opened here.
        if (takesPadAlong) Stage.Hands.Detach(pads[2]);
        else PauseMenu.Instance.TogglePauseMenu();
        Stage.Run(1);
        var gone = PlayerManager.GetPlayer(2);

        Confirm("Three Players");
        Assert.StartsWith(
            "A new run, without <sprite=Person>3?\nThis run ends here, and is paid.", AreYouSurePanel.Instance.questionTextElement.Value);
        Confirm("Yes");
        Assert.Equal(3, PlayerManager.PlayerCount);
        Assert.DoesNotContain(gone, PlayerManager.AllPlayers);

        void Confirm(string name)
        {
            Stage.Run(0.6f);
            // Each player's cursor is put on the control, so it doesn't matter whose key or pad
            // confirms it.
            PlayerManager.AllPlayers.ForEach(player => player.UIController.SetFocus(MenuHands.Find(name)));
            Stage.Run(0.6f);
            if (isAnsweredWithKeys) Stage.Hands.Tap(Key.Return);
            else Stage.Hands.Tap(pads[0], GamepadControl.South);
            Stage.Run(0.6f);
        }
    }

    [Fact]
    public void ThePlayerWhosePadIsGoneIsRemovedFirst()
    {
        var hands = StartInLevel(scene: LevelInfo.NormalTower.gameplayScene!.SceneName!, players: 3);
        var pad = Stage.Hands.Attach();
        PlayerManager.GetPlayer(1)!.Input.JoinWith(pad);
        PlayerInput.AutoAssignDevicesToPlayers();
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);
        Stage.Hands.Detach(pad);
        // The lost pad opens the pause menu within this time, so no pause key is pressed before
        // the click.
        Stage.Run(2);
        hands.Click("Two Players");
        hands.Click("Yes");
        // Index 1 is gone and index 2 stays. Without the lost pad, the last player would be the
        // one to leave.
        Assert.Equal([0, 2], PlayerManager.AllPlayers.Select(static player => player.Details.PlayerIndex));
    }

    [Fact]
    public void ResumeWaitsWhileAnotherPlayerReadsTheirMoves()
    {
        var hands = StartInLevel(players: 2);
        hands.Press(EControl.Pause);
        Stage.Run(0.5f);
        Assert.StartsWith("<b>From:</b> <sprite=Person>1", Scenes.FindFirst<MemoNote>()!.RequireComponent<Text>().Value);
        var file = Scenes.FindFirst<PersonnelFile>(includeInactive: true)!;
        // Player 2 opens the file and keeps it open, so the first Resume is answered with a
        // message and the pause goes on.
        file.Toggle(PlayerManager.GetPlayer(1)!);
        hands.Click("Resume");
        Assert.True(PauseMenu.IsPaused);
        Assert.Contains(Scenes.FindAll<Text>(), static text => text.Value == "Somebody is still reading.\n<button=Pause> goes on");
        // The pause key ends the pause even though the file is still open, as the message
        // promises.
        hands.Press(EControl.Pause);
        Assert.False(PauseMenu.IsPaused);

        Stage.Run(0.5f);
        hands.Press(EControl.Pause);
        Stage.Run(0.5f);
        file.Toggle(PlayerManager.GetPlayer(1)!);
        // The second toggle closes the file again. Resume works at once, so it is an open file
        // that holds it back, not one that was read earlier.
        file.Toggle(PlayerManager.GetPlayer(1)!);
        hands.Click("Resume");
        Assert.False(PauseMenu.IsPaused);
    }

    [Fact]
    public void AThirdPlayerGetsIntoTownByThePauseMenu()
    {
        var hands = StartInLevel(scene: "town");
        var oldMenu = PauseMenu.Instance;
        hands.Press(EControl.Pause);
        hands.Click("Three Players");
        // The town loads again under the same name, so waiting for the scene's name would succeed
        // too early. The old menu compares equal to null once it has been destroyed.
        Stage.WaitFor(() => oldMenu == null, 3);
        Stage.Run(2);

        Assert.Equal(("town", 3), (Scenes.Active.Name, PlayerManager.AllPlayers.Count(player => player.HasLivingHero)));
    }

    [Theory]
    [InlineData("https://example.com/game", true)]
    [InlineData("http://example.com/game", false)]
    [InlineData("file:///etc/passwd", false)]
    public void TheStoreButtonNeedsAnHttpsAddress(string address, bool isOffered)
    {
        var settings = GameSettings.UISettings;
        // These settings outlive a single test, so the authored address is kept and put back even
        // if the assertion fails.
        var authored = settings.storeAddress;
        settings.storeAddress = address;
        try
        {
            var hands = StartInLevel();
            hands.Press(EControl.Pause);
            Assert.Equal(isOffered, Offered.Contains("Store"));
        }
        finally
        {
            settings.storeAddress = authored;
        }
    }

    [Theory]
    [InlineData("town", false)]
    [InlineData("lab", false)]
    [InlineData(TowerRun.SceneName, true)]
    public void ThePauseMenusTipsFitTheCurrentScene(string scene, bool isAboutElevators)
    {
        StartInLevel(scene: scene);
        var note = PauseMenu.Instance.GetComponentInChildren<ThumbTips>(includeInactive: true)!;
        // Each copy of the note shows the next tip, so ten copies go through ten tips in a row and
        // would bring up one about elevators.
        var tips = Enumerable.Range(0, 10).Select(_ => EngineObject.Instantiate(note).canvasText!.Value).ToList();
        Assert.Equal(isAboutElevators, tips.Exists(static tip => tip.StartsWith("No elevator")));
    }

    /// <summary>The tower has no special ability until the expansion Time Management is bought, so no key is listed for it.</summary>
    [Theory]
    [InlineData("lab", "Move Jump Hit Gadget Use Confirm Pause")]
    [InlineData("gym", "Move Hit Use Confirm Pause")]
    [InlineData(TowerRun.SceneName, "Move Jump Hit Use Confirm Pause")]
    public void ThePauseMenuListsOnlyKeysThatWorkInTheScene(string scene, string deeds)
    {
        StartInLevel(scene: scene).Press(EControl.Pause);
        var lines = PauseMenu.Instance.p1ControlGuide.GetComponentsInChildren<TextMeshSpriteSheetSwitcher>();
        // The joined names check the order of the lines as well as which of them are shown.
        Assert.Equal(deeds, string.Join(' ', lines.Select(static line => line.Transform.Parent!.Name)));
    }

    [Fact]
    public void AStuckHeroIsTakenToTheHighestElevator()
    {
        var hands = StartInLevel(scene: TowerRun.SceneName);
        TowerRun.SkipTo(TowerRun.Floors[1]);
        // The hero is put at the height of the elevator's floor, but at the horizontal position 0,
        // so the button has to move it sideways.
        TowerRun.Put(TowerRun.Hero(), Elevator.HighestElevator!.FloorPosition.WithX(0));
        hands.Press(EControl.Pause);
        Stage.Run(0.5f);

        PauseMenu.Instance.OnResetToElevatorPressed();

        Assert.False(PauseMenu.IsPaused);
        // The elevator is looked up again after the move, and the hero may stand up to 4 units
        // from its floor.
        Assert.InRange(Vector3.Distance(TowerRun.Hero().Position, Elevator.HighestElevator.FloorPosition), 0, 4);
    }

    /// <summary>
    /// The first wait keeps this press clear of an earlier one, since a quick second press is
    /// ignored. The second lets the menu open or close before the caller goes on.
    /// </summary>
    private void TogglePause(Gamepad pad)
    {
        Stage.Run(0.5f);
        Stage.Hands.Tap(pad, GamepadControl.Start);
        Stage.Run(0.5f);
    }

    private void AssertMemo(string words)
    {
        // The loss of a pad or a pause needs a moment to reach the memo, so its text is read after
        // half a second.
        Stage.Run(0.5f);
        Assert.Contains(words, Scenes.FindFirst<MemoNote>()!.RequireComponent<Text>().Value);
    }
}
