namespace CornerOffice.Story;

/// <summary>A notice or a prompt with a key, which no speech bubble may cover.</summary>
public sealed class KeptInSight : Behaviour
{
    [PerRun] public static List<KeptInSight> Shown { get; private set; } = [];

    /// <summary>The area of the viewport that the notice covers, from 0 to 1 on both axes.</summary>
    public Rect AreaInView { get; private set; }

    protected override void OnEnable() => Shown.Add(this);
    protected override void OnDisable() => Shown.Remove(this);

    protected override void OnLateFrame()
    {
        if (Camera.Main is { } camera) AreaInView = FindAreaIn(camera);
    }

    private Rect FindAreaIn(Camera camera) =>
        Transform is RectTransform plate ? plate.AreaInView : camera.FindAreaOf(RequireComponent<Renderer>().Bounds);
}
