using System.Buffers.Binary;
using System.Numerics;

namespace CornerOffice.Engine;

/// <summary>
/// A few hundred samples of each channel of a clip, compressed without loss. A block stores how much the bend of the wave, its second
/// difference, changes from sample to sample. These numbers are small. They are packed in runs. Within a run, all numbers of a channel
/// take as many bits as the largest of them needs. Instead of the right channel, the block stores the difference between left and right.
/// </summary>
internal static class SampleBlock
{
    /// <summary>
    /// The greatest number of samples of each channel that are packed together. To read one of them, all before it have to be unpacked.
    /// </summary>
    public const int Length = 512;

    private const int RunLength = 64;

    /// <summary>
    /// Numbers of each channel in the first run. A block begins as if after silence, so its first numbers are large and have a run of
    /// their own.
    /// </summary>
    private const int FirstRunLength = 3;

    private const int BitsForWidth = 6;
    private const int MaxBytesPerSample = 3;

    /// <summary>Unused bytes at the end. Bits are read and written in whole words, so the last ones need some bytes after them.</summary>
    private const int SpareBytes = sizeof(ulong);

    /// <summary>Packs samples. Those of several channels alternate.</summary>
    public static byte[] Pack(ReadOnlySpan<short> samples, int channels)
    {
        var bits = new byte[samples.Length * MaxBytesPerSample + SpareBytes];
        Span<Wave> waves = stackalloc Wave[channels];
        Span<int> widths = stackalloc int[channels];
        Span<int> changes = stackalloc int[RunLength * channels];
        var at = 0;
        for (int start = 0, length = FirstRunLength; start < samples.Length; start += length * channels, length = RunLength)
        {
            var run = samples.Slice(start, Math.Min(length * channels, samples.Length - start));
            widths.Clear();
            for (var i = 0; i < run.Length; i++)
            {
                var channel = i % channels;
                changes[i] = waves[channel].Follow(channel == 0 ? run[i] : run[i - channel] - run[i]);
                widths[channel] = Math.Max(widths[channel], CountBits(changes[i]));
            }
            foreach (var width in widths) Write(bits, ref at, width, BitsForWidth);
            for (var i = 0; i < run.Length; i++) Write(bits, ref at, changes[i], widths[i % channels]);
        }
        return bits[..(at / 8 + SpareBytes)];
    }

    /// <summary>Unpacks samples from the beginning of a block until the span is full.</summary>
    public static void Unpack(ReadOnlySpan<byte> bits, Span<short> samples, int channels)
    {
        Span<Wave> waves = stackalloc Wave[channels];
        Span<int> widths = stackalloc int[channels];
        var at = 0;
        for (int start = 0, length = FirstRunLength; start < samples.Length; start += length * channels, length = RunLength)
        {
            var run = samples.Slice(start, Math.Min(length * channels, samples.Length - start));
            foreach (ref var width in widths) width = Read(bits, ref at, BitsForWidth);
            for (var i = 0; i < run.Length; i += channels)
            {
                for (var channel = 0; channel < channels; channel++)
                {
                    var value = waves[channel].Continue(Read(bits, ref at, widths[channel]));
                    run[i + channel] = (short)(channel == 0 ? value : run[i] - value);
                }
            }
        }
    }

    /// <summary>Returns how many bits a number needs, with its sign.</summary>
    private static int CountBits(int value) => 33 - BitOperations.LeadingZeroCount((uint)(value ^ (value >> 31)));

    private static void Write(Span<byte> bits, ref int at, int value, int width)
    {
        var word = bits[(at / 8)..];
        var cut = (uint)value & ((1UL << width) - 1);
        BinaryPrimitives.WriteUInt64LittleEndian(word, BinaryPrimitives.ReadUInt64LittleEndian(word) | (cut << (at % 8)));
        at += width;
    }

    private static int Read(ReadOnlySpan<byte> bits, ref int at, int width)
    {
        var word = (int)(BinaryPrimitives.ReadUInt64LittleEndian(bits[(at / 8)..]) >> (at % 8));
        at += width;
        return word << (32 - width) >> (32 - width);
    }

    /// <summary>The last values of one channel, from which the next one is predicted.</summary>
    private struct Wave
    {
        private int _value;
        private int _slope;
        private int _bend;

        /// <summary>Moves on to the next value, and returns by how much the bend has changed.</summary>
        public int Follow(int value)
        {
            var slope = value - _value;
            var bend = slope - _slope;
            var change = bend - _bend;
            (_value, _slope, _bend) = (value, slope, bend);
            return change;
        }

        /// <summary>Changes the bend, and returns the next value that follows from it.</summary>
        public int Continue(int change)
        {
            _bend += change;
            _slope += _bend;
            return _value += _slope;
        }
    }
}
