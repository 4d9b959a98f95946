using CornerOffice.Tests;

namespace CornerOffice.Looks;

/// <summary>All that the HUD can show at once, over the lobby.</summary>
internal sealed class HudInTheTower : ScreenLook
{
    protected override void Play()
    {
        PlayerPrefs.SetInt("ShowTimer", 1);
        StartGame();
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.AccountsDepartment);
        SceneController.LoadScene(TowerRun.SceneName);
        Run(2);
        CheckedPicture("The first seconds");

        Scenes.FindFirst<AppearAfterTime>()!.GameObject.SetActive(false);
        TowerRun.SkipTo(TowerRun.Floors[2]);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Run(1.5f);
        EnemyHealthBar.Instance.enemyHealth = TowerRun.StaffOn(TowerRun.Floors[2])[0].Health;
        CashEarnedController.Instance.SetCashNewNumber(12500, forceShow: true);
        Hud.GiveGunsAndCooldowns(PlayerManager.Main!);
        Run(0.8f);
        CheckedPicture("Everything");
    }
}
