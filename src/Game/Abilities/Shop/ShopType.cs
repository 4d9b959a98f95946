namespace CornerOffice.Abilities;

public enum ShopType
{
    /// <summary>A shop for things to wear, which are chosen in a back room.</summary>
    Item,

    /// <summary>The upgrade desk.</summary>
    Level,

    /// <summary>A cafeteria: counters with one snack each.</summary>
    Cafeteria,
}
