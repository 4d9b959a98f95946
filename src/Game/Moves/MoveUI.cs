namespace CornerOffice.Moves;

/// <summary>The card of a move on the screen.</summary>
public sealed class MoveUI : Behaviour
{
    public void PingCantPerformCooldown() => throw new NotImplementedException();
}
