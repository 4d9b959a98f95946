namespace CornerOffice.Engine;

/// <summary>Reads a clip at any speed, along a smooth curve through its samples.</summary>
internal static class Resampler
{
    private const float Scale = 1 / 32768f;

    /// <summary>The number of samples that decide the curve between two samples: these two, the one before and the one after.</summary>
    private const int FramesForCurve = 4;

    /// <summary>
    /// The greatest number of samples that are unpacked at once: enough for a block of the mix at nearly four times the speed.
    /// </summary>
    private const int LongestWindow = 1024;

    /// <summary>
    /// Fills a block and moves the position on. Returns false once the clip has ended. While a clip's file is still being read, it plays
    /// silently.
    /// </summary>
    public static bool Read(AudioClip clip, ref double frame, double step, bool loop, Span<float> left, Span<float> right)
    {
        var start = frame;
        var count = Advance(clip.FrameCount, ref frame, step, loop, left.Length);
        if (clip.Samples is { } samples)
        {
            Read(samples, start, step, loop, left[..count], right);
        }
        else
        {
            left.Clear();
            right.Clear();
        }

        if (count == left.Length) return true;
        left[count..].Clear();
        if (right.Length > 0) right[count..].Clear();
        return false;
    }

    /// <summary>Moves the position on by a number of steps. Returns how many of them lie within the clip.</summary>
    public static int Advance(int length, ref double frame, double step, bool loop, int steps)
    {
        if (length == 0) return 0;
        var end = frame + steps * step;
        if (loop)
        {
            frame = end % length;
            return steps;
        }
        var count = Math.Clamp((int)Math.Ceiling((length - frame) / step), 0, steps);
        frame = Math.Min(end, length);
        return count;
    }

    private static void Read(PackedSamples samples, double frame, double step, bool loop, Span<float> left, Span<float> right)
    {
        var channels = samples.Channels;
        var length = Math.Min((int)(left.Length * step) + FramesForCurve + 1, LongestWindow);
        Span<short> window = stackalloc short[length * channels];
        int first = 0, end = 0;
        for (var i = 0; i < left.Length; i++)
        {
            if (frame >= samples.FrameCount)
            {
                frame %= samples.FrameCount;
                end = 0;
            }
            var at = (int)frame;
            if (at + 2 >= end)
            {
                (first, end) = (at - 1, at - 1 + length);
                samples.CopyTo(window, first, loop);
            }
            var fraction = (float)(frame - at);
            frame += step;

            var near = window[((at - 1 - first) * channels)..];
            left[i] = Scale * Between(near[0], near[channels], near[2 * channels], near[3 * channels], fraction);
            if (right.Length > 0) right[i] = Scale * Between(near[1], near[3], near[5], near[7], fraction);
        }
    }

    /// <summary>
    /// Returns the value of a smooth curve at a point between the samples b and c. <paramref name="t"/> is 0 at b and 1 at c. The slopes of
    /// the curve also depend on the neighbours a and d.
    /// </summary>
    private static float Between(float a, float b, float c, float d, float t)
    {
        var slope = 0.5f * (c - a);
        var bend = a - 2.5f * b + 2 * c - 0.5f * d;
        var twist = 0.5f * (d - a) + 1.5f * (b - c);
        return ((twist * t + bend) * t + slope) * t + b;
    }
}
