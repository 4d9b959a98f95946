namespace CornerOffice.Port;

/// <summary>For a button that starts the game anew.</summary>
public sealed class ReturnHome : Behaviour
{
    private const string FirstScene = "persistent";

    /// <summary>Replaces all scenes at once, without a transition.</summary>
    public void LoadScence() => Scenes.Load(FirstScene);
}
