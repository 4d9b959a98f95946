namespace CornerOffice.Combat;

/// <summary>The electric charge of a character. Shocks add up while the character shakes, and then take effect all at once.</summary>
public sealed class CharacterElectrocution : Behaviour
{
    [Authored] private CharacterMovementState? _stunnedState;
    [Authored] private CharacterMovementState? _getUpState;
    [Authored] private AdditiveMovementState? _electrocutionAdditiveState;

    /// <summary>Seconds for which the character shakes.</summary>
    [Authored] private float _electrocutionTime = 2;

    private Health _health = null!;
    private CharacterMovement _movement = null!;
    private bool _isElectrocuting;
    private float _electrocutionCounter;
    private int _accumulatedDamage;

    protected override void OnCreate()
    {
        _health = RequireComponent<Health>();
        _movement = RequireComponent<CharacterMovement>();
    }

    protected override void OnFrame()
    {
        if (!_isElectrocuting) return;
        _electrocutionCounter += Time.Delta;
        if (_stunnedState != null && !_movement.IsCurrentlyPlaying(_stunnedState)) ImposeUnlessBoss(_stunnedState, isForced: false);
        if (_electrocutionCounter > _electrocutionTime) ReleaseElectricity(true);
    }

    /// <summary>
    /// Adds a shock, and makes the character shake longer. Returns false if the charge is too high to be stored. The caller then kills
    /// the character.
    /// </summary>
    public bool Electrocute(int damageAmount)
    {
        _movement.DisableDamagers();
        _accumulatedDamage += damageAmount;
        if (_isElectrocuting)
        {
            _electrocutionCounter /= 2;
            // The body's reaction to each shock calls this method again with an amount of 0. That call must not release the charge.
            if (damageAmount > 0 && _accumulatedDamage >= _health.CurrentHealth * 3 + 7)
            {
                ReleaseElectricity(false);
                return false;
            }
        }
        else Begin();
        ImposeUnlessBoss(_stunnedState, isForced: true);
        return true;
    }

    /// <summary>Ends the charge, and can hurt the character with it.</summary>
    public void ReleaseElectricity(bool dealDamage)
    {
        Log.Info($"ReleaseElectricity {_accumulatedDamage}");
        var damage = dealDamage ? _accumulatedDamage : 0;
        (_isElectrocuting, _electrocutionCounter, _accumulatedDamage) = (false, 0, 0);
        if (damage > 0) _health.TakeDamage(new(null, damage, DamageType.Force, null));
        ImposeUnlessBoss(_getUpState, isForced: true);
        _movement.ClearAdditiveState();
        if (!_health.IsAlive) _movement.CharacterColors.Fade();
    }

    private void Begin()
    {
        (_isElectrocuting, _electrocutionCounter) = (true, 0);
        if (_electrocutionAdditiveState != null) _movement.PlayAdditiveMovementState(_electrocutionAdditiveState, true);
    }

    /// <summary>Interrupts the character with a state. Bosses shake, but go on with what they do.</summary>
    private void ImposeUnlessBoss(CharacterMovementState? state, bool isForced)
    {
        if (state != null && _health.IsAlive && !_health.IsBoss) _movement.TryImposeMovementState(state, isForced);
    }
}
