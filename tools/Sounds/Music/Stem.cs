namespace CornerOffice.Sounds;

/// <summary>
/// A stereo track of a song, for one or more instruments. It is a loop as long as the song: a note that still rings at the end continues
/// at the beginning.
/// </summary>
internal sealed class Stem(int length)
{
    public readonly float[] Left = new float[length];
    public readonly float[] Right = new float[length];

    /// <summary>Adds a note at a position in the loop, in samples. The side is -1 for left and 1 for right.</summary>
    public void Add(float[] note, int at, float strength, float side)
    {
        var angle = (side + 1) * MathF.PI / 4;
        var (left, right) = (strength * MathF.Cos(angle), strength * MathF.Sin(angle));
        for (var i = 0; i < note.Length; i++)
        {
            var frame = (at + i) % length;
            Left[frame] += note[i] * left;
            Right[frame] += note[i] * right;
        }
    }

    public void Add(Stem other, float strength)
    {
        for (var i = 0; i < length; i++)
        {
            Left[i] += other.Left[i] * strength;
            Right[i] += other.Right[i] * strength;
        }
    }

    /// <summary>
    /// Removes the frequencies above a limit, in hertz. A copy is filtered first, so that the filter is already in the state of the
    /// loop's end when the loop begins.
    /// </summary>
    public Stem Muffle(float above)
    {
        foreach (var channel in new[] { Left, Right })
        {
            var filter = new Filter();
            filter.LowPass([.. channel], above);
            filter.LowPass(channel, above);
        }
        return this;
    }

    /// <summary>Removes the frequencies below a limit, in hertz. As in <see cref="Muffle"/>, a copy is filtered first.</summary>
    public Stem Thin(float below)
    {
        foreach (var channel in new[] { Left, Right })
        {
            var filter = new Filter();
            filter.HighPass([.. channel], below);
            filter.HighPass(channel, below);
        }
        return this;
    }

    /// <summary>Adds reverberation. The loop is processed twice, so that the sound of its end is also heard at its beginning.</summary>
    public Stem Room(float decay, float strength)
    {
        var room = new Reverberation();
        room.Tune(decay, 0.5f, 1, 1);
        for (var i = 0; i < length; i++) room.Next(0.5f * (Left[i] + Right[i]));
        for (var i = 0; i < length; i++)
        {
            var (left, right) = room.Next(0.5f * (Left[i] + Right[i]));
            Left[i] += left * strength;
            Right[i] += right * strength;
        }
        return this;
    }
}
