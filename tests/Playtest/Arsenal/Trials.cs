using System.Text.Json;

namespace CornerOffice.Playtest;

/// <summary>
/// Puts each career, move, mutation and passive through the same short fight. Each worker process plays all of them with one seed.
/// </summary>
internal static class Trials
{
    public const string Command = "trials";

    /// <summary>Plays the trials, and returns false if one has failed. Outliers are only listed.</summary>
    public static bool Play(Options options, string[] arguments)
    {
        if (options.IsWorker)
        {
            Serve(options);
            return true;
        }
        var results = options.ForEachSave().AsParallel().WithDegreeOfParallelism(options.Jobs)
            .SelectMany(seed => Ask(seed, arguments)).ToList();
        var unknown = Array.FindAll(options.Only, word => !results.Exists(result => word == result.Kind || word == result.Name));
        results.AddRange(unknown.Select(static word => new TrialResult(Command, word) { Failure = "Nothing of this name was tried" }));
        foreach (var line in TrialReport.Lines(results)) Console.WriteLine(line);
        return results.TrueForAll(static result => result.Failure is null);
    }

    private static List<TrialResult> Ask(Options options, string[] arguments) =>
        Workers.Run(options, arguments, out var answer) is not 0 and var code
            ? [new(Command, $"Seed {options.Seed}") { Failure = $"The process ended with code {code}" }]
            : JsonSerializer.Deserialize<List<TrialResult>>(answer)!;

    private static void Serve(Options options)
    {
        Console.WriteLine(JsonSerializer.Serialize(Choose(options.Only).ConvertAll(loadout =>
        {
            using var trial = new Trial(loadout, options);
            return trial.Play();
        })));
    }

    /// <summary>Returns the chosen loadouts, and the plain ones that they are compared with.</summary>
    private static List<Loadout> Choose(string[] words)
    {
        using var stage = new Stage();
        var chosen = Loadout.ListAll().FindAll(one => words.Length == 0 || words.Contains(one.Kind) || words.Contains(one.Name));
        return [.. chosen.Select(static one => one.Baseline).OfType<Loadout>().DistinctBy(static plain => plain.Name), .. chosen];
    }
}
