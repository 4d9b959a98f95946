namespace CornerOffice.States;

/// <summary>Sits on a chair, tied to it by the hips, until told to get up.</summary>
public sealed class SitOnChairMovementState : CharacterMovementState
{
    private const float SeatSpring = 3000;
    private const float ReturnSpeed = 1.5f;
    private const float LongestExit = 0.8f;
    private const float TimeToGetClear = 0.6f;

    public string exitStateName = "";

    /// <summary>Is on the seat at once, as if it had been there all day.</summary>
    public bool teleportToSitting;

    private OfficeChair? _chair;
    private ConfigurableJoint? _chairJoint;
    private readonly List<Collider> _ownColliders = [];
    private readonly List<Collider> _furniture = [];
    private Action _action;
    private float _exitTime;

    /// <summary>What the clip has called out so far.</summary>
    private enum Action
    {
        None,
        OnSeat,
        AtTable,
        Seated,
        GettingUp,
    }

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        _chair = character.SittingOnChair;
        character.Torso.SetConstraint(RigidbodyConstraints.FreezePositionZ, false);
    }

    public override void SetChair(CharacterMovement character, OfficeChair chair)
    {
        _chair = chair;
        chair.TryExitTable(false);
    }

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        if (_chair == null || _action >= Action.Seated) return;
        _action++;
        if (_action == Action.OnSeat) TakeSeat(character, physics, _chair);
        if (_action == Action.AtTable) RollToTable(physics, _chair);
        if (_action == Action.Seated) SettleDown(physics);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_chair == null) character.ExitState();
        else if (_action == Action.GettingUp) GetUp(character, time);
        else if (_action == Action.Seated) ConsiderGettingUp(character, input, physics, time);
        else if (teleportToSitting) AppearOnSeat(character, physics, _chair);
        else ApproachSeat(character.Torso, _chair.ButtPosition);
    }

    public override void ExitChair(CharacterMovement character, CharacterPhysics physics, float time)
    {
        if (_action == Action.GettingUp) return;
        _action = Action.GettingUp;
        _exitTime = time;
        character.CalculateFacingDirection();
        if (_chair != null) _chair.TryExitTable(false);
        physics.skeleton.Play(exitStateName, 0, 0);
        physics.SetMaintainHeightComponents(true);
        physics.SetMaintainHeightOffset(-0.07f);
        LetGo(character);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.ExitState(character, input, physics, time);
        LetGo(character);
        IgnoreColliderGroups.IgnoreColliders(_ownColliders, _furniture, TimeToGetClear);
        if (LevelManager.MovingOnXZ) return;
        character.SetMovingOnXZPlane(false, default);
        ReturnToFighters(character.Torso);
    }

    public override bool IsWorking() => _action != Action.GettingUp;

    private void AppearOnSeat(CharacterMovement character, CharacterPhysics physics, OfficeChair chair)
    {
        character.SetMovingOnXZPlane(true, chair.ButtForward);
        physics.TeleportToPosition(chair.ButtRotation, chair.ButtPosition, true);
        while (_action < Action.Seated) PerformAction(character, physics, null);
    }

    private void ApproachSeat(Rigidbody torso, Vector3 seat)
    {
        var way = seat - torso.WorldCenterOfMass;
        torso.EaseX(way.X * 14, 25);
        if (MathF.Abs(way.X) < 0.4f) torso.EaseZ(way.Z * 24, 25);
        if (_action == Action.OnSeat) torso.AddForce(Vector3.Up * (390 * Time.Delta), ForceMode.VelocityChange);
    }

    /// <summary>Through its own chair and table; their edges would only hold the knees.</summary>
    private void TakeSeat(CharacterMovement character, CharacterPhysics physics, OfficeChair chair)
    {
        character.SetMovingOnXZPlane(true, chair.ButtForward);
        _ownColliders.AddRange(character.GetComponentsInChildren<Collider>(true));
        _furniture.AddRange(chair.GetComponentsInChildren<Collider>(true));
        if (chair.Table is { } table) _furniture.AddRange(table.GetComponentsInChildren<Collider>(true));
        IgnoreColliderGroups.IgnoreColliders(_ownColliders, _furniture, true);

        var seat = chair.Body.Transform.InverseTransformPoint(chair.ButtPosition);
        _chairJoint = JointUtils.CreateJoint(character.Torso.GameObject, chair.Body, seat, false, SeatSpring, 10);
        physics.SetLegJointForces(0.6f);
        chair.Stop();
    }

    private static void RollToTable(CharacterPhysics physics, OfficeChair chair)
    {
        physics.SetMaintainHeightComponents(false);
        chair.TryEnterTable(false);
    }

    private void SettleDown(CharacterPhysics physics)
    {
        physics.SetLegJointForces(legJointFollowForceM);
        physics.SetArmsJointForces(armsJointFollowForceM);
    }

    private void ConsiderGettingUp(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (input.PressPrimaryFixedUpdate() || input.PressUseFixedUpdate()) ExitChair(character, physics, time);
    }

    /// <summary>Back to where the others fight, or a step away from the table where they fight everywhere.</summary>
    private void GetUp(CharacterMovement character, float time)
    {
        var torso = character.Torso;
        torso.AddForce(Vector3.Up * (22 * Time.Delta), ForceMode.VelocityChange);
        if (LevelManager.MovingOnXZ) torso.Ease(_chair!.Transform.Forward * -4, 10);
        else torso.EaseZ(torso.Position.Z * -9, 14);
        if (time > _exitTime + LongestExit || (!LevelManager.MovingOnXZ && MathF.Abs(torso.Position.Z) < 0.05f)) character.ExitState();
    }

    private void LetGo(CharacterMovement character)
    {
        if (_chairJoint != null) Destroy(_chairJoint);
        (_chairJoint, character.SittingOnChair) = (null, null);
    }

    private static void ReturnToFighters(Rigidbody torso)
    {
        if (torso.GetComponent<LerpToZPosition>() == null) torso.GameObject.AddComponent<LerpToZPosition>().SetSpeed(ReturnSpeed);
    }
}
