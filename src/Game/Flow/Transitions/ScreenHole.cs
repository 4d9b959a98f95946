namespace CornerOffice.Flow;

/// <summary>The hole in a black sheet before the scene: in the middle, or over what it follows.</summary>
public sealed class ScreenHole : UIComponent
{
    private Vector2 CanvasSize => Canvas!.RectTransform.Rect.Size;

    public void Center() => RectTransform.AnchoredPosition = CanvasSize / 2;

    /// <summary>What has left the picture is looked for at its edge; what has left the game, where it was last.</summary>
    public void Show(float size, Transform? followTransform)
    {
        RectTransform.SizeDelta = new(size, size);
        if (followTransform == null || Camera.Main is not { } camera) return;
        var seenAt = camera.WorldToViewportPoint(followTransform.Position);
        RectTransform.AnchoredPosition = Vector2.Scale(new(Mathf.Clamp01(seenAt.X), Mathf.Clamp01(seenAt.Y)), CanvasSize);
    }
}
