namespace CornerOffice.Looks;

/// <summary>Shows the scenes in <c>assets/scenes/trials</c>: plots to build on, a forklift to drive, and a floor that breaks.</summary>
internal sealed class Trials : SideModeLook
{
    protected override void Play()
    {
        Enter("plots", players: 1);
        foreach (var key in new[] { Key.Left, Key.B, Key.Up, Key.B, Key.Right, Key.B, Key.Right, Key.B, Key.Down, Key.P }) Press(key);
        Picture("Four plots built on");
        SceneController.LoadScene("forklift");
        Run(1.5f);
        Hold(Key.D, 1.2f);
        Picture("The forklift");
        SceneController.LoadScene("tiles");
        Run(1.2f);
        Picture("The tiles");
    }
}
