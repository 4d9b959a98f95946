namespace CornerOffice.Units;

/// <summary>The controls of a player, to which the keys and buttons of a <see cref="ControlsMap{T}"/> are bound.</summary>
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
