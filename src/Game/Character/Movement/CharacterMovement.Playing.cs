namespace CornerOffice.Character;

/// <content>Plays movement states: the present one, the one that follows it, and one on top of it.</content>
public sealed partial class CharacterMovement
{
    private CharacterMovementState? _currentMovementState;
    private CharacterMovementState? _nextQueuedState;
    private AdditiveMovementState? _additiveMovementState;

    // Seconds since the state began, counted in physics steps.
    private float _currentMovementStateTimer;

    public CharacterMovementState? CurrentMovementState => _currentMovementState;
    public AdditiveMovementState? CurrentAdditiveMovementState => _additiveMovementState;
    public float CurrentMovementStateTimer => _currentMovementStateTimer;

    /// <summary>
    /// Plays a state instead of the present one. Returns false if the present one can't be interrupted, if the same state is playing and
    /// can't be repeated, or if there is nothing to play.
    /// </summary>
    public bool PlayMovementState(CharacterMovementState? asset, bool forceInterrupt, MoveObject? moveObject = null)
    {
        if (!MayReplaceState(asset, forceInterrupt)) return false;
        if (asset == null) return RefuseNothing();

        EndCurrentState();
        var state = _currentMovementState = asset.CreateInstanceFromPrefab(this);
        if (state == null) return RefuseNothing();

        if (moveObject != null) state.SetMoveObject(moveObject);
        _currentMovementStateTimer = 0;
        state.EnterState(this, _input, _physics);
        return true;
    }

    /// <summary>Plays a state as soon as the present one ends.</summary>
    public void QueueMovementState(CharacterMovementState? asset)
    {
        if (asset == null || !_health.IsAlive) return;
        _nextQueuedState = asset;
        Log.Info($"Queue state {asset.Name}");
    }

    /// <summary>
    /// Plays a state for reasons outside the character, such as traps, reactions and the moves of others. Returns false if it isn't
    /// played. A character that can't be distracted refuses it, and only shows for a second that it ignores something.
    /// </summary>
    public bool TryImposeMovementState(CharacterMovementState? asset, bool forceInterrupt)
    {
        if (idleIgnoreDistractionsState == null)
            return _currentMovementState is not { cannotEverBeInterruptedWhileAlive: true } && PlayMovementState(asset, forceInterrupt);

        _ignoreDistractionsTime = 1;
        return false;
    }

    public void ExitState()
    {
        if (_currentMovementState == null) return;
        EndCurrentState();
        _currentMovementState = null;
        _weaponVisibility.HasExittedMovementState();
        PlayNext();
    }

    /// <summary>Ends the state. A character without footing then falls.</summary>
    public void ExitStateClumsy()
    {
        var hasFooting = !IsInAir(1) && (_torso.Transform.Up.Y >= 0.5f || !IsInAir(0.4f));
        if (_nextQueuedState == null && !IsGrabbing && !hasFooting) _nextQueuedState = tumblePanic;
        ExitState();
    }

    /// <summary>Ends the state if it is an instance of this asset, or this instance itself.</summary>
    public void TryExitState(CharacterMovementState? state)
    {
        if (state != null && (_currentMovementState == state || IsCurrentlyPlaying(state))) ExitState();
    }

    /// <summary>Lets the character choose another state by itself, such as a run, although the present one still plays.</summary>
    public void ReleaseControlOnMovementState()
    {
        if (_currentMovementState != null) _currentMovementState.takeFullControl = false;
    }

    public bool IsCurrentlyPlaying(CharacterMovementState? asset) => asset != null && _currentMovementState?.prefab == asset;

    public DamageData? GetDamageData() => _currentMovementState?.GetDamageData();
    public bool IsDodging() => _currentMovementState?.IsDodging() ?? false;
    public bool CannotBeInterruptedByDamage() => _currentMovementState?.CannotBeInterruptedByDamage() ?? false;
    public bool CanBeInterruptedByDamage() => !CannotBeInterruptedByDamage();
    public bool CanBeInterruptedWithMove() => _additiveMovementState == null && (_currentMovementState?.canInterrupt ?? true);

    /// <summary>Returns whether the character has been in a working state, such as sitting on a chair, for more than 0.4 seconds.</summary>
    public bool IsBusyWorking() => _currentMovementStateTimer > 0.4f && (_currentMovementState?.IsWorking() ?? false);

    public void PerformAction(AnimationMessageData? data) => _currentMovementState?.PerformAction(this, _physics, data);
    public void PerformActionAdditive(AnimationMessageData? data) => _additiveMovementState?.PerformAction(this, _physics, data);

    /// <summary>Plays a state on top of the present one. Returns false if another state on top can't be interrupted.</summary>
    public bool PlayAdditiveMovementState(AdditiveMovementState asset, bool forceInterrupt)
    {
        if (!MayReplaceAdditiveState(asset, forceInterrupt)) return false;
        ClearAdditiveState();
        if (asset.CreateInstanceFromPrefab(this) is not AdditiveMovementState state) return false;

        _additiveMovementState = state;
        state.EnterState(this, _input, _physics);
        return true;
    }

    public void ClearAdditiveState()
    {
        if (_additiveMovementState is not { } state) return;
        state.ClearState(this);
        _physics.animator.SetLayerWeight(state.animationLayer, 0);
        _additiveMovementState = null;
    }

    /// <summary>
    /// Sets the additive state, which plays on top of the present state. An <see cref="AdditiveMovementState"/> calls this when it is
    /// entered.
    /// </summary>
    public void SetAdditiveState(AdditiveMovementState state)
    {
        if (_additiveMovementState != null) Log.Error("There is a movement state being overriden", this);
        _additiveMovementState = state;
    }

    private void RunCurrentState()
    {
        if (_currentMovementState is not { } state) return;
        _currentMovementStateTimer += Time.Delta;
        state.RunState(this, _input, _physics, _currentMovementStateTimer);
    }

    private void EndCurrentState() => _currentMovementState?.ExitState(this, _input, _physics, _currentMovementStateTimer);

    private void PlayNext()
    {
        if (_nextQueuedState == null)
        {
            if (IsHero) TryAutoAttack(0);
            CalculateState();
            return;
        }
        PlayMovementState(_nextQueuedState, true);
        _nextQueuedState = null;
    }

    private bool MayReplaceState(CharacterMovementState? asset, bool forceInterrupt)
    {
        if (_currentMovementState is not { } state) return true;
        if (IsPlayedAgain(state) || (_additiveMovementState is { } additive && IsPlayedAgain(additive))) return false;
        return MayBeInterrupted(state, forceInterrupt);

        bool IsPlayedAgain(CharacterMovementState running) => running.prefab == asset && !running.canInterruptWithSameState;
    }

    private bool MayReplaceAdditiveState(AdditiveMovementState asset, bool forceInterrupt) =>
        _additiveMovementState is not { } state
        || ((state.prefab != asset || state.canInterruptWithSameState) && MayBeInterrupted(state, forceInterrupt));

    private bool MayBeInterrupted(CharacterMovementState state, bool forceInterrupt) =>
        (forceInterrupt || state.canInterrupt) && !(state.cannotEverBeInterruptedWhileAlive && _health.IsAlive);

    private bool RefuseNothing()
    {
        Log.Error($"{Name} tried to play a null movement state ", this);
        return false;
    }
}
