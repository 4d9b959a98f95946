namespace CornerOffice.Bench;

/// <summary>Staff who wait on the floors above and below.</summary>
internal sealed class FrozenFigures : Benchmark
{
    public override string Name => "Idle tower / without its frozen figures";
    public override double Limit => 1.15;

    public override double Measure()
    {
        using var stage = new Stage();
        var middle = BusyTower.Enter(stage);
        TowerRun.Empty(middle);
        stage.Run(10);
        var frozen = Scenes.FindAll<CharacterPhysics>().Where(figure => figure.IsFrozen).ToList();
        if (frozen.Count < 10) throw new InvalidOperationException($"Only {frozen.Count} figures are frozen");

        var withThem = MedianFrame(stage, frames: 301);
        foreach (var figure in frozen) figure.GameObject.SetActive(false);
        return withThem / MedianFrame(stage, frames: 301);
    }
}
