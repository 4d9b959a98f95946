namespace CornerOffice.Presentation;

/// <summary>A board that tells heroes where they are or where to go. A <see cref="FloatingNote"/> does not cover it.</summary>
public sealed class GuidingSign : Behaviour
{
    [PerRun] public static List<GuidingSign> Shown { get; private set; } = [];

    private Renderer _board = null!;

    protected override void OnCreate() => _board = RequireComponent<Renderer>();
    protected override void OnEnable() => Shown.Add(this);
    protected override void OnDisable() => Shown.Remove(this);

    /// <summary>Returns the area of the viewport that the board covers, in coordinates from 0 to 1.</summary>
    public Rect FindAreaIn(Camera camera) => camera.FindAreaOf(_board.Bounds);
}
