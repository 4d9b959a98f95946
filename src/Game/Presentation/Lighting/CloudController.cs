namespace CornerOffice.Presentation;

/// <summary>Makes all clouds among its children drift, even those that are still hidden.</summary>
public sealed class CloudController : SingletonBehaviour<CloudController>
{
    /// <summary>A factor for the speed of the fastest clouds.</summary>
    public float globalCloudSpeed = 1;

    protected override void OnBegin()
    {
        foreach (var cloud in GetComponentsInChildren<Cloud>(includeInactive: true)) cloud.Initialize(globalCloudSpeed);
    }
}
