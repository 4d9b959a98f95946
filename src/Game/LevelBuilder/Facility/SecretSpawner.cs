namespace CornerOffice.LevelBuilder;

/// <summary>A place in a room of the facility where the secret visitor of <see cref="SecretController"/> can appear.</summary>
public sealed class SecretSpawner : Behaviour
{
    public enum ESecretSpawnerType
    {
        None,
        RoroduzadGmanSpawn,
    }

    public ESecretSpawnerType SpawnType;

    /// <summary>The point at which the visitor appears. The visitor becomes a child of this point's parent.</summary>
    public Transform SpawnLocation = null!;
}
