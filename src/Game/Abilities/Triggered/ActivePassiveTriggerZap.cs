namespace CornerOffice.Abilities;

/// <summary>An ability that hurts enemies who had changed factions for a while, as soon as they are enemies again.</summary>
public sealed class ActivePassiveTriggerZap : ActivePassiveTriggerAbility
{
    public DamageData damageData = null!;
    public EffectSoundBank? sound;

    /// <summary>The speed at which the victim is thrown away from the hero.</summary>
    public float force;

    public override void TriggerOnThis(Unit triggeringUnit)
    {
        if (Owner is not { } hero) return;
        Log.Info("Overclocked zap ");
        sound.Play(triggeringUnit.Position);
        var head = triggeringUnit.HeadPosition;
        var away = (head - hero.Position).Normalized;
        var point = head - 0.3f * away;
        triggeringUnit.Health.TakeDamage(new(hero, damageData.baseDamage, damageData.damageType, point, away * force, damageData)
        {
            damagedRigidbody = triggeringUnit.Movement.Torso,
            damagingRigidbody = hero.Movement.Head,
            explosionForce = damageData.explosionForce,
        });
    }
}
