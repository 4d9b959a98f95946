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

    [PerRun] private static SoundConnection? _connection;
    [PerRun] private static double _framesOwed;

    /// <summary>The device that plays the sounds. Null while there is none, and while the last one hangs.</summary>
    [PerRun] private static SoundDevice? _device;

    /// <summary>The real time at which to look again for a device that is missing or was lost.</summary>
    [PerRun] private static float _nextLook = float.PositiveInfinity;

    /// <summary>Seconds since the device last asked for samples. All sounds stand still meanwhile.</summary>
    [PerRun] private static float _stillSeconds;

    private static readonly float[] _buffer = new float[2 * Rate / 10];

    /// <summary>Begins to open the sound device. If there is none, the game stays silent until one is connected.</summary>
    public static void OpenDevice() => _connection ??= new();

    /// <summary>Closes the device. Waits a moment for the last samples, but not for a device that hangs.</summary>
    public static void CloseDevice()
    {
        _connection?.Close();
        (_connection, _device, _nextLook) = (null, null, float.PositiveInfinity);
    }

    /// <summary>
    /// Whether all sounds stand still. Set while the game itself stands still, so that a story's music doesn't run ahead of the story.
    /// </summary>
    internal static bool IsWaiting
    {
        set => _device?.IsWaiting = value;
    }

    /// <summary>Whether a device is being opened or closed.</summary>
    internal static bool IsConnecting => _connection is { IsBusy: true };

    /// <summary>
    /// Whether a device is open or being opened, or a test listens. If not, the samples of the clips need not be read.
    /// </summary>
    internal static bool HasListener => _device is not null || IsConnecting || Heard is not null;

    /// <summary>Called at the end of each frame. Passes on to the mix what the game has set during the frame.</summary>
    internal static void EndFrame(float realSeconds)
    {
        if (_connection is { IsBusy: false }) FollowConnection(_connection);
        if (!Voices.HasMix && Heard is null) return;
        Voices.Publish();
        if (_device is null) LetPass(realSeconds);
        else Watch(_device, realSeconds);
    }

    /// <summary>Uses the device that was opened since the last frame, and looks for another one when it is time.</summary>
    private static void FollowConnection(SoundConnection connection)
    {
        if (connection.Device != _device) PlayOn(connection.Device);
        if (_device is null && float.IsPositiveInfinity(_nextLook))
            _nextLook = Time.RealNow + (connection.HasStopped ? SecondsToRestart : SecondsBetweenLooks);
        if (Time.RealNow < _nextLook) return;
        _nextLook = float.PositiveInfinity;
        connection.Renew();
    }

    /// <summary>
    /// Lets another device play the sounds, or none. They continue where they would be if the old device had never stopped.
    /// </summary>
    private static void PlayOn(SoundDevice? device)
    {
        _device?.Mix = null;
        LetPass(_stillSeconds);
        _stillSeconds = 0;
        _device = device;
        if (device is null) return;
        Voices.PrepareClips();
        device.Mix = Voices.Mix;
    }

    /// <summary>
    /// Checks whether the device was lost. When a sound server restarts, the device may be reported as removed, or may only stop asking
    /// for samples. It also stops while the server hangs.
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
            PlayOn(null);
            _connection!.Stop();
            _nextLook = float.PositiveInfinity;
        }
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
