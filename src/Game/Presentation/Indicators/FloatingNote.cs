namespace CornerOffice.Presentation;

/// <summary>
/// A text on a plate that floats over a thing. The plate's lower edge is always at the same place over the thing, so more lines make it
/// grow upwards. It moves sideways only as far as it must to be completely on the screen. It can't be seen while a page is open, or while
/// its thing is outside the view. It hangs close in front of the camera, so that no wall and no fighter covers it.
/// </summary>
public sealed class FloatingNote : Behaviour
{
    private const float DistanceFromCamera = 3;

    private const float RoundingRadius = 0.14f;
    private const float RimWidth = 0.03f;

    /// <summary>How far the plate is behind the words.</summary>
    private const float PlateDepth = 0.03f;

    /// <summary>
    /// The free space beside the note, as a share of the view's width. The note needs it because it bounces when it appears.
    /// </summary>
    private const float MarginShare = 0.02f;

    /// <summary>
    /// How far outside the view the place of a visible note can be before the note is hidden, as a share of the view's width. Without this,
    /// a note at the edge would blink while the camera shakes.
    /// </summary>
    private const float SlackShare = 0.03f;

    private static readonly Vector2 _padding = new(0.34f, 0.14f);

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
    private WorldSpaceSpringReveal _reveal = null!;

    /// <summary>
    /// The way from the parent to the middle of the plate's lower edge. It stays the same if the parent falls over, so the note stays above
    /// it.
    /// </summary>
    private Vector3 _offset;

    /// <summary>The plate's place and size on the note, in units.</summary>
    private Rect _paper;

    /// <summary>The notes that can be seen, the oldest first.</summary>
    [PerRun] public static List<FloatingNote> Shown { get; private set; } = [];

    /// <summary>The area of the viewport that the note covers, from 0 to 1 on both axes.</summary>
    public Rect AreaInView { get; private set; }

    /// <summary>Whether the note is disappearing. Others can already take its place.</summary>
    public bool IsLeaving => !_reveal.IsVisible;

    protected override void OnCreate()
    {
        _texts = GetComponentsInChildren<TextMesh>(true);
        _reveal = RequireComponent<WorldSpaceSpringReveal>();
        _offset = Transform.LocalPosition;
    }

    protected override void OnLateFrame()
    {
        if (_words.GameObject.ActiveInHierarchy && Camera.Main is { } camera) Follow(camera);
        else Shown.Remove(this);
    }

    protected override void OnDisable() => Shown.Remove(this);

    /// <summary>Takes the note from its thing, and leaves it at a place in the scene.</summary>
    public void LeaveAt(Vector3 place, Camera camera)
    {
        Transform.SetParent(null);
        _offset = place;
        AreaInView = FindAreaAt(place, camera);
        Shown.AddIfNotContained(this);
    }

    /// <summary>Returns the area of the viewport that the note covers when it hangs at a place in the scene.</summary>
    public Rect FindAreaAt(Vector3 place, Camera camera)
    {
        var paper = MeasurePaper();
        var seenAt = camera.WorldToViewportPoint(place);
        var viewWidth = Vector3.Distance(place, camera.ViewportToWorldPoint(seenAt + Vector3.Right));
        var unit = new Vector2(1, camera.Aspect) / viewWidth;
        var area = new Rect(new(seenAt.X + paper.X * unit.X, seenAt.Y), Vector2.Scale(paper.Size, unit));
        area.X = Mathf.Clamp(area.X, MarginShare, MathF.Max(MarginShare, 1 - MarginShare - area.Width));
        return area;
    }

    private void Follow(Camera camera)
    {
        var place = _offset;
        if (Transform.Parent is { } thing) place += thing.Position;
        if (!Page.IsAnyOpen && IsInView(camera.WorldToViewportPoint(place).X) && !IsRepetition()) HangBefore(camera, place);
        else
        {
            Shown.Remove(this);
            Transform.LocalScale = Vector3.Zero;
        }
    }

    private bool IsInView(float x)
    {
        var slack = Shown.Contains(this) ? SlackShare : 0;
        return x >= -slack && x <= 1 + slack;
    }

    /// <summary>Returns whether the note must not be seen, because an earlier one says the same.</summary>
    private bool IsRepetition()
    {
        if (!_isSaidOnce) return false;
        foreach (var earlier in Shown)
        {
            if (earlier == this) return false;
            if (!earlier.IsLeaving && earlier._words.Text == _words.Text) return true;
        }
        return false;
    }

    /// <summary>Moves the note in front of the camera. It looks as large as it would be at its place in the scene.</summary>
    private void HangBefore(Camera camera, Vector3 place)
    {
        Shown.AddIfNotContained(this);
        AreaInView = FindAreaAt(place, camera);
        var scale = DistanceFromCamera / camera.WorldToViewportPoint(place).Z;
        CutPlate(scale);
        var (x, y) = AreaInView.PointAt(new(-_paper.X / _paper.Width, -_paper.Y / _paper.Height));
        Transform.SetPositionAndRotation(camera.ViewportToWorldPoint(new(x, y, DistanceFromCamera)), camera.Transform.Rotation);
        var ofParent = Transform.Parent is { } parent ? parent.LossyScale : Vector3.One;
        Transform.LocalScale = new(scale / ofParent.X, scale / ofParent.Y, scale / ofParent.Z);
    }

    private Rect MeasurePaper()
    {
        var (low, high) = (new Vector2(-_leastWidth / 2, 0), new Vector2(_leastWidth / 2, 0));
        foreach (var text in _texts)
        {
            var middle = text == _words ? Vector2.Zero : (Vector2)text.Transform.LocalPosition;
            var half = text.Dimensions / 2;
            (low, high) = (Vector2.Min(low, middle - half), Vector2.Max(high, middle + half));
        }
        return new(low - _padding / 2, high - low + _padding);
    }

    private void CutPlate(float scale)
    {
        var paper = MeasurePaper();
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
