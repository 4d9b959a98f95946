namespace CornerOffice.Engine;

/// <summary>What is heard. The game opens the sound device once; tests have none, and can listen to what would have sounded.</summary>
public static class Audio
{
    public const int Rate = 48000;

    private const float SecondsBetweenLooks = 10;

    /// <summary>How long a restart of the sound server takes at most.</summary>
    private const float SecondsToRestart = 2;

    /// <summary>No working device takes so long to ask for its next samples.</summary>
    private const float MostSecondsStill = 5;

    /// <summary>One long frame says nothing about how long the device has been still.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>Hears the left and right samples in turn.</summary>
    public delegate void Hearing(ReadOnlySpan<float> samples);

    /// <summary>Hears all that sounds while no device is open.</summary>
    [PerRun] public static Hearing? Heard;

    [PerRun] private static SoundDevice? _device;
    [PerRun] private static double _framesOwed;

    /// <summary>In real time: when to look again for a device that is missing or was lost.</summary>
    [PerRun] private static float _nextLook = float.PositiveInfinity;

    /// <summary>For how many seconds the device has asked for no samples, so that all sounds stood still.</summary>
    [PerRun] private static float _stillSeconds;

    private static readonly float[] _buffer = new float[2 * Rate / 10];

    /// <summary>Lets the speakers sound. Without a device the game says so, and goes on in silence until one comes.</summary>
    public static void OpenDevice()
    {
        if (_device is not null) return;
        _device = SoundDevice.TryOpen(Voices.Mix, out var reason);
        if (_device is not null) return;
        Log.Warning($"No sound device, so the game is silent: {reason}");
        _nextLook = Time.RealNow + SecondsBetweenLooks;
    }

    public static void CloseDevice()
    {
        _device?.Dispose();
        _device = null;
        _nextLook = float.PositiveInfinity;
    }

    /// <summary>While the game stands still, so do its sounds: a story's music must not run ahead of it.</summary>
    internal static bool IsWaiting
    {
        set => _device?.IsWaiting = value;
    }

    /// <summary>Whether anybody could hear a clip, so that its samples are worth reading.</summary>
    internal static bool HasListener => _device is not null || Heard is not null;

    /// <summary>The frame's last act: what the game set during the frame reaches the speakers.</summary>
    internal static void EndFrame(float realSeconds)
    {
        if (Time.RealNow >= _nextLook) LookForDevice();
        if (!Voices.HaveSounded && Heard is null) return;
        Voices.Publish();
        if (_device is null) LetPass(realSeconds);
        else Watch(_device, realSeconds);
    }

    /// <summary>
    /// Notices when the device is lost. A sound server that is restarted may report it as removed, or only stop asking for samples.
    /// </summary>
    private static void Watch(SoundDevice device, float realSeconds)
    {
        _stillSeconds = device.TakeRequest() ? 0 : _stillSeconds + MathF.Min(realSeconds, LongestFrame);
        if (device.TakeLoss())
        {
            Log.Warning("A sound device was pulled out; the game goes on with the next, or in silence");
            _nextLook = Time.RealNow + SecondsToRestart;
        }
        else if (_stillSeconds > MostSecondsStill)
        {
            Log.Warning("The sound device has stopped; the game looks for it again");
            OpenAnew();
        }
    }

    private static void LookForDevice()
    {
        // SDL goes on with the next device by itself, but not with another server.
        if (_device is null or { HasLostServer: true }) OpenAnew();
        else _nextLook = float.PositiveInfinity;
    }

    /// <summary>Opens the default device in place of the one before. Sounds go on where they would be if that had never stopped.</summary>
    private static void OpenAnew()
    {
        CloseDevice();
        LetPass(_stillSeconds);
        _stillSeconds = 0;
        _device = SoundDevice.TryOpen(Voices.Mix, out _);
        if (_device is null) _nextLook = Time.RealNow + SecondsBetweenLooks;
        else Voices.PrepareClips();
    }

    /// <summary>Without a device, sounds move on and end by the game's own clock.</summary>
    private static void LetPass(float realSeconds)
    {
        _framesOwed += realSeconds * Rate;
        while (_framesOwed >= 1)
        {
            var frames = Math.Min((int)_framesOwed, _buffer.Length / 2);
            var block = _buffer.AsSpan(0, frames * 2);
            if (Heard is null) Voices.Mix.Skip(block.Length);
            else Voices.Mix.Render(block);
            Heard?.Invoke(block);
            _framesOwed -= frames;
        }
    }
}
