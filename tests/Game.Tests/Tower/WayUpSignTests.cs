namespace CornerOffice.Tests.Tower;

public sealed class WayUpSignTests : IDisposable
{
    private const string Hold = "PLEASE HOLD: more staff on their way";
    private const string PromotionFirst = "PROMOTION FIRST: follow the star";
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
        Assert.Equal([Hold], Read(floor));
        Assert.True(CameraManager.Instance.IsOnScreen(Signs(floor)[0].Transform.Position, xBuffer: -1, yBuffer: 0));

        TowerRun.Empty(floor);
        _stage.Run(0.5f);
        Assert.Equal([ThisWay], Read(floor));
        // Its doors may still be closing behind those who came last.
        Assert.True(_stage.RunUntil(() => floor.HighestElevator!.IsClosed, 4), "Nobody sees it yet");
        _stage.Run(1);
        Assert.True(floor.HighestElevator!.IsClosed);
    }

    [Theory]
    [InlineData("open-plan-galleries", 1, 1)]
    [InlineData("open-plan-bridge", 1, 1)]
    [InlineData("strategy-pivot", 1, -1)]
    public void EachStoreyPointsToTheElevatorOrToTheLadderThatLeadsThere(string template, int low, int high)
    {
        var floor = FloorTour.Begin(_stage.Run, template);
        TowerRun.Empty(floor);
        foreach (var (height, side) in new[] { (0, low), (4, high) })
        {
            TowerRun.Put(TowerRun.Hero(), Vector3.Up * (floor.Bottom + height));
            _stage.Run(0.5f);
            var arrow = Assert.Single(Signs(floor)).Transform.Parent!.Find("Arrow")!;
            Assert.Equal((side, side), (Math.Sign(arrow.Position.X), Math.Sign(arrow.Up.X)));
        }
    }

    /// <summary>A promotion comes first, but one that waits upstairs is on the way.</summary>
    [Theory]
    [InlineData(0, PromotionFirst)]
    [InlineData(1, ThisWay)]
    public void TheLadderIsPointedOutUnlessAPromotionWaitsBelowIt(int storeysUp, string expected)
    {
        TowerRun.Begin(_stage.Run);
        var floor = FloorTour.GoTo(_stage.Run, FloorTour.Plan([.. new[] { "archive-flood", "archive", "waiting-room" }.Select(FloorTour.KindOf)]));
        TowerRun.Empty(floor);
        _stage.Run(0.5f);
        Assert.Equal([ThisWay], Read(floor));

        var door = TowerRun.Floors[TowerRun.Floors.IndexOf(floor) + storeysUp].GetComponentInChildren<PromotionDoor>();
        Assert.True(ExperienceUI.Instance.RevealPromotionDoor(door));
        _stage.Run(0.5f);
        Assert.Equal(expected, string.Concat(Read(floor)));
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
