namespace CornerOffice.Character;

/// <content>
/// Stuns. A stunned character can't act, apart from a jump out of a long stun. If it has a <see cref="breakOutOfStunState"/>, it breaks
/// out once its stuns have added up for too long.
/// </content>
public sealed partial class CharacterMovement
{
    private const float BreakOutAt = 8;
    private const float BreakOutInvulnerability = 0.4f;
    private const float MaxAfterStun = 6;

    /// <summary>Seconds for which a hit stuns, unless the character resists it.</summary>
    [Authored] private float _stunOnDamageTaken = 0.3f;
    [Authored] private float _stunTimeM = 1;

    /// <summary>How fast stuns add up until the character breaks out: one second of stun counts as this many.</summary>
    [Authored] private float _stunBreakoutChanceMultiplier = 4;

    /// <summary>Whether a stagger has no effect within two seconds of another.</summary>
    [Authored] private bool _resistMultipleStaggerings;

    /// <summary>Whether a hit does not stun again soon after a stun.</summary>
    [Authored] private bool _resistMultipleStunnings;
    [Authored] private bool _cannotBeStunnedWhileAttacking;

    /// <summary>Whether the character can jump during a long stun. It then passes through others for a moment.</summary>
    [Authored] private bool _canBreakOutJump;

    private float _stunTime;

    // The stun that has added up. It grows during a stun, and wears off afterwards.
    private float _totalStunTime;
    private float _stunInvulnerabilityTime;
    private int _exitStunCount;
    private bool _isCrippled;
    private float _crippledTime;

    public bool IsStunned => _stunTime > 0;
    public bool ResistStunnings => _resistMultipleStunnings;

    public void SetStunTime(float time) => StunAtLeast(_stunTimeM * time);
    public void CancelStun() => _stunTime = 0;
    public void SetStunInvulnerabilityTime(float time) => _stunInvulnerabilityTime = time;

    /// <summary>Seconds for which hits can't stun the character.</summary>
    private float SteadyTime => _health.IsProtected ? float.PositiveInfinity : _stunInvulnerabilityTime;

    private void StunAtLeast(float time) => _stunTime = MathF.Max(_stunTime, time);

    private void UpdateStun()
    {
        if (!IsStunned) _totalStunTime = Mathf.Clamp(_totalStunTime - Time.Delta, 0, MaxAfterStun);
        else if (_health.IsAlive) WearOffStun();
        else _stunTime -= Time.Delta;

        if (_stunInvulnerabilityTime > 0) _stunInvulnerabilityTime -= Time.Delta;
        if (_crippledTime <= 0) return;
        _crippledTime -= Time.Delta;
        if (_crippledTime <= 0) _isCrippled = false;
    }

    private void WearOffStun()
    {
        _totalStunTime += Time.Delta * _stunBreakoutChanceMultiplier;
        if (breakOutOfStunState != null && _totalStunTime > BreakOutAt)
        {
            BreakOutOfStun();
            return;
        }
        _stunTime -= Time.Delta;
        if (_stunTime <= 0) EndStun();
        if (!_canBreakOutJump || _totalStunTime <= 3 || !_input.PressJump()) return;
        Log.Info("_canBreakOutJump ");
        TryJump();
    }

    private void BreakOutOfStun()
    {
        Log.Info($"Break out of stun {IsCurrentlyPlaying(breakOutOfStunState)}");
        PlayMovementState(breakOutOfStunState, true);
        _health.SetInvulnerable(BreakOutInvulnerability);
        (_totalStunTime, _stunTime) = (BreakOutAt / 2, 0);
    }

    private void EndStun()
    {
        if (_currentMovementState is not { cannotEverBeInterruptedWhileAlive: true }) _maintainHeight.Enabled = _holdUpright.Enabled = true;
        PlayExitStunState();
        if (!IsWeightless || airSwimmingState == null) return;
        Log.Info("Is levitated ");
        PlayMovementState(airSwimmingState, true);
    }

    private void PlayExitStunState()
    {
        var isLow = _health.NormalizedHealth <= 0.5f && exitStunStatesLowHealth.Length > 0;
        var states = isLow ? exitStunStatesLowHealth : exitStunStates;
        if (states.Length == 0 || Array.Exists(states, IsCurrentlyPlaying)) return;

        if (_ai != null) _ai.CheckFacingDirection();
        PlayMovementState(states[_exitStunCount++ % states.Length], true);
    }
}
