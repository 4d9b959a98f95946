namespace CornerOffice.Tests.Moves;

public sealed class MovePlacementTests : TowerTest
{
    private MenuHands Keys => new(Stage, MenuDevice.Keyboard);
    private static MoveListObject Moves => Main.Abilities.PrimaryMoveList!;

    /// <summary>The marker begins to the right of all five cards.</summary>
    [Theory]
    [InlineData("R", 5)]
    [InlineData("LL", 3)]
    [InlineData("LLLLLLLR", 1)]
    public void TheMoveGoesWhereItsMarkerStandsAndIsPlayedNext(string presses, int index)
    {
        var move = OpenWithPlacement(players: 1);
        Keys.Press(EControl.Submit);
        Stage.Run(0.5f);
        foreach (var press in presses) Keys.Press(press == 'L' ? EControl.Left : EControl.Right);
        var marker = Scenes.FindAll<MoveUIPlacement>().Single();
        Assert.Equal(index, Moves.Moves.Count(slot => slot.MoveUI!.Transform.Position.X < marker.Transform.Position.X));
        Assert.True(UpgradeMenuContoller.IsOpen);

        Keys.Press(EControl.Submit);
        AssertMenuCloses();
        Assert.Equal((6, index, move), (Moves.MovesCount, Moves.Index, Moves.Moves[index].CharacterMovementState));
    }

    [Fact]
    public void ClickingACardPlacesTheNewMoveThere()
    {
        OpenWithPlacement(players: 1);
        Submit(Main);
        Stage.Run(0.5f);
        Stage.Hands.PointAt(Moves.Moves[1].MoveUI!.RectTransform.ScreenRect.Center);
        Stage.Run(0.1f);
        Stage.Hands.Tap(MouseControl.LeftButton);
        AssertMenuCloses();
        Assert.Equal((6, 1), (Moves.MovesCount, Moves.Index));
    }

    [Fact]
    public void TappingACardMovesTheMarkerAndTappingTheMarkerPlacesTheMove()
    {
        var move = OpenWithPlacement(players: 1);
        // Doubles the moves, so that the first cards are where the touch stick's area usually is. They must react to taps all the same.
        foreach (var slot in Moves.Moves.ToList()) Moves.AddMoveAtIndex(slot.CharacterMovementState!, 0, isTemporary: false);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(Main, startWithMoveUIPaused: false);
        Keys.Press(EControl.Submit);
        Stage.Run(0.5f);
        var marker = Scenes.FindAll<MoveUIPlacement>().Single();
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        Stage.Run(0.1f);
        foreach (var card in new[] { Moves.Moves[0].MoveUI!, Moves.Moves[3].MoveUI! })
        {
            var place = card.RectTransform.ScreenRect.Center.X;
            thumbs.Tap(card);
            Stage.Run(0.2f);
            Assert.Equal(place, marker.RectTransform.ScreenRect.Center.X, 2f);
        }
        thumbs.Tap(marker);
        AssertMenuCloses();
        // The first tap had moved the marker to the front of the row. The fourth card was therefore in the fifth place when it was tapped,
        // and the new move takes that place.
        Assert.Equal(move, Moves.Moves[4].CharacterMovementState);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheMenuWaitsForTheLastMarkerUnlessItsPlayerLeaves(bool leaves)
    {
        OpenWithPlacement(players: 2);
        PlayerManager.AllPlayers.ForEach(Submit);
        Keys.Press(EControl.Submit);
        Stage.Run(0.5f);
        Assert.True(UpgradeMenuContoller.IsOpen);

        if (leaves) PlayerManager.Instance.AddOrRemovePlayersUntilAmount(1, autoSpawnVontel: false);
        else Scenes.FindAll<MoveUIPlacement>().Single().PlaceMove();
        AssertMenuCloses();
        Assert.All(PlayerManager.AllPlayers, static player => Assert.Equal(6, player.Abilities.PrimaryMoveList!.MovesCount));
    }

    [Fact]
    public void AMoveThatNobodyPlacesIsPlacedAfterACountdown()
    {
        OpenWithPlacement(players: 2);
        PlayerManager.AllPlayers.ForEach(Submit);
        Scenes.FindAll<MoveUIPlacement>().First().PlaceMove();
        Stage.Run(29.1f);
        Assert.True(UpgradeMenuContoller.IsOpen);
        Assert.Contains(Scenes.FindAll<RollCall>(), static call => call.RequireComponent<Text>().Value.EndsWith("choose for you in 1"));
        Assert.True(Stage.RunUntil(static () => !UpgradeMenuContoller.IsOpen, 2), "The menu stays open");
    }

    /// <summary>The players choose different places, such as the end of one row and the beginning of the next.</summary>
    [Fact]
    public void FourPlayersWhoPlaceMovesCanEachReadTheirNote()
    {
        OpenWithPlacement(players: 4);
        PlayerManager.AllPlayers.ForEach(Submit);
        foreach (var player in new[] { 1, 3 })
            for (var step = 0; step < 6; step++) MoveUIPlacement.FindOf(PlayerManager.AllPlayers[player])!.DecreaseIndex();
        Stage.Run(0.5f);
        var notes = Scenes.FindAll<MoveUIPlacement>().Select(static marker => ((RectTransform)marker.Transform.Find("Note")!).ScreenRect)
            .OrderBy(static note => note.XMin).ToList();
        Assert.Equal(4, notes.Count);
        Assert.True(notes[0].XMin > 0 && notes[3].XMax < Screen.Width);
        Assert.All(notes.Zip(notes.Skip(1)), static pair => Assert.True(pair.First.XMax < pair.Second.XMin));
    }

    [Fact]
    public void AMoveBonusIsGivenOnceAndPlayedNext()
    {
        Begin();
        Moves.Index = 2;
        var bonus = EngineObject.Instantiate(Assets.Find<GameObject>("move-bonus")!, TowerRun.Hero().Position, Quaternion.Identity);
        Stage.Run(0.5f);
        Assert.Equal((6, "Stomp"), (Moves.MovesCount, Main.Abilities.CurrentPrimaryMove!.CharacterMovementState!.Name));
        Assert.Equal(1, bonus.RequireComponent<PlayerMovementTrigger>().TriggerCount);
    }

    /// <summary>
    /// Opens a promotion in which players choose the place of a new move, and returns the move on the first card. The setting for this is
    /// only written to <see cref="PlayerPrefs"/>, as if an earlier session had stored it.
    /// </summary>
    private CharacterMovementState OpenWithPlacement(int players)
    {
        Begin(players);
        PlayerPrefs.SetInt("Settings__canPlaceMoves", 1);
        Open(1);
        return ((UpgradeCard)Promotions.Cards[0]).moveSet!;
    }
}
