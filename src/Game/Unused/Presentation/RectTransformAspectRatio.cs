/*
 * Derives one side from the other on creation and at each resize; with both flags false, the
 * rectangle stays as it is.
 */
namespace CornerOffice.Presentation;

/// <summary>Keeps the aspect ratio of a rectangle by changing its width or its height.</summary>
public sealed class RectTransformAspectRatio : Behaviour, IResizeHandler
{
    public RectTransform? ThisRect;
    public float TargetWidth = 16;
    public float TargetHeight = 9;
    public bool FlexibleWidth;
    public bool FlexibleHeight;

    protected override void OnCreate() => AdjustRectForDesiredAspectRatio();

    void IResizeHandler.OnResize() => AdjustRectForDesiredAspectRatio();

    public void AdjustRectForDesiredAspectRatio()
    {
        if (ThisRect == null) return;
        // Width takes precedence if both flags are set. At 16 to 9, a height of 90 gives a width
        // of 160.
        if (FlexibleWidth) ThisRect.SetLocalWidth(ThisRect.Height * TargetWidth / TargetHeight);
        else if (FlexibleHeight) ThisRect.SetLocalHeight(ThisRect.Width * TargetHeight / TargetWidth);
    }
}
