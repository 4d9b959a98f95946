namespace CornerOffice.Bench;

/// <summary>Measures something that must stay fast or small. <c>./bench</c> finds every derived class.</summary>
internal abstract class Benchmark
{
    private const int Rounds = 9;

    /// <summary>What is measured, with its unit.</summary>
    public abstract string Name { get; }

    /// <summary>The highest value that is still acceptable.</summary>
    public abstract double Limit { get; }

    public abstract double Measure();

    /// <summary>Returns the median of several rounds, since other programs use the machine, too.</summary>
    protected static double Median(Func<double> measure, int rounds = Rounds) => Sorted(measure, rounds)[rounds / 2];

    protected static double[] Sorted(Func<double> measure, int rounds) => [.. Enumerable.Range(0, rounds).Select(_ => measure()).Order()];

    /// <summary>
    /// Measures the same frames several times, and returns the median time of each. Other programs can slow down any frame, but hardly the
    /// same one in most rounds.
    /// </summary>
    protected static double[] MedianOfEach(IReadOnlyList<double[]> rounds) =>
        [.. rounds[0].Select((_, frame) => rounds.Select(round => round[frame]).Order().ElementAt(rounds.Count / 2))];

    protected static double MedianFrame(Stage stage, int frames = 121) => Median(() => Milliseconds(() => stage.Frame()), frames);

    protected static double Milliseconds(Action work)
    {
        var start = ThreadClock.Milliseconds;
        work();
        return ThreadClock.Milliseconds - start;
    }

    /// <summary>Returns the processor time that this thread needs to draw everything that the callback asks for, in milliseconds.</summary>
    protected static double MillisecondsToDraw(Action draw) => Milliseconds(() =>
    {
        draw();
        Graphics.Gl!.Finish();
    });
}
