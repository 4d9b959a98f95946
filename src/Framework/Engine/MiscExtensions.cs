namespace CornerOffice.Framework;

/// <summary>Small things for objects and values that belong nowhere else.</summary>
public static partial class MiscExtensions
{
    /// <summary>Where an object stands, for messages: "Scene/Desk/Screen".</summary>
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

    /// <summary>The children of this moment, so that they may leave while they are walked through.</summary>
    public static Transform[] GetChildren(this Transform transform) => [.. transform.Children];

    /// <summary>Whether a walker stands where it was sent, or has nowhere to go.</summary>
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

    /// <summary>From the lower bound up to, but not including, the upper one.</summary>
    public static bool IsBetween<T>(this T actual, T lower, T upper) where T : IComparable<T> =>
        actual.CompareTo(lower) >= 0 && actual.CompareTo(upper) < 0;
}
