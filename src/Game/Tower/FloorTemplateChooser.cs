namespace CornerOffice.Tower;

/// <summary>Chooses the template for each floor of one tower, so that no boss comes twice and no ladder stands right on another.</summary>
public sealed class FloorTemplateChooser
{
    private readonly List<FloorHolder> _usedBossFloors = [];
    private FloorInfo? _lastKind;
    private int _lastIndex = -1;

    /// <param name="kind">What is to be built.</param>
    /// <param name="floorBelow">None for the lowest floor.</param>
    /// <param name="runningIndex">Grows by one with each floor.</param>
    /// <param name="levelsPlayed">Since the game was started.</param>
    public FloorHolder Choose(FloorInfo kind, FloorHolder? floorBelow, int runningIndex, int levelsPlayed)
    {
        var candidates = kind.GetCandidates();
        if (!candidates.TrueForAll(_usedBossFloors.Contains)) candidates.RemoveAll(_usedBossFloors.Contains);

        var index = runningIndex;
        if (kind.SelectPrefabAlternately) index = Math.Max(levelsPlayed, 0);
        else if (kind.SelectPrefabRandomly) index = Random.Range(0, candidates.Count);
        index %= candidates.Count;

        if (IsUnwantedRepeat(kind, index)) index = StepAside(index, candidates.Count);
        else if (floorBelow != null) index = FindFitting(candidates, index, floorBelow);

        (_lastKind, _lastIndex) = (kind, index);
        if (kind.roomType == RoomInfo.RoomType.Boss) _usedBossFloors.Add(candidates[index]);
        return candidates[index];
    }

    private bool IsUnwantedRepeat(FloorInfo kind, int index) =>
        kind is { SelectPrefabRandomly: true, DontRepeatLastRandom: true } && kind == _lastKind && index == _lastIndex;

    private static int StepAside(int index, int count) => index > 0 && RandomUtils.CoinToss() ? index - 1 : (index + 1) % count;

    /// <summary>The first choice where none fits.</summary>
    private static int FindFitting(List<FloorHolder> candidates, int firstChoice, FloorHolder floorBelow)
    {
        for (var i = 0; i < candidates.Count; i++)
        {
            var index = (firstChoice + i) % candidates.Count;
            if (candidates[index].CanPlaceFloor(floorBelow)) return index;
        }
        return firstChoice;
    }
}
