namespace CornerOffice.Port;

/// <summary>Converts a record, with everything in it, to Base64 text and back.</summary>
internal static class RecordText
{
    public static string Write(ISaveRecord record) => Convert.ToBase64String(ObjectGraphWriter.Write(record));

    /// <exception cref="InvalidDataException">The text is damaged, or isn't a record of that type.</exception>
    public static T Read<T>(string text) where T : class, ISaveRecord
    {
        var bytes = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, bytes, out var length)) throw new InvalidDataException("The text is not Base64.");
        bytes = bytes[..length];
        var record = ObjectGraphReader.Read(bytes, out var streamLength).ToRecord<T>();
        return StreamChecksum.Confirms(record, bytes, streamLength) ? record : throw new InvalidDataException("The record is damaged.");
    }

    /// <summary>Reads what is left of a damaged text.</summary>
    /// <exception cref="InvalidDataException">Nothing of it can be read.</exception>
    public static T ReadDamaged<T>(string text) where T : class, ISaveRecord
    {
        const int lettersInGroup = 4;
        // Damaged letters are replaced by a valid letter, so that all others keep their positions.
        var letters = text.Select(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '+' or '/' ? letter : 'A').ToArray();
        var bytes = Convert.FromBase64CharArray(letters, 0, letters.Length / lettersInGroup * lettersInGroup);
        return ObjectGraphReader.ReadDamaged(bytes).ToRecord<T>();
    }
}
