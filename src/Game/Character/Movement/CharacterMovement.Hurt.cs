namespace CornerOffice.Character;

/// <content>What a hit does to it: stun, a reaction, a sound and a knock.</content>
public sealed partial class CharacterMovement
{
    private const float LongestBossStun = 3;

    [Authored] private float _groinSize = 0.36f;
    [Authored] private bool _headIsVulnerable = true;
    [Authored] private BodyPartSound? _headSound;
    [Authored] private BodyPartSound? _ballsSound;
    [Authored] private ImpactFloorSounds? _headFragile;

    private Unit? _lastDamagingUnit;
    private Vector3 _lastDamageDealtVelocity;
    private DamageData? _electricDamage;
    private float _lastStaggeredTime = float.NegativeInfinity;

    public Unit? LastDamagingUnit => _lastDamagingUnit;

    /// <summary>How it was thrown by the last hit.</summary>
    public Vector3 LastDamageDealtVelocity => _lastDamageDealtVelocity;

    /// <summary>Reacts to a hit that it survives. The record may come back milder: a blow that missed the groin is an ordinary one.</summary>
    public void Hurt(Damage damage, bool mustStun)
    {
        if (damage.owner != null) _lastDamagingUnit = damage.owner;
        if (_stunInvulnerabilityTime <= 0 && !ResistsStun && !ResistsWhileAttacking) _stunTime = _stunOnDamageTaken;

        var isCrippling = IsCrippling(damage);
        var stuns = mustStun || ((isCrippling || damage.damageType is DamageType.Agony or DamageType.Slap) && (!_health.IsAlive || !ResistsStun));
        var isForced = isCrippling || damage.damageType == DamageType.Agony || CanBeInterruptedByDamage();

        var wasHeard = false;
        if (_health.IsAlive) wasHeard = React(damage, stuns, isForced);
        else if (damage.damageType == DamageType.Electric) ReceiveElectrocutionEffect(damage);

        if (isCrippling && damage.data != null && !_isCrippled) Cripple();
        if (!wasHeard && damage.damagedRigidbody != null && damage.damagedRigidbody.TryGetComponent<BodyPartSound>(out var sound)) sound.PlaySound(damage.damageVelocity.Magnitude);
        KnockBy(damage);
        if (_unit.IsBoss && _stunTime > LongestBossStun) LimitBossStun();
    }

    /// <summary>Only enemies have this weak spot; upward blows near it count more.</summary>
    public bool IsGroinHit(Damage damage, Vector3 groinDiff, float groinDistance)
    {
        if (_unit.Faction != FactionType.Enemy || damage.damageType is DamageType.Electric or DamageType.Slap || _stunInvulnerabilityTime >= 1.5f) return false;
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

    private bool IsCrippling(Damage damage) =>
        damage.data is { causeCrippling: true } || (!IsHero && damage.damageAmount > 3 && _health.CurrentHealth is > 3 and < 6);

    /// <summary>True when the hit part has made its sound.</summary>
    private bool React(Damage damage, bool stuns, bool isForced)
    {
        if (_stunInvulnerabilityTime < 0.5f && damage.data is null or { stun: true }) ReleaseGrab(false);

        var groinDiff = GetGroinDiff(damage);
        if (IsGroinHit(damage, groinDiff, groinDiff.Magnitude))
        {
            SufferGroinHit(damage, isForced);
            return true;
        }
        if (damage.damageType == DamageType.Groin)
        {
            damage.damageType = DamageType.Melee;
            return false;
        }
        if (stuns && _stunInvulnerabilityTime < 1.5f)
        {
            SufferStun(damage, isForced);
            return false;
        }
        if (!stuns && IsHeadHit(damage))
        {
            SufferHeadHit(damage, isForced);
            return true;
        }
        SufferLightHit(damage, isForced);
        return false;
    }

    /// <summary>From the hit, or from the far end of the limb that hit, whichever is nearer.</summary>
    private Vector3 GetGroinDiff(Damage damage)
    {
        var diff = Center - damage.damagePoint;
        if (damage.damagingRigidbody == null) return diff;
        var other = Center - damage.damagingRigidbody.Transform.TransformPoint(new(0, -0.2f));
        return other.SqrMagnitude < diff.SqrMagnitude ? other : diff;
    }

    private void SufferGroinHit(Damage damage, bool isForced)
    {
        Impose(groinPainState, isForced);
        var hero = damage.owner == null ? null : damage.owner.Hero;
        if (PassiveManager.HasInstance && (!_resistMultipleStunnings || !IsStunned))
        {
            _stunTime += 1 + (hero == null ? 0 : PassiveManager.Instance.ExtraGroinPain(hero));
            if (hero != null) PassiveManager.Instance.GroinVampirePassive(hero);
        }
        if (_ballsSound != null) _ballsSound.PlaySound(1.4f * damage.damageVelocity.Magnitude);
        DisarmEnemy();
    }

    private bool IsHeadHit(Damage damage) => _unit.Faction == FactionType.Enemy && _headIsVulnerable && _stunInvulnerabilityTime < 1.5f
        && damage.damagedRigidbody == _head && damage.damageType is not (DamageType.Electric or DamageType.Slap or DamageType.Fire or DamageType.Agony);

    private void SufferHeadHit(Damage damage, bool isForced)
    {
        Impose(MathF.Abs(damage.damageVelocity.X) > 2 ? staggeredHeadHurt : headHurtState, isForced);
        _stunTime += 1;
        if (_headSound != null) _headSound.PlaySound(damage.damageVelocity.Magnitude);
        DisarmEnemy();
        CryOut();
    }

    private void SufferStun(Damage damage, bool isForced)
    {
        switch (damage.damageType)
        {
            case DamageType.Electric:
                SufferShock(damage);
                return;
            case DamageType.Fire:
                SufferFire(isForced);
                return;
            case DamageType.Panic or DamageType.Force:
                Impose(tumblePanic, isForced);
                _stunTime += 0.4f;
                break;
            case DamageType.Slap:
                SufferSlap(damage, isForced);
                break;
            case DamageType.Strangle:
                Impose(strangledState, isForced);
                break;
            case DamageType.Agony:
                Impose(agonyState, isForced);
                NoteStagger(0.3f);
                break;
            default:
                Impose(stunnedState, isForced);
                break;
        }
        DisarmEnemy();
        CryOut();
    }

    private void SufferSlap(Damage damage, bool isForced)
    {
        var isInAir = IsInAir(1, 0);
        if (!isInAir && damage.data is { special: true }) PlaySlapParade(damage);
        else
        {
            Impose(isInAir ? stunnedState : slapSpin, isForced);
            Spin(Axis.Y, isInAir ? 20 : 30, 10, 0.4f);
        }
        NoteStagger(0.3f);
    }

    private void SufferShock(Damage damage)
    {
        var isStrong = damage.data is { baseDamage: > 0 };
        StunAtLeast(IsHero ? isStrong ? 1.5f : 0.6f : isStrong ? 4 : 2);
        ReceiveElectrocutionEffect(damage);
    }

    private void SufferFire(bool isForced)
    {
        Impose(onFireState, isForced);
        DisarmEnemy();
    }

    private void SufferLightHit(Damage damage, bool isForced)
    {
        if (damage.damageType == DamageType.Strangle) Impose(strangledState, isForced);
        else if (damage.damageType == DamageType.Fire) SufferFire(isForced);
        else if (damage.damageType == DamageType.Electric) SufferShock(damage);
        else if (IsElectrocuted()) _currentMovementStateTimer = 0;
        else if (damage.damageType == DamageType.Slice) TwitchFromCut();
        else Stagger(damage, isForced);
    }

    private void Stagger(Damage damage, bool isForced)
    {
        var hasJustStaggered = _resistMultipleStaggerings && Time.Now - _lastStaggeredTime <= 2;
        if (_stunInvulnerabilityTime > 0 || hasJustStaggered || ResistsWhileAttacking) ShrugOff(damage);
        else
        {
            if (damage.damageVelocity.Y >= 4) StunAtLeast(0.4f);
            Impose(damage.damageVelocity.Y >= 4 ? tumblingState : staggeredState, isForced);
            DisarmEnemy();
        }
        if (damage.damageAmount > 0) CryOut();
        NoteStagger(0);
    }

    private void ShrugOff(Damage damage)
    {
        if (idleIgnoreDamageState != null && IsIdle())
        {
            Log.Info("Ignore damage");
            Propose(idleIgnoreDamageState);
        }
        damage.damageVelocity = new(0.66f * damage.damageVelocity.X, 0, damage.damageVelocity.Z);
    }

    /// <summary>To one side and back. The heavier and tougher, the less.</summary>
    private void TwitchFromCut()
    {
        var toughness = _torso.Mass * _torso.Mass * (_resistMultipleStunnings ? 4 : 0) * (_resistMultipleStaggerings ? 2 : 0);
        var torque = 6500 / Mathf.Clamp(toughness, 1, 100) * (Random.Value < 0.5f ? -1 : 1);
        AddTorqueForTime.AddRelativeTorque(_spine1.GameObject, Axis.Z, torque, 0.06f);
        AddTorqueForTime.AddRelativeTorque(_spine1.GameObject, Axis.Z, -torque, 0.06f, delay: 0.06f);
    }

    /// <summary>For good, unless it is a boss that has still much of its health.</summary>
    private void Cripple()
    {
        _isCrippled = true;
        var recovers = _unit.IsBoss && _health.NormalizedHealth >= 0.33f;
        _crippledTime = recovers ? 8 : float.PositiveInfinity;
        if (!recovers) _physics.CrippleLimbs();
    }

    private void LimitBossStun()
    {
        var isEnough = breakOutOfStunState == null && _totalStunTime > BreakOutAt;
        _stunTime = isEnough ? 0 : LongestBossStun;
    }

    private void Impose(CharacterMovementState? state, bool isForced)
    {
        if (state != null) TryImposeMovementState(state, isForced);
    }

    private void NoteStagger(float stun)
    {
        _lastStaggeredTime = Time.Now;
        _stunTime += stun;
    }

    private void DisarmEnemy()
    {
        if (_unit.Faction == FactionType.Enemy) DisableDamagers();
    }

    private void CryOut()
    {
        if (_ai != null) _ai.Hurt();
    }
}
