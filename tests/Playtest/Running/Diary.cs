namespace CornerOffice.Playtest;

/// <summary>
/// Writes down what happens in a run, and keeps its statistics. It sees everything without the delay that the testers have, but tells
/// them nothing.
/// </summary>
internal sealed partial class Diary(Options options)
{
    /// <summary>The name of the story sequence after which the credits can be watched.</summary>
    private const string Ending = "The View";

    /// <summary>
    /// The heroes' health is written down this many seconds after they arrive on a floor. By then, a badly hurt hero has had time to take
    /// the health that the floor offers on arrival.
    /// </summary>
    private const float FirstAidSeconds = 15;

    private readonly HashSet<int> _watched = [];
    private readonly Encounters _encounters = new();
    private readonly Tally _tally = new();
    private readonly Dictionary<string, float> _hurts = [];
    private float? _start;
    private ScreenKind? _screen;
    private bool _hasFought;
    private StoryMomentSequence? _sequence;
    private LevelManager? _level;
    private float _secondsInLevel;
    private float _rivalsHealth;
    private float _staffHealth;
    private string _career = "";
    private int _promotions;
    private int _fired;
    private int _wins;

    /// <summary>The result of the run; null until it is decided.</summary>
    public Outcome? Outcome { get; private set; }

    public bool HasSeenEnding { get; private set; }
    public bool HasSeenCredits { get; private set; }

    /// <summary>The highest floor that was reached, from 1.</summary>
    public int Floor { get; private set; }

    public string FloorName { get; private set; } = "";

    /// <summary>
    /// The time at which the run last made progress: another screen or floor, a promotion, damage to the staff or to a rival hero, or a
    /// repetition in the gym.
    /// </summary>
    public float ProgressTime { get; private set; } = Time.RealNow;

    /// <summary>Seconds since the floor was entered, or restarted.</summary>
    public float SecondsOnFloor { get; private set; }

    public string Clock => $"{TimeSpan.FromSeconds(_secondsInLevel):mm\\:ss\\.f}";

    private static PlayerRunStats? Stats => PlayerManager.Main?.Stats.RunStats;

    private static string HealthOfHeroes => "health " + string.Join(" ",
        PlayerManager.GetAllPlayerHeros().Select(static hero => $"{hero.Unit.Health.CurrentHealth:0.#}/{hero.Unit.Health.MaxHealth}"));

    public void Note(Sight now)
    {
        Outcome ??= GarageMind.Result ?? SideModes.Result;
        _start ??= Time.RealNow;
        if (now.Screen != _screen) NoteScreen(now.Screen);
        if (!_hasFought && now.Screen == ScreenKind.FirstDay) NoteFirstFight();
        NoteSequence(StoryMomentController.CurrentSequence);
        if (now.Screen == ScreenKind.Arena) _secondsInLevel += Time.RealDelta;
        NoteBrawl(now);
        var isInLevel = now.Screen is ScreenKind.Tower or ScreenKind.Room or ScreenKind.Gym or ScreenKind.Warehouse or ScreenKind.Promotion;
        if (!isInLevel || Stats is not { } stats) return;
        if (LevelManager.Instance != _level) (_level, SecondsOnFloor) = (LevelManager.Instance, 0);
        _secondsInLevel += Time.RealDelta;
        var wasNew = SecondsOnFloor < FirstAidSeconds;
        SecondsOnFloor += Time.RealDelta;
        if (wasNew && SecondsOnFloor >= FirstAidSeconds) Write($"{FirstAidSeconds} s on this floor, {HealthOfHeroes}");
        _promotions = stats.GetPromotionsEarned();
        _fired = PlayerRunStats.GetCoworkersFiredByAllPlayers();
        _career = PlayerManager.Main!.Abilities.Archetype?.Name ?? _career;
        if (IsSeenFromAbove) NoteRoom(now);
        else if (HorizontalLevelGenerator.HasInstance) NoteAisle(now);
        else
        {
            NoteFloor(PlayerManager.AllPlayers.Max(static player => player.Stats.RunStats.FurthestReachedRoom));
            NoteStay();
            NoteStaff(now);
            _tally.Note();
        }
        foreach (var hero in PlayerManager.GetAllPlayerHeros().Select(static hero => hero.Unit))
            if (_watched.Add(hero.InstanceId)) hero.Health.DamagedEvent += damage => NoteHurt(hero, damage);
    }

    /// <summary>Leaves this frame out of the time without progress, because nobody is there to make any.</summary>
    public void NoteBreak() => ProgressTime += Time.RealDelta;

    public void NoteFailure(string failure)
    {
        Write($"FAILED: {failure}");
        foreach (var unit in Scenes.FindAll<Unit>().Where(static unit => unit.HasBody && unit.Health.IsAlive))
            Write($"  {unit.Name} at {unit.Position} in {unit.Movement.CurrentMovementState?.prefab?.Name}");
    }

    public RunResult Sum(Outcome outcome) => new(options.Seed, outcome)
    {
        Wins = Floor > 0 ? _wins : options.Wins,
        IsExpanded = options.OwnsExpansions,
        Career = _career,
        Floor = Floor,
        FloorName = FloorName,
        Minutes = _secondsInLevel / 60,
        Promotions = _promotions,
        Expansions = GameSaveDataController.GetLevelData(LevelInfo.NormalTower)?.PurchasedExpansions.Length ?? 0,
        Hurts = _hurts,
        Stays = _stays,
        Uses = _tally.Uses,
        HasSeenCredits = HasSeenCredits,
        Unmet = options.Level == LevelInfo.NormalTower ? _encounters.ListUnmet() : [],
    };

    /// <summary>
    /// Writes down a new screen. A pause does not count as progress, because testers who press random controls (<see cref="Monkey"/>) pause
    /// so often that they would never seem stuck.
    /// </summary>
    private void NoteScreen(ScreenKind screen)
    {
        if (!screen.IsPause() && _screen?.IsPause() != true) ProgressTime = Time.RealNow;
        if (screen == ScreenKind.Review) Outcome ??= Stats!.RunVictory ? Playtest.Outcome.Won : Playtest.Outcome.Lost;
        if (_screen == ScreenKind.Promotion) Write($"Moves: {string.Join(" | ", PlayerManager.AllPlayers.Select(MovesOf))}");
        HasSeenCredits |= screen == ScreenKind.Credits;
        _screen = screen;
        Write($"{screen}, {Time.RealNow - _start:0} s after the start");
    }

    private void NoteSequence(StoryMomentSequence? sequence)
    {
        if (sequence != _sequence && sequence != null)
        {
            Write($"Sequence {sequence.Name}");
            _encounters.Note(sequence);
            HasSeenEnding |= sequence.Name == Ending;
        }
        _sequence = sequence;
    }

    /// <summary>
    /// Counts damage between heroes as progress. They fight each other in the arena, and on the roof after they have won together.
    /// </summary>
    private void NoteBrawl(Sight now)
    {
        var health = now.Rivals.Values.Sum(static rival => rival.Health);
        if (health < _rivalsHealth) ProgressTime = Time.RealNow;
        _rivalsHealth = health;
    }

    private void NoteFirstFight()
    {
        _hasFought = Scenes.FindAll<Unit>().Any(static unit => unit.Faction == FactionType.Enemy && unit.Health.NormalizedHealth < 1);
        if (_hasFought) Write($"First blow, {Time.RealNow - _start:0} s after the start");
    }

    private void NoteFloor(int index)
    {
        if (index + 1 == Floor || LevelGenerator.Instance.FloorInfos.ElementAtOrDefault(index) is not { } kind) return;
        if (Floor == 0) _wins = GameSaveDataController.CurrentTimesCompleted;
        (Floor, FloorName) = (index + 1, kind.Name);
        _encounters.Note(kind);
        (ProgressTime, SecondsOnFloor) = (Time.RealNow, 0);
        Write($"Floor {Floor} {FloorName}, {TowerRun.Floors.ElementAtOrDefault(index)?.Name}: "
            + $"{_fired} let go, {_promotions} promotions, {HealthOfHeroes}");
    }

    private void NoteStaff(Sight now)
    {
        var health = now.Staff.Sum(static figure => figure.Health);
        var isHurt = health < _staffHealth;
        _staffHealth = health;
        if (!isHurt || Floor > TowerRun.Floors.Count) return;
        ProgressTime = Time.RealNow;
        foreach (var unit in TowerRun.StaffOn(TowerRun.Floors[Math.Max(0, Floor - 1)]))
            if (unit is { IsBoss: true, Health.NormalizedHealth: < 1 }) _encounters.NoteHurt(unit);
    }

    private void NoteHurt(Unit hero, Damage damage)
    {
        var health = hero.Health.CurrentHealth;
        var loss = MathF.Min(damage.damageAmount, health + damage.damageAmount);
        if (loss <= 0) return;
        // Players who press at random may fight for minutes without hitting the boss.
        if (options.Temper == Temper.Monkey) ProgressTime = Time.RealNow;
        var cause = CauseOf(damage);
        _hurts[cause] = _hurts.GetValueOrDefault(cause) + loss;
        Write($"  {cause} takes {loss:0.#} at {hero.Position} in {hero.Movement.CurrentMovementState?.prefab?.Name}, leaving {health:0.#}");
    }

    /// <summary>
    /// Returns the name of the attack if the attacker is still making it, otherwise the name of the damage data. If there is no name,
    /// returns the type of damage, or <c>Falls</c> for melee damage without an attacker.
    /// </summary>
    public static string CauseOf(Damage damage)
    {
        if (damage.owner.OrNull() is { HasBody: true, Movement.CurrentMovementState.prefab: { damageData: not null } attack }
            && attack.damageData == damage.data)
            return attack.Name;
        if (damage.data is { Name.Length: > 0 } data) return data.Name;
        return damage is { owner: null, damageType: DamageType.Melee } ? "Falls" : $"{damage.damageType}";
    }

    private static string MovesOf(Player player) =>
        string.Join(", ", player.Abilities.PrimaryMoveList?.Moves.Select(static move => move.CharacterMovementState?.Name) ?? []);

    private void Write(string line) => Console.WriteLine($"[{Clock}] {line}");
}
