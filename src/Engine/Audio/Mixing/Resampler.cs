namespace CornerOffice.Engine;

/// <summary>Reads a clip at any speed, on a smooth line through its samples.</summary>
internal static class Resampler
{
    private const float Scale = 1 / 32768f;

    /// <summary>
    /// Fills a block and moves the frame on; false once the clip has ended. A clip that is still being read from its file
    /// runs on silently.
    /// </summary>
    public static bool Read(AudioClip clip, ref double frame, double step, bool loop, Span<float> left, Span<float> right)
    {
        var start = frame;
        var count = Advance(clip.FrameCount, ref frame, step, loop, left.Length);
        if (clip.Samples is { } samples)
        {
            ReadChannel(samples, clip.Channels, 0, start, step, loop, left[..count]);
            if (right.Length > 0) ReadChannel(samples, clip.Channels, 1, start, step, loop, right[..count]);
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

    /// <summary>Moves on by so many steps; answers how many of them lie within the clip.</summary>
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

    private static void ReadChannel(short[] samples, int channels, int channel, double frame, double step, bool loop, Span<float> output)
    {
        var length = samples.Length / channels;
        for (var i = 0; i < output.Length; i++)
        {
            if (frame >= length) frame %= length;
            var at = (int)frame;
            var fraction = (float)(frame - at);
            frame += step;

            var index = at * channels + channel;
            if (at > 0 && at < length - 2)
            {
                var (before, after) = (samples[index - channels], samples[index + channels]);
                output[i] = Scale * Between(before, samples[index], after, samples[index + 2 * channels], fraction);
                continue;
            }
            output[i] = Scale * Between(Near(at - 1), Near(at), Near(at + 1), Near(at + 2), fraction);
        }

        float Near(int at)
        {
            if (loop) at = (at + length) % length;
            return at >= 0 && at < length ? samples[at * channels + channel] : 0;
        }
    }

    /// <summary>The value between b and c on a cubic line that also regards their neighbours.</summary>
    private static float Between(float a, float b, float c, float d, float t)
    {
        var slope = 0.5f * (c - a);
        var bend = a - 2.5f * b + 2 * c - 0.5f * d;
        var twist = 0.5f * (d - a) + 1.5f * (b - c);
        return ((twist * t + bend) * t + slope) * t + b;
    }
}
