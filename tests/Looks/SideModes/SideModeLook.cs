namespace CornerOffice.Looks;

/// <summary>A look that shows a mode with a scene of its own.</summary>
internal abstract class SideModeLook : Look
{
    public override int Columns => 2;

    protected void Enter(string scene, int players)
    {
        Scenes.Load("persistent");
        Run(0.1f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(players, autoSpawnVontel: false);
        SceneController.LoadScene(scene);
        Run(1.8f);
    }

    protected void Press(Key key)
    {
        Hold(key, 0.06f);
        Run(0.1f);
    }
}
