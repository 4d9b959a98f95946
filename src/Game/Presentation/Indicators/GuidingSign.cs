namespace CornerOffice.Presentation;

/// <summary>A board that tells heroes where they are or where to go. A <see cref="PickUpNote"/> must not cover it.</summary>
public sealed class GuidingSign : Behaviour
{
    [PerRun] public static List<GuidingSign> Shown { get; private set; } = [];

    private Renderer _board = null!;

    protected override void OnCreate() => _board = RequireComponent<Renderer>();
    protected override void OnEnable() => Shown.Add(this);
    protected override void OnDisable() => Shown.Remove(this);

    /// <summary>Returns the area of the viewport that the board covers, in coordinates from 0 to 1.</summary>
    public Rect FindAreaIn(Camera camera)
    {
        var bounds = _board.Bounds;
        var (low, high) = (camera.WorldToViewportPoint(bounds.Min), camera.WorldToViewportPoint(bounds.Max.WithZ(bounds.Min.Z)));
        return Rect.MinMaxRect(low.X, low.Y, high.X, high.Y);
    }
}
