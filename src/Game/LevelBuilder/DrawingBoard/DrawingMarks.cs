using static CornerOffice.LevelBuilder.LevelBuilderCursor;

namespace CornerOffice.LevelBuilder;

/// <summary>Shows marks in the level that aren't part of it, such as what a stroke would do, and where invisible objects are.</summary>
public sealed class DrawingMarks : Behaviour
{
    private const float CursorWidth = 0.36f;

    [Authored] private LevelBuilderController _builder = null!;
    [Authored] private Renderer _box = null!;
    [Authored] private Transform _ghost = null!;
    [Authored] private Transform _spawners = null!;
    [Authored, Template] private GameObject _spawnerMarker = null!;

    /// <summary>Shows the size of the grid in a side-view level. Everything outside the grid counts as solid.</summary>
    [Authored] private Transform _backWall = null!;
    [Authored] private Material _allowed = null!;
    [Authored] private Material _refused = null!;

    private readonly List<LevelBuilderCursor> _cursors = [];

    /// <summary>Updates the marks of the level. Must be called after every edit.</summary>
    public void ShowLevel()
    {
        var level = _builder.CurrentLevel;
        _spawners.DestroyChildren();
        foreach (var spawner in level.PropSpawnerObjects) Instantiate(_spawnerMarker, spawner.SpawnPoint, spawner.SpawnRotation, _spawners);

        var grid = _builder.ScaleCoordRect(level.XYGrid.CoordRect);
        _backWall.GameObject.SetActive(grid.Width * grid.Height > 0);
        _backWall.Position = grid.Center;
        _backWall.LocalScale = new(grid.Width, grid.Height, 1);
    }

    public void Hide()
    {
        _builder.ResetCursorObjects();
        _cursors.Clear();
        _box.GameObject.SetActive(false);
        _ghost.GameObject.SetActive(false);
    }

    public void ShowCursor(LevelBuilderCursor cursor, Vector3 position, float width = CursorWidth)
    {
        cursor.Transform.Position = position;
        cursor.SetCursorXScale(width);
        _cursors.Add(cursor);
    }

    public void ShowBox(Bounds bounds)
    {
        _box.GameObject.SetActive(true);
        _box.Transform.Position = bounds.Center;
        _box.Transform.LocalScale = bounds.Size + Vector3.One * 0.1f;
    }

    /// <summary>Shows a box that stands on the ground between two points.</summary>
    public void ShowBox(Vector3 start, Vector3 end, float height) =>
        ShowBox(new(((start + end) / 2).WithY(height / 2), Vector3.Abs(end - start).WithY(height)));

    public void ShowGhost(Vector3 position, Quaternion rotation)
    {
        _ghost.GameObject.SetActive(true);
        _ghost.SetPositionAndRotation(position, rotation);
    }

    /// <summary>
    /// Sets the object that is shown where it would be placed. Only the models of the template are copied, so the copy does nothing and
    /// collides with nothing.
    /// </summary>
    public void SetGhost(GameObject? template)
    {
        _ghost.DestroyChildren();
        if (template == null) return;
        foreach (var model in template.GetComponentsInChildren<Model>())
        {
            var copy = new GameObject(model.Name).AddComponent<Model>();
            copy.Parts = model.Parts;
            copy.SharedMaterial = _builder.PropPlacementPreviewWireframe;
            copy.Transform.SetParent(_ghost);
            copy.Transform.LocalPosition = template.Transform.InverseTransformPoint(model.Transform.Position);
            copy.Transform.LocalRotation = Quaternion.Inverse(template.Transform.Rotation) * model.Transform.Rotation;
            copy.Transform.LocalScale = model.Transform.LossyScale;
        }
    }

    /// <summary>
    /// Colours the marks, depending on whether the stroke is allowed. The box of a stroke that removes something has the colour of a
    /// refused one.
    /// </summary>
    public void Judge(Proposal proposal)
    {
        var state = proposal.Edit is null ? ELevelBuilderCursorState.Default : ELevelBuilderCursorState.Valid;
        if (proposal.Objection is not null) state = ELevelBuilderCursorState.Invalid;
        foreach (var cursor in _cursors) cursor.SetCursorState(state);
        _box.SharedMaterial = proposal.Objection is null && !proposal.Removes ? _allowed : _refused;
    }
}
