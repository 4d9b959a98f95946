using System.Diagnostics;
using System.IO.Pipes;
using System.Threading;
using System.Threading.Tasks;
using static SDL.SDL3;

namespace CornerOffice.Engine.Tests;

public sealed class SoundDeviceTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly List<string> _lines = [];

    public SoundDeviceTests() => Log.Written += (_, line) => _lines.Add(line);

    public void Dispose()
    {
        Engine.Audio.CloseDevice();
        // The next test could otherwise get this test's driver.
        while (SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_AUDIO) != 0) Thread.Sleep(1);
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        _stage.Dispose();
    }

    [Fact]
    public void ADevicePlaysSoundsToTheirEndAndItsLossIsLogged()
    {
        OpenDevice("dummy");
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
        OpenDevice("none of these");
        Assert.Contains("No sound device", Assert.Single(_lines));

        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        _stage.Run(11);
        AwaitConnection();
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
        SDL_PumpEvents();
        SDL_FlushEvent((uint)SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED);
        PullOutDevice();
        PulseServer.StageServer = new(cookieAfterwards, HasOutput: true);

        for (var i = 0; i < 25; i++) _stage.Frame(0.1f);
        AwaitConnection();
        SDL_PumpEvents();
        Assert.Equal(isOpened, (bool)SDL_HasEvent((uint)SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED));

        // The sound is not ahead of the game's time, which is 2.5 s. The device has added a moment of its own.
        Assert.InRange(source.Time, 0, 3);
    }

    /// <summary>
    /// Some sound servers report nothing when they are restarted. The device just stops asking for samples. The test imitates this: its
    /// frames pass too fast for the device to ask. The game then finds no other device, so the sound goes on unheard.
    /// </summary>
    [Fact]
    public void SoundsGoOnWhenTheDeviceStopsAskingForSamples()
    {
        var source = PlayTone(60);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "none of these"u8);
        // On a busy machine, a frame may take so long that the device asks after all. Then the game counts anew.
        for (var i = 0; i < 5000 && _lines.Count == 0; i++) _stage.Frame(0.1f);
        Assert.Contains("has stopped", Assert.Single(_lines));
        for (var i = 0; i < 30; i++) _stage.Frame(0.1f);
        Assert.InRange(source.Time, 7, 10);
    }

    [Fact]
    public void TheGameGoesOnWhileItsDeviceHangs()
    {
        var (source, pipe) = PlayToneIntoFullPipe();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < 80; i++) _stage.Frame(0.1f);
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 5);
        Assert.InRange(source.Time, 7, 9);
        Assert.Contains("has stopped", Assert.Single(_lines));

        // Once the pipe is read, the device comes back by itself within 3 seconds.
        _ = pipe.CopyToAsync(Stream.Null);
        AwaitConnection();
        _stage.Run(3);
        AwaitConnection();
        AssertDeviceClockEndsASound();
    }

    [Fact]
    public void TheGameCanEndWhileItsDeviceHangs()
    {
        var (_, pipe) = PlayToneIntoFullPipe();
        var watch = Stopwatch.StartNew();
        Engine.Audio.CloseDevice();
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 5);
        pipe.Dispose();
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

    private AudioSource PlayTone(float seconds, string driver = "dummy")
    {
        OpenDevice(driver);
        var source = new GameObject().AddComponent<AudioSource>();
        source.Clip = Recording.Tone(440, seconds);
        source.Play();
        _stage.Frame();
        return source;
    }

    /// <summary>
    /// Plays a tone on a device that writes into a pipe, and waits until the pipe is full. The device then hangs, like that of a suspended
    /// sound server. After 10 seconds the pipe is closed, so that a game that waits for the device goes on, and the test fails.
    /// </summary>
    private (AudioSource source, AnonymousPipeServerStream pipe) PlayToneIntoFullPipe()
    {
        var pipe = new AnonymousPipeServerStream(PipeDirection.In);
        _ = Task.Delay(10_000).ContinueWith(_ => pipe.Dispose());
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, $"/dev/fd/{pipe.GetClientHandleAsString()}");
        var source = PlayTone(60, "disk");
        for (var before = -1f; source.Time > before; Thread.Sleep(300)) before = source.Time;
        return (source, pipe);
    }

    private void OpenDevice(string driver)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, driver);
        Engine.Audio.OpenDevice();
        AwaitConnection();
    }

    /// <summary>Waits until a device is open, or none was found, and the game knows it.</summary>
    private void AwaitConnection()
    {
        while (Engine.Audio.IsConnecting) Thread.Sleep(1);
        _stage.Frame(0);
    }

    private static unsafe void PullOutDevice()
    {
        var pulledOut = new SDL.SDL_Event { adevice = new() { type = SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED } };
        SDL_PushEvent(&pulledOut);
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
