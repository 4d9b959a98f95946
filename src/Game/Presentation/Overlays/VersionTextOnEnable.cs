namespace CornerOffice.Presentation;

public sealed class VersionTextOnEnable : Behaviour
{
    public bool useGitVersion;
    public Text? TextToSet;

    protected override void OnEnable() => SetVersionTextFromSettings();

    public void SetVersionTextFromSettings()
    {
        if (TextToSet == null) return;
        TextToSet.Value = useGitVersion ? GameSettings.AppInfo.GitFrontEndVersionString : GameSettings.AppInfo.FrontEndVersionString;
    }
}
