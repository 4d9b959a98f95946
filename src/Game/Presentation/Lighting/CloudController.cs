namespace CornerOffice.Presentation;

/// <summary>Makes clouds drift. The clouds are the children of this object, including inactive ones.</summary>
public sealed class CloudController : SingletonBehaviour<CloudController>
{
    /// <summary>
    /// A factor for the greatest speed that a cloud can have. For 1, this is 3 units per second. Each cloud's speed is random.
    /// </summary>
    public float globalCloudSpeed = 1;

    protected override void OnBegin()
    {
        foreach (var cloud in GetComponentsInChildren<Cloud>(includeInactive: true)) cloud.Initialize(globalCloudSpeed);
    }
}
