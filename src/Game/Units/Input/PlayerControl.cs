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
    /// Returns the player's part of the shared keyboard. Usually, each player gets the part with the player's number. But the third part
    /// is narrow, and the fourth is the number pad, which some keyboards lack. So a third or fourth player without a gamepad gets the
    /// part of a player who has one, and that player gets a part that is left over.
    /// </summary>
    private static KeyboardControlsMap? FindSharedKeyboard(Player player)
    {
        var free = PlayerManager.AllPlayers.Select(static other => other.Details.PlayerIndex).Union([0, 1]).Order().ToList();
        foreach (var other in PlayerManager.AllPlayers.OrderBy(HasPad))
        {
            var place = other.Details.PlayerIndex;
            var wantsHalf = place >= HalvesOfAKeyboard && !HasPad(other);
            if (wantsHalf || !free.Contains(place)) place = free[0];
            if (other == player) return GameSettings.InputSettings.GetSharedKeyboard(place);
            free.Remove(place);
        }
        return null;

        static bool HasPad(Player player) => player.Input.AssignedDevice is not null;
    }
}
