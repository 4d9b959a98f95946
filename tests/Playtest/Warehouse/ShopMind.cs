namespace CornerOffice.Playtest;

/// <summary>Takes the first item of a shop. At the upgrade desk it turns a few dials at random, and leaves.</summary>
internal sealed class ShopMind(Seat seat) : MenuMind(seat, readingSeconds: 1.5f)
{
    private int _turnsLeft = 6;
    private Selectable? _dial;

    protected override EControl? Choose(Sight sight)
    {
        if (ShopManager.InUse is not { } shop) return null;
        WarehouseMind.LastVisited = shop.InstanceId;
        if (shop.shopType == ShopType.Item) return EControl.Submit;
        if (_turnsLeft == 0) return Click(sight, Find(sight, "Leave"));

        Selectable[] dials = [.. ControlsIn(sight).Where(static control => control.GetComponent<LevelUpgradeItemUI>() != null)];
        if (dials.Length == 0) return null;
        var press = Click(sight, _dial ??= Seat.AnyOf(dials));
        if (press == EControl.Submit) (_dial, _turnsLeft) = (null, _turnsLeft - 1);
        return press;
    }
}
