namespace CornerOffice.Looks;

/// <summary>Shows everything that the HUD can show at the same time, on a floor with two storeys.</summary>
internal sealed class HudInTheTower : ScreenLook
{
    protected override void Play()
    {
        PlayerPrefs.SetInt("ShowTimer", 1);
        StartGame();
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetCoworkerFired(1207);
        SceneController.LoadScene(TowerRun.SceneName);
        Run(2);
        CheckedPicture("The first seconds");

        // Hides what the HUD shows only in the first seconds.
        Scenes.FindFirst<AppearAfterTime>()!.GameObject.SetActive(false);
        TowerRun.SkipTo(TowerRun.Floors[3]);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Run(1.5f);
        EnemyHealthBar.Instance.enemyHealth = TowerRun.StaffOn(TowerRun.Floors[3])[0].Health;
        CashEarnedController.Instance.SetCashNewNumber(12500, forceShow: true);
        Hud.GiveGunsAndCooldowns(PlayerManager.Main!);
        Run(0.8f);
        CheckedPicture("Everything");
    }
}
