namespace CornerOffice.Sounds;

/// <summary>Returns the sound of a note. The pitch is in hertz, the length in seconds, and the strength from 0 to 1.</summary>
internal delegate float[] Instrument(float pitch, float length, float strength);

/// <summary>
/// A piece of music that is being written, with 4 beats to a bar unless given otherwise. Its instruments are written to stems. Different
/// mixes of the stems make quiet and wild variants, between which the game can switch in the middle of a bar.
/// </summary>
internal sealed class Song(int framesPerBeat, int bars, float swing = 0.5f, int beats = 4)
{
    private readonly Dictionary<string, Stem> _stems = [];

    public int Length => framesPerBeat * beats * bars;

    public Stem this[string stem] => _stems.TryGetValue(stem, out var found) ? found : _stems[stem] = new Stem(Length);

    /// <summary>
    /// Writes notes from the given bar on, where 0 is the first. <paramref name="step"/> is the length of a step in beats. A step is a
    /// note, several at once (<c>C4+E4</c>), <c>-</c> to hold the last note, or <c>.</c> for silence; <c>!</c> after a note accents it.
    /// Bars are separated by <c>|</c> or the end of the line. Chords are strummed: their notes begin shortly after one another, from left
    /// to right.
    /// </summary>
    public void Write(string stem, Instrument instrument, float strength, float side, int bar, float step, string line)
    {
        var steps = StepsOf(line, (int)MathF.Round(beats / step));
        for (var i = 0; i < steps.Length; i++)
        {
            if (steps[i] is "." or "-") continue;
            var held = 1 + steps.Skip(i + 1).TakeWhile(next => next == "-").Count();
            var isAccented = steps[i].EndsWith('!');
            var notes = steps[i].TrimEnd('!').Split('+');
            for (var note = 0; note < notes.Length; note++)
            {
                var sound = instrument(Note.PitchOf(notes[note]), held * step * framesPerBeat / Audio.Rate, isAccented ? 1 : 0.75f);
                var spread = notes.Length == 1 ? side : side + 0.5f * (note / (notes.Length - 1f) - 0.5f);
                this[stem].Add(sound, FrameOf(bar * beats + i * step) + 90 * note, strength, spread);
            }
        }
    }

    /// <summary>
    /// Writes a rhythm from the given bar on, with one mark for each step: <c>x</c> is a stroke, <c>X</c> a strong one, <c>o</c> a soft
    /// one, and <c>.</c> is silence.
    /// </summary>
    public void Beat(string stem, Func<int, Take> drum, float strength, float side, int bar, float step, string line)
    {
        var steps = line.Where(mark => mark is not (' ' or '|' or '\n' or '\r')).ToArray();
        for (var i = 0; i < steps.Length; i++)
        {
            var force = steps[i] switch { 'X' => 1, 'x' => 0.7f, 'o' => 0.4f, _ => 0 };
            if (force > 0) this[stem].Add(drum(i + bar).Samples, FrameOf(bar * beats + i * step), strength * force, side);
        }
    }

    /// <summary>Returns a mix of some stems, left and right, at the given loudness.</summary>
    public float[][] Mix(float loudness, params (string stem, float strength)[] parts)
    {
        var sum = new Stem(Length);
        foreach (var (name, strength) in parts) sum.Add(this[name], strength);
        sum.Thin(32);
        Mastering.Level(loudness, Meter.Overall, sum.Left, sum.Right);
        return [sum.Left, sum.Right];
    }

    private static string[] StepsOf(string line, int stepsPerBar)
    {
        var bars = line.Split(['|', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToArray();
        var wrong = bars.FirstOrDefault(bar => bar.Length != stepsPerBar);
        return wrong is null ? [.. bars.SelectMany(bar => bar)]
            : throw new FormatException($"'{string.Join(' ', wrong)}' has {wrong.Length} steps, not {stepsPerBar}");
    }

    /// <summary>Returns the position of a beat in the song, in samples. With swing, the second half of each beat comes late.</summary>
    private int FrameOf(float beat)
    {
        var (whole, part) = ((int)beat, beat - (int)beat);
        var swung = part < 0.5f ? part * 2 * swing : swing + (part - 0.5f) * 2 * (1 - swing);
        return (int)((whole + swung) * framesPerBeat);
    }
}
