namespace CornerOffice.Engine;

/// <summary>
/// A method called by its name, with one argument or none: <c>ExitState</c>, <c>Stun: 0.3</c>, <c>PauseMenu.OnResumePressed</c>.
/// </summary>
public sealed class Call
{
    public string method = "";
    public object? argument;

    /// <summary>The component that <see cref="Invoke()"/> calls. A clip's calls have none, and go to those beside the animator.</summary>
    public Component? target;

    /// <summary>The same with Left and Right exchanged in the name.</summary>
    public Call Mirrored => new() { method = Mirror.Of(method), argument = argument, target = target };

    public void Invoke()
    {
        if (target != null) Invoke(target);
    }

    /// <summary>
    /// Calls the method on those components of an object that have it; false when none has. A method that answers a
    /// routine has it started.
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
