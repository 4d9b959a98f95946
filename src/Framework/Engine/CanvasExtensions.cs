namespace CornerOffice.Framework;

/// <summary>Converts between pixels of the window, units of a canvas and units of the world.</summary>
public static class CanvasExtensions
{
    public static Vector2 GetDimensions(this Canvas canvas) => new(canvas.GetWidth(), canvas.GetHeight());
    public static float GetWidth(this Canvas canvas) => canvas.RectTransform.Rect.Width * canvas.Transform.LossyScale.X;
    public static float GetHeight(this Canvas canvas) => canvas.RectTransform.Rect.Height * canvas.Transform.LossyScale.Y;
    public static Rect GetCanvasRect(this Canvas canvas) =>
        new Rect(Vector2.Zero, canvas.GetDimensions()).WithCenter(canvas.Transform.LocalPosition);

    public static float WorldUnitsToCanvasUnits(this Canvas canvas, float worldUnits) => worldUnits / canvas.Transform.LocalScale.X;
    public static float CanvasUnitsToWorldUnits(this Canvas canvas, float canvasUnits) => canvasUnits * canvas.Transform.LocalScale.X;
    public static float PixelsToCanvasUnits(this Canvas canvas, float pixels) => pixels * GetUnitsPerPixel(canvas);
    public static float CanvasUnitsToPixels(this Canvas canvas, float canvasUnits) => canvasUnits / GetUnitsPerPixel(canvas);
    public static float PixelsToWorldUnits(this Canvas canvas, float pixels) =>
        pixels * (GetUnitsPerPixel(canvas) * canvas.Transform.LossyScale.X);
    public static float WorldUnitsToPixels(this Canvas canvas, float worldUnits) =>
        worldUnits / (GetUnitsPerPixel(canvas) * canvas.Transform.LossyScale.X);

    /// <summary>
    /// Returns the world position on the canvas that is seen at a pixel. For an overlay canvas, world positions are pixels.
    /// </summary>
    public static Vector3 ScreenSpaceToWorldSpace(this Canvas canvas, Vector2 screenPosition) => canvas.Mode switch
    {
        CanvasMode.Overlay => screenPosition,
        CanvasMode.World => GetPointSeenAt(screenPosition, canvas.Transform),
        CanvasMode.Camera => canvas.Camera!.ScreenToWorldPoint(screenPosition.ToVector3().WithZ(canvas.PlaneDistance)),
        _ => throw Unknown(canvas.Mode),
    };

    /// <summary>Returns the pixel at which a world position is seen. For an overlay canvas, world positions are pixels.</summary>
    public static Vector2 WorldSpaceToScreenSpace(this Canvas canvas, Vector3 worldPosition) => canvas.Mode switch
    {
        CanvasMode.Overlay => worldPosition,
        CanvasMode.World => SceneUtils.MainCamera!.WorldToScreenPoint(worldPosition),
        CanvasMode.Camera => canvas.Camera!.WorldToScreenPoint(worldPosition),
        _ => throw Unknown(canvas.Mode),
    };

    /// <summary>
    /// Returns how many canvas units a pixel covers. Overlay and camera canvases fill the window. For a canvas in the scene, this is
    /// measured at its middle, as the main camera shows it.
    /// </summary>
    private static float GetUnitsPerPixel(Canvas canvas)
    {
        if (canvas.Mode != CanvasMode.World) return canvas.RectTransform.Rect.Width / Screen.Width;
        var camera = SceneUtils.MainCamera!;
        var middle = camera.WorldToScreenPoint(canvas.Transform.Position);
        var width = Vector3.Distance(camera.ScreenToWorldPoint(middle), camera.ScreenToWorldPoint(middle.PlusX(Screen.Width)));
        return width / Screen.Width / canvas.Transform.LossyScale.X;
    }

    /// <summary>
    /// Returns the point on the canvas's plane that is seen at a pixel. If the view misses the plane, returns a point at the canvas's
    /// distance.
    /// </summary>
    private static Vector3 GetPointSeenAt(Vector2 pixel, Transform canvas)
    {
        var camera = SceneUtils.MainCamera!;
        if (new Plane(canvas.Forward, canvas.Position).Raycast(camera.ScreenPointToRay(pixel), out Vector3 point)) return point;
        return camera.ScreenToWorldPoint(pixel.ToVector3().WithZ(camera.WorldToScreenPoint(canvas.Position).Z));
    }

    private static NotImplementedException Unknown(CanvasMode mode) => new($"A canvas cannot stand in the mode {mode}.");
}
