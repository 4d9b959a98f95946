namespace CornerOffice.Story;

/// <summary>
/// A phase of a boss. It watches the boss's health, and runs all of the chosen outcomes at each of the chosen moments. A character with
/// different outcomes for different moments has several of these components.
/// </summary>
public sealed partial class CharacterHealthTrigger : Behaviour
{
    [Authored] private bool _triggerWhenStunned;
    [Authored] private bool _triggerWhenDead;

    // Whether the outcomes run at a loss of health: at the first one, the second one and so on.
    [Authored] private bool _triggerWhenHurt;
    [Authored] private bool _triggerWhenHurtTwice;
    [Authored] private bool _triggerWhenHurtThrice;
    [Authored] private bool _triggerWhenHurtFourth;
    [Authored] private bool _triggerWhenHurtFifth;
    [Authored] private bool _triggerWhenHurtSixth;

    // Whether the outcomes run when no more than this fraction of the health is left.
    [Authored] private bool _triggerWhenThreeQuartersHealth;
    [Authored] private bool _triggerWhenTwoThirdsHealth;
    [Authored] private bool _triggerWhenHalfHealth;
    [Authored] private bool _triggerWhenThirdHealth;
    [Authored] private bool _triggerWhenQuarterHealth;
    [Authored] private bool _triggerWhenFifthHealth;
    [Authored] private bool _triggerWhenSixthHealth;

    private Health _health = null!;
    private CharacterMovement _character = null!;
    private FloorHolder? _floor;
    private float _currentHealth;
    private bool _isAlive = true;
    private int _hurtCount;

    private bool IsCountedLoss => _hurtCount switch
    {
        1 => _triggerWhenHurt,
        2 => _triggerWhenHurtTwice,
        3 => _triggerWhenHurtThrice,
        4 => _triggerWhenHurtFourth,
        5 => _triggerWhenHurtFifth,
        6 => _triggerWhenHurtSixth,
        _ => false,
    };

    protected override void OnCreate()
    {
        _health = RequireComponentInParent<Health>();
        _character = RequireComponentInParent<CharacterMovement>();
    }

    protected override void OnBegin()
    {
        _currentHealth = _health.CurrentHealth;
        if (LevelGenerator.HasInstance) _floor = LevelGenerator.Instance.GetFloor(_character.Position.Y);
    }

    protected override void OnFrame()
    {
        if (!_isAlive) return;
        TriggerOnce(ref _triggerWhenStunned, _character.IsStunned);
        if (_health.CurrentHealth < _currentHealth) NoteLoss();
        if (!_triggerWhenDead || _health.IsAlive) return;
        _isAlive = false;
        Trigger();
    }

    public void Trigger() => StartRoutine(TriggerRoutine());

    private void NoteLoss()
    {
        _currentHealth = _health.CurrentHealth;
        _hurtCount++;
        if (IsCountedLoss) Trigger();

        var left = _health.NormalizedHealth;
        TriggerOnce(ref _triggerWhenThreeQuartersHealth, left <= 0.75f);
        TriggerOnce(ref _triggerWhenTwoThirdsHealth, left <= 0.666f);
        TriggerOnce(ref _triggerWhenHalfHealth, left <= 0.5f);
        if (TriggerOnce(ref _triggerWhenThirdHealth, left <= 0.33f)) Log.Info("Trigger at third health ");
        TriggerOnce(ref _triggerWhenQuarterHealth, left <= 0.25f);
        TriggerOnce(ref _triggerWhenFifthHealth, left <= 0.2f);
        TriggerOnce(ref _triggerWhenSixthHealth, left <= 0.1667f);
    }

    private bool TriggerOnce(ref bool isArmed, bool hasCome)
    {
        if (!isArmed || !hasCome) return false;
        isArmed = false;
        Trigger();
        return true;
    }
}
