using System.Reflection;
using System.Runtime.CompilerServices;

namespace CornerOffice.Framework;

/// <content>Objects with fields.</content>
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

        // Known before its members are read, which may lead back to it.
        var made = MakeEmpty(type);
        if (hasID) _deserializedReferenceTypeObjects.Add(id, made);
        var references = Unsettled.references;
        FillObject(made, jsonObject);
        place.Store(made);

        // A struct is stored as a copy, which has to be renewed when its references are set.
        if (type.IsValueType && Unsettled.references > references) _unresolvedEngineObjectReferences.Enqueue(() => place.Store(made));
    }

    /// <summary>No constructor of the game's runs: every member comes from the text.</summary>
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
    /// Sets the members that the object names, on an object or, without one, the type's static ones. Other names mean
    /// nothing.
    /// </summary>
    private void ReadMembers(object? owner, Type type, JSONObject json)
    {
        var flags = AnyVisibility | (owner is null ? BindingFlags.Static : BindingFlags.Instance);
        var fields = type.GetFieldsIncludingParentTypes(flags, true).ToLookup(static field => field.Name);
        var namesRead = new Dictionary<string, int>();
        foreach (var member in json.Fields)
        {
            // A type and the one above it may have a field of the same name: the second in the text is the upper one's.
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

    /// <summary>What a static field keeps for good stays the same object, and gets what was in it. A plain value stays as it is.</summary>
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

        // What follows may refer to what is in it.
        else ReadMember(member, null, field.FieldType, static _ => { }, field);
    }

    /// <summary>How the engine keeps its objects is no business of a text.</summary>
    private static bool IsOfTheEngine(MemberInfo member) =>
        member.DeclaringType!.IsTypeOf<EngineObject>() && member.DeclaringType!.Assembly == typeof(EngineObject).Assembly;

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
