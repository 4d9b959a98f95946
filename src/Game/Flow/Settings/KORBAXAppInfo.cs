using System.Globalization;

namespace CornerOffice.Flow;

/// <summary>The version and the mode of the game's build, and the values that depend on the mode.</summary>
public sealed class KORBAXAppInfo : DataAsset
{
    public string VersionNumber = "";
    public string VersionName = "";
    public EBuildMode BuildMode = EBuildMode.Normal;
    public ELanguage Language;
    public EPlatform Platform;

    public int MaxPlayersForBuild = 2;

    public string LatestGitHash = "";

    public string FrontEndVersionString => Describe(VersionNumber);
    public string GitFrontEndVersionString => Describe($"[{LatestGitHash}]");

    public bool IsExhibitionBuild => (BuildMode & (EBuildMode.Exhibition | EBuildMode.PVPArenaExhibition)) != 0;
    public bool IsPvpOnlyBuild => (BuildMode & EBuildMode.PVPArenaExhibition) != 0;
    public bool ResetPlayersAtCityMap => (BuildMode & EBuildMode.Exhibition) != 0;

    // Visitors of a fair should play at once, with everything unlocked, and leave the game as they found it.
    public bool BuildSkipsIntroScenes => IsExhibitionBuild;
    public bool RestartReturnsToArchetypes => IsExhibitionBuild;
    public bool ArchetypesUnlocked => IsExhibitionBuild;
    public bool UsesFixedSaveFile => IsExhibitionBuild;
    public bool AllowedToQuit => !IsExhibitionBuild;
    public bool CanUnlockStartupMode => !IsExhibitionBuild;
    public bool ShowSocialLinks => !IsExhibitionBuild;

    private static string PlatformName
    {
        get
        {
            if (OperatingSystem.IsWindows()) return "Windows";
            return OperatingSystem.IsMacOS() ? "macOS" : "Linux";
        }
    }

    private string Describe(string version) =>
        string.Format(CultureInfo.InvariantCulture, LocalisationManager.LocaliseKey("Version"), version, VersionName, PlatformName);
}
