/*
 * Divides the drawing time with every floor switched on by the time with only the floors in the
 * picture.
 */
namespace CornerOffice.Bench;

/// <summary>The cost of drawing floors that the camera doesn't see, which must be almost nothing.</summary>
internal sealed class UnseenFloors : Benchmark
{
    public override string Name => "Drawing: all floors / those in the picture";
    public override double Limit => 1.3;

    public override double Measure()
    {
        using var stage = new Stage(width: 640, height: 360);
        BusyTower.Enter(stage);
        var withAll = MeasureDrawing(stage);
        // Nothing switches the floors on again, so the measurement with all of them has to come
        // first.
        foreach (var floor in TowerRun.Floors) floor.GameObject.SetActive(IsInPicture(floor));
        return withAll / MeasureDrawing(stage);
    }

    private static double MeasureDrawing(Stage stage)
    {
        for (var i = 0; i < 40; i++) stage.DrawFrame();
        return Median(() => Milliseconds(Graphics.Draw), rounds: 41);
    }

    /// <summary>
    /// The picture reaches from 0 at its lower edge to 1 at its upper one. A floor that is partly
    /// visible counts.
    /// </summary>
    private static bool IsInPicture(FloorHolder floor) =>
        Camera.Main!.WorldToViewportPoint(Vector3.Up * floor.Bottom).Y < 1 &&
        Camera.Main.WorldToViewportPoint(Vector3.Up * (floor.Bottom + floor.height)).Y > 0;
}
