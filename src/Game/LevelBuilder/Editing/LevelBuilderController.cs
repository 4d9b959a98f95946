namespace CornerOffice.LevelBuilder;

/// <summary>
/// Creates and owns the scene objects of a level, and updates them while the level is edited. This file has the fields, and the code that
/// builds a room for play. Each of the other files has one subject.
/// </summary>
public sealed partial class LevelBuilderController : SingletonBehaviour<LevelBuilderController>
{
    public const float c_DefaultGridUnit = 0.5f;
    public const float c_BrickWallGridUnit = 0.72727275f;
    public const float c_BrickWallHeight = 2.2f;
    public const int c_BrickWallDoorWidthInWallUnits = 3;
    public const int c_SegmentSpacingBetweenDoors = 2;
    public const float c_FloorHeightOffset = 0.01f;

    public LevelBuilderSaveController SaveController = null!;
    public LevelBuilderGridPlane XZGridVisualObject = null!;
    public LevelBuilderGridPlane XYGridVisualObject = null!;
    public Transform XYGridCellVisualParent = null!;
    [Template] public GameObject XYGridCellVisualPrefab = null!;
    public LevelBuilderPrefabRegistryAsset AssetRegistry = null!;
    [Template] public BoxCollider UnitColliderPrefab = null!;
    public LevelBuilderCursor MarqueeDrawingStartCursor = null!;
    public LevelBuilderCursor MarqueeDrawingEndCursor = null!;
    public LevelBuilderCursor LineDrawingStartCursor = null!;
    public LevelBuilderCursor LineDrawingEndCursor = null!;
    public LevelBuilderCursor ObjectPlacementCursor = null!;
    public Material PropPlacementPreviewWireframe = null!;
    public Transform WallPlacementParent = null!;
    public Transform FloorPlacementParent = null!;
    public Transform BoundaryWallPlacementParent = null!;
    public Transform PropPlacementParent = null!;
    public Transform UnitPlacementParent = null!;
    public Transform RandomPropPlacementParent = null!;
    public Transform ExtraPrefabParent = null!;
    public Transform? RuntimeLevelParent;
    public Transform XYColliderParent = null!;
    public Transform XYMeshParent = null!;
    public WalkableSurface LevelNavMeshSurface = null!;
    public GameObject LevelNavMeshGroundPlane = null!;
    public LevelBuilderLevelAsset? CurrentLevelAsset;
    [NotAuthored] public LevelBuilderLevelObject CurrentLevel = new(ELevelBuilderMode.XZ);

    /// <summary>The ground on which characters stand while the boundaries are hidden.</summary>
    public GameObject EmptyLevelGroundPlane = null!;

    public float GridUnit => CurrentLevel.LevelBuilderType == ELevelBuilderMode.XZ ? c_BrickWallGridUnit : c_DefaultGridUnit;

    protected override void OnBegin()
    {
        if (LevelGeneratorXZ.HasInstance) TurnEditingUIOff();
    }

    /// <summary>Replaces the current level with a copy of the asset's level, and adds its random props and its navigation.</summary>
    public void GenerateLevelFromAssetAtRuntime(LevelBuilderLevelAsset levelAsset)
    {
        CurrentLevel = SerializationHelpers.CloneSerializableObject(levelAsset.Level);
        RefreshRuntimeParent();
        RegenLevel(levelAsset);
        SpawnPropsRandomlyForAllPropSpawners();
        UpdateNavmeshToOperateCorrectly();
    }

    public void RefreshRuntimeParent() => RuntimeLevelParent = Transform;

    public void RegenLevel(LevelBuilderLevelAsset? fromAsset)
    {
        CurrentLevelAsset = fromAsset;
        DeleteBuild();
        foreach (var wall in CurrentLevel.WallObjects) InstantiateWallObjects(wall);
        foreach (var floor in CurrentLevel.FloorObjects) InstantiateFloor(floor);
        foreach (var area in CurrentLevel.BuildableAreaObjects)
        {
            InstantiateArea(area);
            InstantiateBoundaryWalls(area);
        }
        foreach (var prop in CurrentLevel.PropObjects) InstantiateProp(prop);
        foreach (var unit in CurrentLevel.UnitObjects) InstantiateUnit(unit);
        foreach (var extra in fromAsset.OrNull()?.PrefabsToSpawnAtZero ?? [])
            Place(extra, Vector3.Zero, Quaternion.Identity, ExtraPrefabParent, extra.Name);
        ResetVisualHelpers();
    }

    public void CreateNewLevel(ELevelBuilderMode builderMode)
    {
        DeleteBuild();
        CurrentLevelAsset = null;
        CurrentLevel = new(builderMode);
    }

    public void HideBoundaries() => ShowBoundaries(false);
    public void RestoreBoundaries() => ShowBoundaries(true);

    public GameObject InstantiateSafe(GameObject prefab, Vector3 position, Quaternion rotation, Transform? parent) =>
        Instantiate(prefab, position, rotation, parent);

    /// <summary>
    /// Destroys an object. It is also disabled at once, because the navigation of the next room is built in the same frame.
    /// </summary>
    public void DestroySafe(GameObject? built)
    {
        if (built == null) return;
        built.SetActive(false);
        Destroy(built);
    }

    private void ShowBoundaries(bool show)
    {
        PropPlacementParent.GameObject.SetActive(show);
        BoundaryWallPlacementParent.GameObject.SetActive(show);
        EmptyLevelGroundPlane.SetActive(!show);
    }

    private void UpdateNavmeshToOperateCorrectly()
    {
        var area = CurrentLevel.BuildableAreaObjects[0];
        var ground = LevelNavMeshGroundPlane.Transform;
        ground.Position = area.AreaCenterPoint;
        ground.LocalScale = area.AreaSize.WithY(ground.LocalScale.Y);
        LevelNavMeshSurface.Build();
        if (LevelGeneratorXZ.HasInstance) LevelGeneratorXZ.Instance.LevelNavigation.NavSurface = LevelNavMeshSurface;
    }

    private void DeleteBuild()
    {
        DeleteBuilt(WallPlacementParent);
        DeleteBuilt(FloorPlacementParent);
        DestroyChildren(BoundaryWallPlacementParent);
        DeleteBuilt(PropPlacementParent);
        DeleteBuilt(UnitPlacementParent);
        DeleteBuilt(RandomPropPlacementParent);
        DeleteBuilt(ExtraPrefabParent);
    }

    /// <summary>
    /// Destroys the objects below a parent. Before <see cref="RuntimeLevelParent"/> is set, these objects belong to the scene and are
    /// kept.
    /// </summary>
    private void DeleteBuilt(Transform parent)
    {
        if (RuntimeLevelParent != null) DestroyChildren(parent);
    }

    private void DestroyChildren(Transform? parent)
    {
        if (parent == null) return;
        for (var i = parent.ChildCount - 1; i >= 0; i--) DestroySafe(parent.GetChild(i).GameObject);
    }

    /// <summary>Creates an object from a prefab, or an empty object if the prefab is null.</summary>
    private GameObject Place(GameObject? prefab, Vector3 position, Quaternion rotation, Transform? parent, string name)
    {
        var built = prefab != null ? InstantiateSafe(prefab, position, rotation, parent) : new GameObject();
        built.Name = name;
        if (prefab != null) return built;

        built.Transform.SetParent(parent);
        built.Transform.SetPositionAndRotation(position, rotation);
        return built;
    }

    private Transform MakeParent(Transform under, string name) =>
        Place(prefab: null, Vector3.Zero, Quaternion.Identity, under, name).Transform;
}
