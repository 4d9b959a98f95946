namespace CornerOffice.Abilities;

/// <summary>An ability that causes an explosion where the hero stands.</summary>
public sealed class ActivePassiveSpawnExplosion : ActivePassiveActOnCooldown
{
    [Template] public Explosion explosionPrefab = null!;
    public float heightOffGround = 1;

    public override bool PerformPassiveAction(Unit unit)
    {
        EffectsController.SpawnExplosion(explosionPrefab, unit.Position.WithY(heightOffGround), unit.Movement);
        return true;
    }
}
