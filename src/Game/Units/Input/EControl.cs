namespace CornerOffice.Units;

/// <summary>What players can do, as the layouts name it.</summary>
public enum EControl
{
    Left,
    Right,
    Up,
    Down,
    Primary,
    Secondary,
    Use,
    Jump,
    Submit,
    Pause,
    SwitchWeaponLeft,
    SwitchWeaponRight,
}
