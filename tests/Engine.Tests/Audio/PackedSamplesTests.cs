/*
 * Checks that packed clips give back their samples exactly, whether they are made from an array or
 * opened from a music file. The first test compares raw reads with the source samples. The second
 * plays two voices of one clip and compares each sample heard with a separate decoding of the
 * file.
 */
using System.IO;
using NVorbis;

namespace CornerOffice.Engine.Tests;

public sealed class PackedSamplesTests : IDisposable
{
    private readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(512, 1)]
    [InlineData(1300, 1)]
    [InlineData(1300, 2)]
    public void PackedSamplesAreExactFromAnyStart(int frames, int channels)
    {
        var noise = new System.Random(1);
        Func<int, int> silence = static _ => 0;
        Func<int, int> hiss = _ => noise.Next(short.MinValue, short.MaxValue + 1);
        // Jumps between the two extremes from frame to frame and between channels, a difference of
        // 65535 that doesn't fit in 16 bits.
        Func<int, int> loudest = i => (i / channels + i % channels) % 2 == 0 ? short.MaxValue : short.MinValue;
        foreach (var wave in new[] { silence, hiss, loudest })
        {
            var samples = Enumerable.Range(0, frames * channels).Select(i => (short)wave(i)).ToArray();
            var packed = new AudioClip("Wave", samples, channels).Samples!;
            // Starts one frame before the clip, and then moves on in steps of 101 frames.
            for (var from = -1; from < frames; from += 101)
            {
                foreach (var loop in new[] { false, true })
                {
                    var read = new short[700 * channels];
                    packed.CopyTo(read, from, loop);
                    Assert.Equal(Enumerable.Range(from * channels, read.Length).Select(At), read);

                    // A looping read wraps at both ends: with 3 stereo frames, index -2 becomes
                    // (-2 + 6) % 6 = 4, the start of the last frame. Without looping, anything
                    // outside the clip is 0.
                    short At(int i) => loop ? samples[(i + samples.Length) % samples.Length] : samples.ElementAtOrDefault(i);
                }
            }
        }
    }

    /// <summary>One voice reaches the end of the piece and starts again. The other one plays twice as fast, and jumps ahead once.</summary>
    [Fact]
    public void TwoVoicesPlayOnePieceOfMusicSampleBySample()
    {
        // A jump fades the old sound out and the new one in. Both fades end within the number of samples that Fades gives.
        const int Block = Mix.BlockLength, Jump = 480_000, Fades = 1500;
        var path = Path.Combine(AssetFolder.Path, "music", "Sunday Night.ogg");
        var clip = AudioClip.Open(path);
        var whole = Decode(path);
        var heard = new Recording();
        // The slow voice starts 100 blocks before the end, so it wraps during the 310 blocks
        // played.
        var start = clip.FrameCount - 100 * Block;
        Play(clip, start, pitch: 1);
        var fast = Play(clip, 0, pitch: 2);
        _stage.Frame(10f * Block / Engine.Audio.Rate);
        fast.Time = (float)Jump / Engine.Audio.Rate;
        _stage.Frame(300f * Block / Engine.Audio.Rate);

        var (left, right) = (heard.Left, heard.Right);
        for (var i = 10 * Block + Fades; i < left.Length; i++)
        {
            // The fast voice moves two frames for each one heard since the jump. Indexing by frame
            // like this needs the clip's rate to equal the engine's.
            var (slowAt, fastAt) = ((start + i) % clip.FrameCount, Jump + 2 * (i - 10 * Block));
            Assert.Equal(0.3f * (whole[2 * slowAt] + whole[2 * fastAt]), left[i], 1e-5f);
            Assert.Equal(0.3f * (whole[2 * slowAt + 1] + whole[2 * fastAt + 1]), right[i], 1e-5f);
        }
    }

    private static AudioSource Play(AudioClip clip, int frame, float pitch)
    {
        var source = new GameObject().AddComponent<AudioSource>();
        (source.Clip, source.Time, source.Pitch, source.Loop, source.Volume) = (clip, (float)frame / clip.Rate, pitch, true, 0.3f);
        source.Play();
        return source;
    }

    /// <summary>Returns the samples, rounded to 16 bits.</summary>
    private static float[] Decode(string path)
    {
        using var reader = new VorbisReader(path);
        var samples = new float[reader.TotalSamples * reader.Channels];
        // The count of -1 only lets the loop begin. It is replaced before it is added, and a read
        // of 0 ends the loop.
        for (int at = 0, count = -1; count != 0; at += count) count = reader.ReadSamples(samples, at, samples.Length - at);
        // Decoded Vorbis can go slightly beyond 1, hence the clamp. A full 1 becomes 32767 /
        // 32768.
        return Array.ConvertAll(samples, static sample => MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue) / 32768);
    }
}
