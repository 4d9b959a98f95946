namespace CornerOffice.Engine;

/// <summary>The sound output. Tests have no sound device, but can listen to what it would have played.</summary>
public static class Audio
{
    public const int Rate = 48000;

    private const float SecondsBetweenLooks = 10;

    /// <summary>The most seconds that a restart of the sound server takes.</summary>
    private const float SecondsToRestart = 2;

    /// <summary>Seconds without a request for samples after which the device counts as lost. No working device takes so long.</summary>
    private const float MaxSecondsStill = 5;

    /// <summary>
    /// The most seconds that one frame adds to <see cref="_stillSeconds"/>, so that a single long frame isn't taken for a lost device.
    /// </summary>
    private const float LongestFrame = 0.1f;

    /// <summary>Receives samples as they are played, alternately left and right.</summary>
    public delegate void Hearing(ReadOnlySpan<float> samples);

    /// <summary>Called with everything that is played while no device is open.</summary>
    [PerRun] public static Hearing? Heard;

    [PerRun] private static SoundDevice? _device;
    [PerRun] private static double _framesOwed;

    /// <summary>The real time at which to look again for a device that is missing or was lost.</summary>
    [PerRun] private static float _nextLook = float.PositiveInfinity;

    /// <summary>Seconds since the device last asked for samples. All sounds stand still meanwhile.</summary>
    [PerRun] private static float _stillSeconds;

    private static readonly float[] _buffer = new float[2 * Rate / 10];

    /// <summary>Opens the sound device. If there is none, the game logs a warning and stays silent until one is connected.</summary>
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

    /// <summary>
    /// Whether all sounds stand still. Set while the game itself stands still, so that a story's music doesn't run ahead of the story.
    /// </summary>
    internal static bool IsWaiting
    {
        set => _device?.IsWaiting = value;
    }

    /// <summary>Whether a device is open or a test listens. If not, the samples of the clips need not be read.</summary>
    internal static bool HasListener => _device is not null || Heard is not null;

    /// <summary>Called at the end of each frame. Passes on to the mix what the game has set during the frame.</summary>
    internal static void EndFrame(float realSeconds)
    {
        if (Time.RealNow >= _nextLook) LookForDevice();
        if (!Voices.HasMix && Heard is null) return;
        Voices.Publish();
        if (_device is null) LetPass(realSeconds);
        else Watch(_device, realSeconds);
    }

    /// <summary>
    /// Checks whether the device was lost. When a sound server restarts, the device may be reported as removed, or may only stop asking
    /// for samples.
    /// </summary>
    private static void Watch(SoundDevice device, float realSeconds)
    {
        _stillSeconds = device.TakeRequest() ? 0 : _stillSeconds + MathF.Min(realSeconds, LongestFrame);
        if (device.TakeLoss())
        {
            Log.Warning("A sound device was removed; the game goes on with the next, or in silence");
            _nextLook = Time.RealNow + SecondsToRestart;
        }
        else if (_stillSeconds > MaxSecondsStill)
        {
            Log.Warning("The sound device has stopped; the game looks for it again");
            OpenAnew();
        }
    }

    private static void LookForDevice()
    {
        // SDL switches to the next device by itself, but not to a restarted server.
        if (_device is null or { HasLostServer: true }) OpenAnew();
        else _nextLook = float.PositiveInfinity;
    }

    /// <summary>Opens the default device anew. Sounds continue where they would be if the old device had never stopped.</summary>
    private static void OpenAnew()
    {
        CloseDevice();
        LetPass(_stillSeconds);
        _stillSeconds = 0;
        _device = SoundDevice.TryOpen(Voices.Mix, out _);
        if (_device is null) _nextLook = Time.RealNow + SecondsBetweenLooks;
        else Voices.PrepareClips();
    }

    /// <summary>Advances all sounds by this time, because no device asks for them. If a test listens, it gets their samples.</summary>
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
