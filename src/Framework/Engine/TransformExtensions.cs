namespace CornerOffice.Framework;

/// <summary>Moves, scales and searches objects.</summary>
public static class TransformExtensions
{
    /// <summary>Sets the local position and rotation to zero, and the local scale to one.</summary>
    public static void Reset(this Transform transform)
    {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    public static void AddX(this Transform transform, float amount) => transform.Position = transform.Position.PlusX(amount);
    public static void AddY(this Transform transform, float amount) => transform.Position = transform.Position.PlusY(amount);
    public static void AddZ(this Transform transform, float amount) => transform.Position = transform.Position.PlusZ(amount);
    public static void SetX(this Transform transform, float value) => transform.Position = transform.Position.WithX(value);
    public static void SetY(this Transform transform, float value) => transform.Position = transform.Position.WithY(value);
    public static void SetZ(this Transform transform, float value) => transform.Position = transform.Position.WithZ(value);
    public static void SetLocalX(this Transform transform, float value) => transform.LocalPosition = transform.LocalPosition.WithX(value);
    public static void SetLocalY(this Transform transform, float value) => transform.LocalPosition = transform.LocalPosition.WithY(value);
    public static void SetLocalZ(this Transform transform, float value) => transform.LocalPosition = transform.LocalPosition.WithZ(value);
    public static void SetScale(this Transform transform, float value) => transform.LocalScale = new(value, value, value);
    public static void SetScaleX(this Transform transform, float value) => transform.LocalScale = transform.LocalScale.WithX(value);
    public static void SetScaleY(this Transform transform, float value) => transform.LocalScale = transform.LocalScale.WithY(value);
    public static void SetScaleZ(this Transform transform, float value) => transform.LocalScale = transform.LocalScale.WithZ(value);

    /// <summary>Moves and rotates an object. Its children can keep their positions and rotations in the world.</summary>
    public static void SetPositionAndRotation(this Transform transform, Vector3 position, Quaternion rotation, bool dontChangeChildren)
    {
        var places = dontChangeChildren ? transform.Children.SelectArray(child => (child, child.Position, child.Rotation)) : [];
        transform.SetPositionAndRotation(position, rotation);
        foreach (var (child, before, turnedBefore) in places) child.SetPositionAndRotation(before, turnedBefore);
    }

    public static void SetTRS(this Transform transform, Matrix4x4 matrix)
    {
        transform.SetPositionAndRotation(matrix.GetTranslation(), matrix.GetRotation());
        transform.LocalScale = matrix.GetScale();
    }

    public static Matrix4x4 GetTRSMatrix(this Transform transform) => transform.LocalToWorldMatrix;

    /// <summary>Returns the matrix of the object's local position, rotation and scale.</summary>
    public static Matrix4x4 GetLocalTRSMatrix(this Transform transform) =>
        Matrix4x4.TRS(transform.LocalPosition, transform.LocalRotation, transform.LocalScale);

    /// <summary>Returns the number of ancestors of the object.</summary>
    public static int GetDepth(this Transform transform) => transform.Parent == null ? 0 : transform.Parent.GetDepth() + 1;

    public static bool IsUniformlyScaled(this Transform transform, float tolerance = float.Epsilon)
    {
        var scale = transform.LossyScale;
        return MathF.Abs(scale.X - scale.Y) < tolerance && MathF.Abs(scale.X - scale.Z) < tolerance;
    }

    /// <summary>
    /// Returns the nearest object with the same scale on all axes, beginning with the object itself. Null if there is none.
    /// </summary>
    public static Transform? GetFirstUniformlyScaledParent(this Transform transform, float tolerance = float.Epsilon)
    {
        var at = transform;
        while (at != null && !at.IsUniformlyScaled(tolerance)) at = at.Parent;
        return at;
    }

    public static void DestroyChildren(this Transform transform)
    {
        foreach (var child in transform.Children) EngineObject.Destroy(child.GameObject);
    }

    /// <summary>
    /// Returns the object with the given name, or null. The object itself comes first, then its children, then what is below each of
    /// them.
    /// </summary>
    public static Transform? FindInChildren(this Transform transform, string name)
    {
        if (transform.Name == name) return transform;
        foreach (var child in transform.Children)
            if (child.Name == name) return child;
        foreach (var child in transform.Children)
            if (child.FindInChildren(name) is { } found) return found;
        return null;
    }
}
