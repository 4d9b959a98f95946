namespace CornerOffice.Enemies;

/// <summary>Keeps a character still until something else wakes it, wherever the heroes are.</summary>
public sealed class WaitUntilTriggered : WaitUntilPlayerArrives
{
    protected override void TryStopWaiting()
    {
        // Only StopWaiting ends this wait.
    }
}
