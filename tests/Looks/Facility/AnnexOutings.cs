namespace CornerOffice.Looks;

/// <summary>
/// Shows the timetable of outings, the yard, the gym, the Annex's careers, its door in town, and a floor of breaking tiles. The Annex
/// stands in town only after a win in the tower.
/// </summary>
internal sealed class AnnexOutings : Look
{
    protected override void Play()
    {
        AnnexRun.Begin(Run, scene: "outings");
        Run(0.6f);
        Picture("The timetable");
        Go("yard", 9);
        Picture("The yard");
        AnnexRun.Put(AnnexRun.Hero, 8, -1);
        Run(1);
        Picture("Its fence");
        AnnexRun.Put(AnnexRun.Hero, -8, -6.4f);
        Run(1);
        Picture("A goody bag");
        Hold(Key.A, 0.4f);
        Run(1.5f);
        Picture("What is in it");
        Hands.Tap(Key.Return);
        Run(1.5f);
        Go("gym", 2);
        AnnexRun.Put(AnnexRun.Hero, -2.2f, 1.4f);
        Hold(Key.E, 2);
        Picture("The gym");
        LevelManager.SetLevelBeingLoaded(LevelInfo.RoroduzadFacility);
        Go("career", 3);
        Hands.Tap(Key.Return);
        Run(2.5f);
        Picture("The Annex's careers");
        GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!.SetRunCompleted();
        Go("town", 11);
        AnnexRun.Put(AnnexRun.Hero, -12.9f, 3.8f);
        Run(2.5f);
        Picture("Its door");
        Go("tiles", 1.5f);
        Hands.PointAt(new(Screen.Width / 2f, Screen.Height / 2f));
        Hands.Hold(MouseControl.LeftButton);
        Run(0.3f);
        Picture("Tiles");
    }

    private void Go(string scene, float seconds)
    {
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: false);
        SceneController.LoadScene(scene);
        Run(seconds);
    }
}
