namespace CornerOffice.Flow;

/// <summary>Offers the gym in the place of another choice, while there is a career to be earned in it.</summary>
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
