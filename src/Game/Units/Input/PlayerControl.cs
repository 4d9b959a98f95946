namespace CornerOffice.Units;

/// <summary>Hands out the layouts of the input settings.</summary>
public static class PlayerControl
{
    /// <summary>Whoever plays alone has the whole keyboard; several share it. The player's set stays, with new bindings.</summary>
    public static void GiveControlSetToPlayer(Player playerToAssignTo, bool isForMultiplayer)
    {
        var settings = GameSettings.InputSettings;
        var controlSet = playerToAssignTo.Input.ControlSet;
        var keyboard = isForMultiplayer ? settings.GetSharedKeyboard(playerToAssignTo.Details.PlayerIndex) : settings.SPKeyboard;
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
}
