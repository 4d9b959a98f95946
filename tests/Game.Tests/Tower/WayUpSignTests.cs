namespace CornerOffice.Tests.Tower;

public sealed class WayUpSignTests : IDisposable
{
    private const string Hold = "PLEASE HOLD\nMore staff on their way";
    private const string ThisWay = "THIS WAY UP";

    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void FromTheMiddleOfAClearedFloorOneSeesThatMoreAreComingAndThenWhereToGo()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-bridge");
        TowerRun.Put(TowerRun.Hero(), Vector3.Up * floor.Bottom);
        _stage.Run(0.5f);
        Assert.Empty(Read(floor));

        TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        _stage.Run(0.5f);
        Assert.Equal([Hold, Hold], Read(floor));
        Assert.True(CameraManager.Instance.IsOnScreen(Signs(floor)[0].Transform.Position, xBuffer: -1, yBuffer: 0));

        TowerRun.Empty(floor);
        _stage.Run(0.5f);
        Assert.Equal([ThisWay, ThisWay], Read(floor));
        Assert.True(floor.HighestElevator!.IsClosed, "Nobody sees it yet");
    }

    [Fact]
    public void EachStoreyPointsToItsLadderAndTheLastToTheElevator()
    {
        var floor = FloorTour.Begin(_stage.Run, "open-plan-bridge");
        TowerRun.Empty(floor);
        _stage.Run(0.5f);

        var exit = floor.HighestElevator!.Transform.Position;
        foreach (var words in Signs(floor))
        {
            var ladder = floor.GetComponentsInChildren<Ladder>()
                .FirstOrDefault(ladder => MathF.Abs(ladder.Transform.Position.Y + 3 - words.Transform.Position.Y) < 1);
            var way = ladder != null ? ladder.Transform.Position.X : exit.X;
            var arrow = words.Transform.Parent!.Find("Arrow")!;
            Assert.Equal(Math.Sign(way), Math.Sign(arrow.Position.X));
            Assert.Equal(Math.Sign(way), Math.Sign(arrow.Up.X));
        }
    }

    [Fact]
    public void NobodyIsAnnouncedWhoseExpansionWasNotBought()
    {
        var boss = TowerRun.BeginAtBoss(_stage.Run, "head-of-lunch");
        var floor = LevelGenerator.Instance.GetFloor(boss.Position.Y)!;
        TowerRun.StaffOn(floor).ForEach(static unit => EngineObject.DestroyImmediate(unit.GameObject));
        _stage.Run(0.5f);

        Assert.DoesNotContain(Hold, Read(floor));
    }

    private static List<TextMesh> Signs(FloorHolder floor) =>
        [.. floor.GetComponentsInChildren<WayUpSign>().SelectMany(static sign => sign.GetComponentsInChildren<TextMesh>())];

    private static IEnumerable<string> Read(FloorHolder floor) => Signs(floor).Select(static words => Texts.Get(words.Text));
}
