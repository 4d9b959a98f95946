/*
 * Measures one number per expansion in two towers, one that owns the expansion and one that
 * doesn't, and expects the second number to be higher. The table of effects drives this: its keys
 * are the cases of the theory, and Measure looks up the wins and the measuring function by name.
 * Another test compares the same keys with the expansions on sale, so the table can't fall behind
 * the game. Measuring functions read the tower through global instances, so they only work between
 * TowerRun.Begin and the end of the stage.
 */
using CornerOffice.Enemies;
using Xunit.Abstractions;

namespace CornerOffice.Tests.Tower;

/// <summary>What each expansion changes in a run. One number is measured in a tower without the expansion and in a tower with it.</summary>
public sealed class ExpansionEffectTests(ITestOutputHelper output)
{
    /// <summary>
    /// Each key is the asset name of an expansion. The wins are recorded in both towers, so only
    /// the purchase differs between them. A measure must grow with the expansion, because the
    /// theory rejects an equal or lower number.
    /// </summary>
    private static readonly Dictionary<string, (int wins, string what, Func<Stage, float> measure)> _effects = new()
    {
        ["Water Coolers"] = (0, "coolers", _ => Built("water-cooler")),
        ["Toilets"] = (0, "Toilets floors", _ => Planned("Toilets")),
        ["Coffee Station"] = (0, "coffee stations", _ => Built("coffee-station")),
        ["Overtime"] = (0, "health after a last blow", _ => HealthAfterLastBlow()),
        ["Time Management"] = (0, "special meters", _ => Scenes.FindAll<SpecialAbilities>().Count(meter => meter.IsActiveAndEnabled)),
        ["Accounts Department"] = (0, "Accounts floors", _ => Planned("Accounts")),
        ["Creative Accounting"] = (0, "combo after 30 hits", _ => ComboAfter(30)),
        ["Cafeteria"] = (0, "Canteens and Petty Cash", _ => Planned("Canteen") + Built("Petty Cash")),
        ["Gym"] = (0, "Wellness floors", _ => Planned("Wellness")),
        ["Intern Pit"] = (3, "heaps of interns", _ => Scenes.FindAll<ZombiePile>().Length),
        ["Parking"] = (1, "Parking floors", _ => Planned("Parking")),
        ["Basement Storage"] = (1, "storage floors", _ => Planned("Stationery", "Lost Property", "High Shelves")),
        ["Morgue"] = (1, "Former Staff floors", _ => Planned("Former Staff")),
        ["Sanitation"] = (0, "window cleaners on a Strategy floor", stage => Visit(stage, "strategy-silos", "Cleaner ")),
        ["Exhibition"] = (0, "statues", _ => Built("Growth") + Built("More Growth")),
        ["Secure Reception"] = (1, "Checkpoints", _ => Planned("Checkpoint")),
        ["Personal Security"] = (0, "waves in the first boss's room", stage => WavesOn(stage, "lunch-room")),
        ["Human Incinator Pit"] = (3, "vents in the archives", _ => Built("Grate")),
        ["Company Retreat"] = (0, "goats on a Strategy floor", stage => Visit(stage, "strategy-graph", "Goat")),
        ["Vizeridud Izivuz"] = (2, "executive floors", _ => Planned("Executive", "Party", "Head Wind")),
        ["Foreign Manufacturing Plant"] = (0, "chairs that shatter", _ => Built("Cheap Chair")),
        ["Lobbying Firm"] = (0, "visionaries in the lobby", _ => Built("Lobbyist ")),
    };

    public static TheoryData<string> Expansions => [.. _effects.Keys];

    [Theory]
    [MemberData(nameof(Expansions))]
    public void AnExpansionChangesTheRun(string name)
    {
        // The tuple is evaluated from left to right, so the first stage has ended before the
        // second begins.
        var (without, with) = (Measure(name, isOwned: false), Measure(name, isOwned: true));

        output.WriteLine($"{name}: {_effects[name].what} {without.value} -> {with.value}; a floor pays {without.cash} -> {with.cash}");
        // Zero in both towers fails, so an expansion that does nothing is noticed. The cash is
        // only printed and decides nothing.
        Assert.True(with.value > without.value, $"{_effects[name].what}: {without.value} without, {with.value} with");
    }

    [Fact]
    public void EveryExpansionOnSaleHasATestedEffect()
    {
        var stage = new Stage();
        // ToList reads the names while the stage still exists, not later in the assertion.
        var onSale = LevelInfo.NormalTower.expansions.Where(expansion => !expansion.isGameModeExpansion).Select(sold => sold.Name).ToList();
        stage.End();

        // Sorting both sides makes the order of sale irrelevant, while a name missing on either
        // side fails.
        Assert.Equal(_effects.Keys.Order(), onSale.Order());
    }

    /// <summary>With the expansion Overtime, a hero survives a deadly hit, but not a second one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AKillLetsOvertimeSaveTheHeroAgain(bool killsSomebody)
    {
        var stage = new Stage();
        TowerRun.Begin(stage.Run, prepare: static progress => progress.SetExpansionPurchased(ExpansionData.Overtime));
        var hero = TowerRun.Hero().Unit;
        // The clerk must be there before the first blow, because one of the two cases needs
        // somebody to kill.
        var clerk = Figures.Spawn(hero.X + 4, hero.Position.Y, "clerk").RequireComponent<Unit>();
        hero.Health.TakeDamage(new(null, 99, DamageType.Melee, null));
        stage.Run(2);
        // After two seconds the hero lives and is no longer in overtime, so the next blow meets a
        // hero who has used it up.
        Assert.Equal((true, false), (hero.Health.IsAlive, hero.Health.IsInOverTime));

        // The hero is passed as the owner of this blow, so the kill counts as theirs. Without it,
        // the same 99 damage is final.
        if (killsSomebody) clerk.Health.TakeDamage(new(hero, 99, DamageType.Melee, null));
        hero.Health.TakeDamage(new(null, 99, DamageType.Melee, null));
        Assert.Equal(killsSomebody, hero.Health.IsAlive);
        stage.End();
    }

    /// <summary>
    /// Ends its stage even if the measure throws, so the next measurement doesn't start on top of a
    /// running tower.
    /// </summary>
    private static (float value, int cash) Measure(string name, bool isOwned)
    {
        var stage = new Stage();
        try
        {
            TowerRun.Begin(stage.Run, prepare: progress =>
            {
                for (var i = 0; i < _effects[name].wins; i++) progress.SetRunCompleted();
                if (isOwned) progress.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!);
            });
            return (_effects[name].measure(stage), Assets.Find<FloorInfo>("Open Plan")!.GetExpansionModifiedCashEarned());
        }
        finally
        {
            stage.End();
        }
    }

    /// <summary>
    /// Compares whole names in the plan of the tower. Built instead counts objects on the floors
    /// that exist.
    /// </summary>
    private static int Planned(params string[] kinds) => LevelGenerator.Instance.FloorInfos.Count(kind => kinds.Contains(kind.Name));
    private static int Built(string name) => TowerRun.Floors.Sum(floor => CountOn(floor, name));

    /// <summary>
    /// Matches the start of a name, so endings may vary. "Growth" doesn't match "More Growth",
    /// which is why the statues can be added up without counting one twice.
    /// </summary>
    private static int CountOn(FloorHolder floor, string name) =>
        floor.GetComponentsInChildren<Transform>().Count(part => part.Name.StartsWith(name, StringComparison.Ordinal));

    private static FloorHolder GoTo(Stage stage, string template) =>
        FloorTour.GoTo(stage.Run, FloorTour.Plan([FloorTour.KindOf(template)]));

    private static int Visit(Stage stage, string template, string name) => CountOn(GoTo(stage, template), name);

    /// <summary>
    /// Counts the waves still to come at the moment of arrival, before any more time passes.
    /// </summary>
    private static int WavesOn(Stage stage, string template) =>
        GoTo(stage, template).GetComponentsInChildren<DelayedSpawnEnemies>().Count(wave => !wave.HasFinished);

    private static float HealthAfterLastBlow()
    {
        var health = TowerRun.Hero().Health;
        // The damage equals the health that is left, so it is just enough to kill. Anything above
        // the result of the other tower is what the expansion saved.
        health.TakeDamage(new(owner: null, health.CurrentHealth, DamageType.Melee, data: null));
        return health.CurrentHealth;
    }

    private static int ComboAfter(int hits)
    {
        var counter = ComboCounterManager.Instance.GetComboCounter(PlayerManager.Main!)!;
        counter.IncreaseComboCount(hits);
        return counter.CurrentCombo;
    }
}
