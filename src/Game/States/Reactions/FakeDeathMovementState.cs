namespace CornerOffice.States;

/// <summary>Lies there as if dead, until there is somebody to surprise.</summary>
public sealed class FakeDeathMovementState : CharacterMovementState
{
    private const float StillSpeed = 0.07f;

    public CharacterMovementState? getUpState;
    public float slowForTime;
    public float slowM = 10;
    public bool cannotBeInterruptedByDamage;

    private bool _frozen;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (slowForTime > 0) character.SlowTrunk(0.7f);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time > 0.3f && HasTarget(character.AI))
        {
            Log.Info("Get up automatically ", this);
            cannotBeInterruptedByDamage = false;
            if (character.PlayMovementState(getUpState, true)) return;
        }
        if (!_frozen && time > 0.2f && LiesStill(character))
        {
            _frozen = true;
            physics.FreezeBodies();
        }
        if (time < slowForTime) SlowDown(character);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_frozen) physics.UnfreezeJoints();
        base.ExitState(character, input, physics, time);
    }

    public override bool CannotBeInterruptedByDamage() => cannotBeInterruptedByDamage;

    private static bool HasTarget(EnemyAI? brain) => brain != null && brain.Enabled && brain.TargetUnit != null;

    private static bool LiesStill(CharacterMovement character) =>
        character.Torso.Velocity.Magnitude < StillSpeed && character.Head.Velocity.Magnitude < StillSpeed;

    private void SlowDown(CharacterMovement character)
    {
        character.Torso.Brake(slowM);
        character.Spine1.Brake(slowM / 2);
        character.Spine2.Brake(slowM / 2);
    }
}
