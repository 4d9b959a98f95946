namespace CornerOffice.Engine;

/// <summary>The answer to a question for a way.</summary>
public sealed class FoundPath
{
    /// <summary>Where the way turns, both ends included; empty when there is none.</summary>
    public List<Vector3> Corners { get; } = [];

    public bool HasFailed => Corners.Count == 0;
}

/// <summary>Asks the active <see cref="PathGrid"/> for ways, one at a time. The answer comes with the next frame.</summary>
public sealed class PathSeeker : Behaviour
{
    private Action<FoundPath>? _reply;
    private Vector3 _from;
    private Vector3 _to;

    /// <summary>Whether an answer is still to come.</summary>
    public bool IsBusy => _reply is not null;

    /// <summary>Asks for a way; without a grid nothing happens, and no answer comes.</summary>
    public void Seek(Vector3 from, Vector3 to, Action<FoundPath> reply)
    {
        if (PathGrid.Active != null) (_from, _to, _reply) = (from, to, reply);
    }

    protected override void OnDisable() => _reply = null;

    protected override void OnFrame()
    {
        if (_reply is not { } reply) return;
        _reply = null;
        var path = new FoundPath();
        if (PathGrid.Active != null) PathGrid.Active.FindWay(_from, _to, path.Corners);
        reply(path);
    }
}
