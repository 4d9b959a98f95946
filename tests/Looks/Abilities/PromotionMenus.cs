/*
 * Opens several promotions in one game and photographs the menu of each. Open replaces whatever
 * menu is showing, and Show waits before it takes a checked picture.
 */
using CornerOffice.Tests;

namespace CornerOffice.Looks;

/// <summary>The cards of a promotion: moves, the same after a pick, mutations, passives and a bonus.</summary>
internal sealed class PromotionMenus : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        Open(promotion: 1);
        hands.Press(EControl.Right);
        Show("Moves");
        hands.Press(EControl.Submit);
        Run(0.15f);
        Picture("Picked");

        Open(promotion: 3);
        hands.Press(EControl.Right);
        Show("Mutations");
        Open(promotion: 4);
        Show("Passives");
        if (Players > 1) return;
        // The health is lowered before the menu opens, because the cards on offer depend on it.
        TowerRun.Hero().Health.SetCurrentHealth(3);
        Open(promotion: 6);
        Show("A bonus for the hurt");
    }

    private void Open(int promotion)
    {
        // The mutations and passives are left without a pick, so their menus are still open when
        // the next promotion comes.
        UpgradeMenuContoller.Instance.CloseUpgradeMenus();
        Promotions.Open(promotion);
        Run(0.7f);
    }

    private void Show(string caption)
    {
        Run(0.6f);
        CheckedPicture(caption, UpgradeMenuContoller.Instance);
    }
}
