namespace CornerOffice.Bench;

/// <summary>
/// The longest frame while a promotion deals its cards, as a multiple of the time that this machine needs to draw a fixed picture, the
/// <see cref="Yardstick"/>. The cards grow, and their pictures are drawn again for each size.
/// </summary>
internal sealed class CardsDealt : Benchmark
{
    private const int Promotions = 3;
    private const int FramesUntilDealt = 90;

    public override string Name => "Longest frame as cards are dealt / drawing a fixed picture";
    public override double Limit => 18;

    public override double Measure()
    {
        using var stage = new Stage(width: 1280, height: 720);
        Quality.Level = Quality.PlainLevel;
        BusyTower.Enter(stage, floorIndex: 2);
        stage.DrawFrame();
        using var yardstick = new Yardstick(Graphics.Gl!);
        var fixedPicture = Sorted(() => MillisecondsToDraw(yardstick.Draw), rounds: 50)[0];

        // The first round draws nothing. It only lets the runtime compile the menu's code.
        FindLongestFrame(stage.Frame);
        return Enumerable.Range(0, Promotions).Max(_ => FindLongestFrame(stage.DrawFrame)) / fixedPicture;

        double FindLongestFrame(Action play)
        {
            RunProgress.Current.Promote(takesExperience: true);
            var longest = Sorted(() => MillisecondsToDraw(play), FramesUntilDealt)[^1];
            RunProgress.Current.CountPick(PlayerManager.Main!);
            stage.Run(2);
            return longest;
        }
    }
}
