using CornerOffice.Tests;
namespace CornerOffice.Looks;
internal sealed class Scratch : Look
{
    public override (int width, int height) Size => (1280, 720);
    public override int Takes => 3;
    protected override void Play()
    {
        Scenes.Load("persistent");
        Run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(Take == 0 ? 4 : 2, autoSpawnVontel: false);
        if (Take == 0)
        {
            SceneController.LoadScene(TowerRun.SceneName);
            Run(2);
            new MenuHands(Stage, MenuDevice.Keyboard).Press(EControl.Pause);
            Run(1);
            Picture("paused");
            return;
        }
        SceneController.LoadScene("town");
        Run(7);
        if (Take == 1) foreach (var x in new[] { -28f, -21f, -14f, -7f, 0, 7, 14, 21 })
        {
            TowerRun.Put(TowerRun.Hero(0), new(x, 0, 5));
            TowerRun.Put(TowerRun.Hero(1), new(x + 6, 0, 5));
            Run(1.5f);
            Picture($"{x}");
        }
        else foreach (var x in new[] { -28f, -14, 0 })
        {
            TowerRun.Put(TowerRun.Hero(0), new(x, 0, 5));
            TowerRun.Put(TowerRun.Hero(1), new(x + 24, 0, 5));
            Run(2.5f);
            Picture($"{x}");
        }
    }
}
