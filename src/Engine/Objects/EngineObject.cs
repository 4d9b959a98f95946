using System.Diagnostics.CodeAnalysis;

namespace CornerOffice.Engine;

/// <summary>
/// A scene object, a component or a data asset. Once destroyed it equals null, so test with <c>== null</c> or
/// <c>!= null</c>; <c>?.</c>, <c>??</c>, <c>is null</c> and <c>is { }</c> see through this and must not be used on it.
/// </summary>
public abstract class EngineObject
{
    [PerRun] private static int _lastId;

    // Content outlives a run and is read when it is needed: numbers of its own keep those of the run the same.
    private static int _lastContentId;
    private static bool _isContent;

    /// <summary>Unlike any other object's of this run.</summary>
    public int InstanceId { get; } = _isContent ? --_lastContentId : ++_lastId;

    public virtual string Name { get; set; } = "";

    internal bool IsDestroyed { get; private protected set; }

    /// <summary>Copies a scene object, or the whole object of a component, and answers the copy of what was given.</summary>
    public static T Instantiate<T>(T original, Transform? parent = null) where T : EngineObject =>
        Copies.Make(original, parent, null, null);

    /// <summary>Copies to a place in the world; the copy's callbacks see it there.</summary>
    public static T Instantiate<T>(T original, Vector3 position, Quaternion rotation, Transform? parent = null) where T : EngineObject =>
        Copies.Make(original, parent, position, rotation);

    /// <summary>Removes an object or a component when this frame or physics step ends, or so many scaled seconds later.</summary>
    public static void Destroy(EngineObject? target, float delay = 0)
    {
        if (target == null) return;
        Destruction.Schedule(target, delay);
    }

    /// <summary>Removes an object or a component at once. Prefer <see cref="Destroy"/>, which lets the frame finish.</summary>
    public static void DestroyImmediate(EngineObject? target)
    {
        if (target == null) return;
        target.DestroyNow();
    }

    /// <summary>A component on no object, which gets no callbacks and outlives every run: a stand-in for one that is absent.</summary>
    protected static T CreateDetached<T>() where T : Component, new()
    {
        var before = NumberAsContent(true);
        var component = new T();
        NumberAsContent(before);
        return component;
    }

    internal abstract void DestroyNow();

    /// <summary>Says that what is made from now on is content, or no longer; answers what was said before.</summary>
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
    /// Whether something is there and not destroyed. For variables of an interface or generic type, where <c>== null</c> misses
    /// destroyed objects.
    /// </summary>
    public static bool IsAlive([NotNullWhen(true)] this object? thing) => thing is EngineObject o ? !o.IsDestroyed : thing is not null;

    /// <summary>
    /// A real null in place of a destroyed object. Getters of kept references answer this, so that patterns are safe on them.
    /// </summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing == null ? null : thing;
}
