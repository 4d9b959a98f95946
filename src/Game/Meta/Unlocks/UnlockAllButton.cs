namespace CornerOffice.Meta;

/// <summary>Lets the button beside it unlock everything. Nothing in the game uses it.</summary>
public sealed class UnlockAllButton : Behaviour
{
    public void OnUnlockAllPressed() => UnlockManager.UnlockEverything();
}
