namespace CornerOffice.Framework;

/// <summary>Small extensions for objects and values that belong nowhere else.</summary>
public static partial class MiscExtensions
{
    /// <summary>Returns the path of an object in its scene, for messages: "Scene/Desk/Screen".</summary>
    public static string GetPath(this GameObject? gameObject)
    {
        if (gameObject == null) return "NULL";
        var path = gameObject.Name;
        for (var above = gameObject.Transform.Parent; above != null; above = above.Parent) path = $"{above.Name}/{path}";
        return $"{gameObject.Scene?.Name}/{path}";
    }

    /// <inheritdoc cref="GetPath(GameObject)"/>
    public static string GetPath(this Component? component) => component == null ? "NULL" : component.GameObject.GetPath();

    /// <inheritdoc cref="GetPath(GameObject)"/>
    public static string GetPath(this RaycastHit hit) => hit.Collider.GetPath();

    /// <summary>Returns a copy of the list of children, so that they can be removed during a loop.</summary>
    public static Transform[] GetChildren(this Transform transform) => [.. transform.Children];

    /// <summary>Whether an agent has reached its destination and stands still, or has no destination.</summary>
    public static bool HasArrivedAtDestination(this NavigationAgent agent) =>
        !agent.IsPathPending && agent.RemainingDistance <= agent.stoppingDistance && (!agent.HasPath || agent.Velocity == Vector3.Zero);

    public static void SmartDestroy(this EngineObject? obj) => EngineObject.Destroy(obj);

    public static bool AreBytesTheSame(this byte[] bytes, byte[] other) => bytes.AsSpan().SequenceEqual(other);
    public static string ToStringUnformatted(this Guid guid) => guid.ToString("N");
    public static bool ContainsCaseInsensitive(this string s, string substring) =>
        s.Contains(substring, StringComparison.OrdinalIgnoreCase);
    public static float Squared(this float f) => f * f;

    public static bool IsBetween(this float actual, float lower, float upper, bool inclusive) =>
        inclusive ? lower <= actual && actual <= upper : lower < actual && actual < upper;

    /// <summary>Whether a value is at least the lower bound and less than the upper one.</summary>
    public static bool IsBetween<T>(this T actual, T lower, T upper) where T : IComparable<T> =>
        actual.CompareTo(lower) >= 0 && actual.CompareTo(upper) < 0;
}
