namespace CornerOffice.Combat;

/// <content>Whom it hits, and what a hit does to both.</content>
public sealed partial class CollisionDamager
{
    [PerRun] private static readonly List<Collider> _found = [];

    private int Facing => _movement.FacingDirection;

    private int SearchMask => LevelManager.Level is { friendlyFire: true } ? LayerMasks.Player | LayerMasks.Enemy
        : _unit.Faction is FactionType.Hero or FactionType.Neutral ? LayerMasks.Enemy : LayerMasks.Player;

    /// <summary>Hits somebody whose collider was found around a point.</summary>
    public void TryDamageEnemy(Vector3 point, Collider collider, Health health)
    {
        if (_damageData is not { } data) return;
        var (side, targetSide) = (SideOf(point.X), SideOf(health.Unit.Position.X));
        if (data.canDamageBothDirections) side = targetSide;
        else if (!LevelManager.MovingOnXZ && (side != Facing || targetSide != Facing)) return;

        var body = collider.AttachedBody!;
        var throwsAlongFloor = LevelManager.MovingOnXZ;
        Hit(data, health, body, point, throwsAlongFloor ? GetXZForce(data, body) : data.GetExtraForce(Facing, side, _unit.Hero));
    }

    private void Search(DamageData data)
    {
        if (!IsPushedElsewhere()) HitAround(data, FindCenter());
        _isMovingFastAndTrue |= IsLastVelocityFastAndTrue();
    }

    private void HitAround(DamageData data, Vector3 center)
    {
        _found.Clear();
        Physics.OverlapSphere(center, data.range, _found, SearchMask);
        if (data.canBeOverridenByCounterDamage && MeetsAnyBlow()) Disable();
        foreach (var collider in _found)
        {
            if (!Enabled) return;
            if (collider.GetComponentInParent<Health>() is { } health && IsTarget(health)) TryDamageEnemy(center, collider, health);
        }
    }

    /// <summary>Seen from the side, a fist that passes before a face has hit it, however wide it swings.</summary>
    private Vector3 FindCenter()
    {
        var end = Transform.TransformPoint(_localOffset);
        return LevelManager.MovingOnXZ ? end : end.WithZ(_movement.Torso.Position.Z);
    }

    private void Touch(DamageData data, Contact contact)
    {
        var point = contact.Points[0].Point;
        var side = SideOf(point.X);
        if (!data.canDamageBothDirections && side != Facing) return;
        if (data.canBeOverridenByCounterDamage && MeetsBlow(contact.Other))
        {
            Disable();
            return;
        }
        var health = contact.Other.GetComponentInParent<Health>();
        if (health != null && contact.OtherBody is { } body && IsTarget(health) && IsInTheWay(data, health))
            Hit(data, health, body, point, data.GetExtraForce(Facing, side, _unit.Hero));
        if (contact.Other.GetComponentInParent<IDamageableProp>() is { } prop) prop.TakeDamage(CreatePropDamage(data, contact, side));
    }

    private bool IsInTheWay(DamageData data, Health health) =>
        data.alwaysDamageOnContact || data.canDamageBothDirections || SideOf(health.Unit.Position.X) == Facing;

    private void Hit(DamageData data, Health health, Rigidbody body, Vector3 point, Vector3 extraForce)
    {
        if (health.IsAlive) PlayHitFeedback(data, health);
        data.dealDamageToBodySound.Play(Transform.Position);
        _alreadyHitHealths.Add(health);

        var amount = data.GetDamage(_unit.Hero, health) + _movement.GetExtraDamage();
        health.TakeDamage(new(_unit, amount, data.damageType, point, _lastVelocity * data.velocitySpeedM + extraForce, data)
        {
            damagedRigidbody = body,
            damagingRigidbody = Rigidbody,
            explosionForce = data.explosionForce,
        });
        body.Velocity += _lastVelocity;
        _movement.HasDealtDamageTo(health);

        if (data.blastSize > 0) Blast(point, data.blastSize);
        ApplyRecoil(data);
        if (ExtraDamageDatas is not { } extra) return;
        foreach (var more in extra)
            if (health.IsAlive) health.TakeDamage(more.GetDamageObject(null, health));
    }

    /// <summary>The camera shakes, a hard hit holds the game for a blink, and the combo goes on.</summary>
    private void PlayHitFeedback(DamageData data, Health health)
    {
        var extra = data.extraScreenShake;
        CameraShake.TryRumble(0.2f + 0.5f * extra, 0.4f + extra, 1);

        var concernsHero = _unit.Faction == FactionType.Hero || health.Unit.Faction == FactionType.Hero;
        if (data.causeStutter && concernsHero) TimeManager.TryStutter();
        if (ComboCounterManager.CounterOf(_unit.Hero) is { } counter) counter.HitWithMove();
    }

    /// <summary>The first hit goes off, deals the extra damages to all around, and disarms the limb.</summary>
    private void Blast(Vector3 point, float size)
    {
        if (_unit.AnimationMessages is { } messages)
            messages.CauseThunderClap(point, force: size + 2, range: size, screenShake: 0, strikeEffects: false, ExtraDamageDatas);
        Disable();
    }

    /// <summary>What a hit does to the attacker.</summary>
    private void ApplyRecoil(DamageData data)
    {
        if (data.reduceDamagerSpeedM < 1) _movement.MultiplyVelocities(data.reduceDamagerSpeedM);
        _movement.PushAlongFacing(data.addVelocityToDamager);
    }

    /// <summary>Things fly less far than people.</summary>
    private Damage CreatePropDamage(DamageData data, Contact contact, int side)
    {
        var velocity = (data.baseDamage * 0.33f + 0.4f) * _lastVelocity + 0.1f * data.GetExtraForce(Facing, side, _unit.Hero);
        var amount = data.GetDamage(_unit.Hero, null) + _movement.GetExtraDamage();
        return new(_unit, amount, DamageType.Melee, contact.Points[0].Point, velocity, data)
        {
            damagedRigidbody = contact.OtherBody,
            damagingRigidbody = Rigidbody,
            explosionForce = data.explosionForce,
        };
    }

    /// <summary>Dead ones too. Those without interests never hurt a hero, unless everybody hurts everybody.</summary>
    private bool IsTarget(Health health)
    {
        if (HasAlreadyHit(health)) return false;
        if (LevelManager.FriendlyFire) return health.Unit != _unit;
        var (own, other) = (_unit.Faction, health.Unit.Faction);
        return own != other && !(own == FactionType.Neutral && other == FactionType.Hero);
    }

    private bool MeetsAnyBlow()
    {
        foreach (var collider in _found)
            if (MeetsBlow(collider)) return true;
        return false;
    }

    private bool MeetsBlow(Collider collider) =>
        collider.GetComponentInParent<CollisionDamager>() is { Enabled: true } other && other != this;

    /// <summary>A limb that is pushed one way and moves another does not hit.</summary>
    private bool IsPushedElsewhere() =>
        TryGetComponent<AddForceForTime>(out var push) && Vector3.Dot(push.force.Normalized, _lastVelocity.Normalized) <= 0.3f;

    private int SideOf(float x) => Mathf.SideOf(x - _movement.Torso.Position.X);

    private Vector3 GetXZForce(DamageData data, Rigidbody body)
    {
        var from = _unit.Hero != null ? _movement.Position : Rigidbody.WorldCenterOfMass;
        return data.GetExtraForce((body.WorldCenterOfMass - from).WithY(0).Normalized, _unit.Hero);
    }
}
