/*
 * Holds the character in its feigned death and switches to getUpState once an enabled AI has a
 * target, at the earliest after 0.3 seconds. Until then, each RunState sets the height support
 * again, brakes the trunk during slowForTime and, when torso and head are almost still, freezes
 * the bodies once. _frozen passes this on to ExitState, which releases the joints only if they
 * were frozen.
 */
namespace CornerOffice.States;

/// <summary>The character plays dead until its AI has found a target.</summary>
public sealed class FakeDeathMovementState : CharacterMovementState
{
    private const float Still = 0.07f;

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
        if (time > 0.3f && HasTarget(character))
        {
            RiseAgain(character);
            return;
        }

        // The end of a stun switches on the force that holds the body up, so this is set in every step.
        physics.SetMaintainHeightComponents(maintainHeights);
        // Speed alone isn't enough: in the first 0.2 seconds, a body may be still because it
        // hasn't begun to fall.
        if (!_frozen && time > 0.2f && IsStill(character))
        {
            _frozen = true;
            physics.FreezeBodies();
        }
        // At a slowM of 10 and a step of 0.02 seconds, the torso loses a fifth of its speed per
        // step, the spine a tenth.
        if (time < slowForTime) character.BrakeTrunk(slowM, 0.5f * slowM);
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_frozen) physics.UnfreezeJoints();
        base.ExitState(character, input, physics, time);
    }

    public override bool CannotBeInterruptedByDamage() => cannotBeInterruptedByDamage;

    private static bool HasTarget(CharacterMovement character) =>
        character.AI != null && character.AI.Enabled && character.AI.TargetUnit != null;

    private void RiseAgain(CharacterMovement character)
    {
        Log.Info("Get up automatically ", this);
        cannotBeInterruptedByDamage = false;
        character.PlayMovementState(getUpState, true);
    }

    private static bool IsStill(CharacterMovement character) =>
        character.Torso.Velocity.Magnitude < Still && character.Head.Velocity.Magnitude < Still;
}
