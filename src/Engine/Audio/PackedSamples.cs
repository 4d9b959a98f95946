namespace CornerOffice.Engine;

/// <summary>The samples of a clip, compressed without loss to little more than half the memory.</summary>
internal sealed class PackedSamples
{
    private readonly byte[][] _blocks;

    /// <param name="channels">The number of channels. Their samples alternate.</param>
    /// <param name="frameCount">The number of samples in each channel.</param>
    /// <param name="readNext">Called repeatedly; fills in the samples that follow those of the last call.</param>
    public PackedSamples(int channels, int frameCount, Action<Span<short>> readNext)
    {
        (Channels, FrameCount) = (channels, frameCount);
        _blocks = new byte[(frameCount + SampleBlock.Length - 1) / SampleBlock.Length][];
        var samples = new short[SampleBlock.Length * channels];
        for (var i = 0; i < _blocks.Length; i++)
        {
            var block = samples.AsSpan(0, CountFrames(i) * channels);
            readNext(block);
            _blocks[i] = SampleBlock.Pack(block, channels);
        }
    }

    public int Channels { get; }
    public int FrameCount { get; }

    /// <summary>
    /// Fills a buffer with samples, from the given frame on. A frame is one sample of each channel. A loop starts again after its end.
    /// Other clips are silent before and after their frames.
    /// </summary>
    public void CopyTo(Span<short> samples, int from, bool loop)
    {
        Span<short> block = stackalloc short[SampleBlock.Length * Channels];
        while (samples.Length > 0)
        {
            if (loop) from = (from + FrameCount) % FrameCount;
            var count = samples.Length / Channels;
            if (from < 0) count = Math.Min(count, -from);
            if (from < 0 || from >= FrameCount)
            {
                samples[..(count * Channels)].Clear();
            }
            else
            {
                var (index, skipped) = Math.DivRem(from, SampleBlock.Length);
                count = Math.Min(count, CountFrames(index) - skipped);
                var unpacked = block[..((skipped + count) * Channels)];
                SampleBlock.Unpack(_blocks[index], unpacked, Channels);
                unpacked[(skipped * Channels)..].CopyTo(samples);
            }
            samples = samples[(count * Channels)..];
            from += count;
        }
    }

    private int CountFrames(int block) => Math.Min(SampleBlock.Length, FrameCount - block * SampleBlock.Length);
}
