namespace CornerOffice.Combat;

/// <content>The effects on units in the area.</content>
public sealed partial class EnemyMovementTrigger
{
    [Authored] private CharacterMovementState? _reactionState;
    [Authored] private CharacterMovementState? _enhancedReactionState;
    [Authored] private DamageData? _damageData;

    /// <summary>The fraction of its speed that a unit keeps.</summary>
    [Authored] private float _movementM = 1;

    /// <summary>Velocity that is added to a unit. In levels that are seen from the side, x is forward.</summary>
    [Authored] private Vector3 _addForce;

    /// <summary>The torque that turns a unit over, in levels that are seen from the side.</summary>
    [Authored] private float _addXTorque;

    [Authored] private bool _makeHeadFragile;
    [Authored] private EffectSoundBank? _triggerSound;
    [Authored] private bool _canCauseBarfIfEnhanced;
    [Authored] private AnimationMessageData? _barfData;

    private bool _enhanced;

    /// <summary>
    /// Makes the area use its enhanced effects. A gas cloud that is enhanced calls this on the smaller clouds into which it splits. Nothing
    /// enhances the first cloud, so the game never shows these effects.
    /// </summary>
    public void UseEnhancedState()
    {
        _enhanced = true;
        if (_enhancedReactionState != null) _reactionState = _enhancedReactionState;
    }

    /// <summary>Affects the units in the area. Returns whether there were any.</summary>
    private bool AffectArea()
    {
        var hasHit = false;
        foreach (var collider in Surroundings.InSphere(Center, range, triggerWithPlayerToo ? LayerMasks.Characters : LayerMasks.Enemy))
        {
            if (collider.GetComponentInParent<CharacterMovement>() is not { } character || !Counts(character, collider)) continue;
            Affect(character);
            hasHit = true;
        }
        return hasHit;
    }

    private bool Counts(CharacterMovement character, Collider collider)
    {
        if (character.Unit == owner || !character.Health.IsAlive) return false;
        var countsAgain = alwaysIfRunning && character.IsRunning() && character.CanBeDistracted();
        if (!countsAgain && _alreadyHitCharacters.Contains(character)) return false;
        if (requireHead && collider.AttachedBody != character.Head) return false;
        return !requireRunning || character.IsRunning();
    }

    private void Affect(CharacterMovement character)
    {
        character.Health.Blame(Culprit);
        if (_damageData is { } data) Hurt(character, data);
        if (_enhanced && _canCauseBarfIfEnhanced && _barfData != null) character.Unit.AnimationMessages?.BarfDelayed(_barfData);
        TriggerReactionState(character);
        if (_movementM < 1) character.CharacterPhysics.SlowMovement(_movementM);

        _alreadyHitCharacters.AddIfNotContained(character);
        _triggerSound.Play(Transform.Position);
        if (_makeHeadFragile) character.HeadBecomeFragile(isFragile: true);
        if (_addForce != Vector3.Zero) Push(character);
        if (_addXTorque != 0 && !character.IsWalkingOnXZPlane)
            AddTorqueForTime.AddTorque(character.Torso.GameObject, Axis.Z, _addXTorque, 0.3f);
        if (_splitTriggerPrefab != null && !_hasSplit && PassiveManager.Current.FartsCanSplit) StartRoutine(Split(_splitTriggerPrefab));
    }

    /// <summary>
    /// Hurts a character, and counts the hit for the owner's combo. The owner's combo doesn't make the hit stronger. If the character is a
    /// hero, that hero's own combo does: the push grows with the hero's combo level, and the damage is multiplied by the hero's
    /// <see cref="ComboCounter.GetDamageMultiplier"/>.
    /// </summary>
    private void Hurt(CharacterMovement character, DamageData data)
    {
        var maker = owner.OrNull();
        var heroVictim = maker == null ? null : character.Unit.Hero;
        var amount = data.GetDamage(heroVictim, character.Health) + (heroVictim == null ? 0 : maker!.Movement.GetExtraDamage());
        var velocity = maker?.Movement.FacingDirection is { } facing ? data.GetExtraForce(facing, facing, heroVictim) : Vector3.Zero;
        character.Health.TakeDamage(new(maker, amount, data.damageType, Transform.Position, velocity, data)
        {
            Culprit = Culprit,
            damagedRigidbody = character.Torso,
            explosionForce = data.explosionForce,
        });
        maker?.Movement.HasDealtDamageTo(character.Health);
        ComboCounterManager.CounterOf(maker?.Hero)?.HitWithMove();
        if (data.causeStutter) TimeManager.TryStutter();
    }

    /// <summary>Makes a character play its reaction, unless the hit has killed it, or damage can't interrupt what it does.</summary>
    private void TriggerReactionState(CharacterMovement character)
    {
        if (_reactionState == null || !character.Health.IsAlive || !character.CanBeInterruptedByDamage()) return;
        character.TryImposeMovementState(CalculateReactionState(character, _reactionState), forceInterrupt: true);
    }

    private static CharacterMovementState CalculateReactionState(CharacterMovement character, CharacterMovementState reaction)
    {
        if (reaction.FindFailingCondition(character)?.alternateState is not { } alternate) return reaction;
        Log.Info($"Trigger alternate state {alternate.Name}");
        return alternate;
    }

    private void Push(CharacterMovement character)
    {
        if (!character.IsWalkingOnXZPlane)
        {
            character.AddVelocityToAllBodies(_addForce.MultiplyX(character.FacingDirection));
            return;
        }
        character.ReleaseTorsoHeightLock();
        character.LockTorsoHeight.ReleaseZLock();
        // The push is toward lower z. If the character's z is already at least 1 lower than the area's, the push is toward higher z.
        var depth = Transform.Position.Z - character.Position.Z < 1 ? -_addForce.Z : _addForce.Z;
        Log.Info($"Add force {depth}");
        character.AddVelocityToAllBodies(_addForce.WithZ(depth));
    }
}
