namespace CornerOffice.Story;

/// <summary>A notice or a prompt with a key, which no speech bubble may cover.</summary>
public sealed class KeptInSight : Behaviour
{
    [PerRun] public static List<KeptInSight> Shown { get; private set; } = [];

    /// <summary>
    /// Whether the notice itself moves aside when it would cover a prompt. Texts with a <see cref="MakesRoom"/> then don't move out of its
    /// way.
    /// </summary>
    [Authored] private bool _givesWay;

    public bool GivesWay => _givesWay;

    /// <summary>The area of the viewport that the notice covers, from 0 to 1 on both axes.</summary>
    public Rect AreaInView { get; private set; }

    protected override void OnEnable() => Shown.Add(this);
    protected override void OnDisable() => Shown.Remove(this);

    protected override void OnLateFrame()
    {
        if (Camera.Main is not { } camera) return;
        var (low, high) = FindCorners();
        (low, high) = (camera.WorldToViewportPoint(low), camera.WorldToViewportPoint(high));
        AreaInView = Rect.MinMaxRect(low.X, low.Y, high.X, high.Y);
    }

    /// <summary>Returns the lower left and the upper right corner.</summary>
    private (Vector3 Low, Vector3 High) FindCorners()
    {
        if (Transform is RectTransform plate)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            plate.GetWorldCorners(corners);
            return (corners[0], corners[2]);
        }
        var bounds = RequireComponent<Renderer>().Bounds;
        return (bounds.Min, bounds.Max.WithZ(bounds.Min.Z));
    }
}
