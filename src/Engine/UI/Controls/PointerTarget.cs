namespace CornerOffice.Engine;

/// <summary>Finds the object under the pointer.</summary>
internal static class PointerTarget
{
    /// <summary>
    /// Returns the top UI element under a pixel. If there is none, returns the object with the nearest collider that the main camera
    /// shows there.
    /// </summary>
    public static GameObject? Find(Vector2 pixel) => Find(pixel, overlays: true) ?? Find(pixel, overlays: false) ?? FindInScene(pixel);

    private static GameObject? Find(Vector2 pixel, bool overlays)
    {
        for (var i = Canvas.Active.Count - 1; i >= 0; i--)
        {
            var canvas = Canvas.Active[i];
            if (canvas.Mode == CanvasMode.Overlay != overlays || !canvas.IsRoot || (!overlays && canvas.Camera == null)) continue;
            if (Find(canvas.Transform, canvas.RayThrough(pixel)) is { } found) return found;
        }
        return null;
    }

    /// <summary>
    /// Returns the top element on a ray. The children are searched from the last to the first, since the last one is drawn on top.
    /// </summary>
    private static GameObject? Find(Transform at, Ray sight)
    {
        if (!at.GameObject.ActiveSelf) return null;
        var element = at as RectTransform;
        var local = Vector2.Zero;
        if (element is not null && !(element.MeetsAt(sight, out local) && IsOpen(element, local))) return null;
        for (var i = at.ChildCount - 1; i >= 0; i--)
            if (Find(at.GetChild(i), sight) is { } found) return found;
        return element is not null && element.Rect.Contains(local) && IsSolid(element) ? element.GameObject : null;
    }

    /// <summary>Whether the pointer can reach an element and its children at this point.</summary>
    private static bool IsOpen(RectTransform element, Vector2 point)
    {
        var components = element.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is CanvasGroup { BlocksPointer: false } or Canvas { Enabled: false }) return false;
            if (components[i] is IMask { Enabled: true } mask && !mask.LetsThrough(point)) return false;
        }
        return true;
    }

    private static bool IsSolid(RectTransform element)
    {
        var components = element.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Graphic { Enabled: true, BlocksPointer: true }) return true;
        return false;
    }

    private static GameObject? FindInScene(Vector2 pixel)
    {
        if (Camera.Main is not { } camera) return null;
        var sight = camera.ScreenPointToRay(pixel);
        return Physics.Raycast(sight.Origin, sight.Direction, out var hit) ? hit.Collider.GameObject : null;
    }
}
