namespace CornerOffice.Port;

/// <summary>A component for a button that restarts the game.</summary>
public sealed class ReturnHome : Behaviour
{
    private const string FirstScene = "persistent";

    /// <summary>Loads the first scene in place of all others, without a transition.</summary>
    public void LoadScence() => Scenes.Load(FirstScene);
}
