namespace CornerOffice.States;

/// <summary>Makes a character play one of several states after its current state.</summary>
public sealed class QueueAnimation : Behaviour
{
    [Authored] private CharacterMovementState[] _movementStates = [];
    [Authored] private float _delay;

    /// <summary>Must be true. Playing the states in order is not implemented, and logs an error.</summary>
    [Authored] private bool _chooseRandom = true;

    private bool _hasQueued;

    protected override void OnFrame()
    {
        if (_hasQueued) return;
        if (_delay > 0)
        {
            _delay -= Time.Delta;
            return;
        }
        _hasQueued = true;
        if (!_chooseRandom) Log.Error("Not implemented ", this);
        else if (_movementStates.Length > 0) RequireComponent<CharacterMovement>().QueueMovementState(RandomUtils.Choose(_movementStates));
    }
}
