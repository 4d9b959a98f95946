using System.Diagnostics;
using System.Threading;

namespace CornerOffice.Engine.Tests;

public sealed class SoundDeviceTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _lines = [];

    public SoundDeviceTests() => Log.Written += (_, line) => _lines.Add(line);

    public void Dispose()
    {
        Engine.Audio.CloseDevice();
        SDL.SDL3.SDL_ResetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER);
        _stage.Dispose();
    }

    [Fact]
    public void ADevicePlaysSoundsToTheirEndAndItsLossIsLogged()
    {
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        Engine.Audio.OpenDevice();
        AssertDeviceClockEndsASound();

        PullOutDevice();
        _stage.Frame();
        _stage.Frame();
        Assert.Contains("was removed", Assert.Single(_lines));
    }

    /// <summary>A short loss of focus doesn't count. The ten frames make it long enough.</summary>
    [Fact]
    public void SoundsPauseWhileTheWindowHasNoFocus()
    {
        var source = PlayTone(0.5f);
        Attention.Leave();
        for (var i = 0; i < 10; i++) _stage.Frame(0.1f);
        Thread.Sleep(1000);
        Assert.True(source.IsPlaying);
        Attention.Return();
        for (var i = 0; i < 2000 && source.IsPlaying; i++) Thread.Sleep(5);
        Assert.False(source.IsPlaying);
    }

    /// <summary>The game looks for a missing device every 10 seconds.</summary>
    [Fact]
    public void AMissingDeviceIsLoggedAndALaterOneIsUsed()
    {
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "none of these"u8);
        Engine.Audio.OpenDevice();
        Assert.Contains("No sound device", Assert.Single(_lines));

        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        _stage.Run(11);
        AssertDeviceClockEndsASound();
    }

    /// <summary>
    /// The cookie is a number that a sound server chooses when it starts. If it is still the same after the device was lost, the server
    /// has not been restarted. The system has then already switched to another device, so the game opens none.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(1, false)]
    public void ADeviceIsReopenedAfterItsServerWasRestarted(uint cookieAfterwards, bool isOpened)
    {
        PulseServer.StageServer = new(Cookie: 1, HasOutput: true);
        var source = PlayTone(60);
        SDL.SDL3.SDL_PumpEvents();
        SDL.SDL3.SDL_FlushEvent((uint)SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED);
        PullOutDevice();
        PulseServer.StageServer = new(cookieAfterwards, HasOutput: true);

        for (var i = 0; i < 25; i++) _stage.Frame(0.1f);
        SDL.SDL3.SDL_PumpEvents();
        Assert.Equal(isOpened, (bool)SDL.SDL3.SDL_HasEvent((uint)SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED));

        // The sound is not ahead of the game's time.
        Assert.InRange(source.Time, 0, 2.5f);
    }

    /// <summary>
    /// Some sound servers report nothing when they are restarted. The device just stops asking for samples. The test imitates this: its
    /// frames pass too fast for the device to ask. The game then finds no other device, so the sound goes on unheard.
    /// </summary>
    [Fact]
    public void SoundsGoOnWhenTheDeviceStopsAskingForSamples()
    {
        var source = PlayTone(60);
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "none of these"u8);
        for (var i = 0; i < 80; i++) _stage.Frame(0.1f);
        Assert.InRange(source.Time, 4, 8.5f);
        Assert.Contains("has stopped", Assert.Single(_lines));
    }

    [Fact]
    public void SoundsEndWithoutADevice()
    {
        var source = new GameObject().AddComponent<AudioSource>();
        source.Clip = Recording.Tone(440, 0.1f);
        source.Play();
        _stage.Run(0.2f);
        Assert.False(source.IsPlaying);
    }

    private AudioSource PlayTone(float seconds)
    {
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        Engine.Audio.OpenDevice();
        var source = new GameObject().AddComponent<AudioSource>();
        source.Clip = Recording.Tone(440, seconds);
        source.Play();
        _stage.Frame();
        return source;
    }

    private static unsafe void PullOutDevice()
    {
        var pulledOut = new SDL.SDL_Event { adevice = new() { type = SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED } };
        SDL.SDL3.SDL_PushEvent(&pulledOut);
    }

    private void AssertDeviceClockEndsASound()
    {
        var source = new GameObject().AddComponent<AudioSource>();
        source.Clip = Recording.Tone(440, 0.1f);
        source.Play();
        // The sound reaches the device with the next frame. After that there are no frames, so only the device's own clock can end the
        // sound.
        _stage.Frame();
        var watch = Stopwatch.StartNew();
        while (source.IsPlaying && watch.Elapsed.TotalSeconds < 30) Thread.Sleep(5);
        Assert.InRange(watch.Elapsed.TotalSeconds, 0.05, 30);
        Assert.False(source.IsPlaying);
    }
}
