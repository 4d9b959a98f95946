/*
 * Plays a move in the tower and checks that 0.8 seconds later the experience display holds the
 * number of deaths that the move makes count double.
 */
namespace CornerOffice.Tests.Moves;

public sealed class NotesTests
{
    [Theory]
    [InlineData("Notes", 1)]
    [InlineData("Notes 2", 3)]
    public void AMoveDoublesTheExperienceOfTheNextKills(string move, int kills)
    {
        using var stage = new Stage();
        TowerRun.Begin(stage.Run);
        TowerRun.Hero().PlayMovementState(Assets.Find<CharacterMovementState>(move), forceInterrupt: true);
        stage.Run(0.8f);
        Assert.Equal(kills, ExperienceUI.Instance.numberOfDoubleXPDeaths);
    }
}
