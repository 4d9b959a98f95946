namespace CornerOffice.Tests.Tower;

public sealed class PromotionDoorTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(-0.5f)]
    [InlineData(0.5f)]
    public void WhoeverIsSeenStandingBeforeTheOpenDoorIsPromoted(float besideItsMiddle)
    {
        var floor = FloorTour.Begin(_stage.Run, "archive");
        TowerRun.Empty(floor);
        var door = floor.GetComponentInChildren<PromotionDoor>()!;
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(door));
        TowerRun.Put(TowerRun.Hero(), new(door.GetPosition().X - 1.5f, floor.Bottom, 0));
        _stage.Run(3);
        Assert.True(door.IsOpen);

        var opening = door.Transform.Find("Frame")!.Position + Vector3.Right * besideItsMiddle;
        TowerRun.Put(TowerRun.Hero(), new(FindLaneX(opening, floor.Bottom), floor.Bottom, 0));
        _stage.Run(0.3f);
        Assert.False(door.IsOpen);
    }

    /// <summary>Where a hero stands who is seen right before a place behind the lane.</summary>
    private static float FindLaneX(Vector3 place, float bottom)
    {
        var camera = CameraManager.Instance.MainCamera;
        var left = camera.WorldToViewportPoint(new(0, bottom, 0)).X;
        var right = camera.WorldToViewportPoint(new(1, bottom, 0)).X;
        return (camera.WorldToViewportPoint(place).X - left) / (right - left);
    }
}
