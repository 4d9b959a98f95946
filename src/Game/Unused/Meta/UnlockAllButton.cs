namespace CornerOffice.Meta;

/// <summary>A component for a button that unlocks everything.</summary>
public sealed class UnlockAllButton : Behaviour
{
    public void OnUnlockAllPressed() => UnlockManager.UnlockEverything();
}
