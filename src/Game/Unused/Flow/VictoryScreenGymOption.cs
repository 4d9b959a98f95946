namespace CornerOffice.Flow;

/// <summary>
/// Replaces a button of the victory screen with one for the gym, if the players chose the highest difficulty, and the gym's career is
/// still locked.
/// </summary>
public sealed class VictoryScreenGymOption : Behaviour
{
    [Authored] private GameObject _oldButton = null!;
    [Authored] private GameObject _gymButton = null!;

    protected override void OnBegin() => Enabled =
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower) is { DifficultyLevel: > 1 } progress
        && !progress.HasArchetypeUnlocked(OfficeArchitype.Saitama);

    protected override void OnLateFrame()
    {
        if (!_oldButton.ActiveSelf) return;
        _oldButton.SetActive(false);
        _gymButton.SetActive(true);
    }
}
