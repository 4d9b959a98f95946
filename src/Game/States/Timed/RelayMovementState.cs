namespace CornerOffice.States;

/// <summary>Winds up, and then starts another state.</summary>
public class RelayMovementState : SlowMovementMovementState
{
    public float duration = 0.3f;
    public CharacterMovementState? nextState;

    /// <summary>Whether the next state is also played if this one is interrupted.</summary>
    public bool guaranteePlaying;

    /// <summary>A push on the whole body when the next state starts: x forward, y up.</summary>
    public Vector3 addInstantForce;

    private bool _hasPlayed;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (time <= duration) return;

        _hasPlayed = true;
        ReleaseControl();
        if (nextState != null) character.PlayMovementState(nextState, true, MoveObject);
        else character.ExitState();
        character.PushAlongFacing(addInstantForce);
    }

    /// <summary>
    /// Called by the clip. From then on, the next state is played even if this one is interrupted. The state is then queued without the
    /// slot of its move, so the move spends no ammunition and starts no cooldown.
    /// </summary>
    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        Log.Error($"RelayMovementState  {Name} perform action .... does not queue the MoveObject", this);
        guaranteePlaying = true;
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (!_hasPlayed && guaranteePlaying && nextState != null)
        {
            Log.Error($"Exit and play state {nextState.Name} ... does not queue the MoveObject", this);
            _hasPlayed = true;
            character.QueueMovementState(nextState);
        }
        base.ExitState(character, input, physics, time);
    }
}
