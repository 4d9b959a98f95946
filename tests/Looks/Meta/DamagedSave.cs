namespace CornerOffice.Looks;

/// <summary>Shows how the game starts with a save that it cannot read.</summary>
internal sealed class DamagedSave : ScreenLook
{
    protected override void Play()
    {
        PlayerPrefs.SetString(GameSaveDataController.MainSaveKey, "AAEAAAD/");
        StartGame();
        Stage.TakeErrors();
        CheckedPicture("The player is told", Scenes.FindFirst<SaveNotice>());
    }
}
