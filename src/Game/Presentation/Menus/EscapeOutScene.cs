namespace CornerOffice.Presentation;

/// <summary>Calls its actions when a player presses the pause key, or the secondary button of a gamepad.</summary>
public sealed class EscapeOutScene : Behaviour
{
    public Call[] actionEvent = [];

    protected override void OnFrame()
    {
        if (AreYouSurePanel.HoldsInput || PlayerUIController.IsAnybodyKeptWaiting) return;
        if (!PlayerInput.AnyPlayerPressesGamepadBackOrKeyboardEscape()) return;
        foreach (var call in actionEvent) call.Invoke();
    }
}
