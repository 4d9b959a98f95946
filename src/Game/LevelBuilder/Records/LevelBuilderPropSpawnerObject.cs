namespace CornerOffice.LevelBuilder;

/// <summary>A place where a random prop appears each time the level is built for play.</summary>
public sealed class LevelBuilderPropSpawnerObject(Vector3 center, Vector3 size, Quaternion rotation, int id)
    : LevelBuilderDataObject, ILevelRecord
{
    public int PropSpawnerId = id;
    public SerializableVector3 SpawnerCenter = new(center);
    public SerializableVector3 SpawnerSize = new(size);
    public SerializableQuaternion SpawnerRotation = new(rotation);

    /// <summary>Where the prop stands: on the floor, which is at height 0 in levels that are seen from above.</summary>
    public Vector3 SpawnPoint => SpawnerCenter.Vector3.WithY(0);
    public Quaternion SpawnRotation => SpawnerRotation.Quaternion;

    public override bool Equals(object? other) => other is LevelBuilderPropSpawnerObject spawner && spawner.PropSpawnerId == PropSpawnerId;
    public override int GetHashCode() => PropSpawnerId;

    public void Exchange(StoredValues values)
    {
        values.Exchange(nameof(PropSpawnerId), ref PropSpawnerId);
        values.Exchange(nameof(SpawnerCenter), ref SpawnerCenter);
        values.Exchange(nameof(SpawnerSize), ref SpawnerSize);
        values.Exchange(nameof(SpawnerRotation), ref SpawnerRotation);
    }
}
