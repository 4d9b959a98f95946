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
        // Opening takes a long while after the last black has left the picture, and an unseen sheet costs as much as a seen one.
        GameObject.SetActive(size < 2 * CanvasSize.Magnitude);
        if (followTransform == null || Camera.Main is not { } camera) return;
        var seenAt = camera.WorldToViewportPoint(followTransform.Position);
        RectTransform.AnchoredPosition = Vector2.Scale(new(Mathf.Clamp01(seenAt.X), Mathf.Clamp01(seenAt.Y)), CanvasSize);
    }
}
