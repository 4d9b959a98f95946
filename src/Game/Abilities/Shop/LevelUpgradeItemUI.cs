namespace CornerOffice.Abilities;

/// <summary>
/// A button of the upgrade desk (<see cref="ShopType.Level"/>). It shows the next level of one upgrade and its price. A click raises the
/// level, but nothing is paid.
/// </summary>
public sealed class LevelUpgradeItemUI : Behaviour
{
    private const string MaximumKey = "Shop Maximum";

    [Authored] private LevelUpgradeItems _levelUpgrade = null!;
    [Authored] private Text _itemName = null!;
    [Authored] private Text _itemCost = null!;

    /// <summary>The needle of the dial. It turns by <see cref="_degreesPerLevel"/> with each level.</summary>
    [Authored] private Transform? _needle;
    [Authored] private float _degreesPerLevel = 80;

    private int _shownLevel = -1;

    public bool IsAtMaximum => GetItemLevel() >= _levelUpgrade.itemCost.Length;

    private ref int Level => ref HorizontalLevelGenerator.Instance.LevelOf((HorizontalLvlObjectType)_levelUpgrade.itemType);

    protected override void OnFrame()
    {
        if (HorizontalLevelGenerator.HasInstance && GetItemLevel() != _shownLevel) DisplayUI();
    }

    public int GetItemLevel() => Level;

    public void DisplayUI()
    {
        _shownLevel = GetItemLevel();
        var maximum = LocalisationManager.LocaliseKey(MaximumKey);
        _itemName.Value = IsAtMaximum ? maximum : _levelUpgrade.levelItemName[_shownLevel].Localise();
        _itemCost.Value = IsAtMaximum ? maximum : ShopManager.PriceTag(_levelUpgrade.itemCost[_shownLevel]);
        var stepsFromMiddle = _levelUpgrade.itemCost.Length / 2f - _shownLevel;
        if (_needle != null) _needle.LocalRotation = Quaternion.Euler(0, 0, stepsFromMiddle * _degreesPerLevel);
    }

    public void BuyItem()
    {
        if (!IsAtMaximum) Level++;
    }
}
