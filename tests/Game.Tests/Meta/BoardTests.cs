using static CornerOffice.Meta.EExpansionUnlockState;

namespace CornerOffice.Tests.Meta;

/// <summary>Tests of the board for expansions and of the stock exchange, in their scene.</summary>
public sealed class BoardTests : IDisposable
{
    private readonly Stage _stage = new();

    public BoardTests()
    {
        Scenes.Load("persistent");
        _stage.Run(0.2f);
    }

    private static MainGameData Save => GameSaveDataController.Current!;
    private static MainGameData Stored => PlayerPrefs.GetObj<MainGameData>(GameSaveDataController.MainSaveKey, null)!;
    private static LevelSaveData Tower => Save.GetLevelData(LevelInfo.NormalTower)!;
    private static ExpansionScreenController Board => Scenes.FindFirst<ExpansionScreenController>()!;
    private static string PointsLeft => Board.Transform.Find("Proposal/Points Left")!.RequireComponent<Text>().Value;
    private static string Details => Board.Transform.Find("Proposal/Page/Details")!.RequireComponent<Text>().Value;

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void OnlyUnlockedAffordableExpansionsCanBeBought(MenuDevice device)
    {
        var hands = new MenuHands(_stage, device);
        Save.OwnedExpansionPoints = 2;
        Open();
        var (accounts, rounding) = (Card(ExpansionData.AccountsDepartment), Card(ExpansionData.CreativeAccounting));

        hands.Click(rounding.buttonSelectable);
        Assert.Equal((isLocked, "Not approved until the company has <b>Accounts</b>."), (rounding.CurrentState, Details));
        hands.Click(accounts.buttonSelectable);
        hands.Click(accounts.buttonSelectable);
        hands.Click(rounding.buttonSelectable);

        Assert.EndsWith("<b>1</b> more point needed: your next runs earn it.", Details);
        Assert.Equal((isPurchased, isUnlocked, 1), (accounts.CurrentState, rounding.CurrentState, Stored.OwnedExpansionPoints));
        Assert.Equal([ExpansionData.AccountsDepartment], Stored.GetLevelData(LevelInfo.NormalTower)!.PurchasedExpansions);
        Assert.Equal("Points you could still spend: 1", PointsLeft);
        hands.Click("Back");
        _stage.WaitFor(() => Scenes.Active.Name == "career", 3);
    }

    /// <summary>The player may still be pressing the key that closed the previous page, such as the stock exchange.</summary>
    [Fact]
    public void PressingEscapeRepeatedlyDoesNotLeaveTheBoard()
    {
        SceneController.LoadScene("board");
        while (MenuHands.Selection == null) Press();
        for (var press = 0; press < 6; press++) Press();
        Assert.True(Scenes.Active.Name == "board" && Board.IsVisible);
        _stage.Run(1.4f);
        Press();
        _stage.WaitFor(static () => Scenes.Active.Name == "career", 3);

        void Press()
        {
            _stage.Hands.Tap(Key.Escape);
            _stage.Run(0.3f);
        }
    }

    /// <summary>The button <c>Back</c> is between the last card and the first.</summary>
    [Fact]
    public void TheCursorWrapsAroundInTheBoardsLowestRow()
    {
        Open();
        var (first, last) = (Card(ExpansionData.WaterCoolers).buttonSelectable, Card(ExpansionData.TimeManagement).buttonSelectable);
        var cursor = PlayerManager.Main!.UIController;
        cursor.SetFocus(first);
        Move(Key.A, Key.A);
        Assert.Same(last, cursor.CurrentSelection);
        Move(Key.D, Key.D);
        Assert.Same(first, cursor.CurrentSelection);

        void Move(params Key[] keys)
        {
            foreach (var key in keys)
            {
                _stage.Hands.Tap(key);
                _stage.Run(0.3f);
            }
        }
    }

    [Fact]
    public void EachPlayerReadsTheirOwnPageAndSpendsSharedPoints()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        Save.OwnedExpansionPoints = 1;
        Open();
        PlayerManager.Main!.UIController.SetFocus(Card(ExpansionData.Cafeteria).buttonSelectable);
        PlayerManager.AllPlayers[1].UIController.SetFocus(Card(ExpansionData.Overtime).buttonSelectable);
        Assert.Contains("There is no such thing", TextsOf(0));
        Assert.Contains("Survive a last blow", TextsOf(1));

        _stage.Run(0.6f);
        _stage.Hands.Tap(Key.Return);
        _stage.Run(0.1f);
        Assert.Equal([ExpansionData.Overtime], Tower.PurchasedExpansions);
        Assert.Contains("There is no such thing", TextsOf(0));

        static string TextsOf(int player) =>
            string.Join(
                '\n', Board.PageOf(PlayerManager.AllPlayers[player]).GetComponentsInChildren<Text>().Select(static text => text.Value));
    }

    /// <summary>While the cursor is on the button that leaves the board, the page still describes the last card.</summary>
    [Fact]
    public void ThePageNamesTheKeyOnlyWhileItBuysTheCard()
    {
        Save.OwnedExpansionPoints = 1;
        Open();
        var (accounts, rounding) = (Card(ExpansionData.AccountsDepartment), Card(ExpansionData.CreativeAccounting));
        Assert.True(NamesKeyOn(accounts.buttonSelectable));
        Assert.False(NamesKeyOn(rounding.buttonSelectable));
        Assert.True(NamesKeyOn(accounts.buttonSelectable));
        Assert.False(NamesKeyOn(MenuHands.Find("Back")!));
        Save.OwnedExpansionPoints = 0;
        Assert.False(NamesKeyOn(accounts.buttonSelectable));

        bool NamesKeyOn(Selectable place)
        {
            PlayerManager.Main!.UIController.SetFocus(place);
            _stage.Run(0.1f);
            return Board.PageOf(PlayerManager.Main).Transform.Find("Buy Hint")!.GameObject.ActiveSelf;
        }
    }

    [Fact]
    public void LeavingTheBoardAsksIfOtherPlayersCouldStillBuy()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        Save.OwnedExpansionPoints = 1;
        Open();
        var hands = new MenuHands(_stage, MenuDevice.Keyboard);
        hands.Press(EControl.Pause);
        hands.Click("No");
        _stage.Run(1);
        Assert.Equal(("board", true), (Scenes.Active.Name, Board.IsVisible));
        hands.Press(EControl.Pause);
        hands.Click("Yes");
        _stage.WaitFor(() => Scenes.Active.Name == "career", 3);
    }

    [Fact]
    public void LeavingTheBoardAsksNothingIfNobodyCanBuy()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        Open();
        _stage.Hands.Tap(Key.Escape);
        _stage.WaitFor(static () => Scenes.Active.Name == "career", 3);
    }

    [Fact]
    public void AfterTheUnlockScreenEachCursorIsWhereItWas()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        Open();
        Selectable[] places =
            [Card(ExpansionData.AccountsDepartment).buttonSelectable, Card(ExpansionData.CreativeAccounting).buttonSelectable];
        foreach (var (player, place) in PlayerManager.AllPlayers.Zip(places)) player.UIController.SetFocus(place);
        Board.OnArchetypesUnlocked([LevelInfo.NormalTower.archetypes[0]]);
        _stage.WaitFor(() => UnlockScreen.Instance.continuePrompt.IsVisible, 10);
        UnlockScreen.Instance.Hide();
        _stage.WaitFor(() => !UnlockScreen.Instance.IsActive, 3);
        Assert.Equal(places, PlayerManager.AllPlayers.Select(static player => player.UIController.CurrentSelection));
    }

    [Fact]
    public void EveryOfferedExpansionCanBeReachedAndBought()
    {
        var hands = new MenuHands(_stage, MenuDevice.Pad);
        Save.OwnedExpansionPoints = 100;
        for (var wins = 0; wins < 3; wins++) Tower.SetRunCompleted();
        Tower.LastTimesCompletedDisplayed = 3;
        Open();

        var offered = LevelInfo.NormalTower.expansions.FindAll(expansion => !expansion.isGameModeExpansion);
        foreach (var expansion in offered)
        {
            hands.Click(Card(expansion).buttonSelectable);
            if (expansion.archetypesToUnlock.Length == 0) continue;
            Assert.True(_stage.RunUntil(() => UnlockScreen.Instance.IsActive, 3), "The career of the expansion is not presented");
            for (var presses = 0; presses < 40 && UnlockScreen.Instance.IsActive; presses++)
            {
                _stage.Run(0.5f);
                if (UnlockScreen.Instance.IsActive) hands.Press(EControl.Submit);
            }
        }

        Assert.Equal(offered, Tower.PurchasedExpansions);
        Assert.Equal("", PointsLeft);
        Assert.StartsWith("Points to spare", Board.Transform.Find("Proposal/Points Label")!.RequireComponent<Text>().Value);
        Assert.Equal(LevelInfo.NormalTower.expansions.Count, Board.GetComponentsInChildren<ExpansionUnlockButton>().Count());
    }

    [Fact]
    public void TheBoardShowsTheFirstLockBreakOnlyOnceAndLeadsToTown()
    {
        var hands = new MenuHands(_stage, MenuDevice.Keyboard);
        Tower.SetRunCompleted();
        Assert.InRange(Open(), 3, 6);
        Assert.Equal(2, Board.GetComponentsInChildren<ExpansionScreenLock>().Count());
        hands.GoTo(Card(ExpansionData.LobbyingFirm).buttonSelectable);
        Assert.Contains("<b>2</b> more times", Details);

        hands.Press(EControl.Pause);
        _stage.WaitFor(() => Scenes.Active.Name == "town", 3);
        Assert.Equal(1, Stored.GetLevelData(LevelInfo.NormalTower)!.LastTimesCompletedDisplayed);
        Assert.InRange(Open(), 0, 1);
        Assert.Equal(2, Board.GetComponentsInChildren<ExpansionScreenLock>().Count());
    }

    /// <summary>
    /// A story can force players to buy expansions, which the board then buys by itself. The second expansion here isn't bought, because it
    /// needs three victories.
    /// </summary>
    [Fact]
    public void ForcedExpansionsAreBoughtOneAfterTheOtherEachWithItsCareers()
    {
        ExpansionData[] forced = [ExpansionData.Overtime, ExpansionData.LobbyingFirm, ExpansionData.AccountsDepartment];
        var careers = ScriptableEnum.GetValues<OfficeArchitype>().Where(career => !career.unlockedAtStart).Take(3).ToArray();
        var authored = Array.ConvertAll(forced, expansion => expansion.archetypesToUnlock);
        try
        {
            forced[0].archetypesToUnlock = careers[..2];
            forced[2].archetypesToUnlock = careers[2..];
            foreach (var expansion in forced) Tower.SetExpansionForcedToBuy(expansion);
            Save.OwnedExpansionPoints = 9;
            SceneController.LoadScene("board");

            _stage.Run(10);
            Assert.Equal([forced[0]], Tower.PurchasedExpansions);
            for (var pages = 0; pages < 3; pages++)
            {
                _stage.WaitFor(() => UnlockScreen.Instance.continuePrompt.IsVisible, 10);
                _stage.Hands.Tap(Key.Space);
                _stage.Run(0.1f);
            }
            _stage.WaitFor(() => Board.thisGroup.Interactable, 1);
            Assert.Equal([forced[0], forced[2]], Tower.PurchasedExpansions);
            Assert.All(careers, career => Assert.True(Stored.GetLevelData(LevelInfo.NormalTower)!.HasArchetypeUnlocked(career)));
        }
        finally
        {
            foreach (var (expansion, before) in forced.Zip(authored)) expansion.archetypesToUnlock = before;
        }
    }

    /// <summary>The players have signed a contract, so they come from the stock exchange, and its page was in front of the board.</summary>
    [Fact]
    public void PlayersSeeAndCanReadWhatTheBoardBuysForThem()
    {
        Save.StockMarketUnlocked = true;
        Save.StockExchangeState.Companies.Add(new("OK", 0));
        Tower.SetRunCompleted();
        Tower.SetExpansionForcedToBuy(ExpansionData.InternPit);
        SceneController.LoadScene("board");
        _stage.WaitFor(static () => MenuHands.Find("Leave Market") != null, 10);
        new MenuHands(_stage, MenuDevice.Mouse).Click("Leave Market");
        _stage.WaitFor(static () => ScreenTransitionOverlay.Instance.IsBlackScreen, 10);
        _stage.Run(1.2f);

        var card = Card(ExpansionData.InternPit);
        var hole = ScreenTransitionOverlay.Instance.GetComponentInChildren<ScreenHole>()!.RectTransform;
        Assert.True(Vector2.Distance(card.RectTransform.ScreenRect.Center, hole.ScreenRect.Center) < 2);
        Assert.True(IsShown(card));
        Assert.StartsWith("Interns", Details);
    }

    [Fact]
    public void TheBoardShowsBothCursorsOrElseTheOneThatMovedLast()
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        for (var wins = 0; wins < 3; wins++) Tower.SetRunCompleted();
        Tower.LastTimesCompletedDisplayed = 3;
        Open();
        Assert.Equal((true, true), PressAndLook(Key.W, times: 2));
        Assert.Equal((true, false), PressAndLook(Key.W, times: 3));
        Assert.Equal((false, true), PressAndLook(Key.Up, times: 1));
        Assert.Equal((true, true), PressAndLook(Key.Up, times: 2));

        (bool first, bool second) PressAndLook(Key key, int times)
        {
            for (var press = 0; press < times; press++)
            {
                _stage.Hands.Tap(key);
                _stage.Run(0.1f);
            }
            _stage.Run(1);
            return (IsShown(CursorOf(0)), IsShown(CursorOf(1)));
        }

        static Selectable CursorOf(int player) => PlayerManager.AllPlayers[player].UIController.CurrentSelection!;
    }

    /// <summary>The first attempt to register is refused, because the name is empty. A name has six characters at most.</summary>
    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void TheCompanyIsNamedAndTheMarketMovesOncePerVisit(MenuDevice device)
    {
        var hands = new MenuHands(_stage, device);
        Save.StockMarketUnlocked = true;
        Save.OwnedMetaCurrency = 1000;
        Save.StockExchangeState.CashEarnedToAnimate = 350;
        SceneController.LoadScene("board");
        _stage.Run(1.5f);

        Register();
        Assert.DoesNotContain(Stored.StockExchangeState.Companies, company => company.IsPlayerCompany);
        if (device == MenuDevice.Keyboard) TypeOverSuggestion("ASAP OK");
        else if (device == MenuDevice.Pad) hands.Press(EControl.Secondary);
        else ClickWithoutCursor("Suggest");

        // A suggested name can't be registered before it is written in full.
        if (device != MenuDevice.Keyboard)
        {
            Register();
            Assert.DoesNotContain(Stored.StockExchangeState.Companies, company => company.IsPlayerCompany);
            _stage.Run(1.5f);
        }
        Register();
        _stage.Run(1);
        if (device == MenuDevice.Mouse) ClickWithoutCursor("Skip Market");
        else hands.Press(EControl.Submit);
        _stage.Run(0.5f);
        Assert.Equal(1, Stored.StockExchangeState.TimesIterated);
        hands.Click("Leave Market");
        _stage.Run(2);
        hands.Click("Stocks");
        hands.WaitFor("Leave Market");

        var market = Stored.StockExchangeState;
        var own = Assert.Single(market.Companies, company => company.IsPlayerCompany);
        Assert.Equal((1000, 350, 0, 1),
            (own.CompanyWealth, own.LastChange, market.CashEarnedToAnimate, Save.StockExchangeState.TimesIterated));
        string[] names = device == MenuDevice.Keyboard ? ["ASAP O"] : [.. Suggestions()];
        Assert.Contains(own.PlayerCompanyAbbreviation, names);
        var rows = Scenes.FindAll<StockExchangeRankingListItem>().OrderBy(row => row.Transform.SiblingIndex).ToList();
        Assert.Equal(market.Companies.Select(company => company.CompanyWealth).OrderDescending(),
            rows.Select(row => row.AssociatedData.CompanyWealth));

        void Register()
        {
            if (device == MenuDevice.Keyboard) _stage.Hands.Tap(Key.Return);
            else if (device == MenuDevice.Pad) hands.Press(EControl.Submit);
            else ClickWithoutCursor("Register");
            _stage.Run(0.1f);
        }

        static IEnumerable<string> Suggestions() =>
            StockExchangeRankingScreen.Instance.autoGenNames.Select(static name => name.Localise());

        void TypeOverSuggestion(string name)
        {
            var exchange = StockExchangeRankingScreen.Instance;
            _stage.Hands.Tap(Key.Tab);
            _stage.WaitFor(() => Suggestions().Contains(exchange.nameInput.Value), 2);
            _stage.Run(0.5f);
            _stage.Hands.Type(name);
        }
    }

    /// <summary>
    /// One of two gamepads is disconnected, and its player presses a key by accident. The other player can still choose the name.
    /// </summary>
    [Theory]
    [InlineData(0, Key.E)]
    [InlineData(1, Key.M)]
    public void TheRemainingPadCanNameTheCompany(int lost, Key touched)
    {
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        Gamepad[] pads = [_stage.Hands.Attach(), _stage.Hands.Attach()];
        foreach (var (player, pad) in PlayerManager.AllPlayers.Zip(pads)) player.Input.JoinWith(pad);
        PlayerInput.AssignControlSetsToPlayers();
        foreach (var pad in pads) Tap(pad, GamepadControl.West);
        Save.StockMarketUnlocked = true;
        SceneController.LoadScene("board");
        _stage.Run(2);

        _stage.Hands.Detach(pads[lost]);
        _stage.Run(0.5f);
        _stage.Hands.Tap(touched);
        _stage.Run(1);
        Tap(pads[1 - lost], GamepadControl.East);
        _stage.Run(1.5f);
        Tap(pads[1 - lost], GamepadControl.South);
        Assert.Contains(Save.StockExchangeState.Companies, static company => company.IsPlayerCompany);

        void Tap(Gamepad pad, GamepadControl button)
        {
            _stage.Hands.Tap(pad, button);
            _stage.Run(0.15f);
        }
    }

    [Fact]
    public void NoCompanyIsEverWorthLessThanNothing()
    {
        var company = Save.StockExchangeState.Companies[0];
        // Earlier versions of the game could save a negative value.
        company.CompanyWealth = -865;
        for (var move = 0; move < 200; move++)
        {
            var before = company.CompanyWealth;
            company.Iterate(move);
            Assert.Equal(company.CompanyWealth, before + company.LastChange);
            Assert.True(company.CompanyWealth >= 0);
        }
    }

    private static ExpansionUnlockButton Card(ExpansionData expansion) => Board.FindExpansionButton(expansion)!;

    /// <summary>Returns whether the whole card is on the visible part of the board.</summary>
    private static bool IsShown(UIComponent card)
    {
        var (cork, place) = (((RectTransform)Board.Transform.Find("Cork")!).ScreenRect, card.RectTransform.ScreenRect);
        return cork.Contains(place.Min) && cork.Contains(place.Max);
    }

    private void ClickWithoutCursor(string name)
    {
        _stage.Hands.PointAt(MenuHands.Find(name)!.RectTransform.ScreenRect.Center);
        _stage.Run(0.05f);
        _stage.Hands.Tap(MouseControl.LeftButton);
        _stage.Run(0.05f);
    }

    /// <summary>
    /// Opens the board and waits until the first card could be read. Returns the seconds until the players could use the board.
    /// </summary>
    private float Open()
    {
        var start = Time.RealNow;
        SceneController.LoadScene("board");
        _stage.WaitFor(() => Scenes.FindFirst<ExpansionScreenController>() is { HasSetup: true }, 10);
        var seconds = Time.RealNow - start;
        _stage.Run(1.3f);
        return seconds;
    }
}
