namespace CornerOffice.Abilities;

/// <summary>One of the warehouse's upgrades, with the name and price of each of its levels.</summary>
public sealed class LevelUpgradeItems : DataAsset
{
    /// <summary>The kinds of upgrades, in the same order as <see cref="HorizontalLvlObjectType"/>.</summary>
    public enum LevelItemType
    {
        ShopUpgrade,
        SecurityUpgrade,
        TrapUpgrade,
        CafeteriaUpgrade,
        OrganUpgrade,
        WeaponUpgrade,
    }

    public LevelItemType itemType;
    public LocalisedString[] levelItemName = [];
    public int[] itemCost = [];

    protected override IEnumerable<string> FindFaults()
    {
        if (levelItemName.Length != itemCost.Length) yield return $"{Name} needs as many names as prices";
    }
}
