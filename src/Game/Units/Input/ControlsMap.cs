namespace CornerOffice.Units;

/// <summary>The keys, or the buttons of a pad, for each control. All keys of a list work, and texts show the first.</summary>
public abstract class ControlsMap<T> where T : struct, Enum
{
    public List<T> left = [];
    public List<T> right = [];
    public List<T> up = [];
    public List<T> down = [];
    public List<T> primary = [];
    public List<T> secondary = [];
    public List<T> use = [];
    public List<T> jump = [];
    public List<T> submit = [];
    public List<T> pause = [];

    /// <summary>Selects the previous move. Only pads have a button for it.</summary>
    public List<T> switchWeaponLeft = [];
    public List<T> switchWeaponRight = [];

    public IReadOnlyList<T> For(EControl control) => control switch
    {
        EControl.Left => left,
        EControl.Right => right,
        EControl.Up => up,
        EControl.Down => down,
        EControl.Primary => primary,
        EControl.Secondary => secondary,
        EControl.Use => use,
        EControl.Jump => jump,
        EControl.Submit => submit,
        EControl.Pause => pause,
        EControl.SwitchWeaponLeft => switchWeaponLeft,
        _ => switchWeaponRight,
    };
}

public sealed class KeyboardControlsMap : ControlsMap<Key>
{
    public int GetSpriteIDForControl(EControl control, SpriteSheetMappings mappings) =>
        mappings.FindSpriteId(For(control).FirstOrDefault());
}

public sealed class GamePadControlsMap : ControlsMap<GamepadControl>
{
    public int GetSpriteIDForControl(EControl control, SpriteSheetMappings mappings) =>
        mappings.FindSpriteId(For(control).FirstOrDefault());
}
