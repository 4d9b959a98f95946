/*
 * Plays the building scene through key presses alone: the arrow keys choose a plot, B builds on it
 * and P makes the building grow. The tests then read the result from the objects in the scene.
 */
using CornerOffice.Tests.Flow;

namespace CornerOffice.Tests.Tower;

/// <summary>The scene <c>plots</c>, where players put up buildings on pieces of the city.</summary>
public sealed class PlotTests : GameTest
{
    [Fact]
    public void EachPlotTakesOnlyOneBuilding()
    {
        Enter(players: 1, "plots");
        var plots = Scenes.FindAll<OpenWorldPlot>().ToList();
        Press(Key.B);
        Press(Key.Right);
        Press(Key.B);
        Press(Key.B);
        // The second B on the same plot must not add another building, so a single one stands at x
        // 7.
        Assert.Equal([new Vector3(7, 0, 0)], Scenes.FindAll<OfficeTowerGrowth>().Select(static tower => tower.Transform.Position));

        for (var i = 0; i < plots.Count; i++)
        {
            Press(Key.Left);
            Press(Key.B);
        }
        Assert.Equal(plots.Count, Scenes.FindAll<OfficeTowerGrowth>().Count());
        Assert.All(plots, static plot => Assert.NotNull(plot.Building));
    }

    [Fact]
    public void ABuildingGrowsWithEachPressOfP()
    {
        Enter(players: 1, "plots");
        Press(Key.Right);
        Press(Key.B);
        var shaft = Scenes.FindFirst<OfficeTowerGrowth>()!.Transform.Find("Tower")!.Find("Shaft")!;
        for (var i = 0; i < 2; i++)
        {
            var height = shaft.LocalPosition.Y;
            Press(Key.P);
            Stage.Run(0.3f);
            // The shaft must rise by more than 0.5 within 0.3 seconds of each press.
            Assert.True(shaft.LocalPosition.Y > height + 0.5f);
        }
    }
}
