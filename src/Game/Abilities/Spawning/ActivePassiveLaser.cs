namespace CornerOffice.Abilities;

/// <summary>What the abilities that shoot from the hero's eyes have in common.</summary>
public abstract class ActivePassiveLaser : ActivePassiveActOnCooldown
{
    [Template] public ParticleSystem? laserSpawnEffect;
    public float laserDuration = 2;

    /// <summary>The beams go out, and the hero turns as fast as before.</summary>
    public override void ExitPassiveAction()
    {
        DestroyBeams();
        Owner?.Movement.ResetXZRotationSpeed();
    }

    protected abstract void DestroyBeams();

    protected void ShowSpawnEffect(Unit hero)
    {
        if (laserSpawnEffect == null) return;
        var place = hero.HeadPosition + 0.3f * hero.Movement.XZFacingDirection;
        Instantiate(laserSpawnEffect, place, laserSpawnEffect.Transform.Rotation, hero.Movement.Head.Transform);
    }
}
