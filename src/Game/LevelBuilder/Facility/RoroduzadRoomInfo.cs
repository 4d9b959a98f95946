namespace CornerOffice.LevelBuilder;

/// <summary>A kind of room in the facility. Each visit builds one of its levels, chosen at random.</summary>
public sealed class RoroduzadRoomInfo : RoomInfo
{
    public List<LevelBuilderLevelAsset> PotentialLevelAssets = [];

    protected override IEnumerable<string> FindFaults()
    {
        if (PotentialLevelAssets.Count == 0) yield return $"{Name} has no levels";
    }
}
