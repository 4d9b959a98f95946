/*
 * Checks which points the camera rig counts as on screen and when its white plane is shown. Fields
 * are initialized from top to bottom, so the stage exists before the rig is created.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class CameraManagerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CameraManager _cameras =
        EngineObject.Instantiate(Assets.Find<GameObject>("camera-rig")!).RequireComponent<CameraManager>();

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(2, -3, false)]
    [InlineData(2, 3, true)]
    public void ABufferWidensOrNarrowsWhatCountsAsOnScreen(float xBuffer, float yBuffer, bool isSeen)
    {
        _stage.Frame();
        Assert.True(_cameras.HalfHeight is > 3 and < 6);
        // This point is 1 below the upper edge. A buffer of -3 moves the limit below it, so it is
        // no longer seen. The point 2 higher is 1 above the edge and needs the buffer of 3.
        var nearTheEdge = new Vector3(0, _cameras.MaxY - 1, 5);
        Assert.Equal(isSeen, _cameras.IsOnScreen(nearTheEdge, xBuffer, yBuffer));
        Assert.Equal(yBuffer > 0, _cameras.IsOnScreen(nearTheEdge + Vector3.Up * 2, xBuffer, yBuffer));
    }

    [Fact]
    public void TheWhitePlaneIsShownOnlyDuringAWhiteOut()
    {
        var zone = _cameras.RequireComponentInChildren<CameraWhiteOut>();
        var white = zone.Transform.GetChild(0).GameObject;
        Assert.False(white.ActiveSelf);
        zone.WhiteOut(true);
        Assert.True(zone.IsActive && white.ActiveSelf);
        zone.WhiteOut(false);
        Assert.False(zone.IsActive || white.ActiveSelf);
    }
}
