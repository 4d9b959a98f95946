namespace CornerOffice.LevelBuilder;

// The cells of a side-view level: their coordinates, their markers, and the colliders and blocks made from them.
public sealed partial class LevelBuilderController
{
    private readonly Dictionary<Vector2Int, GameObject> _XYGridCellVisuals = [];

    private LevelBuilderXYGrid CellGrid => CurrentLevel.XYGrid;

    /// <summary>
    /// Returns the world position of a cell coordinate. If <paramref name="shouldUseCoordOffset"/> is set, the coordinate counts from the
    /// grid's corner, and otherwise from the origin.
    /// </summary>
    public Vector3 GetWorldPointFromXYCoord(Vector2 XYCoord, bool shouldUseCoordOffset) =>
        (XYCoord + Offset(shouldUseCoordOffset)) * GridUnit;

    /// <summary>
    /// Returns the cell coordinate of a world position. If <paramref name="shouldUseCoordOffset"/> is set, the coordinate counts from the
    /// grid's corner, and otherwise from the origin.
    /// </summary>
    public Vector2 GetXYGridCoord(Vector2 XYWorldPos, bool shouldRound, bool shouldUseCoordOffset)
    {
        if (shouldRound) XYWorldPos = Snap(XYWorldPos, GridUnit);
        return XYWorldPos / GridUnit - Offset(shouldUseCoordOffset);
    }

    public Vector3 GetCellWorldCenter(Vector2Int cell) => CellPoint(cell + Vector2.One / 2);
    public Rect GetXYCellRect(Vector2Int xyCoord) => new(CellPoint(xyCoord), Vector2.One * GridUnit);

    public Rect GetGridCoordRect(Rect worldRect) =>
        new(GetXYGridCoord(worldRect.Position, shouldRound: false, shouldUseCoordOffset: true), worldRect.Size / GridUnit);

    public Rect ScaleCoordRect(Rect XYCoordRect) => new(XYCoordRect.Position * GridUnit, XYCoordRect.Size * GridUnit);

    /// <summary>Fills or empties the cells in a rectangle of the world, and shows the result.</summary>
    public void PaintCells(Rect worldRect, bool fill)
    {
        var cells = GetGridCoordRect(worldRect);
        if (fill) CellGrid.AddXYCellsForRectCorners(cells.Min, cells.Max, cells, out _);
        else CellGrid.RemoveXYCellsForRectCorners(cells.Min, cells.Max, out _);
        ShowCells();
    }

    /// <summary>Updates the markers, colliders and blocks after cells have changed.</summary>
    public void ShowCells()
    {
        foreach (var cell in _XYGridCellVisuals.Keys.Union(CellGrid.GetAllFilledCoordinates()).ToList()) ResolveGridCellVisual(cell);
        CellGrid.AutoCalculateEdges();
        CreateXZLevelGeometryFromGridData();
    }

    public void ResolveGridCellVisual(Vector2Int cellCoord) => SetCellVisualVisible(CellGrid.Cells.IsFilled(cellCoord), cellCoord);

    public void ResetVisualHelpers()
    {
        _XYGridCellVisuals.Clear();
        DestroyChildren(XYGridCellVisualParent);
    }

    public void ClearGridObjects()
    {
        CurrentLevel.XYGrid = new();
        ResetVisualHelpers();
        ClearAllXYGeometry();
    }

    public void ClearAllXYGeometry()
    {
        DestroyChildren(XYColliderParent);
        DestroyChildren(XYMeshParent);
    }

    /// <summary>
    /// Despite its name, creates the colliders and blocks of a side-view level. Uses the edges as they were last calculated.
    /// </summary>
    public void CreateXZLevelGeometryFromGridData()
    {
        ClearAllXYGeometry();
        CreateEdgeColliders();
        CreateEdgeMeshes();
    }

    public void CreateEdgeColliders()
    {
        var size = new Vector2(CellGrid.Cells.XLength, CellGrid.Cells.YLength);
        var upright = new Vector2(1, CellGrid.CoordRect.Height + 2);
        var level = new Vector2(CellGrid.CoordRect.Width + 2, 1);
        PlaceCollider("LeftBoundary", new(-0.5f, size.Y / 2), upright);
        PlaceCollider("TopBoundary", new(size.X / 2, size.Y + 0.5f), level);
        PlaceCollider("RightBoundary", new(size.X + 0.5f, size.Y / 2), upright);
        PlaceCollider("BottomBoundary", new(size.X / 2, -0.5f), level);
        foreach (var (i, edge) in CellGrid.CellEdges.Index())
            PlaceCollider($"Edge_{i}_{edge.Direction}-Facing", edge.EdgeCenter, edge.EdgeSize);
    }

    public void CreateEdgeMeshes()
    {
        if (AssetRegistry.GetXYMeshSet(CurrentLevel.PrefabSetToUse) is not { } set) return;
        foreach (var block in EdgeBlock.AllOf(CellGrid, set))
        {
            var rotation = Quaternion.AngleAxis(block.Degrees, Vector3.Forward);
            var built = Place(block.Prefab, CellPoint(block.Center), rotation, XYMeshParent, block.Name);
            built.Transform.SetScaleX(block.Cells.Count);
        }
    }

    private Vector2 Offset(bool isUsed) => isUsed ? CellGrid.GridOffset.Vector2 : Vector2.Zero;
    private Vector3 CellPoint(Vector2 coord) => GetWorldPointFromXYCoord(coord, shouldUseCoordOffset: true);

    private void PlaceCollider(string name, Vector2 center, Vector2 cells) =>
        Place(UnitColliderPrefab.GameObject, CellPoint(center), Quaternion.Identity, XYColliderParent, name)
            .RequireComponent<BoxCollider>().Size = cells * GridUnit;

    private void SetCellVisualVisible(bool visible, Vector2Int cellCoord)
    {
        if (!_XYGridCellVisuals.TryGetValue(cellCoord, out var marker))
        {
            if (!visible) return;
            var name = $"{XYGridCellVisualPrefab.Name}_{cellCoord.X}_{cellCoord.Y}";
            marker = Place(XYGridCellVisualPrefab, Vector3.Zero, Quaternion.Identity, XYGridCellVisualParent, name);
            _XYGridCellVisuals[cellCoord] = marker;
            marker.Transform.LocalScale = new(GridUnit, GridUnit, 1);
        }
        if (visible) marker.Transform.Position = CellPoint(cellCoord);
        marker.SetActive(visible);
    }
}
