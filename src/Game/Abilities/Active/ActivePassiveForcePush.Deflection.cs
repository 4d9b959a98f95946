/*
 * Turns incoming enemy projectiles around and hands them to the hero. RenewDeflections refills the
 * count when a cooldown starts, and DeflectProjectiles, called from PerformPassiveAction, lowers
 * it through Deflect. While the count is above zero, PerformPassiveAction returns false, so the
 * base class can retry during the cooldown.
 */
namespace CornerOffice.Abilities;

/// <content>
/// The deflection of projectiles. It needs <see cref="PassiveData.shoveCanDeflectProjectiles"/>, and only acts while there is no enemy in
/// reach that can still be shoved.
/// </content>
public sealed partial class ActivePassiveForcePush
{
    private const float DeflectionRange = 3;

    /// <summary>The cosine of the widest angle at which a projectile still counts as flying toward the hero.</summary>
    private const float IncomingAlignment = 0.3f;

    private const float DeflectedSpeedShare = 0.6f;
    private const float DeflectionPitch = 1.4f;

    private readonly List<Projectile> _alreadyDeflectedProjectiles = [];
    /// <summary>
    /// Can fall below zero, because a sweep doesn't stop at the count: with 1 left and 3 incoming
    /// projectiles, it ends at -2.
    /// </summary>
    private int _remainingDeflections;

    private void RenewDeflections()
    {
        if (PassiveManager.Current.ShoveCanDeflectProjectiles) _remainingDeflections = numberOfEnemies;
        _alreadyDeflectedProjectiles.Clear();
    }

    private void DeflectProjectiles(Unit hero, float reach)
    {
        foreach (var collider in Surroundings.InSphere(hero.Position, reach, LayerMasks.EnemyProjectile))
        {
            if (collider.GetComponentInParent<Projectile>() is not { } projectile) continue;
            // Retries sweep the same area again, and several colliders can share one projectile,
            // so each is turned only once per cooldown.
            if (_alreadyDeflectedProjectiles.Contains(projectile)) continue;
            var toHero = hero.Position - projectile.Transform.Position;
            var isIncoming = Vector3.Dot(projectile.Transform.Forward, toHero.Normalized) > IncomingAlignment;
            // A larger reach doesn't extend this limit; a smaller one narrows it.
            if (isIncoming && toHero.Magnitude < DeflectionRange) Deflect(hero, projectile, toHero.Normalized);
        }
    }

    private void Deflect(Unit hero, Projectile projectile, Vector3 toHero)
    {
        _alreadyDeflectedProjectiles.Add(projectile);
        Log.Info("DEFLECT PROJECTILE!! ");
        _remainingDeflections--;
        projectile.ReduceSpeed(DeflectedSpeedShare);
        projectile.ChangeOwner(hero);
        projectile.GetComponent<ProjectileDamageDealer>()?.ChangeOwner(hero);

        var flight = projectile.Transform;
        // Reversed flight counts twice as much as the direction away from the hero. A head-on
        // projectile has Forward equal to toHero, which gives -3 * Forward, straight back.
        var back = Quaternion.LookRotation(-2 * flight.Forward - toHero);
        // Stopping at 70 to 97 percent of the turn scatters the returned projectiles.
        flight.Rotation = Quaternion.Lerp(flight.Rotation, back, Random.Range(0.7f, 0.97f));
        if (projectile.IsHoming) projectile.SetUpHomingProjectile(FindVisibleEnemies(hero, float.PositiveInfinity).FirstOrDefault());
        projectile.GetComponent<DrunkProjectileMovement>()?.FindNewTarget(hero);

        slapSound.Play(flight.Position)?.SetPitchMultiplier(DeflectionPitch);
        EffectsController.CreateDeflectEffect(count: 4, flight.Position, flight.Forward);
        EffectsController.CreateWindParticles(count: 4, flight.Position, radius: 0.2f, flight.Forward, explosionForce: 1);
    }
}
