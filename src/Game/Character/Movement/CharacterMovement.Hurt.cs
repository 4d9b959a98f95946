namespace CornerOffice.Character;

/// <content>The effects of a hit: a stun, a reaction, a sound and a push.</content>
public sealed partial class CharacterMovement
{
    private const float LongestBossStun = 3;
    private const float CripplingDamage = 3;

    // The character counts as steady if it can't be stunned for at least this many more seconds.
    private const float SteadySeconds = 1.5f;

    /// <summary>
    /// A hit with <see cref="DamageData.stun"/>, or without any <see cref="DamageData"/>, makes the character release a grab, unless the
    /// character can't be stunned for at least this many more seconds.
    /// </summary>
    private const float HoldingSeconds = 0.5f;

    [Authored] private float _groinSize = 0.36f;
    [Authored] private bool _headIsVulnerable = true;
    [Authored] private BodyPartSound? _headSound;
    [Authored] private BodyPartSound? _ballsSound;
    [Authored] private ImpactFloorSounds? _headFragile;

    private Unit? _lastDamagingUnit;
    private Vector3 _lastDamageDealtVelocity;
    private DamageData? _electricDamage;
    private float _lastStaggeredTime = float.NegativeInfinity;

    public Unit? LastDamagingUnit => _lastDamagingUnit.OrNull();

    /// <summary>The velocity that the last hit gave the character.</summary>
    public Vector3 LastDamageDealtVelocity => _lastDamageDealtVelocity;

    /// <summary>Whether the character ignores stuns and hits on weak spots.</summary>
    public bool IsSteady => SteadyTime >= SteadySeconds;

    /// <summary>
    /// Reacts to a hit that hasn't killed the character. <see cref="Die"/> reacts to a deadly one. The method may change the hit, for
    /// example into an ordinary one if it missed the groin.
    /// </summary>
    public void Hurt(Damage damage, bool mustStun)
    {
        if (damage.owner != null) _lastDamagingUnit = damage.owner;
        if (SteadyTime <= 0 && !ResistsStun && !ResistsWhileAttacking) _stunTime = _stunOnDamageTaken;

        var isCrippling = IsCrippling(damage);
        var stuns =
            mustStun || ((isCrippling || damage.damageType is DamageType.Agony or DamageType.Slap) && (!_health.IsAlive || !ResistsStun));
        var isForced = isCrippling || damage.damageType == DamageType.Agony || CanBeInterruptedByDamage();

        var wasHeard = false;
        if (_health.IsAlive) wasHeard = React(damage, stuns, isForced);
        else if (damage.damageType == DamageType.Electric) ReceiveElectrocutionEffect(damage);

        if (isCrippling && damage.data != null && !_isCrippled) Cripple();
        if (!wasHeard) PlayHitPart(damage);
        KnockBy(damage);
        if (_unit.IsBoss && _stunTime > LongestBossStun) LimitBossStun();
    }

    /// <summary>
    /// Returns whether a hit is in the groin. Only enemies have this weak spot, and upward hits near it count more easily.
    /// </summary>
    public bool IsGroinHit(Damage damage, Vector3 groinDiff, float groinDistance)
    {
        if (_unit.Faction != FactionType.Enemy || IsSteady) return false;
        if (damage.damageType is DamageType.Electric or DamageType.Slap) return false;
        if (groinDistance < _groinSize && MathF.Abs(groinDiff.Y) < 0.1f * _groinSize) return true;
        if (damage.damageType == DamageType.Groin) return groinDistance < 3 * _groinSize && groinDiff.Y < 1.3f * _groinSize;
        return damage.damageType == DamageType.Melee && groinDiff.Y < _groinSize && groinDistance < 1.4f * _groinSize
            && damage.damageVelocity.Y > 0.3f * damage.damageVelocity.Magnitude;
    }

    public void HeadBecomeFragile(bool isFragile)
    {
        if (_headFragile != null) _headFragile.BecomeFragile(isFragile);
    }

    private bool ResistsStun => _resistMultipleStunnings && _totalStunTime >= 0.5f * _stunOnDamageTaken;
    private bool ResistsWhileAttacking => _cannotBeStunnedWhileAttacking && IsAnyDamagerActive();

    /// <summary>
    /// Returns whether a hit is hard enough to cripple the character. Without <c>causeCrippling</c>, this is a hit of more than
    /// <see cref="CripplingDamage"/> that leaves anybody but a hero with between 3 and 6 health.
    /// </summary>
    private bool IsCrippling(Damage damage) => damage.data is { causeCrippling: true }
        || (!IsHero && damage.damageAmount > CripplingDamage && _health.CurrentHealth is > 3 and < 6);

    /// <summary>Plays a reaction. Returns whether the part that was hit has made its sound.</summary>
    private bool React(Damage damage, bool stuns, bool isForced)
    {
        if (SteadyTime < HoldingSeconds && damage.data is null or { stun: true }) ReleaseGrab(false);

        var groinDiff = GetGroinDiff(damage);
        if (IsGroinHit(damage, groinDiff, groinDiff.Magnitude))
        {
            ReactToGroinHit(damage, isForced);
            return true;
        }
        if (damage.damageType == DamageType.Groin)
        {
            damage.damageType = DamageType.Melee;
            return false;
        }
        if (stuns && !IsSteady)
        {
            ReactToStun(damage, isForced);
            return false;
        }
        if (!stuns && IsHeadHit(damage))
        {
            ReactToHeadHit(damage, isForced);
            return true;
        }
        ReactToLightHit(damage, isForced);
        return false;
    }

    /// <summary>
    /// Returns the vector from the hit to the groin. It begins at the point of the hit or at a point of the attacking limb, whichever is
    /// nearer to the groin. On a leg, this second point lies 0.2 units above the knee.
    /// </summary>
    private Vector3 GetGroinDiff(Damage damage)
    {
        var diff = Center - damage.damagePoint;
        if (damage.damagingRigidbody == null) return diff;
        var other = Center - damage.damagingRigidbody.Transform.TransformPoint(new(0, -0.2f));
        return other.SqrMagnitude < diff.SqrMagnitude ? other : diff;
    }

    private bool IsHeadHit(Damage damage) =>
        _unit.Faction == FactionType.Enemy && damage.damagedRigidbody == _head && _headIsVulnerable && !IsSteady
        && damage.damageType is not (DamageType.Electric or DamageType.Slap or DamageType.Fire or DamageType.Agony);

    private static void PlayHitPart(Damage damage)
    {
        var part = damage.damagedRigidbody;
        if (part != null && part.TryGetComponent<BodyPartSound>(out var sound)) sound.PlaySound(damage.damageVelocity.Magnitude);
    }
}
