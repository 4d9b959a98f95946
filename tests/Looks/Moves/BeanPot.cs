namespace CornerOffice.Looks;

/// <summary>Shows the canteen's pot of beans: as it is offered, as it is eaten, and the move that the hero gets from it.</summary>
internal sealed class BeanPot : Look
{
    public override (int width, int height) Size => (1280, 720);

    protected override void Play()
    {
        var floor = SingleFloor.Enter(Run, "canteen");
        TowerRun.Empty(floor);
        var moves = PlayerManager.Main!.Abilities.PrimaryMoveList!;
        var before = moves.MovesCount;
        TowerRun.Put(TowerRun.Hero(), floor.RequireComponentInChildren<BonusUsable>().Transform.Position.WithZ(0) + new Vector3(-0.7f, 1));
        Run(1.2f);
        Picture("offered");

        Hands.Hold(Key.E);
        Run(0.4f);
        Hands.Release(Key.E);
        if (moves.MovesCount != before + 1) Log.Error("The beans gave no move");
        Picture("eaten");
    }
}
