namespace CornerOffice.Looks;

/// <summary>Shows how a player chooses the place of a new move in the row of moves. This is offered only if a setting is on.</summary>
internal sealed class MovePlacement : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        MoveSettings.ToggleCanPlaceMoves(shouldPlaceMoves: true);
        Promotions.Open(1);
        Run(0.7f);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Press(EControl.Submit);
        for (var i = 1; i < Players; i++) Promotions.Cards[i % 3].OnClick(PlayerManager.GetPlayer(i)!);
        Run(0.4f);
        hands.Press(EControl.Left);
        hands.Press(EControl.Left);
        CheckedPicture("Two places to the left", MoveUIManager.Instance);
    }
}
