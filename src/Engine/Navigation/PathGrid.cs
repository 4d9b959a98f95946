namespace CornerOffice.Engine;

/// <summary>
/// Finds paths through floors that are seen from the side: along the ground, up and down ladders, and down over edges. It knows what was
/// there at the last <see cref="Rescan"/>.
/// </summary>
public sealed class PathGrid : Behaviour
{
    private const float StepHeight = 1.5f;

    [PerRun] private static PathGrid? _active;

    [Authored] private Vector2 _size = new(80, 16);
    [Authored] private float _cellSize = 0.5f;
    [Authored] private LayerMask _solid = LayerMask.Everything;
    [Authored] private LayerMask _platforms = LayerMask.Nothing;
    [Authored] private LayerMask _ladders = LayerMask.Nothing;

    private readonly List<Collider> _found = [];
    private SideMap? _map;

    /// <summary>The grid in use, or null in scenes that need no paths.</summary>
    public static PathGrid? Active => _active;

    /// <summary>The size of the area that the grid covers. Its middle is the grid's object.</summary>
    public Vector2 Size { get => _size; set => _size = value; }

    public float CellSize { get => _cellSize; set => _cellSize = value; }

    /// <summary>The layers that block the way.</summary>
    public LayerMask Solid { get => _solid; set => _solid = value; }

    /// <summary>The layers on which characters can stand, although they can also pass through from below.</summary>
    public LayerMask Platforms { get => _platforms; set => _platforms = value; }

    public LayerMask Ladders { get => _ladders; set => _ladders = value; }

    protected override void OnEnable() => _active = this;

    protected override void OnDisable()
    {
        if (_active == this) _active = null;
    }

    /// <summary>Reads the area again. Call this after walls, floors or ladders have changed.</summary>
    public void Rescan()
    {
        _map = new SideMap(Transform.Position, _size, _cellSize);
        Mark(_solid, Cell.Solid);
        Mark(_platforms, Cell.Platform);
        Mark(_ladders, Cell.Ladder);
        _map.FindFooting((int)(StepHeight / _cellSize));
    }

    internal bool FindWay(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        if (_map is null) Rescan();
        return _map!.FindWay(from, to, _cellSize * 8, corners);
    }

    private void Mark(LayerMask layers, Cell mark)
    {
        _found.Clear();
        Physics.OverlapBox(Transform.Position, new(_size.X / 2, _size.Y / 2, _cellSize / 2), Quaternion.Identity, _found, layers);
        foreach (var collider in _found)
            if (collider.AttachedBody == null && (mark == Cell.Ladder || !collider.IsTrigger))
                _map!.Mark(collider, Vector3.One * (_cellSize / 2), mark);
    }

    private sealed class SideMap(Vector3 center, Vector2 size, float cellSize) : CellMap(center, Vector3.Up, size, cellSize)
    {
        /// <summary>Marks the cells that have something to stand on not far below them.</summary>
        public void FindFooting(int reach)
        {
            for (var x = 0; x < Width; x++)
            {
                var floor = -reach - 1;
                for (var y = 0; y < Height; y++)
                {
                    if (y - floor <= reach) Mark(x, y, Cell.Footing);
                    if ((At(x, y) & (Cell.Solid | Cell.Platform)) != 0) floor = y;
                }
            }
        }

        protected override bool CanStand(int x, int y) => IsFree(x, y) && (At(x, y) & (Cell.Footing | Cell.Ladder)) != 0;

        /// <summary>A character can fall through a cell without footing, but can't walk across it.</summary>
        protected override bool CanStep(int x, int y, int byX, int byY)
        {
            var isDiagonal = byX != 0 && byY != 0;
            if (isDiagonal && !(IsFree(x + byX, y) && IsFree(x, y + byY))) return false;
            return CanStand(x + byX, y + byY) || (byY < 0 && IsFree(x + byX, y + byY));
        }

        private bool IsFree(int x, int y) => (At(x, y) & Cell.Solid) == 0;
    }
}
