namespace CornerOffice.Flow;

/// <summary>Switches its object off in a build that is nothing but what is named here.</summary>
public sealed class HideForBuildMode : Behaviour
{
    public EBuildMode BuildModeToHideIn;

    protected override void OnCreate()
    {
        if ((GameSettings.AppInfo.BuildMode & ~BuildModeToHideIn) == 0) GameObject.SetActive(false);
    }
}

/// <summary>Switches its object off in a build that is everything that is named here.</summary>
public sealed class DisableForBuildMode : Behaviour
{
    public EBuildMode modesToDisableFor;

    protected override void OnEnable()
    {
        if ((modesToDisableFor & ~GameSettings.AppInfo.BuildMode) == 0) GameObject.SetActive(false);
    }
}
