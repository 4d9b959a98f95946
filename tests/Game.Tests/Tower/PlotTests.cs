using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Tower;

public sealed class PlotTests : GameTest
{
    [Fact]
    public void EveryPlotTakesOneBuildingAndAFullParkNoMore()
    {
        Enter(players: 1, "plots");
        var plots = Scenes.FindAll<OpenWorldPlot>().ToList();
        Press(Key.B);
        Press(Key.Right);
        Press(Key.B);
        Press(Key.B);
        Assert.Equal([new Vector3(7, 0, 0)], Scenes.FindAll<OfficeTowerGrowth>().Select(static tower => tower.Transform.Position));

        for (var i = 0; i < plots.Count; i++)
        {
            Press(Key.Left);
            Press(Key.B);
        }
        Assert.Equal(plots.Count, Scenes.FindAll<OfficeTowerGrowth>().Count());
        Assert.All(plots, static plot => Assert.NotNull(plot.Building));
    }
}
