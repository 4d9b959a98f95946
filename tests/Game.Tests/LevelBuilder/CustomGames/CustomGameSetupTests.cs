/*
 * Tests the setup in which players build, edit and delete custom games, mostly by using its
 * buttons as a player would. OpenSetup loads the scene and gives a Founder, which works the
 * screens with one kind of device. A test that wants a certain game opened saves it and sets
 * CustomGameSetupUI.saveToLoad before this call. Results are read from Founder.Game, from the
 * words on the screen through Words, or from the saved files. After a restart or a cut-off the
 * stage is a new one, so a new Founder is needed to go on using the screens.
 */
using static CornerOffice.LevelBuilder.CustomFloorData;

namespace CornerOffice.Tests.LevelBuilder;

public sealed class CustomGameSetupTests : MenuTest
{
    /// <summary>
    /// Mouse and keyboard type a name with spaces and capitals, which is saved as "my company". Pad
    /// and finger pass null and take whatever name the setup offers, so the test reads the name
    /// from the only saved file.
    /// </summary>
    [Theory]
    [InlineData(FounderDevice.Mouse, "  My Company ")]
    [InlineData(FounderDevice.Keyboard, "  My Company ")]
    [InlineData(FounderDevice.Pad, null)]
    [InlineData(FounderDevice.Finger, null)]
    public void ACustomGameIsBuiltSavedLoadedAfterARestartEditedAndWon(FounderDevice device, string? typedName)
    {
        var founder = OpenSetup(device);
        founder.Found(typedName);
        founder.AwaitScreens();
        BuildThreeFloors(founder);
        founder.TurnTo("Play");
        founder.Click("Save And Play");
        AwaitScene("startup");
        var name = CustomGameManager.GetSavedGames().Single();
        if (typedName is not null) Assert.Equal("my company", name);

        // After this call nothing is left in memory, so what the setup shows next can only come
        // from the file.
        RestartWithFileOf(name);
        founder = OpenSetup(device);
        founder.Open("Edit");
        founder.AwaitScreens();
        // Three floors were added. The first was moved one kind forward, the second one kind back,
        // and the top one is the roof without anybody having chosen it.
        Assert.Equal([ECustomFloorType.DiscoFloors, ECustomFloorType.BasementBossSwole, ECustomFloorType.Rooftop], Types());
        // The wave was raised to two by "More", and one press of "Entrance" led to the left
        // window.
        Assert.Equivalent(new CustomWaveData("BasicEnemy", 2, SpawnLocationType.LeftWindow), Founder.Game.floors[0].waves.Single());
        Assert.Equal((1, "Dawn", false),
            (Founder.Game.difficultyLevel, Founder.Game.overrideColorProfileName, Founder.Game.addWaterCoolers));
        Assert.Equal(["Uppercut"], Founder.Game.excludedMoves);
        founder.TurnTo("Floors");
        founder.AddWave(2, "FatBoss");
        founder.TurnTo("Play");
        founder.Click("Save And Play");

        AwaitScene("startup");
        Stage.Run(1.5f);
        var abilities = PlayerManager.Main!.Abilities;
        // Only Kick was chosen in the setup. Punch is in the list of the running game as well and
        // comes first.
        Assert.Equal(["Punch", "Kick"], abilities.PrimaryMoveList!.Moves.Select(static slot => slot.CharacterMovementState!.Name));
        Assert.Equal(["Legwork"], abilities.Passives.Select(static passive => passive.Name));
        Assert.Equal("FatBoss", CustomGameManager.Game!.floors[1].waves.Single().enemyType);
        Climber.LeadAll();
        Stage.WaitFor(() => VictoryScreen.IsWon, 90);

        Stage.WaitFor(() => MenuHands.Selection is { } button && MenuHands.PathOf(button).Contains("Restructure"), 25);
        // The button can be selected before the menu listens to the player, and a press in between
        // would be lost.
        Stage.WaitFor(static () => PlayerManager.Main!.UIController.IsHeard, 3);
        founder.ClickInGame("Restructure");
        founder.AwaitScreens();
        Assert.Equal(name, Founder.Game.saveName);
    }

    [Fact]
    public void AnEmptyCustomGameCanBeEditedAndDeletedButNotPlayed()
    {
        // A new game has neither moves nor floors, so trying to play it must give both warnings.
        CustomGameManager.SaveCustomGameData(new() { saveName = "empty" });
        var founder = OpenSetup(FounderDevice.Keyboard);
        founder.Open("Play");
        founder.AwaitScreens();
        Assert.Equal("You haven't chosen any moves.\nYou haven't added any floors to your office building.\n", Words("Warnings/Words"));
        founder.Click("Noted");
        founder.Click("Coolers");
        founder.Back();
        // Time stands still while the setup shows its break.
        Assert.Equal(0, Time.Scale);
        Assert.StartsWith("Not saved yet.", Words("Break/Words"));
        founder.Click("Break/Leave");
        // Going back from the question about unsaved changes returns to the break and decides
        // nothing. That is why "Leave" has to be clicked a second time.
        founder.Back();
        founder.Click("Break/Leave");
        founder.Click("Unsaved/Discard");
        founder.AwaitScreens();

        founder.Open("Edit");
        founder.AwaitScreens();
        // Coolers are on by default and the click above removed them, so true means that the
        // change was really discarded.
        Assert.True(Founder.Game.addWaterCoolers);
        founder.Click("Coolers");
        founder.Back();
        founder.Click("Break/Leave");
        founder.Click("Unsaved/Keep");
        founder.AwaitScreens();

        founder.Open("Edit");
        founder.AwaitScreens();
        Assert.False(Founder.Game.addWaterCoolers);
        founder.Back();
        // Nothing was changed this time, so leaving goes straight out without the question.
        Assert.StartsWith("Everything is saved.", Words("Break/Words"));
        founder.Click("Break/Leave");
        founder.AwaitScreens();

        founder.Open("Edit");
        founder.AwaitScreens();
        founder.Click("Message");
        // A real key press sends the key and its letter, here done in two steps. While somebody
        // writes, E must not act as a command: the settings are still open and the message holds a
        // single "e".
        Stage.Hands.Tap(Key.E);
        Stage.Hands.Type("e");
        Stage.Run(0.3f);
        Assert.Equal("e", Assert.IsType<SettingsScreen>(CustomGameSetupUI.Instance.CurrentScreen).CustomGameData.victoryMessage);
        Assert.Contains("Done", Words("Writing Hint"));
        founder.Click("Wind Up");
        founder.Click("Shred");
        founder.AwaitScreens();
        Assert.Empty(CustomGameManager.GetSavedGames());
        // The last game is gone, so there is nothing left to play.
        Assert.False(Founder.Find("Menu/Play").RequireComponent<Button>().Interactable);
    }

    /// <summary>
    /// The text says how the session ends and also steers the test, which looks at its beginning
    /// and end. The second value is what the saved game must hold: false if the edit was kept, true
    /// if it was discarded.
    /// </summary>
    [Theory]
    [InlineData("the window closed", false)]
    [InlineData("the game cut off", false)]
    [InlineData("all progress deleted after the game was cut off", false)]
    [InlineData("discarded, and the game cut off", true)]
    public void EditsAreKeptUnlessTheyWereDiscarded(string end, bool hasCoolers)
    {
        CustomGameManager.SaveCustomGameData(new() { saveName = "mine" });
        var founder = OpenSetup(FounderDevice.Keyboard);
        founder.Open("Edit");
        founder.AwaitScreens();
        // A new custom game has water coolers. This click removes them.
        founder.Click("Coolers");
        // Gives the game a little over a second to put the edits aside. A cut-off leaves no chance
        // to do that at the end, unlike a closed window.
        if (end.EndsWith("cut off")) Stage.Run(1.1f);
        if (end.StartsWith("discarded"))
        {
            founder.Back();
            founder.Click("Break/Leave");
            founder.Click("Unsaved/Discard");
            founder.AwaitScreens();
        }
        if (end.EndsWith("cut off"))
        {
            // Replaces the stage as if the game had been killed, so nothing that usually happens
            // on quitting is done.
            Stage = Stage.CutOff();
            // The new stage has no files, so the original game is saved again. The discarded edits must not replace it.
            if (hasCoolers) CustomGameManager.SaveCustomGameData(new() { saveName = "mine" });
            // Deleting all progress must spare the edits that were put aside, because custom games
            // aren't progress.
            if (end.StartsWith("all progress deleted")) UnlockManager.DeleteAllProgress();
            // Opening the setup is what brings the edits back. Without a discard the new stage has
            // no file called "mine" until then, so the game loaded below must have been written
            // here.
            OpenSetup(FounderDevice.Keyboard);
        }
        else Application.Quit();
        Assert.Equal(hasCoolers, CustomGameManager.LoadCustomGameData("mine")!.addWaterCoolers);
    }

    [Fact]
    public void EditsThatCannotBeWrittenAreKeptAndReportedOnce()
    {
        CustomGameManager.SaveCustomGameData(new() { saveName = "mine" });
        var founder = OpenSetup(FounderDevice.Keyboard);
        founder.Open("Edit");
        founder.AwaitScreens();
        founder.Click("Coolers");
        Stage.Run(1.1f);

        Stage = Stage.CutOff();
        // The original is there again, so the rescued edits can't simply take its name. The setup
        // turns to "mine 2", which is why both names are blocked below.
        CustomGameManager.SaveCustomGameData(new() { saveName = "mine" });
        // Files are first written under these names, so folders with the same names keep the game from saving.
        string[] obstacles = ["mine.startup.new", "mine 2.startup.new"];
        foreach (var name in obstacles) Directory.CreateDirectory(Path.Combine(CustomGameManager.Folder, name));
        founder = OpenSetup(FounderDevice.Keyboard);
        Assert.Contains("The disk refused", Words("Warnings/Words"));
        founder.Back();
        founder.Open("Edit");
        founder.AwaitScreens();
        // Find throws when nothing has the given path, so this proves that the warning isn't shown
        // a second time.
        Assert.Throws<InvalidOperationException>(() => Words("Warnings/Words"));

        // With the folders out of the way the edits can be written at last. They must have
        // survived the failure in memory to arrive in "mine 2".
        foreach (var name in obstacles) Directory.Delete(Path.Combine(CustomGameManager.Folder, name));
        founder.Back();
        founder.Click("Break/Leave");
        founder.AwaitScreens();
        Assert.False(CustomGameManager.LoadCustomGameData("mine 2")!.addWaterCoolers);
    }

    [Theory]
    [InlineData(FounderDevice.Pad)]
    [InlineData(FounderDevice.Finger)]
    public void TextFieldsOpenTheOnScreenKeyboardForPadsAndFingers(FounderDevice device)
    {
        var founder = OpenSetup(device);
        founder.Click("Menu/Found");
        // TextInput.Area is set while the on-screen keyboard is open and null when it is closed,
        // as the check after signing shows.
        Assert.NotNull(TextInput.Area);
        Stage.Hands.Type("Mine");
        founder.Use("Sign Here", Key.Return, GamepadControl.South);
        founder.AwaitScreens();
        Assert.Null(TextInput.Area);

        founder.Click("Message");
        Assert.NotNull(TextInput.Area);
        Stage.Hands.Type("Well done");
        // The name is turned into small letters and the message keeps its capital. The message is
        // already in the game although nothing has confirmed it.
        Assert.Equal(("mine", "Well done"), (Founder.Game.saveName, Founder.Game.victoryMessage));
    }

    [Fact]
    public void TheSetupShowsTheButtonsOfTheLastUsedPad()
    {
        StartAtTitle();
        var pad = Stage.Hands.Attach();
        // This press makes the pad the last used device. The Founder below is made for a mouse but
        // only waits for the screens, so no mouse action changes that.
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.2f);
        SceneController.LoadScene(LevelInfo.NormalTowerStartup.GetFirstLoadScene());
        new Founder(Stage, FounderDevice.Mouse).AwaitScreens();

        var back = Founder.Find("Screens/Back").RequireComponentInChildren<Text>();
        Assert.Equal(ButtonCap.Of(GamepadControl.East, pad.Style), back.Layout.Glyphs[0].Picture);
    }

    [Fact]
    public void UnreadableFilesAndTakenNamesAreRefusedWithAMessage()
    {
        // The list of floors is never closed, so the file is found by its name but can't be read.
        SafeFile.Write(Path.Combine(CustomGameManager.Folder, "gift.startup"), "{ \"floors\": ["u8);
        var founder = OpenSetup(FounderDevice.Keyboard);
        founder.Open("Play");
        Assert.Contains("cannot be read", Words("Warnings/Words"));
        // Refusing the file reports exactly one error. It is expected, so the test takes it.
        Assert.Single(Stage.TakeErrors());
        founder.Back();
        founder.Back();
        Stage.Run(0.3f);

        // "Gift" becomes "gift" in small letters and meets the file above. A file that can't be
        // read still holds its name, or it would be overwritten.
        founder.Found("Gift");
        Assert.Contains("exists already", Words("Refusal"));
        founder.Use("Name Form/Suggest", Key.Tab, GamepadControl.North);
        Stage.Hands.Type("What?");
        founder.Use("Sign Here", Key.Return, GamepadControl.South);
        Assert.Contains("? \"", Words("Refusal"));

        // Typing after "Suggest" replaces the suggestion, as the final name holds nothing but the
        // typed words.
        founder.Use("Name Form/Suggest", Key.Tab, GamepadControl.North);
        Stage.Hands.Type("Acme Inc.");
        founder.Use("Sign Here", Key.Return, GamepadControl.South);
        founder.AwaitScreens();
        Assert.Equal("acme inc.", Founder.Game.saveName);
        // The game is in the list although nobody has saved it, so founding a game writes its file
        // at once.
        Assert.Contains("acme inc.", CustomGameManager.GetSavedGames());
    }

    [Fact]
    public void MovesAndWavesKeepTheirLimitsAndTheTopFloorIsTheRoof()
    {
        var game = Founder.Plan(ECustomFloorType.DiscoFloors, ECustomFloorType.FatBossRoom);
        game.playerMoves = ["Kick", "Gone", "Swing", "Kick", "Slap", "Slap", "Slap", "Slap"];
        game.playerPassives = ["Legwork"];
        game.floors[0].waves = [new("Gone", 1, default), new("Wait", 90, default), new("AxeEnemy", 1, default)];
        CustomGameManager.SaveCustomGameData(game);
        CustomGameSetupUI.saveToLoad = game.saveName;
        var founder = OpenSetup(FounderDevice.Keyboard);

        founder.TurnTo("Moves");
        // The list has no room for another move, so Uppercut is missing from the result below.
        founder.Click("Offered/Uppercut");
        // The unknown move "Gone" gets no card. The third card is therefore the second Kick, which
        // is at index 3 in the list, and a removal by the card's own index would hit Swing
        // instead.
        Founder.Find("Moves/Chosen").GetChild(2).RequireComponent<Button>().Click();
        Assert.Equal(["Kick", "Gone", "Swing", "Slap", "Slap", "Slap", "Slap"], Founder.Game.playerMoves);

        founder.TurnTo("Passives");
        // A passive can't be chosen and banned at once, so the ban also takes it from the starting
        // passives.
        founder.Use("Legwork/Ban", Key.X, GamepadControl.West);
        Assert.Equal((0, 1), (Founder.Game.playerPassives.Count, Founder.Game.excludedPassives.Count));

        founder.TurnTo("Floors");
        Assert.Equal("seconds", Words("Floor 1 Card/Seconds"));
        // The unknown wave has no card, so this is the lunch break of 90 seconds. When it is
        // turned into staff, the count must fall to the limit of 20.
        founder.Click("Floor 1 Card/wave-card");
        founder.Click("Hiring/BasicEnemy");
        Assert.Equivalent(new CustomWaveData("BasicEnemy", 20, default), Founder.Game.floors[0].waves[0]);
        founder.Use("Floor 1 Card/Remove", Key.X, GamepadControl.West);
        // The remaining wave has one enemy, and "Fewer" must not bring it to zero.
        founder.Use("Floor 1 Card/Fewer", Key.O, GamepadControl.LeftTrigger);
        Assert.Equivalent(new CustomWaveData("AxeEnemy", 1, default), Founder.Game.floors[0].waves.Single());
        founder.Click("Floor 2 Card/Demolish");
        Assert.Equal([ECustomFloorType.DiscoFloors, ECustomFloorType.Rooftop], Types());
        // Floor 2 is the roof this time. The disco floor is then on top and has to become the roof
        // itself.
        founder.Click("Floor 2 Card/Demolish");
        Assert.Equal([ECustomFloorType.Rooftop], Types());
    }

    /// <summary>
    /// The line at the bottom names no keys for waves where there are none, none for the kind of a roof, and none for the way in of a lunch
    /// break.
    /// </summary>
    [Fact]
    public void TheFloorPlanNamesOnlyKeysThatChangeWhatIsSelected()
    {
        var game = Founder.Plan();
        // Starts without any floor, not even a roof, so there is nothing that a key could change.
        game.floors.Clear();
        CustomGameManager.SaveCustomGameData(game);
        CustomGameSetupUI.saveToLoad = game.saveName;
        var founder = OpenSetup(FounderDevice.Keyboard);
        founder.TurnTo("Floors");
        Assert.Equal((false, false, false), NamedKeys());
        // The first floor is also the top one and thus a roof, whose kind is fixed. Only the
        // second call gives a floor below it whose kind can be changed.
        founder.Click("Add Floor");
        Assert.Equal((false, false, false), NamedKeys());
        founder.Click("Add Floor");
        founder.Click("Floor 1 Card/Add Wave");
        founder.Click("Hiring/BasicEnemy");
        Assert.Equal((true, true, true), NamedKeys());
        founder.Click("Floor 1 Card/wave-card");
        founder.Click("Hiring/Wait");
        Assert.Equal((true, true, false), NamedKeys());

        (bool kind, bool wave, bool entrance) NamedKeys()
        {
            // The hint follows the selection, so it needs a moment before it is read.
            Stage.Run(0.1f);
            var keys = Founder.Find("Floors/Hint").RequireComponent<Text>().Value;
            return (keys.Contains("Kind of floor"), keys.Contains("Remove wave"), keys.Contains("Way in"));
        }
    }

    [Fact]
    public void TheSelectedMoveIsDescribedAndUselessPassivesAreHidden()
    {
        var game = Founder.Plan();
        game.promotionType = CustomGamePromotionType.Floor;
        CustomGameManager.SaveCustomGameData(game);
        CustomGameSetupUI.saveToLoad = game.saveName;
        var founder = OpenSetup(FounderDevice.Keyboard);
        // While the page opens, its moves slide under the pointer. A pointer that rests must not select a move.
        Stage.Hands.PointAt(Founder.Find("Setup").ScreenRect.Center);
        Stage.Run(0.2f);
        founder.TurnTo("Moves");
        Stage.Run(0.3f);
        var screen = CustomGameSetupUI.Instance.ChooseMovesScreen;
        AssertDescribed();
        Stage.Hands.PointAt(Founder.Find("Offered/Uppercut").ScreenRect.Center);
        Stage.Run(0.1f);
        Assert.Equal("Uppercut", EventSystem.Selected!.Name);
        AssertDescribed();

        founder.TurnTo("Passives");
        var perks = CustomGameSetupUI.Instance.ChoosePassivesScreen.GetComponentsInChildren<CustomGamePassiveCard>();
        Assert.NotEmpty(perks);
        // These passives would do nothing in a custom game with promotions by floor, so the page
        // must not offer them.
        Assert.DoesNotContain(
            perks, static card => card.Passive is { basicTraining: true } or { pacifist: true } or { Name: "In The Flow" });

        void AssertDescribed()
        {
            // The text is looked up from the card that is selected now, so the same check works
            // before and after the pointer has moved.
            var description = EventSystem.Selected!.RequireComponent<CustomGameMoveCard>().Move.LocalisedDescription;
            Assert.Contains(screen.GetComponentsInChildren<Text>(), text => text.Value == description);
        }
    }

    [Fact]
    public void TheSummaryCountsOnlyWhatTheGameKnows()
    {
        var game = Founder.Plan();
        game.playerMoves = ["Kick", "Gone", "Swing"];
        game.playerPassives = ["Gone", "Legwork", "Conflict Avoidance"];
        game.floors[0].waves = [new("Gone", 5, default), new("BasicEnemy", 4, default), new("Wait", 9, default)];
        CustomGameManager.SaveCustomGameData(game);
        CustomGameSetupUI.saveToLoad = game.saveName;
        OpenSetup(FounderDevice.Keyboard).TurnTo("Play");
        // The four staff are the BasicEnemy wave alone, without the unknown wave and the break.
        // The two moves are Kick and Swing. The ones stand for the single floor and for Legwork,
        // as neither "Gone" nor "Conflict Avoidance" counts.
        Assert.Equal("1\n4\n2\n1", Words("Figures"));
    }

    [Fact]
    public void AChosenMoveReplacesAListFullOfUnknownMoves()
    {
        var game = Founder.Plan();
        // Unknown moves have no cards, so a player couldn't remove them. If they counted towards
        // the limit, no move could ever be chosen.
        game.playerMoves = [.. Enumerable.Repeat("Gone", CustomGameData.MaxMoves)];
        CustomGameManager.SaveCustomGameData(game);
        CustomGameSetupUI.saveToLoad = game.saveName;
        var founder = OpenSetup(FounderDevice.Mouse);
        founder.TurnTo("Moves");
        founder.Click("Offered/Kick");
        Assert.Equal(["Kick"], Founder.Game.playerMoves);
    }

    [Fact]
    public void TheSelectionStaysInSightOnFloorsTallerThanTheList()
    {
        var game = Founder.Plan(ECustomFloorType.Default);
        foreach (var floor in game.floors)
            floor.waves = [.. Enumerable.Range(0, MaxWaves).Select(_ => new CustomWaveData("Wait", 1, default))];
        CustomGameManager.SaveCustomGameData(game);
        CustomGameSetupUI.saveToLoad = game.saveName;
        OpenSetup(FounderDevice.Keyboard).TurnTo("Floors");

        // Twice as many steps up as down, so the way back goes past the starting point and ends at
        // the top button.
        foreach (var key in Enumerable.Repeat(Key.Down, 7).Concat(Enumerable.Repeat(Key.Up, 14)))
        {
            Stage.Hands.Tap(key);
            Stage.Run(0.3f);
            // The centre of the selected button must lie within the visible part of the list after
            // each single step, not just at the end.
            Assert.True(Founder.Find("Building").ScreenRect.Contains(((RectTransform)EventSystem.Selected!.Transform).ScreenRect.Center));
        }
        Assert.Equal("Add Floor", EventSystem.Selected!.Name);
    }

    [Fact]
    public void EveryMoveAndLookOnOfferIsKnownToTheTower()
    {
        // A move that is offered but missing from the tower's list would be chosen here and then
        // not be found when the game is played.
        Assert.Empty(ChooseMovesScreen.FindAllMoves(includeCombinedMoves: true).Concat(OfficeArchitype.Saitama.startingMoves)
            .Except(LevelInfo.NormalTowerStartup.allMoves));

        CustomGameManager.SaveCustomGameData(Founder.Plan());
        CustomGameSetupUI.saveToLoad = "test";
        OpenSetup(FounderDevice.Mouse);
        // The page with the looks isn't open, so its buttons have to be searched for among the
        // inactive ones too.
        var looks = Scenes.FindFirst<CustomVisualsScreen>()!.colorProfileListParent.GetComponentsInChildren<Button>(includeInactive: true);
        // Kept as plain names, because the buttons vanish with the setup when the game begins in
        // the next line.
        var names = looks.Select(static look => look.Name).ToList();
        Founder.Begin(Stage, Founder.Plan());
        Assert.NotEmpty(names);
        // The name is passed as the message too, so a failure tells which look is unknown.
        Assert.All(names, static name => Assert.True(ColorsController.Instance.TryTransitionToColorProfileWithName(name), name));
    }

    private static IEnumerable<ECustomFloorType> Types() => Founder.Game.floors.Select(static floor => floor.floorType);
    /// <summary>
    /// Throws if nothing has this path, which one test uses to show that a message is gone.
    /// </summary>
    private static string Words(string path) => Founder.Find(path).RequireComponent<Text>().Value;

    /// <summary>
    /// Builds the game that the first test later compares value by value, so a change here has to
    /// be repeated there. Use gets a button, a key and a pad control, and the Founder picks what
    /// fits its device.
    /// </summary>
    private static void BuildThreeFloors(Founder founder)
    {
        founder.Click("Competitive");
        founder.Click("Coolers");
        founder.TurnTo("Moves");
        founder.Click("Offered/Kick");
        founder.Use("Uppercut/Ban", Key.X, GamepadControl.West);
        founder.TurnTo("Passives");
        founder.Click("Legwork");
        founder.TurnTo("Floors");
        for (var i = 0; i < 3; i++) founder.Click("Add Floor");
        founder.Use("Floor 1 Card/Next Kind", Key.L, GamepadControl.RightStickRight);
        founder.Use("Floor 2 Card/Previous Kind", Key.K, GamepadControl.RightStickLeft);
        founder.AddWave(1, "BasicEnemy");
        founder.Use("Floor 1 Card/More", Key.P, GamepadControl.RightTrigger);
        founder.Use("Floor 1 Card/Entrance", Key.I, GamepadControl.North);
        founder.AddWave(3, "BigGuyEnemy");
        founder.TurnTo("Looks");
        founder.Click("One Light");
        founder.Click("Lights/Dawn");
    }

    /// <summary>
    /// Starts from the title and waits until the screens are ready, so callers can click at once.
    /// Which game opens is decided while the scene loads, so saveToLoad has to be set before.
    /// </summary>
    private Founder OpenSetup(FounderDevice device)
    {
        StartAtTitle();
        var founder = new Founder(Stage, device);
        SceneController.LoadScene(LevelInfo.NormalTowerStartup.GetFirstLoadScene());
        founder.AwaitScreens();
        return founder;
    }

    /// <summary>
    /// Restarts the game in a new stage. The folder of a new stage is empty, so the file of the custom game is copied to it.
    /// </summary>
    private void RestartWithFileOf(string name)
    {
        // The bytes must be read before the restart, because the same expression leads to the new
        // stage's folder afterwards.
        var bytes = File.ReadAllBytes(Path.Combine(CustomGameManager.Folder, name + ".startup"));
        Restart();
        SafeFile.Write(Path.Combine(CustomGameManager.Folder, name + ".startup"), bytes);
    }
}
