/*
 * Places heroes at spots in the gym and checks what a machine counts while Use is held, and where
 * the prompt at the way out appears on the screen.
 */
namespace CornerOffice.Tests.Flow;

public sealed class GymTests : GameTest
{
    [Theory]
    [InlineData("Stamping")]
    [InlineData("Stapling")]
    [InlineData("Shredding")]
    [InlineData("Break")]
    public void HoldingUseReachesAGymMachinesGoalWithoutMovingTheHero(string name)
    {
        Enter(players: 1, "gym");
        var machine = Scenes.FindAll<PlayerMovementTrigger>().Single(trigger => trigger.Name == name);
        TowerRun.Put(TowerRun.Hero(), machine.Transform.Position + new Vector3(1.4f, 1, 0));
        Stage.Run(0.5f);
        // The height is left out, so a torso that bobs up and down during the exercise doesn't
        // count as movement.
        var place = TowerRun.Hero().Torso.Position.WithY(0);
        var bulb = machine.Transform.Find("Power")!.GameObject;
        Stage.Hands.Hold(Key.E);
        Stage.Run(2);
        Assert.False(bulb.ActiveSelf, "The bulb is lit before the goal is reached");
        // The goal is 10 for "Break" and 100 for the other machines. The bulb has to be dark after
        // two seconds and lit once the count is reached.
        Assert.True(
            Stage.RunUntil(() => machine.TriggerCount == (name == "Break" ? 10 : 100), 16), "The machine does not count the hero's moves");
        Assert.True(bulb.ActiveSelf);
        Assert.InRange((TowerRun.Hero().Torso.Position.WithY(0) - place).Magnitude, 0, 0.2f);
    }

    [Fact]
    public void ThePromptAtTheWayOutCoversNobodyWhoComesFromTheMachines()
    {
        Enter(players: 2, "gym");
        TowerRun.Put(TowerRun.Hero(0), new(0, 0, -5.6f));
        TowerRun.Put(TowerRun.Hero(1), new(0.8f, 0, -4.2f));
        Stage.Run(1.5f);
        var prompt = Assert.Single(FloatingNote.Shown);
        // The second hero's head is converted to viewport coordinates, so that it can be compared
        // with the prompt's area in view.
        Assert.False(prompt.AreaInView.Contains(Camera.Main!.WorldToViewportPoint(TowerRun.Hero(1).Unit.SeenHeadPosition)));
    }
}
