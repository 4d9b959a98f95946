/*
 * Maps a name to one EventInfo object whose delegate holds the listeners. Add creates that object
 * on first use through Ensure, while Remove and Trigger go through Find and do nothing for an
 * unknown name. Values live in a dictionary of their own, so Delete and Clear leave them in place.
 */
namespace CornerOffice.Port;

/// <summary>Events and values that are found by name. All listeners of a name must take the same arguments.</summary>
public sealed class EventCenter : Singleton2<EventCenter>
{
    private readonly Dictionary<string, object> _events = [];
    private readonly Dictionary<string, object?> _values = [];

    public void Add(string name, Action listener) => Ensure<EventInfo>(name).actions += listener;
    public void Add<T>(string name, Action<T> listener) => Ensure<EventInfo<T>>(name).actions += listener;
    public void Add<T, U>(string name, Action<T, U> listener) => Ensure<EventInfo<T, U>>(name).actions += listener;

    /// <summary>
    /// Removing the last listener leaves an entry with null actions, so Exists stays true until
    /// Delete or Clear.
    /// </summary>
    public void Remove(string name, Action listener) => Find<EventInfo>(name)?.actions -= listener;
    public void Remove<T>(string name, Action<T> listener) => Find<EventInfo<T>>(name)?.actions -= listener;
    public void Remove<T, U>(string name, Action<T, U> listener) => Find<EventInfo<T, U>>(name)?.actions -= listener;

    public void Trigger(string name) => Find<EventInfo>(name)?.actions?.Invoke();
    public void Trigger<T>(string name, T argument) => Find<EventInfo<T>>(name)?.actions?.Invoke(argument);
    public void Trigger<T, U>(string name, T first, U second) => Find<EventInfo<T, U>>(name)?.actions?.Invoke(first, second);

    public bool Exists(string name) => _events.ContainsKey(name);
    public void Delete(string name) => _events.Remove(name);
    public void Clear() => _events.Clear();

    public void SetValue<T>(string name, T value) => _values[name] = value;
    /// <summary>
    /// A value of another type counts as missing: after SetValue("n", 5),
    /// GetValue&lt;float&gt;("n") returns 0.
    /// </summary>
    public T? GetValue<T>(string name) => _values.GetValueOrDefault(name) is T value ? value : default;

    /// <summary>
    /// The cast throws if the name was registered with other argument types.
    /// </summary>
    private T? Find<T>(string name) where T : class => (T?)_events.GetValueOrDefault(name);
    private T Ensure<T>(string name) where T : class, new() => (T)(_events[name] = Find<T>(name) ?? new T());
}
