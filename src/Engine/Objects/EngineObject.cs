using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Engine;

/// <summary>
/// A scene object, a component or a data asset. After it was destroyed it equals null, so compare it with <c>== null</c> or <c>!=
/// null</c>. Don't use <c>?.</c>, <c>??</c>, <c>is null</c> or <c>is { }</c> on it: they don't notice the destruction.
/// </summary>
public abstract class EngineObject
{
    [PerRun] private static int _lastId;

    // Content stays loaded from one test to the next. It is numbered separately, so that a test always gives its own objects the same
    // numbers.
    private static int _lastContentId;
    private static bool _isContent;

    /// <summary>A number that no other object in the same game or test has.</summary>
    public int InstanceId { get; } = _isContent ? --_lastContentId : ++_lastId;

    public virtual string Name { get; set; } = "";

    internal bool IsDestroyed { get; private protected set; }

    /// <summary>
    /// Copies a scene object, the whole object of a component, or a data asset. Returns the copy of what was given. Below a parent, the
    /// copy has the same local position as the original.
    /// </summary>
    public static T Instantiate<T>(T original, Transform? parent = null) where T : EngineObject =>
        Copies.Make(original, parent, null, null);

    /// <summary>Copies an object to a position in the world. Its callbacks see it there from the start.</summary>
    public static T Instantiate<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject =>
        Copies.Make(original, parent, position, rotation);

    /// <summary>Destroys an object or component at the end of this frame or physics step, or after a delay in scaled seconds.</summary>
    public static void Destroy(EngineObject? target, float delay = 0)
    {
        if (target == null) return;
        Destruction.Schedule(target, delay);
    }

    /// <summary>Destroys an object or component at once. Prefer <see cref="Destroy"/>, which waits for the end of the frame.</summary>
    public static void DestroyImmediate(EngineObject? target)
    {
        if (target == null) return;
        target.DestroyNow();
    }

    /// <summary>
    /// Creates a component without an object, as a stand-in for a missing component. It gets no callbacks, and stays from one test to the
    /// next.
    /// </summary>
    protected static T CreateDetached<T>() where T : Component, new()
    {
        var before = NumberAsContent(true);
        var component = new T();
        NumberAsContent(before);
        return component;
    }

    internal abstract void DestroyNow();

    /// <summary>Sets whether new objects are numbered as content. Returns the value before.</summary>
    internal static bool NumberAsContent(bool isContent)
    {
        var before = _isContent;
        _isContent = isContent;
        return before;
    }

    public static bool operator ==(EngineObject? a, EngineObject? b) => ReferenceEquals(a, b) || (!a.IsAlive() && !b.IsAlive());
    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public override bool Equals(object? other) => other is EngineObject o ? this == o : other is null && IsDestroyed;
    public override int GetHashCode() => InstanceId;
    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Liveness
{
    /// <summary>
    /// Returns whether an object exists and is not destroyed. Needed for variables of an interface or generic type, where <c>== null</c>
    /// does not notice the destruction.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing is EngineObject o ? !o.IsDestroyed : thing is not null;

    /// <summary>
    /// Returns the object, or a real null if it is destroyed. Getters of stored references use this, so that callers can use <c>?.</c>
    /// and patterns on them.
    /// </summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing == null ? null : thing;
}
