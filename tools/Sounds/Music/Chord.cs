namespace CornerOffice.Sounds;

/// <summary>A chord as it is written over a bar: <c>C</c>, <c>F#m7</c>, <c>Bbmaj7</c>, <c>A5</c>.</summary>
internal sealed class Chord
{
    /// <summary>
    /// The notes of each kind of chord, in semitones above the root. A chord without a third or a seventh repeats another of its notes.
    /// </summary>
    private static readonly Dictionary<string, (int third, int fifth, int seventh)> _kinds = new()
    {
        [""] = (4, 7, 12),
        ["m"] = (3, 7, 12),
        ["5"] = (7, 7, 12),
        ["7"] = (4, 7, 10),
        ["m7"] = (3, 7, 10),
        ["maj7"] = (4, 7, 11),
        ["dim"] = (3, 6, 9),
        ["aug"] = (4, 8, 12),
    };

    private readonly int _root;
    private readonly (int third, int fifth, int seventh) _steps;

    public Chord(string name)
    {
        var letters = name is [_, '#' or 'b', ..] ? 2 : 1;
        _root = Note.KeyOf($"{name[..letters]}0");
        _steps = _kinds[name[letters..]];
    }

    /// <summary>
    /// Returns the notes for one step of a pattern. The steps <c>1</c>, <c>3</c>, <c>5</c>, <c>7</c> and <c>8</c> are the chord's root,
    /// third, fifth, seventh and octave. The root is the first one at or above the lowest key. <c>5,</c> is the fifth an octave lower.
    /// <c>x</c> is the whole chord, with all its notes in the octave above the lowest key. Rests (<c>.</c>), held notes (<c>-</c>) and
    /// accents (<c>!</c>) are returned unchanged.
    /// </summary>
    public string Spell(string step, int lowest)
    {
        var root = Above(lowest, _root);
        int[] keys = step.TrimEnd('!') switch
        {
            "." or "-" => [],
            "1" => [root],
            "3" => [root + _steps.third],
            "5" => [root + _steps.fifth],
            "5," => [root + _steps.fifth - 12],
            "7" => [root + _steps.seventh],
            "8" => [root + 12],
            "x" => [.. new[] { 0, _steps.third, _steps.fifth, _steps.seventh }.Select(up => Above(lowest, root + up)).Distinct().Order()],
            _ => throw new FormatException($"'{step}' is no step of a pattern"),
        };
        return keys.Length == 0 ? step : string.Join('+', keys.Select(Note.NameOf)) + (step.EndsWith('!') ? "!" : "");
    }

    private static int Above(int lowest, int key) => lowest + ((key - lowest) % 12 + 12) % 12;
}
