namespace CornerOffice.LevelBuilder;

/// <summary>
/// A rectangular floor with a material of its own, which is laid on the ground of a <see cref="LevelBuilderXZBuildableArea"/>.
/// </summary>
public sealed class LevelBuilderXZFloorObject(Vector3 startCorner, Vector3 endCorner) : LevelBuilderDataObject, ILevelRecord
{
    public int FloorID;
    public string? FloorMaterialName;
    public SerializableVector3[] FloorRectVerts = GroundShapes.CornersBetween(startCorner, endCorner);
    public GameObject? InstantiatedFloorObject;

    public bool IsValid => FloorRectVerts is { Length: > 0 };

    /// <inheritdoc cref="GroundShapes.RectOf"/>
    public Rect FloorRect2D => GroundShapes.RectOf(FloorRectVerts);
    public Vector3 FloorCenterPoint => GroundShapes.CenterOf(FloorRectVerts);

    /// <summary>
    /// The size of the floor, as negative numbers, because <see cref="FloorRect2D"/> starts at the corner with the greatest x and z.
    /// </summary>
    public Vector3 FloorSize => FloorRect2D.Size.ToVector3XZ();

    public Vector3 ClosestPointOnFloor(Vector3 samplePos) =>
        GroundShapes.ClosestPointOn(InstantiatedFloorObject, samplePos, FloorCenterPoint);

    public bool IntersectsOtherRect(Rect rectToCheck) => GroundShapes.Overlap(FloorRect2D, rectToCheck);

    public override bool Equals(object? other) => other is LevelBuilderXZFloorObject floor && floor.FloorID == FloorID;
    public override int GetHashCode() => FloorID;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(FloorID), ref FloorID);
        values.Exchange(nameof(FloorMaterialName), ref FloorMaterialName);
        values.Exchange(nameof(FloorRectVerts), ref FloorRectVerts);
    }
}
