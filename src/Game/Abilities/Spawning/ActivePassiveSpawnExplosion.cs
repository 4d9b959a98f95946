namespace CornerOffice.Abilities;

/// <summary>Asks for an explosion where the hero stands.</summary>
public sealed class ActivePassiveSpawnExplosion : ActivePassiveActOnCooldown
{
    [Template] public Explosion explosionPrefab = null!;
    public float heightOffGround = 1;

    /// <summary>Nothing reads it.</summary>
    public Vector3 spawnOffset;

    public override bool PerformPassiveAction(Unit unit)
    {
        EffectsController.SpawnExplosion(explosionPrefab, unit.Position.WithY(heightOffGround), unit.Movement);
        return true;
    }
}
