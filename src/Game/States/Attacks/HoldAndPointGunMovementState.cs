namespace CornerOffice.States;

/// <summary>
/// Holds a gun out in slow motion while the secondary button is held, turns it with the direction keys, and fires when the button is
/// released. Only the shot spends ammunition. After most moves, the move list goes on to its next move. After this one it doesn't, so the
/// next press plays it again.
/// </summary>
public sealed class HoldAndPointGunMovementState : SlowMovementMovementState
{
    private const float FirstTurnSpeedM = 0.06f;
    private const float TurnAboutSeconds = 0.2f;

    /// <summary>The distance from the character at which a gun with a <see cref="Weapon.WeaponBody"/> is held.</summary>
    private const float DistanceOfFreeGun = 0.4f;

    /// <summary>
    /// The speed of turning, in radians per second. Before the shot, the gun turns more slowly: at 60 % of this speed at most.
    /// </summary>
    public float rotationSpeed = 2;

    /// <summary>Whether the gun fires as soon as it is in the hand, instead of when the button is released.</summary>
    public bool autoFire = true;

    public TargettingLine? targettingLinePrefab;
    public bool rotateGunAfterFiring = true;

    /// <summary>Seconds until the weapon of <see cref="CharacterMovementState.showWeaponType"/> appears.</summary>
    public float showWeaponDelay = 0.2f;

    public bool exitStateAfterFiringGun;

    /// <summary>A weapon that is shown at once.</summary>
    [Authored] private WeaponType? _weaponType;

    private Weapon? _weapon;
    private TargettingLine? _targettingLine;
    private Vector3 _holdingDirection = Vector3.Right;
    private float _faceDirectionChangeTime;
    private float _aimingRotationSpeedM;
    private bool _hasShownWeapon;
    private bool _hasSetupWeapon;
    private bool _hasFired;
    private bool _isOver;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (_weaponType != null) character.WeaponVisibility.ShowWeapon(_weaponType);
        _holdingDirection = Vector3.Right * character.FacingDirection;
        character.SetAimingState(isAiming: true);

        // Slow motion begins before the gun is set up, because the shot may end the state, and slow motion with it.
        if (AimingTimeManipulation.HasInstance) AimingTimeManipulation.Instance.SlowTimeForAiming(character);

        // Until the delayed gun appears, the character keeps what it has in its hand.
        if (_weaponType != null || !IsWaitingForWeapon) SetupWeapon(character);
    }

    public override void ShowWeapon(CharacterMovement character)
    {
        if (showWeaponDelay <= 0) ShowWeaponNow(character);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (IsWaitingForWeapon)
        {
            if (time >= showWeaponDelay) ShowWeaponNow(character);
            return;
        }
        if (!_hasSetupWeapon)
        {
            SetupWeapon(character);
            if (_weapon.OrNull()?.WeaponBody is { } body) body.IsKinematic = true;
            return;
        }
        if (_weapon == null)
        {
            character.ExitState();
            return;
        }
        // Before the shot, the player who started the special move aims, even if the hero with the gun is another player's. After the shot,
        // the hero's own player turns the gun, because their direction keys have no other use until the state ends.
        var aimer = _hasFired ? input : SpecialAbilities.FindAimer(character);
        if (!_hasFired) FireOnRelease(character, aimer, _weapon);
        if (_isOver || (_hasFired && !rotateGunAfterFiring)) return;

        var wanted = ReadAim(aimer, character.FacingDirection);
        TurnAbout(character, physics, wanted.X);
        TurnAim(wanted);
        Point(character, _weapon);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (_weapon == null) Log.Error("No weapon found", this);
        else Fire(character, _weapon);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        Log.Info("Stop aiming");
        base.ExitState(character, input, physics, time);
        character.SetAimingState(isAiming: false);
        Abandon(character);
    }

    public override void Abandon(CharacterMovement character)
    {
        _isOver = true;
        StopAiming(character);
    }

    public override bool ShouldAutomaticallyIncreaseMoveIndexAndTriggerCooldown() => false;
    public override bool CanBeInterruptedByJump() => false;

    /// <summary>Takes over the aim of the gun in the hand, if there is one.</summary>
    public void SetupWeapon(CharacterMovement character)
    {
        _weapon = character.WeaponVisibility.CurrentWeapon;
        if (_weapon == null) return;
        _hasSetupWeapon = true;
        _weapon.LockTargettingDirection();
        _weapon.SetTargetDirection(_holdingDirection);
        if (autoFire) Fire(character, _weapon);
    }

    private bool IsWaitingForWeapon => !_hasShownWeapon && showWeaponType != null && showWeaponType != WeaponType.None;

    private void ShowWeaponNow(CharacterMovement character)
    {
        base.ShowWeapon(character);
        _hasShownWeapon = true;
    }

    private void FireOnRelease(CharacterMovement character, CharacterInput input, Weapon weapon)
    {
        if (input.HoldingSecondary())
        {
            if (_targettingLine == null && targettingLinePrefab != null)
                _targettingLine = Instantiate(targettingLinePrefab, Vector3.Zero, Quaternion.Identity);
            return;
        }
        StopAiming(character);
        Log.Info("Fired");
        weapon.Transform.Forward = _holdingDirection;
        Fire(character, weapon);
    }

    private void Fire(CharacterMovement character, Weapon weapon)
    {
        _hasFired = true;
        weapon.Fire(character);
        if (exitStateAfterFiringGun) character.TryExitState(this);
    }

    private void StopAiming(CharacterMovement character)
    {
        if (_targettingLine != null) Destroy(_targettingLine.GameObject);
        _targettingLine = null;
        if (AimingTimeManipulation.HasInstance) AimingTimeManipulation.Instance.ResetTime(character);
    }

    /// <summary>Returns the direction that the player holds. Down alone points at the floor ahead, not at the feet.</summary>
    private Vector3 ReadAim(CharacterInput input, int facing)
    {
        var aim = Vector3.Zero;
        if (input.HoldingUp()) aim += Vector3.Up;
        if (input.HoldingLeft()) aim += Vector3.Left;
        if (input.HoldingRight()) aim += Vector3.Right;
        if (!input.HoldingDown()) return aim;

        aim.Y -= _hasFired ? 0.3f : 0.7f;
        if (aim.X == 0) aim.X = (_hasFired ? 1 : 0.4f) * facing;
        return aim;
    }

    /// <summary>Turns around with a hop, on legs that are stiff for a moment.</summary>
    private void TurnAbout(CharacterMovement character, CharacterPhysics physics, float wantedX)
    {
        if (_faceDirectionChangeTime > 0)
        {
            _faceDirectionChangeTime -= Time.Delta;
            if (_faceDirectionChangeTime <= 0) physics.SetLegJointForces(legJointFollowForceM);
        }
        var facing = character.FacingDirection;
        if (wantedX * facing >= 0) return;
        character.ForceFacingDirection(Mathf.SideOf(wantedX));
        if (character.FacingDirection == facing) return;

        _faceDirectionChangeTime = TurnAboutSeconds;
        physics.SetLegJointForces(1.2f);
        AddForceForTime.AddForce(character.LeftLeg.GameObject, Vector3.Up * 160, time: 0.15f, useVelocityChange: true);
    }

    private void TurnAim(Vector3 wanted)
    {
        if (wanted.SqrMagnitude < 1e-10f)
        {
            _aimingRotationSpeedM = FirstTurnSpeedM;
            return;
        }
        var changesSide = wanted.X >= 0 != _holdingDirection.X >= 0;
        var goal = _hasFired ? FindGoalAfterShot(wanted, changesSide) : FindGoalBeforeShot(wanted, changesSide);
        var speedM = _hasFired ? 1 : GatherTurnSpeed();
        _holdingDirection = Vector3.RotateTowards(_holdingDirection, goal, Time.Delta * rotationSpeed * speedM, maxLengthStep: 0);
    }

    /// <summary>
    /// Returns the target of the turn after the shot. On its way to the other side, the gun goes over the head, not through the body.
    /// </summary>
    private Vector3 FindGoalAfterShot(Vector3 wanted, bool changesSide)
    {
        var isUpAlready = wanted.Y > 0 && _holdingDirection.Y > 0;
        if (!changesSide || isUpAlready) return wanted.Normalized;
        return Vector3.RotateTowards(Vector3.Up, wanted.Normalized, 0.2f, maxLengthStep: 0);
    }

    /// <summary>
    /// Returns the target of the turn before the shot. On its way to the other side, the gun goes over the head, or under the feet when
    /// it points down.
    /// </summary>
    private Vector3 FindGoalBeforeShot(Vector3 wanted, bool changesSide)
    {
        var goesAround = changesSide && MathF.Abs(wanted.Y) < 0.8f && MathF.Abs(_holdingDirection.X) > 0.5f;
        return goesAround ? Vector3.Up * Mathf.Sign(_holdingDirection.Y + 0.02f) : wanted.Normalized;
    }

    /// <summary>
    /// Returns the fraction of <see cref="rotationSpeed"/> at which the gun turns. It grows while a key is held, so that a short press
    /// corrects the aim only a little.
    /// </summary>
    private float GatherTurnSpeed() => _aimingRotationSpeedM = _aimingRotationSpeedM < 0.3f
        ? MathF.Min(_aimingRotationSpeedM + 0.6f * Time.Delta, 0.3f)
        : MathF.Min(_aimingRotationSpeedM + 0.7f * Time.Delta, 0.6f);

    private void Point(CharacterMovement character, Weapon weapon)
    {
        weapon.SetTargetDirection(_holdingDirection);
        if (_targettingLine != null) _targettingLine.FaceTowards(weapon.firePoint, _holdingDirection, weapon.BarrelLength);
        if (weapon.WeaponBody == null) return;
        var place = character.Position + _holdingDirection * DistanceOfFreeGun;
        weapon.Transform.SetPositionAndRotation(place, Quaternion.LookRotation(_holdingDirection, Vector3.Up));
    }
}
