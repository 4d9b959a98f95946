namespace CornerOffice.Looks;

/// <summary>
/// Shows the career page: a salary is refused, another is agreed, the players try careers on, the game asks slow players whether they
/// need more time, and everybody is hired.
/// </summary>
internal sealed class CareerChoice : ScreenLook
{
    protected override void Play()
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        StartGame("career");
        var progress = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;
        progress.SetTrophyLevel(OfficeArchitype.Jogger, 1);
        progress.SetTrophyLevel(OfficeArchitype.BeefCake, 3);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Click("Living Wage");
        hands.GoTo(hands.WaitFor("Competitive"));
        Run(0.6f);
        CheckedPicture("The offer");

        hands.Click("Exposure");
        hands.WaitFor("Listed");
        var cards = ArchetypeManager.Instance.archetypeCardParent.GetComponentsInChildren<ArchetypeCard>();
        ArchetypeCard[] tried = [cards[3], cards[1], cards[2], cards.FirstOrDefault(card => !card.isUnlocked) ?? cards[0]];
        foreach (var (player, card) in PlayerManager.AllPlayers.Zip(tried)) player.UIController.Select(card.RequireComponent<Selectable>());
        Run(0.7f);
        CheckedPicture("Careers");
        if (Players > 1) PictureQuestion(hands);

        foreach (var player in PlayerManager.AllPlayers) player.UIController.Select(cards[0].RequireComponent<Selectable>());
        Run(0.3f);
        foreach (var player in PlayerManager.AllPlayers) cards[0].OnClick(player);
        Run(0.4f);
        Picture("Hired");
    }

    /// <summary>
    /// Lets a player choose a career, and takes a picture of the game's question to the others. Then takes the choice back.
    /// </summary>
    private void PictureQuestion(MenuHands hands)
    {
        hands.Click(MenuHands.Selection!);
        Run(23);
        CheckedPicture("The others are asked");
        hands.Press(EControl.Pause);
    }
}
