namespace CornerOffice.Tower;

/// <summary>A row of rooms in the warehouse, from an entrance to a boss, with a control room at the end.</summary>
public sealed class HorizontalLevelSection
{
    private const int RoomsPerSpecialRoom = 3;

    public string name = "";

    /// <summary>The number of rooms without the control room. At least 2.</summary>
    public int numberOfRooms = 7;

    public FloorInfo entranceRoom = null!;
    public FloorInfo normalRoom = null!;

    /// <summary>The kind of every third room, such as a shop.</summary>
    public FloorInfo specialRoom = null!;
    public FloorInfo bossRoom = null!;
    public FloorInfo controlRoom = null!;

    public int BossRoomNumber => numberOfRooms - 1;

    public static bool IsSpecial(int roomNumber) => roomNumber % RoomsPerSpecialRoom == 0;

    /// <summary>
    /// Creates the templates of all rooms in advance, because creating them in the middle of a level would stop the game for a moment.
    /// </summary>
    public void MakeTemplates()
    {
        for (var room = 0; room <= numberOfRooms; room++) RoomAt(room).MakeTemplates();
    }

    public FloorInfo RoomAt(int roomNumber)
    {
        if (roomNumber == BossRoomNumber) return bossRoom;
        if (roomNumber == numberOfRooms) return controlRoom;
        if (roomNumber == 0) return entranceRoom;
        return IsSpecial(roomNumber) ? specialRoom : normalRoom;
    }
}
