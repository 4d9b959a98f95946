namespace CornerOffice.Bench;

/// <summary>Cards grow as a promotion deals them, and their pictures are drawn anew at each size.</summary>
internal sealed class CardsDealt : Benchmark
{
    private const int Promotions = 3;
    private const int FramesUntilDealt = 90;

    public override string Name => "Longest frame as cards are dealt / a yardstick";
    public override double Limit => 18;

    public override double Measure()
    {
        using var stage = new Stage(width: 1280, height: 720);
        Quality.Level = Quality.PlainLevel;
        BusyTower.Enter(stage, floorIndex: 2);
        stage.DrawFrame();
        using var yardstick = new Yardstick(Graphics.Gl!);
        var fixedPicture = Sorted(() => MillisecondsToDraw(yardstick.Draw), rounds: 50)[0];

        // The runtime compiles the menu while nothing is drawn yet.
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
