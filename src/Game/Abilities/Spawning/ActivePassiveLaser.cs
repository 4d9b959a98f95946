namespace CornerOffice.Abilities;

/// <summary>The base of abilities that shoot beams from the hero's eyes.</summary>
public abstract class ActivePassiveLaser : ActivePassiveActOnCooldown
{
    [Template] public ParticleSystem? laserSpawnEffect;

    /// <summary>Seconds for which the beams burn.</summary>
    public float laserDuration = 2;

    /// <summary>Removes the beams, and lets the hero turn at the usual speed again.</summary>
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
