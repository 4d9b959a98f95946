namespace CornerOffice.Units;

/// <summary>The default keys and buttons of all players, and the glyphs that stand for them in texts.</summary>
public sealed class InputSettings : DataAsset
{
    /// <summary>The keys of a player who plays alone.</summary>
    public KeyboardControlsMap SPKeyboard = new();

    // The keys of players who share a keyboard.
    public KeyboardControlsMap MPPlayerOneKeyboard = new();
    public KeyboardControlsMap MPPlayerTwoKeyboard = new();
    public KeyboardControlsMap MPPlayerThreeKeyboard = new();
    public KeyboardControlsMap MPPlayerFourKeyboard = new();

    /// <summary>The buttons of every player's pad.</summary>
    public GamePadControlsMap XboneGamePad = new();

    // The glyphs that texts show for keys and buttons.
    public SpriteSheetMappings windowsSpriteMapping = new();
    public SpriteSheetMappings xboxOneSpriteMapping = new();
    public SpriteSheetMappings xbox360SpriteMapping = new();
    public SpriteSheetMappings ps4SpriteMapping = new();

    /// <summary>Returns the keys of a player on a shared keyboard, or null if there is no part left for that player.</summary>
    public KeyboardControlsMap? GetSharedKeyboard(int playerIndex) => playerIndex switch
    {
        0 => MPPlayerOneKeyboard,
        1 => MPPlayerTwoKeyboard,
        2 => MPPlayerThreeKeyboard,
        3 => MPPlayerFourKeyboard,
        _ => null,
    };

    public GlyphSheet GetSpriteAssetForControllerType(EControllerType type) => GetMappings(type).spriteAsset;

    /// <summary>Returns the glyph of a control's first key or button. Without a control set, the keys are those of a lone player.</summary>
    public int GetSpriteIdForControlAndControllerType(EControl control, EControllerType controllerType, PlayerControlSet? controlSetToUse)
    {
        var mappings = GetMappings(controllerType);
        if (controllerType.IsGamepad()) return XboneGamePad.GetSpriteIDForControl(control, mappings);
        return (controlSetToUse?.CurrentKeyboardMapping ?? SPKeyboard).GetSpriteIDForControl(control, mappings);
    }

    private SpriteSheetMappings GetMappings(EControllerType type) => type switch
    {
        EControllerType.XboxOne => xboxOneSpriteMapping,
        EControllerType.Xbox360 or EControllerType.Generic => xbox360SpriteMapping,
        EControllerType.PS4 or EControllerType.PS3 => ps4SpriteMapping,
        _ => windowsSpriteMapping,
    };
}
