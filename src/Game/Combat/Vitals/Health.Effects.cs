namespace CornerOffice.Combat;

/// <content>
/// Requests effects for hits. The <see cref="EffectsController"/> shows none of them, because a hit is visible without them: the victim
/// flashes and is knocked back, and the camera shakes.
/// </content>
public sealed partial class Health
{
    private void RequestHitEffects(Damage damage, bool wasAlive)
    {
        var type = damage.damageType;
        if (wasAlive ? type is DamageType.OutOfBounds or DamageType.Force or DamageType.Agony : type != DamageType.Bullet) return;

        var point = damage.damagePoint;
        var velocity = damage.damageVelocity;
        if (IsInvulnerable)
        {
            RequestSparks(point, velocity);
            EffectsController.ShieldDeflectEffects(point);
        }
        else if (type == DamageType.Bullet && damage.damagedRigidbody != null)
        {
            RequestBlood(point, -velocity);
            RequestBlood(damage.damagedRigidbody.WorldCenterOfMass, velocity);
        }
        else if (type == DamageType.Electric && damage.damageAmount <= 0) RequestSparks(point, velocity);
        else if (damage.data is { causeCrippling: true })
            EffectsController.CreateHitStrikeEffect(count: 6, point, velocity, explosiveForce: 1);
        else if (damage.data is { damageType: DamageType.Slap })
        {
            EffectsController.CreateSlapEffect(count: 4, point, velocity);
            EffectsController.CreateWindParticles(count: 4, point, radius: 0.2f, velocity, explosionForce: 1);
        }
        else RequestBlood(point, velocity);
    }

    private static void RequestSparks(Vector3 point, Vector3 velocity) =>
        EffectsController.MakeWhiteSparks(point, radius: 0.1f, velocity, speed: 3, count: 6, sizeM: 1);

    private void RequestBlood(Vector3 point, Vector3 velocity) =>
        EffectsController.MakeBlood(point, velocity, count: 4, Unit.Faction, Unit.ControllingPlayerIndex);
}
