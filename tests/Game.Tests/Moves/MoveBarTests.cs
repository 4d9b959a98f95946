/*
 * Checks the cards that show players' moves on the HUD: their order, colours, ammunition,
 * cooldowns, places on the screen, and how they are lifted when a move is to be mutated. Every
 * test calls Enter before it reads or changes a list of moves, then usually lets the stage run so
 * that the HUD can follow. A MoveObject leads to its card through MoveUI, and CardsOf finds the
 * same cards by their place on the screen, so comparing the two shows whether the list and the
 * display agree. Rebuilding the rows can replace cards, so a test has to read them again
 * afterwards.
 */
using CornerOffice.Tests.Presentation;

namespace CornerOffice.Tests.Moves;

public sealed class MoveBarTests : HudTest
{
    private static MoveListObject Moves => First.Abilities.PrimaryMoveList!;

    /// <summary>
    /// Looked up at each use, so the result is still right after the rows have been rebuilt. It
    /// must not be used for a player without a row.
    /// </summary>
    private static MoveListUIHolder RowOf(Player player) =>
        MoveUIManager.Instance.GetMoveListHolder(player, player.Abilities.PrimaryMoveList)!;

    /// <summary>Returns a player's cards in the order in which they are shown, from the left.</summary>
    private static List<MoveUI> CardsOf(Player player)
    {
        // Brings the layout up to date first. Otherwise cards that were just added or moved could
        // be sorted by their old positions.
        Canvas.UpdateAll();
        return [.. RowOf(player).GetComponentsInChildren<MoveUI>().OrderBy(card => card.Transform.Position.X)];
    }

    /// <summary>
    /// The place, from the left, of the first card in the player's colour, or -1 if no card is lit.
    /// </summary>
    private static int LitCard => CardsOf(First).FindIndex(card => Part<Image>(card, "Card").Color == First.Details.Colors.playerUIColor);

    /// <summary>
    /// Inserts a copy of the player's first move at the index and returns its slot. The limits are
    /// set on the copy, so the move it was copied from keeps its own. By default the new move needs
    /// no ammunition and has no cooldown.
    /// </summary>
    private static MoveObject Give(int index, int maxAmmo = 0, float coolDown = 0)
    {
        var state = EngineObject.Instantiate(Moves.Moves[0].CharacterMovementState!);
        state.maxAmmo = maxAmmo;
        state.coolDownTime = coolDown;
        First.Abilities.AddMoveToPrimaryMoveListAtIndex(state, index, isTemporary: false);
        return Moves.Moves[index];
    }

    [Fact]
    public void EachAttackLightsTheNextCard()
    {
        Enter();
        Stage.Run(0.5f);
        Assert.Equal(0, LitCard);
        Stage.Hands.Tap(Key.J);
        Stage.Run(1.5f);
        Assert.Equal(1, LitCard);
    }

    [Fact]
    public void CardsKeepTheOrderOfTheList()
    {
        Enter();
        Give(index: 1);
        Assert.Equal(Moves.Moves.Select(move => move.MoveUI), CardsOf(First));
        Assert.Equal(Moves.Moves.Select(move => move.Index), CardsOf(First).Select(card => card.moveIndex));
        // The same order must also come out when the whole row is built again from the list, not
        // just when one card is inserted.
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(First, startWithMoveUIPaused: false);
        Assert.Equal(Moves.Moves.Select(move => move.MoveUI), CardsOf(First));
    }

    [Theory]
    [InlineData(12, 3, true, false)]
    [InlineData(12, 0, true, true)]
    [InlineData(0, 0, false, false)]
    public void ACardShowsItsAmmunitionAndIsCrossedOutWithoutAny(int most, int left, bool hasBar, bool isCrossedOut)
    {
        Enter();
        var gun = Give(index: 1, most);
        gun.CurrentAmmo = left;
        Stage.Run(0.1f);
        var card = gun.MoveUI!;
        Assert.Equal((hasBar, isCrossedOut), (card.ammoBar.GameObject.ActiveInHierarchy, card.unavailableX.ActiveSelf));
        // With 3 of 12 shots left, the bar shrinks to 0.25 of its length. With none left it is 0
        // and the card is crossed out, whereas a move that needs no ammunition has neither bar nor
        // cross.
        if (hasBar) Assert.Equal((float)left / most, card.ammoBar.Transform.LocalScale.X);
    }

    [Fact]
    public void ACooldownRunsRoundTheCardAndPingsOnceAtItsEnd()
    {
        Enter();
        var move = Give(index: 1, coolDown: 1);
        var card = move.MoveUI!;
        Stage.Run(0.4f);
        move.StartCoolDown();
        // Runs the full 0.75 seconds unless a ring appears too early. Of a cooldown of one second,
        // a quarter is then left, which is the 0.25 expected next. Another 0.35 seconds lead just
        // past the end, where exactly one ring must exist.
        Assert.False(Stage.RunUntil(() => card.GetComponentInChildren<ScaleUIOvertime>() != null, 0.75f));
        Assert.Equal(0.25f, Part<Image>(card, "Cooldown").FillAmount, 0.05f);
        Stage.Run(0.35f);
        Assert.Single(card.GetComponentsInChildren<ScaleUIOvertime>());
    }

    /// <summary>
    /// A card pings with a growing ring when its cooldown ends. Cards are rebuilt after a pick in the promotion menu, where the ring
    /// would look like a player's cursor.
    /// </summary>
    [Fact]
    public void RebuiltCardsDoNotPing()
    {
        Enter();
        Give(index: 1, coolDown: 1);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(First, startWithMoveUIPaused: false);
        Assert.False(Stage.RunUntil(static () => Scenes.FindAll<ScaleUIOvertime>().Length > 0, 0.5f));
    }

    [Fact]
    public void ACardIsCoveredEachTimeItIsPaused()
    {
        Enter();
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(First, startWithMoveUIPaused: true);
        var card = Moves.Moves[1].MoveUI!;
        // The second round matters: resuming switches the dimmed image off, so the next pause has
        // to switch it on again.
        for (var i = 0; i < 2; i++)
        {
            Stage.Run(0.6f);
            Assert.Equal((true, true), (Part<Image>(card, "Dimmed").Color.A > 0.5f, card.pausedImage.GameObject.ActiveSelf));
            card.ResumeCooldown();
            Stage.Run(1.8f);
            Assert.Equal((false, false), (Part<Image>(card, "Dimmed").Enabled, card.pausedImage.GameObject.ActiveSelf));
            card.PauseCooldown();
        }
    }

    [Fact]
    public void SecondaryMovesAndAbilitiesHaveRowsOfTheirOwn()
    {
        var level = LevelInfo.NormalTower;
        // Set before Enter, so that the level starts with the second row. The level object is
        // shared, so the flag is reset at the end even if an assertion fails, or later tests would
        // get that row too.
        level.hasSecondaryMoveButton = true;
        try
        {
            Enter();
            var (secondary, abilities) = (First.Abilities.SecondaryMoveList!, First.Abilities.ActivePassiveMoveList!);
            secondary.ClearList();
            for (var i = 0; i < 2; i++) secondary.AddMove(Moves.Moves[i].CharacterMovementState!);
            secondary.Index = 1;
            var passive = abilities.AddActivePassive(new() { isPassive = true });
            var ability = abilities.AddActivePassive(new());
            ability.CoolDownMultiplier = 3;
            MoveUIManager.Instance.ResetSinglePlayersMoveListUI(First, startWithMoveUIPaused: false);
            Stage.Run(0.3f);

            // The expected order from the left: primary moves, secondary moves, then the ability.
            // The passive is missing because its card must stay hidden.
            MoveUI[] shown = [.. Moves.Moves.Concat(secondary.Moves).Append(ability).Select(move => move.MoveUI!)];
            Canvas.UpdateAll();
            Assert.Equal(shown, MoveUIManager.Instance.GetComponentsInChildren<MoveUI>().OrderBy(card => card.Transform.Position.X));
            Assert.False(passive.MoveUI!.GameObject.ActiveInHierarchy);
            var lit = First.Details.Colors.playerUIColor;
            // Each of the two rows lights the card at its own index, which is 0 in the primary
            // list and 1 in the secondary one. The ability only gets a darker shade of the same
            // colour.
            Assert.Equal([Moves.Moves[0].MoveUI, secondary.Moves[1].MoveUI], shown.Where(card => Part<Image>(card, "Card").Color == lit));
            Assert.Equal(lit.WithValueShift(-0.5f), Part<Image>(ability.MoveUI!, "Card").Color);
        }
        finally
        {
            level.hasSecondaryMoveButton = false;
        }
    }

    [Fact]
    public void APlayerWhoJoinsLateGetsCardsOfTheirOwn()
    {
        Enter();
        Assert.Equal(20, MoveUIManager.Instance.specialMoveHolder.AnchoredPosition.Y);
        // The second player joins, leaves and joins again, so cards left over from the first stay
        // would show up in the comparison.
        foreach (var players in new[] { 2, 1, 2 })
        {
            PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: true);
            Stage.Run(0.1f);
        }
        var second = PlayerManager.AllPlayers[1];
        Assert.Equal(second.Abilities.PrimaryMoveList!.Moves.Select(move => move.MoveUI), CardsOf(second));
    }

    /// <summary>Fights often end in a corner of the screen, and the special meter must not hide a hero there.</summary>
    [Theory]
    [InlineData(1, 5)]
    [InlineData(2, 5)]
    [InlineData(2, 24)]
    [InlineData(3, 24)]
    [InlineData(4, 5)]
    public void TheSpecialMeterIsBelowTheFightersAndBesideTheCards(int players, int moves)
    {
        Enter(players);
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetExpansionPurchased(ExpansionData.TimeManagement);
        SpecialAbilities.Instance.SwitchOnWhereOffered();
        var move = Moves.Moves[0].CharacterMovementState!;
        foreach (var player in PlayerManager.AllPlayers)
        {
            // Fills up each list to the wanted number. A list that is already longer is not cut,
            // so a case with fewer moves than players start with would fail the count below.
            for (var i = player.Abilities.PrimaryMoveList!.MovesCount; i < moves; i++)
                player.Abilities.AddMoveToPrimaryMoveListAtIndex(EngineObject.Instantiate(move), i, isTemporary: false);
        }
        Stage.Run(0.3f);
        Canvas.UpdateAll();
        var special = MoveUIManager.Instance.specialMoveHolder;
        Assert.Equal(20, special.AnchoredPosition.Y);
        var cards = PlayerManager.AllPlayers.SelectMany(CardsOf).ToList();
        // Makes sure that all cards are there, for example 3 × 24 = 72, before their places are
        // checked. With cards missing, the check for overlaps would prove little.
        Assert.Equal(players * moves, cards.Count);
        var bars = PlayerManager.AllPlayers.Select(player => HealthBarManager.Instance.GetBar(player)!.RectTransform);
        Assert.All(cards.Select(card => card.RectTransform).Concat(bars),
            neighbour => Assert.False(special.ScreenRect.Overlaps(neighbour.ScreenRect)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TouchButtonsDoNotCoverTheSpecialMeter(int players)
    {
        Enter(players);
        new Thumbs(Stage).WakeControls();
        Stage.Run(0.3f);
        Canvas.UpdateAll();
        var special = MoveUIManager.Instance.specialMoveHolder.ScreenRect;
        var buttons = JoyManager.instance!.joysticks.Where(static button => button.GameObject.ActiveInHierarchy).ToList();
        // Without this check, the next one would pass with no button on the screen.
        Assert.NotEmpty(buttons);
        Assert.All(buttons, button => Assert.False(special.Overlaps(((RectTransform)button.Transform).ScreenRect)));

        var notice = SpecialAbilities.Instance.slowDownText;
        var place = notice.RectTransform.ScreenRect;
        // Finds where the words begin, not the wider box around them, for text that ends at the
        // right edge. If a box of 400 units is 800 pixels wide and ends at 1900, words of 150
        // units begin at 1900 - 150 × 2 = 1600.
        var left = place.XMax - notice.MeasuredSize.X * place.Width / notice.RectTransform.Width;
        var hit = Thumbs.Button(MobileButton.MyEnum.Primary).GetComponentInChildren<Image>()!.RectTransform.ScreenRect;
        Assert.True(left > hit.XMax, $"The notice begins at {left}, and the button ends at {hit.XMax}");
    }

    /// <summary>The rows of moves are lifted while each player chooses a move to mutate.</summary>
    [Fact]
    public void LiftedRowsShowOnAHiddenHudUntilTheLastOneIsLowered()
    {
        Enter(players: 2);
        var bar = MoveUIManager.Instance;
        HideUI.SetUIState(EUIState.EverythingOff);
        bar.MoveAllUIUp(360);
        Stage.Run(0.3f);
        Assert.Equal((360, 100), (RowOf(First).UIListParent.Transform.LocalPosition.Y, CardsOf(First)[0].RectTransform.Width));
        bar.MoveDown(First);
        Stage.Run(0.3f);
        Assert.Equal((0, 50), (RowOf(First).UIListParent.Transform.LocalPosition.Y, CardsOf(First)[0].RectTransform.Width));
        // The second player's row is still up, so the group has to stay visible although the HUD
        // is switched off. Only when that row is lowered as well does it vanish.
        Assert.Equal(1, bar.allMoveHoldersGroup.Alpha);
        bar.MoveDown(PlayerManager.AllPlayers[1]);
        Assert.Equal(0, bar.allMoveHoldersGroup.Alpha);
    }

    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Mouse)]
    public void ALiftedCardIgnoresClicksForHalfASecondAndThenMutatesItsMove(MenuDevice device)
    {
        var hands = new MenuHands(Stage, device);
        Enter(players: 1, TowerRun.SceneName);
        Stage.Run(2);
        Promotions.Open(3);
        Stage.WaitFor(() => RowOf(First).IsMovedUp, 2);
        var move = Moves.Moves[1];
        var before = move.CharacterMovementState!;
        // Clicks the card directly as soon as the row is up, which falls within the half second.
        // The 1.3 seconds below lead well past it, and then the click comes from the device.
        move.MoveUI!.OnClick(First);
        Assert.Same(before, move.CharacterMovementState);

        Stage.Run(1.3f);
        hands.Click(move.MoveUI.Selectable);
        Stage.Run(1);
        Assert.Same(before.combinedMove, move.CharacterMovementState);
        Assert.False(RowOf(First).IsMovedUp);
        // Once the choice is made, no card may remain selectable, or a later click during the
        // fight could reach it.
        Assert.DoesNotContain(CardsOf(First), card => card.Selectable.Enabled);
    }

    [Theory]
    [InlineData(EUIState.AllShowing, false)]
    [InlineData(EUIState.MovesEnlargedMore, false)]
    [InlineData(EUIState.MovesEnlargedMore, true)]
    public void ManyCardsStayInTheirPlayersQuarterOfTheScreen(EUIState mode, bool isLifted)
    {
        Enter(players: 4);
        // Only the first player gets ten more cards, so that quarter is the most crowded, while
        // the others are checked with the cards they start with.
        for (var i = 0; i < 10; i++) Give(index: 0);
        HideUI.SetUIState(mode);
        if (isLifted) MoveUIManager.Instance.MoveAllUIUp(360);
        Stage.Run(0.5f);
        foreach (var (seat, player) in PlayerManager.AllPlayers.Index())
        {
            // Players sit side by side from the left. On a screen 1920 wide, seat 1 has the strip
            // from 480 to 960.
            var quarter = new Rect(seat * Screen.Width / 4f, 0, Screen.Width / 4f, Screen.Height);
            var places = CardsOf(player).Select(card => card.RectTransform.ScreenRect);
            Assert.All(places, place => Assert.True(quarter.Contains(place.Min) && quarter.Contains(place.Max), $"{place}"));
        }
    }
}
