namespace CornerOffice.Moves;

/// <content>Messages that affect units around the character, such as pushes, pulls, claps and headaches.</content>
public sealed partial class SendAnimationMessages
{
    private const float LoudForceM = 1.3f;
    private const float LoudRangeM = 1.6f;
    private const float ClapRange = 4;
    private const float ClapShake = 2;

    private Unit Unit => _movement.Unit;

    /// <summary>The layer of the units that the character's moves can hit.</summary>
    private int Opponents
    {
        get
        {
            if (LevelManager.FriendlyFire) return LayerMasks.Characters;
            return _movement.IsHero ? LayerMasks.Enemy : LayerMasks.Player;
        }
    }

    /// <summary>
    /// Throws all enemies in range away or, if friends can hurt each other, everybody. In levels that are seen from the side, those
    /// nearby are thrown twice as hard, and ceilings protect.
    /// </summary>
    public void KnockEnemiesAway(AnimationMessageData data)
    {
        var center = _movement.Position;
        var others = LevelManager.FriendlyFire ? LayerMasks.Characters : LayerMasks.Enemy;
        foreach (var (health, _) in Surroundings.FindUnits(center, data.range, others))
        {
            if (health.Unit == Unit || FloorHolder.IsCeilingBetween(center, health.Unit.Position)) continue;
            health.TakeDamage(Damage.Shove(Unit, center, GetKnockAway(health.Unit.Position - center, data), data.instantForce.X));
        }
    }

    /// <summary>
    /// Pushes all opponents in front. If the push comes from a hero's voice (<c>isVocalEffect</c>), a passive with <c>loudMouth</c> makes
    /// it stronger and reach further.
    /// </summary>
    public void ForcePush(AnimationMessageData? messageData)
    {
        if (messageData is not { } data) Log.Error($"Force push, null data {StateName}", this);
        else if (data.isVocalEffect && _movement.IsHero && PassiveManager.Current.HasLoudMouth(Unit.Hero))
            ForcePush(data.range * LoudRangeM, data.force * LoudForceM, data.speed);
        else ForcePush(data.range, data.force, data.speed);
    }

    public void ForcePush(float range, Vector3 velocity, float explosionForce)
    {
        if (!UnitManager.HasInstance) return;
        var center = _movement.Head.WorldCenterOfMass + Ahead * (range / 2);
        foreach (var health in FindOpponents(center, new(range / 2, 1, 2), Opponents))
            health.TakeDamage(Damage.Shove(Unit, center, Turned(velocity), explosionForce, _movement.Torso));
    }

    /// <summary>Pulls all opponents toward the character. With <c>specialEffect</c>, an enemy pulls its friends, too.</summary>
    public void ForceSuction(AnimationMessageData messageData)
    {
        var center = Unit.Position;
        var reach = messageData.range / 2;
        var mask = _movement.IsHero ? LayerMasks.Enemy : LayerMasks.Characters;
        var colliders = LevelManager.MovingOnXZ
            ? Surroundings.InSphere(center, reach, mask)
            : Surroundings.InBox(center, new(reach, 2.2f, 2), Quaternion.Identity, mask);
        var met = new HashSet<Health>();
        foreach (var collider in colliders)
        {
            if (collider.GetComponentInParent<Health>() is not { } health) continue;
            if (health.Unit.Faction == Unit.Faction && !messageData.specialEffect) continue;
            if (FloorHolder.IsCeilingBetween(center, health.Unit.Position)) continue;

            if (collider.AttachedBody is { } body) Pull(body, messageData);
            if (met.Add(health)) health.TakeDamage(Damage.Shove(Unit, center, Vector3.Up * messageData.force.Y, -3, _movement.Torso));
        }
    }

    /// <summary>Causes an explosion between the hands.</summary>
    public void CauseThunderClap(float force) =>
        CauseThunderClap(_movement.BetweenHandsPosition, force, ClapRange, ClapShake, strikeEffects: true, extraDamageDatas: null);

    /// <summary>
    /// Causes an explosion at a position, which throws opponents and loose things. Opponents also take <paramref name="extraDamageDatas"/>.
    /// If it is null, they take the extra damage that the hero's passives add to hits at this moment. If the passives add none, they take
    /// the extra damage of the limbs that are armed.
    /// </summary>
    public void CauseThunderClap(
        Vector3 pos, float force, float range, float screenShake, bool strikeEffects, List<DamageData>? extraDamageDatas)
    {
        extraDamageDatas ??= PassiveManager.Current.GetExtraDamageDataWhenHigh(Unit.Hero)
            ?? _movement.GetCollisionDamagersExtraDamageDatas();
        var met = new HashSet<Health>();
        foreach (var collider in Surroundings.InSphere(pos, range, Opponents))
        {
            if (collider.GetComponentInParent<Health>() is not { } health) continue;
            if (health.Unit == Unit || FloorHolder.IsCeilingBetween(Unit.Position, health.Unit.Position)) continue;
            if (health.Unit.Faction == Unit.Faction && !LevelManager.FriendlyFire) continue;

            if (met.Add(health)) HitWithClap(health, pos, extraDamageDatas);
            if (collider.AttachedBody is { } body) body.AddExplosionForce(force, pos, radius: 3, upwards: 1, ForceMode.Impulse);
        }
        foreach (var body in Surroundings.FindBodies(pos, range - 0.6f, LayerMasks.Solid))
        {
            if (!IsOnOwnFloor(body)) continue;
            body.AddExplosionForce(force * body.ShareOfBlast(), pos, radius: 6, upwards: 1, ForceMode.Impulse);
            ShovedThing.TellPusher(body, Unit);
        }

        if (strikeEffects) EffectsController.CreateHitStrikeEffect(12, pos, Vector3.Up, force);
        if (screenShake > 0) CameraShake.TryRumble(0.8f * screenShake + 0.5f, screenShake, speedM: 0.4f);
        if (PassiveManager.Current.FartsCanExplode) EnemyMovementTrigger.TryExplodeFartsInRange(pos, range + 0.7f);
    }

    public void CauseFloorWideHeadaches()
    {
        UnitManager.Instance.CauseHeadachesAcrossFloor(Unit);
        EffectsController.MakeMindAttackRing(Unit.HeadPosition, Unit.Floor);
    }

    private Vector3 GetKnockAway(Vector3 way, AnimationMessageData data)
    {
        if (_movement.IsWalkingOnXZPlane) return (way.WithY(0).Normalized * data.instantForce.X).WithY(data.instantForce.Y);
        return new(Mathf.Sign(data.instantForce.X) * Mathf.Sign(way.X) * Surroundings.ShoveFactor(MathF.Abs(way.X), data.range), 1);
    }

    private void Pull(Rigidbody body, AnimationMessageData data)
    {
        var force = -data.force.X * body.ShareOfBlast();
        body.AddExplosionForce(force, Unit.HeadPosition + data.offset, data.size * data.range, data.forwardForce, ForceMode.Impulse);
        body.AddForce(data.instantForce, ForceMode.VelocityChange);
    }

    private void HitWithClap(Health health, Vector3 pos, List<DamageData>? damages)
    {
        if (damages is null)
        {
            var shove = Damage.Shove(owner: null, pos, Vector3.Up * 4, 3, _movement.Torso);
            shove.Culprit = Unit;
            health.TakeDamage(shove);
        }
        else
        {
            var share = 1f / damages.Count;
            foreach (var data in damages)
                health.TakeDamage(data.GetDamageObject(Unit.Hero, Unit.Position, Vector3.Up * (4 * share), 2 * share + 1, health));
        }
        health.Unit.Movement.HeadBecomeFragile(isFragile: true);
    }

    private bool IsOnOwnFloor(Rigidbody body) => !FloorHolder.IsCeilingBetween(Unit.Position, body.WorldCenterOfMass);

    private List<Health> FindOpponents(Vector3 center, Vector3 halfExtents, int mask) =>
        UnitManager.Instance.GetAllEnemyHealthsInColliders(FindColliders(center, halfExtents, mask), Unit);

    private static List<Collider> FindColliders(Vector3 center, Vector3 halfExtents, int mask)
    {
        var colliders = new List<Collider>();
        Physics.OverlapBox(center, halfExtents, Quaternion.Identity, colliders, mask);
        return colliders;
    }
}
