namespace CornerOffice.Enemies;

/// <content>From one frame of mind to another.</content>
public sealed partial class EnemyAI
{
    /// <summary>Imposed when it ends its own life; some never do.</summary>
    [Authored] private CharacterMovementState? _aiSuicideMovementState;

    /// <summary>Takes an instance that nobody else has used.</summary>
    public void TransitionToState(EnemyAIState newState)
    {
        if (_currentState is { } state)
        {
            newState.KeepLookRhythm(state);
            state.ExitState(this);
        }
        _currentState = newState;
        newState.StartState(this);
    }

    /// <summary>Unless it is forced, nobody at work calms down, nor anybody with an enemy on the same storey.</summary>
    public void TransitionToIdleState(bool forced)
    {
        if (IsDisturbed) TransitionTo(_suspiciousAIState);
        else if (forced || !(HasTargetBesideIt || _currentState is EnemyIdleState or EnemyWorkingState)) TransitionTo(_idleAIState);
    }

    /// <summary>Unless it is forced, it may find its enemy too far away, or not know whom to attack.</summary>
    public void TransitionToAgressiveState(bool forcedAgressive)
    {
        if (forcedAgressive) TransitionTo(_agressiveAIState);
        else if (IsTargetTooFarToCharge) StayIdle();
        else if (_suspiciousAIState is not null && _targetUnit == null) TransitionTo(_suspiciousAIState);
        else TransitionTo(_agressiveAIState);
    }

    public void TransitionToAttackState() => TransitionTo(_attackAIState);

    /// <summary>Runs where it faces until the time is over or it sees its enemy.</summary>
    public void TransitionToRunningForwardState(float duration) => TransitionFor<EnemyRunForwardAIState>(duration);

    /// <summary>Runs away from its enemy until something else comes up.</summary>
    public void TransitionToFleeingState() => TransitionToFleeingState(float.PositiveInfinity);

    public void TransitionToFleeingState(float time) => TransitionFor<EnemyFleeingAIState>(time);

    public void TransitionToSuicidalFleeingState() => TransitionToState(DataAsset.Create<EnemyFleeAndSuicideAIState>());

    public void TransitionToSuicide()
    {
        if (_aiSuicideMovementState is { } suicide) _movement.TryImposeMovementState(suicide, forceInterrupt: true);
    }

    /// <summary>Goes to a place and then looks in a direction. Somebody at work only gets up. For levels seen from above.</summary>
    public void WalkTo(Vector3 position, Vector3 facingDirection)
    {
        if (_currentState is EnemyWorkingState working)
        {
            working.StopWorking(this);
            return;
        }
        var way = (position - _unit.Position).WithY(0);
        _movement.ForceFacingDirection(way.Normalized);
        TransitionToRunningForwardState(way.Magnitude / _movement.RunSpeed);
        (_facingXZDirection, _faceSpecificXZDirection) = (facingDirection, true);
    }

    /// <summary>Runs to where its enemy is now. For levels seen from above.</summary>
    public void RunTowardsTarget(float duration)
    {
        if (_targetUnit == null)
        {
            Log.Error("Target null", this);
            return;
        }
        _movement.ForceFacingDirection((_targetUnit.Position - _movement.Position).WithY(0).Normalized);
        TransitionToRunningForwardState(duration);
    }

    private bool HasTargetBesideIt => _targetUnit != null && !MoveOnXZPlane;

    private void StayIdle()
    {
        if (_currentState is not EnemyIdleState) TransitionTo(_idleAIState);
    }

    private void TransitionTo(EnemyAIState? asset)
    {
        if (asset is null) Log.Error($"{Name} has no such frame of mind", this);
        else TransitionToState(asset.CreateInstanceFromPrefab());
    }

    private void TransitionFor<T>(float duration) where T : EnemyAIState
    {
        var state = DataAsset.Create<T>();
        TransitionToState(state);
        state.SetDuration(duration);
    }
}
