namespace CornerOffice.Looks;

/// <summary>Shows the plots, the forklift and the field of tiles. Each picture also says how to leave.</summary>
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
