namespace CornerOffice.Flow;

/// <summary>Disables its object if every mode of the build is among the modes that are set here.</summary>
public sealed class HideForBuildMode : Behaviour
{
    public EBuildMode BuildModeToHideIn;

    protected override void OnCreate()
    {
        if ((GameSettings.AppInfo.BuildMode & ~BuildModeToHideIn) == 0) GameObject.SetActive(false);
    }
}

/// <summary>Disables its object if every mode that is set here is a mode of the build.</summary>
public sealed class DisableForBuildMode : Behaviour
{
    public EBuildMode modesToDisableFor;

    protected override void OnEnable()
    {
        if ((modesToDisableFor & ~GameSettings.AppInfo.BuildMode) == 0) GameObject.SetActive(false);
    }
}
