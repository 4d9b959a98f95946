namespace CornerOffice.Tests.Flow;

public sealed class GymTests : GameTest
{
    [Theory]
    [InlineData("Stamping")]
    [InlineData("Stapling")]
    [InlineData("Shredding")]
    [InlineData("Break")]
    public void WhoeverHoldsUseExercisesOnTheSpot(string name)
    {
        Enter(players: 1, "gym");
        var machine = Scenes.FindAll<PlayerMovementTrigger>().Single(trigger => trigger.Name == name);
        TowerRun.Put(TowerRun.Hero(), machine.Transform.Position.PlusY(1));
        Stage.Run(0.5f);
        Stage.Hands.Hold(Key.E);
        Stage.Run(12);
        Stage.Hands.Release(Key.E);
        Assert.InRange(machine.TriggerCount, name == "Break" ? 5 : 20, 40);
    }
}
