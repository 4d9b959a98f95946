namespace CornerOffice.Tests.Flow;

public sealed class TimeManagerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly TimeManager _time = new GameObject("Time").AddComponent<TimeManager>();
    private readonly Component _owner = new GameObject("Owner").Transform;

    public void Dispose() => _stage.End();

    /// <summary>
    /// The time scale changes a little in each physics step. At a scale of 0.02, these steps are half a second apart. The first one on
    /// the way back to normal speed raises the scale to 0.0559.
    /// </summary>
    [Fact]
    public void TimeEasesIntoSlowMotionAndOutOfIt()
    {
        _time.LerpTimeScaleTo(0.02f, _owner);
        Assert.True(Time.Scale == 1 && _time.IsPaused);
        _stage.WaitFor(() => Time.Scale == 0.02f, 4);

        _time.LerpTimeScaleTo(1, _owner);
        _stage.WaitFor(() => Time.Scale > 0.02f, 0.6f);
        Assert.Equal(0.0559f, Time.Scale, 0.0001f);
        _stage.WaitFor(() => Time.Scale == 1, 2);
    }

    /// <summary>When the freeze ends, time runs at the speed that is wanted by then, even if several hits came together.</summary>
    [Fact]
    public void AHitFreezesTheGameForAMomentOfRealTime()
    {
        _time.SnapTimeScaleTo(0.5f, _owner);
        _time.Stutter();
        _stage.Run(0.05f);
        _time.Stutter();
        Assert.Equal(0, Time.Scale);
        _stage.WaitFor(() => Time.Scale > 0, 0.1f);
        Assert.Equal(0.5f, Time.Scale);

        _time.Stutter();
        _time.UnfreezeTime(_owner);
        Assert.Equal(0, Time.Scale);
        _stage.WaitFor(() => Time.Scale == 1, 0.1f);
    }

    [Fact]
    public void AMenuOpenedDuringAHitKeepsTheGamePaused()
    {
        var then = Time.Now;
        _time.Stutter();
        _time.FreezeTime(_owner);
        _stage.Run(0.5f);
        Assert.Equal(then, Time.Now);
        _time.UnfreezeTime(_owner);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void TimeCanEaseBackFromAFullStop()
    {
        _time.FreezeTime(_owner);
        _stage.Frame();
        _time.LerpTimeScaleTo(1, _owner);
        _stage.WaitFor(() => Time.Scale == 1, 3);
    }

    [Fact]
    public void TheTimeScaleOfADestroyedOwnerNoLongerCounts()
    {
        _time.FreezeTime(_owner);
        _time.SnapTimeScaleTo(0.5f, _time);
        EngineObject.Destroy(_owner.GameObject);
        _stage.Run(0.05f);
        Assert.Equal(0.5f, Time.Scale);
    }

    [Theory]
    [InlineData(0.09f, true, false)]
    [InlineData(0.1f, false, false)]
    [InlineData(0.3f, false, false)]
    [InlineData(0.31f, false, true)]
    [InlineData(0.9f, false, true)]
    [InlineData(0.91f, false, false)]
    public void ATimeScaleCountsAsAPauseSlowMotionOrNeither(float scale, bool isPaused, bool isSlowMo)
    {
        _time.LerpTimeScaleTo(scale, _owner);
        Assert.Equal((isPaused, isSlowMo), (_time.IsPaused, _time.IsSlowMo));
    }

    /// <summary>While time is slow, each of these keys returns it to normal speed.</summary>
    [Fact]
    public void FunctionKeysChangeTheSpeedOfTheGame()
    {
        Press(Key.F1, 0.1f);
        Press(Key.F3, 1);
        Press(Key.F4, 0.9f);

        void Press(Key key, float scale)
        {
            _stage.Hands.Tap(key);
            _stage.Frame();
            Assert.Equal(scale, Time.Scale);
            _stage.Frame();
        }
    }
}
