using System.Reflection;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <content>Reads objects with fields.</content>
public sealed partial class JSONDeserializer
{
    private void ReadObject(Type type, JSONValue json, EngineObjectReference place)
    {
        if (json is JSONIntValue known)
        {
            if (!TryFindKnown(known.IntValue, place))
                throw new JSONSerializationException("JSON Dserialization error: Found object reference of type "
                    + $"{type.Name} with ID {known.IntValue}. But no corresponding deserialized object exists.");
            return;
        }
        if (json is not JSONObject jsonObject)
            throw new JSONSerializationException(
                $"Cannot deserialize to type: {type.Name}. JSON value ({json.GetType().Name}) is not a JSON object.");
        var hasID = TryGet<int>(jsonObject, "@ID", out var id) && !type.IsValueType;
        if (hasID && jsonObject.FieldCount == 1 && TryFindKnown(id, place)) return;

        // The object is registered before its members are read, since they may refer back to it.
        var made = MakeEmpty(type);
        if (hasID) _deserializedReferenceTypeObjects.Add(id, made);
        var references = Unsettled.references;
        FillObject(made, jsonObject);
        place.Store(made);

        // A struct was stored as a copy, so it has to be stored again when its references are set.
        if (type.IsValueType && Unsettled.references > references) _unresolvedEngineObjectReferences.Enqueue(() => place.Store(made));
    }

    /// <summary>Returns an empty object. None of the game's constructors runs, since every member comes from the text.</summary>
    private static object MakeEmpty(Type type)
    {
        if (type.IsTypeOf<EngineObject>()) throw new JSONSerializationException($"{type.Name} is not made from a text");
        return JSONCollections.BaseOf(type) is null ? RuntimeHelpers.GetUninitializedObject(type) : JSONCollections.Make(type, null);
    }

    private void FillObject(object made, JSONObject json)
    {
        _unfinishedObjects.Add(made);
        ReadMembers(made, made.GetType(), json);
        if (JSONCollections.BaseOf(made.GetType()) is { } kind && json.TryGetField("@Values", out var values))
            ReadBaseElements(made, kind, values.JSONValue!);
        _unfinishedObjects.Remove(made);
    }

    private bool TryFindKnown(int id, EngineObjectReference place)
    {
        if (!_deserializedReferenceTypeObjects.TryGetValue(id, out var known)) return false;
        if (_unfinishedObjects.Contains(known)) _unfinishedObjectsMet++;
        place.Store(known);
        return true;
    }

    /// <summary>
    /// Sets the members that a JSON object contains. Without an owner, these are the type's static members. Unknown names are ignored.
    /// </summary>
    private void ReadMembers(object? owner, Type type, JSONObject json)
    {
        var flags = AnyVisibility | (owner is null ? BindingFlags.Static : BindingFlags.Instance);
        var fields = type.GetFieldsIncludingParentTypes(flags, true).ToLookup(static field => field.Name);
        var namesRead = new Dictionary<string, int>();
        foreach (var member in json.Fields)
        {
            // A type and its base type may each have a field with the same name. The second one in the text is then that of the base type.
            var timesRead = namesRead[member.Name] = namesRead.GetValueOrDefault(member.Name) + 1;
            if (fields[member.Name].Take(timesRead).LastOrDefault() is { } field) ReadField(member, owner, field);
            else if (type.GetPropertyIncludingParentTypes(member.Name, flags) is { CanWrite: true } property && !IsOfTheEngine(property))
                ReadMember(member, owner, property.PropertyType, value => property.SetValue(owner, value), null);
        }
    }

    private void ReadField(JSONField member, object? owner, FieldInfo field)
    {
        if (field.IsLiteral) return;
        if (field is { IsStatic: true, IsInitOnly: true }) ReadKept(field.GetValue(null), member, field);
        else ReadMember(member, owner, field.FieldType, value => field.SetValue(owner, value), field);
    }

    /// <summary>Fills the object in a static read-only field, since the field must keep it. A plain value there stays unchanged.</summary>
    private void ReadKept(object? kept, JSONField member, FieldInfo field)
    {
        var json = member.JSONValue;
        if (json is not null && TrySplitFromType(json, out _, out _, out var value)) json = value;
        if (kept is Array array && json is JSONArrayValue { Length: var length } && length == array.Length) FillArray(array, json, null);
        else if (kept is not null && json is not null && JSONCollections.BaseOf(kept.GetType()) is { } kind && kind == kept.GetType())
        {
            kind.GetMethod(nameof(IList.Clear))!.Invoke(kept, null);
            ReadElements(kept, kind, json, null);
        }
        else if (kept is not null && json is JSONObject jsonObject && TryGet<int>(jsonObject, "@ID", out var id))
        {
            _deserializedReferenceTypeObjects.TryAdd(id, kept);
            ReadMembers(kept, kept.GetType(), jsonObject);
        }

        // The field keeps its value. The value in the text is read all the same, because later values may refer to objects in it.
        else ReadMember(member, null, field.FieldType, static _ => { }, field);
    }

    /// <summary>Whether a member belongs to the engine's own base types. A text must not change these.</summary>
    private static bool IsOfTheEngine(MemberInfo member) =>
        member.DeclaringType!.IsTypeOf<EngineObject>() && member.DeclaringType!.Assembly == typeof(EngineObject).Assembly;

    /// <summary>Reads a field or property. A null in the text is stored in a field that can be null, and is otherwise ignored.</summary>
    private void ReadMember(JSONField member, object? owner, Type type, Action<object?> set, FieldInfo? field)
    {
        var canBeNull = !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
        Read(type, member, new EngineObjectFieldReference(member.Name, owner, Store), field);

        void Store(object? value)
        {
            if (value is not null || (canBeNull && field is not null)) set(value);
        }
    }
}
