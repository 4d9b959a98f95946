namespace CornerOffice.Flow;

/// <summary>The hole in a black sheet in front of the scene. It is in the middle of the screen, or follows an object.</summary>
public sealed class ScreenHole : UIComponent
{
    private Vector2 CanvasSize => Canvas!.RectTransform.Rect.Size;

    public void Center() => RectTransform.AnchoredPosition = CanvasSize / 2;

    /// <summary>
    /// Sets the size of the hole, and moves it to the object that it follows. If the object is off the screen, the hole is at the edge.
    /// If the object is destroyed, the hole stays where it is.
    /// </summary>
    public void Show(float size, Transform? followTransform)
    {
        RectTransform.SizeDelta = new(size, size);
        // An opening hole is larger than the screen long before it has its full size. Nothing of the sheet is visible then, but it would
        // take as much time to draw as before, so it is disabled.
        GameObject.SetActive(size < 2 * CanvasSize.Magnitude);
        if (followTransform == null || FindInView(followTransform) is not { } seenAt) return;
        RectTransform.AnchoredPosition = Vector2.Scale(new(Mathf.Clamp01(seenAt.X), Mathf.Clamp01(seenAt.Y)), CanvasSize);
    }

    /// <summary>Returns where an object is on the screen, as fractions of the screen's size. Null if no camera shows the scene.</summary>
    private static Vector2? FindInView(Transform followed)
    {
        // Most menus are drawn over the camera's picture, so the camera doesn't know where they are.
        if (followed is RectTransform element) return element.AreaInView.Center;
        return Camera.Main?.WorldToViewportPoint(followed.Position);
    }
}
