namespace CornerOffice.Port;

/// <summary>A record that is stored as its named values. It is read back by the constructor that <see cref="SaveClasses"/> lists.</summary>
public interface ISaveRecord
{
    /// <summary>Adds the record's values. Their names and kinds bind every stored save.</summary>
    void GetObjectData(NamedValues values);

    /// <summary>After reading: fills what an older save lacks.</summary>
    void OnDeserialize() { }
}
