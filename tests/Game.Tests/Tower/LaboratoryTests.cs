using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Tower;

public sealed class LaboratoryTests : GameTest
{
    [Fact]
    public void TheTechnicianOpensTheDoorForAHeroWhoWaitsBeforeIt()
    {
        Enter(players: 1, "lab");
        var door = TowerRun.Floors[0].GetComponentInChildren<EnemyScienceDoorTrigger>()!.Transform;
        var leaf = door.Find("Leaf")!;
        Stage.Run(2);
        Assert.Equal(0, leaf.Position.Z);
        TowerRun.Put(TowerRun.Hero(), door.Position + new Vector3(-1, 1, 0));
        Assert.True(Stage.RunUntil(() => leaf.Position.Z > 2, 4));
    }

    [Fact]
    public void AShutDoorCanBeClimbedWhenNoStaffAreLeft()
    {
        Enter(players: 1, "lab");
        TowerRun.Empty(TowerRun.Floors[0]);
        var door = TowerRun.Floors[0].GetComponentInChildren<EnemyScienceDoorTrigger>()!.Transform;
        Stage.Hands.Hold(Key.D);
        for (var jumps = 0; jumps < 12 && TowerRun.Hero().Position.X < door.Position.X + 1; jumps++)
        {
            Press(Key.Space);
            Stage.Run(0.25f);
        }
        Assert.True(TowerRun.Hero().Position.X >= door.Position.X + 1);
        Assert.Equal(0, door.Find("Leaf")!.Position.Z);
    }

    [Fact]
    public void TheWayOutLeadsToTownOnceNobodyIsLeft()
    {
        Enter(players: 1, "lab");
        TowerRun.Hero().Health.SetInvulnerable(10);
        TowerRun.Put(TowerRun.Hero(), Scenes.FindFirst<TriggerDoor>()!.GetPosition() + Vector3.Up);
        Stage.Run(2);
        Assert.Equal("lab", Scenes.Active.Name);
        foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
        AwaitScene("town");
    }
}
