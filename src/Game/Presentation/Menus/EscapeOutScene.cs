namespace CornerOffice.Presentation;

/// <summary>Calls its actions when a player presses the pause key, or the secondary button of a gamepad.</summary>
public sealed class EscapeOutScene : Behaviour
{
    public Call[] actionEvent = [];

    protected override void OnFrame()
    {
        if (AreYouSurePanel.HoldsInput || !PlayerManager.AllPlayers.Exists(IsLeaving)) return;
        foreach (var call in actionEvent) call.Invoke();
    }

    private static bool IsLeaving(Player player) => player.UIController.IsHeard && player.Input.PressGamepadBackOrKeyboardEscape();
}
