using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Meta;

public sealed class CareerScreenTests : GameTest
{
    private static LevelSaveData Progress => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
    private static ArchetypeScreenPlayerWrapper FirstPage => ArchetypeManager.Instance.playerWrappers[0];
    private static bool IsLeaving => Scenes.FindFirst<ArchetypeScreenTransition>()!.IsTransitioning;

    private static ArchetypeCard CardOf(OfficeArchitype archetype) =>
        Scenes.FindAll<ArchetypeCard>().Single(card => card.officeArchetype == archetype);

    private MenuHands Apply(int players = 1, MenuDevice device = MenuDevice.Keyboard)
    {
        var hands = new MenuHands(Stage, device);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        Enter(players, "career");
        return hands;
    }

    private MenuHands GoToCareers(int players = 1)
    {
        var hands = Apply(players);
        hands.Click("Exposure");
        hands.WaitFor("Listed");
        Stage.Run(0.8f);
        return hands;
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void EachDeviceCanChooseAnEarnedSalaryAndThenACareer(MenuDevice device)
    {
        Progress.SetMinimumWage(1);
        var hands = Apply(players: 1, device);
        hands.Click("Living Wage");
        Assert.Contains(Scenes.FindAll<Text>(), text => text.Value.StartsWith("Win here twice"));
        Assert.Equal(0, Progress.DifficultyLevel);
        hands.Click("Competitive");
        Assert.Equal(1, Progress.DifficultyLevel);
        hands.Click("Archetype Card: Jogger");
        Assert.Equal((OfficeArchitype.Jogger, true), (First.Abilities.Archetype, IsLeaving));
    }

    /// <summary>New runs are started again and again, with the same salary and career, so this way must be quick.</summary>
    [Fact]
    public void PressingFasterBringsPlayersToTheTowerSooner()
    {
        Assert.True(SecondsToTower(betweenPresses: 0.5f) < SecondsToTower(betweenPresses: 1.6f));

        float SecondsToTower(float betweenPresses)
        {
            PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
            Apply();
            var start = Time.RealNow;
            while (!Stage.RunUntil(static () => First.Abilities.HasArchetypeAssigned, betweenPresses)) Stage.Hands.Tap(Key.Space);
            return Time.RealNow - start;
        }
    }

    [Fact]
    public void APlayerWhoHammersKeepsNobodyElseFromGoingBack()
    {
        Apply(players: 2);
        for (var presses = 0; presses < 8; presses++) Press(Key.Backspace);
        Assert.False(AreYouSurePanel.Instance.IsShowing);
        Press(Key.Escape);
        Assert.True(AreYouSurePanel.Instance.IsShowing);
    }

    /// <summary>The first player holds a pad, so all keys are the second player's.</summary>
    [Fact]
    public void HammeringOnEscDoesNotLeadBack()
    {
        Apply(players: 2);
        var pad = Stage.Hands.Attach();
        First.Input.JoinWith(pad);
        PlayerInput.ChoosePadsToHear();
        Stage.Hands.Tap(pad, GamepadControl.West);
        Stage.Run(0.1f);
        for (var presses = 0; presses < 12; presses++) Press(Key.Escape);
        Assert.False(AreYouSurePanel.Instance.IsShowing);
        Stage.Run(0.4f);
        Press(Key.Escape);
        Assert.True(AreYouSurePanel.Instance.IsShowing);
    }

    [Fact]
    public void AHiredHeroFallsThroughTheHatchForGood()
    {
        GoToCareers().Click("Archetype Card: Jogger");
        var hero = Scenes.FindAll<CharacterMovement>().Single();
        Stage.WaitFor(IsBelowHatch, 2);
        while (hero != null)
        {
            Assert.True(IsBelowHatch());
            Stage.Run(0.05f);
        }

        bool IsBelowHatch() => hero.Position.Y < -1.5f;
    }

    /// <summary>
    /// An abandoned run has no review that could announce the career. Without a page of its own, the career would just appear among the
    /// cards.
    /// </summary>
    [Fact]
    public void ACareerUnlockedInAnAbandonedRunIsPresentedOnce()
    {
        var career = ScriptableEnum.GetValue<OfficeArchitype>("Task Dodger");
        var run = PlayedRun.UpTo(4);
        run.AwaitsReview = true;
        run.SetArchetypeUnlocked(2, career);
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);

        Apply().Click("Exposure");
        Stage.WaitFor(static () => UnlockScreen.Instance.continuePrompt.IsVisible, 6);
        Assert.Equal([career], UnlockScreen.Instance.GetComponentsInChildren<UnlockArchitypeUI>().Select(static page => page.archetype));
        Press(Key.Space);
        Stage.WaitFor(static () => MenuHands.Selection?.GetComponent<ArchetypeCard>() != null, 3);
        Assert.False(UnlockScreen.Instance.IsActive || First.Abilities.HasArchetypeAssigned);

        GoToCareers();
        Assert.False(UnlockScreen.Instance.IsActive);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void TheSalaryScreenSaysWhenOnlyOneSalaryCanBeChosen(int highestEarned, bool saysSo)
    {
        Progress.SetMinimumWage(highestEarned);
        Apply();
        Assert.Equal(saysSo, Scenes.FindAll<Text>().Any(static text => text.Value.EndsWith("as long as it is Exposure.")));
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void EveryDeviceHasAWayBackToTown(MenuDevice device)
    {
        var hands = Apply(players: 1, device);
        Stage.Run(2);
        if (device != MenuDevice.Mouse) hands.Press(device == MenuDevice.Pad ? EControl.Secondary : EControl.Pause);
        else ClickOnTheWayBack();
        AwaitScene("town");
    }

    [Fact]
    public void ClickingTheWayBackAsksForConfirmationIfThereAreTwoPlayers()
    {
        var hands = GoToCareers(players: 2);
        ClickOnTheWayBack();
        Stage.Run(1.5f);
        Assert.Equal(("career", true), (Scenes.Active.Name, AreYouSurePanel.Instance.IsShowing));
        hands.Click("Yes");
        AwaitScene("town");
    }

    /// <summary>The first player accepts the salary. The second one then presses "back", or does so at the same moment.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    public void AQuestionOnTheWayToTheCareersGivesEverybodyTheirCursorBack(float seconds)
    {
        Apply(players: 2);
        Stage.Run(3);
        Stage.Hands.Tap(Key.Space);
        Stage.Run(seconds);
        Press(Key.Backspace);
        Stage.Run(3);
        Assert.True(AreYouSurePanel.Instance.IsShowing);
        Press(Key.Backspace);
        Stage.Run(2);
        Assert.All(PlayerManager.AllPlayers, static player =>
            Assert.NotNull(player.UIController.CurrentSelection?.GetComponent<ArchetypeCard>()));
    }

    private void ClickOnTheWayBack()
    {
        Stage.Hands.PointAt(Scenes.FindFirst<CareerWayBack>()!.RequireComponent<RectTransform>().ScreenRect.Center);
        Stage.Run(0.1f);
        Stage.Hands.Tap(MouseControl.LeftButton);
    }

    [Fact]
    public void TheRunWaitsForTheSecondPlayerWhateverTheyPlayedBefore()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        PlayerManager.AllPlayers[1].Abilities.InitialiseForOfficeArchetype(OfficeArchitype.Jogger);
        GoToCareers(players: 2).Click("Archetype Card: Beef Cake");
        Press(Key.A);
        Assert.Equal((OfficeArchitype.BeefCake, false), (FirstPage.ArchetypeDisplaying, IsLeaving));
        Press(Key.Return);
        Assert.True(IsLeaving);
    }

    [Fact]
    public void EverybodySeesWhoHasDecidedEvenOnTheSameCard()
    {
        var hands = GoToCareers(players: 3);
        Assert.Equal([false, false, false], Signatures());
        hands.Press(EControl.Submit);
        Press(Key.Return);
        Assert.Equal([true, true, false], Signatures());
        Press(Key.Escape);
        Assert.Equal([false, true, false], Signatures());

        static IEnumerable<bool> Signatures() => ArchetypeManager.Instance.playerWrappers.Take(3)
            .Select(static page => page.GetComponentsInChildren<Text>().Any(static text => text.Value == "SIGNED"));
    }

    /// <summary>
    /// Two players have half a minute once the first has chosen. One of them presses something, and then has as long again. The other has
    /// selected a locked career, and so gets an unlocked one.
    /// </summary>
    [Fact]
    public void AnAbsentPlayerIsCalledAndThenGetsTheCareerShown()
    {
        GoToCareers(players: 3);
        var (second, third) = (PlayerManager.AllPlayers[1], PlayerManager.AllPlayers[2]);
        second.UIController.Select(CardOf(OfficeArchitype.Jogger).RequireComponent<Selectable>());
        third.UIController.Select(CardOf(OfficeArchitype.TaskDodger).RequireComponent<Selectable>());
        Stage.Run(40);
        Assert.Equal("", Call());

        Press(Key.Space);
        Stage.Run(22);
        Assert.StartsWith($"{second.Details.ColoredSign} {third.Details.ColoredSign}, need", Call());
        Press(Key.Left);
        Stage.Run(7);
        Assert.StartsWith($"{third.Details.ColoredSign}, need", Call());
        Assert.EndsWith("choose for you in 1", Call());
        Stage.Run(1);
        Assert.Equal((false, true), (second.Abilities.HasArchetypeAssigned, third.Abilities.Archetype!.unlockedAtStart));
        Assert.Equal("", Call());
        second.UIController.Select(CardOf(OfficeArchitype.Jogger).RequireComponent<Selectable>());
        Stage.WaitFor(static () => IsLeaving, 24);
        Assert.Equal(OfficeArchitype.Jogger, second.Abilities.Archetype);

        static string Call() => Scenes.FindFirst<RollCall>()!.RequireComponent<Text>().Value;
    }

    [Fact]
    public void AChoiceCanBeTakenBackWhileTheOtherStillLooks()
    {
        GoToCareers(players: 2).Click("Archetype Card: Beef Cake");
        var card = CardOf(OfficeArchitype.BeefCake);
        var chosenColor = card.backgroundImage.Color;
        Press(Key.Escape);
        Stage.Run(0.5f);
        Assert.Equal("career", Scenes.Active.Name);
        Assert.False(First.Abilities.HasArchetypeAssigned);
        Assert.NotEqual(chosenColor, card.backgroundImage.Color);

        Press(Key.A);
        Press(Key.Space);
        Assert.NotNull(First.Abilities.Archetype);
        Assert.NotEqual(OfficeArchitype.BeefCake, First.Abilities.Archetype);
        Press(Key.Return);
        Assert.True(IsLeaving);
    }

    /// <summary>The second player is at the keyboard, and the others hold pads. The third hasn't chosen yet.</summary>
    [Fact]
    public void EscTakesBackTheChoiceOfThePlayerAtTheKeyboard()
    {
        GoToCareers(players: 3);
        Gamepad?[] pads = [Stage.Hands.Attach(), null, Stage.Hands.Attach()];
        foreach (var (player, pad) in PlayerManager.AllPlayers.Zip(pads)) player.Input.JoinWith(pad);
        PlayerInput.ChoosePadsToHear();
        Stage.Hands.Tap(pads[0]!, GamepadControl.South);
        Press(Key.Return);
        Assert.Equal([true, true, false], PlayerManager.AllPlayers.Select(static player => player.Abilities.HasArchetypeAssigned));
        Press(Key.Escape);
        Assert.Equal([true, false, false], PlayerManager.AllPlayers.Select(static player => player.Abilities.HasArchetypeAssigned));
    }

    [Fact]
    public void APlayerWhoHasNotChosenCannotTakeTheOthersToTown()
    {
        var hands = GoToCareers(players: 2);
        var pad = Stage.Hands.Attach();
        PlayerManager.AllPlayers[1].Input.JoinWith(pad);
        PlayerInput.ChoosePadsToHear();
        hands.Click("Archetype Card: Beef Cake");
        Stage.Hands.Tap(pad, GamepadControl.East);
        Stage.Run(1);
        Assert.Equal(("career", OfficeArchitype.BeefCake), (Scenes.Active.Name, First.Abilities.Archetype));
        var chooseAgain = Scenes.FindAll<Text>().Single(static text => text.Value.EndsWith("Choose again"));
        Assert.Equal([First.Input.ControlSet], chooseAgain.Readers);

        Press(Key.Escape);
        Stage.Run(0.2f);
        Stage.Hands.Tap(pad, GamepadControl.East);
        Stage.Run(1.5f);
        Assert.Equal(("career", true), (Scenes.Active.Name, AreYouSurePanel.Instance.IsShowing));
        hands.Click("Yes");
        AwaitScene("town");
    }

    /// <summary>The next time that the player enters the tower, the career screen must follow, and not the job hunt again.</summary>
    [Fact]
    public void AfterASalaryOfferTheJobHuntIsOver()
    {
        Assert.Equal("job-hunt", LevelInfo.NormalTower.GetFirstLoadScene()!.SceneName);
        Apply();
        Assert.Equal("career", LevelInfo.NormalTower.GetFirstLoadScene()!.SceneName);
    }

    /// <summary>If the first player has left, the second one is the main player.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void OtherPlayersPagesNameTheMainPlayersSpecial(bool isFirstGone)
    {
        Progress.SetArchetypeUnlocked(OfficeArchitype.EgoManiac);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(3, autoSpawnVontel: false);
        PlayerManager.Instance.RemovePlayer(PlayerManager.AllPlayers[isFirstGone ? 0 : 2]);
        GoToCareers(players: 2);
        foreach (var player in PlayerManager.AllPlayers)
            ArchetypeManager.Instance.PlayerSelectedArchetype(player, OfficeArchitype.EgoManiac, archetypePrefix: "");
        var pages = ArchetypeManager.Instance.playerWrappers;
        Assert.All(pages.Take(2), static page => Assert.True(page.specialAbilitiesWrapper.ActiveInHierarchy));
        Assert.Contains(OfficeArchitype.EgoManiac.specialAbility!.LocalisedName, pages[0].specialAbilitiesDescription.Value);
        Assert.Contains($"if <sprite=Person>{(isFirstGone ? 2 : 1)} takes", pages[1].specialAbilitiesDescription.Value);
    }

    [Fact]
    public void APageSaysWhatTheMovesAndTheSpecialDo()
    {
        Progress.SetArchetypeUnlocked(OfficeArchitype.Handyman);
        GoToCareers();
        ArchetypeManager.Instance.PlayerSelectedArchetype(First, OfficeArchitype.Handyman, archetypePrefix: "");
        Assert.Contains("<b>Clean Slate</b> Slow time, shed staples", FirstPage.specialAbilitiesDescription.Value);
        Assert.Contains(FirstPage.GetComponentsInChildren<Text>(), static text => text.Value == "<b>Hard Reset</b> A hammer from above");
    }

    [Fact]
    public void ThePageOfACareerWithTwoAbilitiesDescribesBoth()
    {
        GoToCareers();
        LevelManager.SetLevelBeingLoaded(LevelInfo.RoroduzadFacility);
        FirstPage.Write(Assets.Find<OfficeArchitype>("Bad Secret Archetype")!);
        Assert.Contains("<b>Controlled Demolition</b> Pending", FirstPage.activePassiveDescription.Value);
        Assert.Contains("<b>Black Budget</b> A clap", FirstPage.activePassiveDescription.Value);
    }

    /// <summary>The meter slows time in careers without a special of their own. It comes with an expansion.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void APageNamesTheSlowMotionIfItsMeterWasBought(bool isBought)
    {
        if (isBought) Progress.SetExpansionPurchased(ExpansionData.TimeManagement);
        GoToCareers();
        ArchetypeManager.Instance.PlayerSelectedArchetype(First, Assets.Find<OfficeArchitype>("Beef Cake")!, archetypePrefix: "");
        Assert.Equal(isBought, FirstPage.specialAbilitiesWrapper.ActiveSelf);
        Assert.Equal(isBought, FirstPage.specialAbilitiesDescription.Value.Contains("<b>Me Time</b>"));
    }

    /// <summary>
    /// Neither the careers nor a page may hide a part of a hero, however long the page is, and even if the window gets another shape.
    /// </summary>
    [Theory]
    [InlineData("English", 1)]
    [InlineData("English", 2)]
    [InlineData("English", 2, true)]
    [InlineData("English", 4)]
    [InlineData("ChineseSimplified", 4)]
    public void EveryHeroIsSeenWhole(string language, int players, bool isWindowMadeNarrow = false)
    {
        Texts.Language = Stage.SystemLanguage = language;
        var careers = LevelInfo.NormalTower.archetypes;
        careers.ForEach(Progress.SetArchetypeUnlocked);
        GoToCareers(players);
        if (isWindowMadeNarrow) Screen.SetMode(Screen.Mode with { Width = Screen.Height * 4 / 3 }, fullScreen: false);
        foreach (var career in careers)
        {
            foreach (var player in PlayerManager.AllPlayers)
                ArchetypeManager.Instance.PlayerSelectedArchetype(player, career, archetypePrefix: "");
            Stage.Run(1);
            var covers = ArchetypeManager.Instance.playerWrappers.Take(players).Select(static page => page.RectTransform.ScreenRect)
                .Append(((RectTransform)ArchetypeManager.Instance.archetypeCardParent).ScreenRect).ToList();
            var limbs = Scenes.FindAll<Hero>().SelectMany(static hero => hero.GetComponentsInChildren<Rigidbody>())
                .Select(static limb => (Vector2)Camera.Main!.WorldToScreenPoint(limb.Position));
            Assert.All(limbs, limb => Assert.True(
                new Rect(0, 0, Screen.Width, Screen.Height).Contains(limb) && !covers.Exists(cover => cover.Contains(limb)), career.Name));
        }
    }

    [Fact]
    public void ALockedCareerSaysThatItIsLockedAndCannotBeChosen()
    {
        GoToCareers().Click("Archetype Card: Task Dodger");
        Assert.Equal(("Confidential", "Not unlocked yet"), (FirstPage.archetypeName.Value, FirstPage.archetypeDescription.Value));
        Assert.False(First.Abilities.HasArchetypeAssigned || IsLeaving);
    }

    [Fact]
    public void ALockedCareerSaysWhatUnlocksIt()
    {
        Progress.SetPromotionsReceived(2);
        GoToCareers();
        Assert.Equal("Promotions to go: 4", LockedCareer.Advise(OfficeArchitype.Handyman));
        Assert.Equal("Promotions to go: 16\nBig bosses to go: 1", LockedCareer.Advise(OfficeArchitype.TaskDodger));
        Assert.Equal("Comes with \"Hydration\", sold after a run.", LockedCareer.Advise(OfficeArchitype.Extrovert));
    }

    [Fact]
    public void TheTaskDodgersCardDodgesFiveTimesAndThenStays()
    {
        Progress.SetArchetypeUnlocked(OfficeArchitype.TaskDodger);
        GoToCareers();
        var card = CardOf(OfficeArchitype.TaskDodger);
        var stayed = new List<bool>();
        for (var visit = 0; visit < 6; visit++)
        {
            First.UIController.Select(card.RequireComponent<Selectable>());
            stayed.Add(MenuHands.Selection!.GameObject == card.GameObject);
            Assert.Equal((stayed[^1], stayed[^1]), (card.hasIncreased, FirstPage.ArchetypeDisplaying == card.officeArchetype));
            Assert.Equal(visit == 0, Scenes.FindAll<Text>().Any(static text => text.Value == "Not me!"));
        }
        Assert.Equal([false, false, false, false, false, true], stayed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheSecretCareerHasACardWhenItIsUnlocked(bool isUnlocked)
    {
        if (isUnlocked) Progress.SetArchetypeUnlocked(OfficeArchitype.Saitama);
        var hands = GoToCareers();
        Assert.Equal(isUnlocked, MenuHands.Find("Secret") != null);
        if (!isUnlocked) return;
        hands.Click("Secret");
        Assert.Equal(OfficeArchitype.Saitama, First.Abilities.Archetype);
    }

    [Theory]
    [InlineData(1, 375)]
    [InlineData(2, 375)]
    [InlineData(4, 190)]
    public void InASmallWindowPagesGrowAsFarAsTheirNeighboursAllow(int players, float minWidth)
    {
        Screen.SetSize(800, 600);
        GoToCareers(players);
        Stage.Run(0.1f);
        var pages = ArchetypeManager.Instance.playerWrappers.Take(players).Select(page => page.RectTransform.ScreenRect).ToList();
        Assert.All(pages, page => Assert.InRange(page.Width, minWidth, 800f / players));
        Assert.All(pages.Zip(pages.Skip(1)), pair => Assert.True(pair.First.Max.X <= pair.Second.Min.X));
    }

    [Theory]
    [InlineData(1, false, true)]
    [InlineData(1, true, false)]
    [InlineData(2, false, false)]
    public void OnlyASinglePlayerGetsTheNightmareAndOnlyOnce(int players, bool hasDreamt, bool dreams)
    {
        var tower = LevelInfo.NormalTower;
        var (nightmare, gameplay) = (tower.nightmareScene, tower.gameplayScene);
        (tower.nightmareScene, tower.gameplayScene) = (new("quit"), new("bare-floor"));
        try
        {
            if (hasDreamt) Progress.SetHaveHadLevelNightmare();
            GoToCareers(players);
            CardOf(OfficeArchitype.Jogger).OnClick();
            AwaitScene(dreams ? "quit" : "bare-floor");
        }
        finally
        {
            (tower.nightmareScene, tower.gameplayScene) = (nightmare, gameplay);
        }
    }
}
