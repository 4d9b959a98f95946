namespace CornerOffice.Looks;

/// <summary>The laboratory and the arena's result on a touch screen, in Chinese.</summary>
internal sealed class SideModesByFinger : SideModeLook
{
    protected override void Play()
    {
        Enter("lab", players: 1);
        Texts.Language = "ChineseSimplified";
        var thumbs = new Thumbs(Stage);
        thumbs.WakeControls();
        thumbs.Tap(MobileButton.MyEnum.Secondary, 0.4f);
        Run(1.5f);
        Picture("A button for the next gadget");
        if (IsQuick) return;

        thumbs.Tap(MobileButton.MyEnum.Pause);
        Run(1);
        Picture("No career to change");
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(2, autoSpawnVontel: false);
        SceneController.LoadScene("arena");
        Run(4);
        thumbs.Tap(MobileButton.MyEnum.Jump);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        Run(6);
        Picture("The arena's result");
    }
}
