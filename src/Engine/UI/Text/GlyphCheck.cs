using System.Text;

namespace CornerOffice.Engine;

/// <summary>
/// Finds texts that players might be unable to read: those with characters that the game's font lacks, and those with unknown markup.
/// </summary>
internal sealed class GlyphCheck : ITextCheck
{
    private readonly MarkedText _marked = new();

    public string? FaultIn(string words)
    {
        _marked.Read(words, []);
        foreach (var run in _marked.Runs)
            if (run.Picture is null && FaultIn(words.AsSpan(run.Start, run.Length)) is { } fault) return fault;
        return null;
    }

    private static string? FaultIn(ReadOnlySpan<char> letters)
    {
        foreach (var letter in letters.EnumerateRunes())
            if (letter.Value != '\n' && !(FontFace.Regular.Has(letter) && FontFace.Bold.Has(letter))) return $"the font has no {letter}";

        var mark = letters.IndexOf('<');
        var isMark = mark >= 0 && mark + 1 < letters.Length && (char.IsAsciiLetter(letters[mark + 1]) || letters[mark + 1] is '/' or '#');
        return isMark ? $"the text does not know the mark {letters[mark..]}" : null;
    }
}
