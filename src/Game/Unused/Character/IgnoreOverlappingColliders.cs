namespace CornerOffice.Character;

/// <summary>Makes an object ignore all colliders into which it was placed, so that it isn't pushed out.</summary>
public sealed class IgnoreOverlappingColliders : Behaviour
{
    /// <summary>An <see cref="ignoreTime"/> above this has a special meaning: overlaps are looked for only once, at the start.</summary>
    private const float OnlyOnce = 10000;

    /// <summary>Seconds for which the object looks for further overlaps. It goes on ignoring what it has found.</summary>
    public float ignoreTime = 0.25f;
    public float ignoreSize = 1.08f;

    private Collider _collider = null!;
    private BoxCollider? _box;

    protected override void OnCreate()
    {
        _collider = RequireComponentInChildren<Collider>();
        _box = GetComponentInChildren<BoxCollider>(true);
        IgnoreOverlaps();
        if (ignoreTime > OnlyOnce) Enabled = false;
    }

    protected override void OnPhysicsStep()
    {
        if (ignoreTime <= 0) return;
        ignoreTime -= Time.Delta;
        IgnoreOverlaps();
    }

    private void IgnoreOverlaps()
    {
        var (center, size) = _box == null
            ? (Transform.Position, Transform.LossyScale)
            : (_box.Transform.TransformPoint(_box.Center), _box.Size);
        foreach (var other in Surroundings.InBox(center, size * (ignoreSize / 2), Transform.Rotation))
            if (other != _collider) Physics.IgnoreCollision(_collider, other);
    }
}
