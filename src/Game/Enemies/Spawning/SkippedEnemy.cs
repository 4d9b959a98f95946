namespace CornerOffice.Enemies;

/// <summary>Marks an enemy that a peaceful hero has left behind, and stores what the hero got for that.</summary>
public sealed class SkippedEnemy : Behaviour
{
    public float HealthGained { get; set; }
    public int XpGained { get; set; }
}
