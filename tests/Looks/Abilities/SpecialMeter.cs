namespace CornerOffice.Looks;

/// <summary>
/// Shows the meter for the special move as it fills, is ready, and is used. In the pictures with one player, the hero has no special move,
/// so the meter slows time instead. In those with four players, the first player has a career with a special move.
/// </summary>
internal sealed class SpecialMeter : ScreenLook
{
    protected override void Play()
    {
        StartGame();
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetExpansionPurchased(ExpansionData.TimeManagement);
        if (Players > 1) PlayerManager.Main!.Abilities.InitialiseForOfficeArchetype(OfficeArchitype.EgoManiac);
        SceneController.LoadScene(TowerRun.SceneName);
        Run(2);
        TowerRun.SkipTo(TowerRun.Floors[2]);
        var meter = SpecialAbilities.Instance;
        meter.UpdateAbilityBar(0.4f);
        Run(2);
        CheckedPicture("Filling", meter);
        meter.UpdateAbilityBar(1);
        Run(0.2f);
        CheckedPicture("Ready", meter);
        new MenuHands(Stage, MenuDevice.Keyboard).Press(EControl.Secondary);
        Run(1.5f);
        CheckedPicture("Fired", meter);
    }
}
