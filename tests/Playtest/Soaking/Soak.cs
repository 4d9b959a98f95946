using System.Runtime.CompilerServices;

namespace CornerOffice.Playtest;

/// <summary>
/// One long run of the game, in which monkeys, who press buttons at random, visit one place after another. At each return to town,
/// everything in memory is counted. After a failure the soak continues from town, so that it can find several.
/// </summary>
internal sealed class Soak(SoakOptions options, Stage stage, TextWriter report)
{
    private const int MaxTries = 4;
    private const int TitleWidth = 18;

    private readonly System.Random _dice = new(options.Seed);
    private readonly Coverage _coverage = new();
    private readonly Growth _growth = new();
    private readonly List<string> _failures = [];
    private readonly float _start = Time.RealNow;

    /// <summary>Where the counts go. If several soaks are played at once, only their failures are printed.</summary>
    private readonly TextWriter _table = options.IsWorker ? Console.Out : report;

    public static DisplayMode ScreenMode => new(Width: 640, Height: 360, RefreshRate: 60);

    private float Minutes => (Time.RealNow - _start) / 60;

    /// <summary>
    /// Plays a soak, and returns false if something failed or memory leaked. The logs of the game and the diaries go into a file.
    /// </summary>
    public static bool Play(SoakOptions options)
    {
        var report = Console.Out;
        using var diary = Workers.WriteConsoleTo(options.FileOf(".txt"));
        using var stage = new Stage(options.Seed, ScreenMode.Width, ScreenMode.Height);
        stage.SystemLanguage = options.Language;
        return new Soak(options, stage, report).Play();
    }

    private bool Play()
    {
        // All content is loaded first. If it were loaded when it is first needed, it would look like a leak.
        _failures.AddRange(Assets.Check());
        foreach (var clip in Assets.All<AnimationClip>()) PrepareTracks(clip);
        Quality.Level = Quality.PlainLevel;
        Scenes.Load("persistent");
        stage.Frame();

        Print("minute  back from", Growth.Heading);
        Try(options.Round[0], static visit => visit.GoToTown());
        foreach (var place in Itinerary().TakeWhile(_ => Minutes < options.Minutes)) SendTo(place);
        return SumUp();
    }

    /// <summary>Makes the tracks of a clip, which it would otherwise make when it first moves a bone.</summary>
    private static void PrepareTracks(AnimationClip clip)
    {
        foreach (var pose in clip.poses.Values.Append(clip.stance).OfType<Pose>())
            foreach (var bone in pose.bones.Keys)
                foreach (var name in new[] { bone, $"Left{bone}", $"Right{bone}" }) clip.TrackOf(BoneNames.NumberOf(name));
    }

    private IEnumerable<Destination> Itinerary()
    {
        var round = Array.FindAll(options.Round, place => place.Name != SideModes.Arena || options.Players > 1);
        while (true)
            foreach (var place in round.OrderBy(_ => _dice.Next())) yield return place;
    }

    /// <summary>Visits a place. If the monkeys come back to town early, they are sent to the place again.</summary>
    private void SendTo(Destination place)
    {
        var secondsLeft = place.Seconds;
        for (var tries = 0; tries < MaxTries && secondsLeft > Visit.RestlessSeconds; tries++)
        {
            if (!Try(place, visit => secondsLeft -= visit.Play(secondsLeft, isAgain: tries > 0))) return;
            Count(place);
        }
    }

    /// <summary>
    /// Plays a visit, and returns false if it failed. This must not be inlined: the memory is counted afterwards, when no variable refers
    /// to the visit any more.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private bool Try(Destination place, Action<Visit> play)
    {
        Console.WriteLine($"==== Minute {Minutes:0.0}, after {Environment.CpuUsage.TotalTime.TotalSeconds:0} s of processor: {place.Name}");
        var visit = new Visit(stage, place, options.Players, _dice.Next(1, 1_000_000), _coverage);
        try
        {
            play(visit);
            return true;
        }
        catch (Exception error)
        {
            visit.Abandon(error.ToString());
            Fail(place, error.Message.Split('\n')[0]);
            return false;
        }
    }

    private void Fail(Destination place, string failure)
    {
        var picture = options.FileOf($"-failure-{_failures.Count + 1}.png");
        _failures.Add($"Seed {options.Seed}, minute {Minutes:0.0}, {place.Name}, in {Scenes.Active.Name}: {failure} ({picture})");
        report.WriteLine($"FAILED: {_failures[^1]}");
        stage.SavePicture(picture);
        SceneController.LoadScene("town", restartPersistentScenes: true);
        stage.Run(1);
        stage.TakeErrors();
    }

    private void Count(Destination place)
    {
        var census = Census.Take();
        _growth.Add(census, isEarly: Minutes < options.Minutes / 2f);
        Print($"{Minutes,6:0.0}  {place.Name}", Growth.Line(census.Values));
    }

    private bool SumUp()
    {
        Print("", "");
        foreach (var (title, line) in _growth.Sums()) Print(title.PadLeft(TitleWidth), line);
        _table.WriteLine(_coverage);
        if (!_growth.HasEnoughReturns) _table.WriteLine($"Leaks were not looked for: that takes {Growth.FewestReturns} returns to town");
        foreach (var kind in _growth.NameGrownKinds()) Console.WriteLine(kind);
        _failures.AddRange(_growth.FindFailures());
        _failures.ForEach(report.WriteLine);
        report.WriteLine(_failures.Count == 0
            ? $"Seed {options.Seed}: nothing failed in {Minutes:0} minutes"
            : $"Seed {options.Seed} FAILED: {_failures.Count} times in {Minutes:0} minutes; see {options.FileOf(".txt")}");
        return _failures.Count == 0;
    }

    private void Print(string title, string line) => _table.WriteLine($"{title,-TitleWidth}{line}");
}
