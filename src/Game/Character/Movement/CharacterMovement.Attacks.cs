namespace CornerOffice.Character;

/// <content>
/// Starts attacks. Heroes play the moves of their lists in turn. All others play the attack that their AI or template names.
/// </content>
public sealed partial class CharacterMovement
{
    private const float DamagerSeconds = 0.3f;
    private const float AttackBufferSeconds = 0.3f;

    private readonly List<MoveListObject> _moveLists = [];
    private CharacterMovementState? _lastAttackState;
    private float _wantsToAttackFor;
    private bool _isAiming;

    /// <summary>How far to switch among the secondary moves: 1 for the next one, -1 for the one before.</summary>
    private int _wantsToSwitchBy;

    /// <summary>The list of primary moves, followed by the list of secondary moves.</summary>
    public List<MoveListObject> MoveLists => _moveLists;

    /// <summary>When the last attack began. An attack can have several states and hits.</summary>
    public float LastAttackTime { get; private set; }

    public bool IsPlayingLastAttackState => IsCurrentlyPlaying(_lastAttackState);

    /// <summary>The index of the present move in its list, or -1 if the present state is no move.</summary>
    public int CurrentMovementStateComboIndex => _currentMovementState?.MoveObject is { } move ? move.Index : -1;

    public int PrimaryMoveIndex => GetMoveIndex(0);

    /// <summary>The index of the primary move that is being played. If none is, the index of the next one.</summary>
    public int CurrentlyPerformingPrimaryMoveOrMoveIndex => GetPerformedIndex(0);

    /// <summary>The index of the secondary move that is being played. If none is, the index of the next one.</summary>
    public int CurrentlyPerformingSecondaryMoveOrMoveIndex => GetPerformedIndex(1);

    public void AssignMoveList(MoveListObject list) => _moveLists.Add(list);

    /// <summary>Sets whether the character aims. While it does, the secondary button ends the move, and moves can't be switched.</summary>
    public void SetAimingState(bool isAiming) => _isAiming = isAiming;

    /// <summary>Starts an attack. Returns whether one began.</summary>
    public bool TryAttack(int moveListIndex, bool forcedInterrupt) =>
        IsHero && _moveLists.Count > 0 ? TryMove(moveListIndex, forcedInterrupt) : TryPlainAttack();

    /// <summary>
    /// Starts the next move if it plays by itself after the previous one. The result is always false, and nothing uses it.
    /// </summary>
    public bool TryAutoAttack(int moveListIndex)
    {
        if (IsHero && moveListIndex < _moveLists.Count && _moveLists[moveListIndex].ShouldAutoAttack()) TryAttack(moveListIndex, true);
        return false;
    }

    public void TryUseAmmoOrTriggerCooldown() => SpendAmmoOrStartCooldown(_currentMovementState);

    /// <summary>Spends ammunition for a shot of a gun.</summary>
    public void TryUseAmmo()
    {
        if (IsHero && _currentMovementState?.MoveObject is { HasAmmo: true } move) move.CurrentAmmo--;
    }

    public void EnableLeftFist() => _leftFistDamager.Enable(DamagerSeconds);
    public void EnableRightFist() => _rightFistDamager.Enable(DamagerSeconds);
    public void EnableLeftFoot() => _leftFootDamager.Enable(DamagerSeconds);
    public void EnableRightFoot() => _rightFootDamager.Enable(DamagerSeconds);
    public void EnableHeadDamager() => _headDamager.Enable(DamagerSeconds);
    public void EnableTorsoDamager() => _torsoDamager.Enable(DamagerSeconds);

    public void DisableDamagers()
    {
        foreach (var damager in _damagers) damager.Disable();
    }

    public bool IsAnyDamagerActive()
    {
        foreach (var damager in _damagers)
            if (damager.Enabled) return true;
        return false;
    }

    public List<DamageData>? GetCollisionDamagersExtraDamageDatas() =>
        _headDamager.ExtraDamageDatas ?? _leftFootDamager.ExtraDamageDatas ?? _rightFootDamager.ExtraDamageDatas
        ?? _leftFistDamager.ExtraDamageDatas ?? _rightFistDamager.ExtraDamageDatas;

    /// <summary>Returns the damage that the character's size adds to every hit.</summary>
    public int GetExtraDamage() => TryGetComponent<ResizePhysicsCharacter>(out var resize) ? resize.GetExtraDamage() : 0;

    public void PlaySwishSound() => _currentMovementState?.damageData?.swishSound.Play(_torso.Position);

    /// <summary>Shakes off enemies who climb near a position, and can also push away enemies who stand there.</summary>
    public void TryDislodgeClimbingEnemies(Vector3 position, bool canKnockStandingEnemies)
    {
        foreach (var collider in Surroundings.InSphere(position, 0.5f, LayerMasks.Enemy))
        {
            var enemy = collider.GetComponentInParent<CharacterMovement>();
            if (enemy == null) continue;
            var isClimbing = enemy.IsClimbingLadder();
            if (!isClimbing && (!canKnockStandingEnemies || enemy.IsStunned)) continue;
            enemy.Hurt(new(_unit, 0, DamageType.Panic, null), true);
            if (!isClimbing) enemy.Knock(new(0, 2), position, explosionForce: 13, spinForce: 0, spinZForce: 0);
        }
    }

    /// <summary>
    /// Remembers an attack button that was pressed a moment too early, during another move. It counts as soon as the character can move.
    /// A stun cancels it, and so does a pause, except in the credits. The press that makes a character get up doesn't count.
    /// </summary>
    private void BufferAttackPress()
    {
        if (_wantsToAttackFor > 0) _wantsToAttackFor -= Time.Delta;
        if (_input.PressPrimary() && _currentMovementState is not SitOnChairMovementState { UsesAttackPress: true })
            _wantsToAttackFor = AttackBufferSeconds;
        if (IsStunned || (IsTimePaused && LevelManager.Level != LevelInfo.Credits)) _wantsToAttackFor = 0;
    }

    private void ForgetPresses() => _wantsToAttackFor = _wantsToTurnFor = _wantsToJumpFor = _wantsToUseFor = _wantsToSwitchBy = 0;

    private void HandleAttackInput()
    {
        if (_wantsToAttackFor > 0 && TryAttack(0, false)) _wantsToAttackFor = 0;
        else if (_input.PressSecondary() && !IsTimePaused && LevelManager.Level is { hasSecondaryMoveButton: true }) HandleSecondaryInput();
        HandleSwitchInput();
    }

    /// <summary>
    /// Reads the button that switches moves. If it is pressed while a gun is aimed or fired, it counts as soon as the hero has finished.
    /// </summary>
    private void HandleSwitchInput()
    {
        if (_input.PressSwitchMoveRight()) _wantsToSwitchBy = 1;
        if (_input.PressSwitchMoveLeft()) _wantsToSwitchBy = -1;
        if (_isAiming) return;

        var secondaryMoves = _moveLists.ElementAtOrDefault(1);
        if (_wantsToSwitchBy > 0) secondaryMoves?.IncreaseIndexToNextPossibleMove();
        if (_wantsToSwitchBy < 0) secondaryMoves?.DecreaseIndexToNextPossibleMove();
        _wantsToSwitchBy = 0;
    }

    private void HandleSecondaryInput()
    {
        if (_isAiming) ExitState();
        else TryAttack(1, false);
    }

    private int GetMoveIndex(int list) => list < _moveLists.Count ? _moveLists[list].Index : 0;

    private int GetPerformedIndex(int list)
    {
        var isRunning = _currentMovementState?.MoveObject is { } move && list < _moveLists.Count && move.MoveList == _moveLists[list];
        return isRunning ? CurrentMovementStateComboIndex : GetMoveIndex(list);
    }

    private static bool IsTimePaused => TimeManager.HasInstance && TimeManager.Instance.IsPaused;

    private bool TryMove(int moveListIndex, bool forcedInterrupt)
    {
        if (_additiveMovementState != null || moveListIndex >= _moveLists.Count) return false;
        var isForced = forcedInterrupt || _currentMovementState is not { takeFullControl: true };
        var list = _moveLists[moveListIndex];
        if (list.GetNextPlayableIndex() < 0 || list.GetNextMoveObject() is not { CharacterMovementState: { } attack } move) return false;
        if (!MayReplaceState(attack, isForced)) return false;

        FaceWhereWanted();
        if (!PlayMovementState(attack, isForced, move)) return false;

        (LastAttackTime, _lastAttackState) = (Time.Now, attack);
        if (!(_currentMovementState ?? attack).ShouldAutomaticallyIncreaseMoveIndexAndTriggerCooldown()) return true;
        list.IncreaseIndexToNextPossibleMove();
        SpendAmmoOrStartCooldown(move, attack.isGun);
        return true;
    }

    private bool TryPlainAttack()
    {
        var attack = _ai == null ? null : _ai.GetOverriddenAttackState();
        if (attack == null) attack = attackState;
        _lastAttackState = attack;
        var mustGetUp = _crippledTime > 0;
        if (!PlayMovementState(mustGetUp ? getUpCrippledState : attack, false)) return false;

        LastAttackTime = Time.Now;
        if (mustGetUp) QueueMovementState(attack);
        return true;
    }

    private void SpendAmmoOrStartCooldown(CharacterMovementState? state)
    {
        if (state?.MoveObject is { } move) SpendAmmoOrStartCooldown(move, state.isGun);
    }

    private void SpendAmmoOrStartCooldown(MoveObject move, bool isGun)
    {
        if (!IsHero) return;
        if (move.CoolDown > 0 && !move.HasAmmo) move.StartCoolDown();
        if (!isGun && move.HasAmmo) move.CurrentAmmo--;
    }
}
