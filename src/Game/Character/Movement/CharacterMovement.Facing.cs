namespace CornerOffice.Character;

/// <content>
/// The direction that the character faces: left or right in levels seen from the side, and any direction in levels seen from above.
/// </content>
public sealed partial class CharacterMovement
{
    private const float DirectionBufferSeconds = 1;

    [Authored] private int _facingDirection = 1;

    /// <summary>
    /// How fast the character turns in levels that are seen from above. With a value of 7, it turns by 7% of the remaining angle in 0.01 s.
    /// </summary>
    [Authored] private float _xzRotationSpeed = 7;

    /// <summary>Whether the character faces the target of its AI instead of the direction in which it runs.</summary>
    [Authored] private bool _getFacingDirectionFromAI;

    private float _originalXzRotationSpeed;
    private float _wantsToTurnFor;

    /// <summary>The direction that was pressed last: 1 for the right, -1 for the left.</summary>
    private int _wantedDirection = 1;

    private bool _moveOnXZPlane;
    private Quaternion _xzFacing = Quaternion.Identity;

    /// <summary>
    /// The direction that the character faces: 1 for the right, -1 for the left. In levels that are seen from above, it is 0, except for
    /// enemies that keep their eyes on a target.
    /// </summary>
    public int FacingDirection => _facingDirection;

    /// <summary>
    /// Whether the character moves and faces in any direction on the floor, instead of only left and right. This is so in levels that are
    /// seen from above. In other levels, it is only so in some movement states, for example while the character walks out of an elevator.
    /// </summary>
    public bool IsWalkingOnXZPlane => _moveOnXZPlane;

    /// <summary>The direction that the character faces, along the floor. It works in all levels.</summary>
    public Vector3 Forward => _moveOnXZPlane ? XZFacingDirection : FacingVector;

    /// <summary>Where the character faces in a level that is seen from above.</summary>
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

    /// <summary>Makes the character move as in a level that is seen from above, in spite of the method's name.</summary>
    public void SetXYWalking() => _moveOnXZPlane = true;

    /// <summary>
    /// Turns the character, whatever direction it wanted before. One who sits turns when it gets up. Does nothing in levels that are seen
    /// from above.
    /// </summary>
    public void ForceFacingDirection(int facing)
    {
        if (!LevelManager.MovingOnXZ) (_facingDirection, _wantsToTurnFor) = (facing, 0);
    }

    public void ForceFacingDirection(Vector3 facing) => _xzFacing = Quaternion.LookRotation(facing);

    /// <summary>
    /// Turns the character to where it wants to go, or toward its target if its AI keeps its eyes on the target. In levels that are seen
    /// from above, this doesn't turn the body: <see cref="TurnOnXZPlane"/> does.
    /// </summary>
    public void CalculateFacingDirection()
    {
        if (KeepsEyesOnTarget) _facingDirection = _ai!.TargetUnitDirection;
        else if (_moveOnXZPlane) return;
        else if (_input.HoldingLeft()) _facingDirection = -1;
        else if (_input.HoldingRight()) _facingDirection = 1;
    }

    /// <summary>Turns the character in the direction that the player holds, or held a moment ago.</summary>
    public void FaceWhereWanted()
    {
        CalculateFacingDirection();
        if (_wantsToTurnFor > 0 && !_input.HoldingLeftOrRight()) ForceFacingDirection(_wantedDirection);
    }

    public void SetXZRotationSpeed(float speed) => _xzRotationSpeed = speed;
    public void ResetXZRotationSpeed() => _xzRotationSpeed = _originalXzRotationSpeed;
    public void MultiplyXZRotationSpeed(float m) => _xzRotationSpeed = _originalXzRotationSpeed * m;

    /// <summary>
    /// Remembers a direction that the player released while the character was busy, such as during an attack or a stagger. The character
    /// turns there as soon as it can move.
    /// </summary>
    private void BufferDirection()
    {
        _wantsToTurnFor = IsTimePaused ? 0 : _wantsToTurnFor - Time.Delta;
        if (!_input.HoldsSideways()) return;
        (_wantsToTurnFor, _wantedDirection) = (DirectionBufferSeconds, ReadDirection());
    }

    /// <summary>Returns the direction that the player holds. If both keys are held, the one that was pressed last counts.</summary>
    private int ReadDirection()
    {
        if (_input.HoldingLeftOrRight()) return _input.HoldingLeft() ? -1 : 1;
        if (_input.PressLeft() == _input.PressRight()) return _wantedDirection;
        return _input.PressLeft() ? -1 : 1;
    }

    /// <summary>
    /// Reads from the level whether it is seen from above. Without a level, as in a menu, the character moves as in a level that is seen
    /// from above.
    /// </summary>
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
