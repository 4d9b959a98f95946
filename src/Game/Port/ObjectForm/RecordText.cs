namespace CornerOffice.Port;

/// <summary>A record and all that it holds as one Base64 text.</summary>
internal static class RecordText
{
    public static string Write(ISaveRecord record) => Convert.ToBase64String(ObjectGraphWriter.Write(record));

    /// <exception cref="InvalidDataException">The text is no record of that type, or a damaged one.</exception>
    public static T Read<T>(string text) where T : class, ISaveRecord
    {
        var bytes = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, bytes, out var length)) throw new InvalidDataException("The text is not Base64.");
        bytes = bytes[..length];
        var record = ObjectGraphReader.Read(bytes, out var streamLength).ToRecord<T>();
        return StreamChecksum.Confirms(record, bytes, streamLength) ? record : throw new InvalidDataException("The record is damaged.");
    }

    /// <summary>What a damaged text still says.</summary>
    /// <exception cref="InvalidDataException">Nothing of it can be read.</exception>
    public static T ReadDamaged<T>(string text) where T : class, ISaveRecord
    {
        const int lettersInGroup = 4;
        // Any letter keeps the others in their places.
        var letters = text.Select(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '+' or '/' ? letter : 'A').ToArray();
        var bytes = Convert.FromBase64CharArray(letters, 0, letters.Length / lettersInGroup * lettersInGroup);
        return ObjectGraphReader.ReadDamaged(bytes).ToRecord<T>();
    }
}
