/*
 * Plays the town scene with simulated keys and pads, and checks who joins or leaves, which pad
 * belongs to whom, and which prompts the buildings show. A test usually enters the town with a
 * number of players, moves heroes by key or puts them in place, lets simulated time run, and then
 * reads the player list, the active scene or the visible prompts. The order of inputs matters,
 * because the first device used decides whether a pad belongs to the first player or is free for a
 * friend. The waits matter too, because holds, prompts and departures take time.
 */
namespace CornerOffice.Tests.Flow;

public sealed class TownTests : GameTest
{
    /// <summary>Marks the story of the first visit as seen, because nobody can join or leave while it plays.</summary>
    public TownTests() => GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(StoryRun.Sequence("Vacancy"));

    /// <summary>
    /// The building is looked up again at each use, so the result belongs to the scene that is
    /// loaded at that moment. It throws if that scene has no such building.
    /// </summary>
    private static ModeSelect Tower => Scenes.FindAll<ModeSelect>().First(building => building.GameMode == LevelInfo.NormalTower);

    /// <summary>
    /// Indices start at 0 and stay with their players. When player 0 leaves, the result is [1] and
    /// not [0].
    /// </summary>
    private static IEnumerable<int> PlayerIndices => PlayerManager.AllPlayers.Select(player => player.Details.PlayerIndex);

    /// <summary>
    /// The result is an array and thus a snapshot, so a test can keep it and compare it with what
    /// is shown later.
    /// </summary>
    private static string[] ShownPrompts =>
        [.. Tower.GetComponentsInChildren<WorldSpaceSpringReveal>().Where(prompt => prompt.IsVisible).Select(prompt => prompt.Name)];

    /// <summary>
    /// Takes the key of the player who is to walk, such as W for the first and Up for the second.
    /// The last 0.3 seconds let the hero come to rest and the prompts change. Nothing here checks
    /// that a door was reached.
    /// </summary>
    private void WalkToTheDoor(Key up)
    {
        Stage.Hands.Hold(up);
        Stage.Run(1);
        Stage.Hands.Release(up);
        Stage.Run(0.3f);
    }

    /// <summary>
    /// Joining needs a hold, and 0.6 seconds are enough for it, while short presses add nobody. The
    /// wait after the release lets the game handle it before the caller looks at the players.
    /// </summary>
    private void Join(Key key)
    {
        Stage.Hands.Hold(key);
        Stage.Run(0.6f);
        Stage.Hands.Release(key);
        Stage.Run(0.1f);
    }

    private void Join(Gamepad pad)
    {
        Stage.Hands.Hold(pad, GamepadControl.South);
        Stage.Run(0.6f);
        Stage.Hands.Release(pad, GamepadControl.South);
        Stage.Run(0.1f);
    }

    /// <summary>
    /// Returns right after the release, when the hero is still on the way out. Callers must let
    /// more time pass before they expect the player to be gone, and one test uses this gap to look
    /// at a player who is just leaving.
    /// </summary>
    private void DropOut(Key key)
    {
        Stage.Hands.Hold(key);
        Stage.Run(1);
        Stage.Hands.Release(key);
    }

    [Fact]
    public void APlayerGetsFromTheTitleThroughTheTownIntoTheTower()
    {
        Saves.SkipIntro();
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Click(hands.WaitForCursor());
        AwaitScene("town");
        Stage.Run(0.5f);
        // This press comes before the hero has walked to the door. The town must still be active
        // after the walk, so neither this press nor the arrival alone may lead in.
        Press(Key.E);
        WalkToTheDoor(Key.W);
        Assert.Equal("town", Scenes.Active.Name);
        Press(Key.E);
        AwaitScene("career");
        hands.Click("Exposure");
        hands.Click("Archetype Card: Jogger");
        AwaitScene(LevelInfo.NormalTower.gameplayScene!.SceneName);
        Stage.Run(0.3f);
        Assert.Equal((OfficeArchitype.Jogger, 10), (First.Abilities.Archetype, First.VontelHero!.Unit.Health.MaxHealth));
    }

    [Fact]
    public void ALatePressAtADoorStillLeadsIn()
    {
        Saves.SkipIntro();
        Enter(players: 1, "town");
        WalkToTheDoor(Key.W);
        var prompts = ShownPrompts;
        Assert.NotEmpty(prompts);
        Stage.Hands.Hold(Key.S);
        // The hero walks away from the door until the prompts differ from those shown there. The
        // press that follows comes 0.1 seconds later and must still count.
        Stage.WaitFor(() => !ShownPrompts.SequenceEqual(prompts), 2);
        Stage.Run(0.1f);
        Press(Key.E);
        AwaitScene("career");
    }

    /// <summary>One hero has reached the next door, and the other has only just left the tower's door.</summary>
    [Fact]
    public void NobodyIsTakenBackIntoTheBuildingThatTheirPartyHasRunPast()
    {
        Saves.SkipIntro();
        Enter(players: 2, "town");
        var next = Scenes.FindAll<ModeSelect>().First(static building => building != Tower);
        SendTo(Tower, 0);
        SendTo(Tower, 1);
        Stage.Run(0.3f);
        // Makes sure that the tower had both heroes at its door. Otherwise the later press would
        // lead nowhere in any case, and the test would prove nothing.
        Assert.True(Tower.EvaluateTriggeredState());

        SendTo(next, 0);
        TowerRun.Put(TowerRun.Hero(1), Tower.Transform.Position + Vector3.Back * 5);
        // This is shorter than the 0.1 seconds after which a single hero's late press still leads
        // in. The press therefore falls into the time in which the tower could wrongly take the
        // party back.
        Stage.Run(0.05f);
        Press(Key.E);
        Stage.Run(3);
        Assert.Equal("town", Scenes.Active.Name);

        static void SendTo(ModeSelect building, int player) =>
            TowerRun.Put(TowerRun.Hero(player), building.Transform.Position + new Vector3(player, 0, -1.3f));
    }

    [Fact]
    public void OnlyOneMorePlayerCanJoinWithTheOtherKeysOrAFreePad()
    {
        var (own, free) = (Stage.Hands.Attach(), Stage.Hands.Attach());
        Enter(players: 1, "town");
        // No key has been pressed in the town yet, so this pad goes to the lone player and adds
        // nobody. Tests that want a pad to stay free press Key.D first.
        Join(own);
        Assert.Equal([0], PlayerIndices);

        Join(free);
        Assert.Equal([own, free], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
        Assert.Equal(2, PlayerManager.NumberOfPlayersWithAliveVontels());

        // With two players in the town, neither the other keys nor a new pad may add a third by
        // holding.
        Join(Key.Return);
        Join(Stage.Hands.Attach());
        Assert.Equal([0, 1], PlayerIndices);
    }

    /// <summary>
    /// A friend can join with any of the free keys and pads. Once the friend has joined, their sign doesn't change when somebody else
    /// presses another key.
    /// </summary>
    [Fact]
    public void TheSecondPlayersJoinSignShowsEveryFreeDevice()
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach(GamepadStyle.PlayStation5)];
        Enter(players: 1, "town");
        // This keeps the first player at the keyboard, so both pads are free. They are then tapped
        // with West, because South is the button that joins.
        Press(Key.D);
        foreach (var pad in pads) Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);
        Assert.Equal(
            [ButtonCap.Of(Key.Return), .. pads.Select(static pad => ButtonCap.Of(GamepadControl.South, pad.Style))],
            ShownOnSecondTag());

        Join(pads[1]);
        // These keys would suit a second player at the keyboard. The sign must keep showing the
        // pad's buttons, ending with East, which is held to drop out.
        foreach (var key in (Key[])[Key.Return, Key.Left, Key.Comma]) Press(key);
        var own = ShownOnSecondTag();
        Assert.Equal(5, own.Length);
        var color = PlayerManager.AllPlayers[1].Input.ControlSet.Color;
        Assert.Equal(ButtonCap.Of(GamepadControl.East, GamepadStyle.PlayStation5).In(color), own[^1]);
    }

    [Fact]
    public void AHeroStopsWalkingWhenItsPlayerIsRemoved()
    {
        Enter(players: 2, "town");
        Stage.Run(1);
        // The hero is fetched while its player still exists, because its position is compared
        // after the removal. The key stays down until the end, so a hero that kept its last input
        // would go on walking.
        var hero = TowerRun.Hero(1);
        Stage.Hands.Hold(Key.Left);
        Stage.Run(0.5f);
        PlayerManager.Instance.RemovePlayer(PlayerManager.AllPlayers[1]);
        Stage.Run(0.5f);
        var place = hero.Position;
        Stage.Run(1);
        Assert.InRange(Vector3.Distance(place, hero.Position), 0, 0.5f);
    }

    [Fact]
    public void APlayerWhoJoinsIsToldHowToWalk()
    {
        Enter(players: 1, "town");
        Join(Key.Return);
        var color = PlayerManager.AllPlayers[1].Input.ControlSet.Color;
        // The arrow keys are for walking, and the comma is the key that the second player holds to
        // drop out. The sign must show them in this order and in the player's color.
        Key[] keys = [Key.Up, Key.Left, Key.Down, Key.Right, Key.Comma];
        Assert.Equal(keys.Select(key => ButtonCap.Of(key).In(color)), ShownOnSecondTag());
    }

    /// <summary>
    /// Collects the pictures, such as button caps, from the texts of the second sign in the order
    /// of their glyphs. OfType drops glyphs without a picture, so plain letters don't appear in the
    /// result.
    /// </summary>
    private static IPicture[] ShownOnSecondTag() =>
        [.. Scenes.FindObject("Tag 2")!.GetComponentsInChildren<Text>().SelectMany(static text => text.Layout.Glyphs)
            .Select(static glyph => glyph.Picture).OfType<IPicture>()];

    [Fact]
    public void PressingAKeyAgainAndAgainAddsNoPlayer()
    {
        Enter(players: 1, "town");
        // The short presses must not add up to one long hold. The single hold after the loop shows
        // that the key does work for joining.
        for (var i = 0; i < 5; i++)
        {
            Press(Key.Return);
            Stage.Run(0.2f);
        }
        Assert.Equal([0], PlayerIndices);
        Join(Key.Return);
        Assert.Equal([0, 1], PlayerIndices);
    }

    /// <summary>Two of the three pads are unplugged before their players have pressed anything.</summary>
    [Fact]
    public void ReconnectedPadsGoBackToTheirPlayersEvenIfUnused()
    {
        Enter(players: 1, "town");
        // The first player stays at the keyboard and has no assigned pad, which is the null at the
        // start of both expected lists.
        Press(Key.D);
        GamepadStyle[] styles = [GamepadStyle.Xbox360, GamepadStyle.PlayStation5, GamepadStyle.Switch];
        var pads = Array.ConvertAll(styles, style => Stage.Hands.Attach(style));
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, autoSpawnVontel: true);
        Assert.Equal([null, .. pads], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));

        Stage.Hands.Tap(pads[2], GamepadControl.West);
        Stage.Run(0.1f);
        foreach (var pad in pads[..2]) Stage.Hands.Detach(pad);
        Stage.Run(0.1f);
        // The pads come back in the reverse order, the PlayStation5 one before the Xbox360 one.
        // Giving the first returning pad to the first waiting player would therefore swap them.
        // The array takes the newly attached pads, since the last comparison is with those.
        pads[1] = Stage.Hands.Attach(pads[1].Style);
        pads[0] = Stage.Hands.Attach(pads[0].Style);
        Assert.Equal([null, .. pads], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
    }

    [Fact]
    public void NobodyIsAskedToJoinOrToGoInWhileAStoryPlays()
    {
        StoryRun.Begin("Branches", Stage.Run, players: 1);
        var tags = Scenes.FindAll<PlayerJoinTag>();
        WalkToTheDoor(Key.W);
        Stage.Run(2);
        // If the story had already ended or the tower's heading were off, the missing signs and
        // prompts below would prove nothing.
        Assert.True(StoryMomentController.PlayingSequence && Tower.MainHeadingOn.ActiveSelf);
        Assert.DoesNotContain(tags, static tag => tag.TagGroup.Alpha > 0);
        Assert.Empty(ShownPrompts);
        Stage.WaitFor(static () => !StoryMomentController.PlayingSequence, 30);
        Stage.Run(0.1f);
        Assert.Equal(["UsePrompt"], ShownPrompts);
        Assert.Equal(2, tags.Count(static tag => tag.TagGroup.Alpha == 1));
    }

    [Fact]
    public void APressBeforeAStoryMakesNobodyLeaveAfterIt()
    {
        Enter(players: 2, "town");
        Stage.Run(1);
        Stage.Hands.Hold(Key.Comma);
        Stage.Run(0.1f);
        StoryMomentController.Instance.PlayStorySequence(StoryRun.Sequence("Return Visit"), savePreviousSequence: false);
        Stage.Run(0.2f);
        Stage.Hands.Release(Key.Comma);
        Stage.Run(0.2f);
        Assert.True(StoryMomentController.PlayingSequence, "The story is over before the button is held again");
        // The first hold began before the story and was released during it. This one begins during
        // the story and lasts beyond its end, so neither may count as a request to leave.
        Stage.Hands.Hold(Key.Comma);
        Stage.WaitFor(static () => !StoryMomentController.PlayingSequence, 10);
        // This is longer than the one second for which DropOut holds a key, so a hold that wrongly
        // counted would have taken effect.
        Stage.Run(1.5f);
        Assert.True(TowerRun.Hero(1).Health.IsAlive, "The second player has left the town");
    }

    [Theory]
    [InlineData(Key.A)]
    [InlineData(Key.D)]
    public void TheTowersInvitationIsShownOnlyWhileItFitsTheScreen(Key way)
    {
        Screen.SetSize(800, 600);
        Enter(players: 1, "town");
        // Nobody goes to a door for this long, which is what brings up the invitation.
        Stage.Run(7);
        Assert.Equal(["AvailablePrompt"], ShownPrompts);
        var plate = Tower.Transform.Find("Prompts/AvailablePrompt")!.GetComponentInChildren<Image>()!;
        Stage.Hands.Hold(way);
        while (ShownPrompts.Length > 0)
        {
            // The whole width of the plate must be on the 800 pixels of the screen in each step
            // until the prompt is hidden. Hiding it too late fails here.
            Assert.True(plate.RectTransform.ScreenRect is { XMin: >= 0, XMax: <= 800 });
            Stage.Run(0.1f);
        }
        // The key is still held, and the invitation must not come back while the hero is away.
        Stage.Run(4);
        Assert.Empty(ShownPrompts);
    }

    /// <summary>The tower's invitation would cover the Cinema's prompt, which is wide for four players.</summary>
    [Fact]
    public void TheTowerInvitesNobodyWhoStandsAtAnotherDoor()
    {
        Enter(players: 4, "town");
        Stage.Run(7);
        Assert.Equal(["AvailablePrompt"], ShownPrompts);
        var cinema = Scenes.FindAll<ModeSelect>().Single(static building => building.GameMode.Name == "Credits").Transform.Position;
        // The heroes stand side by side 0.6 apart, at X offsets of -1, -0.4, 0.2 and 0.8 from the
        // door.
        for (var i = 0; i < 4; i++) TowerRun.Put(TowerRun.Hero(i), cinema + new Vector3(0.6f * i - 1, 0, -1.3f));
        Stage.Run(1);
        Assert.Empty(ShownPrompts);
    }

    /// <summary>The prompts name nobody after half a minute without a press, because all players are away then.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(31)]
    public void APlayerAtTheNextDoorCanReadTheirOwnPromptAndTheNamesOfBothBuildings(float secondsWithoutPress)
    {
        // Once both stories count as seen, the old shops are gone from the street, so the doors
        // are checked in the town's later state.
        foreach (var story in new[] { "Branches", "Picket" })
            GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(StoryRun.Sequence(story));
        Enter(players: 2, "town");
        Stage.Run(secondsWithoutPress);
        var doors = Scenes.FindAll<ModeSelect>().OrderBy(static door => door.Transform.Position.X).ToList();
        // Each door is paired with its right neighbor: doors A, B and C give (A, B) and (B, C).
        foreach (var pair in doors.Zip(doors.Skip(1)))
        {
            TowerRun.Put(TowerRun.Hero(0), PlaceBefore(pair.First));
            TowerRun.Put(TowerRun.Hero(1), PlaceBefore(pair.Second));
            Stage.Run(2);
            ModeSelect[] both = [pair.First, pair.Second];
            var prompts = both.SelectMany(static door => door.GetComponentsInChildren<WorldSpaceSpringReveal>())
                .Where(static prompt => prompt.IsVisible)
                .Select(static prompt => ((RectTransform)prompt.objectToReveal.Transform).AreaInView).ToList();
            // The names are meshes in the world, so their bounds are turned into areas of the
            // camera's view before they can be compared with the prompts.
            var names = both.Select(static door => Camera.Main!.FindAreaOf(door.MainHeadingOn.RequireComponent<TextMesh>().Bounds));
            Assert.Equal(2, prompts.Count);
            Rect[] texts = [.. prompts, .. names];
            // The list also contains the prompt itself, which overlaps itself. Exactly one match
            // therefore means that it touches neither the other prompt nor one of the two names.
            Assert.All(prompts, prompt => Assert.Single(texts, prompt.Overlaps));
        }
    }

    /// <summary>Returns a place on the street in front of a door. The bus stop is on the near side, with its back to the hedge.</summary>
    private static Vector3 PlaceBefore(ModeSelect door) =>
        door.Transform.Position + Vector3.Forward * (-1.3f * MathF.Sign(door.Transform.Position.Z));

    [Fact]
    public void APlayerAtTheScreensEdgeCanReadTheWholePrompt()
    {
        Enter(players: 2, "town");
        var doors = Scenes.FindAll<ModeSelect>().OrderBy(static door => door.Transform.Position.X).ToList();
        // Pairs each door with the third one after it, such as the first with the fourth. The
        // heroes then stand 1.5 units further out on both sides, which moves their prompts towards
        // the edges of the screen.
        foreach (var (left, right) in doors.Zip(doors.Skip(3)))
        {
            TowerRun.Put(TowerRun.Hero(0), left.Transform.Position + new Vector3(-1.5f, 0, -1.3f));
            TowerRun.Put(TowerRun.Hero(1), right.Transform.Position + new Vector3(1.5f, 0, -1.3f));
            Stage.Run(2.5f);
            var prompts = new[] { left, right }.SelectMany(static door => door.GetComponentsInChildren<WorldSpaceSpringReveal>())
                .Where(static prompt => prompt is { IsVisible: true, Name: "NeedSecondPlayerPrompt" }).ToList();
            // Without this count, the loop below would pass even if a prompt were missing.
            Assert.Equal(2, prompts.Count);
            foreach (var prompt in prompts)
            {
                var area = ((RectTransform)prompt.objectToReveal.Transform).ScreenRect;
                Assert.True(area.XMin > 0 && area.XMax < Screen.Width, $"{left.GameMode.Name} and {right.GameMode.Name}: {area}");
            }
        }
    }

    /// <summary>
    /// Player 1 is at the keyboard, and can also use the free pad. A friend can join with that pad, unless player 1 seems to have used it
    /// for some seconds.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2)]
    [InlineData(3, 1)]
    public void AFriendCanJoinWithAFreePadEvenAfterTryingItsStick(float seconds, int players)
    {
        var pad = Stage.Hands.Attach();
        Enter(players: 1, "town");
        Press(Key.D);
        Stage.Hands.PushLeftStick(pad, Vector2.Left);
        // After half a second the pad still counts as free, so holding South adds a second player.
        // After 3 seconds it counts as the first player's, and the same hold adds nobody.
        Stage.Run(seconds);
        Stage.Hands.PushLeftStick(pad, Vector2.Zero);
        Stage.Run(0.1f);
        Join(pad);
        Assert.Equal(players, PlayerManager.PlayerCount);
        // The last player has the pad in both cases. With 2 players that is the friend, and with 1
        // it is the first player.
        Assert.Equal(pad, PlayerManager.AllPlayers[^1].Input.AssignedDevice);
    }

    /// <summary>
    /// Two players are in the game, and a third person moves a free pad. In a level, the same pad controls the hero of a player at the
    /// keyboard.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnUnassignedPadMovesNeitherOfTwoHeroesInTheTown(bool areBothAtKeyboard)
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach()];
        Enter(players: 1, "town");
        Press(Key.D);
        if (areBothAtKeyboard) Join(Key.Return);
        else Join(pads[0]);
        Press(Key.Left);
        Stage.Run(1);
        Assert.Equal(0, CountHeroesPulledBy(pads[1]));
        // The first pad steers a hero only if the second player joined with it. If both are at the
        // keyboard, it is as free as the other pad.
        Assert.Equal(areBothAtKeyboard ? 0 : 1, CountHeroesPulledBy(pads[0]));

        // More players are added in the pause menu. A new player's pad can do that, too.
        Tap(GamepadControl.Start);
        var places = PlayerUIController.GetAllSelectedItems();
        Tap(GamepadControl.DPadDown);
        // One newly selected item shows that the unassigned pad has moved a cursor in the menu.
        Assert.Single(PlayerUIController.GetAllSelectedItems().Except(places));
        Tap(GamepadControl.Start);
        Assert.False(PauseMenu.IsPaused);
        // Having worked the menu must not give the pad a hero in the town.
        Assert.Equal(0, CountHeroesPulledBy(pads[1]));

        Enter(players: 2, TowerRun.SceneName);
        Assert.Equal(1, CountHeroesPulledBy(pads[1]));

        void Tap(GamepadControl control)
        {
            Stage.Hands.Tap(pads[1], control);
            Stage.Run(0.5f);
        }

        // Counts the players whose input reads as holding right while the pad's stick is pushed
        // that way. The stick is centered again and time passes, so that one count can't influence
        // the next.
        int CountHeroesPulledBy(Gamepad pad)
        {
            Stage.Hands.PushLeftStick(pad, Vector2.Right);
            Stage.Run(0.1f);
            var count = PlayerManager.AllPlayers.Count(static player => player.Input.HoldingRight());
            Stage.Hands.PushLeftStick(pad, Vector2.Zero);
            Stage.Run(0.1f);
            return count;
        }
    }

    /// <summary>The pause menu appears a moment after the players.</summary>
    [Fact]
    public void AThirdPadCanPauseOnceTheTownHasItsMenu()
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach(), Stage.Hands.Attach()];
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        // The two players take their pads one after the other, before the town is loaded. This
        // leaves the last pad without a player.
        foreach (var pad in pads[..2])
        {
            Stage.Hands.Tap(pad, GamepadControl.West);
            Stage.Run(0.1f);
        }
        SceneController.LoadScene("town");
        AwaitScene("town");
        while (!PauseMenu.HasInstance) PressStart();
        // The presses made before the menu existed must have no effect later, or the game would
        // pause by itself when the menu appears.
        Assert.False(PauseMenu.IsPaused);
        Stage.Run(1);
        PressStart();
        Assert.True(PauseMenu.IsPaused);

        // Only two frames pass for each press, so the loop keeps pressing until right before the
        // menu appears.
        void PressStart()
        {
            Stage.Hands.Tap(pads[2], GamepadControl.Start);
            Stage.Frame();
            Stage.Frame();
        }
    }

    /// <summary>
    /// There is also a fourth pad, which nobody uses. While the third pad works the menu, the signs still show the first player's own
    /// pad.
    /// </summary>
    [Fact]
    public void IfBothPlayersHavePadsAThirdPadCanAddItsPlayerInTheMenu()
    {
        var own = Stage.Hands.Attach();
        Enter(players: 1, "town");
        // Using the pad makes it the first player's own, so the next pad that is held adds a
        // friend.
        Stage.Hands.Tap(own, GamepadControl.West);
        Stage.Run(0.1f);
        Join(Stage.Hands.Attach());
        // This idle pad is attached before the one that works the menu. If the new player simply
        // got the first free pad, the last assertion would fail.
        Stage.Hands.Attach();
        var third = Stage.Hands.Attach(GamepadStyle.PlayStation5);
        Stage.Run(0.1f);
        foreach (var button in (GamepadControl[])[GamepadControl.Start, GamepadControl.DPadDown, GamepadControl.DPadDown])
        {
            Stage.Hands.Tap(third, button);
            Stage.Run(0.5f);
        }
        // The pad in use has another style than the first player's, so a switch to the last used
        // device would show here.
        Assert.Equal(EControllerType.Xbox360, First.Input.CurrentControllerType);
        Stage.Run(1);
        Stage.Hands.Tap(third, GamepadControl.South);
        Stage.WaitFor(static () => PlayerManager.PlayerCount == 3, 3);
        Assert.Equal(third, PlayerManager.AllPlayers[2].Input.AssignedDevice);
    }

    /// <summary>
    /// Until the friend has joined, the friend's key also belongs to the first player. Pressing it must not take the first player's pad
    /// away.
    /// </summary>
    [Fact]
    public void APadInUseStaysWhenAFriendJoinsAtTheKeyboard()
    {
        var pad = Stage.Hands.Attach();
        Enter(players: 1, "town");
        // The stick is used before any key, which makes the pad the first player's.
        Stage.Hands.PushLeftStick(pad, Vector2.Left);
        Stage.Run(0.5f);
        Stage.Hands.PushLeftStick(pad, Vector2.Zero);
        Join(Key.Return);
        Press(Key.Left);
        Stage.Run(0.1f);
        Stage.Hands.PushLeftStick(pad, Vector2.Right);
        Stage.Run(0.1f);
        // Pushing the stick must still steer the first player, and not the friend who has joined
        // at the keyboard.
        Assert.Equal([true, false], PlayerManager.AllPlayers.Select(static player => player.Input.HoldingRight()));
    }

    [Fact]
    public void EitherOfTwoCanDropOutAndComeBackButNobodyLeavesTheTownEmpty()
    {
        Enter(players: 2, "town");
        // A short press must not remove anyone, however long the wait after it.
        Press(Key.G);
        Stage.Run(1.2f);
        Assert.Equal([0, 1], PlayerIndices);
        DropOut(Key.G);
        Stage.Run(1.2f);
        Assert.Equal([1], PlayerIndices);
        DropOut(Key.K);
        Stage.Run(1.2f);
        Assert.Equal([1], PlayerIndices);

        // The remaining player has index 1. The one who joins takes the free index 0, so the list
        // is complete again.
        Join(Key.Return);
        Assert.Equal([0, 1], PlayerIndices);
        Assert.Equal(2, PlayerManager.NumberOfPlayersWithAliveVontels());
    }

    /// <summary>
    /// The second player can join without a menu. More players are added in the pause menu, and each player keeps their number.
    /// </summary>
    [Fact]
    public void AThirdPlayerIsToldHowToJoinAndCanRejoinAfterLeaving()
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach(GamepadStyle.PlayStation5)];
        Enter(players: 1, "town");
        Press(Key.D);
        Join(pads[0]);
        // The third sign stays hidden until another free pad is used.
        Assert.Equal(0, ThirdTag.TagGroup.Alpha);
        Stage.Hands.Tap(pads[1], GamepadControl.West);
        Stage.Run(0.1f);
        Assert.Equal(1, ThirdTag.TagGroup.Alpha);
        Assert.Contains("Play with three", ShownOnThirdTag());
        Stage.Run(9);
        Assert.Equal(0, ThirdTag.TagGroup.Alpha);

        // The only free pad goes to the third player, who then holds East on it to leave.
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(3, autoSpawnVontel: true);
        Stage.Run(0.1f);
        Stage.Hands.Tap(pads[1], GamepadControl.West);
        Stage.Hands.Hold(pads[1], GamepadControl.East);
        Stage.Run(1);
        Stage.Hands.Release(pads[1], GamepadControl.East);
        Stage.Run(1.5f);
        Assert.Equal([0, 1], PlayerIndices);
        Assert.Contains("Hold <button=Submit", ShownOnThirdTag());
        // Holding can't bring a new third player into the town, but one who was added in the menu
        // and has left can return this way with the same pad and index.
        Join(pads[1]);
        Assert.Equal([0, 1, 2], PlayerIndices);
        Assert.Equal(pads[1], PlayerManager.AllPlayers[2].Input.AssignedDevice);

        static string ShownOnThirdTag() => ThirdTag.GetComponentInChildren<Text>()!.Value;
    }

    private static PlayerJoinTag ThirdTag => Scenes.FindObject("Tag 3")!.RequireComponent<PlayerJoinTag>();

    [Fact]
    public void IfBothPlayersDropOutTogetherOneStays()
    {
        Enter(players: 2, "town");
        // No time passes between this hold and the one in DropOut, so both players ask to leave at
        // the same moment. Either of them may be the one who stays.
        Stage.Hands.Hold(Key.G);
        DropOut(Key.Comma);
        Stage.Run(2.5f);
        Assert.Single(PlayerIndices);
    }

    [Fact]
    public void APadLeftBehindSteersNobodyAndBringsItsPlayerBack()
    {
        Enter(players: 1, "town");
        Press(Key.D);
        var pad = Stage.Hands.Attach();
        Join(pad);
        Assert.Equal([0, 1], PlayerIndices);
        Stage.Hands.Hold(pad, GamepadControl.East);
        Stage.Run(1);
        Stage.Hands.Release(pad, GamepadControl.East);
        Stage.Run(1.5f);
        Assert.Equal([0], PlayerIndices);

        var x = TowerRun.Hero().Position.X;
        Stage.Hands.PushLeftStick(pad, Vector2.Right);
        // In this time, a free pad that had never had a player would go to the first player. This
        // pad must stay with the one who left, so the hero may move by 0.3 at most and a hold must
        // bring the player back.
        Stage.Run(3);
        Stage.Hands.PushLeftStick(pad, Vector2.Zero);
        Assert.InRange(TowerRun.Hero().Position.X, x - 0.3f, x + 0.3f);
        Join(pad);
        Assert.Equal([0, 1], PlayerIndices);
    }

    [Theory]
    [InlineData(Key.Return)]
    [InlineData(Key.K)]
    public void AKeyHeldThroughTheEndOfAPauseAddsOrRemovesNoPlayer(Key key)
    {
        Enter(players: 1, "town");
        Stage.Run(2);
        Press(Key.Escape);
        Stage.Run(1);
        Assert.True(PauseMenu.IsPaused);
        Stage.Hands.Hold(key);
        Stage.Run(0.6f);
        // Return may already have closed the menu. Escape is pressed only if the game is still
        // paused, since it would otherwise open the menu again.
        if (PauseMenu.IsPaused) Press(Key.Escape);
        Stage.WaitFor(() => !PauseMenu.IsPaused, 2);
        // The key is down for only a moment after the pause. The time for which it was held in the
        // menu must not count towards joining or leaving.
        Stage.Run(0.1f);
        Stage.Hands.Release(key);
        Stage.Run(1.5f);
        Assert.Equal([0], PlayerIndices);
    }

    /// <summary>Players often go on running when they have reached a door.</summary>
    [Fact]
    public void AHeroWhoRunsAgainstAWallStaysThere()
    {
        Enter(players: 1, "town");
        var hero = TowerRun.Hero();
        WalkToTheDoor(Key.W);
        var x = hero.Position.X;
        Stage.Hands.Hold(Key.W);
        Stage.Run(1);
        Press(Key.Space);
        Stage.Run(1);
        // The hero may slide along the wall by 0.6 at most, and must still be near enough to use
        // the door.
        Assert.InRange(hero.Position.X, x - 0.6f, x + 0.6f);
        Assert.Equal(["UsePrompt"], ShownPrompts);
    }

    [Fact]
    public void ABuildingWaitsForAllPlayersEvenForOneWhoIsDroppingOut()
    {
        Enter(players: 2, "town");
        WalkToTheDoor(Key.W);
        // The first player is alone at the door, so this press must not lead in.
        Press(Key.E);
        Assert.Equal(["NeedSecondPlayerPrompt"], ShownPrompts);
        Assert.Contains(Tower.GetComponentsInChildren<Text>(), static text => text.Value.Contains("<sprite=Person>2"));
        WalkToTheDoor(Key.Up);
        Assert.Equal(["UsePrompt"], ShownPrompts);

        DropOut(Key.Comma);
        // The second player is still leaving. The hero no longer counts as waiting at the door,
        // but the player is still in the game, so the building asks for them. Two seconds later
        // the player is gone and one hero is enough.
        Assert.Equal(["NeedSecondPlayerPrompt"], ShownPrompts);
        Stage.Run(2);
        Assert.Equal(["UsePrompt"], ShownPrompts);
        Assert.Equal("town", Scenes.Active.Name);
    }

    /// <summary>Objects in front of the buildings must not stop a hero who comes from a door.</summary>
    [Fact]
    public void NothingBlocksAHeroOnTheWayBetweenTwoDoorsInTown()
    {
        foreach (var story in new[] { "Branches", "Picket" })
            GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(StoryRun.Sequence(story));
        Enter(players: 1, "town");
        var hero = TowerRun.Hero();
        // Doors with a Z of 0 or less are on the other side of the street and are left out.
        var doors = Scenes.FindAll<ModeSelect>().Select(static door => door.Transform.Position).Where(static door => door.Z > 0)
            .OrderBy(static door => door.X).ToList();
        foreach (var (left, right) in doors.Zip(doors.Skip(1)))
            foreach (var (from, to, side, key) in new[] { (left, right, 1, Key.D), (right, left, -1, Key.A) })
            {
                // The hero starts a little to the side of the door that faces the goal, and then
                // walks up to the building fronts, so the way leads closely past whatever stands
                // there.
                TowerRun.Put(hero, from + new Vector3(0.8f * side, 0, -3));
                WalkToTheDoor(Key.W);
                Stage.Hands.Hold(key);
                // Multiplying by the side makes one test serve both directions. On the way left to
                // X = 5, a hero at 4.9 gives -0.1 * -1 = 0.1, which counts as past the door.
                Assert.True(Stage.RunUntil(() => (hero.Position.X - to.X) * side > 0, 4), $"From {from} to {to}: stuck at {hero.Position}");
                Stage.Hands.Release(key);
            }
    }

    [Fact]
    public void TheOldShopsAreGoneOnceNewBuildingsStandInTheirPlaces()
    {
        StoryRun.Begin("Branches", Stage.Run, players: 1);
        // This story is marked as seen while the other one plays. Its shop, Ties, therefore stays
        // until the town is loaded again, while the other three are gone when the playing story
        // ends.
        GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(StoryRun.Sequence("Picket"));
        Assert.NotNull(Scenes.FindObject("Coffee"));
        Stage.WaitFor(static () => !StoryMomentController.PlayingSequence, 30);
        Assert.All(["Coffee", "Boxes", "Naps"], static shop => Assert.Null(Scenes.FindObject(shop)));
        Assert.NotNull(Scenes.FindObject("Ties"));

        SceneController.LoadScene("town");
        Stage.Run(2);
        Assert.All(["Coffee", "Boxes", "Naps", "Ties"], static shop => Assert.Null(Scenes.FindObject(shop)));
    }

    [Fact]
    public void NoTallStreetFurnitureCanHideAHero()
    {
        Enter(players: 1, "town");
        var furniture = Scenes.FindAll<Model>().Where(static model => model.Transform.Root.Name == "Street").ToList();

        // Proves that the search finds street furniture at all. With an empty list, the next
        // assertion would pass without checking anything.
        Assert.Contains(furniture, static model => model.Name == "Fountain");
        // Forbids models higher than 2 that lie entirely within X from -29 to 25 and Z from -6 to
        // 4.
        Assert.DoesNotContain(furniture, static model =>
            model.Bounds.Max is { X: < 25, Y: > 2, Z: < 4 } && model.Bounds.Min is { X: > -29, Z: > -6 });
    }

    [Fact]
    public void TheFirstVisitsSpeechBubblesDoNotCoverTheTowersPrompt()
    {
        StoryRun.Begin("Vacancy", Stage.Run, players: 1);
        WalkToTheDoor(Key.W);
        Stage.WaitFor(static () => StoryRun.Bubbles.Any(), 5);
        Stage.Run(1);

        var camera = Camera.Main!;
        var words = StoryRun.Bubbles.Single().text.Bounds;
        var prompt = Tower.GetComponentsInChildren<WorldSpaceSpringReveal>().Single(static prompt => prompt.IsVisible);
        var area = ((RectTransform)prompt.objectToReveal.Transform).ScreenRect;
        // The right edge of the words is a fraction of the view and is turned into pixels to match
        // the prompt's area. On a screen 1000 pixels wide, 0.4 becomes 400, and the prompt has to
        // begin to the right of that.
        Assert.True(camera.WorldToViewportPoint(words.Max).X * Screen.Width < area.XMin, $"{words} covers {area}");
    }

    /// <summary>A friend in the town tells new players of a job. Once a player has won, the friend waves instead.</summary>
    [Fact]
    public void APlayerWhoHasWonIsNeverToldOfAJob()
    {
        StoryRun.Begin("Branches", Stage.Run, players: 1);
        // Return Visit must start on both visits, so having seen it once doesn't make way for
        // another story.
        for (var visit = 0; visit < 2; visit++)
        {
            Stage.WaitFor(static () => !StoryMomentController.PlayingSequence, 30);
            SceneController.LoadScene("town");
            Stage.WaitFor(static () => StoryRun.Playing == "Return Visit", 4);
        }
        // Return Visit has to end within this time, and no other story or speech bubble may follow
        // it.
        Stage.Run(3);
        Assert.False(StoryMomentController.PlayingSequence || StoryRun.Bubbles.Any());
    }

    /// <summary>
    /// The fields are given by name, so these strings must change together with the fields. A
    /// start-up building opens in the Exhibition build but not in the Normal one, and a building
    /// limited to Exhibition stays closed in Normal.
    /// </summary>
    [Theory]
    [InlineData("_isStartUpMode", true, EBuildMode.Normal, false)]
    [InlineData("_isStartUpMode", true, EBuildMode.Exhibition, true)]
    [InlineData("_buildModesToEnableIn", EBuildMode.Exhibition, EBuildMode.Normal, false)]
    public void TheBuildModeDecidesWhetherABuildingOpens(string field, object value, EBuildMode build, bool opens)
    {
        Saves.SkipIntro();
        GameSettings.AppInfo.BuildMode = build;
        Enter(players: 1, "town");
        var original = Tower.Transform.Root.GameObject;
        // The value is set on a fresh copy before another frame runs, because the building in the
        // scene is already in use. That one is destroyed, so that only the copy can answer at the
        // door.
        var copy = EngineObject.Instantiate(original).GetComponentInChildren<ModeSelect>()!;
        copy.Author(field, value);
        EngineObject.Destroy(original);
        WalkToTheDoor(Key.W);
        Press(Key.E);
        // RunUntil returns whether the scene was reached in time, so the same line can also check
        // that a building stays closed.
        Assert.Equal(opens, Stage.RunUntil(() => Scenes.Active.Name == "career", 2));
    }
}
