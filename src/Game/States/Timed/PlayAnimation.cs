namespace CornerOffice.States;

/// <summary>Puts a character of the scene into a state, either when a player has come or at once.</summary>
public sealed class PlayAnimation : Behaviour
{
    /// <summary>
    /// The direction to face: 1 for the right, -1 for the left, 0 for the present one. Ignored in levels that are seen from above.
    /// </summary>
    public int forceFacingDirection;

    [Authored] private CharacterMovementState? _movementState;
    [Authored] private bool _observeWaitingUntilPlayerHasArrived = true;

    [Authored] private CharacterMovementState? _waitingMovementState;

    /// <summary>Whether the body takes the pose at once, without moving there.</summary>
    [Authored] private bool _instant;

    [Authored] private float _delay;

    private CharacterMovement _character = null!;
    private WaitUntilPlayerArrives? _wait;
    private int _frame;
    private bool _hasPlayed;

    protected override void OnCreate()
    {
        _character = RequireComponent<CharacterMovement>();
        if (!_observeWaitingUntilPlayerHasArrived) return;
        _wait = TryGetComponent<WaitUntilPlayerArrives>(out var wait) ? wait : GameObject.AddComponent<WaitUntilPlayerArrives>();
        SetBrain(false);
    }

    protected override void OnFrame()
    {
        // The character gets two frames to settle.
        if (_frame == 0 && _waitingMovementState != null) _character.PlayMovementState(_waitingMovementState, true);
        if (_frame++ < 2 || _hasPlayed) return;

        if (_delay > 0) _delay -= Time.Delta;
        else if (!IsWaiting) PlayMovementState();
    }

    public void PlayMovementState()
    {
        _character.PlayMovementState(_movementState, true);
        if (_instant) _character.CharacterPhysics.SnapToAnimation();
        if (forceFacingDirection != 0 && !LevelManager.MovingOnXZ) Face();
        _hasPlayed = true;
    }

    /// <summary>Sets up a component that is added during the game.</summary>
    public void Setup(CharacterMovementState movementState, bool stopWaiting)
    {
        _movementState = movementState;
        if (!stopWaiting) return;
        _observeWaitingUntilPlayerHasArrived = false;
        if (_wait == null) return;
        _wait.StopWaiting();
        SetBrain(true);
        Destroy(_wait);
    }

    private bool IsWaiting => _observeWaitingUntilPlayerHasArrived && _wait != null && !_wait.WaitIsOver;

    private void Face()
    {
        _character.ForceFacingDirection(forceFacingDirection);
        if (_instant) _character.CharacterPhysics.SnapFacingDirection();
    }

    private void SetBrain(bool on)
    {
        if (TryGetComponent<EnemyAI>(out var brain)) brain.Enabled = on;
    }
}
