namespace CornerOffice.Tower;

/// <summary>A button in the floor. A hero who steps on it turns a trap on for a while.</summary>
public sealed class TrapTriggerXZ : Behaviour
{
    private const float Speed = 2;

    [Authored] private TrapsXZ _trap = null!;

    // Seconds from the press until the trap is turned on, and until it is turned off.
    [Authored] private float _trapDelay;
    [Authored] private float _triggerCooldown;

    /// <summary>The height of the button while it is pressed.</summary>
    [Authored] private float _pressedButtonYPos;

    private Vector3 _buttonStartPos;
    private float _currentTrapDelay;
    private float _currentCoolDown;

    private bool IsPressed => _currentCoolDown > 0;

    protected override void OnBegin() => _buttonStartPos = Transform.Position;

    protected override void OnContactBegin(Contact contact)
    {
        if (IsPressed || contact.Other.GetComponentInParent<Unit>() is not { Faction: FactionType.Hero }) return;
        (_currentCoolDown, _currentTrapDelay) = (_triggerCooldown, _trapDelay);
        Log.Info("Player pressed");
    }

    protected override void OnFrame()
    {
        var target = IsPressed ? _buttonStartPos.WithY(_pressedButtonYPos) : _buttonStartPos;
        if (Transform.Position != target) Transform.Position = Vector3.MoveTowards(Transform.Position, target, Speed * Time.Delta);
        if (IsPressed)
        {
            _currentCoolDown -= Time.Delta;
            _currentTrapDelay -= Time.Delta;
        }
        _trap.SwitchTrap(isOn: IsPressed && _currentTrapDelay <= 0);
    }
}
