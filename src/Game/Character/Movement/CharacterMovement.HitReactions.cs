namespace CornerOffice.Character;

/// <content>The reactions to each kind of hit.</content>
public sealed partial class CharacterMovement
{
    private void ReactToGroinHit(Damage damage, bool isForced)
    {
        Impose(groinPainState, isForced);
        var hero = damage.owner == null ? null : damage.owner.Hero;
        if (!_resistMultipleStunnings || !IsStunned)
        {
            _stunTime += 1;
            if (hero != null) ApplyGroinPassives(hero);
        }
        if (_ballsSound != null) _ballsSound.PlaySound(1.4f * damage.damageVelocity.Magnitude);
        DisarmEnemy();
    }

    /// <summary>Applies the passives of the attacking hero, which can stun the victim for longer and heal the hero.</summary>
    private void ApplyGroinPassives(Hero hero)
    {
        _stunTime += PassiveManager.Current.ExtraGroinPain(hero);
        PassiveManager.Current.GroinVampirePassive(hero);
    }

    private void ReactToHeadHit(Damage damage, bool isForced)
    {
        Impose(MathF.Abs(damage.damageVelocity.X) > 2 ? staggeredHeadHurt : headHurtState, isForced);
        _stunTime += 1;
        if (_headSound != null) _headSound.PlaySound(damage.damageVelocity.Magnitude);
        DisarmEnemy();
        CryOut();
    }

    private void ReactToStun(Damage damage, bool isForced)
    {
        switch (damage.damageType)
        {
            case DamageType.Electric:
                ReactToShock(damage);
                return;
            case DamageType.Fire:
                ReactToFire(isForced);
                return;
            case DamageType.Panic or DamageType.Force:
                Impose(tumblePanic, isForced);
                _stunTime += 0.4f;
                break;
            case DamageType.Slap:
                ReactToSlap(damage, isForced);
                break;
            case DamageType.Strangle:
                ReactToStrangling("Strangle?", isForced);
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
        InterruptWords();
        CryOut();
    }

    private void ReactToSlap(Damage damage, bool isForced)
    {
        var isInAir = IsInAir(1);
        if (!isInAir && slapParade != null && damage.data is { special: true }) PlaySlapParade(damage);
        else
        {
            Impose(isInAir ? stunnedState : slapSpin, isForced);
            Spin(Axis.Y, isInAir ? 20 : 30, headTorque: 10, time: 0.4f);
        }
        NoteStagger(0.3f);
    }

    private void ReactToShock(Damage damage)
    {
        var isStrong = damage.data is { baseDamage: > 0 };
        if (IsHero) StunAtLeast(isStrong ? 1.5f : 0.6f);
        else StunAtLeast(isStrong ? 4 : 2);
        ReceiveElectrocutionEffect(damage);
    }

    private void ReactToFire(bool isForced)
    {
        Impose(onFireState, isForced);
        DisarmEnemy();
    }

    private void ReactToStrangling(string logLine, bool isForced)
    {
        Log.Info(logLine);
        Impose(strangledState, isForced);
    }

    /// <summary>
    /// Reacts to a hit that neither stuns the character nor counts as a hit on a weak spot. While the character is electrocuted, an
    /// ordinary hit only makes that last longer.
    /// </summary>
    private void ReactToLightHit(Damage damage, bool isForced)
    {
        if (damage.damageType == DamageType.Strangle) ReactToStrangling("Strangle? 2", isForced);
        else if (damage.damageType == DamageType.Fire) ReactToFire(isForced);
        else if (damage.damageType == DamageType.Electric) ReactToShock(damage);
        else if (IsElectrocuted()) _currentMovementStateTimer = 0;
        else if (damage.damageType == DamageType.Slice) TwitchFromCut();
        else Stagger(damage, isForced);
    }

    private void Stagger(Damage damage, bool isForced)
    {
        var hasJustStaggered = _resistMultipleStaggerings && Time.Now - _lastStaggeredTime <= 2;
        if (SteadyTime > 0 || hasJustStaggered || ResistsWhileAttacking) ShrugOff(damage);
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

    /// <summary>Makes the body twitch to one side and back. Heavy characters that resist both stuns and staggers twitch less.</summary>
    private void TwitchFromCut()
    {
        var toughness = _torso.Mass * _torso.Mass * (_resistMultipleStunnings ? 4 : 0) * (_resistMultipleStaggerings ? 2 : 0);
        var torque = 6500 / Mathf.Clamp(toughness, 1, 100) * (Random.Value < 0.5f ? -1 : 1);
        AddTorqueForTime.AddRelativeTorque(_spine1.GameObject, Axis.Z, torque, 0.06f);
        AddTorqueForTime.AddRelativeTorque(_spine1.GameObject, Axis.Z, -torque, 0.06f, delay: 0.06f);
    }

    /// <summary>Cripples the character for good. A boss with at least a third of its health left recovers after 8 seconds.</summary>
    private void Cripple()
    {
        _isCrippled = true;
        var recovers = _unit.IsBoss && _health.NormalizedHealth >= 0.33f;
        _crippledTime = recovers ? 8 : float.PositiveInfinity;
        if (!recovers) _physics.CrippleLimbs();
    }

    /// <summary>
    /// Shortens the stun of a boss to <see cref="LongestBossStun"/> seconds. If stuns have added up for too long and the boss has no
    /// state for breaking out, the stun ends at once.
    /// </summary>
    private void LimitBossStun()
    {
        var isEnough = breakOutOfStunState == null && _totalStunTime > BreakOutAt;
        Log.Info(isEnough ? " boss --- no more stun? " : " too much stun for boss ");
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

    /// <summary>Stops the words of staff who are stunned. A boss goes on talking, because the words may belong to the story.</summary>
    private void InterruptWords()
    {
        if (_unit is { Faction: FactionType.Enemy, IsBoss: false } && _talkingHead != null) _talkingHead.StopTalking();
    }

    private void CryOut()
    {
        if (_ai != null) _ai.Hurt();
    }
}
