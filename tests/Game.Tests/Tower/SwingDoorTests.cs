/*
 * Checks a room that shuts its swing doors and holds the camera while heroes are inside, and lets
 * go when all of them are at the exit. The room is put together from plain boxes on the lowest
 * floor of the real tower. AddDoor and AddSpot place its parts relative to the room's position, so
 * the numbers in the test are offsets from x 2.
 */
namespace CornerOffice.Tests.Tower;

public sealed class SwingDoorTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    /// <summary>
    /// The first hero shuts the room by coming to its entrance, and then waits at the exit. The doors open once the second hero is there,
    /// too.
    /// </summary>
    [Fact]
    public void ARoomShutsBehindTheFirstHeroAndOpensWhenAllWantToLeave()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        var floor = TowerRun.Floors[0];
        var room = new GameObject("Room").Transform;
        room.Position = new(2, floor.Bottom, 0);
        // The doors start ajar at different angles and can move freely, so the checks below show
        // that shutting turns them straight and locks them.
        var (left, right) = (AddDoor(room, isRight: false, swungTo: 30), AddDoor(room, isRight: true, swungTo: -40));
        AddSpot(room, x: -4, isEntry: true);
        AddSpot(room, x: 6, isEntry: false);
        var camera = CameraFloorMovement.Instance;
        var hands = TowerRun.Hero().GameObject.Lead();
        hands.Use = true;

        TowerRun.Put(TowerRun.Hero(), room.Position + Vector3.Left * 4);
        _stage.Run(0.5f);
        TowerRun.Put(TowerRun.Hero(), room.Position + Vector3.Right * 6);
        _stage.Run(0.5f);
        // The camera stops at the middle of the room, which is at x 2.
        Assert.Equal(2, camera.Transform.Position.X);
        Assert.True(left.IsKinematic && right.IsKinematic);
        Assert.Equal(-1, left.Transform.Forward.X, 0.01f);
        Assert.Equal(1, right.Transform.Forward.X, 0.01f);

        // The first hero is still at the exit spot, so the second one's arrival completes the
        // group.
        TowerRun.Put(TowerRun.Hero(1), room.Position + Vector3.Right * 7);
        _stage.Run(0.2f);
        Assert.True(camera.IsFollowingHeroes);
        Assert.False(left.IsKinematic || right.IsKinematic);
    }

    private static Rigidbody AddDoor(Transform room, bool isRight, float swungTo)
    {
        var door = Figures.Build(room.Position + new Vector3(isRight ? 8 : -8, 2, -5), Vector3.One, LayerNumbers.Door);
        door.Transform.SetParent(room);
        door.Transform.EulerAngles = new(0, swungTo, 0);
        var body = door.AddComponent<Rigidbody>();
        // No hinge holds the door, so it would fall while it isn't kinematic.
        body.UseGravity = false;
        door.AddComponent<DoorController>().Author("_isRight", isRight);
        return body;
    }

    private static void AddSpot(Transform room, float x, bool isEntry)
    {
        var spot = Figures.Build(room.Position + new Vector3(x, 2.5f, 0), Vector3.One * 0.2f, LayerNumbers.Collectible);
        spot.Transform.SetParent(room);
        spot.AddComponent<FloorEnterTrigger>().isEnterTrigger = isEntry;
    }
}
