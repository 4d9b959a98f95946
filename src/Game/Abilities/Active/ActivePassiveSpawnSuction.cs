namespace CornerOffice.Abilities;

/// <summary>
/// An ability that pulls enemies toward the hero's head for a moment, if the hero can see them. In levels that are seen from above, it also
/// pulls loose objects on the Ground layer. Each enemy in range, even behind a wall, is knocked once, and is stunned unless it is a boss or
/// resists stunning.
/// </summary>
public sealed class ActivePassiveSpawnSuction : ActivePassiveActOnCooldown
{
    public float range = 4;
    public float force = 8;
    public float upwardForce = 1;
    public float duration = 1;

    private readonly List<Health> _alreadyHitHealths = [];
    private readonly List<Rigidbody> _pulledThisFrame = [];
    private float _suckingTime;

    public override bool PerformPassiveAction(Unit unit)
    {
        _alreadyHitHealths.Clear();
        _suckingTime = duration;
        activateSound.Play(unit.Position);
        return true;
    }

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        if (_suckingTime <= 0) return;
        _suckingTime -= t;
        if (_suckingTime > 0) Suck(unit, t);
    }

    public override void ExitPassiveAction() => _suckingTime = 0;

    private Surroundings.FoundColliders FindColliders(Unit hero)
    {
        var people = hero.Faction == FactionType.Hero ? LayerMasks.Enemy : LayerMasks.Characters;
        return LevelManager.MovingOnXZ
            ? Surroundings.InSphere(hero.Position, range, people | LayerMasks.Ground)
            : Surroundings.InBox(hero.Position, new(range, 2.2f, 2), Quaternion.Identity, people);
    }

    private void Suck(Unit hero, float t)
    {
        _pulledThisFrame.Clear();
        foreach (var collider in FindColliders(hero))
        {
            if (collider.GetComponentInParent<Health>() is { } health)
            {
                if (health.Unit.Faction != hero.Faction && !_alreadyHitHealths.Contains(health)) Catch(hero, health);
                if (!CanSee(hero, health.Unit)) continue;
            }
            if (collider.AttachedBody is not { } body || _pulledThisFrame.Contains(body)) continue;
            _pulledThisFrame.Add(body);
            body.AddExplosionForce(-force * body.ShareOfBlast() * t, hero.HeadPosition, range, upwards: -0.2f, ForceMode.Impulse);
        }
    }

    private void Catch(Unit hero, Health health)
    {
        _alreadyHitHealths.Add(health);
        health.TakeDamage(Damage.Shove(hero, hero.Position, Vector3.Up * upwardForce, explosionForce: -3, hero.Movement.Torso));
        if (!health.Unit.HasBody) return;
        var body = health.Unit.Movement;
        body.HeadBecomeFragile(isFragile: true);
        if (!health.Unit.IsBoss && !body.ResistStunnings) body.SetStunTime(duration);
    }
}
