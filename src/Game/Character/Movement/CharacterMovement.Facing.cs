namespace CornerOffice.Character;

/// <content>Where it faces: seen from the side to the left or right, seen from above anywhere.</content>
public sealed partial class CharacterMovement
{
    private const float DirectionBufferSeconds = 1;

    [Authored] private int _facingDirection = 1;

    /// <summary>Seen from above, the part of the way that it turns in a second.</summary>
    [Authored] private float _xzRotationSpeed = 7;

    /// <summary>Faces whom its brain is after, and not where it runs.</summary>
    [Authored] private bool _getFacingDirectionFromAI;

    private float _originalXzRotationSpeed;
    private float _wantsToTurnFor;

    /// <summary>What was pressed or held last: 1 to the right, -1 to the left.</summary>
    private int _wantedDirection = 1;

    private bool _moveOnXZPlane;
    private Quaternion _xzFacing = Quaternion.Identity;

    /// <summary>1 to the right, -1 to the left.</summary>
    public int FacingDirection => _facingDirection;

    /// <summary>Whether play goes on the whole floor, seen from above, and not in a plane seen from the side.</summary>
    public bool IsWalkingOnXZPlane => _moveOnXZPlane;

    /// <summary>The way it faces, along the floor, in either view.</summary>
    public Vector3 Forward => _moveOnXZPlane ? XZFacingDirection : FacingVector;

    /// <summary>Where the figure faces on the floor.</summary>
    public Quaternion XZFacingRotation => _xzFacing;

    public Vector3 XZFacingDirection => _xzFacing * Vector3.Forward;

    private bool KeepsEyesOnTarget => _ai != null && _getFacingDirectionFromAI;

    private Vector3 FacingVector => Vector3.Right * _facingDirection;

    public void SetMovingOnXZPlane(bool onXZ, Vector3 facing)
    {
        _moveOnXZPlane = onXZ;
        if (_animationFacing != null) _animationFacing.SetXZPlaneFacing(onXZ);
        if (_ai != null) _ai.SetMoveOnXZPlane(onXZ);
        if (onXZ) ForceFacingDirection(facing);
    }

    /// <summary>From now on seen from above, whatever the name says.</summary>
    public void SetXYWalking() => _moveOnXZPlane = true;

    /// <summary>Whatever it wanted before.</summary>
    public void ForceFacingDirection(int facing)
    {
        if (!_moveOnXZPlane) (_facingDirection, _wantsToTurnFor) = (facing, 0);
    }

    public void ForceFacingDirection(Vector3 facing) => _xzFacing = Quaternion.LookRotation(facing);

    /// <summary>Turns to where it wants to go.</summary>
    public void CalculateFacingDirection()
    {
        if (KeepsEyesOnTarget) _facingDirection = _ai!.TargetUnitDirection;
        else if (_moveOnXZPlane) return;
        else if (_input.HoldingLeft()) _facingDirection = -1;
        else if (_input.HoldingRight()) _facingDirection = 1;
    }

    /// <summary>Before a blow: where a direction is held, or was a moment ago.</summary>
    public void FaceWhereWanted()
    {
        CalculateFacingDirection();
        if (_wantsToTurnFor > 0 && !_input.HoldingLeftOrRight()) ForceFacingDirection(_wantedDirection);
    }

    public void SetXZRotationSpeed(float speed) => _xzRotationSpeed = speed;
    public void ResetXZRotationSpeed() => _xzRotationSpeed = _originalXzRotationSpeed;
    public void MultiplyXZRotationSpeed(float m) => _xzRotationSpeed = _originalXzRotationSpeed * m;

    /// <summary>A direction that was let go of in a blow or a stagger counts as soon as the body is free.</summary>
    private void BufferDirection()
    {
        _wantsToTurnFor = IsTimePaused ? 0 : _wantsToTurnFor - Time.Delta;
        if (!_input.HoldsSideways()) return;
        (_wantsToTurnFor, _wantedDirection) = (DirectionBufferSeconds, ReadDirection());
    }

    /// <summary>Of two keys that are held, the one that was pressed last counts.</summary>
    private int ReadDirection()
    {
        if (_input.HoldingLeftOrRight()) return _input.HoldingLeft() ? -1 : 1;
        if (_input.PressLeft() == _input.PressRight()) return _wantedDirection;
        return _input.PressLeft() ? -1 : 1;
    }

    /// <summary>Takes over how the level is played. Without a level, as in a menu, it is seen from above.</summary>
    private void SetupMovementForCurrentLevel()
    {
        _moveOnXZPlane = LevelManager.Level is not { } level || level.moveOnXZ;
        if (_animationFacing != null) _animationFacing.SetXZPlaneFacing(_moveOnXZPlane);
        if (_moveOnXZPlane && _xzFacing == Quaternion.Identity) (_xzFacing, _facingDirection) = (Transform.Rotation, 0);
        _input.SetToPlayingInXYPlane(!_moveOnXZPlane);
        if (_currentMovementState is not MoveInXZMovementState) _torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, !_moveOnXZPlane);
    }

    private void TurnOnXZPlane()
    {
        if (!_moveOnXZPlane || _input.CameraNormalisedXZDirection == Vector3.Zero) return;
        var wanted = Quaternion.LookRotation(_input.CameraNormalisedXZDirection);
        _xzFacing = Quaternion.Lerp(_xzFacing, wanted, Time.Delta * _xzRotationSpeed);
    }
}
