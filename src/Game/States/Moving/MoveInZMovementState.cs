namespace CornerOffice.States;

/// <summary>The character walks toward the viewer or away, for example out of an elevator, and then stays at that depth.</summary>
public sealed class MoveInZMovementState : CharacterMovementState
{
    private const float LongestWalk = 3;

    public float targetZ;

    private int _zDirection;
    private bool _alreadyOnXZ;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
        _zDirection = (int)Mathf.Sign(targetZ - character.Torso.WorldCenterOfMass.Z);
        FaceAnySide(character);
        _alreadyOnXZ = character.IsWalkingOnXZPlane;
        if (!_alreadyOnXZ) character.SetMovingOnXZPlane(true, Vector3.Forward * _zDirection);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var torso = character.Torso;
        torso.EaseZ(character.RunSpeed * _zDirection, MobileMovementState.StopRate);
        torso.Velocity = torso.Velocity.WithX(torso.Transform.Forward.X * character.RunSpeed * 0.7f);

        var isLost = time > LongestWalk;
        if (isLost) Log.Error("How did this take this long?", this);
        if (isLost || (torso.WorldCenterOfMass.Z - targetZ) * _zDirection >= 0) character.ExitState();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (!_alreadyOnXZ)
        {
            character.SetMovingOnXZPlane(false, Vector3.Right);
            FaceAnySide(character);
        }
        if (character.AI != null) character.AI.LookForEnemiesNextFrame();
        base.ExitState(character, input, physics, time);
        if (!character.Torso.TryGetComponent<LerpToZPosition>(out _))
            character.Torso.GameObject.AddComponent<LerpToZPosition>().zTarget = targetZ;
    }

    private static void FaceAnySide(CharacterMovement character) => character.ForceFacingDirection(Random.Value < 0.5f ? -1 : 1);
}
