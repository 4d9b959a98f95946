namespace CornerOffice.Playtest;

/// <summary>One seed: from the title through a run, its review and the board. Monkeys play on until their time is over.</summary>
internal sealed class Session : IDisposable
{
    private const float MonkeySeconds = 600;

    private readonly Options _options;
    private readonly Stage _stage;
    private readonly Eyes _eyes = new();
    private readonly Diary _diary = new();
    private readonly Watchdog _watchdog;
    private readonly Album? _album;
    private readonly Tester[] _testers;
    private readonly float _start;

    public Session(Options options)
    {
        _options = options;
        _stage = new(options.Seed, width: 960, height: 540);
        _start = Time.RealNow;
        _watchdog = new(_stage, _diary);
        _album = options.TakesPictures ? new(_stage, _diary) : null;
        _testers = [.. Enumerable.Range(0, options.Players).Select(index => new Tester(new(index, options, _stage.Hands)))];
    }

    public RunResult Play()
    {
        try
        {
            StartGame();
            while (!IsOver())
                if (PlayFrame() is { } failure) return Fail(failure);
            return _diary.Sum(_options.Seed, _options.Temper == Temper.Monkey ? Outcome.Stopped : _diary.Outcome!.Value);
        }
        catch (Exception error)
        {
            return Fail(error.ToString());
        }
    }

    public void Dispose()
    {
        _album?.Save(_options.FileOf(_options.Seed, ".png"));
        _stage.Dispose();
    }

    /// <summary>There is a pad for all but one; somebody alone has one in every other round of the careers.</summary>
    private void StartGame()
    {
        var pads = _options.Players > 1 ? _options.Players - 1 : (_options.Seed - 1) / Seat.Careers.Length % 2;
        for (var i = 0; i < pads; i++) _stage.Hands.Attach();
        Scenes.Load("persistent");
        _stage.Frame();

        // Monkeys back out of the careers so often that they would go round the intro for ever.
        if (_options.Wins > 0 || _options.Temper == Temper.Monkey) Saves.SkipIntro();
        for (var i = 0; i < _options.Wins; i++) GameSaveDataController.GetLevelData(_options.Level)!.SetRunCompleted();
        foreach (var expansion in _options.Level.expansions.Where(expansion => _options.OwnsExpansions && !expansion.isGameModeExpansion))
            GameSaveDataController.GetLevelData(_options.Level)!.SetExpansionPurchased(expansion);
    }

    /// <summary>Answers what is wrong after it.</summary>
    private string? PlayFrame()
    {
        var now = _eyes.Look();
        foreach (var tester in _testers) tester.Act(_eyes.Noticed);
        _diary.Note(now);
        if (_album?.TryTakePicture(now) != true) _stage.Frame();
        return _watchdog.FindFailure();
    }

    private bool IsOver() => _options.Temper == Temper.Monkey
        ? Time.RealNow - _start > MonkeySeconds
        : _diary.Outcome is not null && !StoryMomentController.PlayingSequence
            && _eyes.Noticed.Screen is ScreenKind.Town or ScreenKind.Career;

    private RunResult Fail(string failure)
    {
        var picture = _options.FileOf(_options.Seed, "-failure.png");
        _diary.NoteFailure(failure);
        _stage.SavePicture(picture);
        return _diary.Sum(_options.Seed, Outcome.Failed) with { Failure = $"{failure.Split('\n')[0]} ({picture})" };
    }
}
