namespace CornerOffice.Meta;

/// <summary>Lets the button beside it unlock everything.</summary>
public sealed class UnlockAllButton : Behaviour
{
    public void OnUnlockAllPressed() => UnlockManager.UnlockEverything();
}
