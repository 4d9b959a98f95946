using CornerOffice.Tests;

namespace CornerOffice.Looks;

/// <summary>Three moves to pick from; for a hurt player alone, a bonus in place of the first. Of four players, one has picked.</summary>
internal sealed class MoveOffers : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        TowerRun.Hero().Health.SetCurrentHealth(1);
        Promotions.Open(6);
        Run(0.7f);
        var hands = new MenuHands(Stage, MenuDevice.Keyboard);
        hands.Press(EControl.Right);
        Run(0.5f);
        CheckedPicture("Moves", UpgradeMenuContoller.Instance);
        if (Players == 1) return;
        hands.Press(EControl.Submit);
        Run(0.6f);
        CheckedPicture("Picked", UpgradeMenuContoller.Instance);
    }
}
