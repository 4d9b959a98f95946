namespace CornerOffice.Presentation;

/// <summary>The pictures for one kind of controller.</summary>
public sealed class SpriteSheetMappings
{
    public GlyphSheet spriteAsset = new();

    /// <summary>Other pictures for some keys or buttons. If the list is empty, each key or button has its own picture.</summary>
    public List<SpriteSheetMapping> mappings = [];

    /// <summary>Returns the number of a key's picture, or 0 if the list doesn't contain the key.</summary>
    public int FindSpriteId(Key key) =>
        mappings.Count == 0 ? (int)key : IdOf(row => row.bindingType == EControlBindingType.Keyboard && row.keyControl == key);

    /// <summary>Returns the number of a button's picture, or 0 if the list doesn't contain the button.</summary>
    public int FindSpriteId(GamepadControl button) =>
        mappings.Count == 0 ? (int)button : IdOf(row => row.bindingType == EControlBindingType.Gamepad && row.gamepadControl == button);

    /// <summary>Fills the list with all buttons of a gamepad, so that a developer can change it.</summary>
    public void AddGamepadDebug() =>
        mappings = [.. Enum.GetValues<GamepadControl>()
            .Select(button => new SpriteSheetMapping { gamepadControl = button, spriteId = (int)button })];

    private int IdOf(Predicate<SpriteSheetMapping> matches) => mappings.Find(matches)?.spriteId ?? 0;
}
