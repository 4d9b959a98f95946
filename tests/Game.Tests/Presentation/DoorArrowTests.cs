/*
 * Checks when the on-screen arrow to a promotion door is visible. Both tests start a run for two
 * players, empty the lowest floor, reveal a door and place the heroes, then wait three seconds
 * before they look at the indicator's pin. The heroes' positions decide what the camera shows, and
 * so whether the door is in view.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class DoorArrowTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheDoorArrowShowsUntilAHeroBringsTheDoorIntoView(int player)
    {
        TowerRun.Begin(_stage.Run, players: 2);
        // Keeps the heroes from being hurt during the seconds that the test waits.
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var floor = TowerRun.Floors[0];
        TowerRun.Empty(floor);
        var door = floor.GetComponentInChildren<PromotionDoor>()!;
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(door));
        for (var i = 0; i < 2; i++) TowerRun.Put(TowerRun.Hero(i), new(-12 + i, floor.Bottom, 0));
        _stage.Run(3);
        var pin = Scenes.FindAll<PromotionDoorIndicator>().Single().Transform.Find("Pin")!;
        Assert.True(pin.GameObject.ActiveInHierarchy);
        // The heroes stand far to the left of the door, so the pin belongs in the rightmost fifth
        // of the screen.
        Assert.InRange(pin.Position.X, Screen.Width * 0.8f, Screen.Width);

        // Moves one hero next to the door and leaves the other behind. Both cases must hide the
        // arrow, whichever player it is.
        TowerRun.Put(TowerRun.Hero(player), new(door.GetPosition().X - 1.5f, floor.Bottom, 0));
        _stage.Run(3);
        Assert.False(pin.GameObject.ActiveInHierarchy);
    }

    /// <summary>
    /// Only the lower end of the door is on the screen, and the HUD covers it. So the door counts as out of view, and the arrow must
    /// show.
    /// </summary>
    [Fact]
    public void TheDoorArrowPointsToADoorTwoStoreysUp()
    {
        TowerRun.Begin(_stage.Run, players: 2);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        TowerRun.Empty(TowerRun.Floors[0]);
        var door = TowerRun.Floors[1].GetComponentInChildren<PromotionDoor>()!;
        // The door already belongs to the second floor, and one more storey puts it two above the
        // heroes.
        door.Transform.Position += Vector3.Up * FloorHolder.StoreyHeight;
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(door));
        for (var i = 0; i < 2; i++) TowerRun.Put(TowerRun.Hero(i), new(6 + i, TowerRun.Floors[0].Bottom, 0));
        _stage.Run(3);
        var pin = Scenes.FindAll<PromotionDoorIndicator>().Single().Transform.Find("Pin")!;
        Assert.True(pin.GameObject.ActiveInHierarchy);
    }
}
