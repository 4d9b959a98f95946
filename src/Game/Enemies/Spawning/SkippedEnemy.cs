namespace CornerOffice.Enemies;

/// <summary>Marks an enemy that a peaceful hero has left behind, and what that was worth.</summary>
public sealed class SkippedEnemy : Behaviour
{
    public float HealthGained { get; set; }
    public int XpGained { get; set; }
}
