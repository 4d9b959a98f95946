namespace CornerOffice.Looks;

/// <summary>Shows the build for a fair, from its title to a town with a new save.</summary>
internal sealed class Exhibition : SideModeLook
{
    protected override void Play()
    {
        var usual = GameSettings.AppInfo.BuildMode;
        GameSettings.AppInfo.BuildMode = EBuildMode.Exhibition;
        try
        {
            OpenTheStand();
        }
        finally
        {
            GameSettings.AppInfo.BuildMode = usual;
        }
    }

    private void OpenTheStand()
    {
        Enter("title", players: 1);
        Run(1.2f);
        Picture("The title");
        Press(Key.Space);
        Run(1.2f);
        Picture("The exhibitor's page");
        Press(Key.Space);
        Run(1.8f);
        Picture("Every building stands");
    }
}
