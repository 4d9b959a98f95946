/*
 * Plays short scenes with two to four players of whom one has left, and checks that the others get
 * on and, in many places, that the hero left behind comes along. The theory stores the head count
 * and the absent player's index in _players and _away, then runs the delegate that _places holds
 * for the row's name. Everybody, Others and Friend are worked out from those two fields, so the
 * helpers that use them need the fields set first. The remaining tests check the limits of this
 * help: which presses count, who can be hurt, and how a level still ends.
 */
namespace CornerOffice.Tests.Flow;

/// <summary>
/// One of several players has put the controls down. The others can go on at every place, but the player's hero is one like any other.
/// </summary>
public sealed class AwayPlayerTests : IDisposable
{
    /// <summary>For each place, a bit of play in which the others go on without the player who has left.</summary>
    private static readonly Dictionary<string, Action<AwayPlayerTests>> _places = new()
    {
        ["Cards"] = static test => test.GetPromoted(1),
        ["A move to mutate"] = static test => test.GetPromoted(3),
        ["Careers"] = static test =>
        {
            test.Enter("career", test._players);
            new MenuHands(test._stage, MenuDevice.Mouse).Click("Exposure");
            test._stage.Run(2);
            // This returns while the countdown for the absent player shows its last second, so the
            // one second allowed below is enough only if the game then chooses by itself.
            test.LetOthersChoose();
            test.Expect(static () => Scenes.FindFirst<ArchetypeScreenTransition>()!.IsTransitioning, 1);
        },
        ["The fight for the chair"] = static test =>
        {
            // Everybody but the friend falls here, the absent player's hero included.
            test.FightForChair(winner: test.Friend);
            test.PressUntil(static () => LevelManager.Instance.IsWon);
        },
        ["The contract"] = static test =>
        {
            // Now the absent player's hero is the only one left standing, while the button presses
            // still come from a fallen friend.
            test.FightForChair(winner: test._away);
            test.PressUntil(static () => StoryRun.Choices.Length > 0);
            // The choice belongs to the winner, since only that player's cursor is enabled. The
            // level must still be won, although the winner never presses anything.
            Assert.Equal([test._away], test.Everybody.Where(static player => !PlayerManager.GetPlayer(player)!.UIController.Disabled));
            test.PressUntil(static () => LevelManager.Instance.IsWon);
        },
        ["An elevator"] = static test =>
        {
            TowerRun.Begin(test._stage.Run, test._players);
            var lobby = TowerRun.Floors[2];
            TowerRun.SkipTo(lobby);
            TowerRun.Empty(lobby);
            // The absent player's hero stays at x = -12, away from the elevator that the others
            // stand at.
            test.Leave(new(-12, lobby.Bottom), lobby.HighestElevator!.FloorPosition);
            test.Press(EControl.Use);
            // ExpectAll asks about the absent player's hero too, so it isn't enough that the
            // friends ride up from floor 2 of the list to floor 3.
            test.ExpectAll(static hero => hero is { IsInAnElevator: false } && hero.Floor == TowerRun.Floors[3].FloorNumber, 5);
        },
        ["A ladder"] = static test =>
        {
            TowerRun.Begin(test._stage.Run, test._players);
            foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
            // The others are put straight onto the floor at index 1, so what remains to be seen is
            // whether the hero left at the starting place gets there.
            test.Leave(TowerRun.Hero().Position, new(0, TowerRun.Floors[1].Bottom));
            foreach (var player in test.Others) test.Press(EControl.Left, player);
            test.ExpectAll(static hero => hero.Floor == TowerRun.Floors[1].FloorNumber, 2);
        },
        ["A building in town"] = static test =>
        {
            test.Enter("town", test._players);
            var tower = Scenes.FindAll<ModeSelect>().First(static building => building.GameMode == LevelInfo.NormalTower);
            // The absent player's hero is nine units to the side of the door where the others
            // stand, so the mode has to start without everybody being at the door.
            test.Leave(tower.Transform.Position + new Vector3(9, 0, -1.3f), tower.Transform.Position + Vector3.Back * 1.3f);
            test.Press(EControl.Use);
            test.Expect(static () => Scenes.Active.Name != "town", 5);
        },
        ["A warehouse's room"] = static test =>
        {
            WarehouseRun.Begin(test._stage.Run, test._players);
            test.Leave(TowerRun.Hero().Position, Vector3.Right * 2 * HorizontalLevelGenerator.RoomWidth);
            // Leave spreads the others by 0.6 at most, so a hero more than 4 units from the friend
            // can only be one who was not brought along.
            test.ExpectAll(hero => MathF.Abs(hero.Position.X - TowerRun.Hero(test.Friend).Position.X) < 4, 1);
        },
        ["The Staff Shop"] = static test =>
        {
            WarehouseRun.Begin(test._stage.Run, test._players);
            var shop = WarehouseRun.SkipTo(test._stage.Run, "Staff Shop").Transform.Position.WithY(0);
            test.Leave(shop.PlusX(-6), TowerRun.Hero().Position.WithY(0));
            test.Press(EControl.Use);
            test.ExpectAll(static hero => ShopManager.InUse != null && hero.Position.Z > 2, 2);
        },
        ["The upgrade desk"] = static test =>
        {
            WarehouseRun.Begin(test._stage.Run, test._players);
            var room = WarehouseRun.SkipTo(test._stage.Run, "Site Office");
            var prompt = room.GetComponentsInChildren<WorldSpaceSpringReveal>().First(static sign => sign.Name == "Invitation");
            // The sign is looked up once and then polled, first to see that it is hidden and later
            // to see that it appears.
            test.TakeSeatOfAway(() => prompt.IsVisible);
            // The cursor must have passed to the friend alone, so the absent player no longer
            // holds the desk.
            Assert.Equal([test.Friend], test.Everybody.Where(HasCursor));
        },
        ["The Union Hall's chair"] = static test =>
        {
            test.Enter("takeover", test._players);
            // With the spawners disabled, no new rivals from them disturb the long wait at the
            // chair.
            foreach (var rivals in Scenes.FindAll<HostileTakeoverSpawner>()) rivals.Enabled = false;
            TowerRun.PutAll(Scenes.FindFirst<OfficeChairTrigger>()!.Transform.Position.WithZ(0), Vector3.Right * 0.1f);
            test._stage.Run(0.5f);
            // The text is searched for at each poll, so one that is created only when the
            // invitation appears is found as well.
            test.TakeSeatOfAway(static () => Scenes.FindAll<Text>().Any(static text => text.Name == "Invitation"));
            Assert.Equal(PlayerManager.GetPlayer(test.Friend), HostileTakeoverWaveShop.Buyer);
            Assert.True(HostileTakeoverWaveShop.Instance.IsOpen);
        },
        ["The Annex"] = static test =>
        {
            AnnexRun.Begin(test._stage.Run, players: test._players);
            PlayerManager.Instance.MakePlayersInvulnerable(true);
            AnnexRun.MakeHeroSturdy();
            AnnexRun.Staff.ForEach(static enemy => AnnexRun.Hurt(enemy, 1000));
            AnnexRun.EndWaves();
            // Everybody is idle during this wait, but the presses that follow come from the
            // friend, so one player stays away.
            test._stage.Run(Player.SecondsUntilAway);
            test.Expect(static () => Scenes.FindAll<ExitDoorTrigger>().Any(static door => door.IsOpenAsExit), 5);
            // The first hero begins the course on a chair.
            test.Press(EControl.Primary);
            test._stage.Run(1);
            // Only the friend is moved to the way out and walks through it. The others have to
            // arrive in room 2 without a step of their own.
            AnnexRun.Put(TowerRun.Hero(test.Friend).Unit, 0, 6);
            test.Press(EControl.Up, test.Friend, seconds: 2);
            test.ExpectAll(static hero => AnnexRun.Generator.RoomIndex == 2 && hero.Position.Z < 0, 5);
        },
    };

    private readonly Stage _stage = new();
    private int _players;
    private int _away;

    /// <summary>
    /// Each place is played with the first, a middle and the last player absent: "Cards" gives
    /// ("Cards", 2, 0), ("Cards", 3, 1) and ("Cards", 4, 3). With player 0 absent, the friend is
    /// player 1, which shows whether something depends on the first player.
    /// </summary>
    public static TheoryData<string, int, int> Rows
    {
        get
        {
            var rows = new TheoryData<string, int, int>();
            foreach (var place in _places.Keys)
                foreach (var (players, away) in new[] { (2, 0), (3, 1), (4, 3) }) rows.Add(place, players, away);
            return rows;
        }
    }

    private IEnumerable<int> Everybody => Enumerable.Range(0, _players);
    /// <summary>
    /// This is evaluated anew at each use. It is empty while _players is 0, and then Friend throws.
    /// </summary>
    private IEnumerable<int> Others => Everybody.Where(player => player != _away);

    /// <summary>The first of those who are still there.</summary>
    private int Friend => Others.First();

    public void Dispose() => _stage.End();

    [Theory]
    [MemberData(nameof(Rows))]
    public void NobodyIsHeldUpByAPlayerWhoHasLeft(string place, int players, int away)
    {
        (_players, _away) = (players, away);
        // The delegates take only the test itself, so the fields have to be set before this call.
        _places[place](this);
    }

    /// <summary>Both players have watched for half a minute, one hero at a door and the other elsewhere.</summary>
    [Fact]
    public void NobodyStartsAModeFromFarAway()
    {
        Enter("town", players: 2);
        (_players, _away) = (2, 1);
        var tower = Scenes.FindAll<ModeSelect>().First(static building => building.GameMode == LevelInfo.NormalTower);
        Leave(tower.Transform.Position + new Vector3(9, 0, -1.3f), tower.Transform.Position + Vector3.Back * 1.3f);
        // The press comes from the player whose hero is nine units from the door. The hero at the
        // door belongs to player 0, who has pressed nothing.
        Press(EControl.Use, _away);
        // Five seconds is also what the test of a building in town allows for the change of scene,
        // so a mode that had started would show by now.
        _stage.Run(5);
        Assert.Equal("town", Scenes.Active.Name);
    }

    /// <summary>The second player's friend plays on, but is out of the clerk's reach.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void StaffBeatAHeroWhomNobodyHasTouchedForAMinute(int players)
    {
        // The fields stay at 0 in this test, so each press below has to name its player.
        TowerRun.Begin(_stage.Run, players);
        foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
        var hero = TowerRun.Hero(players - 1);
        // Six rounds of ten seconds make up the minute. With two players, the first presses a
        // button after each round and so never stays idle for long, while the last player touches
        // nothing.
        for (var second = 0; second < 60; second += 10)
        {
            _stage.Run(10);
            if (players > 1) Press(EControl.Primary, player: 0);
        }
        // The friend goes 8 units to the left and the clerk appears 3 units to the right, so 11
        // units lie between them and the clerk meets the idle hero first.
        if (players > 1) TowerRun.Put(TowerRun.Hero(), hero.Position.WithY(0).PlusX(-8));
        Figures.Spawn(hero.Position.X + 3, hero.Position.Y, "clerk");
        _stage.WaitFor(() => !hero.Health.IsAlive, 60);
        Assert.False(PauseMenu.IsPaused);
        // A lone hero's death ends the level. With two players, the friend is still standing and
        // the level goes on.
        Assert.Equal(players == 1, LevelManager.Instance.IsEnding);
    }

    /// <summary>The last player who still stands has left in the Staff Shop, and the fallen friend doesn't want to wait.</summary>
    [Fact]
    public void AFallenPlayerCanGiveUpWhileTheLastFriendIsAway()
    {
        WarehouseRun.Begin(_stage.Run, players: 2);
        WarehouseRun.SkipTo(_stage.Run, "Staff Shop");
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        _stage.Run(0.5f);
        // The first player's last press opens the shop. The minute that follows makes that player
        // absent with the shop still in use.
        Press(EControl.Use, player: 0);
        _stage.Run(60);
        Assert.NotNull(ShopManager.InUse);

        Press(EControl.Pause, player: 1);
        _stage.Run(1);
        // The focus is set on the fallen player's own cursor, and the same player submits, so
        // nothing here depends on the absent friend.
        PlayerManager.GetPlayer(1)!.UIController.SetFocus(MenuHands.Find("Town"));
        _stage.Run(1);
        Press(EControl.Submit, player: 1);
        _stage.Run(1);
        PlayerManager.GetPlayer(1)!.UIController.SetFocus(MenuHands.Find("Yes"));
        _stage.Run(1);
        Press(EControl.Submit, player: 1);
        _stage.WaitFor(static () => Scenes.Active.Name == "town", 5);
    }

    /// <summary>
    /// No key is pressed at all. The level has to end in a defeat within 300 seconds, and neither a
    /// win nor a pause may take its place.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void APlayerWhoTouchesNothingLosesTheUnionHall(int players)
    {
        Enter("takeover", players);
        _stage.WaitFor(static () => LevelManager.Instance.IsEnding, 300);
        Assert.False(LevelManager.Instance.IsWon || PauseMenu.IsPaused);
    }

    /// <summary>
    /// Loads a scene with the given number of players but leaves _players alone. The managers come
    /// with the "persistent" scene, so that has to run first, and the players and the watched story
    /// are settled before the wanted scene loads. The last wait has a fixed length and doesn't
    /// check that the scene has arrived.
    /// </summary>
    private void Enter(string scene, int players)
    {
        Scenes.Load("persistent");
        _stage.Run(0.2f);
        GameSaveDataController.GetLevelData(LevelInfo.OpenWorld)!.SetWatchedStorySequence(StoryRun.Sequence("Vacancy"));
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene(scene);
        _stage.Run(1.2f);
    }

    /// <summary>Mutates or picks a card for everybody but the player who has left. The game chooses for that player.</summary>
    private void GetPromoted(int promotion)
    {
        TowerRun.Begin(_stage.Run, _players);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Promotions.Open(promotion);
        _stage.Run(1.3f);
        // Promotion 3 has to offer a mutation and promotion 1 must not, or the two places would
        // test the same menu.
        Assert.Equal(promotion == 3, MutateManager.Instance.isMutation);
        LetOthersChoose();
        Expect(static () => !UpgradeMenuContoller.IsOpen, 1);
    }

    /// <summary>Chooses something for the others, and runs until the countdown for the player who has left is nearly over.</summary>
    private void LetOthersChoose()
    {
        foreach (var cursor in Others.Select(static player => PlayerManager.GetPlayer(player)!.UIController))
        {
            cursor.ClickAt(cursor.CurrentSelection!);
            _stage.Run(0.05f);
        }
        _stage.Run(29.5f);
        // The last second of the countdown proves two things: the menu is still waiting for the
        // absent player, and callers need to allow only about one second more.
        Assert.Contains(Scenes.FindAll<RollCall>(), static call => call.RequireComponent<Text>().Value.EndsWith("choose for you in 1"));
    }

    private void FightForChair(int winner)
    {
        StoryRun.Begin("The Board", _stage.Run, _players);
        _stage.WaitFor(static () => LevelManager.FriendlyFire, 60);
        // Nobody presses anything during this wait. It comes before the heroes fall, so the fight
        // can't be decided before the player counts as away.
        _stage.Run(Player.SecondsUntilAway);
        foreach (var player in Everybody.Where(player => player != winner)) TowerRun.Fell(TowerRun.Hero(player).Unit);
    }

    /// <summary>Lets a friend press a button again and again, to hear the story to its end and to answer.</summary>
    private void PressUntil(Func<bool> isDone)
    {
        // The condition is checked before each press, so no press follows once it holds. The
        // contract relies on this, because its choices must still be unanswered when they are
        // checked. At 2.15 seconds a round, 80 presses give up after 172 seconds.
        for (var presses = 0; presses < 80 && !isDone(); presses++)
        {
            _stage.Run(2);
            Press(EControl.Submit);
        }
        Assert.True(isDone(), $"Still in {StoryRun.Playing}");
    }

    /// <summary>
    /// The player who leaves has sat down first. A friend presses Use at the same seat, once the game invites friends to do so.
    /// </summary>
    private void TakeSeatOfAway(Func<bool> isInvited)
    {
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Press(EControl.Use, _away);
        Expect(() => TowerRun.Hero(_away).SittingOnChair != null, 2);
        // The seat is taken, but its player has only just pressed a button, so friends must not be
        // invited yet.
        Assert.False(isInvited());
        _stage.Run(Player.SecondsUntilAway);
        // The friend has been idle during the wait too. This press shows that somebody is still
        // there before the invitation is expected.
        Press(EControl.Down);
        Expect(isInvited, 1);
        Press(EControl.Use);
        Expect(() => TowerRun.Hero(Friend).SittingOnChair != null, 1);
        _stage.Run(1.5f);
        // The friend gets the seat in place of the absent player, whose hero has to be standing
        // again, within 0.3 of the line z = 0.
        Assert.Null(TowerRun.Hero(_away).SittingOnChair);
        Assert.Equal(0, TowerRun.Hero(_away).Position.Z, 0.3f);
    }

    /// <summary>Lets the player leave at one place, and moves the others to another.</summary>
    private void Leave(Vector3 place, Vector3 placeOfOthers)
    {
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        TowerRun.Put(TowerRun.Hero(_away), place);
        _stage.Run(Player.SecondsUntilAway);
        // The others move only after the wait, so they arrive at their place with the player
        // already away. They stand 0.3 apart for each index: players 0 and 2 are at +0 and +0.6.
        foreach (var player in Others) TowerRun.Put(TowerRun.Hero(player), placeOfOthers + Vector3.Right * (0.3f * player));
        _stage.Run(0.3f);
    }

    private void Press(EControl control) => Press(control, Friend);

    /// <summary>
    /// Uses the first key of the player's keyboard mapping, so the player needs a mapping with a
    /// key for this control. The game runs for another 0.1 seconds after the release, so a press
    /// takes 0.15 seconds by default.
    /// </summary>
    private void Press(EControl control, int player, float seconds = 0.05f)
    {
        var key = PlayerManager.GetPlayer(player)!.Input.ControlSet.CurrentKeyboardMapping!.For(control)[0];
        _stage.Hands.Hold(key);
        _stage.Run(seconds);
        _stage.Hands.Release(key);
        _stage.Run(0.1f);
    }

    private static bool HasCursor(int player) => PlayerManager.GetPlayer(player)!.UIController.CurrentSelection != null;

    private void Expect(Func<bool> hasHappened, float seconds) => _stage.WaitFor(hasHappened, seconds);

    /// <summary>
    /// Polls all players, the absent one included, until the condition holds for everybody at the
    /// same moment. A fallen hero fails it, and HasLivingHero is asked first because the hero is
    /// used right after.
    /// </summary>
    private void ExpectAll(Predicate<CharacterMovement> isThere, float seconds) =>
        Expect(() => PlayerManager.AllPlayers.TrueForAll(player => player.HasLivingHero && isThere(player.VontelHero!.Movement)), seconds);
}
