namespace CornerOffice.Character;

/// <content>Effects that can come with or without a hit: panic, headaches, smells, shocks, and a change of faction.</content>
public sealed partial class CharacterMovement
{
    public void TumbleOutOfAir()
    {
        StunAtLeast(0.5f * _stunTimeM);
        TryImposeMovementState(tumblePanic, true);
    }

    public void SlipBackwards() => TryImposeMovementState(tumblePanic, true);

    /// <summary>Makes the character fall over in the direction in which it is pushed.</summary>
    public void TumbleFromStanding()
    {
        AddTorque(_torso.Velocity.X >= 0 ? -2 : 2, Axis.Z, 0.3f);
        PlayMovementState(fallOverHeadacheState != null && IsPlaying(headacheState) ? fallOverHeadacheState : fallOverState, true);
        _stunTime = 0.7f;
    }

    public void StartPanicking(bool forced, float time)
    {
        if (standingPanic == null || !TryImposeMovementState(standingPanic, forced)) return;
        SetStunTime(time);
        _health.SetVulnerable(time);
    }

    public void CauseHeadache()
    {
        if (_health.IsAlive) Impose(headacheState, true);
    }

    /// <summary>Gives the character a headache that hurts, and that pushes it away from its source.</summary>
    public void CausePainfulHeadache(Unit sourceUnit)
    {
        if (!_health.IsAlive) return;
        _health.TakeDamage(new(sourceUnit, 1, DamageType.Force, sourceUnit.Position, new(Mathf.Sign(_unit.X - sourceUnit.X), 0.2f), null)
        {
            damagedRigidbody = _head,
            damagingRigidbody = sourceUnit.Movement._head,
            explosionForce = 0.1f,
        });
        CauseHeadache();
    }

    public void CauseElectrocution() => Impose(electrocuteState, true);
    public void BecomeConfused() => Impose(confusedState, true);

    /// <summary>Makes the character look up at something that confuses it.</summary>
    public void BecomeConfusedUpward() => Impose(confusedStateUpwards ?? confusedState, true);

    public void ReactToSmell(CharacterMovement otherCharacter)
    {
        if (PassiveManager.Current.AreOdoursToxic(otherCharacter._unit.Hero))
        {
            Log.Info("Vomit?");
            Impose(vomitState, true);
            HeadBecomeFragile(true);
        }
        else
        {
            Log.Info("Revulsed?");
            Impose(revulsedState, true);
            var away = -Mathf.Sign(otherCharacter._torso.Position.X - _torso.Position.X);
            AddForceForTime.AddForce(_torso.GameObject, new(54 * away, 0), 0.4f, useVelocityChange: true);
            AddForceForTime.AddForce(_head.GameObject, new(12 * away, 0), 0.3f, useVelocityChange: true);
        }
        _stunTime = 0.8f;
        ReleaseGrab(false);
    }

    /// <summary>Puts the character on nobody's side for a while, unless it is a boss, and makes it play a state.</summary>
    public void SwitchSideAndTryMove(Damage damage, CharacterMovementState forceMovementState, float time)
    {
        ReleaseGrab(true);
        if (!_unit.IsBoss) _unit.AssignNewFaction(FactionType.Neutral, time);
        TryImposeMovementState(forceMovementState, true);
        if (damage.data is not { } data) return;

        if (data.spinForce != 0) SpinRelative(Axis.Y, data.spinForce, time);
        if (data.spinZForce == 0) return;
        if (_moveOnXZPlane) SpinRelative(Axis.X, data.spinZForce, time);
        else
        {
            AddTorqueForTime.AddTorque(_torso.GameObject, Axis.Z, data.spinZForce, 0.25f * time);
            AddTorqueForTime.AddTorque(_head.GameObject, Axis.Z, 0.25f * data.spinZForce, 0.2f * time);
        }
    }

    /// <summary>
    /// Plays the reaction to a <see cref="DamageData.special"/> slap: the character spins, is stunned, and is on nobody's side for a
    /// moment. The dead stay on their side, or their death would not count as that of an enemy.
    /// </summary>
    public void PlaySlapParade(Damage damage)
    {
        ForceFacingDirection((int)Mathf.Sign(damage.damageVelocity.X));
        if (_health.IsAlive) _unit.AssignNewFaction(FactionType.Neutral, 0.6f);
        if (_stunTime < 0.6f) SetStunTime(0.6f);
        Impose(slapParade, true);
        Spin(Axis.Y, torsoTorque: 45, headTorque: 10, time: 0.4f);
        _lockTorsoHeight.LockForTime(0.2f);
    }

    public void ReceiveElectrocutionEffect(Damage damage)
    {
        _electrocution.Electrocute((int)damage.damageAmount);
        _electricDamage = damage.data;
        if (_unit.Faction != FactionType.Enemy) return;
        DisableDamagers();
        if (!damage.isChainedDamage) PassOnElectricity();
    }

    public void ReleaseElectricity() => _electrocution.ReleaseElectricity(true);

    /// <summary>With some passives, a shock jumps to other characters.</summary>
    private void PassOnElectricity()
    {
        var source = _health.LastUnitToCauseDamage;
        if (source == null || PassiveManager.Current.ChainedDamageSpawned(source.Hero) is not { } effects) return;
        foreach (var effect in effects)
            Instantiate(effect, _torso.Position, Quaternion.Identity).Setup(_torso.Transform, [_health], _electricDamage, source, 0);
    }

    private void SpinRelative(Axis axis, float torque, float time)
    {
        AddTorqueForTime.AddRelativeTorque(_torso.GameObject, axis, torque, 0.25f * time);
        AddTorqueForTime.AddRelativeTorque(_head.GameObject, axis, 0.25f * torque, 0.2f * time);
    }
}
