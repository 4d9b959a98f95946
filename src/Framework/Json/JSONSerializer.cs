using System.Reflection;

namespace CornerOffice.Framework;

/// <summary>
/// Writes scene objects, data and plain values as JSON. Between <see cref="BeginSerialization()"/> and <see cref="EndSerialization"/>, an
/// object that occurs again is written as its number only, unless <c>Config.SerializeObjectReferences</c> is off.
/// </summary>
public sealed partial class JSONSerializer
{
    public enum LogLevel
    {
        None,
        GameObjects,
        Components,
        AllValues,
    }

    /// <summary>Decides what is written.</summary>
    public sealed class Config
    {
        /// <summary>Whether objects get numbers, by which references find them again.</summary>
        public bool SerializeObjectReferences = true;

        public bool SerializeGameObjectActiveState = true;
        public bool SerializeBehaviourEnabledState = true;
        public bool SerializePosition = true;
        public bool SerializeRotation = true;
        public bool SerializeScale = true;
        public bool SerializeGameObjectNames = true;
        public bool SerializeTags;
        public bool SerializeLayers;

        /// <summary>
        /// Whether infinite numbers and NaN are written as text, since JSON doesn't know them. Otherwise they are replaced by other
        /// numbers.
        /// </summary>
        internal bool SerializeInfiniteFloats;

        public JSONPolicy DefaultComponentPolicy = JSONPolicy.AllFields;
        public JSONPolicy DefaultObjectPolicy = JSONPolicy.AllFields;
    }

    private static readonly Dictionary<Type, JSONSerializationMethod> _customSerializationMethods = [];
    private static readonly Dictionary<Type, CustomJSONSerializer> _customSerializers = [];

    private readonly JSONDepth _depth = new();
    private readonly Dictionary<object, int> _referenceObjectIDs = new(ReferenceEqualityComparer.Instance);
    private int _nextReferenceObjectID;
    private Config _config = new();
    private LogLevel _logLevel;
    private bool _serializationSessionStarted;

    /// <summary>
    /// Sets the method that writes values of exactly this type. If the type is abstract, an interface or <c>object</c>, the method also
    /// writes any value in a variable of this type, unless the value's own type has a method. Reading needs a matching method.
    /// </summary>
    public static void AddCustomSerializationMethod(Type type, JSONSerializationMethod method) =>
        _customSerializationMethods[type] = method;

    public void BeginSerialization() => BeginSerialization(new(), LogLevel.None);

    public void BeginSerialization(Config config, LogLevel logLevel)
    {
        if (_serializationSessionStarted)
            throw new JSONSerializationException("JSON serialization session already started. "
                + "Are you sure EndSerialization() was properly called after the last session?");
        _config = config;
        _logLevel = logLevel;
        _nextReferenceObjectID = 0;
        _serializationSessionStarted = true;
        _referenceObjectIDs.Clear();
    }

    public void EndSerialization()
    {
        if (!_serializationSessionStarted)
            throw new JSONSerializationException("JSON serialization session was never started. "
                + "Are you sure EndSerialization() hasn't already been called and that a session was properly started?");
        _serializationSessionStarted = false;
    }

    public void SetConfig(Config config) => _config = config;

    /// <summary>
    /// Returns the JSON of a scene object and its components, and of all objects below it if wanted. Null if the object was destroyed.
    /// </summary>
    public JSONObject? SerializeGameObject(GameObject? gameObject, bool includeChildren)
    {
        CheckSession();
        if (gameObject == null) return null;
        Note(LogLevel.GameObjects, $"GameObject: {gameObject.Name}");

        var fields = new List<JSONField>();
        if (_config.SerializeGameObjectNames) fields.Add(new("@Name", gameObject.Name));
        if (_config.SerializeObjectReferences) fields.Add(new("@ID", gameObject.InstanceId));
        if (_config.SerializeTags) fields.Add(new("@Tag", gameObject.Tag));
        if (_config.SerializeLayers) fields.Add(new("@Layer", gameObject.Layer));
        if (_config.SerializeGameObjectActiveState) fields.Add(new("@Enabled", gameObject.ActiveSelf));
        fields.Add(new("@Components", gameObject.Components.Select(SerializeComponent).Where(json => json is not null).ToArray()));
        if (includeChildren && gameObject.Transform.ChildCount > 0)
            fields.Add(new("@Children",
                gameObject.Transform.Children.SelectArray(child => (JSONValue?)SerializeGameObject(child.GameObject, true))));
        return new([.. fields]);
    }

    /// <summary>
    /// Returns the JSON of a component: the fields of one of the game's behaviours, or the position, rotation and scale of a transform.
    /// Null for the engine's other components, and for behaviours with the policy <c>NonSerialized</c>.
    /// </summary>
    public JSONValue? SerializeComponent(Component? component)
    {
        CheckSession();
        if (component == null) return null;
        Note(LogLevel.Components, $"Component: {component.GetType().Name}");
        if (component is ICustomJSONSerializable custom) return custom.Serialize(this);

        var fields = new List<JSONField> { new("@Type", component.GetType().FullName!) };
        if (_config.SerializeObjectReferences) fields.Add(new("@ID", component.InstanceId));
        if (component.GetType() == typeof(Transform)) AddPlace(fields, component.Transform);
        else if (component is not Behaviour behaviour || !AddState(fields, behaviour)) return null;
        return fields.Count < 2 ? null : new JSONObject([.. fields]);
    }

    public JSONField Serialize(string name, object? obj)
    {
        Note(LogLevel.AllValues, $"Field: {name}");
        return new(name, Serialize(obj));
    }

    public JSONValue? Serialize(object? obj) => obj.IsAlive() ? GetJSONValue(obj.GetType(), obj, JSONFieldMode.Default) : null;

    public JSONObject? SerializeStaticFields(Type type)
    {
        var policy = PolicyOf(type, _config.DefaultObjectPolicy);
        return policy == JSONPolicy.NonSerialized ? null : new([.. GetJSONFieldsViaReflection(type, null, policy)]);
    }

    /// <summary>Logs a message, whatever the session's log level is.</summary>
    public void Log(string message) => Engine.Log.Info(message);

    private void AddPlace(List<JSONField> fields, Transform transform)
    {
        if (!_config.SerializePosition && !_config.SerializeRotation && !_config.SerializeScale) fields.Clear();
        if (_config.SerializePosition) fields.Add(Serialize("position", transform.Position));
        if (_config.SerializeRotation) fields.Add(Serialize("rotation", transform.Rotation));
        if (_config.SerializeScale) fields.Add(Serialize("scale", transform.LocalScale));
    }

    /// <summary>Adds the fields of a behaviour. Returns false if it must not be written at all.</summary>
    private bool AddState(List<JSONField> fields, Behaviour behaviour)
    {
        var type = behaviour.GetType();
        var policy = PolicyOf(type, _config.DefaultComponentPolicy);
        if (type.Assembly == typeof(Behaviour).Assembly || policy == JSONPolicy.NonSerialized) return false;
        if (_config.SerializeBehaviourEnabledState) fields.Add(new("@Enabled", behaviour.Enabled));
        if (policy != JSONPolicy.NoFields) fields.AddRange(GetJSONFieldsViaReflection(type, behaviour, policy));
        return true;
    }

    private static JSONPolicy PolicyOf(Type type, JSONPolicy otherwise) =>
        type.GetCustomAttribute<JSONPolicyAttribute>(false)?.Policy ?? otherwise;

    private void Note(LogLevel level, FormattableString message)
    {
        if (_logLevel >= level) Log(FormattableString.Invariant(message));
    }

    private void CheckSession()
    {
        if (!_serializationSessionStarted)
            throw new JSONSerializationException("JSON serialization session not started! "
                + "Make sure you call BeginSerialization() before you start serializing and EndSerialization() when you are finished.");
    }
}
