namespace CornerOffice.Flow;

/// <summary>Disables its object if the build has no other modes than those that are set here.</summary>
public sealed class HideForBuildMode : Behaviour
{
    public EBuildMode BuildModeToHideIn;

    protected override void OnCreate()
    {
        if ((GameSettings.AppInfo.BuildMode & ~BuildModeToHideIn) == 0) GameObject.SetActive(false);
    }
}

/// <summary>Disables its object if the build has all the modes that are set here. The build may have other modes, too.</summary>
public sealed class DisableForBuildMode : Behaviour
{
    public EBuildMode modesToDisableFor;

    protected override void OnEnable()
    {
        if ((modesToDisableFor & ~GameSettings.AppInfo.BuildMode) == 0) GameObject.SetActive(false);
    }
}
