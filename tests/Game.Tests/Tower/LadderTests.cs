/*
 * Checks how a ladder finds the next rung, stacks copies of itself and removes props that stand
 * over it. xUnit creates a new instance for each case, so each has its own stage and its own
 * ladder, and Dispose ends that stage.
 */
namespace CornerOffice.Tests.Tower;

public sealed class LadderTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Ladder _ladder = EngineObject.Instantiate(Assets.Find<Ladder>("ladder")!);

    public void Dispose() => _stage.End();

    /// <summary>The rungs are at heights from 0.4 to 3.2, every 0.4 units. The lowest has the index 0.</summary>
    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(1, -1, 1)]
    [InlineData(9, 1, 7)]
    [InlineData(-1, -1, 0)]
    public void TheNextRungLiesInTheDirectionOfTheClimb(float y, int direction, int rung) =>
        Assert.Equal(rung, _ladder.GetRungIndex(new(5, y, 3), direction));

    [Fact]
    public void AStackedLadderKeepsItsRungsInOrderAndItsLandingOnTop()
    {
        var rungs = _ladder.rungs.Length;
        var landing = _ladder.platform.Transform.Position.Y;

        _ladder.DuplicateUpwards(2);

        // Two copies triple the rungs and lift the landing by 8, so each copy adds 4 units. Equal
        // heights would mean that copies lie on top of each other.
        var heights = _ladder.rungs.Select(rung => rung.Position.Y).ToList();
        Assert.Equal(3 * rungs, heights.Distinct().Count());
        Assert.Equal(heights.Order(), heights);
        Assert.Equal(landing + 8, _ladder.platform.Transform.Position.Y, 0.001);
    }

    [Fact]
    public void APropOverALadderGivesWayToItsAlternative()
    {
        var alternative = new GameObject("Alternative");
        alternative.SetActive(false);
        var above = Figures.Build(new(0, 4.5f, 0), Vector3.One).AddComponent<CannotBlockLadder>();
        above.Author("_selectAlternative", true);
        above.Author("_alternativeGO", alternative);
        var beside = Figures.Build(new(2, 4.5f, 0), Vector3.One).AddComponent<CannotBlockLadder>();

        _ladder.RequireComponentInChildren<CheckAboveLadder>().CheckIfObjectsAreBlockingLadder();
        // The frame lets the removal take effect. The variable still holds a reference then, but a
        // destroyed component compares equal to null.
        _stage.Frame();

        Assert.True(above == null && beside != null && alternative.ActiveSelf);
    }
}
