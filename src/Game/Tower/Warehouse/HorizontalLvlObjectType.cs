namespace CornerOffice.Tower;

/// <summary>The kinds of objects that have an upgrade level in the warehouse.</summary>
public enum HorizontalLvlObjectType
{
    Shop,
    Security,
    Trap,
    Cafeteria,

    /// <summary>First aid parcels.</summary>
    Organ,

    Weapon,
}
