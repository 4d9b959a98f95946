using System.Reflection;

namespace CornerOffice.Framework;

/// <summary>
/// Reads what <see cref="JSONSerializer"/> has written. References to scene objects and components are set when the session ends, so they
/// may refer to objects that are read later. Throws an exception if the JSON names a type that doesn't fit the variable for which the
/// object is read.
/// </summary>
public sealed partial class JSONDeserializer
{
    private const BindingFlags AnyVisibility = BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, JSONDeserializationMethod> _customDeserializationMethods = [];
    private static readonly Dictionary<Type, CustomJSONSerializer> _customSerializers = [];

    private readonly Dictionary<int, EngineObject> _engineObjectsByID = [];
    private readonly Dictionary<int, object> _deserializedReferenceTypeObjects = [];
    private readonly Queue<Action> _unresolvedEngineObjectReferences = new();
    private readonly HashSet<object> _unfinishedObjects = new(ReferenceEqualityComparer.Instance);
    private readonly JSONDepth _depth = new();
    private int _unfinishedObjectsMet;
    private bool _deserializationSessionStarted;

    /// <summary>Sets the method that reads all values of a type. It is not used for subtypes.</summary>
    public static void AddCustomDeserializationMethod(Type type, JSONDeserializationMethod method) =>
        _customDeserializationMethods[type] = method;

    /// <summary>
    /// Two counts: references that wait for the end of the session, and references to objects that were still being read. If neither
    /// grows while a value is read, the value is complete. An incomplete value must not be put into a set or used as a key yet, since it
    /// could not be found again.
    /// </summary>
    private (int references, int objects) Unsettled => (_unresolvedEngineObjectReferences.Count, _unfinishedObjectsMet);

    public void BeginDeserialization()
    {
        if (_deserializationSessionStarted)
            throw new JSONSerializationException("JSON deserialization session already started. "
                + "Are you sure EndDeserialization() was properly called after the last session?");
        _deserializationSessionStarted = true;
    }

    /// <summary>Sets the references and ends the session. It ends even if a reference leads nowhere, which throws an exception.</summary>
    public void EndDeserialization()
    {
        if (!_deserializationSessionStarted)
            throw new JSONSerializationException("JSON serialization session was never started. "
                + "Are you sure EndDeserialization() hasn't already been called and that a session was properly started?");
        try
        {
            while (_unresolvedEngineObjectReferences.TryDequeue(out var resolve)) resolve();
        }
        finally
        {
            _unresolvedEngineObjectReferences.Clear();
            _engineObjectsByID.Clear();
            _deserializedReferenceTypeObjects.Clear();
            _unfinishedObjects.Clear();
            _deserializationSessionStarted = false;
        }
    }

    /// <summary>Fills a scene object, its components and all objects below it. Missing components can be added.</summary>
    public void LoadGameObjectDataFromJSON(GameObject gameObject, JSONObject jsonObject, bool addMissingComponents)
    {
        CheckSession();
        if (TryGet<int>(jsonObject, "@ID", out var id)) _engineObjectsByID.Add(id, gameObject);
        if (TryGet<string>(jsonObject, "@Name", out var name)) gameObject.Name = name;
        if (TryGet<string>(jsonObject, "@Tag", out var tag)) gameObject.Tag = tag;
        if (TryGet<int>(jsonObject, "@Layer", out var layer)) gameObject.Layer = layer;
        LoadComponents(gameObject, jsonObject, addMissingComponents);
        LoadChildren(gameObject, jsonObject, addMissingComponents);
        if (TryGet<bool>(jsonObject, "@Enabled", out var isActive)) gameObject.SetActive(isActive);
    }

    public void LoadComponentDataFromJSON(Component component, JSONValue jsonValue)
    {
        CheckSession();
        if (component is ICustomJSONSerializable custom)
        {
            custom.Deserialize(this, jsonValue);
            return;
        }
        var json = (JSONObject)jsonValue;
        if (TryGet<int>(json, "@ID", out var id)) _engineObjectsByID.Add(id, component);
        if (component.GetType() == typeof(Transform)) LoadPlace(component.Transform, json);
        else ReadMembers(component, component.GetType(), json);
        if (component is Behaviour behaviour && TryGet<bool>(json, "@Enabled", out var isEnabled)) behaviour.Enabled = isEnabled;
    }

    public T? Deserialize<T>(JSONObject jsonObject) => (T?)Deserialize(typeof(T), jsonObject);
    public T? Deserialize<T>(JSONField jsonField) => (T?)Deserialize(typeof(T), jsonField.JSONValue);

    public object? Deserialize(Type type, JSONValue? jsonValue)
    {
        CheckSession();
        return DeserializeFieldValue(type, new("", jsonValue));
    }

    public object? DeserializeFieldValue(Type type, JSONField jsonField) => GetObject(type, jsonField, null, null);

    public void DeserializeStaticFields(Type type, JSONObject jsonObject) => ReadMembers(null, type, jsonObject);

    private void LoadComponents(GameObject gameObject, JSONObject jsonObject, bool addMissingComponents)
    {
        var pending = ((JSONArrayValue)jsonObject.GetField("@Components").JSONValue!).Elements.OfType<JSONObject>().ToList();
        foreach (var component in gameObject.Components.ToArray())
        {
            var match = pending.Find(json => TypeNameOf(json) == component.GetType().FullName);
            if (match is null) continue;
            LoadComponentDataFromJSON(component, match);
            pending.Remove(match);
        }
        if (!addMissingComponents) return;
        foreach (var json in pending) LoadComponentDataFromJSON(
            gameObject.AddComponent(JSONTypes.Find(TypeNameOf(json), typeof(Component))), json);
    }

    private void LoadChildren(GameObject gameObject, JSONObject jsonObject, bool addMissingComponents)
    {
        if (!jsonObject.TryGetField("@Children", out var field)) return;
        var elements = ((JSONArrayValue)field.JSONValue!).Elements;
        var children = gameObject.Transform.Children;
        for (var i = 0; i < elements.Length; i++)
        {
            if (i < children.Count) LoadGameObjectDataFromJSON(children[i].GameObject, (JSONObject)elements[i]!, addMissingComponents);
            else Log.Error($"JSON Deserialization error: Child count mismatch. "
                + $"JSON has {elements.Length} children, GameObject has {children.Count} children.", gameObject);
        }
    }

    private void LoadPlace(Transform transform, JSONObject json)
    {
        if (json.TryGetField("position", out var position)) transform.Position = Deserialize<Vector3>(position);
        if (json.TryGetField("rotation", out var rotation)) transform.Rotation = Deserialize<Quaternion>(rotation);
        if (json.TryGetField("scale", out var scale)) transform.LocalScale = Deserialize<Vector3>(scale);
    }

    private void CheckSession()
    {
        if (!_deserializationSessionStarted)
            throw new JSONSerializationException("JSON serialization session not started! "
                + "Make sure you call BeginDeserialization() before you start serializing and EndDeserialization() when you are finished.");
    }

    private static bool TryGet<T>(JSONObject json, string name, out T value)
    {
        var isThere = json.TryGetFieldValue<T>(name, out var found);
        value = found!;
        return isThere;
    }

    private static string? TypeNameOf(JSONObject json) => TryGet<string>(json, "@Type", out var name) ? name : null;
}
