using System.Diagnostics;

namespace CornerOffice.Bench;

/// <summary>Something that must stay fast. Derive a class, and <c>./bench</c> finds it.</summary>
internal abstract class Benchmark
{
    private const int Rounds = 9;

    /// <summary>What is measured, with its unit.</summary>
    public abstract string Name { get; }

    /// <summary>More than this is too slow.</summary>
    public abstract double Limit { get; }

    public abstract double Measure();

    /// <summary>The median of several rounds, as others use the machine too.</summary>
    protected static double Median(Func<double> measure)
    {
        var rounds = new double[Rounds];
        for (var round = 0; round < Rounds; round++) rounds[round] = measure();
        Array.Sort(rounds);
        return rounds[Rounds / 2];
    }

    protected static double Milliseconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
