namespace CornerOffice.Abilities;

public enum ShopType
{
    /// <summary>A shop for things to wear. Heroes choose them while they wait in the cabin of the shop's elevator.</summary>
    Item,

    /// <summary>
    /// The upgrade desk. Heroes who sit at it raise the upgrade levels of the warehouse, which decide what stands in its rooms.
    /// </summary>
    Level,

    /// <summary>A cafeteria: counters with one snack each.</summary>
    Cafeteria,
}
