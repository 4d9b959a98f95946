/*
 * Gathers the room templates from the kinds that the warehouse offers, clears away the level's own
 * floors, and shows the templates one after another. Show builds a copy, fills it with staff,
 * brings hero and camera there, takes the picture and destroys the copy before the next one is
 * built.
 */
namespace CornerOffice.Looks;

/// <summary>Shows every room of the warehouse with its own staff, as a hero enters it. The traps are on.</summary>
internal sealed class WarehouseRooms : Look
{
    /// <summary>A quick look shows only one in this many rooms.</summary>
    private const int RoomsPerQuickOne = 4;
    /// <summary>
    /// The places repeat after this many rooms: x goes from 40 to 280 in steps of 20, and the room
    /// with index 13 is at 40 again.
    /// </summary>
    private const int RoomsInTheHall = 13;

    protected override void Play()
    {
        WarehouseRun.Begin(Run);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var level = WarehouseRun.Level;
        // A template that several kinds share is shown once, with the staff of the first kind that
        // offers it.
        var rooms = WarehouseRun.RoomKinds.SelectMany(static kind => kind.GetCandidates().Select(template => (kind, template)))
            .DistinctBy(static room => room.template).ToList();
        // Disabled before its floors are destroyed, so that the level doesn't go on working with
        // floors that are gone.
        level.Enabled = false;
        foreach (var room in level.Floors) EngineObject.Destroy(room.GameObject);
        for (var i = 0; i < rooms.Count; i += IsQuick ? RoomsPerQuickOne : 1)
            Show(rooms[i].kind, rooms[i].template, x: 40 + 20 * (i % RoomsInTheHall));
    }

    private void Show(FloorInfo kind, FloorHolder template, float x)
    {
        var room = EngineObject.Instantiate(template, new(x, 0, 0), Quaternion.Identity);
        room.SpawnWorkers(startingIndex: 0, kind.GetWorkers(), extraHealth: 0);
        TowerRun.Put(TowerRun.Hero(), new(x - 2, 0, 0));
        CameraFloorMovement.Instance.Transform.SetX(x);
        CameraFloorMovement.Instance.SetLockX(x, isLocked: true);
        Run(0.1f);
        // This flips the state of a trap instead of setting it, so a second call would undo the
        // first.
        foreach (var trap in room.GetComponentsInChildren<Traps>()) trap.ToggleTrapOnOff();
        Run(1.05f);
        Picture(template.Name);
        EngineObject.Destroy(room.GameObject);
    }
}
