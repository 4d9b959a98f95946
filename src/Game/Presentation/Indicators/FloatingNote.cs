namespace CornerOffice.Presentation;

/// <summary>
/// A text on a plate that floats over a thing. The plate's lower edge is always at the same place over the thing, so more lines make it
/// grow upwards. It moves sideways only as far as it must to be completely on the screen. It can't be seen while a page is open, or while
/// its thing is outside the view. It hangs close in front of the camera, so that no wall and no fighter covers it.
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

    /// <summary>
    /// The free space beside the note, as a share of the view's width. The note needs it because it bounces when it appears.
    /// </summary>
    private const float MarginShare = 0.02f;

    /// <summary>The gap between two notes, as a share of the view's height.</summary>
    private const float GapShare = 0.006f;

    /// <summary>The upper edge of the room for notes, as a share of the view's height. The HUD is above it.</summary>
    private const float Top = 0.93f;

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

    /// <summary>Whether the note appears above the texts that are already there. It then stays at that height.</summary>
    [Authored] private bool _makesRoom;

    private TextMesh[] _texts = [];
    private WorldSpaceSpringReveal _reveal = null!;

    /// <summary>
    /// The way from the parent to the middle of the plate's lower edge. It stays the same if the parent falls over, so the note stays above
    /// it.
    /// </summary>
    private Vector3 _offset;

    /// <summary>The height in the scene at which a note that made room for others stays. Null while the note can't be seen.</summary>
    private float? _height;

    /// <summary>The plate's place and size on the note, in units.</summary>
    private Rect _paper;

    /// <summary>The area of the viewport that the note covers, from 0 to 1 on both axes.</summary>
    public Rect AreaInView { get; private set; }

    private bool IsShown => _words.GameObject.ActiveInHierarchy && _words.Transform.LocalScale.X > LeastVisibleScale;

    protected override void OnCreate()
    {
        _texts = GetComponentsInChildren<TextMesh>(true);
        _reveal = RequireComponent<WorldSpaceSpringReveal>();
        _offset = Transform.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        if (!IsShown) Leave();
        else if (Camera.Main is { } camera) Follow(camera);
    }

    protected override void OnDisable() => Leave();

    /// <summary>Takes the note from its thing, and leaves it at a place in the scene.</summary>
    public void LeaveAt(Vector3 place)
    {
        Transform.SetParent(null);
        _offset = place;
    }

    private void Leave()
    {
        _shown.Remove(this);
        _height = null;
    }

    private void Follow(Camera camera)
    {
        var place = _offset;
        if (Transform.Parent is { } thing) place += thing.Position;
        place.Y = _height ?? place.Y;
        if (!Page.IsAnyOpen && camera.WorldToViewportPoint(place).X is >= 0 and <= 1 && !IsRepetition()) HangBefore(camera, place);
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

    /// <summary>Moves the note in front of the camera. It looks as large as it would be at its place in the scene.</summary>
    private void HangBefore(Camera camera, Vector3 place)
    {
        var seenAt = camera.WorldToViewportPoint(place);
        var scale = DistanceFromCamera / seenAt.Z;
        CutPlate(scale);
        var unit = FindUnitInView(camera, scale);
        var area = new Rect(new(seenAt.X + _paper.X * unit.X, seenAt.Y), Vector2.Scale(_paper.Size, unit));
        area.X = Mathf.Clamp(area.X, MarginShare, MathF.Max(MarginShare, 1 - MarginShare - area.Width));
        if (!_shown.Contains(this))
        {
            _shown.Add(this);
            if (_makesRoom)
            {
                area.Y = FindRoom(area);
                _height = place.Y + (area.Y - seenAt.Y) / unit.Y;
            }
        }
        AreaInView = area;
        var (x, y) = area.Position - Vector2.Scale(_paper.Position, unit);
        Transform.SetPositionAndRotation(camera.ViewportToWorldPoint(new(x, y, DistanceFromCamera)), camera.Transform.Rotation);
        var ofParent = Transform.Parent is { } parent ? parent.LossyScale : Vector3.One;
        Transform.LocalScale = new(scale / ofParent.X, scale / ofParent.Y, scale / ofParent.Z);
    }

    /// <summary>Returns the lowest free height above other texts, or the highest one below them if the HUD is in the way.</summary>
    private float FindRoom(Rect area)
    {
        var above = area;
        while (FindCovered(above) is { } text) above.Y = text.YMax + GapShare;
        if (above.YMax <= Top) return above.Y;
        area.Y = MathF.Min(area.Y, Top - area.Height);
        while (FindCovered(area) is { } text) area.Y = text.YMin - GapShare - area.Height;
        return area.Y;
    }

    /// <summary>Returns the area of a note or of a boss's bar that a note would cover. Notes that are leaving don't count.</summary>
    private Rect? FindCovered(Rect area)
    {
        foreach (var note in _shown)
            if (note != this && note._reveal.IsVisible && note.AreaInView.Overlaps(area)) return note.AreaInView;
        foreach (var notice in KeptInSight.Shown)
            if (notice.Transform is RectTransform && notice.AreaInView.Overlaps(area)) return notice.AreaInView;
        return null;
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
