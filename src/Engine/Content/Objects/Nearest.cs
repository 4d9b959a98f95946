namespace CornerOffice.Engine;

/// <summary>Finds the word that was probably meant by a misspelt one.</summary>
internal static class Nearest
{
    /// <summary>Returns the end of a sentence about an unknown word: it suggests the most similar known one.</summary>
    public static string Hint(string wrong, IEnumerable<string> known)
    {
        var best = known.MinBy(word => Distance(wrong.ToLowerInvariant(), word.ToLowerInvariant()));
        return best is null ? "" : $" (perhaps {best}?)";
    }

    /// <summary>Returns how many letters must be added, removed or replaced to turn one word into the other.</summary>
    private static int Distance(string a, string b)
    {
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++) row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0]++;
            for (var j = 1; j <= b.Length; j++)
            {
                var exchanged = diagonal + (a[i - 1] == b[j - 1] ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(Math.Min(row[j], row[j - 1]) + 1, exchanged);
            }
        }
        return row[^1];
    }
}
