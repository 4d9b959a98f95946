namespace CornerOffice.Presentation;

/// <summary>The glyphs of one family of controllers.</summary>
public sealed class SpriteSheetMappings
{
    public GlyphSheet spriteAsset = new();

    /// <summary>Left empty, every key or button shows its own picture.</summary>
    public List<SpriteSheetMapping> mappings = [];

    /// <summary>0 where no row has the key.</summary>
    public int FindSpriteId(Key key) =>
        mappings.Count == 0 ? (int)key : IdOf(row => row.bindingType == EControlBindingType.Keyboard && row.keyControl == key);

    /// <summary>0 where no row has the button.</summary>
    public int FindSpriteId(GamepadControl button) =>
        mappings.Count == 0 ? (int)button : IdOf(row => row.bindingType == EControlBindingType.Gamepad && row.gamepadControl == button);

    /// <summary>Writes a row for every button of a pad, to be changed by hand.</summary>
    public void AddGamepadDebug() =>
        mappings = [.. Enum.GetValues<GamepadControl>()
            .Select(button => new SpriteSheetMapping { gamepadControl = button, spriteId = (int)button })];

    private int IdOf(Predicate<SpriteSheetMapping> matches) => mappings.Find(matches)?.spriteId ?? 0;
}
