namespace CornerOffice.Framework;

/// <content>Extensions for bounds, cameras, planes and lights.</content>
public static partial class MiscExtensions
{
    /// <summary>Returns the sphere around some bounds.</summary>
    public static Sphere3 GetBoundingSphere(this Bounds bounds) => new(bounds.Center, bounds.Extents.Magnitude);

    public static float GetVolume(this Bounds bounds) => bounds.Size.X * bounds.Size.Y * bounds.Size.Z;

    /// <summary>
    /// Returns the eight corners of some bounds: the lower four, then the upper four. Each four are listed in order around the box,
    /// beginning with the corner that has the smallest x and z.
    /// </summary>
    public static Vector3[] GetCorners(this Bounds bounds)
    {
        var (min, max) = (bounds.Min, bounds.Max);
        return
        [
            min, new(min.X, min.Y, max.Z), new(max.X, min.Y, max.Z), new(max.X, min.Y, min.Z),
            new(min.X, max.Y, min.Z), new(min.X, max.Y, max.Z), max, new(max.X, max.Y, min.Z),
        ];
    }

    /// <summary>Returns the rectangle that some bounds cover on the screen.</summary>
    public static Rect GetScreenSpaceRect(this Bounds bounds, Camera camera)
    {
        var points = bounds.GetCorners().SelectArray(corner => (Vector2)camera.WorldToScreenPoint(corner));
        var (min, max) = (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));
        return new(min, max - min);
    }

    /// <summary>Returns the rectangle on the screen between two points of the world, with y measured from the upper edge.</summary>
    public static Rect GetScreenspaceRect(this Camera camera, Vector3 cornerA, Vector3 cornerB)
    {
        var (a, b) = (camera.WorldToScreenPoint(cornerA), camera.WorldToScreenPoint(cornerB));
        return new(MathF.Min(a.X, b.X), Screen.Height - MathF.Max(a.Y, b.Y), MathF.Abs(a.X - b.X), MathF.Abs(a.Y - b.Y));
    }

    /// <summary>Returns how wide and high the view of an orthographic camera is, in units of the world.</summary>
    public static Vector2 WorldspaceDimensions(this Camera camera) => new Vector2(camera.Aspect, 1) * (2 * camera.OrthographicSize);

    public static Ray NormalizedScreenPointToRay(this Camera camera, Vector2 point) => camera.ViewportPointToRay(point);

    /// <summary>Returns the ray through the middle of the camera's view.</summary>
    public static Ray GetForwardRay(this Camera camera) => camera.ViewportPointToRay(new(0.5f, 0.5f));

    public static Ray GetMouseRay(this Camera camera) => camera.ScreenPointToRay(Input.Pointer);

    public static Frustum GetFrustum(this Camera camera) => new(camera);

    /// <summary>Gets the point where a ray meets a plane. Returns false if it doesn't.</summary>
    public static bool Raycast(this Plane plane, Ray ray, out Vector3 intersectionPoint)
    {
        var isMet = plane.Raycast(ray, out float distance);
        intersectionPoint = isMet ? ray.GetPoint(distance) : Vector3.Zero;
        return isMet;
    }

    /// <summary>Returns a point's position within a rectangle, from 0 to 1 on both axes.</summary>
    public static Vector2 GetNormalizedPosition(this Rect rect, Vector2 position) => (position - rect.Min).DivideComponentWise(rect.Size);

    /// <summary>Whether a light reaches a point.</summary>
    public static bool IsPointInInfluenceArea(this Light light, Vector3 point)
    {
        var local = light.Transform.InverseTransformPoint(point);
        return light.Type switch
        {
            LightType.Point => light.Transform.Position.SquareMagnitude(point) <= light.Range.Squared(),
            LightType.Directional => true,
            LightType.Spot => Vector3.Angle(local, Vector3.Forward) <= light.SpotAngle * 0.5f && local.Z <= light.Range,
            _ => throw new ArgumentOutOfRangeException(nameof(light)),
        };
    }
}
