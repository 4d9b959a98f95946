/*
 * Plays shakes on a lone camera object and reads the local position of its transform, which is
 * zero at rest. A test starts one or more shakes, then steps the stage frame by frame and looks at
 * how far the camera strays. The level is set before the component is added, and the stage is
 * ended after each test.
 */
namespace CornerOffice.Tests.Presentation;

public sealed class CameraShakeTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CameraShake _shake;

    public CameraShakeTests()
    {
        LevelManager.SetLevelBeingLoaded(Assets.Find<LevelInfo>("Normal Tower")!);
        _shake = new GameObject("Camera").AddComponent<CameraShake>();
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void AStrongShakeDoesNotStrengthenTheNextOne()
    {
        _shake.ShakeRumble(0.3f, 0.1f, 1);
        var weak = FindFarthest(1);
        _shake.ShakeRumble(0.3f, 3, 1);
        Assert.True(FindFarthest(1) > weak * 5);
        Assert.Equal(Vector3.Zero, _shake.Transform.LocalPosition);

        // This third shake is as weak as the first. Its limit of three times the first swing
        // leaves room for variation, yet lies below the fivefold swing that the strong shake had
        // to exceed.
        _shake.ShakeRumble(0.3f, 0.1f, 1);
        Assert.InRange(FindFarthest(1), 0.001f, weak * 3);
    }

    [Fact]
    public void AWeakShakeDoesNotWeakenAStrongOne()
    {
        _shake.ShakeY(1, 1, 1, false);
        _shake.ShakeY(1, 0.01f, 1, false);
        Assert.True(FindFarthest(1) > 0.3f);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, -1)]
    public void ABouncePlaysDuringAPauseAndGoesUpFirstUnlessReversed(bool reversed, int direction)
    {
        Time.Scale = 0;
        _shake.ShakeY(0.8f, 1, 1, reversed);
        // With the time scale at zero, a single frame must already move the camera, and its sign
        // gives the direction of the first swing.
        _stage.Frame();
        Assert.Equal(direction, MathF.Sign(_shake.Transform.LocalPosition.Y));
        _stage.Run(0.8f);
        Assert.Equal(Vector3.Zero, _shake.Transform.LocalPosition);
    }

    /// <summary>
    /// At height zero, full strength holds at 13 units and is gone at 27, so 20, midway between
    /// them, gives 0.5. A height of 40 costs nothing.
    /// </summary>
    [Theory]
    [InlineData(13, 0, 1)]
    [InlineData(20, 0, 0.5f)]
    [InlineData(27, 0, 0)]
    [InlineData(0, 40, 1)]
    public void ShakesWeakenWithDistanceButLessWithHeight(float x, float y, float share) =>
        Assert.Equal(share, CameraShake.CalculateDistanceM(new(x, y, 0), Vector3.Zero), 0.001f);

    /// <summary>
    /// Runs the stage itself, so the shake has been played for that many seconds when this returns.
    /// </summary>
    private float FindFarthest(float seconds)
    {
        var farthest = 0f;
        for (var end = Time.Now + seconds; Time.Now < end; _stage.Frame())
            farthest = MathF.Max(farthest, _shake.Transform.LocalPosition.Magnitude);
        return farthest;
    }
}
