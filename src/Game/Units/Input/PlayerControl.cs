namespace CornerOffice.Units;

/// <summary>Hands out the layouts of the input settings.</summary>
public static class PlayerControl
{
    private const int HalvesOfAKeyboard = 2;

    /// <summary>A lone player has the whole keyboard; several share it. The player's set stays, with new bindings.</summary>
    public static void GiveControlSetToPlayer(Player playerToAssignTo, bool isForMultiplayer)
    {
        var settings = GameSettings.InputSettings;
        var controlSet = playerToAssignTo.Input.ControlSet;
        var keyboard = isForMultiplayer ? FindSharedKeyboard(playerToAssignTo) : settings.SPKeyboard;
        BindLayouts(controlSet, keyboard);
        if (playerToAssignTo == PlayerManager.Main) controlSet.AddScreen();
    }

    /// <summary>The pad's layout and a part of the keyboard, in place of all that the set had.</summary>
    public static void BindLayouts(PlayerControlSet controlSet, KeyboardControlsMap? keyboard)
    {
        controlSet.ClearAllBindings();
        controlSet.AddMappingToControlSet(GameSettings.InputSettings.XboneGamePad);
        if (keyboard is not null) controlSet.AddMappingToControlSet(keyboard);
    }

    /// <summary>
    /// Everybody has a place at the keyboard by their number. But its middle is narrow and not every keyboard has a number pad:
    /// a third or fourth player who needs keys gets the half of somebody who has a pad, and that player what is left.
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
