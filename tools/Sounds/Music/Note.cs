namespace CornerOffice.Sounds;

/// <summary>Notes as they are written: <c>C4</c>, <c>F#3</c>, <c>Bb2</c>.</summary>
internal static class Note
{
    private const string Names = "C D EF G A B";

    /// <summary>The pitch in hertz; A4 is 440.</summary>
    public static float PitchOf(string name)
    {
        var key = Names.IndexOf(name[0]) + (name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0) + 12 * (name[^1] - '0' + 1);
        return 440 * MathF.Pow(2, (key - 69) / 12f);
    }
}
