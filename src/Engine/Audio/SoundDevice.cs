using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using SDL;
using static SDL.SDL3;

namespace CornerOffice.Engine;

/// <summary>
/// The open sound device. It asks the mix for samples on a thread of its own. Opening and closing it can take for ever, so only a
/// <see cref="SoundConnection"/> does so.
/// </summary>
internal sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>
    /// The number of samples per channel that the device asks for at a time: few enough for no noticeable delay, enough to last through a
    /// garbage collection.
    /// </summary>
    private const string FramesAtATime = "1024";

    private const int LongestRequest = 8192;

    private readonly uint? _serverCookie;
    private readonly float[] _buffer = GC.AllocateArray<float>(LongestRequest * 2, pinned: true);
    private readonly Lock _playing = new();
    private Mix? _mix;
    private GCHandle _self;
    private SDL_AudioStream* _stream;
    private bool _isLost;
    private bool _hasAsked;
    private volatile bool _isWaiting;

    /// <summary>
    /// Whether the last block ended in silence. True at first, so that a sound fades in if the device is opened in the middle of it.
    /// </summary>
    private bool _isSilent = true;

    private SoundDevice(uint? serverCookie) => _serverCookie = serverCookie;

    /// <summary>
    /// The mix that the device plays, or null for silence. Once this has been set to null, the device no longer uses the mix, even if it
    /// hangs and goes on later.
    /// </summary>
    public Mix? Mix
    {
        set
        {
            lock (_playing) _mix = value;
        }
    }

    /// <summary>Whether all sounds stand still.</summary>
    public bool IsWaiting
    {
        set => _isWaiting = value;
    }

    public bool HasStopped { get; private set; }

    /// <summary>Returns whether a device was removed since the last call. SDL then switches to the next device by itself.</summary>
    public bool TakeLoss() => Interlocked.Exchange(ref _isLost, false);

    /// <summary>Whether the sound server has ended, started or restarted since the device was opened.</summary>
    public bool HasLostServer => _serverCookie != PulseServer.Find()?.Cookie;

    /// <summary>Returns whether the device has asked for samples since the last call.</summary>
    public bool TakeRequest() => Interlocked.Exchange(ref _hasAsked, false);

    /// <summary>Opens the system's default device. Returns null, with the reason, when there is none.</summary>
    public static SoundDevice? TryOpen(out string? reason)
    {
        var server = PulseServer.Find();
        if (server is { HasOutput: false })
        {
            reason = "the sound server has no output";
            return null;
        }
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, (Utf8String)FramesAtATime);
        if (SoundSubsystem.TryStart())
        {
            var device = new SoundDevice(server?.Cookie);
            if (device.Open())
            {
                reason = null;
                return device;
            }
            SoundSubsystem.End();
        }
        reason = SDL_GetError();
        return null;
    }

    /// <summary>
    /// Ends the playing. If the device was removed, a frame must pass before <see cref="Dispose"/>: SDL handles the removal when the game
    /// asks for events, and would then use freed memory.
    /// </summary>
    public void Stop()
    {
        if (HasStopped) return;
        SDL_RemoveEventWatch(&WatchForLoss, GCHandle.ToIntPtr(_self));
        SDL_DestroyAudioStream(_stream);
        _self.Free();
        HasStopped = true;
    }

    public void Dispose()
    {
        Stop();
        SoundSubsystem.End();
    }

    private bool Open()
    {
        _self = GCHandle.Alloc(this);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Audio.Rate };
        _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &SendSamples, GCHandle.ToIntPtr(_self));
        if (_stream == null)
        {
            _self.Free();
            return false;
        }
        // These blocks are never heard. They make sure that the mix is compiled before the device needs its first block, which would be
        // late otherwise. They come from a mix of their own, since rendering the real one would move its sounds ahead.
        var trial = new Mix();
        for (var i = 0; i < 4; i++) trial.Render(_buffer);

        SDL_AddEventWatch(&WatchForLoss, GCHandle.ToIntPtr(_self));
        SDL_ResumeAudioStreamDevice(_stream);
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void SendSamples(IntPtr self, SDL_AudioStream* stream, int bytesNeeded, int bytesInAll)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(self).Target!;
        Volatile.Write(ref device._hasAsked, true);
        for (var frames = bytesNeeded / (2 * sizeof(float)); frames > 0; frames -= LongestRequest)
            device.Send(stream, Math.Min(frames, LongestRequest));
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool WatchForLoss(IntPtr self, SDL_Event* happened)
    {
        if (happened->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !happened->adevice.recording)
            Volatile.Write(ref ((SoundDevice)GCHandle.FromIntPtr(self).Target!)._isLost, true);
        return true;
    }

    private void Send(SDL_AudioStream* stream, int frames)
    {
        var block = _buffer.AsSpan(0, frames * 2);
        try
        {
            lock (_playing) RenderOrWait(block);
        }
        catch (Exception)
        {
            // An exception must not leave this thread. A block of silence does the least harm.
            block.Clear();
        }
        fixed (float* samples = block) SDL_PutAudioStreamData(stream, (IntPtr)samples, block.Length * sizeof(float));
    }

    /// <summary>
    /// Renders a block, or silence while the sounds stand still. The last block before a wait fades out, and the first one after it fades
    /// in, since a cut would click.
    /// </summary>
    private void RenderOrWait(Span<float> block)
    {
        var (wasSilent, isWaiting) = (_isSilent, _isWaiting);
        _isSilent = isWaiting || _mix is null;
        if (_mix is null || (wasSilent && isWaiting))
        {
            block.Clear();
            return;
        }
        _mix.Render(block);
        if (wasSilent == isWaiting) return;
        for (var i = 0; i < block.Length; i++)
        {
            var passed = i / (float)block.Length;
            block[i] *= isWaiting ? 1 - passed : passed;
        }
    }
}
