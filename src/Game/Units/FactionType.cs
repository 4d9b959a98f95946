namespace CornerOffice.Units;

/// <summary>The side on which somebody fights. Who is hostile to whom: <see cref="UnitManager.IsEnemy"/>.</summary>
public enum FactionType
{
    Neutral,
    Enemy,
    Hero,
    None,
}
