namespace CornerOffice.Port;

/// <summary>A record that is stored as named values. It is read back by the constructor that <see cref="SaveClasses"/> lists.</summary>
public interface ISaveRecord
{
    /// <summary>Adds the record's values. Their names and types must never change, because all stored saves have them.</summary>
    void GetObjectData(NamedValues values);

    /// <summary>Called after reading. Adds what older saves lack.</summary>
    void OnDeserialize() { }
}
