namespace CornerOffice.Engine;

/// <summary>
/// A call of a method by its name, with one argument or none: <c>ExitState</c>, <c>Stun: 0.3</c>, <c>PauseMenu.OnResumePressed</c>.
/// </summary>
public sealed class Call
{
    public string method = "";
    public object? argument;

    /// <summary>
    /// The component that <see cref="Invoke()"/> calls. Null for the calls of an animation clip, which go to the components beside the
    /// animator.
    /// </summary>
    public Component? target;

    /// <summary>A copy of this call in which the words Left and Right are exchanged in the method's name.</summary>
    public Call Mirrored => new() { method = Mirror.Of(method), argument = argument, target = target };

    public void Invoke()
    {
        if (target != null) Invoke(target);
    }

    /// <summary>
    /// Calls the method on all components of an object that have it. Returns false if none has. If the method returns a routine, that is
    /// started.
    /// </summary>
    public bool Invoke(GameObject on)
    {
        var isHeard = false;
        for (var i = 0; i < on.Components.Count; i++) isHeard |= Invoke(on.Components[i]);
        return isHeard;
    }

    private bool Invoke(Component component)
    {
        var handler = Handlers.Find(component.GetType(), method, argument?.GetType());
        if (handler is null) return false;
        try
        {
            handler(component, argument);
        }
        catch (Exception error)
        {
            Log.Exception(error, component);
        }
        return true;
    }
}
