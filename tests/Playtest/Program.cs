/*
 * The first argument can select a special command, which takes over the whole process. Otherwise
 * the arguments describe ordinary runs: a worker serves its part and exits, while the parent
 * collects the results, prints each one and then the sums. The exit code is 0 for success, 1 for a
 * failed or differing run, and 2 for arguments that can't be parsed.
 */
namespace CornerOffice.Playtest;

/// <summary>
/// Plays whole runs, and prints a summary. A process can hold only one run of the game at a time, so the program starts itself once for
/// each run.
/// </summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        if (arguments is [AllModes.Command, .. var rest] && Options.Parse(rest) is { } ofAll) return AllModes.Play(ofAll, rest) ? 0 : 1;
        if (arguments is [SoakOptions.Command, .. var wishes] && SoakOptions.Parse(wishes) is { } soak)
            return Soaks.Play(soak, arguments) ? 0 : 1;
        if (arguments is [Trials.Command, .. var words] && Options.Parse(words) is { } ofTrials)
            return Trials.Play(ofTrials, arguments) ? 0 : 1;
        if (Options.Parse(arguments) is not { } options)
        {
            Console.Error.WriteLine(Options.Usage);
            Console.Error.WriteLine(SoakOptions.Usage);
            return 2;
        }
        // A worker leaves before the heading is printed, so the report comes from the parent
        // alone.
        if (options.IsWorker)
        {
            Workers.Serve(options);
            return 0;
        }

        Console.WriteLine(Report.Heading);
        var results = options.IsCareer ? Careers.PlayAll(options, arguments, Print) : Workers.PlayAll(options, arguments, Print);
        if (options.Mode == "tower" && results.Count > 1)
            foreach (var line in ArsenalReport.Lines(results)) Console.WriteLine(line);
        foreach (var line in Report.Sums(results)) Console.WriteLine(line);
        if (options.IsCareer)
            foreach (var save in results.GroupBy(static result => result.Seed)) Console.WriteLine(Careers.Sum(save));
        var isAlike = true;
        // Chunking relies on the repeated plays of one run being next to each other in the
        // results. With Times at 3, results 0 to 2 are compared, then 3 to 5. With 1, nothing can
        // differ.
        foreach (var plays in results.Chunk(options.Times).Where(static plays => plays.DistinctBy(static play => play.Course).Count() > 1))
        {
            isAlike = false;
            Console.WriteLine($"DIFFERENT: seed {plays[0].Seed} after {plays[0].Wins} wins did not go the same way in each play");
        }
        return isAlike && !results.Exists(static result => result.Outcome == Outcome.Failed) ? 0 : 1;
    }

    private static void Print(RunResult result) => Console.WriteLine(Report.Line(result));
}
