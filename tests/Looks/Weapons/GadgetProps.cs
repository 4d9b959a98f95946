namespace CornerOffice.Looks;

/// <summary>Shows a magnet that stops the staff's shots in the air, and a bottle that the guns of the laboratory can move.</summary>
internal sealed class GadgetProps : Look
{
    public override (int width, int height) Size => (960, 540);

    protected override void Play()
    {
        TowerRun.Begin(Run);
        var first = FloorTour.Plan([FloorTour.KindOf("stationery"), FloorTour.KindOf("checkpoint")]);
        foreach (var (index, x) in ((int, float)[])[(first, 4.5f), (first + 1, 2.2f)])
        {
            var floor = FloorTour.GoTo(Run, index);
            PlayerManager.Instance.MakePlayersInvulnerable(true);
            TowerRun.Put(TowerRun.Hero(), new(x, floor.Bottom));
            Run(IsQuick ? 0.5f : 3);
            Picture(floor.Name);
        }
    }
}
