namespace CornerOffice.Engine;

/// <summary>A method called by its name, with one argument or none: <c>ExitState</c>, <c>Stun: 0.3</c>, <c>PauseMenu.OnResumePressed</c>.</summary>
public sealed class Call
{
    public string method = "";
    public object? argument;

    /// <summary>The same with Left and Right exchanged in the name.</summary>
    public Call Mirrored => throw new NotImplementedException();

    /// <summary>Calls the method on those components of an object that have it; false when none has. A method that answers a routine has it started.</summary>
    public bool Invoke(GameObject on) => throw new NotImplementedException();
}
