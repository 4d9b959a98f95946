/*
 * Two looks prepare the save, load the board and move the focus from card to card, taking pictures
 * on the way. Board buys a card and dismisses the career that may come with it, and the number of
 * players picks which cards it visits. BoardAllBuilt skips the buying and writes a finished tower
 * into the save. In both, progress is written before the scene loads, and cards are looked up
 * after HasSetup is true.
 */
namespace CornerOffice.Looks;

/// <summary>The board of expansions: with one player after a first defeat, and with four after a first victory.</summary>
internal sealed class Board : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        GameSaveDataController.Current!.OwnedExpansionPoints = 3;
        // With several players the tower counts as completed once, which the board then celebrates
        // with its first lock.
        if (Players > 1) GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetRunCompleted();
        SceneController.LoadScene("board");
        Run(3.5f);
        var board = Scenes.FindFirst<ExpansionScreenController>()!;
        Picture(Players > 1 ? "The first lock breaks" : "The board opens");
        // The picture above is taken during the opening, so this wait comes after it.
        // FindExpansionButton needs the finished board.
        Stage.RunUntil(() => board.HasSetup, 5);

        var card = board.FindExpansionButton(Players > 1 ? ExpansionData.Morgue : ExpansionData.AccountsDepartment)!;
        PlayerManager.Main!.UIController.SetFocus(card.buttonSelectable);
        Run(0.1f);
        card.OnClick(PlayerManager.Main);
        Run(0.45f);
        Picture("Bought");
        // Whether a career appears depends on the card bought. Its screen has to be continued
        // before the focus moves on.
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

        // This purchase bypasses the card and goes straight into the save, so the open board has
        // to be told to update itself on the next line.
        if (Players > 1) GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.Cafeteria);
        board.UpdateExpansionScreen();
        var shown = Players > 1 ? ExpansionData.Cafeteria : ExpansionData.RoroduzadFacility;
        PlayerManager.Main.UIController.SetFocus(board.FindExpansionButton(shown)!.buttonSelectable);
        Run(1);
        CheckedPicture(Players > 1 ? "A bought card tells its secret" : "A card that points to town", board.Transform.Find("Proposal"));
    }
}

/// <summary>
/// Shows the upper and the lower end of the board once three wins have opened all its locks and everything has been bought.
/// </summary>
internal sealed class BoardAllBuilt : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        GameSaveDataController.Current!.OwnedExpansionPoints = 13;
        var tower = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        for (var wins = 0; wins < 3; wins++) tower.SetRunCompleted();
        // Equals the three wins recorded above, so that no win is left for the board to present as
        // new. Change both numbers together.
        tower.LastTimesCompletedDisplayed = 3;
        foreach (var expansion in LevelInfo.NormalTower.expansions) tower.SetExpansionPurchased(expansion);
        SceneController.LoadScene("board");
        // The pattern is also false while no controller exists yet, so the wait can start right
        // after the load.
        Stage.RunUntil(() => Scenes.FindFirst<ExpansionScreenController>() is { HasSetup: true }, 8);
        var board = Scenes.FindFirst<ExpansionScreenController>()!;
        foreach (var card in (ExpansionData[])[ExpansionData.RoroduzadFacility, ExpansionData.AccountsDepartment])
        {
            PlayerManager.Main!.UIController.SetFocus(board.FindExpansionButton(card)!.buttonSelectable);
            Run(2);
            CheckedPicture(card.Name, board.Transform.Find("Proposal"));
        }
    }
}
