namespace CornerOffice.Tower;

/// <summary>
/// Chooses the template for each floor of a tower. If possible, no ladder stands directly on another ladder. Among the templates that
/// allow this, one that has been used least is chosen.
/// </summary>
public sealed class FloorTemplateChooser
{
    /// <summary>How often each template is already used in the tower, for any kind of floor.</summary>
    private readonly Dictionary<FloorHolder, int> _uses = [];

    /// <summary>The expansions that have furnished a floor of the tower.</summary>
    private readonly HashSet<ExpansionData> _seenExpansions = [];

    private FloorInfo? _lastKind;
    private int _lastIndex = -1;

    /// <param name="kind">The kind of floor to build.</param>
    /// <param name="floorBelow">Null for the lowest floor.</param>
    /// <param name="runningIndex">A number that grows by one with each floor.</param>
    /// <param name="levelsPlayed">How often the mode was started before this run.</param>
    public FloorHolder Choose(FloorInfo kind, FloorHolder? floorBelow, int runningIndex, int levelsPlayed)
    {
        var candidates = kind.GetCandidates();
        var index = runningIndex;
        if (kind.SelectPrefabAlternately && !candidates.Exists(_uses.ContainsKey))
        {
            // In each run, the first floor of a kind gets the next template in the list. Templates that don't fit are removed from the list
            // first. If they were only skipped, the template after them would be used in two runs in a row.
            if (candidates.FindAll(template => Fits(template, floorBelow)) is { Count: > 0 } fitting) candidates = fitting;
            index = levelsPlayed;
        }
        else if (kind.SelectPrefabAlternately)
        {
            // Only some templates have room for a pool of interns, or for other things that players have bought. If the first floor of the
            // kind lacks such a thing, the next one has it, so that players find it in every run.
            var furnished = candidates.FindAll(template => Fits(template, floorBelow) && HasUnseenPurchase(template));
            if (furnished.Count > 0) candidates = furnished;
        }
        else if (kind.SelectPrefabRandomly) index = Random.Range(0, candidates.Count);
        index %= candidates.Count;

        if (IsUnwantedRepeat(kind, index)) index = StepAside(index, candidates.Count);
        index = FindBest(candidates, index, floorBelow);

        (_lastKind, _lastIndex) = (kind, index);
        _uses[candidates[index]] = CountUses(candidates[index]) + 1;
        _seenExpansions.UnionWith(FindPurchases(candidates[index]));
        return candidates[index];
    }

    private bool IsUnwantedRepeat(FloorInfo kind, int index) =>
        kind is { SelectPrefabRandomly: true, DontRepeatLastRandom: true } && kind == _lastKind && index == _lastIndex;

    private static int StepAside(int index, int count) => index > 0 && RandomUtils.CoinToss() ? index - 1 : (index + 1) % count;

    private static bool Fits(FloorHolder template, FloorHolder? floorBelow) => floorBelow == null || template.CanPlaceFloor(floorBelow);

    private bool HasUnseenPurchase(FloorHolder template) => !_seenExpansions.IsSupersetOf(FindPurchases(template));

    /// <summary>Returns the expansions that players own and that furnish a floor with this template.</summary>
    private static IEnumerable<ExpansionData> FindPurchases(FloorHolder template) =>
        template.GetComponentsInChildren<SetActiveBasedOnExpansion>(includeInactive: true)
            .Select(static thing => thing.RequiredExpansion)
            .Where(static expansion => expansion.IsOwned);

    private int CountUses(FloorHolder template) => _uses.GetValueOrDefault(template);

    /// <summary>
    /// Returns the index of the least used template that fits. Among equals, returns the first one at or after the first choice.
    /// </summary>
    private int FindBest(List<FloorHolder> candidates, int firstChoice, FloorHolder? floorBelow)
    {
        var inTurn = Enumerable.Range(firstChoice, candidates.Count).Select(index => index % candidates.Count);
        return inTurn.OrderByDescending(index => Fits(candidates[index], floorBelow))
            .ThenBy(index => CountUses(candidates[index]))
            .First();
    }
}
