namespace CornerOffice.Units;

/// <summary>Binds players' controls to the keys and buttons of the input settings.</summary>
public static class PlayerControl
{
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
    /// Returns the player's part of the shared keyboard, which stays the same while several play. But the third part is narrow, and the
    /// fourth is the number pad, which some keyboards lack. So a newcomer without a gamepad may get the part of a player who uses one, and
    /// that player gets a part that is left over.
    /// </summary>
    private static KeyboardControlsMap? FindSharedKeyboard(Player player)
    {
        var settings = GameSettings.InputSettings;
        List<KeyboardControlsMap?> free =
            [settings.MPPlayerOneKeyboard, settings.MPPlayerTwoKeyboard, settings.MPPlayerThreeKeyboard, settings.MPPlayerFourKeyboard];
        foreach (var other in PlayerManager.AllPlayers.OrderBy(UsesPad).ThenBy(other => !free.Contains(PartOf(other))))
        {
            var part = PartOf(other);
            if (!free.Contains(part) && other.Details.PlayerIndex == 1) part = settings.MPPlayerTwoKeyboard;
            if (!free.Contains(part)) part = free.FirstOrDefault();
            if (other == player) return part;
            free.Remove(part);
        }
        return null;

        static bool UsesPad(Player player) => player.Input.ControlSet.ShownInput == InputKind.Gamepad;
        static KeyboardControlsMap? PartOf(Player player) => player.Input.ControlSet.CurrentKeyboardMapping;
    }
}
