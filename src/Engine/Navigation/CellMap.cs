namespace CornerOffice.Engine;

/// <summary>What a cell of the map contains. Only some cells can be walked on.</summary>
[Flags]
internal enum Cell : byte
{
    Free = 0,
    Solid = 1,
    Platform = 2,
    Ladder = 4,

    /// <summary>A cell with something to stand on not far below it.</summary>
    Footing = 8,

    /// <summary>A cell that a <see cref="NavigationObstacle"/> blocks.</summary>
    Obstacle = 16,
}

/// <summary>A map of square cells, seen from the side or from above, that finds paths between them.</summary>
internal abstract class CellMap
{
    private static readonly (int x, int y)[] _directions = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    private readonly Vector3 _corner;
    private readonly Vector3 _up;
    private readonly int _width;
    private readonly int _height;
    private readonly float _size;
    private readonly Cell[] _cells;

    private readonly PriorityQueue<int, float> _open = new();
    private readonly List<int> _way = [];
    private readonly int[] _cameFrom;
    private readonly float[] _costs;

    /// <summary>Creates a map around a centre. Its first axis is x, and its second axis is <paramref name="up"/>.</summary>
    protected CellMap(Vector3 center, Vector3 up, Vector2 extent, float cellSize)
    {
        _up = up;
        _size = cellSize;
        _width = Math.Max(1, (int)MathF.Ceiling(extent.X / cellSize));
        _height = Math.Max(1, (int)MathF.Ceiling(extent.Y / cellSize));
        _corner = center - new Vector3(_width * cellSize / 2, 0, 0) - up * (_height * cellSize / 2);
        _cells = new Cell[_width * _height];
        _cameFrom = new int[_cells.Length];
        _costs = new float[_cells.Length];
    }

    /// <summary>Marks the cells whose middle is nearer to a collider than the reach, which is measured along each axis.</summary>
    public void Mark(Collider shape, Vector3 reach, Cell mark) => Mark(shape.Bounds, reach, mark, middle =>
    {
        var away = shape.ClosestPoint(middle) - middle;
        return MathF.Abs(away.X) < reach.X && MathF.Abs(away.Y) < reach.Y && MathF.Abs(away.Z) < reach.Z;
    });

    /// <summary>
    /// Marks the cells whose middle passes a test. Only cells in the area, or no farther from it than the reach, are tested.
    /// </summary>
    public void Mark(Bounds area, Vector3 reach, Cell mark, Predicate<Vector3> isIn)
    {
        var (left, low) = Place(area.Min - reach);
        var (right, high) = Place(area.Max + reach);
        for (var y = Math.Max(0, low); y <= Math.Min(high, _height - 1); y++)
            for (var x = Math.Max(0, left); x <= Math.Min(right, _width - 1); x++)
                if (isIn(Middle(x, y))) Mark(x, y, mark);
    }

    public void Unmark(Cell mark)
    {
        for (var i = 0; i < _cells.Length; i++) _cells[i] &= ~mark;
    }

    /// <summary>Finds the middle of the nearest cell where a character can stand. Returns false when none is near enough.</summary>
    public bool FindNearest(Vector3 point, float maxDistance, out Vector3 nearest)
    {
        var cell = NearestTo(point, maxDistance);
        nearest = cell < 0 ? point : Middle(cell % _width, cell / _width);
        return cell >= 0;
    }

    /// <summary>
    /// Finds the shortest path, and fills the list with its corners, both ends included. Returns false when there is none.
    /// </summary>
    public bool FindWay(Vector3 from, Vector3 to, float maxDistance, List<Vector3> corners)
    {
        corners.Clear();
        var (start, goal) = (NearestTo(from, maxDistance), NearestTo(to, maxDistance));
        if (start < 0 || goal < 0 || !Search(start, goal)) return false;

        _way.Clear();
        for (var cell = goal; cell != start; cell = _cameFrom[cell]) _way.Add(cell);
        _way.Add(start);
        _way.Reverse();
        AddCorners(corners);
        return true;
    }

    protected int Width => _width;
    protected int Height => _height;

    protected abstract bool CanStand(int x, int y);
    protected abstract bool CanStep(int x, int y, int byX, int byY);

    protected Cell At(int x, int y) => x < 0 || y < 0 || x >= _width || y >= _height ? Cell.Solid : _cells[x + y * _width];

    protected void Mark(int x, int y, Cell mark) => _cells[x + y * _width] |= mark;

    private Vector3 Middle(int x, int y) => _corner + new Vector3((x + 0.5f) * _size, 0, 0) + _up * ((y + 0.5f) * _size);

    private (int x, int y) Place(Vector3 point)
    {
        var from = (point - _corner) / _size;
        return ((int)MathF.Floor(from.X), (int)MathF.Floor(Vector3.Dot(from, _up)));
    }

    /// <summary>
    /// Returns the nearest cell in which a character can stand, or -1 when none is near enough. It searches in growing squares around the
    /// point.
    /// </summary>
    private int NearestTo(Vector3 point, float maxDistance)
    {
        var (x, y) = Place(point);
        var (nearest, distance) = (-1, maxDistance);
        for (var ring = 0; (ring - 1) * _size <= distance; ring++)
        {
            for (var byY = -ring; byY <= ring; byY++)
            {
                var isEdge = Math.Abs(byY) == ring;
                for (var byX = -ring; byX <= ring; byX += isEdge || ring == 0 ? 1 : ring * 2)
                {
                    if (!CanStand(x + byX, y + byY)) continue;
                    var away = FlatDistance(point, Middle(x + byX, y + byY));
                    if (away <= distance) (nearest, distance) = (x + byX + (y + byY) * _width, away);
                }
            }
        }
        return nearest;
    }

    private float FlatDistance(Vector3 a, Vector3 b)
    {
        var apart = b - a;
        return new Vector2(apart.X, Vector3.Dot(apart, _up)).Magnitude;
    }

    private bool Search(int start, int goal)
    {
        Array.Fill(_costs, float.MaxValue);
        _open.Clear();
        _costs[start] = 0;
        _open.Enqueue(start, 0);
        while (_open.TryDequeue(out var cell, out _))
        {
            if (cell == goal) return true;
            var (x, y) = (cell % _width, cell / _width);
            foreach (var (byX, byY) in _directions)
            {
                if (!CanStep(x, y, byX, byY)) continue;
                var next = cell + byX + byY * _width;
                var cost = _costs[cell] + (byX != 0 && byY != 0 ? 1.4142f : 1);
                if (cost >= _costs[next]) continue;
                _costs[next] = cost;
                _cameFrom[next] = cell;
                _open.Enqueue(next, cost + StepsBetween(next, goal));
            }
        }
        return false;
    }

    private float StepsBetween(int a, int b)
    {
        var (x, y) = (Math.Abs(a % _width - b % _width), Math.Abs(a / _width - b / _width));
        return Math.Max(x, y) + 0.4142f * Math.Min(x, y);
    }

    /// <summary>
    /// Adds the first cell of the path. Each following corner is the farthest cell along the path that can be reached from the last corner
    /// in a straight line.
    /// </summary>
    private void AddCorners(List<Vector3> corners)
    {
        for (var at = 0; at < _way.Count; at = NextCorner(at)) corners.Add(Middle(_way[at] % _width, _way[at] / _width));
    }

    private int NextCorner(int at)
    {
        var last = _way.Count - 1;
        for (var next = last; next > at + 1; next--)
            if (IsStraight(_way[at], _way[next])) return next;

        // A path can lead down over an edge. No character can stand in the cells through which it falls, so IsStraight is false there. Such
        // a fall is followed for as long as its direction stays the same.
        var end = at + 1;
        while (end < last && _way[end + 1] - _way[end] == _way[at + 1] - _way[at]) end++;
        return end;
    }

    /// <summary>Returns whether a character can stand everywhere on the line between two cells.</summary>
    private bool IsStraight(int from, int to)
    {
        var (x, y) = (from % _width, from / _width);
        var (byX, byY) = (to % _width - x, to / _width - y);
        var steps = 2 * Math.Max(Math.Abs(byX), Math.Abs(byY));
        for (var i = 1; i < steps; i++)
        {
            var (atX, atY) = (x + byX * i / (float)steps, y + byY * i / (float)steps);
            if (!CanStand((int)MathF.Floor(atX + 0.5f), (int)MathF.Floor(atY + 0.5f))) return false;
            if (!CanStand((int)MathF.Ceiling(atX - 0.5f), (int)MathF.Ceiling(atY - 0.5f))) return false;
        }
        return true;
    }
}
