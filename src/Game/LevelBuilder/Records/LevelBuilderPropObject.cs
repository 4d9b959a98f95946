namespace CornerOffice.LevelBuilder;

public enum ELevelBuilderPropType
{
    Basic,
    Trap,
}

/// <summary>A prop at a fixed place in a level. Its template is found by name in the level's prop set.</summary>
public sealed class LevelBuilderPropObject(Vector3 position, Vector3 scale, Quaternion rotation, GameObject prefab, int id)
    : LevelBuilderDataObject, ILevelRecord
{
    /// <summary>Unused: it is always <c>Basic</c>, and isn't stored.</summary>
    public ELevelBuilderPropType PropType;
    public int PropID = id;
    public string PropPrefabName = prefab.Name;
    public SerializableVector3 PropPosition = new(position);
    public SerializableVector3 PropScale = new(scale);
    public SerializableQuaternion PropRotation = new(rotation);
    public GameObject? InstantiatedPropObject;

    public override bool Equals(object? other) => other is LevelBuilderPropObject prop && prop.PropID == PropID;
    public override int GetHashCode() => PropID;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(PropID), ref PropID);
        values.Exchange(nameof(PropPrefabName), ref PropPrefabName);
        values.Exchange(nameof(PropPosition), ref PropPosition);
        values.Exchange(nameof(PropScale), ref PropScale);
        values.Exchange(nameof(PropRotation), ref PropRotation);
    }
}
