namespace CornerOffice.Enemies;

/// <summary>
/// Keeps a character still, even if heroes arrive. The wait ends when other code calls <c>StopWaiting</c>, or enables the character's
/// movement and <see cref="EnemyAI"/> itself.
/// </summary>
public sealed class WaitUntilTriggered : WaitUntilPlayerArrives
{
    protected override void TryStopWaiting()
    {
        // The base class would wake the character here when a hero arrives.
    }
}
