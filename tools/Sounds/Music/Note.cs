namespace CornerOffice.Sounds;

/// <summary>Converts between the names of notes (<c>C4</c>, <c>F#3</c>, <c>Bb2</c>), their keys and their pitches.</summary>
internal static class Note
{
    private const string Names = "C D EF G A B";

    /// <summary>Returns the pitch of a note in hertz. A4 is 440.</summary>
    public static float PitchOf(string name) => 440 * MathF.Pow(2, (KeyOf(name) - 69) / 12f);

    /// <summary>Returns the number of a note's key, counted in semitones. A4 is 69.</summary>
    public static int KeyOf(string name) =>
        Names.IndexOf(name[0]) + name[1] switch { '#' => 1, 'b' => -1, _ => 0 } + 12 * (name[^1] - '0' + 1);

    public static string NameOf(int key) => (Names[key % 12] == ' ' ? $"{Names[key % 12 - 1]}#" : $"{Names[key % 12]}") + (key / 12 - 1);
}
