using System.Collections.Concurrent;
using System.Threading;

namespace CornerOffice.Engine;

/// <summary>
/// Opens and closes the sound device on a thread of its own. While a sound server hangs, this can take for ever, so the game never waits
/// for it.
/// </summary>
internal sealed class SoundConnection
{
    /// <summary>The longest time, in milliseconds, to wait for the device when the game ends. A working device closes sooner.</summary>
    private const int LongestClosing = 500;

    private readonly BlockingCollection<Action> _steps = [];
    private readonly Thread _thread;
    private SoundDevice? _device;
    private volatile bool _isBusy;

    /// <summary>Begins to open the system's default device. If there is none, the log says why.</summary>
    public SoundConnection()
    {
        _thread = new(Work) { IsBackground = true, Name = "Sound device" };
        _thread.Start();
        Begin(() =>
        {
            _device = SoundDevice.TryOpen(out var reason);
            if (_device is null) Log.Warning($"No sound device, so the game is silent: {reason}");
        });
    }

    /// <summary>Whether the thread is still opening or closing a device.</summary>
    public bool IsBusy => _isBusy;

    /// <summary>The device that plays, or null if there is none. Only valid while the connection isn't busy.</summary>
    public SoundDevice? Device => _device is { HasStopped: false } ? _device : null;

    /// <summary>Whether a device has been stopped and not been replaced yet. Only valid while the connection isn't busy.</summary>
    public bool HasStopped => _device is { HasStopped: true };

    /// <summary>Begins to stop a device that hangs. It only stops once the sound server goes on or ends.</summary>
    public void Stop() => Begin(() => _device?.Stop());

    /// <summary>
    /// Begins to open the default device if none plays, or if the sound server was restarted. SDL switches to the next device by itself,
    /// but not to a restarted server.
    /// </summary>
    public void Renew() => Begin(() =>
    {
        if (Device is { HasLostServer: false }) return;
        _device?.Dispose();
        _device = SoundDevice.TryOpen(out _);
    });

    /// <summary>Closes the device. If the device hangs, it is left behind, so that the game can end.</summary>
    public void Close()
    {
        _steps.Add(() => _device?.Dispose());
        _steps.CompleteAdding();
        _thread.Join(LongestClosing);
    }

    private void Begin(Action step)
    {
        if (_isBusy) return;
        _isBusy = true;
        _steps.Add(step);
    }

    private void Work()
    {
        foreach (var step in _steps.GetConsumingEnumerable())
        {
            step();
            _isBusy = false;
        }
    }
}
