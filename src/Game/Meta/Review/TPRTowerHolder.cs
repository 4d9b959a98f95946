namespace CornerOffice.Meta;

/// <summary>The review's model of the tower that was just played. It has one block for several rooms of the same type in a row.</summary>
public sealed class TPRTowerHolder : SingletonBehaviour<TPRTowerHolder>
{
    public Transform floorObjectParent = null!;

    /// <summary>The ground below the lowest block.</summary>
    public Transform belowBasementObject = null!;

    /// <summary>Settings whose fixed list of floors is shown when no run was played.</summary>
    public TowerUpgradeSettings towerUpgradeSettings = null!;

    /// <summary>The blocks for rooms of one storey, of two, and so on. The last one is also used for rooms with more storeys.</summary>
    [Authored, Template] private TPRFloorObject[] _genericFloors = [];

    [Authored, Template] private TPRFloorObject _roof = null!;
    [Authored, Template] private TPRFloorObject _basementFloor = null!;
    [Authored, Template] private TPRFloorObject _groundEntrance = null!;

    /// <summary>The blocks, from the lowest up.</summary>
    public List<TPRFloorObject> FloorObjects { get; } = [];

    /// <summary>The main player's run, or a made-up one when there is none.</summary>
    public PlayerRunStats ShownRun { get; private set; } = null!;

    public void EnsureTowerIsBuilt()
    {
        if (ShownRun is null) BuildTower();
    }

    public void BuildTower()
    {
        foreach (var block in FloorObjects) Destroy(block.GameObject);
        FloorObjects.Clear();
        ShownRun = CollapseRuns();

        var rooms = ShownRun.RunRooms.Cast<FloorInfo>().ToList();
        var height = 0f;
        for (var index = 0; index < rooms.Count; index++)
        {
            var block = Instantiate(ChooseTemplate(rooms, index), floorObjectParent);
            block.Transform.LocalPosition = Vector3.Up * height;
            block.Setup(rooms[index], index, ShownRun.StatsPerRoom[index].NumberOfRoomsCollapsed);
            FloorObjects.Add(block);
            height += block.floorHeight;
        }
        var depth = FloorObjects.Where(block => block.AssociatedFloorInfo.basementFloor).Sum(block => block.floorHeight);
        floorObjectParent.Position = belowBasementObject.Position = Vector3.Down * depth;
    }

    private PlayerRunStats CollapseRuns()
    {
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.CollapseDuplicatedStats();
        if (PlayerManager.Main?.Stats.RunStats is { StatsPerRoom.Count: > 0 } run) return run;
        var madeUp = PlayerRunStats.CreateDummyStats(towerUpgradeSettings.originalTowerList_Deprecated);
        madeUp.CollapseDuplicatedStats();
        return madeUp;
    }

    private TPRFloorObject ChooseTemplate(List<FloorInfo> rooms, int index)
    {
        if (index == rooms.Count - 1) return _roof;
        if (rooms[index].basementFloor) return _basementFloor;
        if (index == rooms.FindIndex(room => !room.basementFloor)) return _groundEntrance;
        var storeys = Mathf.CeilToInt(rooms[index].FloorHeight / FloorHolder.StoreyHeight);
        return _genericFloors[Math.Clamp(storeys, 1, _genericFloors.Length) - 1];
    }
}
