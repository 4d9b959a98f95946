/*
 * Works through the sequence array by time. EnterState begins the first step through RunSequence,
 * RunState applies the current step's push and braking and calls RunSequence again when its time
 * is over, and BeginStep does what happens once per step. _sequenceIndex and
 * _currentSequenceObject hold the progress. With an empty array, control is released on entry and
 * RunState does nothing.
 */
namespace CornerOffice.States;

/// <summary>Plays several steps, each with a clip, a direction, pushes and a sound.</summary>
public class SequenceMovementState : CharacterMovementState
{
    public MovementSequenceObject[] sequence = [];

    private MovementSequenceObject? _currentSequenceObject;
    /// <summary>
    /// Starts at -1 because RunSequence counts up before it reads, so the first call gets step 0.
    /// </summary>
    private int _sequenceIndex = -1;
    private int _startFacingDirection;

    protected override IEnumerable<string> ClipNames => sequence.Select(step => step.movementName).Append(fullBodyAnimationState);

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        _startFacingDirection = character.FacingDirection;
        RunSequence(character, input, physics, 0);
    }

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (_currentSequenceObject is not { } step) return;
        var push = new Vector3(step.force.X * character.FacingDirection * Time.Delta, step.force.Y, step.force.Z);
        character.Torso.AddForce(push, ForceMode.VelocityChange);
        if (step.dampen > 0) character.Torso.Brake(step.dampen);
        // Times count from the start of the sequence, so they should rise: with 0.2 and 0.5, the
        // second step lasts 0.3 seconds. After the last step the index equals the length, which
        // keeps the ending from running twice.
        if (time > step.time && _sequenceIndex < sequence.Length) RunSequence(character, input, physics, time);
    }

    /// <summary>
    /// Begins the next step. If there is none, any other state may now replace this one. Until one does, the last step keeps pushing the
    /// character.
    /// </summary>
    public void RunSequence(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        _sequenceIndex++;
        if (_sequenceIndex < sequence.Length)
        {
            _currentSequenceObject = sequence[_sequenceIndex];
            BeginStep(_currentSequenceObject, character, physics);
            return;
        }
        ReleaseControl();
        ExitState(character, input, physics, time);
    }

    private void BeginStep(MovementSequenceObject step, CharacterMovement character, CharacterPhysics physics)
    {
        // Relative to the facing at entry: if that was -1, a step with -1 faces 1. The turn comes
        // before the push, which reads the facing anew.
        if (step.forceFacingDirection != 0) character.ForceFacingDirection(step.forceFacingDirection * _startFacingDirection);
        if (step.instantForce != Vector3.Zero) character.AddVelocityToAllBodies(step.instantForce.MultiplyX(character.FacingDirection));
        physics.animator.Play(step.movementName);
        step.soundEffect.Play(character.Torso.WorldCenterOfMass);
    }
}
