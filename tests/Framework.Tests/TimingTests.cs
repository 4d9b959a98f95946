/*
 * Checks the timer, the waits for routines, the delayed calls and the thread tasks. Time passes
 * only when a test advances the stage, so the number and length of frames decide exactly what has
 * happened. Frames of 0.0625 s are exact in binary, which lets the tests compare floats without a
 * tolerance.
 */
using System.Threading;
using Timer = CornerOffice.Framework.Timer;

namespace CornerOffice.Framework.Tests;

public sealed class TimingTests : IDisposable
{
    private readonly Stage _stage = new();
    /// <summary>
    /// Initialisers run in textual order, so the stage exists before this object is created.
    /// </summary>
    private readonly Host _host = new GameObject().AddComponent<Host>();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void ATimerMarksTheFrameOfItsEndAndCountsOn()
    {
        Timer timer = 2;
        // Three updates add up to 1.5 s of 2, so the timer isn't done. The fourth reaches 2
        // exactly.
        for (var i = 0; i < 3; i++) Assert.False(timer.Update(0.5f));
        Assert.True(timer.Update(0.5f) && timer.HasFinishedThisFrame);
        _stage.Frame();
        timer.Update(0.5f);
        // 2.5 s of 2 have passed: -0.5 s remain and the proportion is 2.5 / 2 = 1.25. The finished
        // flag belongs to the earlier frame.
        Assert.Equal((false, -0.5f, 1.25f), (timer.HasFinishedThisFrame, timer.TimeRemaining, timer.ProportionElapsed));
    }

    [Fact]
    public void WaitsReportTheirProgressAndCanEndEarly()
    {
        var told = new List<float>();
        var goesOn = true;
        var haveEnded = false;
        _host.StartRoutine(Waits());
        for (var i = 0; i < 5; i++) _stage.Frame(0.0625f);
        goesOn = false;
        for (var i = 0; i < 2; i++) _stage.Frame(0.0625f);
        // Four frames fill the first wait and report shares of it. The fifth belongs to the second
        // wait, which reports seconds. Once goesOn is false, that wait ends without another
        // report.
        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 0.0625f], told);
        Assert.True(haveEnded);

        IEnumerator Waits()
        {
            yield return new ForSecondsNormalized(0.25f, told.Add);
            yield return new ForSecondsRealtime(9, told.Add, () => goesOn);
            haveEnded = true;
        }
    }

    [Fact]
    public void CallsAreDelayedRepeatedOrLimitedInTime()
    {
        var (progress, delayed, repeated) = (new List<float>(), 0, 0);
        _host.InvokeFor(0.25f, progress.Add);
        _host.InvokeDelayed(0, () => delayed++);
        var repeating = _host.InvokeRepeating(() => repeated++, 0.125f);
        // A delay of zero runs the call at once, before any frame.
        Assert.Equal(1, delayed);
        for (var i = 0; i < 8; i++) _stage.Frame(0.0625f);
        repeating.Stop();
        for (var i = 0; i < 8; i++) _stage.Frame(0.0625f);
        Assert.Equal([0, 0, 0.25f, 0.5f, 0.75f, 1], progress);
        // Eight frames last 0.5 s, enough for four calls 0.125 s apart. The eight frames after
        // Stop add none.
        Assert.Equal(4, repeated);
    }

    [Fact]
    public void ResultsOfAThreadReachTheMainThread()
    {
        var (answer, thread) = (0, 0);
        using var gate = new ManualResetEventSlim();
        // The gate holds the worker back, so the result is certainly not ready when it is first
        // read.
        var task = ThreadTask<int>.Start(() => { gate.Wait(); return 42; }, result =>
            (answer, thread) = (result, Environment.CurrentManagedThreadId));
        Assert.Equal("Thread work not complete.", Assert.Throws<InvalidOperationException>(() => task.Result).Message);
        gate.Set();
        task.Thread.Join();
        // The thread has ended, but its callback waits for the main thread to run frames.
        Assert.Equal(0, answer);
        _stage.Run(0.1f);
        Assert.Equal((42, Environment.CurrentManagedThreadId), (answer, thread));

        var failed = ThreadTask<int>.Start(() => throw new TimeoutException("on purpose"), _ => answer = 0);
        failed.Thread.Join();
        _stage.Run(0.1f);
        Assert.Throws<TimeoutException>(() => failed.Result);
        // The callback would have set the answer to 0, so 42 shows that it isn't called after a
        // failure. The exception surfaces when Result is read, and is logged once.
        Assert.Equal(42, answer);
        Assert.Contains("on purpose", Assert.Single(_stage.Errors));
    }

    private sealed class Host : Behaviour;
}
