namespace CornerOffice.Tower;

/// <summary>A run of rooms of the side-scrolling level, from an entrance to a boss, and the control room after it.</summary>
public sealed class HorizontalLevelSection
{
    private const int RoomsPerSpecialRoom = 3;

    public string name = "";

    /// <summary>Without the control room; at least 2.</summary>
    public int numberOfRooms = 7;

    public FloorInfo entranceRoom = null!;
    public FloorInfo normalRoom = null!;
    public FloorInfo specialRoom = null!;
    public FloorInfo bossRoom = null!;
    public FloorInfo controlRoom = null!;

    public int BossRoomNumber => numberOfRooms - 1;

    public static bool IsSpecial(int roomNumber) => roomNumber % RoomsPerSpecialRoom == 0;

    /// <summary>Makes the templates of all its rooms, which takes too long for the middle of a level.</summary>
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
