namespace CornerOffice.Framework;

/// <summary>A box with any rotation. In its own space it reaches from -1 to 1 on each axis.</summary>
public struct Box3(Vector3 center, Quaternion rotation, Vector3 dimensions)
{
    /// <summary>How far rounding may move a point off the face on which it lies.</summary>
    private const float Rounding = 0.0005f;

    private static readonly Vector3[] _localCorners =
    [
        new(-1, -1, 1), new(1, -1, 1), new(1, -1, -1), new(-1, -1, -1),
        new(-1, 1, 1), new(1, 1, 1), new(1, 1, -1), new(-1, 1, -1),
    ];

    [Authored] private Vector3 _center = center;
    [Authored] private Quaternion _rotation = rotation;
    [Authored] private Vector3 _dimensions = dimensions;

    public Box3(Vector3 center, Vector3 dimensions) : this(center, Quaternion.Identity, dimensions) { }

    /// <summary>Creates the box into which a matrix transforms a cube that reaches from -1 to 1 on each axis.</summary>
    public Box3(Matrix4x4 matrix) : this(matrix.GetTranslation(), matrix.GetRotation(), matrix.GetScale() * 2) { }

    /// <summary>Creates the box into which an object's transform turns a cube of one unit.</summary>
    public Box3(Transform transform) : this(transform.Position, transform.Rotation, transform.LossyScale) { }

    public Box3(Bounds bounds) : this(bounds.Center, bounds.Size) { }

    public Box3(BoxCollider boxCollider) : this(boxCollider.Transform.TransformPoint(boxCollider.Center), boxCollider.Transform.Rotation,
        boxCollider.Transform.LossyScale.Abs().MultiplyComponentWise(boxCollider.Size)) { }

    public Vector3 Center { readonly get => _center; set => _center = value; }
    public Quaternion Rotation { readonly get => _rotation; set => _rotation = value; }

    /// <summary>The lengths of its edges.</summary>
    public Vector3 Dimensions { readonly get => _dimensions; set => _dimensions = value; }

    /// <summary>Half of the lengths of its edges.</summary>
    public Vector3 Extents { readonly get => _dimensions * 0.5f; set => _dimensions = value * 2; }

    public readonly float Volume => _dimensions.X * _dimensions.Y * _dimensions.Z;
    public readonly Matrix4x4 AsMatrix => Matrix4x4.TRS(_center, _rotation, Extents);

    public readonly Vector3 ForwardFacePosition => TransformPoint(Vector3.Forward);
    public readonly Vector3 BackFacePosition => TransformPoint(Vector3.Back);
    public readonly Vector3 LeftFacePosition => TransformPoint(Vector3.Left);
    public readonly Vector3 RightFacePosition => TransformPoint(Vector3.Right);
    public readonly Vector3 TopFacePosition => TransformPoint(Vector3.Up);
    public readonly Vector3 BottomFacePosition => TransformPoint(Vector3.Down);

    public readonly Vector3 ForwardDirection => _rotation.GetForwardVector();
    public readonly Vector3 BackDirection => _rotation.GetBackVector();
    public readonly Vector3 LeftDirection => _rotation.GetLeftVector();
    public readonly Vector3 RightDirection => _rotation.GetRightVector();
    public readonly Vector3 UpDirection => _rotation.GetUpVector();
    public readonly Vector3 DownDirection => _rotation.GetDownVector();

    /// <summary>Returns the lower four corners, then the upper four. Both rows begin at the forward left corner.</summary>
    public readonly Vector3[] GetCorners()
    {
        var matrix = AsMatrix;
        return _localCorners.SelectArray(corner => matrix.MultiplyPoint3x4(corner));
    }

    /// <summary>Turns a point of the box's own space, where the box reaches from -1 to 1, into a point of the world.</summary>
    public readonly Vector3 TransformPoint(Vector3 localPoint) => AsMatrix.MultiplyPoint3x4(localPoint);

    /// <summary>Turns a point of the world into a point of the box's own space. For a flat box, the result is always zero.</summary>
    public readonly Vector3 InverseTransformPoint(Vector3 point) => AsMatrix.Inverse.MultiplyPoint3x4(point);

    public readonly bool ContainsPoint(Vector3 point) => point.SquareMagnitude(ClosestPoint(point)) <= Rounding * Rounding;

    /// <summary>Returns the point on or in the box that is nearest to another point.</summary>
    public readonly Vector3 ClosestPoint(Vector3 point)
    {
        var local = Quaternion.Inverse(_rotation) * (point - _center);
        var reach = Extents.Abs();
        return _center + _rotation * local.Clamp(-reach, reach);
    }

    /// <summary>
    /// Turns a new box, which is all zeros, into a cube of one unit. Meant to be called before a box is written, but the game never calls
    /// it.
    /// </summary>
    public void OnBeforeSerialize()
    {
        if (_rotation.IsValid()) return;
        if (_dimensions == Vector3.Zero) _dimensions = Vector3.One;
        _rotation = Quaternion.Identity;
    }

    /// <summary>Does nothing: a box needs no work after it was read.</summary>
    public readonly void OnAfterDeserialize() { }
}

public static partial class RandomUtils
{
    public static Vector3 InsideBox(Box3 box) =>
        box.TransformPoint(new(Random.Range(-1f, 1f), Random.Range(-1f, 1f), Random.Range(-1f, 1f)));
}
