namespace CornerOffice.Looks;

/// <summary>
/// Shows a promotion in which players mutate a move: first a move with its mutation, then a move that has no further mutation.
/// </summary>
internal sealed class Mutations : ScreenLook
{
    protected override void Play()
    {
        StartGame(TowerRun.SceneName);
        var second = PlayerManager.Main!.Abilities.PrimaryMoveList!.Moves[1];
        while (second.CharacterMovementState!.combinedMove is not null) second.Mutate(hero: null);
        Promotions.Open(3);
        Run(1);
        CheckedPicture("Mutations", UpgradeMenuContoller.Instance);
        if (Take > 1) return;
        new MenuHands(Stage, MenuDevice.Keyboard).Press(EControl.Right);
        Run(0.6f);
        CheckedPicture("No further", UpgradeMenuContoller.Instance);
    }
}
