// Calls to these methods are left out where DEBUG isn't defined. The methods call each other, so this file always defines it. Whether
// anything is drawn depends only on the build of the code that uses this class.
#define DEBUG
using System.Diagnostics;

namespace CornerOffice.Framework;

/// <summary>
/// Draws shapes as lines for one frame, so that a developer sees what the code computes. Builds for players leave the calls out.
/// </summary>
public static partial class DebugUtils
{
    /// <summary>
    /// The compiler tests this symbol where a call is written, not here. A call that is left out
    /// doesn't evaluate its arguments either, so they must have no side effects that the game
    /// needs.
    /// </summary>
    private const string Development = "DEBUG";
    /// <summary>
    /// Shared by circles, arcs and curves. On a full circle, 32 sides put the points 11.25 degrees
    /// apart.
    /// </summary>
    private const int CircleSides = 32;
    /// <summary>
    /// A length in the same units as the points, not a fraction of the arrow.
    /// </summary>
    private const float ArrowCap = 0.2f;
    private const float DashLength = 0.1f;

    /// <summary>The matrix through which all shapes are drawn. See <see cref="TemporaryGizmoMatrix"/>.</summary>
    [PerRun] public static Matrix4x4 GizmoMatrix = Matrix4x4.Identity;

    /// <summary>
    /// The lines of all shapes end up here, and this is where GizmoMatrix is applied to them. Other
    /// methods must pass points that haven't been through it, or it would count twice.
    /// </summary>
    [Conditional(Development)]
    public static void DrawLine(Vector3 start, Vector3 end, Color? colour = null) =>
        Graphics.DrawLine(GizmoMatrix.MultiplyPoint3x4(start), GizmoMatrix.MultiplyPoint3x4(end), colour ?? Color.White);

    [Conditional(Development)]
    public static void DrawLine(Line3 line, Color? colour = null) => DrawLine(line.Start, line.End, colour);

    [Conditional(Development)]
    public static void DrawLine(Line2 line, Color? colour = null) => DrawLine(line.Start, line.End, colour);

    /// <summary>
    /// The length of the direction is the length of the ray: from (1, 0, 0) with direction (0, 3,
    /// 0), it ends at (1, 3, 0).
    /// </summary>
    [Conditional(Development)]
    public static void DrawRay(Vector3 origin, Vector3 direction, Color? colour = null) => DrawLine(origin, origin + direction, colour);

    /// <summary>Converts an object to text, and draws the text at a position.</summary>
    [Conditional(Development)]
    public static void DrawText(Vector3 position, object text, Color? colour = null) =>
        Graphics.DrawText(GizmoMatrix.MultiplyPoint3x4(position), FormattableString.Invariant($"{text}"), colour ?? Color.White);

    [Conditional(Development)]
    public static void DrawDottedLine(Vector3 start, Vector3 end, float dashLength = DashLength, float gapLength = DashLength,
        Color? colour = null)
    {
        var direction = start.To(end).Normalized;
        var length = Vector3.Distance(start, end);
        // Each step covers a dash and a gap, so their sum must be above zero for the loop to
        // advance. The minimum cuts the last dash at the end point: with the default lengths, a
        // line of 0.45 gets dashes at 0 to 0.1, 0.2 to 0.3 and 0.4 to 0.45.
        for (var at = 0f; at < length; at += dashLength + gapLength)
            DrawLine(start + direction * at, start + direction * MathF.Min(at + dashLength, length), colour);
    }

    [Conditional(Development)]
    public static void DrawArrow(Vector3 start, Vector3 end, float capLength = ArrowCap, Vector3? normal = null, Color? colour = null)
    {
        var back = end.To(start).WithMagnitude(capLength);
        // The cap lies in the plane across the normal. From (0, 0, 0) to (1, 0, 0) with the
        // defaults, back is 0.2 long and side 0.1, so the cap lines end at x = 0.8 and y = 0.1 or
        // -0.1. An arrow parallel to the normal gives a zero side, and both cap lines coincide.
        var side = Vector3.Cross(back, normal ?? Vector3.Back) * 0.5f;
        DrawLine(start, end, colour);
        DrawLine(end, end + back + side, colour);
        DrawLine(end, end + back - side, colour);
    }

    [Conditional(Development)]
    public static void DrawArrowRay(Vector3 start, Vector3 direction, float capLength = ArrowCap, Vector3? normal = null,
        Color? colour = null) =>
        DrawArrow(start, start + direction, capLength, normal, colour);

    [Conditional(Development)]
    public static void DrawConvexPolygon(Vector3[] points, Color? colour = null)
    {
        // The wrapped index joins the last point to the first, so callers must not repeat the
        // first point. An empty array draws nothing.
        for (var i = 0; i < points.Length; i++) DrawLine(points[i], points.GetWrapped(i + 1), colour);
    }

    /// <summary>
    /// Without a rotation, the rectangle lies in the plane of the X and Y axes.
    /// </summary>
    [Conditional(Development)]
    public static void DrawRectangle(Vector3 center, Vector2 dimensions, Quaternion? rotation = null, Color? colour = null) =>
        DrawConvexPolygon(CornersOf(center, dimensions, rotation ?? Quaternion.Identity), colour);

    [Conditional(Development)]
    public static void DrawRectangle(Rect rectangle, Color? colour = null) => DrawRectangle(rectangle.Center, rectangle.Size, null, colour);

    [Conditional(Development)]
    public static void DrawSquare(Vector3 center, float width, Quaternion? rotation = null, Color? colour = null) =>
        DrawRectangle(center, new(width, width), rotation, colour);

    [Conditional(Development)]
    public static void DrawCircle(Vector3 center, float radius, Vector3? normal = null, Color? colour = null) =>
        DrawConvexPolygon(PointsOnCircle(center, radius, normal), colour);

    /// <summary>Draws a part of a circle, centred on a direction.</summary>
    [Conditional(Development)]
    public static void DrawCircularArc(Vector3 origin, Vector3 direction, float radius, float angle, Vector3 normal, Color? colour = null)
    {
        var points = PointsOnArc(origin, direction, radius, angle, normal);
        // Starts at 1 and joins each point to the one before it, which leaves the arc open, unlike
        // DrawConvexPolygon.
        for (var i = 1; i < points.Length; i++) DrawLine(points[i - 1], points[i], colour);
    }

    /// <summary>Draws a part of a circle, and the two lines from its ends to the centre.</summary>
    [Conditional(Development)]
    public static void DrawCircularSector(Vector3 origin, Vector3 direction, float radius, float angle, Vector3 normal,
        Color? colour = null) =>
        DrawAnnulusSector(origin, direction, 0, radius, angle, normal, colour);

    /// <summary>Draws a part of a ring: two arcs, and the lines between their ends.</summary>
    [Conditional(Development)]
    public static void DrawAnnulusSector(Vector3 origin, Vector3 direction, float innerRadius, float outerRadius, float angle,
        Vector3 normal, Color? colour = null)
    {
        // For DrawCircularSector the inner radius is 0, so this arc shrinks to the origin and the
        // side lines below start there.
        DrawCircularArc(origin, direction, innerRadius, angle, normal, colour);
        DrawCircularArc(origin, direction, outerRadius, angle, normal, colour);
        // Half the angle to each side matches the ends of PointsOnArc, so these lines meet the
        // arcs.
        foreach (var side in new[] { angle / 2, -angle / 2 })
        {
            var edge = Quaternion.AngleAxis(side, normal) * direction;
            DrawLine(origin + edge.WithMagnitude(innerRadius), origin + edge.WithMagnitude(outerRadius), colour);
        }
    }

    [Conditional(Development)]
    public static void DrawSphere(Vector3 position, float radius, Color? colour = null)
    {
        // Three circles, each across one axis, suggest the sphere.
        foreach (var axis in new[] { Vector3.Right, Vector3.Up, Vector3.Forward }) DrawCircle(position, radius, axis, colour);
    }

    [Conditional(Development)]
    public static void DrawSphere(Sphere3 sphere, Color? colour = null) => DrawSphere(sphere.Center, sphere.Radius, colour);

    [Conditional(Development)]
    public static void DrawCapsule(Capsule3 capsule, Color? colour = null)
    {
        DrawSphere(capsule.StartSphere, colour);
        DrawSphere(capsule.EndSphere, colour);
        // These four directions lie across the forward axis, so the lines follow the sides only if
        // the capsule's rotation turns forward along its length.
        foreach (var side in new[] { Vector3.Right, Vector3.Left, Vector3.Up, Vector3.Down })
        {
            var offset = capsule.Rotation * side * capsule.Radius;
            DrawLine(capsule.InnerStartPoint + offset, capsule.InnerEndPoint + offset, colour);
        }
    }

    [Conditional(Development)]
    public static void DrawCapsule(Vector3 start, Vector3 end, float radius, Color? colour = null) =>
        DrawCapsule(new Capsule3(start, end, radius), colour);

    /// <summary>
    /// DrawEdges depends on the order of the corners, so GetCorners must return one face and then
    /// the opposite one, both in matching order.
    /// </summary>
    [Conditional(Development)]
    public static void DrawBox(Box3 box, Color? colour = null) => DrawEdges(box.GetCorners(), colour);

    [Conditional(Development)]
    public static void DrawBox(Vector3 center, Vector3 dimensions, Quaternion rotation, Color? colour = null) =>
        DrawBox(new Box3(center, rotation, dimensions), colour);

    /// <summary>
    /// Both faces are listed in the same order around, so that each near corner is four places
    /// before its far partner, as DrawEdges needs.
    /// </summary>
    [Conditional(Development)]
    public static void DrawFrustum(Frustum frustum, Color? colour = null) => DrawEdges(
        [
            frustum.NearTopLeftCorner, frustum.NearTopRightCorner, frustum.NearBottomRightCorner, frustum.NearBottomLeftCorner,
            frustum.FarTopLeftCorner, frustum.FarTopRightCorner, frustum.FarBottomRightCorner, frustum.FarBottomLeftCorner,
        ], colour);

    /// <summary>Draws the curve, and the lines to its control points if they have a colour.</summary>
    [Conditional(Development)]
    public static void DrawBezierCurve(BezierCurve curve, Color? colour = null, Color? controlColour = null)
    {
        // Line i runs from i / 32 to (i + 1) / 32 of the curve, so the last one, with i = 31, ends
        // exactly at 1.
        for (var i = 0; i < CircleSides; i++)
            DrawLine(curve.GetPosition((float)i / CircleSides), curve.GetPosition((i + 1f) / CircleSides), colour);
        if (controlColour is null) return;
        DrawLine(curve.StartPoint, curve.StartControlPoint, controlColour);
        DrawLine(curve.EndPoint, curve.EndControlPoint, controlColour);
    }

    /// <summary>
    /// The order of the points differs from that of the constructor: here both ends come first,
    /// there each end is followed by its control point.
    /// </summary>
    [Conditional(Development)]
    public static void DrawBezierCurve(Vector3 start, Vector3 end, Vector3 startControlPoint, Vector3 endControlPoint,
        Color? colour = null, Color? controlColour = null) =>
        DrawBezierCurve(new BezierCurve(start, startControlPoint, end, endControlPoint), colour, controlColour);

    [Conditional(Development)]
    public static void DrawMesh(Mesh mesh, Vector3 position, Quaternion rotation, Vector3 scale, Color? colour = null)
    {
        var matrix = Matrix4x4.TRS(position, rotation, scale);
        // Moves each vertex once, since several triangles may share it. GizmoMatrix is applied
        // afterwards, in DrawLine.
        var points = mesh.Vertices.SelectArray(vertex => matrix.MultiplyPoint3x4(vertex));
        // Triangles holds indices into the vertices, three for each triangle. An edge that two
        // triangles share is drawn twice.
        foreach (var triangle in mesh.Triangles.Chunk(3)) DrawConvexPolygon(triangle.SelectArray(corner => points[corner]), colour);
    }

    private static Vector3[] CornersOf(Vector3 center, Vector2 dimensions, Quaternion rotation)
    {
        var (right, up) = (rotation * Vector3.Right * (dimensions.X / 2), rotation * Vector3.Up * (dimensions.Y / 2));
        // The order goes around the outline, because DrawConvexPolygon joins neighbours; another
        // order could draw diagonals. Unrotated around zero, a size of 4 by 2 gives (-2, -1), (-2,
        // 1), (2, 1) and (2, -1).
        return [center - right - up, center - right + up, center + right + up, center + right - up];
    }

    /// <summary>
    /// The last point is at 348.75 degrees, not 360, because DrawConvexPolygon closes the circle
    /// itself.
    /// </summary>
    private static Vector3[] PointsOnCircle(Vector3 center, float radius, Vector3? normal) => Enumerable.Range(0, CircleSides)
        .SelectArray(i => MathUtils.GetPointOnCircle(center, radius, normal ?? Vector3.Forward, i * 360f / CircleSides));

    /// <summary>
    /// One point more than there are sides, as an open arc needs both ends. The angle is in degrees
    /// and centred on the direction: for 90, the points run from -45 at i = 0 through 0 at i = 16
    /// to 45 at i = 32.
    /// </summary>
    private static Vector3[] PointsOnArc(Vector3 origin, Vector3 direction, float radius, float angle, Vector3 normal) =>
        Enumerable.Range(0, CircleSides + 1).SelectArray(i =>
            origin + Quaternion.AngleAxis(angle * ((float)i / CircleSides - 0.5f), normal) * direction.WithMagnitude(radius));

    /// <summary>
    /// Draws the edges of a box or frustum. The first four corners are one of its faces, and the other four the opposite face.
    /// </summary>
    private static void DrawEdges(Vector3[] corners, Color? colour)
    {
        DrawConvexPolygon(corners[..4], colour);
        DrawConvexPolygon(corners[4..], colour);
        // Joins each corner to its partner on the opposite face. With four edges on each face,
        // that makes twelve.
        for (var i = 0; i < 4; i++) DrawLine(corners[i], corners[i + 4], colour);
    }
}

/// <summary>Applies a matrix to all shapes of <see cref="DebugUtils"/> until this object is disposed.</summary>
public sealed class TemporaryGizmoMatrix : IDisposable
{
    /// <summary>
    /// This initializer runs before the body of the constructor, so it saves the matrix that was in
    /// force before the new one is set.
    /// </summary>
    private readonly Matrix4x4 _originalMatrix = DebugUtils.GizmoMatrix;

    /// <summary>
    /// Replaces the current matrix and doesn't combine with it. To nest transforms, pass the
    /// product.
    /// </summary>
    public TemporaryGizmoMatrix(Matrix4x4 matrix) => DebugUtils.GizmoMatrix = matrix;

    /// <summary>
    /// Nested objects must be disposed in reverse order, as using blocks do, or a matrix that
    /// should have ended comes back.
    /// </summary>
    public void Dispose() => DebugUtils.GizmoMatrix = _originalMatrix;
}
