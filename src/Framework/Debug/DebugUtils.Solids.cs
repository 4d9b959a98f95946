// Calls to these methods are left out where DEBUG isn't defined. The methods call each other, so this file always defines it. Whether
// anything is drawn depends only on the build of the code that uses this class.
#define DEBUG
using System.Diagnostics;

namespace CornerOffice.Framework;

/// <content>Shapes with filled faces.</content>
public static partial class DebugUtils
{
    /// <summary>Runs an action that draws. Builds for players don't even run it.</summary>
    [Conditional(Development)]
    public static void DrawGizmo(Action draw) => draw();

    [Conditional(Development)]
    public static void DrawSolidMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale, Color? colour = null) =>
        Graphics.DrawMesh(mesh, GizmoMatrix * Matrix4x4.TRS(position, rotation, scale), Unlit(colour));

    /// <summary>Draws a filled polygon that can be seen from both sides.</summary>
    [Conditional(Development)]
    public static void DrawSolidConvexPolygon(Vector3[] points, Color? colour = null)
    {
        var fan = Enumerable.Range(1, Math.Max(0, points.Length - 2)).SelectMany(i => new[] { 0, i, i + 1, 0, i + 1, i });
        DrawSolidMesh(new() { Vertices = points, Triangles = [.. fan] }, Vector3.Zero, Quaternion.Identity, Vector3.One, colour);
    }

    [Conditional(Development)]
    public static void DrawSolidRectangle(Vector3 center, Vector2 dimensions, Vector3? normal = null, Color? colour = null) =>
        DrawSolidConvexPolygon(CornersOf(center, dimensions, Quaternion.LookRotation(normal ?? Vector3.Forward)), colour);

    [Conditional(Development)]
    public static void DrawSolidSquare(Vector3 center, float width, Vector3? normal = null, Color? colour = null) =>
        DrawSolidRectangle(center, new(width, width), normal, colour);

    [Conditional(Development)]
    public static void DrawSolidCircle(Vector3 center, float radius, Vector3? normal = null, Color? colour = null) =>
        DrawSolidConvexPolygon(PointsOnCircle(center, radius, normal), colour);

    /// <summary>Draws a filled sector of a circle, centred on a direction.</summary>
    [Conditional(Development)]
    public static void DrawSolidCircularArc(Vector3 origin, Vector3 direction, float radius, float angle, Vector3 normal,
        Color? colour = null) =>
        DrawSolidConvexPolygon([origin, .. PointsOnArc(origin, direction, radius, angle, normal)], colour);

    [Conditional(Development)]
    public static void DrawSolidSphere(Vector3 position, float radius, Color? colour = null) =>
        Graphics.DrawSolid(new() { sphere = radius, at = position }, GizmoMatrix, Unlit(colour));

    [Conditional(Development)]
    public static void DrawSolidSphere(Sphere3 sphere, Color? colour = null) => DrawSolidSphere(sphere.Center, sphere.Radius, colour);

    [Conditional(Development)]
    public static void DrawSolidBox(Vector3 center, Vector3 dimensions, Quaternion rotation, Color? colour = null) =>
        Graphics.DrawSolid(new() { box = dimensions, edge = 0 }, GizmoMatrix * Matrix4x4.TRS(center, rotation, Vector3.One), Unlit(colour));

    [Conditional(Development)]
    public static void DrawSolidBox(Box3 box, Color? colour = null) => DrawSolidBox(box.Center, box.Dimensions, box.Rotation, colour);

    /// <summary>Returns a material without shading. Its emission is clear, because an opaque one would make a mesh glow.</summary>
    private static Material Unlit(Color? colour) => new() { shader = "unlit", color = colour ?? Color.White, emission = Color.Clear };
}
