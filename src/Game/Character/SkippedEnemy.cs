namespace CornerOffice.Character;

/// <summary>Marks an enemy that a peaceful hero has left behind, and what that was worth.</summary>
public class SkippedEnemy : Behaviour
{
    public float HealthGained => throw new NotImplementedException();
    public int XpGained => throw new NotImplementedException();
}
