namespace CornerOffice.Presentation;

/// <summary>A board that heroes must always be able to read, such as the way up. A <see cref="FloatingNote"/> never covers it.</summary>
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
