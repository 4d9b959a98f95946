namespace CornerOffice.LevelBuilder;

/// <summary>A place in a room where a secret may appear.</summary>
public sealed class SecretSpawner : Behaviour
{
    public enum ESecretSpawnerType
    {
        None,
        RoroduzadGmanSpawn,
    }

    public ESecretSpawnerType SpawnType;

    /// <summary>What appears becomes a child of this one's parent.</summary>
    public Transform SpawnLocation = null!;
}
