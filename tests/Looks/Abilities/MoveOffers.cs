namespace CornerOffice.Looks;

/// <summary>
/// Shows a promotion that offers moves and a bonus. With one player, the hero is hurt, so a card for health takes the place of a move. This
/// promotion comes from a golden present while another one waits behind an open door, and a text above the cards says so. With four
/// players, there is a card for double experience in addition to three moves. One of them picks a card, and later the game asks the others
/// whether they need more time.
/// </summary>
internal sealed class MoveOffers : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        TowerRun.Hero().Health.SetCurrentHealth(1);
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.ExecutiveFloors);
        Promotions.SkipTo(6);
        if (Players == 1) ExperienceUI.Instance.RevealPromotionDoor();
        ExperienceUI.Instance.ReceivePromotion(reduceXP: Players > 1);
        Run(0.7f);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Press(EControl.Right);
        Run(0.5f);
        CheckedPicture("Moves", UpgradeMenuContoller.Instance);
        if (Players == 1) return;
        hands.Press(EControl.Right);
        Run(0.5f);
        hands.Press(EControl.Submit);
        Run(0.6f);
        CheckedPicture("Picked", UpgradeMenuContoller.Instance);
        Run(23);
        CheckedPicture("The others are asked", UpgradeMenuContoller.Instance);
    }
}
