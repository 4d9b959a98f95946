namespace CornerOffice.Engine;

/// <summary>A line that begins at <see cref="Origin"/> and goes on for ever. The length of <see cref="Direction"/> is always 1.</summary>
public struct Ray(Vector3 origin, Vector3 direction)
{
    private Vector3 _direction = direction.Normalized;

    public Vector3 Origin = origin;
    public Vector3 Direction { readonly get => _direction; set => _direction = value.Normalized; }

    public readonly Vector3 GetPoint(float distance) => Origin + _direction * distance;
    public override readonly string ToString() => $"{Origin} → {_direction}";
}

public struct Ray2D(Vector2 origin, Vector2 direction)
{
    private Vector2 _direction = direction.Normalized;

    public Vector2 Origin = origin;
    public Vector2 Direction { readonly get => _direction; set => _direction = value.Normalized; }

    public readonly Vector2 GetPoint(float distance) => Origin + _direction * distance;
}
