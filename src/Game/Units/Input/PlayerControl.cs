namespace CornerOffice.Units;

/// <summary>Binds players' controls to the keys and buttons of the input settings.</summary>
public static class PlayerControl
{
    private const int HalvesOfAKeyboard = 2;

    /// <summary>
    /// Binds a player's controls anew. A lone player gets the whole keyboard, several players get a part each. The control set itself
    /// stays the same object.
    /// </summary>
    public static void GiveControlSetToPlayer(Player playerToAssignTo, bool isForMultiplayer)
    {
        var settings = GameSettings.InputSettings;
        var controlSet = playerToAssignTo.Input.ControlSet;
        var keyboard = isForMultiplayer ? FindSharedKeyboard(playerToAssignTo) : settings.SPKeyboard;
        BindLayouts(controlSet, keyboard);
        if (playerToAssignTo == PlayerManager.Main) controlSet.AddScreen();
    }

    /// <summary>Replaces all bindings of a control set with those of the pad and of <paramref name="keyboard"/>, if there is one.</summary>
    public static void BindLayouts(PlayerControlSet controlSet, KeyboardControlsMap? keyboard)
    {
        controlSet.ClearAllBindings();
        controlSet.AddMappingToControlSet(GameSettings.InputSettings.XboneGamePad);
        if (keyboard is not null) controlSet.AddMappingToControlSet(keyboard);
    }

    /// <summary>
    /// Returns the player's part of the shared keyboard, which stays the same while several play. Two players have a half each. The third
    /// part is narrow, and the fourth is the number pad, which some keyboards lack. So when a third or fourth player joins without a
    /// gamepad, that player may get the part of somebody who uses one.
    /// </summary>
    private static KeyboardControlsMap? FindSharedKeyboard(Player player)
    {
        var settings = GameSettings.InputSettings;
        List<KeyboardControlsMap?> free =
            [settings.MPPlayerOneKeyboard, settings.MPPlayerTwoKeyboard, settings.MPPlayerThreeKeyboard, settings.MPPlayerFourKeyboard];
        foreach (var other in PlayerManager.AllPlayers.OrderBy(CanSpareKeys).ThenBy(other => !free.Contains(KeysOf(other))))
        {
            var part = free.Contains(KeysOf(other)) ? KeysOf(other) : free.FirstOrDefault();
            if (other == player) return part;
            free.Remove(part);
        }
        return null;

        static bool CanSpareKeys(Player player) =>
            PlayerManager.PlayerCount > HalvesOfAKeyboard && player.Input.ControlSet.ShownInput == InputKind.Gamepad;
        static KeyboardControlsMap? KeysOf(Player player) => player.Input.ControlSet.CurrentKeyboardMapping;
    }
}
