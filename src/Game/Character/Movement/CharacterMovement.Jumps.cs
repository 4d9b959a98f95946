namespace CornerOffice.Character;

/// <content>Jumps off the ground. Heroes can also jump off walls and in the air.</content>
public sealed partial class CharacterMovement
{
    private const float HoldTime = 0.09f;

    /// <summary>The shortest time in seconds for which the legs push, even if the button was released earlier.</summary>
    private const float ShortestPush = 0.06f;

    /// <summary>Seconds until the feet have left the ground.</summary>
    private const float TakeOffTime = 0.15f;

    /// <summary>Seconds before a landing in which a press counts as one on the ground.</summary>
    private const float EarlyPressSeconds = 0.06f;

    private const float OnePress = 0.05f;

    /// <summary>Seconds at the start of an attack in which the character can't jump.</summary>
    private const float StrikeSeconds = 0.2f;
    private const float JumpBufferSeconds = 0.3f;

    private const float BonusTime = 0.4f;
    private const float TimeBetweenAirJumps = 0.3f;

    [Authored] private float _jumpSpeed = 20;
    [Authored] private EffectSoundBank? _jumpSound;

    private float _lastJumpTime = float.NegativeInfinity;
    private float _lastAirJumpTime = float.NegativeInfinity;
    private float _lastJumpTimeFromGround = float.NegativeInfinity;
    private float _lastWallClingTime = float.NegativeInfinity;
    private float _lastDuckingTime = float.NegativeInfinity;
    private float _wantsToJumpFor;

    public float LastAirJumpTime => _lastAirJumpTime;
    public float LastJumpFromGroundTime => _lastJumpTimeFromGround;

    public void TryJump()
    {
        DestroyTemporaryLegForces();
        var isStanding = (IsNearGround() || IsAnyFootTouchingGround()) && HaveFeetTouchedHorizontalSurfaceSinceLastJump();
        var isGrounded = isStanding || (IsHero && IsAboutToLand);
        var isWalled = IsTouchingAnyWall(0.8f, out var frontWall, out var backWall) && HasTouchedVerticalSurfaceSinceLastJump();
        if (IsHero && !isGrounded)
        {
            if (MayJumpInAir(frontWall))
            {
                JumpInAir();
                return;
            }
            if (isWalled && jumpOffWallState != null)
            {
                JumpOffWall(turnRound: backWall && !frontWall);
                return;
            }
        }
        if (CanPushOff(isGrounded, out var grapples)) JumpUp(grapples);
    }

    /// <summary>Jumps in any case, with a push to one side. Used for jumps off a wall.</summary>
    public void ForceJump(Vector3 direction)
    {
        _lastJumpTime = Time.Now;
        Rise();
        _torso.Velocity += direction * (0.2f * _jumpSpeed);
        PlayMovementState(jumpUpForcedState, true);
        SetIsClingingToWall(false);
        _jumpSound.Play(Center);
        DestroyTemporaryLegForces();
    }

    public void SetIsClingingToWall(bool clinging) => _lastWallClingTime = clinging ? Time.Now : float.NegativeInfinity;

    /// <summary>Returns whether the character held on to a wall a moment ago, and can jump off it. This starts no jump.</summary>
    public bool TryJumpOffWall() => Time.Now - _lastWallClingTime < 0.25f;

    /// <summary>Ends the forces of a kick, which would slow the jump down.</summary>
    public void DestroyTemporaryLegForces()
    {
        Destroy(_leftLeg.GetComponent<AddForceForTime>());
        Destroy(_rightLeg.GetComponent<AddForceForTime>());
        Destroy(_leftLeg.GetComponent<AddTorqueForTime>());
        Destroy(_rightLeg.GetComponent<AddTorqueForTime>());
    }

    private bool IsAboutToLand => _torso.Velocity.Y < 0 && IsNearGround(0.5f - _torso.Velocity.Y * EarlyPressSeconds);

    private bool HasJustDucked => jumpUpBonusState != null && Time.Now - _lastDuckingTime < BonusTime;

    /// <summary>
    /// Remembers each press of the jump button, for a moment or for as long as the button is held. So a hero who presses it during an
    /// attack jumps once the strike is over.
    /// </summary>
    private void BufferJumpPress()
    {
        var isHeldOn = _wantsToJumpFor > 0 && _input.HoldingJump();
        _wantsToJumpFor = _input.PressJump() || isHeldOn ? JumpBufferSeconds : _wantsToJumpFor - Time.Delta;
        if (IsStunned || IsTimePaused) _wantsToJumpFor = 0;
    }

    private void HandleJumpInput()
    {
        var isStriking = Time.Now - LastAttackTime <= StrikeSeconds || _currentMovementState is { cannotEverBeInterruptedWhileAlive: true };
        if (_wantsToJumpFor <= 0 || (isStriking && IsHero)) return;
        _wantsToJumpFor = 0;
        if (isStriking || IsAirSwimming() || IsTimePaused || IsBusyWorking()) return;
        if (LevelManager.Level is { usesJumpButton: false }) return;

        // A movement state may have reacted to this press already, in a physics step.
        if (Time.Now - _lastJumpTime < OnePress) return;

        // These states start jumps themselves.
        if (IsPlaying(jumpOffWallState) || IsPlaying(hangLedgeState) || IsPlaying(hangFromPointState)) return;
        if (_currentMovementState?.CanBeInterruptedByJump() ?? true) TryJump();
    }

    private bool IsTakingOff => Time.Now - _lastJumpTime < TakeOffTime;

    /// <summary>Makes the jump higher while the button is held.</summary>
    private void HoldJump()
    {
        var time = Time.Now - _lastJumpTime;
        if (time >= HoldTime || _torso.Velocity.Y >= _jumpSpeed) return;
        if (time < ShortestPush || _input.HoldingUp() || _input.HoldingJump()) _torso.Velocity = _torso.Velocity.WithY(_jumpSpeed);
    }

    private bool MayJumpInAir(bool frontWall) => jumpAirState != null && !_input.PressUp()
        && Time.Now - _lastAirJumpTime > TimeBetweenAirJumps && (!frontWall || !_input.HoldsSideways());

    private void JumpInAir()
    {
        if (!PlayMovementState(jumpAirState, true)) return;
        DestroyTemporaryLegForces();
        StopFalling();
        _lastAirJumpTime = Time.Now + (_input.HoldingUp() ? 0.2f : 0);
        SlipOutOfStun(0.2f);
    }

    /// <summary>Jumps off a wall. The movement state gives the push.</summary>
    private void JumpOffWall(bool turnRound)
    {
        Log.Info("Jump off wall ");
        if (!_moveOnXZPlane && turnRound) _facingDirection = -_facingDirection;
        PlayMovementState(jumpOffWallState, true);
        _lastJumpTimeFromGround = Time.Now;
        StopFalling();
    }

    private void JumpUp(bool grapples)
    {
        _jumpSound.Play(Center);
        grapples &= mantleLedgeState != null;

        // A character that climbs over something needs less height. An earlier start time makes HoldJump push for a shorter time.
        _lastJumpTime = _lastJumpTimeFromGround = Time.Now - (grapples ? 0.06f : 0);
        StopLimbsFalling();
        Rise();
        if (grapples) PlayMovementState(mantleLedgeState, forceInterrupt: true);
        else if (HasJustDucked) PlayMovementState(jumpUpBonusState, forceInterrupt: true);
        else
        {
            PlayMovementState(jumpUpState, forceInterrupt: true);
            SlipOutOfStun(0.25f);
        }
        DestroyTemporaryLegForces();
    }

    private void Rise()
    {
        StopFalling();
        _torso.Velocity = _torso.Velocity.WithY(_jumpSpeed + 0.25f * _torso.Velocity.Y);
    }

    private void StopFalling()
    {
        if (_torso.Velocity.Y < 0) _torso.Velocity = _torso.Velocity.WithY(0);
    }

    /// <summary>
    /// Stops the fall of the limbs. If the button was pressed shortly before a landing, they are still falling, and would take away most
    /// of the jump.
    /// </summary>
    private void StopLimbsFalling()
    {
        foreach (var body in _allRigidbodies)
            if (body.Velocity.Y < 0) body.Velocity = body.Velocity.WithY(0);
    }

    private void SlipOutOfStun(float time)
    {
        if (_canBreakOutJump && _totalStunTime > 2) _layers.StartDodging(time);
    }
}
