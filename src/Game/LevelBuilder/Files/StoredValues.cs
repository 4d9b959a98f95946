namespace CornerOffice.LevelBuilder;

/// <summary>A record that is stored as named values.</summary>
public interface ILevelRecord
{
    /// <summary>
    /// Reads or writes all values of the record, in the order in which they are stored. Before a record is read, all of its fields are 0
    /// or null.
    /// </summary>
    void Exchange(StoredValues values);
}

/// <summary>Reads or writes the values of a record. A writer takes the value of each field, and a reader sets it.</summary>
public abstract class StoredValues
{
    /// <summary>Reads or writes a field. It can be a number, a bool, a string, an enum, a record, or a list or an array of them.</summary>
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
