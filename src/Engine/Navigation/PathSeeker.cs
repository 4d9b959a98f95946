namespace CornerOffice.Engine;

/// <summary>The result of a search for a path.</summary>
public sealed class FoundPath
{
    /// <summary>The corners of the path, both ends included, or an empty list when there is none.</summary>
    public List<Vector3> Corners { get; } = [];

    public bool HasFailed => Corners.Count == 0;
}

/// <summary>Asks the active <see cref="PathGrid"/> for paths, one at a time. The result comes with the next <c>OnFrame</c>.</summary>
public sealed class PathSeeker : Behaviour
{
    private Action<FoundPath>? _reply;
    private Vector3 _from;
    private Vector3 _to;

    /// <summary>Whether a result is still to come.</summary>
    public bool IsBusy => _reply is not null;

    /// <summary>Asks for a path. Without an active grid nothing happens, and the callback is never called.</summary>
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
