namespace CornerOffice.Framework;

/// <content>
/// The places in which a value can be stored, such as a field or an element of a list. A reference to a scene object is only stored by
/// <see cref="EndDeserialization"/>, because the object itself may be read after the reference.
/// </content>
public sealed partial class JSONDeserializer
{
    private abstract class EngineObjectReference(Action<object?> store)
    {
        public int ID { get; set; }

        /// <summary>Describes the place, for the message about a reference to a missing object.</summary>
        protected abstract string Complaint { get; }

        public void Store(object? value) => store(value);

        public void Resolve(Dictionary<int, EngineObject> objectsByID)
        {
            if (!objectsByID.TryGetValue(ID, out var target))
                throw new JSONSerializationException($"Couldn't resolve Engine Object {Complaint} \n\nID: {ID}");
            store(target);
        }
    }

    private sealed class EngineObjectFieldReference(string name, object? owner, Action<object?> store) : EngineObjectReference(store)
    {
        protected override string Complaint => $"field reference\n\nField name: {name}\n\nObject: {owner}";
    }

    private sealed class EngineObjectArrayReference(Array array, int index)
        : EngineObjectReference(value => array.SetValue(value, FlatArray.Unflatten(array, index)))
    {
        protected override string Complaint { get; } = $"array reference\n\nIndex: {index}\n\nArray: {array}";
    }

    private sealed class EngineObjectListReference(IList list, int index, object? nothing)
        : EngineObjectReference(value => list[index] = value ?? nothing)
    {
        protected override string Complaint { get; } = $"list reference\n\nIndex: {index}\n\nList: {list}";
    }

    private sealed class EngineObjectDictionaryReference(IDictionary dictionary, object? key, Action<object?> store)
        : EngineObjectReference(store)
    {
        protected override string Complaint { get; } =
            $"dictionary reference\n\nIndex: {dictionary.Count}\n\nDictionary: {dictionary} \n\nKey: {key}";
    }
}
