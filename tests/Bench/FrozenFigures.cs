namespace CornerOffice.Bench;

/// <summary>The cost of staff who wait on the floors above and below.</summary>
internal sealed class FrozenFigures : Benchmark
{
    private const int Visits = 6;
    private const int Frames = 301;

    public override string Name => "Idle tower / without its frozen figures";
    public override double Limit => 1.15;

    /// <summary>
    /// Returns the median time of a frame with the frozen figures, divided by that without them. The tower is entered several times, and
    /// plays the same frames each time. Only the fastest time of each frame counts: other programs on the same core can slow a frame down,
    /// and the first time, the runtime is still optimising. With an average, whatever is measured first would look slower.
    /// </summary>
    public override double Measure()
    {
        var (withThem, without) = (new double[Frames], new double[Frames]);
        Array.Fill(withThem, double.MaxValue);
        Array.Fill(without, double.MaxValue);
        for (var i = 0; i < Visits; i++) Visit(withThem, without);
        return MiddleOf(withThem) / MiddleOf(without);
    }

    private static double MiddleOf(double[] frames) => frames.Order().ElementAt(Frames / 2);

    private static void Visit(double[] withThem, double[] without)
    {
        using var stage = new Stage();
        var middle = BusyTower.Enter(stage);
        TowerRun.Empty(middle);
        stage.Run(10);
        var frozen = Scenes.FindAll<CharacterPhysics>().Where(figure => figure.IsFrozen).ToList();
        if (frozen.Count < 10) throw new InvalidOperationException($"Only {frozen.Count} figures are frozen");

        KeepQuickest(withThem, stage);
        foreach (var figure in frozen) figure.GameObject.SetActive(false);
        KeepQuickest(without, stage);
    }

    private static void KeepQuickest(double[] quickest, Stage stage)
    {
        for (var i = 0; i < quickest.Length; i++) quickest[i] = Math.Min(quickest[i], Milliseconds(() => stage.Frame()));
    }
}
