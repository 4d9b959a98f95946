namespace CornerOffice.Units;

/// <summary>The keys and buttons with which everybody begins.</summary>
public sealed class InputSettings : DataAsset
{
    /// <summary>For somebody who plays alone.</summary>
    [Authored] private KeyboardControlsMap _singlePlayerKeyboard = new();

    /// <summary>For players who share a keyboard, by player index.</summary>
    [Authored] private List<KeyboardControlsMap> _sharedKeyboard = [];

    [Authored] private GamePadControlsMap _gamepad = new();

    public KeyboardControlsMap SinglePlayerKeyboard => _singlePlayerKeyboard;
    public GamePadControlsMap Gamepad => _gamepad;

    /// <summary>A player's part of a shared keyboard; null for one too many.</summary>
    public KeyboardControlsMap? GetSharedKeyboard(int playerIndex) => playerIndex < _sharedKeyboard.Count ? _sharedKeyboard[playerIndex] : null;
}
