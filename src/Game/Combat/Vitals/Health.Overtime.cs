namespace CornerOffice.Combat;

/// <content>
/// The rescue by the overtime expansion. A hit that would kill a hero leaves one point of health instead, and for a moment no other hit
/// can kill the hero. The rescue works again once the hero was healed or has killed somebody.
/// </content>
public sealed partial class Health
{
    private const float OvertimeLength = 1.3f;

    [Authored] private bool _canHaveOverTime;
    [Authored] private EffectSoundBank? _overtimeSound;

    private bool _overTimeAvailable;
    private float _overTime;

    public bool IsInOverTime => IsAlive && _overTime > 0;

    private static bool CompanyHasOvertime => ExpansionData.Overtime.IsOwned;

    private void PrepareOvertime()
    {
        if (LevelManager.Level is { } level && (level.ignoreOvertime || level.IsAnIntroScene(Scenes.Active))) _canHaveOverTime = false;
        ArmRescue();
    }

    /// <summary>
    /// Makes the rescue possible again. Called when the hero is healed, even by 0 points. A kill is therefore enough, because
    /// <see cref="PassiveManager.VampirePassive"/> heals the hero after each one.
    /// </summary>
    private void ArmRescue() => _overTimeAvailable |= _canHaveOverTime;

    /// <summary>Tries to rescue the hero from a deadly hit. Returns whether the hero survives.</summary>
    private bool WorkOvertime(DamageType damageType)
    {
        if (damageType == DamageType.OutOfBounds) return false;
        if (_overTime <= 0)
        {
            if (!_overTimeAvailable || !CompanyHasOvertime) return false;
            _overTime = OvertimeLength;
            _overtimeSound.Play();
            Log.Info(" USE OVERTIME  ");
        }
        _overTimeAvailable = false;
        _health = 1;
        return true;
    }

    private void RunOvertime()
    {
        if (_overTime <= 0) return;
        _overTime -= Time.Delta;
        if (_overTime <= 0) RefreshBar();
    }
}
