using System.Diagnostics;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>
/// Starts and ends SDL's sound, but never while the game asks SDL for events. These include news of sound devices, so SDL would use memory
/// that it has just freed.
/// </summary>
internal static class SoundSubsystem
{
    /// <summary>
    /// The longest time, in milliseconds, for which events are put off. Only a sound server that hangs takes longer, and the game must not
    /// wait for that.
    /// </summary>
    private const int LongestDelay = 250;

    private const long Never = long.MaxValue;

    /// <summary>Held while SDL's sound starts or ends, and while the game asks for events.</summary>
    private static readonly Lock _inUse = new();

    /// <summary>The timestamp at which SDL's sound began to start or end, or <see cref="Never"/> if it is doing neither.</summary>
    private static long _changesSince = Never;

    public static bool TryStart() => Change(static () => SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO));

    public static void End() => Change(static () =>
    {
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return true;
    });

    /// <summary>
    /// Returns whether the game may ask SDL for events now. After that, it must call <see cref="EndEvents"/>. Otherwise it should try again
    /// in its next frame. This method never waits.
    /// </summary>
    public static bool TryBeginEvents() =>
        _inUse.TryEnter() || Stopwatch.GetElapsedTime(Volatile.Read(ref _changesSince)).TotalMilliseconds > LongestDelay;

    public static void EndEvents()
    {
        if (_inUse.IsHeldByCurrentThread) _inUse.Exit();
    }

    private static bool Change(Func<bool> change)
    {
        lock (_inUse)
        {
            Volatile.Write(ref _changesSince, Stopwatch.GetTimestamp());
            var isDone = change();
            Volatile.Write(ref _changesSince, Never);
            return isDone;
        }
    }
}
