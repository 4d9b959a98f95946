namespace CornerOffice.Presentation;

/// <summary>
/// A text on a plate that floats over a thing or a hero. It moves aside for signs and for notes that appeared earlier. It can't be seen
/// while a page is open, or while its thing is outside the view. It hangs close in front of the camera, so that no wall and no fighter
/// covers it.
/// </summary>
public sealed class FloatingNote : Behaviour
{
    private const float DistanceFromCamera = 3;

    /// <summary>The share of its full size at which the text can be seen. It has no size before it appears and after it has left.</summary>
    private const float LeastVisibleScale = 0.05f;

    private const float RoundingRadius = 0.14f;
    private const float RimWidth = 0.03f;

    /// <summary>How far the plate is behind the words.</summary>
    private const float PlateDepth = 0.03f;

    private const float CeilingThickness = 0.2f;

    private static readonly Vector2 _padding = new(0.34f, 0.14f);

    /// <summary>The notes that can be seen, the oldest first.</summary>
    [PerRun] private static readonly List<FloatingNote> _shown = [];

    [Authored] private TextMesh _words = null!;

    /// <summary>The board behind the words. It is cut to the size of all texts on the note.</summary>
    [Authored] private Model _plate = null!;

    [Authored] private Color _plateColor = Color.Black;
    [Authored] private Color _rimColor = Color.Grey;

    /// <summary>The smallest width of the plate.</summary>
    [Authored] private float _leastWidth;

    /// <summary>Whether the note is hidden while an earlier one has the same words.</summary>
    [Authored] private bool _isSaidOnce;

    private TextMesh[] _texts = [];
    private Unit? _hero;

    /// <summary>
    /// The way from the hero or the parent to the note's usual place. It stays the same if they fall over, so the note stays above them.
    /// </summary>
    private Vector3 _offset;

    /// <summary>The last known position of the hero or the parent.</summary>
    private Vector3 _owner;

    /// <summary>The thing must always be below the note, so the note can move by less than half its width.</summary>
    private readonly NotePlace _place = new(longestShift: 0.3f, wayForSign: 0.25f);

    /// <summary>The plate's place and size on the note, in units.</summary>
    private Rect _paper;

    /// <summary>The area of the viewport that the note covers, from 0 to 1 on both axes.</summary>
    public Rect AreaInView => _place.Area;

    private bool IsShown => _words.GameObject.ActiveInHierarchy && _words.Transform.LocalScale.X > LeastVisibleScale;

    protected override void OnCreate()
    {
        _texts = GetComponentsInChildren<TextMesh>(true);
        _offset = Transform.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        if (!IsShown) Leave();
        else if (Camera.Main is { } camera) Follow(camera);
    }

    protected override void OnDisable() => Leave();

    /// <summary>Takes the note from its thing, and hangs it over a hero.</summary>
    public void HangOver(Unit hero, Vector3 offset)
    {
        (_hero, _offset) = (hero, offset);
        Transform.SetParent(null);
    }

    private void Leave()
    {
        if (_shown.Remove(this)) _place.Leave();
    }

    private void Follow(Camera camera)
    {
        if (_hero != null) _owner = _hero.SeenPosition;
        else if (Transform.Parent is { } thing) _owner = thing.Position;
        var place = _owner + _offset;
        var usual = camera.WorldToViewportPoint(place);
        if (!Page.IsAnyOpen && usual.X is >= 0 and <= 1 && !IsRepetition()) HangBefore(camera, usual, FindCeiling(camera, place));
        else
        {
            Leave();
            Transform.LocalScale = Vector3.Zero;
        }
    }

    /// <summary>Returns whether the note must not be seen, because an earlier one says the same.</summary>
    private bool IsRepetition()
    {
        if (!_isSaidOnce) return false;
        foreach (var earlier in _shown)
        {
            if (earlier == this) return false;
            if (earlier._words.Text == _words.Text) return true;
        }
        return false;
    }

    /// <summary>
    /// Returns the height of the ceiling over a place, as a share of the view's height. The note stays below it, near its thing, and covers
    /// nobody upstairs.
    /// </summary>
    private static float FindCeiling(Camera camera, Vector3 place)
    {
        var storeyAbove = (FloorHolder.StoreyAt(place.Y) + 1) * FloorHolder.StoreyHeight;
        return camera.WorldToViewportPoint(place.WithY(storeyAbove - CeilingThickness)).Y;
    }

    /// <summary>Moves the note in front of the camera. It looks as large as it would be at its place in the scene.</summary>
    private void HangBefore(Camera camera, Vector3 usual, float ceiling)
    {
        if (!_shown.Contains(this)) _shown.Add(this);
        var scale = DistanceFromCamera / usual.Z;
        CutPlate(scale);
        var unit = FindUnitInView(camera, scale);
        var paper = new Rect((Vector2)usual + Vector2.Scale(_paper.Position, unit), Vector2.Scale(_paper.Size, unit));
        var (x, y) = _place.Find(camera, paper, ceiling).Position - Vector2.Scale(_paper.Position, unit);
        Transform.SetPositionAndRotation(camera.ViewportToWorldPoint(new(x, y, DistanceFromCamera)), camera.Transform.Rotation);
        var ofParent = Transform.Parent is { } parent ? parent.LossyScale : Vector3.One;
        Transform.LocalScale = new(scale / ofParent.X, scale / ofParent.Y, scale / ofParent.Z);
    }

    /// <summary>Returns the width and the height of one unit of the note, as shares of the view.</summary>
    private static Vector2 FindUnitInView(Camera camera, float scale)
    {
        var corner = camera.ViewportToWorldPoint(new(0, 0, DistanceFromCamera));
        var width = Vector3.Distance(corner, camera.ViewportToWorldPoint(new(1, 0, DistanceFromCamera)));
        return new(scale / width, scale / width * camera.Aspect);
    }

    private void CutPlate(float scale)
    {
        var (low, high) = (new Vector2(-_leastWidth / 2, 0), new Vector2(_leastWidth / 2, 0));
        foreach (var text in _texts)
        {
            var middle = text == _words ? Vector2.Zero : (Vector2)text.Transform.LocalPosition;
            var half = text.Dimensions / 2;
            (low, high) = (Vector2.Min(low, middle - half), Vector2.Max(high, middle + half));
        }
        var paper = new Rect(low - _padding / 2, high - low + _padding);
        if (paper == _paper) return;

        _paper = paper;
        _plate.Transform.LocalPosition = new(paper.Center.X, paper.Center.Y, PlateDepth);

        // The edges of a model are in world units instead of units of the note, so they need the note's scale.
        var edge = RoundingRadius * scale;
        var board = new Vector3(paper.Width, paper.Height, 0.01f);
        var rim = board + new Vector3(2 * RimWidth, 2 * RimWidth, 0);
        _plate.Parts =
        [
            new() { box = board, edge = edge, color = _plateColor },
            new() { box = rim, at = new(0, 0, 0.02f), edge = edge, color = _rimColor },
        ];
    }
}
