namespace CornerOffice.Sounds;

/// <summary>
/// Writes a song from a tune and a list of chords, one for each bar. Chords, tunes and patterns all repeat until the song is over. Each bar
/// of a tune or pattern is divided evenly among the steps that are written in it, such as notes or drum strokes. The parts are balanced by
/// their measured loudness.
/// </summary>
internal sealed class Band
{
    private readonly Song _song;
    private readonly Chord[] _chords;
    private readonly HashSet<Part> _parts = [];
    private readonly int _bars;
    private readonly int _beats;

    public Band(string chords, int tempo, int bars, int beats = 4, float swing = 0.5f)
    {
        _song = new(Audio.Rate * 60 / tempo, bars, swing, beats);
        _chords = [.. StepsOf(chords).Select(name => new Chord(name))];
        _bars = bars;
        _beats = beats;
    }

    /// <summary>Adds an accompaniment. Its pattern is turned into the notes of the current chord by <see cref="Chord.Spell"/>.</summary>
    public void Follow(Part part, Instrument instrument, string lowest, string pattern, int from = 0)
    {
        var bars = BarsOf(pattern);
        for (var bar = from; bar < _bars; bar++)
        {
            var chord = _chords[bar % _chords.Length];
            Write(part, instrument, bar, [.. StepsOf(bars[bar % bars.Length]).Select(step => chord.Spell(step, Note.KeyOf(lowest)))]);
        }
    }

    /// <summary>
    /// Adds notes in the notation of <see cref="Song.Write"/>. A part that begins late begins in the middle of the tune, as if it had
    /// played from the start.
    /// </summary>
    public void Play(Part part, Instrument instrument, string tune, int from = 0, int? until = null, int octave = 0)
    {
        var bars = BarsOf(tune);
        Instrument shifted = (pitch, length, strength) => instrument(pitch * MathF.Pow(2, octave), length, strength);
        for (var bar = from; bar < (until ?? _bars); bar++) Write(part, shifted, bar, StepsOf(bars[bar % bars.Length]));
    }

    public void Drum(Func<int, Take> drum, float strength, string pattern, float side = 0, int from = 0)
    {
        var bars = BarsOf(pattern);
        _parts.Add(Part.Drums);
        for (var bar = from; bar < _bars; bar++)
        {
            var strokes = bars[bar % bars.Length];
            _song.Beat(Part.Drums.Stem, drum, strength, side, bar, (float)_beats / strokes.Length, strokes);
        }
    }

    /// <summary>Adds reverberation of the given seconds, and mixes all parts into the stem <c>all</c>.</summary>
    public Song Finish(float room)
    {
        foreach (var part in _parts)
        {
            var stem = _song[part.Stem];
            if (part.Room > 0) stem.Room(room, part.Room);
            _song["all"].Add(stem, MathF.Pow(10, (part.Loudness - Meter.Overall(stem.Left, stem.Right)) / 20));
        }
        return _song;
    }

    private static string[] BarsOf(string line) => line.Split(['|', '\n'], StringSplitOptions.TrimEntries);
    private static string[] StepsOf(string bar) => bar.Split(' ');

    private void Write(Part part, Instrument instrument, int bar, string[] steps)
    {
        _parts.Add(part);
        _song.Write(part.Stem, instrument, 0.2f, part.Side, bar, (float)_beats / steps.Length, string.Join(' ', steps));
    }
}
