namespace CornerOffice.Units;

/// <summary>The side on which a unit fights. <see cref="UnitManager.IsEnemy"/> says which sides are hostile to each other.</summary>
public enum FactionType
{
    Neutral,
    Enemy,
    Hero,
    None,
}
