namespace CornerOffice.LevelBuilder;

/// <summary>A character who is in the level from the start. Its template is found by name in the level's unit set.</summary>
public sealed class LevelBuilderUnitObject(Vector3 position, Quaternion rotation, GameObject prefab, int id)
    : LevelBuilderDataObject, ILevelRecord
{
    public int UnitID = id;
    public string UnitPrefabName = prefab.Name;
    public SerializableVector3 UnitPosition = new(position);
    public SerializableQuaternion UnitRotation = new(rotation);
    public GameObject? InstantiatedUnitObject;

    public override bool Equals(object? other) => other is LevelBuilderUnitObject unit && unit.UnitID == UnitID;
    public override int GetHashCode() => UnitID;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(UnitID), ref UnitID);
        values.Exchange(nameof(UnitPrefabName), ref UnitPrefabName);
        values.Exchange(nameof(UnitPosition), ref UnitPosition);
        values.Exchange(nameof(UnitRotation), ref UnitRotation);
    }
}
