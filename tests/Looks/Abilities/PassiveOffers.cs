namespace CornerOffice.Looks;

/// <summary>Shows three passives to choose from. Each player's panel has the longest description of all.</summary>
internal sealed class PassiveOffers : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        // This expansion turns on the meter for special moves, which must not cover the descriptions.
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.TimeManagement);
        SpecialAbilities.Instance.SwitchOnWhereOffered();
        Promotions.Open(4);
        Run(1);
        var longest = Assets.All<PassiveData>().Select(static passive => passive.Description)
            .MaxBy(static words => words.Length)!;
        for (var i = 0; i < Players; i++) UpgradeManager.Instance.SetCardDesciption(longest, i);
        Run(0.1f);
        CheckedPicture("Passives", UpgradeMenuContoller.Instance);
    }
}
