namespace CornerOffice.Character;

/// <content>
/// Chooses a movement state when nothing else is wanted: standing, running, jumping, falling or landing. A state that can't be
/// interrupted goes on, and the choice is made again in the next frame.
/// </content>
public sealed partial class CharacterMovement
{
    private const float SeriouslyHurt = 0.41f;
    private const float LandingPause = 0.33f;
    private const float RestingSpeed = 0.5f;

    /// <summary>
    /// A hero who runs against a cabinet while Up is held climbs it without a jump after this many seconds. Until then, the player may
    /// still be about to jump.
    /// </summary>
    private const float SecondsToJump = 0.5f;

    private float _timeInAir;

    // Seconds for which the character stays in its landing.
    private float _landImpactTime;
    private float _ignoreDistractionsTime;

    public void CalculateState()
    {
        if (!_health.IsAlive)
        {
            if (_currentMovementState == null) LieDead();
            return;
        }
        if (!_moveOnXZPlane && TryTakeLadder()) return;

        var speed = _torso.Velocity.Y;
        if (IsTakingOff || IsThrownIntoAir || IsWeightless || IsInAir(1.2f)) ChooseInAir();
        else if (_currentMovementState == null || speed < -10 || !IsInAir(0.7f) || StandsOnSomething()) ChooseOnGround();
    }

    public void PlayJumpDownState(bool forced) => PlayMovementState(jumpDownState, forced);

    public void TryGetUp()
    {
        if (getUpState != null && !IsGrabbing && _torso.Transform.Up.Y < 0.5f && !IsInAir(0.9f)) PlayMovementState(getUpState, true);
    }

    public bool IsIdle() => IsPlaying(idleState) || IsPlaying(idleIgnoreDistractionsState) || IsPlaying(idleStateAware)
        || IsPlaying(duckingState) || IsPlaying(idleStateStunned) || IsPlaying(idleInjuredState) || IsPlaying(idleCrippledState)
        || IsPlaying(idleStateInvulnerable) || IsPlaying(idleIgnoreDamageState);

    public bool IsRunning() => IsPlaying(runState) || IsPlaying(runBackwardsState) || IsPlaying(runIgnoreDistractionsState)
        || IsPlaying(runInjuredState) || IsPlaying(runCrippledState) || IsPlaying(runInXZDepthState);

    public bool IsJumping() => IsJumpingUp() || IsPlaying(jumpDownState);
    public bool IsJumpingUp() => IsPlaying(jumpUpState) || IsPlaying(jumpUpBonusState);
    public bool IsPlayingJumpDownState() => IsPlaying(jumpDownState) || IsPlaying(jumpDownForwardState);
    public bool IsFalling() => IsPlaying(tumblePanic) || IsPlaying(tumblingState);
    public bool IsAirSwimming() => IsPlaying(airSwimmingState);
    public bool IsClimbingLadder() => IsPlaying(climbLadderState);
    public bool IsElectrocuted() => IsPlaying(electrocuteState);

    /// <summary>Despite its name, makes the character ignore distractions for a number of seconds.</summary>
    public void BecomeDistracted(float time) => _ignoreDistractionsTime = time;

    /// <summary>Despite its name, returns whether the character can't ignore distractions, because it has no idle state for that.</summary>
    public bool CanIgnoreDistractions() => idleIgnoreDistractionsState == null;
    public bool CanBeDistracted() => runIgnoreDistractionsState == null;

    /// <summary>
    /// Whether the character was thrown into the air: it rises fast, and is off the ground. Speed alone is not enough, because a
    /// character that gets up from a crouch is as fast for a moment.
    /// </summary>
    private bool IsThrownIntoAir => _torso.Velocity.Y > 5 && IsInAir(0.7f);

    /// <summary>
    /// Returns whether the character stands on something. A parcel or a corpse can hold the torso too high to count as on the ground, and
    /// too low to count as in the air.
    /// </summary>
    private bool StandsOnSomething() => MathF.Abs(_torso.Velocity.Y) < RestingSpeed && HaveFeetTouchedHorizontalSurfaceSinceLastJump();

    /// <summary>Whether the character swims in the air. Only weightless heroes do; all others fall.</summary>
    private bool IsWeightless => IsHero && !_torso.UseGravity;

    private bool IsMoving => _input.HoldsSideways()
        || (_moveOnXZPlane && _input.CameraNormalisedXZDirection != Vector3.Zero);

    private bool IsPlaying(CharacterMovementState? slot) => IsCurrentlyPlaying(slot);

    private void Propose(CharacterMovementState? state) => PlayMovementState(state, false);

    private void LieDead()
    {
        Propose(deathState);
        LoseBalance();
        _torso.Constraints = RigidbodyConstraints.None;
        _physics.SetFacingForceM(0);
    }

    private void ChooseInAir()
    {
        if (StateInAir() is { } state) Propose(state);
        _timeInAir += Time.Delta;
    }

    private CharacterMovementState? StateInAir()
    {
        var speed = _torso.Velocity.Y;
        if (IsWeightless) return airSwimmingState;
        if (hangFromPointState != null && speed < 2.5f && _input.HoldingUp() && !_input.HoldingDown()
            && IsNearHangingObject(Center + Vector3.Up * 0.6f + FacingVector * 0.8f)) return hangFromPointState;
        if (!_moveOnXZPlane)
        {
            if (speed < 2.5f && WantsLedge() && HasLedgeAhead() && !IsOverLadder(-0.4f)) return hangLedgeState;
            if (wallSlideMovementState != null && speed < 0.5f && IsAgainstHeldWall())
            {
                SetIsClingingToWall(true);
                return wallSlideMovementState;
            }
        }
        if (speed > 0.5f || IsTakingOff) return HasJustDucked ? jumpUpBonusState : jumpUpState;
        if (TouchesGroundWithAFoot()) return struggleToBalanceState;
        return IsFallingForward() ? jumpDownForwardState : jumpDownState;
    }

    private bool TouchesGroundWithAFoot() =>
        (LeftFootCounts && HasGroundBelow(_leftFootEnd.Position, radius: 0.05f, distance: 0.24f))
        || HasGroundBelow(_rightFootEnd.Position, radius: 0.05f, distance: 0.24f);

    /// <summary>
    /// Returns whether the character wants to grab a ledge: it steers toward the ledge and isn't moving away, or it holds Up and hardly
    /// moves.
    /// </summary>
    private bool WantsLedge()
    {
        var speed = _torso.Velocity.X;
        var isSteering = _input.HoldsSideways();
        if (!isSteering) return _input.HoldingUp() && MathF.Abs(speed) < 0.08f * RunSpeed;
        return !_input.HoldingDown() && (MathF.Abs(speed) < 0.12f * RunSpeed || Mathf.Sign(speed) == _facingDirection);
    }

    private bool HasLedgeAhead() =>
        hangLedgeState != null && IsNearLedge(FacingVector, verticalOffset: 1.6f, distanceInFront: 1);

    private bool IsAgainstHeldWall() =>
        (_input.HoldingRight() && IsAlongWall(Vector3.Right)) || (_input.HoldingLeft() && IsAlongWall(Vector3.Left));

    /// <summary>Returns whether there is a wall at the character's side, from knees to head.</summary>
    private bool IsAlongWall(Vector3 side) =>
        IsWall(side, 0) && IsWall(side, -0.9f) && IsWall(side, -0.3f) && IsWall(side, 0.3f) && IsWall(side, 1);

    private bool IsFallingForward()
    {
        var speed = _torso.Velocity.X;
        var fast = 0.3f * _movementSpeed;
        return jumpDownForwardState != null && ((_input.HoldingRight() && speed > fast) || (_input.HoldingLeft() && speed < -fast));
    }

    private void ChooseOnGround()
    {
        if (IsMoving) ChooseMoving();
        else ChooseStanding();
        _timeInAir = 0;
    }

    private void ChooseStanding()
    {
        if (_timeInAir > 0.5f) _landImpactTime = LandingPause;
        else if (_landImpactTime <= 0)
        {
            if (IsPlaying(turnAroundState)) return;
            PlayIdleState(false);
            return;
        }
        if (!TryClumsyLanding()) Propose(landState ?? idleState);
    }

    /// <summary>Makes an enemy stumble when it lands, if a player has the passive for it.</summary>
    private bool TryClumsyLanding()
    {
        if (IsHero || !TryStumble()) return false;
        ClumsyMissedEnemyAttack(true);
        return true;
    }

    private void ChooseMoving()
    {
        // The character comes from higher than it can jump.
        if (rollForwardState != null && _timeInAir > 0.3f && _torso.Velocity.Y < -_jumpSpeed) Propose(rollForwardState);
        else if (!IsPlaying(rollForwardState)) Propose(StateMoving());
    }

    private CharacterMovementState? StateMoving()
    {
        if (turnAroundState != null && FacesAway()) return turnAroundState;
        if (IsStunned) return idleStateStunned;
        if (_isCrippled && runCrippledState != null) return runCrippledState;
        if (_ignoreDistractionsTime > 0 && runIgnoreDistractionsState != null) return runIgnoreDistractionsState;
        if (!_moveOnXZPlane && mantleLedgeState != null && TryJumpOverObject(out _)) return mantleLedgeState;
        if (IsRunningAgainstWall())
        {
            // A hero who has landed before the hands could grip the edge still gets up there, without another jump.
            var isStuck = IsPlaying(runAgainstWallState) && _currentMovementStateTimer > SecondsToJump;
            if (!_moveOnXZPlane && isStuck && _input.HoldingUp() && HasLedgeAhead()) return hangLedgeState;
            if (runAgainstWallState != null) return runAgainstWallState;
        }
        if (!_moveOnXZPlane && runBackwardsState != null && IsRunningBackwards()) return runBackwardsState;
        if (runInjuredState != null && _health.NormalizedHealth <= 0.5f) return runInjuredState;
        return _moveOnXZPlane ? runInXZDepthState : runState;
    }

    /// <summary>Returns whether the body has not yet turned to where the character faces.</summary>
    private bool FacesAway()
    {
        var forward = _torso.Transform.Forward;
        if (_moveOnXZPlane) return Vector3.Dot(forward.WithY(0).Normalized, XZFacingDirection) < 0;
        return _facingDirection != (int)Mathf.Sign(forward.X);
    }

    private bool IsRunningAgainstWall()
    {
        if (IsNearMovableGround(FacingVector, verticalOffset: -0.2f, distance: 1, sphereRadius: 0.12f)) return true;
        var ahead = Forward;
        return IsNearWall(ahead, verticalOffset: 0.5f, distance: 1, sphereRadius: 0.12f)
            && IsNearWall(ahead, verticalOffset: 0.7f, distance: 1, sphereRadius: 0.12f);
    }

    private bool IsRunningBackwards() => _facingDirection < 0 ? _input.HoldingRight() : _input.HoldingLeft();

    public void PlayIdleState(bool forced)
    {
        if (IsStunned) Propose(idleStateStunned);
        else if (!_moveOnXZPlane && _input.HoldingDown()) Duck();
        else if (!StandsOnBothFeet()) Propose(struggleToBalanceState);
        else if (AlertState() is { } state) Propose(state);
        else PlayMovementState(CalmState(), forced);
    }

    private bool StandsOnBothFeet() => (!LeftFootCounts || StandsOn(_leftFootEnd)) && StandsOn(_rightFootEnd);
    private bool StandsOn(Transform sole) => HasGroundBelow(sole.Position + Vector3.Up * 0.42f, radius: 0.2f, distance: 1);

    private void Duck()
    {
        _lastDuckingTime = Time.Now;
        Propose(duckingState);
    }

    /// <summary>Returns the standing state that fits what the AI is doing.</summary>
    private CharacterMovementState? AlertState()
    {
        if (_ai == null || !_ai.Enabled) return null;
        if (idleStateAware != null && _ai.TargetUnit != null) return idleStateAware;
        if (idleStateSuspicious != null && _ai.IsSuspicious) return idleStateSuspicious;
        return _ai.IsAgressive ? idleStateAgressive : null;
    }

    /// <summary>
    /// Whether an idle hero can't be hurt, because of a passive. It does not apply where heroes fight each other: such a fight must end,
    /// even if a player has left.
    /// </summary>
    private bool IsSafeWhenIdle => IsHero && !LevelManager.FriendlyFire && PassiveManager.Current.IgnoreDamageWhenIdle(_unit.Hero);

    private CharacterMovementState CalmState()
    {
        if (idleStateInvulnerable != null && IsSafeWhenIdle) return idleStateInvulnerable;
        if (idleIgnoreDistractionsState != null && _ignoreDistractionsTime > 0) return idleIgnoreDistractionsState;
        if (idleCrippledState != null && _isCrippled) return idleCrippledState;
        return idleInjuredState != null && _health.NormalizedHealth < SeriouslyHurt ? idleInjuredState : idleState;
    }
}
