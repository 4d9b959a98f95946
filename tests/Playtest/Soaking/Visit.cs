namespace CornerOffice.Playtest;

/// <summary>
/// Takes the monkeys, testers who press buttons at random, from town to one place and back. Each monkey acts as a <see cref="Guest"/>.
/// Throws an exception if there is a failure.
/// </summary>
internal sealed class Visit
{
    /// <summary>Seconds at the end of a stay in which the monkeys may also leave the place.</summary>
    public const float RestlessSeconds = 12;

    private const float RandomInputInTownSeconds = 3;
    private const float DefeatSeconds = 45;
    private const float LongestWaySeconds = 150;

    /// <summary>Seconds in town for which guests may come and leave. After that, those who are there go without the others.</summary>
    private const float SecondsUntilPartySets = 20;

    private const float WelcomeAfterSeconds = 1.8f;
    private const float SettlingSeconds = 2.5f;

    /// <summary>Seconds in town within which the <see cref="Interrupter"/> may still pause the game.</summary>
    private const float LastInterruptionSeconds = 1.5f;

    private const int FramesBetweenPictures = 60;
    private const float ChanceOfHitch = 0.002f;
    private const float LongestHitchSeconds = 0.5f;

    private static readonly int[] _frameRates = [24, 30, 60, 60, 60, 144];

    private readonly Stage _stage;
    private readonly Destination _place;
    private readonly Options _options;
    private readonly Eyes _eyes = new();
    private readonly Diary _diary;
    private readonly Seat[] _seats;
    private readonly Guest[] _guests;
    private readonly Roster _roster;
    private readonly Supervisor _supervisor;
    private readonly Interrupter _interrupter;
    private readonly Meddler _meddler;
    private readonly Usher _usher;
    private readonly Coverage _coverage;
    private readonly System.Random _dice;
    private readonly bool _startsAtOnce;
    private readonly float _frameSeconds;
    private Scene? _welcomedIn;
    private float _partySetsAt = float.PositiveInfinity;
    private (ScreenKind, Scene, bool) _page;

    public Visit(Stage stage, Destination place, int players, int seed, Coverage coverage)
    {
        (_stage, _place, _coverage) = (stage, place, coverage);
        var dice = _dice = new(seed);
        _startsAtOnce = dice.Next(4) == 0;
        _frameSeconds = 1f / _frameRates[dice.Next(_frameRates.Length)];
        var isFresh = place.Name == Destination.Intro;
        string[] save = ["--wins", $"{dice.Next(5)}", .. dice.Next(2) == 0 ? ["--expansions"] : Array.Empty<string>()];
        string[] monkeys = ["--players", $"{players}", "--temper", "monkey", "--seed", $"{seed}"];
        _options = Options.Parse([place.Mode, .. monkeys, .. isFresh ? [] : save])!;
        _diary = new(_options);
        _seats = [.. Enumerable.Range(0, Seat.MaxPlayers).Select(TakeSeat)];
        _guests = Array.ConvertAll(_seats, seat => new Guest(seat, place));
        _roster = new(_guests, dice);
        _supervisor = new(stage, _diary, _roster);
        _interrupter = new(stage, _guests, dice);
        _meddler = new(stage.Hands, dice);
        _usher = new(dice, seconds => Play(Conduct.Resting, seconds));
    }

    private static bool IsInTown => Scenes.Active.Name == "town";

    /// <summary>
    /// Whether the monkeys must not play yet. In a level, they wait until <see cref="Usher.Welcome"/> has prepared the heroes, except in
    /// visits that start at once. In a menu, they wait for a moment after it has opened. Otherwise, they would leave it before they have
    /// noticed where they are.
    /// </summary>
    private bool IsTooEarly => LevelManager.LevelIsLoaded
        ? Scenes.Active != _welcomedIn && !_startsAtOnce
        : Time.SinceSceneLoad < 2 * Eyes.ReactionSeconds;

    /// <summary>Visits the place, and returns the seconds that the monkeys stayed. They may come back to town early.</summary>
    /// <param name="isAgain">Whether the monkeys were already sent to this place, and came back early.</param>
    public float Play(float seconds, bool isAgain)
    {
        // The intro leads back to town, and continues from there. So monkeys who are sent to the intro again keep their save.
        if (!isAgain || _place.Name != Destination.Intro) _usher.PrepareSave(_place, _options);
        // The buildings of the new save appear only when the town is loaded again.
        if (Scenes.FindAll<ModeSelect>().All(building => building.GameMode != _options.Level)) SceneController.LoadScene("town");
        Play(Conduct.Staying, RandomInputInTownSeconds);
        if (_place.Name == Destination.Title) SceneController.LoadQuitScene();
        _partySetsAt = Time.RealNow + SecondsUntilPartySets;
        Reach(Conduct.Arriving, static () => !IsInTown && Scenes.Loaded.Count > 1, "The way in");
        _partySetsAt = float.PositiveInfinity;
        var start = Time.RealNow;
        Stay(seconds);
        var stayed = Time.RealNow - start;
        GoToTown();
        return stayed;
    }

    /// <summary>Brings the monkeys back to town. At the end all heroes stand there, and nothing moves.</summary>
    public void GoToTown()
    {
        Reach(Conduct.Leaving, () => IsInTown, "The way back to town");
        _roster.CallEverybodyBack();
        foreach (var seat in _seats) seat.PartyLimit = null;
        while (Gamepad.Attached.Count < Math.Max(1, _options.Players - 1)) _stage.Hands.Attach();
        // The settings may have changed the resolution, and a higher one takes more memory.
        Screen.SetMode(Soak.ScreenMode, fullScreen: false);
        Play(Conduct.Resting, LastInterruptionSeconds);
        var wereTooMany = PlayerManager.PlayerCount > _options.Players;
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(_options.Players, autoSpawnVontel: true);
        if (wereTooMany) SceneController.LoadScene("town");
        Reach(Conduct.Resting, static () => !StoryMomentController.PlayingSequence && !PauseMenu.IsPaused, "The town's story");
        if (JoyManager.instance != null) _guests[0].TakeUpController();
        Play(Conduct.Resting, SettlingSeconds);
        if (Time.Scale != 1) throw new InvalidOperationException($"Time runs at {Time.Scale} in town");
    }

    /// <summary>Ends the visit after a failure: writes down the state of each player, and releases all controls.</summary>
    public void Abandon(string failure)
    {
        _diary.NoteFailure(failure);
        foreach (var player in PlayerManager.AllPlayers) Console.WriteLine(Describe(player));
        Console.WriteLine($"Time runs at {Time.Scale}; selected is {EventSystem.Selected}");
        foreach (var guest in _guests) guest.LetGo();
        _meddler.Act(_eyes.Noticed, Conduct.Resting, hasOnlyMouse: false);
    }

    private Seat TakeSeat(int index) =>
        new(index, _options, _stage.Hands)
        {
            Errand = _place.Name == Destination.Credits ? Errand.SeeCredits : default,
            FindLeader = () => _roster.Leader,
        };

    private static string Describe(Player player) =>
        $"{player.Name} on {player.Input.CurrentControllerType}{(player.Input.InputPaused ? ", controls switched off," : "")}"
        + $" with {player.Input.AssignedDevice?.Name ?? "no pad"}, last press {Time.RealNow - player.Input.LastPressAt:0.0} s ago,"
        + $" holds [{string.Join(", ", Enum.GetValues<EControl>().Where(control => player.Input.ControlSet[control].IsHeld))}],"
        + $" cursor on {(player.UIController.CurrentSelection is { } cursor ? MenuHands.PathOf(cursor) : "nothing")}";

    private void Stay(float seconds)
    {
        var isToLose = _dice.Next(3) == 0;
        for (var end = Time.RealNow + seconds; (Time.RealNow < end || _supervisor.IsStuckOnPage(_eyes.Noticed)) && !IsInTown;)
        {
            var isNearEnd = end - Time.RealNow < MathF.Min(DefeatSeconds, seconds / 2);
            if (isToLose && isNearEnd && _roster.IsAnybodyFighting) isToLose = !Usher.TryFellHeroes();
            if (Scenes.Active != _welcomedIn && LevelManager.LevelIsLoaded && Time.SinceSceneLoad > WelcomeAfterSeconds)
            {
                _welcomedIn = Scenes.Active;
                _usher.Welcome();
            }
            _usher.Act(_roster.Fighters);
            PlayFrame(ChooseConduct(end - Time.RealNow));
        }
    }

    private Conduct ChooseConduct(float secondsLeft)
    {
        if (_supervisor.IsStuck) return Conduct.Arriving;
        if (IsTooEarly) return Conduct.Resting;
        return secondsLeft > RestlessSeconds ? Conduct.Staying : Conduct.Restless;
    }

    private void Play(Conduct conduct, float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;) PlayFrame(conduct);
    }

    private void Reach(Conduct conduct, Func<bool> isThere, string way)
    {
        for (var end = Time.RealNow + LongestWaySeconds; !isThere(); PlayFrame(conduct))
            if (Time.RealNow > end)
                throw new TimeoutException($"{_eyes.Noticed.Screen}, {_roster}: {way} takes more than {LongestWaySeconds} s");
    }

    /// <summary>
    /// Lets guests come and leave, until they have to go on with those who are there. In town, these send the others home.
    /// </summary>
    private void TendParty(Conduct conduct, bool hasPageChanged)
    {
        if (conduct == Conduct.Resting) return;
        if (conduct != Conduct.Leaving && !_supervisor.IsStuck && Time.RealNow < _partySetsAt)
        {
            _roster.Update(hasPageChanged);
            return;
        }
        _roster.KeepSomebodyThere();
        if (conduct != Conduct.Arriving || !IsInTown) return;
        if (_place.Name == SideModes.Arena && _roster.Count < 2) _roster.CallEverybodyBack();
        foreach (var seat in _seats) seat.PartyLimit = _roster.IsAnybodyGone ? _roster.Count : null;
    }

    /// <summary>Returns whether another page or scene has appeared, or a page has got or lost its cursors.</summary>
    private bool NotePage(Sight now)
    {
        var before = _page;
        _page = (now.Screen, Scenes.Active, PlayerUIController.GetPlayerFocus() != null);
        return _page != before;
    }

    private void PlayFrame(Conduct conduct)
    {
        // When a player has quit, the title is loaded before the goodbye is over, because its end would end the program.
        if (Scenes.Active.Name == "quit" && Time.SinceSceneLoad > 1) SceneController.LoadScene("title");
        var now = _eyes.Look();
        var hasPageChanged = NotePage(now);
        TendParty(conduct, hasPageChanged);
        var frame = Time.Frame;
        _interrupter.Act(now, hasPageChanged && conduct != Conduct.Resting && !_supervisor.IsStuck);
        // The game goes on while the window has no focus. By now, there may be another page or scene.
        if (Time.Frame != frame) return;
        foreach (var guest in _guests) guest.Act(_eyes.Noticed, conduct);
        // The mouse belongs to the main player. If somebody else used it, the main player would count as there.
        var mayMeddle = _roster.IsAnybodyThere && !_roster.IsMainPlayerGone;
        _meddler.Act(now, mayMeddle ? conduct : Conduct.Resting, _roster.IsAnybodyGone);
        _diary.Note(now);
        _coverage.Note(now);
        if (Time.Frame % FramesBetweenPictures == 0) _stage.DrawFrame();
        else _stage.Frame(_dice.NextSingle() < ChanceOfHitch ? _dice.NextSingle() * LongestHitchSeconds : _frameSeconds);
        if (_supervisor.FindFailure(now) is { } failure) throw new InvalidOperationException(failure);
    }
}
