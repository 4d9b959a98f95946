/*
 * Checks how a googly eye's pupil swings under gravity, and how the eyes on a figure's head react
 * to damage and to the level. The first test uses a lone eye. The others get a head from
 * SpawnHead, which sets the level before it runs any frames, so that the eyes are sized for that
 * level when the test looks at them.
 */
namespace CornerOffice.Tests.Character;

public sealed class GooglyEyeTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.End();

    [Fact]
    public void APupilHangsDownSwingsAndComesToRest()
    {
        var eye = EngineObject.Instantiate(Assets.Find<GameObject>("googly-eye")!).Transform;
        var (pivot, pupil) = (eye.Find("Pivot")!, eye.Find("Pivot/Pupil")!);
        eye.EulerAngles = new(0, 0, 90);
        for (var i = 0; i < 3; i++) _stage.Frame();
        Assert.Equal(Quaternion.Identity, pivot.LocalRotation);

        // Both extremes start at 0, so the final check needs a swing of more than 0.05 to each
        // side.
        var (left, right) = (0f, 0f);
        for (var i = 0; i < 60; i++)
        {
            _stage.Frame();
            (left, right) = (MathF.Min(left, pupil.Position.X), MathF.Max(right, pupil.Position.X));
            Assert.True(pupil.Position.Y < 0.01f);
        }
        Assert.True(left < -0.05f && right > 0.05f);
        // With the eye turned by 90 degrees about z, its local x axis is vertical. A pupil that
        // hangs straight down thus has a local y near 0.
        _stage.WaitFor(() => MathF.Abs(pupil.LocalPosition.Y) < 0.02f, 20);
    }

    [Fact]
    public void AHitClosesTheEyesForAMomentAndLeavesOneNarrow()
    {
        var resizer = SpawnHead(Assets.Find<LevelInfo>("Normal Tower")!);
        Assert.All(resizer.Eyes, eye => Assert.True(eye.LocalScale.X > 0));
        var irises = resizer.GetComponentsInChildren<GooglyEyeFakeJoint>().Select(eye => eye.Iris).ToArray();

        // The hit comes during a blink, which must not open the eyes again before the 0.4 s check.
        resizer.Blink();
        resizer.BecomeHurt();
        _stage.Run(0.4f);
        Assert.All(irises, iris => Assert.False(iris.GameObject.ActiveSelf));
        _stage.Run(0.7f);
        Assert.All(irises, iris => Assert.True(iris.GameObject.ActiveSelf));
        Assert.Single(irises, iris => iris.LocalScale.Y < 0.8f);

        resizer.BecomeHealthy();
        Assert.All(irises, iris => Assert.Equal(1, iris.LocalScale.Y));
    }

    [Fact]
    public void AGameModeCanHideTheEyes()
    {
        Assert.All(SpawnHead(new()).Eyes, eye => Assert.Equal(Vector3.Zero, eye.LocalScale));
        // Passes if drawing eyes of zero size throws nothing.
        _stage.DrawFrame();
    }

    private GooglyEyeResizer SpawnHead(LevelInfo mode)
    {
        var resizer = Figures.Spawn(0).RequireComponentInChildren<GooglyEyeResizer>();
        LevelManager.SetLevelBeingLoaded(mode);
        _stage.Run(0.1f);
        return resizer;
    }
}
