namespace CornerOffice.Units;

/// <summary>The keys and buttons with which everybody begins.</summary>
public sealed class InputSettings : DataAsset
{
    /// <summary>For somebody who plays alone.</summary>
    public KeyboardControlsMap spKeyboard = new();

    // For players who share a keyboard.
    public KeyboardControlsMap mpPlayerOneKeyboard = new();
    public KeyboardControlsMap mpPlayerTwoKeyboard = new();
    public KeyboardControlsMap mpPlayerThreeKeyboard = new();
    public KeyboardControlsMap mpPlayerFourKeyboard = new();

    /// <summary>For everybody's pad.</summary>
    public GamePadControlsMap xboneGamePad = new();

    /// <summary>A player's part of a shared keyboard; null for one too many.</summary>
    public KeyboardControlsMap? GetSharedKeyboard(int playerIndex) => playerIndex switch
    {
        0 => mpPlayerOneKeyboard,
        1 => mpPlayerTwoKeyboard,
        2 => mpPlayerThreeKeyboard,
        3 => mpPlayerFourKeyboard,
        _ => null,
    };
}
