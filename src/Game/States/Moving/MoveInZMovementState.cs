namespace CornerOffice.States;

/// <summary>Walks into the depth of the picture, or out of it, to another plane of play.</summary>
public sealed class MoveInZMovementState : CharacterMovementState
{
    private const float WalkRate = 24;
    private const float LongestWalk = 3;

    public float targetZ;
    public float lerpSpeedStrength = 12;

    private int _zDirection;
    private bool _alreadyOnXZ;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
        _zDirection = targetZ >= character.Torso.WorldCenterOfMass.Z ? 1 : -1;
        FaceAnywhere(character);
        _alreadyOnXZ = character.IsWalkingOnXZPlane;
        if (!_alreadyOnXZ) character.SetMovingOnXZPlane(true, Vector3.Forward * _zDirection);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        var torso = character.Torso;
        torso.EaseZ(character.RunSpeed * _zDirection, WalkRate);
        torso.Velocity = torso.Velocity.WithX(torso.Transform.Forward.X * character.RunSpeed * 0.7f);

        var hasArrived = (torso.WorldCenterOfMass.Z - targetZ) * _zDirection >= 0;
        if (!hasArrived && time <= LongestWalk) return;
        if (!hasArrived) Log.Error("How did this take this long?", this);
        character.ExitState();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (!_alreadyOnXZ)
        {
            character.SetMovingOnXZPlane(false, Vector3.Right);
            FaceAnywhere(character);
        }
        if (character.AI != null) character.AI.LookForEnemiesNextFrame();
        base.ExitState(character, input, physics, time);
        if (!character.Torso.TryGetComponent<LerpToZPosition>(out _)) character.Torso.AddComponent<LerpToZPosition>().zTarget = targetZ;
    }

    private static void FaceAnywhere(CharacterMovement character) => character.ForceFacingDirection(RandomUtils.CoinToss() ? 1 : -1);
}
