namespace CornerOffice.LevelBuilder;

/// <summary>A place in a room where a secret can appear.</summary>
public sealed class SecretSpawner : Behaviour
{
    public enum ESecretSpawnerType
    {
        None,
        RoroduzadGmanSpawn,
    }

    public ESecretSpawnerType SpawnType;

    /// <summary>The point at which the secret appears. The secret becomes a child of this point's parent.</summary>
    public Transform SpawnLocation = null!;
}
