/*
 * Keeps the areas, boundary walls and floors of the current level in step with the objects built
 * for them in the scene. Creating adds a record to the level first and then builds from it, and
 * the record keeps a reference to what was built. Boundary walls need a fixed order: the area
 * creates a parent for each wall, the gaps in the wall are filled, and only then are pieces built.
 * Pieces are rebuilt for a whole area at a time.
 */
namespace CornerOffice.LevelBuilder;

// Areas with their boundary walls, and floors.
public sealed partial class LevelBuilderController
{
    private const float AreaDepth = 24;
    private const float CornerFillLength = 30;

    /// <summary>
    /// Looked up at each use, so it follows the current level. Without a set, areas stay records
    /// and nothing is built for them.
    /// </summary>
    public LevelBuilderXZExteriorPrefabSet? ExteriorSet => AssetRegistry.GetExteriorSet(CurrentLevel.PrefabSetToUse);

    /// <summary>Adds an area between two corners and returns it. Its boundary walls are still empty.</summary>
    public LevelBuilderXZBuildableArea CreateNewBuildableAreaFromPoints(Vector3 startPoint, Vector3 endPoint)
    {
        // The record comes first, because the names of the built objects contain its ids.
        var area = CurrentLevel.AddArea(startPoint, endPoint);
        InstantiateArea(area);
        return area;
    }

    public void SetBuildableAreaMaterialString(LevelBuilderXZBuildableArea buildableAreaObject, string materialToSet)
    {
        // The name is stored before the update, which reads it back from the area.
        buildableAreaObject.AreaFloorMaterialName = materialToSet;
        UpdateAreaFloorStyle(buildableAreaObject);
    }

    public void UpdateAreaFloorStyle(LevelBuilderXZBuildableArea buildableAreaObject) =>
        ApplyFloorMaterial(buildableAreaObject.InstantiatedAreaObject, buildableAreaObject.AreaFloorMaterialName);

    public void DeleteBuildableAreaObject(LevelBuilderXZBuildableArea buildableAreaObject)
    {
        // The pieces hang under the wall parents, not under the slab, so destroying the slab alone
        // would leave them standing.
        DestroyBoundaryWalls(buildableAreaObject);
        DestroySafe(buildableAreaObject.InstantiatedAreaObject);
        Remove(CurrentLevel.BuildableAreaObjects, buildableAreaObject);
    }

    public void ClearBuildableAreaObjects()
    {
        // Slabs and wall parents are both built under this parent, so emptying it removes the
        // ground together with its walls.
        DestroyChildren(BoundaryWallPlacementParent);
        CurrentLevel.BuildableAreaObjects.Clear();
    }

    public LevelBuilderXZFloorObject CreateNewFloorFromPoints(Vector3 startPoint, Vector3 endPoint)
    {
        var floor = CurrentLevel.AddFloor(startPoint, endPoint);
        InstantiateFloor(floor);
        return floor;
    }

    public void SetFloorMaterialString(LevelBuilderXZFloorObject floorObject, string materialToSet)
    {
        floorObject.FloorMaterialName = materialToSet;
        UpdateFloorStyle(floorObject);
    }

    public void UpdateFloorStyle(LevelBuilderXZFloorObject floorObject) =>
        ApplyFloorMaterial(floorObject.InstantiatedFloorObject, floorObject.FloorMaterialName);

    public void DeleteFloorObject(LevelBuilderXZFloorObject floorObject)
    {
        DestroySafe(floorObject.InstantiatedFloorObject);
        Remove(CurrentLevel.FloorObjects, floorObject);
    }

    public void ClearFloorObjects()
    {
        DeleteBuilt(FloorPlacementParent);
        CurrentLevel.FloorObjects.Clear();
    }

    /// <summary>
    /// Can be called again at any time: pieces that aren't fillers are kept, and the objects built
    /// before are destroyed before new ones are made.
    /// </summary>
    public void CreateBoundaryWallObjectsForBuildableAreas()
    {
        foreach (var area in CurrentLevel.BuildableAreaObjects)
        {
            AutoFillBoundaryWallSlots(area);
            InstantiateBoundaryWalls(area);
        }
    }

    public void AutoFillBoundaryWallSlots(LevelBuilderXZBuildableArea buildableAreaObjectToAutoFill)
    {
        foreach (var wall in buildableAreaObjectToAutoFill.Walls) AutoFillBoundaryWallWithObjects(wall, overwriteNonFiller: false);
    }

    public void AutoFillBoundaryWallWithObjects(LevelBuilderXZBoundaryWallContainer wall, bool overwriteNonFiller) =>
        wall.FillGaps(overwriteNonFiller);

    public void AddBoundaryWallObject(
        Vector3 startExtent, Vector3 endExtent, LevelBuilderXZBoundaryWallObjectPrefab wallObjectPrefab,
        LevelBuilderXZBoundaryWallContainer wall)
    {
        // A new area's walls have no pieces yet. They are filled first, so that the new piece goes
        // into a complete wall.
        if (wall.WallObjects.Count == 0) CreateBoundaryWallObjectsForBuildableAreas();
        wall.AddPiece(startExtent, endExtent, wallObjectPrefab);
        // Only the area that owns the wall has changed, so the others aren't rebuilt here.
        if (FindArea(wall.ParentAreaId) is { } area) InstantiateBoundaryWalls(area);
    }

    /// <summary>Removes a piece from a boundary wall. Plain wall takes its place.</summary>
    public void DeleteBoundaryWallObject(LevelBuilderXZBoundaryWallObject wallObjectToDestroy)
    {
        // A piece knows its area and its wall only by id. If either isn't found, no record is
        // removed, but the walls are still filled and rebuilt.
        var wall = FindArea(wallObjectToDestroy.ParentAreaID)?.Walls.Find(side => side.WallId == wallObjectToDestroy.ParentWallID);
        if (wall is not null) Remove(wall.WallObjects, wallObjectToDestroy);
        CreateBoundaryWallObjectsForBuildableAreas();
    }

    /// <summary>
    /// Empties the records and the scene but keeps the wall parents, without which
    /// InstantiateBoundaryWalls would skip the walls later.
    /// </summary>
    public void ClearBoundaryWallObjects()
    {
        foreach (var area in CurrentLevel.BuildableAreaObjects)
        {
            foreach (var wall in area.Walls) wall.WallObjects.Clear();
            DestroyBoundaryWalls(area);
        }
    }

    private static string FacingOf(LevelBuilderXZBoundaryWallObject piece) => piece.IsCameraFacing ? "CameraFacing" : "NonCameraFacing";

    private LevelBuilderXZBuildableArea? FindArea(int id) => CurrentLevel.BuildableAreaObjects.Find(area => area.AreaID == id);

    private void ApplyFloorMaterial(GameObject? ground, string? materialName)
    {
        // Ground that wasn't built or has no renderer is left alone. Inactive renderers count too.
        if (ground == null || ground.GetComponentInChildren<Renderer>(includeInactive: true) is not { } renderer) return;
        // A name that isn't in the set leaves the present material in place.
        if (InteriorSet?.PossibleFloorMaterials.Find(material => material.Name == materialName) is { } found)
            renderer.SharedMaterial = found;
    }

    /// <summary>Creates a slab below a rectangle. The prefab must be a cube with a size of 1, which is stretched.</summary>
    private GameObject PlaceSlab(GameObject prefab, Rect rect, float top, float depth, Transform parent, string name)
    {
        // The cube is centred on its position, so half the depth is taken off to put its top at
        // the given height. An area with top 0 and depth 24 has its centre at -12 and reaches down
        // to -24.
        var slab = Place(prefab, ToXZVector3(rect.Center).WithY(top - depth / 2), Quaternion.Identity, parent, name);
        slab.Transform.LocalScale = new(rect.Width, depth, rect.Height);
        return slab;
    }

    private void InstantiateFloor(LevelBuilderXZFloorObject floor)
    {
        // Without a prefab the floor remains in the level's data, but nothing is shown for it.
        if (InteriorSet?.FloorPrefab is not { } prefab) return;
        floor.InstantiatedFloorObject =
            PlaceSlab(prefab, floor.FloorRect2D, c_FloorHeightOffset, depth: 1, FloorPlacementParent, $"Floor_{floor.FloorID}");
        UpdateFloorStyle(floor);
    }

    private void InstantiateArea(LevelBuilderXZBuildableArea area)
    {
        if (ExteriorSet?.BuildableAreaPrefab is not { } prefab) return;
        var name = $"BuildableArea_{area.AreaID}_GroundElement";
        area.InstantiatedAreaObject = PlaceSlab(prefab, area.AreaRect2D, top: 0, AreaDepth, BoundaryWallPlacementParent, name);
        // The parents are made once for each area. Later rebuilds only replace their children.
        foreach (var wall in area.Walls)
            wall.InstantiatedWallParent =
                MakeParent(BoundaryWallPlacementParent, $"BuildableArea_{wall.ParentAreaId}_{wall.WallNormal}_WallParent");
        UpdateAreaFloorStyle(area);
    }

    private void DestroyBoundaryWalls(LevelBuilderXZBuildableArea area)
    {
        foreach (var wall in area.Walls) DestroyChildren(wall.InstantiatedWallParent);
    }

    private void InstantiateBoundaryWalls(LevelBuilderXZBuildableArea area)
    {
        // Without this, each rebuild would put a second set of pieces on top of the first.
        DestroyBoundaryWalls(area);
        // Empty walls must be skipped, because the corner fill reads the last piece and would
        // throw if there were none.
        foreach (var wall in area.Walls.Where(wall => wall.InstantiatedWallParent != null && wall.WallObjects.Count > 0))
        {
            foreach (var piece in wall.WallObjects) InstantiateBoundaryPiece(wall, piece, $"WallObject_{piece.ObjectID}_{piece.ObjectUID}");
            InstantiateCornerFill(wall);
        }
    }

    /// <summary>
    /// Closes the corner at the end of a wall with a long piece of plain wall. A piece with a <see cref="BoundaryWallFiller"/> shows only
    /// a post instead.
    /// </summary>
    private void InstantiateCornerFill(LevelBuilderXZBoundaryWallContainer wall)
    {
        // The fill continues the last piece in its own direction. If that piece ends at X = 10 and
        // runs along X, the fill reaches from 10 to 40.
        var last = wall.WallObjects[^1].BuildLine;
        var end = last.End + last.Direction * CornerFillLength;
        // The fill isn't added to the wall's pieces, so it is no part of the level's data and is
        // made again with each rebuild. It faces as the following corner piece does, which can
        // differ from this wall.
        var fill = new LevelBuilderXZBoundaryWallObject(last.End, end, wall, isFiller: true, objectPrefab: null)
        {
            IsCameraFacing = wall.FollowingCornerPieceIsCameraFacing,
        };
        InstantiateBoundaryPiece(wall, fill, "CornerFill").GetComponent<BoundaryWallFiller>()?.ShowAsCorner(last.End);
    }

    private GameObject InstantiateBoundaryPiece(
        LevelBuilderXZBoundaryWallContainer wall, LevelBuilderXZBoundaryWallObject piece, string label)
    {
        var name = $"BuildableArea_{piece.ParentAreaID}_Wall_{piece.ParentWallID}_{label}_{FacingOf(piece)}";
        var prefab = ExteriorSet?.GetPrefabForWallObject(piece);
        var built = Place(prefab, piece.CenterPoint, piece.FacingDirection, wall.InstantiatedWallParent, name);
        // A filler is stretched to its length: a gap of 6 units gives a scale of 6, which fits a
        // prefab 1 unit wide. Other pieces keep the width of their prefab.
        if (piece.IsFillerObject) built.Transform.SetScaleX(piece.BuildLine.Length);
        // RemoveTool measures the piece through this reference.
        return piece.InstantiatedObject = built;
    }
}
