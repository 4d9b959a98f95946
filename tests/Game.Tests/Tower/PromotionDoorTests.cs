namespace CornerOffice.Tests.Tower;

public sealed class PromotionDoorTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    /// <summary>
    /// The door is behind the lane in which heroes walk. They enter it from the spot in the lane that is right in front of the door on
    /// the screen. This spot moves with the camera.
    /// </summary>
    [Theory]
    [InlineData(1, -0.5f)]
    [InlineData(1, 0.5f)]
    [InlineData(2, -0.5f)]
    [InlineData(2, 0.5f)]
    public void AHeroSeenInFrontOfAnOpenPromotionDoorIsPromoted(int players, float besideItsMiddle)
    {
        var floor = FloorTour.Begin(_stage.Run, "archive", players);
        TowerRun.Empty(floor);
        var door = floor.GetComponentInChildren<PromotionDoor>()!;
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(door));
        for (var player = 0; player < players; player++) TowerRun.Put(TowerRun.Hero(player), new(5 * player, floor.Bottom, 0));
        _stage.Run(3);
        Assert.True(door.IsOpen);

        TowerRun.PutBefore(TowerRun.Hero(players - 1), door.Transform.Find("Frame")!.Position + Vector3.Right * besideItsMiddle);
        _stage.Run(0.1f);
        Assert.False(door.IsOpen);
    }

    [Theory]
    [InlineData("lobby", true)]
    [InlineData("roof", false)]
    public void TheExperienceBarIsShownOnlyWhereItCanOpenADoor(string template, bool isSeen)
    {
        FloorTour.Begin(_stage.Run, template);
        _stage.Run(0.2f);
        Assert.Equal(isSeen, ExperienceUI.Instance.xpBar.GameObject.ActiveInHierarchy);
    }
}
