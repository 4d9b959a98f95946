namespace CornerOffice.Looks;

/// <summary>The board of expansions: after a first defeat with one player, after a first victory with four.</summary>
internal sealed class Board : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        GameSaveDataController.Current!.OwnedExpansionPoints = 3;
        if (Players > 1) GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetRunCompleted();
        SceneController.LoadScene("board");
        Run(3.5f);
        var board = Scenes.FindFirst<ExpansionScreenController>()!;
        Picture(Players > 1 ? "The first lock breaks" : "The board opens");
        Stage.RunUntil(() => board.HasSetup, 5);

        var card = board.FindExpansionButton(Players > 1 ? ExpansionData.Morgue : ExpansionData.AccountsDepartment)!;
        PlayerManager.Main!.UIController.SetFocus(card.buttonSelectable);
        Run(Players > 1 ? 2 : 0.1f);
        card.OnClick(PlayerManager.Main);
        Run(0.45f);
        Picture("Bought");
        if (UnlockScreen.Instance.IsActive)
        {
            Run(1.8f);
            CheckedPicture("A career comes with it", UnlockScreen.Instance);
            UnlockScreen.Instance.OnContinuePressed();
            Run(1);
        }
        PlayerManager.Main.UIController.SetFocus(board.FindExpansionButton(ExpansionData.HumanIncinatorPit)!.buttonSelectable);
        Run(1.6f);
        CheckedPicture("Behind red tape", board.Transform.Find("Proposal"));

        if (Players > 1) GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.Cafeteria);
        board.UpdateExpansionScreen();
        var shown = Players > 1 ? ExpansionData.Cafeteria : ExpansionData.RoroduzadFacility;
        PlayerManager.Main.UIController.SetFocus(board.FindExpansionButton(shown)!.buttonSelectable);
        Run(1);
        CheckedPicture(Players > 1 ? "A secret is told" : "Signposts", board.Transform.Find("Proposal"));
    }
}
