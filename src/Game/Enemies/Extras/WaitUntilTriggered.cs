namespace CornerOffice.Enemies;

/// <summary>Keeps a character still until other code calls <c>StopWaiting</c>, even if heroes arrive.</summary>
public sealed class WaitUntilTriggered : WaitUntilPlayerArrives
{
    protected override void TryStopWaiting()
    {
        // Only StopWaiting ends this wait.
    }
}
