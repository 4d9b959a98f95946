namespace CornerOffice.Enemies;

/// <summary>
/// Marks an enemy that a hero with the pacifist passive has passed without a fight, and stores the health and the experience that the
/// hero got for that.
/// </summary>
public sealed class SkippedEnemy : Behaviour
{
    public float HealthGained { get; set; }
    public int XpGained { get; set; }
}
