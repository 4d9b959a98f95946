namespace CornerOffice.Enemies;

/// <summary>Keeps a character still until a player comes.</summary>
public class WaitUntilPlayerArrives : Behaviour
{
    public bool WaitIsOver => throw new NotImplementedException();
    public void StopWaiting() => throw new NotImplementedException();
}
