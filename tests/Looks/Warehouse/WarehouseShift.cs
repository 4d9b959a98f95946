/*
 * Plays the stages of one continuous run, so each step starts from what the earlier ones left: the
 * aisle, for example, shows the levels that TurnDials has set. Beat skips to a room, fells a unit
 * there and pictures the result. Press waits before it holds a key, which gives a room or menu
 * time to be ready. A quick look ends after the shop.
 */
namespace CornerOffice.Looks;

/// <summary>
/// A run through the warehouse: the shop, a shutter that opens when the boss falls, the dials that raise the upgrade levels, the snack
/// bar, an aisle with all levels at 3, and the last boss.
/// </summary>
internal sealed class WarehouseShift : Look
{
    protected override void Play()
    {
        WarehouseRun.Begin(Run);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Picture("The shift begins");
        VisitShop();
        if (IsQuick) return;
        Beat("Wash Bay", "The shutter rolls up", seconds: 1.6f);
        TurnDials();
        HaveSnack();
        WarehouseRun.SkipTo(Run, "Returns Aisle");
        Run(0.6f);
        Picture("An aisle with all dials turned up");
        Beat("Dispatch", "Clocking out", seconds: 2.6f);
    }

    private void VisitShop()
    {
        WarehouseRun.SkipTo(Run, "Staff Shop");
        Press(Key.E, before: 0.6f);
        Run(1);
        Picture("In the shop");
        Press(Key.Space, before: 0);
        Run(1.4f);
        Picture("Wearing it");
        WarehouseRun.SkipTo(Run, TowerRun.Hero().Position.X + 6);
        Run(0.3f);
        Picture("The first aid beside the shop");
        ExperienceUI.Instance.ReceivePromotion(reduceXP: false);
        Run(1);
        Picture("A promotion from a box");
        // Nobody picks an upgrade here, so the menu is closed directly, before the run skips to
        // the next room.
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        Run(1);
    }

    private void TurnDials()
    {
        WarehouseRun.SkipTo(Run, "Site Office");
        Press(Key.E, before: 0.6f);
        Press(Key.Space, before: 1.2f);
        Press(Key.D, before: 0.2f);
        Run(0.4f);
        Picture("At the dials");
        new MenuHands(Stage, MenuDevice.Keyboard).Click("Leave");
        // Sets every kind to 3 directly, whatever the key presses at the desk have changed.
        // LevelOf returns a reference, so the assignment writes to the stored level.
        foreach (var kind in Enum.GetValues<HorizontalLvlObjectType>()) WarehouseRun.Level.LevelOf(kind) = 3;
        Run(1);
    }

    private void HaveSnack()
    {
        WarehouseRun.SkipTo(Run, "Snack Bar");
        WarehouseRun.SkipTo(Run, TowerRun.Hero().Position.X + 1.5f);
        Run(0.7f);
        Picture("At the snack bar");
    }

    private void Beat(string kind, string caption, float seconds)
    {
        var room = WarehouseRun.SkipTo(Run, kind);
        Run(0.3f);
        // Fells only the unit that the search in the room returns, so this suits rooms where that
        // unit is the boss.
        TowerRun.Fell(room.RequireComponentInChildren<Unit>());
        Run(seconds);
        Picture(caption);
    }

    /// <summary>
    /// The wait comes before the key goes down, and the key is then held for 0.1 s. Callers add
    /// their own time afterwards for the effect to show.
    /// </summary>
    private void Press(Key key, float before)
    {
        Run(before);
        Hold(key, 0.1f);
    }
}
