namespace CornerOffice.Playtest;

/// <summary>
/// Plays whole runs and sums them up. A process holds one run of the game at a time, so it starts itself once for each seed.
/// </summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (arguments is [AllModes.Command, .. var rest] && Options.Parse(rest) is { } ofAll) return AllModes.Play(ofAll, rest) ? 0 : 1;
        if (arguments is [SoakOptions.Command, .. var wishes] && SoakOptions.Parse(wishes) is { } soak) return Soak.Play(soak) ? 0 : 1;
        if (Options.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(Options.Usage);
            Console.Error.WriteLine(SoakOptions.Usage);
            return 2;
        }
        if (options.IsWorker)
        {
            Workers.Serve(options);
            return 0;
        }

        Console.WriteLine(Report.Heading);
        var results = Workers.PlayAll(options, arguments, result => Console.WriteLine(Report.Line(result)));
        foreach (var line in Report.Sums(results)) Console.WriteLine(line);
        return results.Exists(static result => result.Outcome == Outcome.Failed) ? 1 : 0;
    }
}
