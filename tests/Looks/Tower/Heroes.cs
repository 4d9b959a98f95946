namespace CornerOffice.Looks;

/// <summary>
/// Shows four heroes close together and far apart. Their colors must tell them apart, and the camera must keep all of them on the screen.
/// </summary>
internal sealed class Heroes : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.5f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(4, false);
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        SceneController.LoadScene("open-plan");
        Run(0.3f);
        EngineObject.Destroy(Scenes.FindFirst<Enemies.EnemySpawner>()!.GameObject);
        foreach (var worker in Scenes.FindAll<Enemies.EnemyAI>()) EngineObject.Destroy(worker.GameObject);
        Run(3);

        Place(-1.8f, -0.6f, 0.6f, 1.8f);
        PictureWithContrast("Side by side");
        Hands.Hold(Key.D);
        Run(0.5f);
        Hands.Release(Key.D);
        Picture("The first one runs");
        Place(-7, -2, 3, 8);
        PictureWithContrast("Apart");
        Place(-15, -4, 6, 15);
        Picture("As far apart as the office is wide");
    }

    private void Place(params ReadOnlySpan<float> places)
    {
        for (var i = 0; i < places.Length; i++)
            PlayerManager.GetPlayer(i)!.CreateVontelForCurrentLevel(new Vector3(places[i], 0, 0), true, true);
        Run(2);
    }
}
