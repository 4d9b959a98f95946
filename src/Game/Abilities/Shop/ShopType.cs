namespace CornerOffice.Abilities;

public enum ShopType
{
    /// <summary>Things to wear, chosen in a back room.</summary>
    Item,

    /// <summary>The desk at which the upgrade levels are raised.</summary>
    Level,

    /// <summary>Counters with one snack each.</summary>
    Cafeteria,
}
