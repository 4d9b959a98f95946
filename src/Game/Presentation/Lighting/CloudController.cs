namespace CornerOffice.Presentation;

/// <summary>Sets the clouds below it going, also those that are shown later.</summary>
public sealed class CloudController : SingletonBehaviour<CloudController>
{
    public float globalCloudSpeed = 1;

    protected override void OnBegin()
    {
        foreach (var cloud in GetComponentsInChildren<Cloud>(includeInactive: true)) cloud.Initialize(globalCloudSpeed);
    }
}
