namespace CornerOffice.Presentation;

/// <summary>Hides all renderers of its object while the object is far off screen.</summary>
public sealed class DisableRenderersOffScreen : Behaviour
{
    private const float CheckSeconds = 0.15f;

    /// <summary>Additional seconds until the next check if the object is unlikely to enter or leave the view soon.</summary>
    private const float BackOffSeconds = 0.3f;

    // Distances outside the view, in units. A negative one is inside the view.
    private const float SideBuffer = 2;
    private const float WellInsideBuffer = -3;
    private const float NearBuffer = 3.5f;
    private const float FarBuffer = 6;

    /// <summary>Seconds before the first check.</summary>
    public float delay = 0.33f;

    /// <summary>How much taller than a fighter the object is.</summary>
    [Authored] private float _extraSize;

    /// <summary>
    /// The center of the object. If it is null, the first rigidbody in the object or its children is used, or the object itself if there
    /// is none.
    /// </summary>
    [Authored] private Transform? _centerTransform;

    /// <summary>The renderers that this component has hidden. Only these are shown again.</summary>
    private readonly List<Renderer> _frozenRenderers = [];
    private Renderer[] _renderers = [];
    private bool _renderersAreVisible = true;
    private float _counter;

    protected override void OnCreate()
    {
        if (_centerTransform == null) _centerTransform = GetComponentInChildren<Rigidbody>()?.Transform ?? Transform;
        _renderers = GetComponentsInChildren<Renderer>(includeInactive: true);
    }

    protected override void OnFrame()
    {
        if (delay > 0)
        {
            delay -= Time.CappedDelta;
            return;
        }
        _counter += Time.RealDelta;
        if (_counter <= CheckSeconds) return;
        _counter -= CheckSeconds;
        if (CameraManager.HasInstance && _centerTransform != null) Check(_centerTransform.Position);
    }

    private void Check(Vector3 center)
    {
        var view = CameraManager.Instance;
        if (view.IsOnScreen(center, SideBuffer, _extraSize + NearBuffer))
        {
            Show();
            if (view.IsOnScreen(center, SideBuffer, WellInsideBuffer)) _counter -= BackOffSeconds;
            return;
        }
        Hide();
        if (!view.IsOnScreen(center, SideBuffer, _extraSize + FarBuffer)) _counter -= BackOffSeconds;
    }

    private void Hide()
    {
        if (!_renderersAreVisible) return;
        _renderersAreVisible = false;
        foreach (var renderer in _renderers)
        {
            if (renderer == null || !renderer.Enabled) continue;
            _frozenRenderers.Add(renderer);
            renderer.Enabled = false;
        }
    }

    private void Show()
    {
        _renderersAreVisible = true;
        foreach (var renderer in _frozenRenderers)
            if (renderer != null) renderer.Enabled = true;
        _frozenRenderers.Clear();
    }
}
