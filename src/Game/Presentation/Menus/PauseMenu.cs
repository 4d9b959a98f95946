namespace CornerOffice.Presentation;

/// <summary>The page that holds the game.</summary>
public sealed class PauseMenu : SingletonBehaviour<PauseMenu>
{
    public static bool IsPaused => HasInstance && Instance.IsOpen;

    public bool IsOpen { get; private set; }
}
