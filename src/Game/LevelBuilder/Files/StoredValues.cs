namespace CornerOffice.LevelBuilder;

/// <summary>A record that is stored as named values.</summary>
public interface ILevelRecord
{
    /// <summary>
    /// Names its values in the order in which they are stored. It serves writing and reading alike; a record that is read
    /// starts with all its fields at zero.
    /// </summary>
    void Exchange(StoredValues values);
}

/// <summary>The stored side of a record: a writer takes each field's value, a reader sets it.</summary>
public abstract class StoredValues
{
    /// <summary>For a number, a flag, a text, an enum, a record, or a list or an array of them.</summary>
    public abstract void Exchange<T>(string name, ref T field);

    public void ExchangeWrapped(string name, ref Vector3 field)
    {
        var stored = new SerializableVector3(field);
        Exchange(name, ref stored);
        field = stored?.Vector3 ?? default;
    }

    public void ExchangeWrapped(string name, ref Line3 field)
    {
        var stored = new SerializableLine3(field);
        Exchange(name, ref stored);
        field = stored?.Line3 ?? default;
    }
}
