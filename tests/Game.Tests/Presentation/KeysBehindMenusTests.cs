/*
 * Drives the tower's hero with simulated keys, lays the pause menu or a promotion over it, and
 * checks that presses meant for the menu, or made just before it opens, don't move the hero. Each
 * test begins a run, brings the hero into a known state, opens and closes the menu, and then lets
 * time pass so that a leaked press would show.
 */
namespace CornerOffice.Tests.Presentation;

/// <summary>Tests that keys which are pressed in a menu, or just before it opens, don't affect the hero behind it.</summary>
public sealed class KeysBehindMenusTests : TowerTest
{
    private static CharacterMovement Hero => TowerRun.Hero();

    [Theory]
    [InlineData("pause")]
    [InlineData("promotion")]
    public void AHeroStaysOnItsLedgeWhileSomebodyGoesDownInAMenu(string menu)
    {
        Begin();
        Figures.Build(new(Hero.Position.X + 3.8f, TowerRun.Floors[0].Bottom + 2.5f), new(5, 0.3f, 2));
        Stage.Hands.Hold(Key.Space);
        Stage.Run(0.2f);
        Stage.Hands.Hold(Key.D);
        // Space and D stay down until the hands stick. They are released afterwards, so the next
        // 1.5 seconds show that the hero hangs there without any key.
        Stage.WaitFor(static () => Hero.HandsAreSticking(), 1);
        Stage.Hands.Release(Key.Space);
        Stage.Hands.Release(Key.D);
        Stage.Run(1.5f);
        Assert.IsType<LedgeGrappleMovementState>(Hero.CurrentMovementState);

        if (menu == "pause") PauseMenu.Instance.TogglePauseMenu();
        else Open(1);
        for (var press = 0; press < 5; press++)
        {
            Stage.Hands.Hold(Key.S);
            Stage.Run(0.15f);
            Stage.Hands.Release(Key.S);
            Stage.Run(0.05f);
        }
        // The last tap comes one frame before the menu closes, when a press is most likely to slip
        // through to the hero.
        Stage.Hands.Tap(Key.S);
        Stage.Frame();
        if (menu == "pause") PauseMenu.Instance.TogglePauseMenu();
        else Submit(Main);
        Stage.Run(2);
        Assert.IsType<LedgeGrappleMovementState>(Hero.CurrentMovementState);

        // The same key, held outside a menu, makes the hero let go. Without this check, the test
        // would also pass if S did nothing on a ledge.
        Stage.Hands.Hold(Key.S);
        Stage.Run(0.5f);
        Assert.IsNotType<LedgeGrappleMovementState>(Hero.CurrentMovementState);
    }

    [Theory]
    [InlineData("pause")]
    [InlineData("promotion")]
    public void PressesFromBeforeAMenuAreForgottenWhenItCloses(string menu)
    {
        Begin();
        Hero.ForceFacingDirection(1);
        Stage.Hands.Tap(Key.J);
        Stage.Run(0.1f);
        // This is read once the first J has taken effect, so a second J that got through would
        // change it. A leaked A would turn the hero away from direction 1.
        var next = Hero.PrimaryMoveIndex;
        Stage.Hands.Tap(Key.A);
        Stage.Hands.Tap(Key.J);
        if (menu == "pause") PauseMenu.Instance.TogglePauseMenu();
        else Open(1);
        Stage.Run(1);
        if (menu == "pause") PauseMenu.Instance.TogglePauseMenu();
        else Submit(Main);
        Stage.Run(2);
        Assert.Equal((1, next), (Hero.FacingDirection, Hero.PrimaryMoveIndex));
    }

    /// <summary>
    /// Space chooses a card, but also makes heroes jump. The first promotion offers moves, the third a mutation, and the fourth passives.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public void ThePressThatPicksACardDoesNotMakeTheHeroJump(int promotion)
    {
        Begin();
        Main.Abilities.PrimaryMoveList!.AddMove(Assets.Find<CharacterMovementState>("Leapfrog")!);
        MoveUIManager.Instance.ResetSinglePlayersMoveListUI(Main, startWithMoveUIPaused: false);
        Open(promotion);
        Assert.Equal(promotion == 3, MutateManager.Instance.isMutation);
        Stage.Hands.Hold(Key.Space);
        Stage.Run(0.15f);
        Stage.Hands.Release(Key.Space);
        var highest = 0f;
        // A jump is short, so the speed is sampled every 0.02 seconds and its peak is kept. A
        // single reading at the end would miss it.
        for (var time = 0f; time < 3; time += 0.02f)
        {
            Stage.Run(0.02f);
            highest = MathF.Max(highest, Hero.Torso.Velocity.Y);
        }
        Assert.False(UpgradeMenuContoller.IsOpen);
        Assert.InRange(highest, 0, 1);
    }
}
