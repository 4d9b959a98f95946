/*
 * Checks the card menus that follow a promotion: what they offer, how cursors and picks behave,
 * and when they close, including for players who are absent, dead or gone. Most tests start a run
 * with Begin, show a menu with Open or Promotions.Open, pick through Submit, a key or a direct
 * click, and end in AssertMenuCloses. The game is reached through singletons, so Begin has to run
 * before they are read. Fixed waits between these steps matter, because a press that comes too
 * soon after cards appear is ignored. Helpers at the end give players known moves and turn a menu
 * into a short code that can be compared.
 */
namespace CornerOffice.Tests.Abilities;

public sealed class UpgradeMenuTests : TowerTest
{
    /// <summary>
    /// Looked up at each use instead of being stored, so a test reads the instance that exists at
    /// that moment.
    /// </summary>
    private static UpgradeMenuContoller Menu => UpgradeMenuContoller.Instance;
    private static List<Player> Players => PlayerManager.AllPlayers;

    /// <summary>
    /// In the expected order, M stands for moves, X for a mutation, and P for passives. A letter before the M stands for a bonus card: h
    /// for health, r for rerolls, and f for double experience.
    /// </summary>
    [Theory]
    [InlineData(2, true, false, false, "M M X P X M X P X M X P X M X P X M P M X P")]
    [InlineData(2, false, false, false, "M M M P M M M P M M M P M M M P M M P M M P")]
    [InlineData(2, false, false, true, "M M M P M fM M P M M M P M fM M P M M P fM M P")]
    [InlineData(1, true, false, false, "M M X P X rM X P X rM X P X rM X P X rM P rM X P")]
    [InlineData(1, false, true, false, "M M M P M hM M P M hM M P M hM M P M hM P hM M P")]
    [InlineData(1, false, false, true, "M M M P M fM M P M rM rM P M fM M P M rM P rM M P")]
    public void PromotionsComeInTheirOrder(int players, bool canMutate, bool isHurt, bool hasExecutiveFloors, string order)
    {
        // In each row, passives come at promotions 4, 8, 12, 16, 19 and 22. With a mutable move,
        // mutations fill 3, 5, 7 and so on to 17, then 21. With a plain move those same places
        // become ordinary move menus, and bonus cards start at promotion 6.
        Begin(players, prepare: progress =>
        {
            if (hasExecutiveFloors) progress.SetExpansionPurchased(ExpansionData.ExecutiveFloors);
        });
        // Each player gets a single known move, so canMutate alone decides whether a mutation can
        // be offered.
        foreach (var player in Players) GiveOnly(player, canMutate ? Mutable() : Plain());
        if (isHurt) MainHealth.SetCurrentHealth(5);
        var menus = new List<string>();
        for (var promotion = 1; promotion <= 22; promotion++)
        {
            Experience.ReceivePromotion(reduceXP: true);
            // The menu has to be described while it is open. It is then closed without a pick, so
            // the moves from GiveOnly stay the same through all 22 promotions.
            menus.Add(DescribeMenu());
            Menu.CloseUpgradeMenus();
            Stage.Frame();
        }
        Assert.Equal(order, string.Join(' ', menus));
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Pad)]
    [InlineData(MenuDevice.Mouse)]
    public void APickedMoveJoinsTheMoveListWithoutChangingTheNextMove(MenuDevice device)
    {
        Begin();
        var hands = new MenuHands(Stage, device);
        // The picked move lands in slot 5, so the list holds five moves before and index 7 is past
        // its end. If such an index simply wrapped around, growth would shift it from 7 % 5 = 2 to
        // 7 % 6 = 1, which is why the next move is compared before and after the pick.
        Main.Abilities.SetPrimaryIndexTo(7);
        var next = Main.Abilities.CurrentPrimaryMove;
        Promotions.Open(1);
        Stage.Run(0.3f);
        // This click comes 0.3 s after opening, which is too early, so it must not be counted even
        // though it bypasses the input device.
        Promotions.Cards[0].OnClick(Main);
        Assert.Equal(0, Menu.numberOfClicks);

        Stage.Run(1);
        // The offered move is read before the click, since the card is only certain to be there
        // while the menu is open.
        var move = Upgrades.currentUpgradeCards[2].moveSet;
        hands.Click(Promotions.Cards[2].Button);
        AssertMenuCloses();
        // Index 5 is the sixth slot, the one added behind the five starting moves.
        var slot = Main.Abilities.PrimaryMoveList!.Moves[5];
        Assert.Equal((move, next), (slot.CharacterMovementState, Main.Abilities.CurrentPrimaryMove));
        Assert.NotNull(slot.MoveUI);
    }

    [Fact]
    public void CardsThatOpenDuringAPauseCanBePicked()
    {
        Begin();
        PauseMenu.Instance.TogglePauseMenu();
        Open(1);
        // Opening the cards has to end the pause, or the tap below would go to a paused game.
        Assert.False(PauseMenu.IsPaused);
        Stage.Hands.Tap(Key.Space);
        AssertMenuCloses();
        // Closing the cards must also bring time back to nearly full speed, so neither the pause
        // nor the slowdown of the menu may linger.
        Stage.WaitFor(static () => Time.Scale > 0.99f, 2);
    }

    [Fact]
    public void ARerollBringsNoSecondBonusCard()
    {
        Begin();
        // Uses up five promotions, because the sixth is the first that can carry a bonus card, as
        // the rows of PromotionsComeInTheirOrder show.
        for (var promotion = 1; promotion < 6; promotion++)
        {
            Experience.ReceivePromotion(reduceXP: true);
            Menu.CloseUpgradeMenus();
            Stage.Frame();
        }
        // Low health gives the game a reason to put a bonus on the first card. The check after the
        // first draw proves that it did, so the check after the reroll isn't met by accident.
        MainHealth.SetCurrentHealth(2);
        Upgrades.Choose3MoveUpgradesAndOffer(reRolled: false);
        Assert.NotEqual(UpgradeCard.UpgradeCardTypes.Move, Upgrades.currentUpgradeCards[0].upgradeCardTypes);
        Upgrades.Choose3MoveUpgradesAndOffer(reRolled: true);
        Assert.All(Upgrades.currentUpgradeCards, static card => Assert.Equal(UpgradeCard.UpgradeCardTypes.Move, card.upgradeCardTypes));
    }

    [Fact]
    public void TheNewCardsOfARerollCannotBePickedAtOnce()
    {
        Begin();
        Open(1);
        // A reroll starts the delay anew: the tap after 0.3 s is ignored, while the one after more
        // than 0.8 s picks a card. The count of 0 in between also shows that the reroll itself
        // isn't counted as a pick.
        Upgrades.CurrentReRollCard!.OnClick(Main);
        Stage.Run(0.3f);
        Stage.Hands.Tap(Key.Space);
        Stage.Run(0.5f);
        Assert.Equal(0, Menu.numberOfClicks);
        Stage.Hands.Tap(Key.Space);
        AssertMenuCloses();
    }

    /// <summary>Time goes on slowly while the cards are shown, so enemies may still hit a hero. Such hits must do no damage.</summary>
    [Fact]
    public void NoHeroIsHurtWhileAPlayerStillReadsTheCards()
    {
        Begin(players: 2);
        Open(1);
        // With one of two players done, the menu stays open. The hits then go to both heroes, so
        // the one whose player has already picked is covered too.
        Submit(Players[0]);
        Stage.Run(0.5f);
        foreach (var player in Players) Hit(player);
        Assert.All(Players, static player => Assert.Equal(1, player.VontelHero!.Unit.Health.NormalizedHealth));

        Submit(Players[1]);
        AssertMenuCloses();
        // The same hit must hurt once the menu is closed. Without this, the check above would also
        // pass if Hit did nothing at all.
        Hit(Players[0]);
        Assert.True(Players[0].VontelHero!.Unit.Health.NormalizedHealth < 1);

        static void Hit(Player player) => player.VontelHero!.Unit.Health.TakeDamage(new(null, 1, DamageType.Melee, data: null));
    }

    [Fact]
    public void TheFightIsUnchangedAfterALongLookAtTheCards()
    {
        Begin();
        var hero = TowerRun.Hero();
        var colleague = Figures.Spawn(hero.Position.X + 3.9f, hero.Floor * FloorHolder.StoreyHeight, "office-worker")
            .RequireComponent<Unit>();
        // The colleague starts 3.9 to the right of the hero, so coming closer than 3.6 proves that
        // it is already running when the cards open.
        Assert.True(Stage.RunUntil(() => colleague.X < hero.Position.X + 3.6f, 3), "The colleague does not run to the hero");
        Promotions.Open(1);
        Stage.Run(1);
        // The position is taken a second after opening, so that movement while time is still
        // slowing down isn't held against the long wait.
        var from = colleague.X;
        Stage.Run(60);
        Assert.InRange(colleague.X, from - 0.5f, from + 0.5f);

        Submit(Main);
        AssertMenuCloses();
        // A full unit is twice the drift allowed above, so only a colleague who really runs again
        // gets this far within 3 s.
        Assert.True(Stage.RunUntil(() => colleague.X < from - 1, 3), "The colleague does not run on");
    }

    /// <summary>At both times, the cards can't be picked yet. At the earlier time, they are still being dealt.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.45f)]
    public void ADirectionMovesTheCursorEvenWhileCardsAreDealt(float secondsAfterOpening)
    {
        Begin(players: 2);
        Promotions.Open(1);
        Stage.Run(secondsAfterOpening);
        // The two players steer with different keys, D and the right arrow. Both cursors have to
        // reach the second card, although a pick would still be refused at this time.
        Stage.Hands.Tap(Key.D);
        Stage.Hands.Tap(Key.Right);
        Stage.Frame();
        Assert.All(Players, static player => Assert.Same(Promotions.Cards[1].Button, player.UIController.CurrentSelection));
    }

    /// <summary>
    /// The key for ducking also moves the cursor down. While a card is dealt, it is rotated, so its lower edge points to the other cards.
    /// The cursor must not move to them.
    /// </summary>
    [Fact]
    public void DuckingAsTheCardsAreDealtKeepsTheCursorOnTheFirstCard()
    {
        Begin();
        Promotions.Open(1);
        // After a single frame the cards have barely started to move, which is when their rotation
        // could mislead the search for a neighbour below.
        Stage.Frame();
        Stage.Hands.Tap(Key.S);
        Stage.Run(0.1f);
        Assert.Same(Promotions.Cards[0].Button, Main.UIController.CurrentSelection);
    }

    [Fact]
    public void ACursorThatLosesItsCardDoesNotMoveToTheReroll()
    {
        Begin(players: 2);
        Open(1);
        // Both cursors stand on the third card, so the pick of the first player takes it away from
        // under the second one.
        foreach (var player in Players) player.UIController.SetFocus(Promotions.Cards[2].Button);
        Submit(Main);
        Stage.Run(0.6f);
        // The step to the left shows where the cursor went. From the middle card it leads to the
        // first card, which it would not do from the third place or from a reroll beyond it.
        Stage.Hands.Tap(Key.Left);
        Stage.Frame();
        Assert.Same(Promotions.Cards[0].Button, Players[1].UIController.CurrentSelection);
    }

    /// <summary>With four players, the panels for descriptions are narrowest, so the texts need the most lines.</summary>
    [Fact]
    public void NoDescriptionReachesDownToThePlayersMoves()
    {
        Begin(players: 4);
        Open(1);
        // The upper edge of the first move in the list is the limit that the description panel
        // must stay above.
        var move = Main.Abilities.PrimaryMoveList!.Moves[0].MoveUI!.RectTransform;
        var panel = (RectTransform)Upgrades.cardDescription[0].Transform.Parent!;
        // Gathers the descriptions of all moves that have an icon, and of all passives, so a text
        // that is added later is measured without a change here.
        var descriptions = Assets.All<CharacterMovementState>().Where(static state => state.icon is not null)
            .Select(static state => state.DescribeWithFacts(Main))
            .Concat(Assets.All<PassiveData>().Select(static passive => passive.Description));
        Assert.DoesNotContain(descriptions, ReachesMove);

        bool ReachesMove(string description)
        {
            Upgrades.SetCardDesciption(description, playerInt: 0);
            // The layout has to be updated after each new text, since the panel's rectangle would
            // otherwise still belong to the previous one.
            Canvas.UpdateAll();
            // Screen coordinates grow upwards here: the panel reaches the move when its lower edge
            // lies below the move's upper edge.
            return panel.ScreenRect.YMin < move.ScreenRect.YMax;
        }
    }

    /// <summary>Some players look for the reroll in every menu, because a passive heals them at each reroll.</summary>
    [Fact]
    public void AMenuOfPassivesSaysThatItHasNoReroll()
    {
        Begin();
        // The fourth promotion offers passives and the sixth offers moves, so the hint must appear
        // in the first of these menus and be gone in the second.
        Open(4);
        Assert.Single(Words(), static words => words.StartsWith("<b>NO REROLL"));
        Submit(Main);
        AssertMenuCloses();
        Open(6);
        Assert.NotNull(Upgrades.CurrentReRollCard);
        Assert.DoesNotContain(Words(), static words => words.StartsWith("<b>NO REROLL"));

        static IEnumerable<string> Words() => Menu.GetComponentsInChildren<Text>().Select(static text => text.Value);
    }

    [Fact]
    public void APromotionWithoutAFullExperienceBarSaysWhyItIsOffered()
    {
        Begin();
        Open(1);
        Assert.Equal("", ShownReason());
        Submit(Main);
        AssertMenuCloses();

        // Without reduceXP the promotion isn't paid for from the experience bar, so the menu has
        // to give another reason for it.
        Experience.ReceivePromotion(reduceXP: false);
        Stage.Run(0.6f);
        Assert.Equal("You ran into a golden present: this one was in it.", ShownReason());
        Submit(Main);
        AssertMenuCloses();

        // The revealed door has to be in place before the next promotion arrives, because the
        // reason then also mentions the one that waits behind it.
        Assert.True(Experience.RevealPromotionDoor());
        Experience.ReceivePromotion(reduceXP: false);
        Assert.EndsWith("Another waits behind the open door.", ShownReason());

        // A disabled text counts as empty, so words left in it from an earlier menu aren't taken
        // for a shown reason. Single also requires that exactly one reason exists in the menu.
        static string ShownReason() =>
            Menu.GetComponentsInChildren<PromotionReason>().Single().RequireComponent<Text>() is { Enabled: true } text ? text.Value : "";
    }

    /// <summary>
    /// The friend takes the card under the player's cursor, so the cursor moves to the next card. A press that was meant for the taken
    /// card doesn't pick that one.
    /// </summary>
    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(0.6f, true)]
    public void PressesCountOnlyAfterADelayWhenAFriendTakesACard(float secondsAfterPick, bool isHeard)
    {
        Begin(players: 2);
        Open(1);
        // Two seconds are well past the delay after opening, so the only delay measured below is
        // the one that the friend's pick starts.
        Stage.Run(2);
        Submit(Players[1]);
        Stage.Run(secondsAfterPick);
        Stage.Hands.Tap(Key.Space);
        Stage.Frame();
        // The second card is where the cursor goes when the first is taken. A tap after 0.3 s is
        // ignored there, and one after 0.6 s picks it.
        Assert.Equal(isHeard, Promotions.Cards[1].WasPickedBy(Main));
    }

    [Fact]
    public void WithFourPlayersATakenCardCanBePickedAgainImmediately()
    {
        Begin(players: 4);
        Open(1);
        Submit(Players[3]);
        // No wait is needed here, in contrast to the test with two players: the card stays
        // available, so the cursor doesn't move and the press can't hit a card that wasn't meant.
        Stage.Hands.Tap(Key.Space);
        Stage.Frame();
        Assert.True(Promotions.Cards[0].WasPickedBy(Main));
    }

    [Theory]
    [InlineData(1, MenuDevice.Keyboard)]
    [InlineData(4, MenuDevice.Mouse)]
    public void FourPlayersGetOnePickEachFromThreeCards(int promotion, MenuDevice device)
    {
        Begin(players: 4);
        Open(promotion);
        Submit(Players[3]);
        // A second click by the same player, on another card, must change neither the count of
        // picks nor the stamp of that card.
        Promotions.Cards[1].OnClick(Players[3]);
        Assert.Equal(1, Menu.numberOfClicks);
        Assert.Equal(["PLENTY LEFT", "", ""], Promotions.Cards.Select(StampOn));

        Players[1].UIController.SetFocus(Promotions.Cards[1].Button);
        Submit(Players[1]);
        Players[2].UIController.SetFocus(Promotions.Cards[2].Button);
        Submit(Players[2]);
        // Three of four players have now taken one card each. The menu has to stay open, since the
        // first player can still choose among the taken cards.
        Stage.Run(0.5f);
        Assert.True(Menu.IsMenuOpen);
        Assert.All(Promotions.Cards, static card => Assert.Equal("PLENTY LEFT", StampOn(card)));
        Assert.All(Promotions.Cards, static card =>
            Assert.Contains(card.GetComponentsInChildren<Text>(), static text => text.Name == "Signed" && text.Value != ""));
        var wanted = Promotions.Cards[1];
        new MenuHands(Stage, device).Click(wanted.Button);
        Assert.True(wanted.WasPickedBy(Main), "The player cannot pick a card that others have picked");
        // The stamps change from PLENTY LEFT to APPROVED as soon as the last pick is made, before
        // the menu has closed.
        Assert.All(Promotions.Cards, static card => Assert.Equal("APPROVED", StampOn(card)));
        AssertMenuCloses();
        // Five starting moves and one gain make 6. Promotion 1 adds to the moves and promotion 4
        // to the passives, so the sum covers both.
        Assert.All(Players, static player =>
            Assert.Equal(6, player.Abilities.PrimaryMoveList!.MovesCount + player.Abilities.Passives.Count));

        // A stamp that isn't visible gives an empty text, whatever words it holds.
        static string StampOn(PromotionCard card) => card.Transform.Find("Stamp")!.RequireComponent<WorldSpaceSpringReveal>() is
            { IsVisible: true } stamp ? stamp.RequireComponentInChildren<Text>().Value : "";
    }

    /// <summary>The second player has not picked yet. The promotions 1, 3 and 4 offer moves, a mutation, and passives.</summary>
    [Theory]
    [InlineData(1, "dies")]
    [InlineData(3, "dies")]
    [InlineData(4, "dies")]
    [InlineData(1, "the hero vanishes")]
    [InlineData(3, "the hero vanishes")]
    [InlineData(4, "the hero vanishes")]
    [InlineData(1, "leaves")]
    [InlineData(3, "leaves")]
    [InlineData(1, "pauses")]
    [InlineData(3, "pauses")]
    [InlineData(1, "a third player joins")]
    public void TheMenuClosesWhateverHappensToTheLastPlayer(int promotion, string what)
    {
        Begin(players: 2);
        var last = Players[1];
        // Mutable moves make sure that promotion 3 really offers a mutation and that both players
        // have something to pick there.
        foreach (var player in Players) GiveOnly(player, Mutable());
        // Without spare lives, a fall can't be undone by one while the menu is still open.
        last.ExtraLives = 0;
        Open(promotion);
        Submit(Main);
        Befall(last, what);
        Stage.Run(0.6f);
        // If the last player leaves, nobody remains to be waited for and the menu closes by
        // itself. In the other cases it waits for that player's pick, even when the hero is dead
        // or gone.
        if (what != "leaves")
        {
            Assert.True(Menu.IsMenuOpen);
            // Time must still be slowed after the event. This matters most after a pause, whose
            // end could otherwise set it back to full speed.
            Assert.Equal(0.02f, TimeManager.Instance.TargetScale);
            Submit(last);
            // Two picks are enough even when a third player has joined, so the menu doesn't wait
            // for somebody who came after it opened.
            Assert.Equal(2, Menu.numberOfClicks);
        }
        AssertMenuCloses();
    }

    /// <summary>The three promotions offer moves, a mutation, and passives.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public void AnAbsentPlayerIsGivenACardSoThatTheOthersCanGoOn(int promotion)
    {
        Begin(players: 4);
        foreach (var player in Players) GiveOnly(player, Mutable());
        var before = CountGains(Players[3]);
        Open(promotion);
        // No countdown may run while none of the players has picked, so even 40 s lead to no
        // choice by the game.
        Stage.Run(40);
        Assert.Equal(0, Menu.numberOfClicks);

        Submit(Players[0]);
        Submit(Players[1]);
        // The 60 s of LookAway must not use up the countdown: the menu has to be open after 27
        // more seconds, and the last second is announced within the next three.
        Stage.LookAway(60);
        Stage.Run(27);
        Assert.True(Menu.IsMenuOpen, "The menu closed before players could come back");
        Stage.WaitFor(static () => Scenes.FindFirst<RollCall>()!.RequireComponent<Text>().Value.EndsWith("choose for you in 1"), 3);
        Assert.True(Stage.RunUntil(static () => !UpgradeMenuContoller.IsOpen, 2), "The menu stays open");
        // Two players picked and the game chose for the other two, which makes four. The absent
        // player must have gained exactly one thing.
        Assert.Equal((4, before + 1), (Menu.numberOfClicks, CountGains(Players[3])));

        // A mutation replaces a move without making the list longer, so it is recognised by the
        // next move having no combinedMove left. A single mutable move counts 1 + 0 + 0 = 1, and
        // after its mutation 1 + 0 + 1 = 2. A new move gives 2 + 0 + 0 = 2.
        static int CountGains(Player player) => player.Abilities.PrimaryMoveList!.MovesCount + player.Abilities.Passives.Count
            + (player.Abilities.GetNextMove()!.combinedMove is null ? 1 : 0);
    }

    /// <summary>
    /// The absent player's cursor is on a move that can't mutate, or on the card that draws new ones while the others have taken all cards.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(1)]
    public void TheGameChoosesForAnAbsentPlayerWhoseCursorIsOnNothingToTake(int promotion)
    {
        Begin(players: 4);
        foreach (var player in Players) GiveOnly(player, Plain());
        // Each list now holds a plain move followed by a mutable one, so a mutation menu has both
        // a place where nothing can be taken and one where something can.
        foreach (var player in Players) player.Abilities.PrimaryMoveList!.AddMove(Mutable());
        // The move was added to the list directly, so the shown moves have to be rebuilt before a
        // cursor can be placed on them.
        foreach (var player in Players) MoveUIManager.Instance.ResetSinglePlayersMoveListUI(player, startWithMoveUIPaused: false);
        Open(promotion);
        var cursor = Players[3].UIController;
        // In the mutation menu the cursor starts on the move that can mutate, and its left
        // neighbour is the plain one.
        if (promotion == 3) cursor.Select(cursor.CurrentSelection!.Neighbour(MoveDirection.Left));
        else cursor.Select(Upgrades.CurrentReRollCard!.RequireComponent<Button>());
        foreach (var (i, player) in Players.SkipLast(1).Index())
        {
            // The three present players take a different card each, so no untaken card is left
            // while the fourth cursor rests on the reroll.
            if (promotion == 1) player.UIController.Select(Upgrades.Cards[i].Button);
            Submit(player);
        }
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 32);
        Assert.Equal(4, Menu.numberOfClicks);
    }

    [Fact]
    public void TheCountdownAlsoRunsIfOnlyAnAbsentPlayerHasAnythingToChoose()
    {
        Begin(players: 2);
        GiveOnly(Players[0], Plain());
        GiveOnly(Players[1], Mutable());
        Open(promotion: 3);
        // Nobody has picked, but the first player has nothing to choose and so isn't waited for.
        // The countdown of 30 s therefore starts at once: the menu is open after 27 s and closed
        // by 31 s.
        Stage.Run(27);
        Assert.True(UpgradeMenuContoller.IsOpen);
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 4);
    }

    /// <summary>
    /// A player for whom the game has just picked a card isn't reading the next ones, so it picks again after 8 s. Who has pressed anything
    /// since has 30 s, like everybody else, and so has a player who has only watched for long.
    /// </summary>
    [Theory]
    [InlineData(true, false, 9)]
    [InlineData(true, true, 31)]
    [InlineData(false, false, 31)]
    public void APlayerWhoMissedTheLastCardsHasLessTimeToPick(bool hasMissedCards, bool comesBack, float seconds)
    {
        Begin(players: 2);
        // The game picks for the second player in a first menu, which marks that player as having
        // missed the cards.
        if (hasMissedCards)
        {
            Open(1);
            Submit(Players[0]);
            Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 31);
        }
        Stage.Run(Player.SecondsUntilAway);
        // A sign of life from the first player alone, after both have been idle for long enough to
        // count as away.
        Stage.Hands.Tap(Key.A);
        Stage.Run(0.1f);
        // The first menu has used up promotion 1 if it was shown, so the next one is promotion 2.
        Open(hasMissedCards ? 2 : 1);
        Submit(Players[0]);
        if (comesBack) Stage.Hands.Tap(Key.Left);
        // The limit is bracketed: with 9 the menu is open after 7 s and closed by 9 s, which fits
        // 8 s. With 31 it is open after 29 s and closed by 31 s, which fits 30 s.
        Stage.Run(seconds - 2);
        Assert.True(UpgradeMenuContoller.IsOpen);
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 2);
    }

    /// <summary>The player only moves the mouse, from one card to the next. A friend has already chosen.</summary>
    [Fact]
    public void APlayerWhoReadsWithTheMouseKeepsTheChoice()
    {
        Begin(players: 2);
        Open(1);
        Stage.Run(1);
        Submit(Players[1]);
        // Forty seconds are more than the 30 s of the countdown, so the menu stays open only if
        // the moving pointer keeps restarting it.
        for (var second = 0; second < 40; second++)
        {
            // Alternates between the second and third card, since the friend has taken the first.
            Stage.Hands.PointAt(Upgrades.Cards[1 + second % 2].Button.RectTransform.ScreenRect.Center);
            Stage.Run(1);
        }
        Assert.True(UpgradeMenuContoller.IsOpen);
        // Once the pointer rests, the countdown runs out as usual, so reading with the mouse
        // delays the choice by the game but doesn't prevent it.
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 31);
    }

    /// <summary>The first player has left, with the pointer on a card. The mouse moves a little whenever a friend presses a key.</summary>
    [Fact]
    public void AMouseThatOnlyShakesDoesNotKeepTheOthersWaiting()
    {
        Begin(players: 2);
        Open(1);
        Submit(Players[1]);
        var card = Promotions.Cards[1].Button.RectTransform.ScreenRect.Center;
        for (var second = 0; second < 32; second++)
        {
            // The pointer shifts by a single unit and back, which stays on the same card. After 32
            // s the menu must be closed, so such movement doesn't restart the countdown.
            Stage.Hands.PointAt(card + Vector2.Right * (second % 2));
            Stage.Run(1);
        }
        Assert.False(UpgradeMenuContoller.IsOpen);
    }

    /// <summary>Any button counts, even one that doesn't move the cursor to another card.</summary>
    [Theory]
    [InlineData("reads on", 30)]
    [InlineData("presses a button", 36)]
    public void TheTimeToPickRestartsWithAnyButton(string what, float seconds)
    {
        Begin(players: 2);
        var pad = Stage.Hands.Attach();
        Players[1].Input.JoinWith(pad);
        PlayerInput.AutoAssignDevicesToPlayers();
        Stage.Hands.Tap(pad, GamepadControl.West);
        Open(1);
        Submit(Players[0]);
        Stage.Run(6);
        if (what == "presses a button") Stage.Hands.Tap(pad, GamepadControl.RightShoulder);
        // Six seconds have passed and two are kept for the wait below. Without a press the menu is
        // open after 6 + 23 = 29 s and closes by 31 s. With one it is open after 6 + 29 = 35 s and
        // closes by 37 s, which is 30 s counted from the press.
        Stage.Run(seconds - 7);
        Assert.True(UpgradeMenuContoller.IsOpen);
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 2);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void TheMenuClosesWhenTheRunEnds(int promotion)
    {
        Begin();
        Stage.Run(2);
        Open(promotion);
        TowerRun.Fell(Main.VontelHero!.Unit);
        // No card is picked here: the end of the run alone has to close the menu, and quickly.
        Stage.WaitFor(static () => !UpgradeMenuContoller.IsOpen, 0.5f);
        Assert.Empty(PlayerUIController.GetAllSelectedItems());
        // Time stays slowed although the menu is gone, unlike after a pick, where it returns to
        // full speed.
        Assert.Equal(0.02f, TimeManager.Instance.TargetScale);
    }

    [Fact]
    public void TheFacilityOffersPassivesAfterEveryFourthPromotion()
    {
        Begin();
        // The level is set through the field's name as text, so the compiler doesn't notice if
        // that field is renamed.
        LevelManager.Instance.Author("_thisObjectsLevel", LevelInfo.RoroduzadFacility);
        var menus = new List<string>();
        // Late promotions are compared, since an early one may have a special cost.
        Assert.Equal(RunProgress.FacilityCostRaise, RunProgress.GetCost(9) - RunProgress.GetCost(8));
        for (var promotion = 1; promotion <= 9; promotion++)
        {
            // Each promotion starts with an empty bar and its own cost. This holds because exactly
            // the full amount is added each time, leaving no rest to carry over.
            Assert.Equal((0, RunProgress.GetCost(promotion)), (Experience.RunXp, Experience.RunMaxXp));
            Experience.AddExperience(Experience.RunMaxXp);
            // Ability cards are also of type UpgradeCard, and DescribeMenu would call them M, so
            // they are recognised before it is asked.
            menus.Add(Promotions.Cards[0] is UpgradeCard { activePassive: not null } ? "A" : DescribeMenu());
            Promotions.Cards[0].CardClicked(Main, forceInteract: true);
            AssertMenuCloses();
        }
        // The passives come in fifth and ninth place, right after promotions 4 and 8.
        Assert.Equal("A A A A P A A A P", string.Join(' ', menus));
    }

    [Fact]
    public void ARerollShowsNewMovesToPlayersWhoHaveNotPicked()
    {
        Begin(players: 2);
        Open(promotion: 1);
        Submit(Main);
        // The first player has already picked, so this click must do nothing. The loop proves it,
        // as it still finds all three rerolls at its start.
        Upgrades.CurrentReRollCard!.OnClick(Main);
        var shown = Upgrades.currentUpgradeCards.ConvertAll(static card => card.moveSet);
        for (var left = 3; left > 0; left--)
        {
            // The reroll card is looked up anew in each round, since a reroll deals new cards.
            var reroll = Upgrades.CurrentReRollCard!;
            Players[1].UIController.SetFocus(reroll.RequireComponent<Button>());
            Assert.Equal($"{left}", reroll.reRollNumber.Value);
            Submit(Players[1]);
            Stage.Run(0.6f);
            shown.AddRange(Upgrades.currentUpgradeCards.Select(static card => card.moveSet));
        }
        // The first three cards and three rerolls of three cards each make 12, so no move may be
        // shown twice.
        Assert.Equal(12, shown.Distinct().Count());
        Assert.Null(Upgrades.CurrentReRollCard);
        // A reroll must not give a cursor back to a player who has finished picking.
        Assert.Null(Main.UIController.CurrentSelection);
        Submit(Players[1]);
        AssertMenuCloses();
    }

    /// <summary>
    /// Whether taken cards can be picked again is settled when the menu opens. A reroll doesn't change it, nor do players who join or
    /// leave.
    /// </summary>
    [Theory]
    [InlineData(3, 3, false)]
    [InlineData(3, 4, false)]
    [InlineData(4, 4, true)]
    [InlineData(4, 3, true)]
    public void WithMorePlayersThanCardsATakenCardCanBePickedAgain(int players, int playersLater, bool canCopy)
    {
        Begin(players);
        Open(promotion: 1);
        Submit(Players[0]);
        AssertTakenCardCanBeCopied();
        // The rows 3 to 4 and 4 to 3 cross the number of cards after the menu has opened. The
        // answer must still follow the number of players at the opening.
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(playersLater, autoSpawnVontel: false);
        AssertTakenCardCanBeCopied();
        // The new cards are all untaken, so a second player has to take one before the check can
        // be repeated.
        Upgrades.ReRoll();
        Stage.Run(2);
        Submit(Players[1]);
        AssertTakenCardCanBeCopied();

        // Single also demands that exactly one exclusive card is taken, so the check fails if a
        // pick didn't register or an old card is still listed.
        void AssertTakenCardCanBeCopied() =>
            Assert.Equal(canCopy, Upgrades.Cards.Single(static card => card is { IsExclusive: true, IsTaken: true }).CanBeTaken);
    }

    [Fact]
    public void AMutationMenuWaitsOnlyForPlayersWhoCanMutate()
    {
        Begin(players: 2);
        var move = Mutable();
        GiveOnly(Players[0], Plain());
        GiveOnly(Players[1], move);
        Open(promotion: 3);
        Assert.Null(Main.UIController.CurrentSelection);
        Submit(Players[1]);
        AssertMenuCloses();
        // The mutated form takes the place of the original move and is the player's next move.
        Assert.Equal(move.combinedMove, Players[1].Abilities.GetNextMove());
    }

    [Fact]
    public void AChosenMutationIsStampedWhileTheOthersStillChoose()
    {
        Begin(players: 3);
        foreach (var player in Players) GiveOnly(player, Mutable());
        Open(promotion: 3);
        Assert.Equal(0, CountStamps());
        Submit(Players[1]);
        Assert.Equal(1, CountStamps());

        static int CountStamps() => Scenes.FindAll<Text>().Count(static text => text.Value == "APPROVED");
    }

    [Fact]
    public void APlayerWhoJoinsLateHasAMutationPanelUntilLeaving()
    {
        Begin();
        // The second player joins after the first promotions have gone by, so a panel has to be
        // made for somebody who wasn't there at the start.
        Promotions.SkipTo(3);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: true);
        Stage.Run(1);
        foreach (var player in Players) GiveOnly(player, Mutable());
        ExperienceUI.Instance.ReceivePromotion(reduceXP: true);
        Stage.Run(0.6f);
        Assert.Equal(2, CountPanels());

        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(1, autoSpawnVontel: false);
        Stage.Frame();
        Assert.Equal(1, CountPanels());

        // A holder without any text in it isn't counted, so one that stays behind empty after its
        // player has left doesn't matter.
        static int CountPanels() => Scenes.FindAll<MutationUIHolder>().Count(panel => panel.GetComponentInChildren<Text>() != null);
    }

    [Theory]
    [InlineData(2, false, false)]
    [InlineData(3, false, true)]
    [InlineData(5, true, false)]
    [InlineData(6, true, true)]
    public void TheReloadingMoveIsOfferedOnlyToPlayersWithEnoughGuns(int guns, bool hasReload, bool isOffered)
    {
        Begin();
        var reload = Assets.Find<CharacterMovementState>("Reload")!;
        var stapler = Assets.Find<CharacterMovementState>("Stapler")!;
        // With this move as the whole unlocked pool, the number of guns alone decides whether it
        // is offered.
        BorrowMode().alwaysUnlockedMoves = [reload];
        BorrowMode().archetypes = [Main.Abilities.Archetype!];
        // The rows fit three guns for each reloading move, including the offered one: 3 guns allow
        // the first and 6 the second, while 2 and 5 fall one short.
        for (var i = 0; i < guns; i++) Main.Abilities.AddMoveToPrimaryMoveList(stapler);
        if (hasReload) Main.Abilities.AddMoveToPrimaryMoveList(reload);
        Open(promotion: 1);
        Assert.Equal(isOffered, Upgrades.currentUpgradeCards.Exists(card => card.moveSet == reload));
    }

    [Theory]
    [InlineData(true, "YOURS, MORE OFTEN")]
    [InlineData(false, "NEW MOVE")]
    public void ACardSaysWhetherItsMoveIsNewToAnybody(bool doBothHaveIt, string kind)
    {
        Begin(players: 2);
        var move = Plain();
        // The pool holds just this move, so it is sure to be among the cards.
        BorrowMode().alwaysUnlockedMoves = [move];
        BorrowMode().archetypes = [Main.Abilities.Archetype!];
        GiveOnly(Main, move);
        GiveOnly(Players[1], doBothHaveIt ? move : Mutable());
        Open(promotion: 1);
        var card = Upgrades.currentUpgradeCards.Single(card => card.moveSet == move);
        Assert.Equal(kind, card.GetComponentsInChildren<Text>().Single(static text => text.Name == "Kind").Value);

        // Both players look at the same card, so that each description panel is filled with the
        // words for its own player.
        foreach (var player in Players) card.OnSelect(player);
        var panels = Upgrades.cardDescription.Take(2).Select(static panel => panel.GetComponentInChildren<Text>()!.Value);
        // The card calls a move new unless both players have it. If only the first one has it,
        // that player's panel says so instead. If both do, the card already says it and neither
        // panel repeats it.
        Assert.Equal([!doBothHaveIt, false], panels.Select(static words => words.Contains("YOURS, MORE OFTEN")));
    }

    [Fact]
    public void LateMenusOfferMutatedMovesAndDummiesThatGiveNothing()
    {
        Begin();
        // The pool holds the unmutated move, but the card must carry its combinedMove, as the late
        // menu offers moves in their mutated form.
        var move = Mutable();
        BorrowMode().alwaysUnlockedMoves = [move];
        BorrowMode().archetypes = [Main.Abilities.Archetype!];
        // Promotion 21 would be a mutation for a player with a mutable move. A plain one turns it
        // into a menu of moves.
        GiveOnly(Main, Plain());
        Open(promotion: 21);
        var cards = Upgrades.currentUpgradeCards;
        Assert.Single(cards, card => card.moveSet == move.combinedMove);
        cards.Find(static card => card.moveSet!.isDummyUpgrade)!.OnClick(Main);
        AssertMenuCloses();
        // The dummy counts as a pick, since the menu closes, yet the list still holds just the
        // move from GiveOnly.
        Assert.Equal(1, Main.Abilities.PrimaryMoveList!.MovesCount);
    }

    [Theory]
    [InlineData(UpgradeCard.UpgradeCardTypes.FullHealth, 10, 3, 5)]
    [InlineData(UpgradeCard.UpgradeCardTypes.SomeHealth, 7, 3, 5)]
    [InlineData(UpgradeCard.UpgradeCardTypes.ExtraRerolls, 2, 6, 5)]
    [InlineData(UpgradeCard.UpgradeCardTypes.ExtraXP, 2, 3, 10)]
    public void ABonusCardGivesItsBonus(UpgradeCard.UpgradeCardTypes type, float health, int rerolls, int experienceForFive)
    {
        Begin();
        MainHealth.SetCurrentHealth(2);
        // Opened directly and not through a promotion, which is why the number of earned
        // promotions has to be 0 at the end.
        Menu.OpenHealthMenu();
        // The type is overwritten before the pick, so each bonus can be tested without depending
        // on which one the game draws.
        Upgrades.currentUpgradeCards[0].upgradeCardTypes = type;
        Stage.Run(0.6f);
        Submit(Main);
        AssertMenuCloses();
        // Five points make the double experience visible: they count as 10 with that bonus and as
        // 5 with the others. Likewise, health goes from 2 to 10 or 7, and rerolls from 3 to 6.
        Experience.AddExperience(5);
        Assert.Equal((health, rerolls, experienceForFive), (MainHealth.CurrentHealth, Upgrades.numberOfReRolls, Experience.RunXp));
        Assert.Equal(0, RunProgress.PromotionsEarned);
    }

    [Fact]
    public void AnUpgradeReplacesItsAbilityInThePoolAndInTheSlot()
    {
        var first = Ability("First");
        var second = Ability("Second");
        var dependent = Ability("Dependent");
        first.upgradedMoves = [second];
        dependent.requiredMoves = [first];
        // The second ability is left out of the pool on purpose, so it can be offered only as the
        // upgrade of the first.
        Begin(prepare: _ => BorrowMode().alwaysUnlockedActivePassives = [first, dependent]);
        Assert.Equal(["First", "Placebo", "Placebo"], OfferAbilities());
        ActivePassiveManager.AddActivePassiveToMoveList(first, Main);
        // Owning the first ability removes it from the offer, puts its upgrade there and unlocks
        // the ability that requires it. Free places are filled with placebos.
        Assert.Equal(["Dependent", "Second", "Placebo"], OfferAbilities());
        ActivePassiveManager.AddActivePassiveToMoveList(second, Main);
        // The dependent ability stays on offer although its required one has been replaced by the
        // upgrade, so the requirement still counts as met.
        Assert.Equal(["Dependent", "Placebo", "Placebo"], OfferAbilities());
        Assert.Equal(second, Assert.Single(Main.Abilities.ActivePassiveMoveList!.Moves).ActivePassive!.prefab);
    }

    private static ActivePassiveData Ability(string name) => DataAsset.Create<ActivePassiveData>(name);

    private static IEnumerable<string> OfferAbilities()
    {
        Upgrades.ChooseActivePassivesAndOfferCards(3, resetUpgradeOptions: true, allowReroll: false, reRolled: false);
        return Upgrades.currentUpgradeCards.Select(static card => card.activePassive!.Name);
    }

    private static CharacterMovementState Plain()
    {
        // Works on a copy, because clearing combinedMove on the found asset would change it for
        // everything else that uses it. Each call gives a separate move.
        var move = EngineObject.Instantiate(Assets.Find<CharacterMovementState>("Slap")!);
        move.combinedMove = null;
        return move;
    }

    private static CharacterMovementState Mutable()
    {
        // Both forms are separate plain copies, so the mutated form has no combinedMove and can't
        // mutate again.
        var move = Plain();
        move.combinedMove = Plain();
        return move;
    }

    /// <summary>
    /// Replaces all moves of a player with one. The shown list has to be rebuilt afterwards,
    /// because the move list is changed directly.
    /// </summary>
    private static void GiveOnly(Player player, CharacterMovementState move)
    {
        player.Abilities.PrimaryMoveList!.ClearList();
        player.Abilities.PrimaryMoveList.AddMove(move);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(player, startWithMoveUIPaused: false);
    }

    private static string DescribeMenu()
    {
        // Mutation menus are recognised first, as their content isn't described by the promotion
        // cards read below.
        if (MutateManager.Instance.isMutation) return "X";
        // With several players, a menu whose first card isn't exclusive has a fourth card. Others
        // have three, so a wrong number fails here and not just in the comparison of letters.
        Assert.Equal(Players.Count > 1 && !Promotions.Cards[0].IsExclusive ? 4 : 3, Promotions.Cards.Count);
        // Looking at the first card is enough, since a bonus card takes that place. Any other
        // card, such as an ordinary move, ends up as M.
        return Promotions.Cards[0] switch
        {
            PassiveCard => "P",
            UpgradeCard { upgradeCardTypes: UpgradeCard.UpgradeCardTypes.FullHealth } => "hM",
            UpgradeCard { upgradeCardTypes: UpgradeCard.UpgradeCardTypes.ExtraRerolls } => "rM",
            UpgradeCard { upgradeCardTypes: UpgradeCard.UpgradeCardTypes.ExtraXP } => "fM",
            _ => "M",
        };
    }

    /// <summary>
    /// The texts have to match the test data exactly, since one that fits no case does nothing.
    /// When a third player joins, the given player isn't used.
    /// </summary>
    private void Befall(Player player, string what)
    {
        if (what == "dies") TowerRun.Fell(player.VontelHero!.Unit);
        if (what == "the hero vanishes") EngineObject.Destroy(player.VontelHero!.GameObject);
        if (what == "leaves") PlayerManager.Instance.RemovePlayer(player);
        if (what == "a third player joins") PlayerManager.Instance.AddPlayer(device: null, autoSpawnVontel: true);
        if (what == "pauses") PauseAndResume();
    }

    /// <summary>
    /// Opens and closes the pause menu. Its key doesn't work while cards are shown, but if anything else opens it, that must do no harm.
    /// </summary>
    private void PauseAndResume()
    {
        new MenuHands(Stage, MenuDevice.Keyboard).Press(EControl.Pause);
        Assert.False(PauseMenu.IsPaused);
        PauseMenu.Instance.TogglePauseMenu();
        Stage.Run(0.5f);
        // The pause must really stop time, below even the slowdown of the menu, so that resuming
        // has something to restore.
        Assert.Equal(0, Time.Scale);
        PauseMenu.Instance.TogglePauseMenu();
    }
}
