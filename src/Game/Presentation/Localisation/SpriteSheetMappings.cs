namespace CornerOffice.Presentation;

/// <summary>The icons for one kind of controller.</summary>
public sealed class SpriteSheetMappings
{
    public GlyphSheet spriteAsset = new();

    /// <summary>
    /// The icons of keys and buttons. While the list is empty, each key or button has its own icon. Once it has any entry, all keys and
    /// buttons that it doesn't contain have no icon.
    /// </summary>
    public List<SpriteSheetMapping> mappings = [];

    /// <summary>
    /// Returns the ID of a key's icon. It is 0, which shows nothing, if <see cref="mappings"/> has entries, but none for the key.
    /// </summary>
    public int FindSpriteId(Key key) =>
        mappings.Count == 0 ? (int)key : IdOf(row => row.bindingType == EControlBindingType.Keyboard && row.keyControl == key);

    /// <summary>
    /// Returns the ID of a button's icon. It is 0, which shows nothing, if <see cref="mappings"/> has entries, but none for the button.
    /// </summary>
    public int FindSpriteId(GamepadControl button) =>
        mappings.Count == 0 ? (int)button : IdOf(row => row.bindingType == EControlBindingType.Gamepad && row.gamepadControl == button);

    /// <summary>Fills the list with all buttons of a gamepad, so that a developer can change it.</summary>
    public void AddGamepadDebug() =>
        mappings = [.. Enum.GetValues<GamepadControl>()
            .Select(button => new SpriteSheetMapping { gamepadControl = button, spriteId = (int)button })];

    private int IdOf(Predicate<SpriteSheetMapping> matches) => mappings.Find(matches)?.spriteId ?? 0;
}
