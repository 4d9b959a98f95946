namespace CornerOffice.Bench;

/// <summary>The time to draw a picture on a machine without a graphics card, compared with the <see cref="Yardstick"/>.</summary>
internal sealed class PlainPicture : Benchmark
{
    private const int Rounds = 200;

    public override string Name => "Plain picture of the tower / drawing a fixed picture";
    public override double Limit => 4;

    /// <summary>
    /// Returns the shortest time of many pictures, divided by the shortest time of the yardstick. Longer times don't count, because they
    /// come from other programs on the same core.
    /// </summary>
    public override double Measure()
    {
        using var stage = new Stage(width: 1280, height: 720);
        Quality.Level = Quality.PlainLevel;
        BusyTower.Enter(stage);
        stage.DrawFrame();
        using var yardstick = new Yardstick(Graphics.Gl!);
        var (picture, fixedPicture) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            picture = Math.Min(picture, MillisecondsToDraw(Graphics.Draw));
            fixedPicture = Math.Min(fixedPicture, MillisecondsToDraw(yardstick.Draw));
        }
        return picture / fixedPicture;
    }
}
