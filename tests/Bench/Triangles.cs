namespace CornerOffice.Bench;

/// <summary>The largest number of triangles in a frame on the way up the tower, at the best quality and with shadows.</summary>
internal sealed class Triangles : Benchmark
{
    public override string Name => "Triangles in a frame of the tower, millions";
    public override double Limit => 0.4;

    public override double Measure()
    {
        using var stage = new Stage();
        BusyTower.Enter(stage, floorIndex: 2);
        var most = 0;
        for (var floor = 2; floor < TowerRun.Floors.Count; floor++)
        {
            BusyTower.GoTo(stage, floor);
            stage.Run(1);
            stage.DrawFrame();
            most = Math.Max(most, Graphics.Triangles);
        }
        return most / 1e6;
    }
}
