/*
 * Measures how well one loadout fights, as a TrialResult that TrialReport compares with others.
 * Play calls Measure, which lets EnterRoom set up the scene, the hero and the tester, then calls
 * Fight for each wave and for the boss. In each frame of a fight, control passes from the eyes to
 * the tester, the tally and the stage. The tally and the first mishap carry over from fight to
 * fight, so each instance is good for one Play.
 */
namespace CornerOffice.Playtest;

/// <summary>
/// Tests one loadout in a boss's room, without promotions: the hero defeats two waves of staff, then fights the boss for a while.
/// </summary>
internal sealed class Trial(Loadout loadout, Options options) : IDisposable
{
    private const string Boss = "head-of-lunch";
    private const float MaxSecondsForWave = 60;
    private const float BossSeconds = 35;

    // The hero gets so much extra health that it neither dies nor limps. It starts below its maximum, so that there is always something
    // to heal.
    private const int SpareHealth = 500;
    private const int MissingHealth = 30;

    private static readonly (string template, float x)[][] _waves =
    [
        [("clerk", -9), ("intern", -7), ("analyst", 7), ("accountant", 9)],
        [("collator", -10), ("guard", -8), ("manager", 8), ("consultant", 10)],
    ];

    private readonly Stage _stage = new(options.Seed, width: 960, height: 540);
    private readonly Eyes _eyes = new();
    private readonly Tally _tally = new();
    /// <summary>
    /// Null until EnterRoom assigns it, as is the room, so Fight can only run after EnterRoom.
    /// </summary>
    private Tester _tester = null!;
    private FloorHolder _room = null!;
    private string? _mishap;

    private static Player Player => PlayerManager.Main!;
    private static Health HeroHealth => TowerRun.Hero().Health;

    public TrialResult Play()
    {
        var result = new TrialResult(loadout.Kind, loadout.Name) { Baseline = loadout.Baseline?.Name };
        try
        {
            // The errors are read after Measure returns, so those raised during the fights are
            // included. They take precedence over a mishap.
            return Measure(result) with { Failure = _stage.Errors.FirstOrDefault() ?? _mishap };
        }
        catch (Exception error)
        {
            // The measurements stay at zero here, but the report leaves failed results out of its
            // averages.
            return result with { Failure = error.ToString() };
        }
    }

    public void Dispose() => _stage.Dispose();

    private TrialResult Measure(TrialResult result)
    {
        EnterRoom();
        // Read before the passive is added, so any current health that the passive grants lowers
        // HealthLost, which can drop below zero.
        var health = HeroHealth.CurrentHealth;
        if (loadout.Passive is { } passive) Player.Abilities.AddPassive(passive, Player);
        // An undefeated wave adds about 60 seconds, so two of them give about 120.
        var staffSeconds = _waves.Sum(wave => Fight(wave, MaxSecondsForWave, out _));
        var bossSeconds = Fight([(Boss, 6)], BossSeconds, out var bossDamage);
        var allDamage = _tally.Uses.Values.Sum(static use => use.Damage);
        // A boss who falls early ends the fight, so the divisor is the time it really took, not
        // BossSeconds. OwnShare spans waves and boss: 30 of 120 damage gives 0.25. A passive gets
        // 0, because the tally credits no damage to passives.
        return result with
        {
            StaffSeconds = staffSeconds,
            BossDamagePerSecond = bossDamage / bossSeconds,
            HealthLost = health - HeroHealth.CurrentHealth,
            OwnShare = (_tally.Uses.GetValueOrDefault(loadout.Name)?.Damage ?? 0) / allDamage,
        };
    }

    private void EnterRoom()
    {
        Scenes.Load("persistent");
        _stage.Run(0.2f);
        PlayerManager.Instance.AddOrRemovePlayersUntilAmount(1, autoSpawnVontel: false);
        Equip(GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!);
        SceneController.LoadScene("trial");
        _stage.Run(1.8f);
        _room = TowerRun.Floors[0];
        TowerRun.Empty(_room);
        TowerRun.Put(TowerRun.Hero(), new(0, _room.Bottom));
        Player.Stats.RunStats.SetMaxXpPoints(int.MaxValue);
        Player.Abilities.AddExtraHealth(SpareHealth);
        PassiveManager.Current.CalculateHeroMaxHealth(showDamageNumbers: false);
        // Has to follow the recalculation, because it starts from the new maximum.
        HeroHealth.SetCurrentHealth(HeroHealth.MaxHealth - MissingHealth);
        HeroHealth.DamagedEvent += NoteHurt;
        _tester = new(new(0, options, _stage.Hands));
    }

    private void NoteHurt(Damage damage)
    {
        if (!HeroHealth.IsAlive) _mishap ??= $"{damage.damageType} took the hero's life at {TowerRun.Hero().Position}";
    }

    /// <summary>
    /// Gives the hero the career and moves of the loadout. Without the expansion Time Management, the career's special ability would not
    /// work.
    /// </summary>
    private void Equip(LevelSaveData progress)
    {
        progress.SetExpansionPurchased(Assets.Find<ExpansionData>("Time Management")!);
        if (loadout.Expansion is { } expansion) progress.SetExpansionPurchased(Assets.Find<ExpansionData>(expansion)!);
        Player.Abilities.InitialiseForOfficeArchetype(Assets.Find<OfficeArchitype>(loadout.Career));
        if (loadout.Moves.Length == 0) return;
        var moves = Player.Abilities.PrimaryMoveList!;
        // The career has just filled this list, so its moves must go before the loadout's are
        // added.
        moves.ClearList();
        foreach (var move in loadout.Moves) moves.AddMove(Assets.Find<CharacterMovementState>(move)!);
    }

    /// <summary>
    /// Fights a wave, and returns the seconds that it took. Staff who are still there after <paramref name="maxSeconds"/> are removed.
    /// </summary>
    private float Fight((string template, float x)[] wave, float maxSeconds, out float damage)
    {
        var staff = Array.ConvertAll(wave, one => Hire(one.template, one.x));
        var start = Time.RealNow;
        while (Time.RealNow - start < maxSeconds && Array.Exists(staff, static one => one.IsAlive))
        {
            _eyes.Look();
            _tester.Act(_eyes.Noticed);
            _tally.Note();
            _stage.Frame();
        }
        // Measured before the room is emptied. Health below zero counts as zero: with a maximum of
        // 40 and -5 left, the damage is 40, not 45.
        damage = staff.Sum(static one => one.MaxHealth - MathF.Max(0, one.CurrentHealth));
        if (damage == 0) _mishap ??= $"Nobody was hurt: {string.Join(", ", staff.Append(HeroHealth).Select(Describe))}";
        TowerRun.Empty(_room);
        return Time.RealNow - start;
    }

    private static string Describe(Health one) =>
        $"{one.Name} at {one.Unit.Position} in {one.Unit.Movement.CurrentMovementState?.prefab?.Name}";

    private Health Hire(string template, float x)
    {
        // Staff face the middle, where the hero starts: at x = -9 they look right.
        var facing = Quaternion.LookRotation(x < 0 ? Vector3.Right : Vector3.Left);
        var unit = EngineObject.Instantiate(Assets.Find<GameObject>(template)!, new(x, _room.Bottom), facing, _room.Transform);
        return unit.RequireComponent<Health>();
    }
}
