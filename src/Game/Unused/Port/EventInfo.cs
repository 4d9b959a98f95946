/*
 * Wraps the listeners' delegate in an object that EventCenter changes in place; null means no
 * listeners.
 */
namespace CornerOffice.Port;

/// <summary>The listeners of one event.</summary>
public sealed class EventInfo
{
    public Action? actions;
}

public sealed class EventInfo<T>
{
    public Action<T>? actions;
}

public sealed class EventInfo<T, U>
{
    public Action<T, U>? actions;
}
