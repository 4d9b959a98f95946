namespace CornerOffice.Story;

/// <summary>Slowly turns its object toward the heroes.</summary>
public sealed class TrackPlayerCenter : Behaviour
{
    // How far the object turns toward the heroes, sideways and vertically: 0 for not at all, 1 for fully.
    public float xM = 1;
    public float yM = 1;

    /// <summary>The rotation in degrees that is added to the direction of the heroes.</summary>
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
