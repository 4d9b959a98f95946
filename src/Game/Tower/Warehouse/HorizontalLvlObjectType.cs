namespace CornerOffice.Tower;

/// <summary>The six upgrade levels of the side-scrolling level.</summary>
public enum HorizontalLvlObjectType
{
    Shop,
    Security,
    Trap,
    Cafeteria,
    Organ,
    Weapon,
}
