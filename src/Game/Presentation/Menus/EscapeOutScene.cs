namespace CornerOffice.Presentation;

/// <summary>Makes its calls when somebody presses a pad's back button or Escape.</summary>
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
