using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Story;

/// <summary>
/// The start of a new game: a search for a job, an offer, and a page that asks for the name of the friend who referred the hero.
/// </summary>
public sealed class JobHuntTests : GameTest
{
    private static string? SavedName => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.FriendsName;
    private static TextField Field => Scenes.FindFirst<TextField>()!;

    private static string ShownPanel =>
        Scenes.FindAll<Text>().Single(text => text.Name == "Heading" && text.Transform.Root.Name == "Screen").Transform.Parent!.Name;

    [Fact]
    public void TheSearchFailsAtFortyPercentAndNoRefusalIsAccepted()
    {
        Enter(players: 1, "job-hunt");
        var percent = Scenes.FindAll<Text>().Single(text => text.Name == "Percent");
        Stage.WaitFor(() => ShownPanel == "Not Found", 4);
        Assert.Equal("40%", percent.Value);
        for (var presses = 0; presses < 3; presses++) Scenes.FindFirst<LoadingStory>()!.Continue();
        Assert.Equal("Instead", ShownPanel);
        Stage.Run(0.6f);
        Press(Key.Space);

        // "Yes" is the leftmost button, so the key for left does not move the cursor.
        Press(Key.A);
        Assert.StartsWith("Yes", MenuHands.Selection!.Transform.Parent!.Name);

        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        foreach (var answer in (string[])["Rent", "Parents"])
        {
            hands.Click("No");
            Assert.Equal(answer, ShownPanel);
            hands.Click("Reconsider");
        }
        hands.Click("No");
        Scenes.FindFirst<JobStory>()!.SelectNo();
        Assert.Equal("Taken As Yes", ShownPanel);
    }

    /// <summary>The second refusal brings a page with the button "Quit the game", which is in the same place as "No" was.</summary>
    [Fact]
    public void ADoubleClickOnNoDoesNotQuitTheGame()
    {
        Enter(players: 1, "job-hunt");
        Stage.WaitFor(() => ShownPanel == "Not Found", 4);
        var hands = new MenuHands(Stage, MenuDevice.Mouse);
        while (MenuHands.Find("No") == null) hands.Click(MenuHands.Selection!);
        hands.Click("No");
        hands.Click("Reconsider");
        hands.Click("No");
        Stage.Run(0.15f);
        Stage.Hands.Tap(MouseControl.LeftButton);
        Stage.Run(1);
        Assert.Equal(("job-hunt", "Parents"), (Scenes.Active.Name, ShownPanel));
    }

    [Fact]
    public void APlayerWhoGoesOnAloneSitsAtTheDesk()
    {
        Enter(players: 2, "town");
        PlayerManager.Instance.RemovePlayer(First);
        SceneController.LoadScene("job-hunt");
        Stage.Run(0.3f);
        var colors = Scenes.FindObject("Seeker")!.RequireComponent<CharacterColors>();
        Assert.Equal(GameSettings.Colors.GetPlayerColors(1).tieMaterial, colors.HeroTieMaterial);
    }

    [Fact]
    public void ATypedNameIsCutToEightLettersAndNeverReadAsMarkup()
    {
        PressOnToTheName(() => Press(Key.Return));
        Stage.Run(0.8f);
        Stage.Hands.Type("  ");
        Press(Key.Return);
        Assert.Null(SavedName);
        Stage.Run(1.5f);
        Assert.Matches("^[A-Z][a-z]+$", Field.Value);

        // Spaces do not replace the suggested name, but letters do.
        Stage.Hands.Type(" ");
        Assert.Matches("^[A-Z][a-z]+$", Field.Value);
        Stage.Hands.Type("<b>Jo</b>");
        Press(Key.Return);
        AwaitScene("first-day");
        Stage.Run(0.2f);
        Assert.Equal("<b>Jo</b", SavedName);
        var label = Scenes.FindFirst<FriendsNameText>()!.RequireComponent<TextMesh>();
        label.Text = "<b>JO";
        var width = label.Dimensions.X;
        label.Text = "JO";
        Assert.True(width > 1.5f * label.Dimensions.X, "The typed <b> was read as markup");
    }

    /// <summary>An impatient player presses Use, jump and Enter in turn, or any keys that are near the hands.</summary>
    [Theory]
    [InlineData("e")]
    [InlineData("fgeqmxcvbhu")]
    public void HammeringTheKeysEntersNoName(string letters)
    {
        var pressed = 0;
        PressOnToTheName(Hammer);
        for (var round = 0; round < 8; round++)
        {
            Hammer();
            Assert.Equal("", Field.Value);
        }
        Assert.Equal(("job-hunt", null), (Scenes.Active.Name, SavedName));

        Stage.Run(0.8f);
        Write("Eve");
        Press(Key.Return);
        AwaitScene("first-day");
        Assert.Equal("Eve", SavedName);

        void Hammer()
        {
            Write($"{letters[pressed++ % letters.Length]}");
            Press(Key.Space);
            Press(Key.Return);
        }
    }

    [Fact]
    public void HammeringOnlyEnterTakesASuggestedNameAfterAFewSeconds()
    {
        PressOnToTheName(() => Press(Key.Return));
        for (var presses = 0; presses < 30 && Scenes.Active.Name == "job-hunt"; presses++)
        {
            Press(Key.Return);
            Stage.Run(0.3f);
        }
        AwaitScene("first-day");
        Assert.NotNull(SavedName);
    }

    [Fact]
    public void APressThatBeginsWhileANameIsWrittenDoesNotAcceptTheName()
    {
        PressOnToTheName(() => Press(Key.Space));
        Stage.Run(1);
        Press(Key.Return);
        Stage.Hands.Hold(Key.Return);
        Stage.Run(2);
        Stage.Hands.Release(Key.Return);
        Stage.Run(0.5f);
        Assert.Equal(("job-hunt", null), (Scenes.Active.Name, SavedName));
        Assert.Matches("^[A-Z][a-z]+$", Field.Value);
        Press(Key.Return);
        AwaitScene("first-day");
    }

    /// <summary>
    /// The field is empty. The first click suggests a name, and the second must not confirm it, because nobody has seen it yet.
    /// </summary>
    [Fact]
    public void ADoubleClickConfirmsNoNameThatNobodyHasSeen()
    {
        PressOnToTheName(() => Press(Key.Space));
        Stage.Run(1);

        // The buttons only appear once the player uses the mouse.
        Stage.Hands.PointAt(Field.RectTransform.ScreenRect.Center);
        Stage.Run(0.2f);
        Stage.Hands.PointAt(MenuHands.Find("Accept")!.RectTransform.ScreenRect.Center);
        foreach (var pause in (float[])[0.3f, 1, 0])
        {
            Assert.Equal(("job-hunt", null), (Scenes.Active.Name, SavedName));
            Stage.Run(0.05f);
            Stage.Hands.Tap(MouseControl.LeftButton);
            Stage.Run(pause);
        }
        AwaitScene("first-day");
    }

    /// <summary>
    /// The player types the shortest possible name, or none. If there is none, Enter suggests a name, which can be accepted as soon as it
    /// is shown.
    /// </summary>
    [Theory]
    [InlineData("j", "^j$")]
    [InlineData("", "^[A-Z][a-z]+$")]
    public void EnterAcceptsANameAfterThePlayerHasSeenThePage(string typed, string saved)
    {
        PressOnToTheName(() => Press(Key.Space));
        Stage.Run(1);
        if (typed == "")
        {
            Press(Key.Return);
            Stage.Run(0.7f);
        }
        Write(typed);
        Press(Key.Return);
        AwaitScene("first-day");
        Assert.Matches(saved, SavedName);
    }

    [Fact]
    public void APadAlonePicksASuggestedName()
    {
        var pad = Stage.Hands.Attach();
        PressOnToTheName(() => Tap(pad, GamepadControl.South));
        Tap(pad, GamepadControl.South);
        Stage.Run(0.6f);
        Assert.True(Scenes.FindFirst<JobInputField>()!.GetComponentInChildren<WorldSpaceSpringReveal>()!.IsVisible);
        Assert.Null(SavedName);

        // These are more presses than there are suggestions.
        for (var presses = 0; presses < 12; presses++) Tap(pad, GamepadControl.East);
        Stage.Run(0.7f);
        var suggested = Field.Value;
        Tap(pad, GamepadControl.South);
        AwaitScene("first-day");
        Assert.Matches("^[A-Z][a-z]+$", suggested);
        Assert.Equal(suggested, SavedName);
    }

    /// <summary>
    /// One of two gamepads is disconnected, and its player presses a key by accident. The page still asks the player who has a gamepad.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheRemainingPadCanNameTheFriend(int lost)
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach()];
        PressOnToTheName(() => Tap(pads[0], GamepadControl.South), players: 2, () =>
        {
            foreach (var (player, pad) in PlayerManager.AllPlayers.Zip(pads)) player.Input.JoinWith(pad);
            PlayerInput.AssignControlSetsToPlayers();
            Tap(pads[1], GamepadControl.West);
        });
        Stage.Hands.Detach(pads[lost]);
        Stage.Run(0.5f);
        Press(lost == 0 ? Key.E : Key.M);
        Stage.Run(1);

        var prompt = Scenes.FindFirst<JobInputField>()!.GetComponentInChildren<WorldSpaceSpringReveal>()!;
        Assert.True(prompt.IsVisible);
        Assert.Equal(PlayerManager.AllPlayers[1 - lost].Input.ControlSet, prompt.GetComponentInChildren<Text>()!.Player);
        Tap(pads[1 - lost], GamepadControl.East);
        Stage.Run(1.5f);
        Assert.Matches("^[A-Z][a-z]+$", Field.Value);
        Tap(pads[1 - lost], GamepadControl.South);
        AwaitScene("first-day");
    }

    /// <summary>Both players hold pads, and the mouse lies on the table.</summary>
    [Fact]
    public void BumpingTheMouseTakesTheNameFromNobodysPad()
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach()];
        PressOnToTheName(() => Tap(pads[0], GamepadControl.South), players: 2, () =>
        {
            foreach (var (player, pad) in PlayerManager.AllPlayers.Zip(pads)) player.Input.JoinWith(pad);
            PlayerInput.AssignControlSetsToPlayers();
            Tap(pads[1], GamepadControl.West);
        });
        Stage.Hands.PointAt(new(300, 300));
        Stage.Run(1);
        Assert.Null(MenuHands.Find("Pointer Buttons"));
        Tap(pads[1], GamepadControl.East);
        Stage.Run(1.5f);
        Assert.Matches("^[A-Z][a-z]+$", Field.Value);
        Tap(pads[1], GamepadControl.South);
        AwaitScene("first-day");
    }

    /// <summary>One player keeps pressing a button on a pad, while the other reads, and then types.</summary>
    [Fact]
    public void APlayerCannotSkipAPageThatAnotherStillReads()
    {
        var pad = Stage.Hands.Attach();
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        Enter(players: 2, "job-hunt");
        foreach (var (player, device) in PlayerManager.AllPlayers.Zip((Gamepad?[])[null, pad])) player.Input.JoinWith(device);
        PlayerInput.AssignControlSetsToPlayers();
        Stage.WaitFor(() => ShownPanel == "Not Found", 4);
        for (var presses = 0; presses < 12; presses++) Tap(pad, GamepadControl.South);
        Assert.Equal("Not Found", ShownPanel);

        Stage.WaitFor(() => PressesOnTo("Referral"), 60);
        Stage.Run(1);
        Write("Eve");
        foreach (var button in (GamepadControl[])[GamepadControl.East, GamepadControl.South]) Tap(pad, button);
        Assert.Equal(("job-hunt", "Eve"), (Scenes.Active.Name, Field.Value));
        Press(Key.Return);
        AwaitScene("first-day");

        bool PressesOnTo(string panel)
        {
            Stage.Run(0.5f);
            if (ShownPanel != panel) Tap(pad, GamepadControl.South);
            return ShownPanel == panel;
        }
    }

    /// <summary>
    /// The page asks for Enter, which is also one of the second player's keys. Pressing it must not switch that player from the gamepad
    /// to the keyboard.
    /// </summary>
    [Fact]
    public void TypingTheNameTakesNobodysPad()
    {
        Gamepad[] pads = [Stage.Hands.Attach(), Stage.Hands.Attach()];
        PressOnToTheName(() => Press(Key.Space), players: 3, () =>
        {
            foreach (var (player, pad) in PlayerManager.AllPlayers.Zip([null, .. pads])) player.Input.JoinWith(pad);
            PlayerInput.AssignControlSetsToPlayers();
            foreach (var pad in pads) Tap(pad, GamepadControl.West);
        });
        Stage.Run(0.6f);
        Stage.Hands.Type("Kim");
        Press(Key.Return);
        AwaitScene("first-day");
        PlayerInput.AssignControlSetsToPlayers();
        Assert.Equal([null, .. pads], PlayerManager.AllPlayers.Select(player => player.Input.AssignedDevice));
    }

    /// <summary>Types the letters one by one, as fast as a person.</summary>
    private void Write(string letters)
    {
        foreach (var letter in letters)
        {
            Stage.Hands.Type($"{letter}");
            Press(Enum.Parse<Key>($"{letter}", ignoreCase: true));
        }
    }

    private void Tap(Gamepad pad, GamepadControl button)
    {
        Stage.Hands.Tap(pad, button);
        Stage.Run(0.15f);
    }

    private void PressOnToTheName(Action submit, int players = 1, Action? begin = null)
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        Enter(players, "job-hunt");
        begin?.Invoke();
        for (var presses = 0; presses < 40 && ShownPanel != "Referral"; presses++)
        {
            Stage.Run(0.4f);
            submit();
        }
        Assert.Equal("Referral", ShownPanel);
    }
}
