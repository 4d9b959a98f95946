/*
 * Plays tweens on a stage whose time each test advances by hand, then compares the pose of one
 * shared transform and the number of end callbacks with worked values. The tests cover sequences,
 * early endings and punches. The stage must be disposed after each test.
 */
namespace CornerOffice.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Transform _thing = new GameObject().Transform;
    private int _ends;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ATweenSequenceRunsInRealTime()
    {
        // Game time stands still, so the plain tween below cannot finish. The single end counted
        // at the bottom therefore comes from the sequence, which runs in real time.
        Time.Scale = 0;
        Tween.MoveBy(new GameObject().Transform, Vector3.Up, 0.1f).Then(() => _ends++);
        var whole = Tween.Sequence(
            Tween.MoveBy(_thing, Vector3.Right, 0.1f),
            Tween.Together(Tween.MoveBy(_thing, Vector3.Right, 0.1f), Tween.RotateBy(_thing, new(0, 0, 90), 0.2f)),
            Tween.Scale(_thing, new(2, 2, 2), 0.1f)).InRealTime().Then(() => _ends++);
        // The steps take 0.1, 0.2 and 0.1 seconds, and the longer rotation sets the length of the
        // middle one. At 0.25 both moves are over but the rotation is not; at 0.42 everything is.
        _stage.Run(0.25f);
        Assert.Equal(new(2, 0, 0), _thing.LocalPosition);
        Assert.True(whole.IsRunning);
        _stage.Run(0.17f);
        Assert.Equal((new(2, 2, 2), 1), (_thing.LocalScale, _ends));
        Assert.Equal(90, _thing.LocalEulerAngles.Z, 0.01f);
    }

    /// <summary>A tween slows down toward its end, so it has gone three quarters of the way after half of its time.</summary>
    [Theory]
    [InlineData("complete", 1, 1)]
    [InlineData("stop", 0.75f, 0)]
    [InlineData("destroy", 0.75f, 0)]
    public void ATweenCanEndEarly(string how, float x, int ends)
    {
        var tween = Tween.MoveLocal(_thing, Vector3.Right, 1).Then(() => _ends++);
        _stage.Run(0.5f);
        if (how == "complete") tween.Complete();
        if (how == "stop") tween.Stop();
        if (how == "destroy") EngineObject.DestroyImmediate(_thing.GameObject);
        // Another second would carry a tween that still ran to 1, so an X of 0.75 proves that it
        // was halted.
        _stage.Run(1);
        Assert.Equal(x, _thing.LocalPosition.X, 0.001f);
        Assert.Equal((false, ends), (tween.IsRunning, _ends));
        Assert.Empty(_stage.Errors);
    }

    [Fact]
    public void APunchTweenEndsWhereItBegan()
    {
        _thing.LocalScale = new(1, 1, 0);
        Tween.PunchScale(_thing, new(1.25f, 1.25f, 0), 0.15f);
        _stage.Frame(0.01f);
        Assert.True(_thing.LocalScale.X > 1.5f && _thing.LocalScale.Z == 0);
        _stage.Run(0.2f);
        Assert.Equal(new(1, 1, 0), _thing.LocalScale);
    }
}
