namespace CornerOffice.Engine;

/// <summary>Makes its object walk over the <see cref="WalkableSurface"/> to a destination.</summary>
public sealed class NavigationAgent : Behaviour
{
    public float speed = 3.5f;
    public float stoppingDistance;

    private readonly List<Vector3> _corners = [];
    private int _next;
    private Vector3? _destination;

    /// <summary>Whether the path to the destination has yet to be found.</summary>
    public bool IsPathPending => _destination is not null;

    public bool HasPath => _next < _corners.Count;
    public Vector3 Velocity { get; private set; }

    /// <summary>The length of the rest of the path, or 0 if there is none.</summary>
    public float RemainingDistance
    {
        get
        {
            var distance = 0f;
            var from = Transform.Position;
            for (var i = _next; i < _corners.Count; i++)
            {
                distance += Vector3.Distance(from, _corners[i]);
                from = _corners[i];
            }
            return distance;
        }
    }

    /// <summary>Sets the destination. The agent finds its path and starts with its next <c>OnFrame</c>.</summary>
    public void GoTo(Vector3 destination) => _destination = destination;

    protected override void OnFrame()
    {
        if (_destination is { } destination) FindPath(destination);
        var before = Transform.Position;
        if (HasPath && RemainingDistance > stoppingDistance) Walk(speed * Time.Delta);
        Velocity = Time.Delta > 0 ? (Transform.Position - before) / Time.Delta : Vector3.Zero;
    }

    private void FindPath(Vector3 destination)
    {
        _destination = null;
        _next = 1;
        _corners.Clear();
        if (WalkableSurface.Active != null) WalkableSurface.Active.FindPath(Transform.Position, destination, _corners);
    }

    private void Walk(float distance)
    {
        for (; HasPath; _next++)
        {
            var missing = Vector3.Distance(Transform.Position, _corners[_next]);
            Transform.Position = Vector3.MoveTowards(Transform.Position, _corners[_next], distance);
            if (missing > distance) return;
            distance -= missing;
        }
    }
}
