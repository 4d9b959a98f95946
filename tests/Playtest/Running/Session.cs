namespace CornerOffice.Playtest;

/// <summary>
/// One run, from the title to the review and the board. With <see cref="Temper.Monkey"/>, the testers play for a fixed time instead.
/// </summary>
internal sealed class Session : IDisposable
{
    private const float MonkeySeconds = 600;

    private readonly Options _options;
    private readonly Stage _stage;
    private readonly Eyes _eyes = new();
    private readonly Album? _album;
    private readonly LooseCable? _cable;
    private readonly Seat[] _seats;
    private readonly Tester[] _testers;
    private readonly float _start;
    private readonly Diary _diary;
    private readonly Course _course = new();

    public Session(Options options)
    {
        _options = options;
        _stage = new(options.Luck, width: 960, height: 540);
        _start = Time.RealNow;
        _diary = new(options);
        _album = options.TakesPictures ? new(_stage, _diary) : null;
        _cable = options.DropsPads ? new(_stage.Hands) : null;
        _seats = [.. Enumerable.Range(0, options.Players).Select(index => new Seat(index, options, _stage.Hands))];
        _testers = [.. _seats.Select(static seat => new Tester(seat))];
    }

    public RunResult Play()
    {
        try
        {
            StartGame();
            var result = _options.IsCareer ? PlayRunOfCareer() : PlayUntil(IsOver);
            return result with { Course = _course.Number, StepsTakenBack = Physics.World.StepsTakenBack };
        }
        catch (Exception error)
        {
            return Fail(error.ToString());
        }
    }

    public void Dispose()
    {
        _album?.Save(_options.FileOf(".png"));
        _stage.Dispose();
    }

    /// <summary>
    /// Starts the game with a pad for every player but one. If there is only one player, that player has the keyboard with seeds 1 to 4, a
    /// pad with seeds 5 to 8, and so on. So each starting career is played with both.
    /// </summary>
    private void StartGame()
    {
        var pads = _options.Players > 1 ? _options.Players - 1 : (_options.Seed - 1) / Seat.StartingCareers % 2;
        for (var i = 0; i < pads; i++) _stage.Hands.Attach();
        if (_options.IsCareer) Stage.KeepPreferencesIn(Careers.SaveOf(_options));
        Scenes.Load("persistent");
        _stage.Frame();
        if (_options.IsCareer) return;
        PrepareSave(_options);
        SideModes.RaiseBuildings(_options);
        if (_options.Level == LevelInfo.NormalTowerStartup) GarageMind.WriteCompany(_options.Seed);
    }

    public static void PrepareSave(Options options)
    {
        // Monkeys leave the career screen so often that they would repeat the intro for ever.
        if (options.Wins > 0 || options.Temper == Temper.Monkey) Saves.SkipIntro();
        RunCount.Set(options.Level, options.EarlierRuns);
        if (GameSaveDataController.GetLevelData(options.Level) is not { } progress) return;
        for (var i = 0; i < options.Wins; i++) progress.SetRunCompleted();
        progress.SetMinimumWage(options.Wins);
        Purchases.Of(options).ForEach(progress.SetExpansionPurchased);
        GameSaveDataController.Current!.UnlockArchetypesOfOwnedExpansions();
        if (options.Level.archetypes.Count == 0) return;
        options.Level.archetypes.FindAll(career => career.isPromotionUnlock && options.Wins > 0).ForEach(progress.SetArchetypeUnlocked);
        for (var index = 0; index < Seat.MaxPlayers; index++) progress.SetArchetypeUnlocked(Seat.CareerOf(options, index));
    }

    /// <summary>
    /// Plays one run of a save that is played to the credits (<see cref="Options.IsCareer"/>). After the story's ending, the testers also
    /// watch the credits. The game is quit in town, from the pause menu.
    /// </summary>
    private RunResult PlayRunOfCareer()
    {
        var atStart = Progress.Read();
        var run = PlayUntil(IsOver);
        if (run.Outcome != Outcome.Failed && _diary.HasSeenEnding)
            run = RunErrand(Errand.SeeCredits, () => _diary.HasSeenCredits && _eyes.Noticed.Screen == ScreenKind.Town);
        if (run.Outcome != Outcome.Failed) run = RunErrand(Errand.Quit, static () => Application.IsQuitting);
        return run with { ProgressAtStart = atStart, ProgressAtQuit = Progress.Read() };
    }

    private RunResult RunErrand(Errand errand, Func<bool> isDone)
    {
        foreach (var seat in _seats) seat.Errand = errand;
        return PlayUntil(isDone);
    }

    private RunResult PlayUntil(Func<bool> isDone)
    {
        var watchdog = new Watchdog(_stage, _diary);
        while (!isDone())
        {
            if (watchdog.FindFailure() is { } failure) return Fail(failure);
            PlayFrame();
        }
        if (_stage.Errors is [var error, ..]) return Fail($"An error was logged: {error}");
        return _diary.Sum(_diary.Outcome is { } outcome && _options.Temper != Temper.Monkey ? outcome : Outcome.Stopped);
    }

    private void PlayFrame()
    {
        _cable?.Wiggle();
        var now = _eyes.Look();
        foreach (var tester in _testers) tester.Act(_eyes.Noticed);
        _diary.Note(now);
        _course.Note();
        if (_album?.TryTakePicture(now) != true) _stage.Frame();
    }

    private bool IsOver() => _options.Temper == Temper.Monkey
        ? Time.RealNow - _start > MonkeySeconds
        : _diary.Floor > _options.Floors || (_diary.Outcome is not null && !StoryMomentController.PlayingSequence
            && (_eyes.Noticed.Screen is ScreenKind.Town or ScreenKind.Career || GarageMind.Result is not null));

    private RunResult Fail(string failure)
    {
        var picture = _options.FileOf("-failure.png");
        _diary.NoteFailure(failure);
        try
        {
            _stage.SavePicture(picture);
        }
        catch (Exception error)
        {
            picture = $"no picture: {error.Message}";
        }
        return _diary.Sum(Outcome.Failed) with { Failure = $"{failure.Split('\n')[0]} ({picture})" };
    }
}
