/*
 * Checks the mixing itself: one test renders a Mix directly, without sources, and the other plays
 * through the engine's audio.
 */
namespace CornerOffice.Engine.Tests;

public sealed class MixTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void TheMixDoesNotDependOnTheDevicesBufferSize()
    {
        float[] RenderBy(int frames)
        {
            var mix = new Mix();
            // The voice is filled in place by reference, and Publish then hands it to Render. The
            // pitch of 1.3 puts most reading positions between two samples, so a position lost
            // between calls would show.
            ref var voice = ref mix.Next.Voices[0];
            (voice.Clip, voice.Effects) = (Recording.Tone(440, 1), []);
            (voice.Active, voice.Cue, voice.Pitch, voice.Left, voice.Right) = (true, 1, 1.3f, 1, 1);
            mix.Publish();
            var sound = new float[9600];
            for (var i = 0; i < sound.Length; i += frames * 2) mix.Render(sound.AsSpan(i, Math.Min(frames * 2, sound.Length - i)));
            return sound;
        }

        var whole = RenderBy(4800);
        Assert.Equal(whole, RenderBy(1));
        Assert.Equal(whole, RenderBy(192));
    }

    [Fact]
    public void ManyLoudSoundsStayInRangeAndMixingAllocatesNothing()
    {
        var clip = Recording.Tone(200, 1, 1);
        for (var i = 0; i < 50; i++)
        {
            var source = new GameObject().AddComponent<AudioSource>();
            (source.Clip, source.Loop) = (clip, true);
            source.Play();
        }
        var peak = 0f;
        Engine.Audio.Heard += samples => peak = MathF.Max(peak, Recording.Peak(samples));
        _stage.Run(0.5f);
        // The 50 equal waves add up to far more than 1, so they must be limited, but without
        // making the result quiet.
        Assert.InRange(peak, 0.8f, 1);

        // The run above has already done any allocating for the first use. The counter covers this
        // thread only.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++) Engine.Audio.EndFrame(1 / 60f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
