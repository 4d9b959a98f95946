/*
 * Gathers what was met during play in two sets, and at the end subtracts them from what the game's
 * settings offer. Diary adds to them as the run goes on, and calls ListUnmet when it sums up the
 * run.
 */
namespace CornerOffice.Playtest;

/// <summary>Notes which kinds of floor, bosses and story sequences of the tower a run has shown.</summary>
internal sealed class Encounters
{
    private readonly HashSet<DataAsset> _met = [];
    /// <summary>
    /// Holds keys of TowerRun.Bosses, not the names of units, so that ListUnmet can subtract it
    /// from those keys.
    /// </summary>
    private readonly HashSet<string> _bosses = [];

    private static List<StoryMomentSequence> Sequences => GameSettings.StorySequenceSettings.AllStorySequences;

    private static IEnumerable<FloorInfo> FloorKinds
    {
        get
        {
            var recipe = Assets.Find<TowerUpgradeSettings>("Tower")!;
            // Reading the public fields by reflection picks up a new FloorInfo field, or list of
            // boss groups, without a change here. OfType drops nulls and other types.
            var parts = recipe.GetType().GetFields().Select(part => part.GetValue(recipe)).ToList();
            var bossFloors = parts.OfType<List<BossFloorInfoGroup>>().SelectMany(static groups => groups)
                .SelectMany(static group => group.GetBossFloors());
            var storyFloors = Sequences.Select(static sequence => sequence.floorInfoToGenerate).OfType<FloorInfo>();
            return parts.OfType<FloorInfo>().Concat(bossFloors).Concat(storyFloors).Distinct();
        }
    }

    public void Note(DataAsset floorOrSequence) => _met.Add(floorOrSequence);

    /// <summary>Notes a boss who was hit. A boss who was only seen does not count.</summary>
    public void NoteHurt(Unit boss) =>
        _bosses.UnionWith(TowerRun.Bosses.Keys.Where(template => boss.Name.StartsWith(template, StringComparison.Ordinal)));

    public Dictionary<string, string[]> ListUnmet() => new()
    {
        ["Floors"] = UnmetOf(FloorKinds),
        ["Bosses"] = [.. TowerRun.Bosses.Keys.Except(_bosses)],
        ["Sequences"] = UnmetOf(Sequences),
    };

    private string[] UnmetOf(IEnumerable<DataAsset> all) => [.. all.Except(_met).Select(static asset => asset.Name)];
}
