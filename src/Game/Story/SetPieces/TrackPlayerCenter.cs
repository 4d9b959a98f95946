namespace CornerOffice.Story;

/// <summary>Turns its object slowly toward the heroes.</summary>
public sealed class TrackPlayerCenter : Behaviour
{
    // How much of the way aside, and up or down, it follows.
    public float xM = 1;
    public float yM = 1;

    /// <summary>Degrees by which it looks past them.</summary>
    public Vector3 quaternionOffset;

    public float lerpSpeed = 0.6f;

    protected override void OnFrame()
    {
        if (!UnitManager.HasInstance) return;
        var way = UnitManager.Instance.GetHeroCenter() - Transform.Position;
        var target = Quaternion.Euler(quaternionOffset) * Quaternion.LookRotation(new(way.X * xM, way.Y * yM, way.Z));
        Transform.Rotation = Quaternion.Lerp(Transform.Rotation, target, lerpSpeed * Time.Delta);
    }
}
