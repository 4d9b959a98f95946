namespace CornerOffice.Presentation;

/// <summary>Shows a floating, pointing hand beside the selected menu item.</summary>
public sealed class HUDThumbyManager : SingletonBehaviour<HUDThumbyManager>
{
    /// <summary>The rectangle in whose space the hand moves.</summary>
    public RectTransform thumbyParent = null!;

    public RectTransform floatingThumby = null!;
    public Spring2 thumbyPositionSpring = new(22, 0.7f, useUnscaledTime: true);
    public ScaleSpringBounce thumbySizeSpring = null!;

    private bool _wasAsked;
    private RectTransform? _nextTo;
    private Vector3 _offset;

    protected override void OnBegin()
    {
        // A menu that opens together with the scene may already have selected its first item.
        if (!_wasAsked) SetThumbyVisible(shouldSetVisible: false, null, null, Vector3.Zero);
    }

    // The position is updated in every frame, because an item may still be moving or scrolling into its place.
    protected override void OnFrame()
    {
        Aim();
        floatingThumby.AnchoredPosition = thumbyPositionSpring.Update();
    }

    /// <summary>
    /// Moves the hand to the middle of the left edge of <paramref name="nextToRect"/>, or makes the hand shrink away. It also shrinks
    /// away if one of the two rectangles is null.
    /// </summary>
    public void SetThumbyVisible(bool shouldSetVisible, RectTransform? nextToRect = null, RectTransform? parentRect = null,
        Vector3 thumyOffsetPosition = default)
    {
        _wasAsked = true;
        if (!shouldSetVisible || nextToRect == null || parentRect == null)
        {
            thumbySizeSpring.SetTargetScale(0);
            _nextTo = null;
            return;
        }
        thumbySizeSpring.SetTargetScale(1);
        thumbySizeSpring.Bounce(xM: 1.004f, xSpeed: -0.2f, yM: 0.5f, ySpeed: 20);
        _nextTo = nextToRect;
        _offset = thumyOffsetPosition;
        Aim();
    }

    private void Aim()
    {
        if (_nextTo == null) return;
        Span<Vector3> corners = stackalloc Vector3[4];
        _nextTo.GetWorldCorners(corners);
        var leftEdge = new Vector3(corners[0].X, (corners[0].Y + corners[1].Y) / 2, 0);
        thumbyPositionSpring.Target = (Vector2)(thumbyParent.InverseTransformPoint(leftEdge) + _offset);
    }
}
