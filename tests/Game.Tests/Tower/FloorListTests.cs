/*
 * Checks which floors TowerRecipe.Compose puts into a tower, and which rooms FloorTemplateChooser
 * picks for the cellar, without playing a run. Reach records wins and purchases in the save data,
 * and Compose then returns the floors from the bottom up. Describe turns that list into a short
 * text for comparison. Where chance decides, a test composes many towers and expects the rule to
 * hold in each. Progress only grows within a test, so the order of calls to Reach matters.
 */
namespace CornerOffice.Tests.Tower;

public sealed class FloorListTests : IDisposable
{
    private readonly Stage _stage = new();
    /// <summary>
    /// This is the asset itself, so a test that needs other settings changes a copy.
    /// </summary>
    private readonly TowerUpgradeSettings _tower = Assets.Find<TowerUpgradeSettings>("Tower")!;

    public FloorListTests()
    {
        // Compose receives only the settings, so wins and purchases reach it through global state.
        // The save and the current level must therefore be set before a test calls it.
        Saves.Load();
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
    }

    /// <summary>
    /// Looks the data up at each use, so it follows whichever save is loaded.
    /// </summary>
    private static LevelSaveData Progress => GameSaveDataController.GetLevelData(LevelInfo.NormalTower)!;

    public void Dispose() => _stage.End();

    /// <summary>
    /// In the expected text, <c>3*early</c> stands for three such floors in a row. The ordinary floors between the bosses are fillers.
    /// Some special floors, such as the Vault, replace a random filler. The text gives them the name of the fillers around them.
    /// </summary>
    [Theory]
    [InlineData(0, "", "start cellar ground 3*early reception boss1 4*early run-down roof")]
    [InlineData(1, "", "start 6*cellar cellar-boss1 ground 3*early reception boss1 3*upper run-down roof")]
    [InlineData(2, "", "start 6*cellar cellar-boss1 ground 3*early reception boss1 3*upper boss2 3*upper run-down roof")]
    [InlineData(3, "", "start 6*cellar cellar-boss1 4*cellar cellar-boss2 ground " +
        "3*early reception boss1 3*upper boss2 3*upper boss3 3*upper final")]
    [InlineData(4, "", "start 6*cellar cellar-boss1 4*cellar cellar-boss2 ground " +
        "3*early reception boss1 4*upper boss2 3*upper boss3 3*upper final")]
    [InlineData(0, "Parking,Basement Storage,Vizeridud Izivuz", "start cellar ground 3*early reception boss1 4*early run-down roof")]
    [InlineData(0, "Morgue", "start cellar morgue ground 3*early reception boss1 4*early run-down roof")]
    [InlineData(1, "Basement Storage", "start 6*cellar cellar-boss1 ground 3*early reception boss1 3*upper run-down roof")]
    [InlineData(1, "Parking,Morgue,Vizeridud Izivuz",
        "start 6*cellar 2*garage cellar-boss1 morgue ground 3*early reception boss1 4*executive executive-trap run-down roof")]
    [InlineData(3, "Parking,Morgue,Vizeridud Izivuz", "start 6*cellar cellar-boss1 morgue 4*cellar 2*garage cellar-boss2 ground " +
        "3*early reception boss1 3*upper boss2 3*upper boss3 4*executive executive-trap final")]
    public void WinsAndExpansionsShapeTheTower(int wins, string expansions, string expected)
    {
        Reach(wins, expansions);
        var floors = TowerRecipe.Compose(_tower);

        Assert.Equal(expected, Describe(floors));
        // Floors marked as basement must be exactly those before the ground floor, in the same
        // order. ChooseCellar relies on this when it stops at the first floor without the mark.
        Assert.Equal(floors.TakeWhile(floor => floor != _tower.groundFloorInfo), floors.Where(floor => floor.basementFloor));
        Assert.True(floors[^1].isVictoryFloor);
    }

    [Theory]
    [InlineData(1, "", "Vault,IT")]
    [InlineData(3, "Basement Storage", "Vault,IT,Stationery,Lost Property,High Shelves")]
    [InlineData(0, "Accounts Department,Toilets,Secure Reception,Gym,Cafeteria", "Accounts,Toilets,Checkpoint,Wellness,Canteen")]
    [InlineData(1, "Accounts Department,Toilets,Secure Reception,Gym,Cafeteria", "Accounts,Toilets,Checkpoint,Wellness,Canteen")]
    [InlineData(2, "Vizeridud Izivuz,Gym", "Party,Wellness")]
    public void SpecialFloorsComeOnceAndNeverReplaceTheLowestFiller(int wins, string expansions, string specials)
    {
        Reach(wins, expansions);
        // Special floors land on random fillers, so one tower proves little.
        for (var i = 0; i < 50; i++)
        {
            var floors = TowerRecipe.Compose(_tower);
            // Single fails both if the floor is missing and if it comes twice. With no wins there
            // are 3 + 4 early floors. The lowest is reserved, so five departments share six
            // places.
            Assert.All(specials.Split(','), name => Assert.Single(floors, floor => floor.Name == name));
            // Index 0 is the start floor, so index 1 is the lowest filler of the cellar. The next
            // line checks the same for the first floor above ground.
            Assert.Equal(_tower.basementFloorInfo, floors[1]);
            Assert.Equal(_tower.defaultFloorInfo, floors[floors.IndexOf(_tower.groundFloorInfo) + 1]);
        }
    }

    /// <summary>
    /// Some expansions furnish the upper floors, which the content calls Strategy. They would be bought in vain if the tower had no such
    /// floor. Only in the smallest towers does a fifth department take the last one.
    /// </summary>
    [Theory]
    [InlineData(1, "Accounts Department,Toilets,Secure Reception,Gym")]
    [InlineData(2, "Accounts Department,Toilets,Secure Reception,Gym,Cafeteria")]
    [InlineData(2, "Accounts Department,Toilets,Secure Reception,Gym,Vizeridud Izivuz")]
    public void DepartmentsLeaveAnUpperFloorWhereThereIsRoom(int wins, string expansions)
    {
        Reach(wins, expansions);
        // After one win there are 3 early and 3 upper floors. Without the reserved lowest one,
        // five can be replaced. Four departments leave one, and it must be an upper floor, not an
        // early one.
        for (var i = 0; i < 50; i++) Assert.Contains(_tower.upperFloorInfo, TowerRecipe.Compose(_tower));
    }

    [Fact]
    public void TheOnlyFillerFloorInTheCellarAlwaysHasBothPits()
    {
        Reach(2, "Basement Storage,Intern Pit,Human Incinator Pit");
        // After two wins the cellar has six floors besides the start and the boss. The Vault, IT
        // and three storage floors take five of them, which leaves one archive.
        Assert.Single(TowerRecipe.Compose(_tower), _tower.basementFloorInfo);
        // Any candidate may become the only archive, so each needs the pool and the vent, 2 things
        // together.
        Assert.All(_tower.basementFloorInfo.GetCandidates(), static floor => Assert.Equal(2,
            floor.GetComponentsInChildren<SetActiveBasedOnExpansion>(true).Count(static thing => thing.Name is "Talent Pool" or "Vent")));
    }

    /// <summary>
    /// Only some archives have room for a pool of interns, or for vents. Players who have bought them must find them in every run.
    /// </summary>
    [Theory]
    [InlineData(1, "Intern Pit", "Talent Pool")]
    [InlineData(2, "Intern Pit,Human Incinator Pit", "Talent Pool,Vent")]
    [InlineData(3, "Intern Pit,Human Incinator Pit", "Talent Pool,Vent")]
    [InlineData(5, "Intern Pit", "Talent Pool")]
    public void WhatWasBoughtForTheArchivesIsInEveryRun(int wins, string expansions, string things)
    {
        Reach(wins, expansions);
        foreach (var nextPurchase in (string[])["", "Parking", "Basement Storage", "Morgue"])
        {
            // Purchases add up: the first pass buys nothing more, and the last one owns all three.
            // No wins are added.
            Reach(0, nextPurchase);
            // The number of the run is passed on as the number of levels played, so each pass asks
            // the chooser with another value.
            for (var run = 0; run < 300; run++)
            {
                var rooms = ChooseCellar(run);
                // Collects the things of the whole cellar, because it doesn't matter which room
                // holds them.
                var found = rooms.SelectMany(static room => room.GetComponentsInChildren<SetActiveBasedOnExpansion>(true))
                    .Select(static thing => thing.Name);
                Assert.True(things.Split(',').All(found.Contains),
                    $"Run {run} after {nextPurchase}: {string.Join(", ", rooms.Select(static room => room.Name))}");
            }
        }
    }

    [Fact]
    public void ANewDepartmentReplacesAnotherIfNoFillerFloorIsLeft()
    {
        // Changing the asset would affect every other user of it. The copy still refers to the
        // same kinds of floors, so they can be compared with those of the original.
        var small = EngineObject.Instantiate(_tower);
        small.numberOfFloorsBetweenBosses = 2;
        Reach(0, "Accounts Department,Toilets,Secure Reception");
        // Start, cellar and ground are 0 to 2, so 3 is the lowest floor above ground. It is
        // normally kept as a filler, but here even that one is taken.
        Assert.Equal(_tower.trapFloorInfo, TowerRecipe.Compose(small)[3]);

        // The three earlier departments remain, so five now compete for the same few floors.
        Reach(0, "Gym,Cafeteria");
        var floors = TowerRecipe.Compose(small);
        // The roof is the last floor and the run-down reception comes before it, so the third from
        // the end is the highest ordinary floor.
        Assert.Equal(_tower.cafeteriaFloorInfo, floors[^3]);
        Assert.DoesNotContain(_tower.gymFloorInfo, floors);
    }

    /// <summary>Returns the templates of the floors below ground, from the bottom up, as a run would choose them.</summary>
    private List<FloorHolder> ChooseCellar(int levelsPlayed)
    {
        var chooser = new FloorTemplateChooser();
        List<FloorHolder> rooms = [];
        FloorInfo? kindBelow = null;
        foreach (var kind in TowerRecipe.Compose(_tower).TakeWhile(static kind => kind.basementFloor))
        {
            // An elevator leads from any room to any other. A ladder doesn't.
            var ladderBelow = kindBelow is null or { hasExitElevator: true } ? null : rooms[^1];
            // Count is read before the room is added, so the start floor gets 0, the next one 1.
            // The start floor has nothing below it, and the null check keeps the code from reading
            // the last room of an empty list.
            rooms.Add(chooser.Choose(kind, ladderBelow, rooms.Count, levelsPlayed));
            kindBelow = kind;
        }
        return rooms;
    }

    /// <summary>
    /// Adds to the progress and never resets it. An empty text buys nothing, and names must match
    /// the assets exactly.
    /// </summary>
    private static void Reach(int wins, string expansions)
    {
        for (var i = 0; i < wins; i++) Progress.SetRunCompleted();
        foreach (var name in expansions.Split(',', StringSplitOptions.RemoveEmptyEntries))
            Progress.SetExpansionPurchased(Assets.Find<ExpansionData>(name)!);
    }

    /// <summary>
    /// Joins neighbours with the same role: early, early, early, reception becomes "3*early
    /// reception". Equal roles with something between them stay apart, so the text keeps the order
    /// of the tower.
    /// </summary>
    private string Describe(List<FloorInfo> floors)
    {
        List<(string role, int count)> runs = [];
        foreach (var role in floors.Select(RoleOf))
        {
            // The pattern doesn't match an empty list, so the first role always goes to the other
            // branch.
            if (runs is [.., var last] && last.role == role) runs[^1] = (role, last.count + 1);
            else runs.Add((role, 1));
        }
        return string.Join(' ', runs.Select(run => run.count > 1 ? $"{run.count}*{run.role}" : run.role));
    }

    /// <summary>
    /// Gives the Vault, IT and storage floors the same role as the archives, so their random places
    /// don't change the text. A floor without a role makes First throw, so a floor that nobody
    /// expected fails the test.
    /// </summary>
    private string RoleOf(FloorInfo floor)
    {
        var t = _tower;
        (string name, FloorInfo[] kinds)[] roles =
        [
            ("start", [t.basementStartFloorInfo]),
            ("cellar", [t.basementFloorInfo, t.basementSafeFloorInfo, t.ITDepartmentFloorInfo]),
            ("cellar", [t.basementStorageFloorInfo, t.basementStorageFloorShopInfo, t.basementStorageDoubleFloorInfo]),
            ("garage", [t.garageFloorInfo]),
            ("morgue", [t.moregueFloorInfo]),
            ("ground", [t.groundFloorInfo]),
            ("early", [t.defaultFloorInfo]),
            ("upper", [t.upperFloorInfo]),
            ("executive", [t.executiveFloorInfo, t.executiveSpecialFloorInfo]),
            ("executive-trap", [t.executiveTrapFloorInfo]),
            ("run-down", [t.runDownFinalBossReception]),
            ("roof", [t.roofTopFloorInfo]),
            ("cellar-boss1", Bosses(t.basementLvl1Bosses)),
            ("cellar-boss2", Bosses(t.basementLvl2Bosses)),
            ("boss1", Bosses(t.aboveGroundLvl1Bosses)),
            ("boss2", Bosses(t.aboveGroundLvl2Bosses)),
            ("boss3", Bosses(t.aboveGroundLvl3Bosses)),
            ("final", Bosses(t.finalBosses)),
            ("reception", [.. t.aboveGroundLvl1Bosses.Select(group => group.receptionFloorInfo!)]),
        ];
        return roles.First(role => role.kinds.Contains(floor)).name;

        static FloorInfo[] Bosses(List<BossFloorInfoGroup> groups) => [.. groups.Select(group => group.bossFloorInfo)];
    }
}
