namespace CornerOffice.Flow;

/// <summary>Which build of the game this is, and what follows from that.</summary>
public sealed class KORBAXAppInfo : DataAsset
{
    public string versionNumber = "";
    public string versionName = "";
    public EBuildMode buildMode = EBuildMode.Normal;
    public ELanguage language;
    public EPlatform platform;

    /// <summary>How many may play at once.</summary>
    public int maxPlayersForBuild = 2;

    public string latestGitHash = "";

    public string FrontEndVersionString => $"Version {versionNumber} - {versionName} - ({PlatformName})";
    public string GitFrontEndVersionString => $"Version [{latestGitHash}] - {versionName} - ({PlatformName})";

    public bool IsExhibitionBuild => (buildMode & (EBuildMode.Exhibition | EBuildMode.PVPArenaExhibition)) != 0;
    public bool IsPvpOnlyBuild => (buildMode & EBuildMode.PVPArenaExhibition) != 0;
    public bool ResetPlayersAtCityMap => (buildMode & EBuildMode.Exhibition) != 0;

    // Visitors of a fair are to play at once, with everything there is, and leave the game as they found it.
    public bool BuildSkipsIntroScenes => IsExhibitionBuild;
    public bool RestartReturnsToArchetypes => IsExhibitionBuild;
    public bool ArchetypesUnlocked => IsExhibitionBuild;
    public bool UsesFixedSaveFile => IsExhibitionBuild;
    public bool AllowedToQuit => !IsExhibitionBuild;
    public bool CanUnlockStartupMode => !IsExhibitionBuild;
    public bool ShowSocialLinks => !IsExhibitionBuild;

    private static string PlatformName => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
}
