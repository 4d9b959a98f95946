namespace CornerOffice.Character;

/// <content>Death: the last hit, limbs that are cut off, and the corpse until it fades.</content>
public sealed partial class CharacterMovement
{
    private const float HeroNearCorpseRange = 3;
    private const float CorpseRestSpeed = 0.5f;

    // The least number of seconds for which attacks still hit a corpse. How long it lies there is up to its Health.
    private const float TangibleSeconds = 4;
    private const float TangibleSecondsNearHero = 12;
    private const float MoreTangibleSecondsAfterHit = 4;
    private const float MoreTangibleSecondsAfterScream = 2;

    private const float SilentSecondsAfterHit = 1.5f;

    private const float CutForce = 3;

    [Authored] private bool _releaseZConstraintsOnDeath = true;
    [Authored] private bool _canDismemberTorso = true;
    [Authored] private EffectSoundBank? _dismemberSound;

    // The places at which limbs are cut off.
    [Authored] private Transform _leftArmJointBreak = null!;
    [Authored] private Transform _rightArmJointBreak = null!;
    [Authored] private Transform _leftLegJointBreak = null!;
    [Authored] private Transform _rightLegJointBreak = null!;
    [Authored] private Transform _torsoJointBreak = null!;

    private float _deathTime;
    private float _lastCorpseFearTime;
    private bool _fadingCorpse;

    public float DeathTime => _deathTime;

    public void Die(Damage damage)
    {
        if (damage.owner != null) _lastDamagingUnit = damage.owner;
        _lastDamageDealtVelocity = damage.damageVelocity;
        if (!IsPlaying(deathState)) _deathTime = Time.Now;

        ReleaseGrab(false);
        LoseBalance();
        if (_releaseZConstraintsOnDeath) _torso.Constraints = RigidbodyConstraints.None;
        PlayDeath(damage);
        DisarmEnemy();
        if (_talkingHead != null) _talkingHead.StopTalking();
        if (_unit.Faction == FactionType.Enemy) SpecialAbilities.CountBlow();
        if (!IsElectrocuted()) _characterColors.Fade();
        for (var i = _stickingBodyParts.Count - 1; i >= 0; i--) _stickingBodyParts[i].UnStick();
        if (damage.damageType != DamageType.OutOfBounds) KnockDead(damage);

        if (_ai != null) _ai.Die();
        foreach (var steps in GetComponentsInChildren<FootstepSounds>(true)) steps.Enabled = false;
        _weaponVisibility.HideAllWeapons();
        _nextQueuedState = null;
    }

    /// <summary>
    /// Cuts <paramref name="bodyChild"/> off <paramref name="bodyParent"/>. Returns the stump: a new body at the cut, which is joined to
    /// <paramref name="bodyChild"/> and comes off with it.
    /// </summary>
    public Rigidbody DismemberLimb(
        float force, Transform newJointTransform, Rigidbody bodyChild, Rigidbody bodyParent, bool reSizeParentCapsuleCollider)
    {
        var stump = AddStump(newJointTransform, bodyChild, bodyParent);
        if (reSizeParentCapsuleCollider) Shorten(bodyParent.RequireComponent<CapsuleCollider>());
        bodyChild.RequireComponent<ConfigurableJoint>().ConnectedBody = stump;

        var cut = newJointTransform.Up * force;
        stump.AddForce(cut + new Vector3(0, 2), ForceMode.VelocityChange);
        bodyParent.AddForce(-5 * cut + new Vector3(0, 1), ForceMode.VelocityChange);
        _torso.AddForceAtPosition(-2 * cut, stump.Position, ForceMode.VelocityChange);
        _dismemberSound.Play(bodyChild.WorldCenterOfMass);
        return stump;
    }

    private void LoseBalance()
    {
        _maintainHeight.Enabled = false;
        if (deathState.holdUprightForceM < 0.05f) _holdUpright.Enabled = false;
    }

    private void PlayDeath(Damage damage)
    {
        var hero = damage.owner == null ? null : damage.owner.Hero;
        if (slapParade != null && damage is { damageType: DamageType.Slap, data.special: true } && !IsInAir(1.3f))
        {
            PlaySlapParade(damage);
            _stunTime += 0.35f;
        }
        else if (hero != null && DiesForGroinVampire(damage, hero))
        {
            PlayMovementState(groinPainState, true);
            PassiveManager.Current.GroinVampirePassive(hero);
            if (_ballsSound != null) _ballsSound.PlaySound(1.4f * damage.damageVelocity.Magnitude);
        }
        else if (DiesWithAFart()) PlayMovementState(deathFartState, true);
        else if (!IsElectrocuted()) PlayMovementState(deathState, true);
    }

    /// <summary>Returns whether the character dies of a hit in the groin that heals the hero who hit.</summary>
    private bool DiesForGroinVampire(Damage damage, Hero hero) =>
        groinPainState != null && PassiveManager.Current.HasGroinVampirePassive(hero)
        && IsGroinHit(damage, Center - damage.damagePoint, Vector3.Distance(Center, damage.damagePoint));

    private bool DiesWithAFart() =>
        deathFartState != null && PassiveManager.Current.CanCorpsesFart() && Random.Value > 0.66f;

    private void KnockDead(Damage damage)
    {
        Knock(damage.damageVelocity, damage.damagePoint, damage.explosionForce, SpinOf(damage), spinZForce: 0);
        if (damage.damageType == DamageType.Slice) Dismember(_head.Transform.InverseTransformPoint(damage.damagePoint));
    }

    /// <summary>Cuts off a random part, usually the head. If the hit was above the eyes, it is always the head.</summary>
    private void Dismember(Vector3 pointOnHead)
    {
        HeadBecomeFragile(false);
        if (Random.Value > 0.2f || (pointOnHead.Y > 0.25f && MathF.Abs(pointOnHead.X) < 0.6f)) Behead();
        else if (_canDismemberTorso && Random.Value > 0.5f) CutTorso();
        else if (Random.Value > 0.5f) CutLeg(Random.Value > 0.5f);
        else CutArm(Random.Value > 0.5f);
    }

    private void Behead()
    {
        var neck = new GameObject("Neck").Transform;
        neck.SetPositionAndRotation(_head.Position + _head.Transform.Up * 0.01f, _head.Rotation);
        DismemberLimb(CutForce, neck, _head, _spine2, false).Mass = 0.03f;
        _head.Velocity += new Vector3(0, 4);
        if (_headFragile != null) _headFragile.IsCutOff = true;
    }

    private void CutTorso()
    {
        DismemberLimb(CutForce, _torsoJointBreak, _spine2, _spine1, reSizeParentCapsuleCollider: false);
        foreach (var decoration in GetComponentsInChildren<CharacterDecoration>(true))
            if (decoration.type == DecorationType.Tie) decoration.GameObject.SetActive(false);
    }

    private void CutLeg(bool left) => DismemberLimb(CutForce, left ? _leftLegJointBreak : _rightLegJointBreak,
        left ? _leftLeg : _rightLeg, left ? _leftThigh : _rightThigh, true);

    private void CutArm(bool left) => DismemberLimb(CutForce, left ? _leftArmJointBreak : _rightArmJointBreak,
        left ? _leftArm : _rightArm, left ? _leftShoulder : _rightShoulder, true);

    private Rigidbody AddStump(Transform place, Rigidbody child, Rigidbody parent)
    {
        place.SetParent(Transform);
        place.GameObject.Layer = child.GameObject.Layer;
        var stump = place.GameObject.AddComponent<Rigidbody>();
        (stump.Mass, stump.Velocity, stump.AngularVelocity) = (child.Mass, parent.Velocity, parent.AngularVelocity);
        var capsule = child.GetComponent<CapsuleCollider>();
        place.GameObject.AddComponent<SphereCollider>().Radius = capsule == null ? 0.1f : capsule.Radius;
        return stump;
    }

    private static void Shorten(CapsuleCollider limb)
    {
        limb.Center *= 0.4f;
        limb.Height *= 0.4f;
    }

    /// <summary>Lets attacks hit a corpse for longer after it was hit, and lets it scream again.</summary>
    public void ResetCorpseFearTime() => (_deathTime, _lastCorpseFearTime) = (Time.Now + MoreTangibleSecondsAfterHit, Time.Now);

    private void UpdateCorpse()
    {
        if (_health.IsAlive || _fadingCorpse || _torso.Velocity.Magnitude >= CorpseRestSpeed) return;

        var isHeroNear = UnitManager.HasInstance && UnitManager.Instance.IsHeroNearby(Center, HeroNearCorpseRange);
        if (isHeroNear && Time.Now - _lastCorpseFearTime > SilentSecondsAfterHit && PassiveManager.Current.ScreamingCorpses())
            Scream();
        else ConsiderFading(isHeroNear);
    }

    /// <summary>Screams. The corpse does so again only after another hit.</summary>
    private void Scream()
    {
        (_lastCorpseFearTime, _deathTime) = (float.PositiveInfinity, Time.Now + MoreTangibleSecondsAfterScream);
        PlayMovementState(deathStateFear, true);
    }

    private void ConsiderFading(bool isHeroNear)
    {
        var age = Time.Now - _deathTime;
        if (age <= (isHeroNear ? TangibleSecondsNearHero : TangibleSeconds) || !_characterColors.FinishedFading) return;
        _fadingCorpse = true;
        _layers.FadeOutOfExistence();
    }
}
