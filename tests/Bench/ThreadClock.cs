using System.Diagnostics;
using System.Runtime.InteropServices;

namespace CornerOffice.Bench;

/// <summary>
/// The processor time of this thread, which does not depend on how busy the machine is. On systems other than Linux, it is the elapsed real
/// time.
/// </summary>
internal static class ThreadClock
{
    private const int ThreadTime = 3;

    public static double Milliseconds
    {
        get
        {
            if (!OperatingSystem.IsLinux() || GetTime(ThreadTime, out var time) != 0) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
            return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}
