/*
 * Checks when routines run, wait and end. A test starts an iterator on the Host component, moves
 * the stage forward by frames or seconds, and reads from _seen how far the iterator got. The stage
 * must exist before the host, which the order of the fields ensures.
 */
namespace CornerOffice.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Host _host = new GameObject().AddComponent<Host>();
    private readonly List<string> _seen = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void RealSecondsDoNotPassWhileTheComputerSleeps()
    {
        _host.StartRoutine(Steps());
        // A single frame of an hour stands for the sleep. It must not use up the two seconds,
        // which pass only in the Run below.
        _stage.Frame(3600);
        Assert.Empty(_seen);
        _stage.Run(2);
        Assert.Equal(["over"], _seen);

        IEnumerator Steps()
        {
            yield return Wait.RealSeconds(2);
            _seen.Add("over");
        }
    }

    [Fact]
    public void ARoutineStartsInTheCallAndPausesAtEachWait()
    {
        _host.StartRoutine(Steps());
        Assert.Equal(["start"], _seen);
        _stage.Frame();
        Assert.Equal(["start", "next frame"], _seen);
        _stage.Run(0.45f);
        Assert.Equal(2, _seen.Count);
        // With the 0.45 s before, this makes 0.65 s: enough for the half second, the frame in
        // Inner and a physics step.
        _stage.Run(0.2f);
        Assert.Equal(["half a second", "inner", "inner ended", "step"], _seen[2..]);

        IEnumerator Steps()
        {
            _seen.Add("start");
            yield return null;
            _seen.Add("next frame");
            yield return Wait.Seconds(0.5f);
            _seen.Add("half a second");
            // Yielding another iterator runs it to its end before this one goes on.
            yield return Inner();
            _seen.Add("inner ended");
            yield return Wait.PhysicsStep;
            _seen.Add("step");
        }

        IEnumerator Inner()
        {
            yield return null;
            _seen.Add("inner");
        }
    }

    [Theory]
    [InlineData("handle", false)]
    [InlineData("sequence", false)]
    [InlineData("inactive", false)]
    [InlineData("destroyed", false)]
    [InlineData("switched off", true)]
    public void RoutinesEndWithTheirObjectOrWhenStopped(string end, bool goesOn)
    {
        // The iterator is kept in a variable because a routine can be stopped by it as well as by
        // the returned handle.
        var steps = Steps();
        var routine = _host.StartRoutine(steps);
        if (end == "handle") _host.StopRoutine(routine);
        if (end == "sequence") _host.StopRoutine(steps);
        if (end == "inactive") _host.GameObject.SetActive(false);
        if (end == "destroyed") EngineObject.DestroyImmediate(_host.GameObject);
        if (end == "switched off") _host.Enabled = false;
        _stage.Run(0.1f);
        Assert.Equal(goesOn, _seen.Contains("went on"));
        // In most cases the routine is over by now, and stopping it again must do no harm.
        routine.Stop();

        IEnumerator Steps()
        {
            yield return null;
            _seen.Add("went on");
        }
    }

    [Fact]
    public void RealSecondsPassWhileTheGameIsPaused()
    {
        // Scaled time now stands still, so the wait in Wait.Seconds cannot end.
        Time.Scale = 0;
        _host.StartRoutine(After(Wait.Seconds(0.1f), "scaled"));
        _host.StartRoutine(After(Wait.RealSeconds(0.1f), "real"));
        _stage.Run(0.2f);
        Assert.Equal(["real"], _seen);

        IEnumerator After(Wait wait, string what)
        {
            yield return wait;
            _seen.Add(what);
        }
    }

    private sealed class Host : Behaviour;
}
