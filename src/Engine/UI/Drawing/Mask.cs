namespace CornerOffice.Engine;

/// <summary>Shows its element's children only inside its rectangle, or only outside of it.</summary>
public sealed class Mask : UIComponent, IMask
{
    [Authored] private float _corner;
    [Authored] private float _softness;
    [Authored] private bool _hole;

    /// <summary>The radius of the mask's corners. Half the mask's size makes it round.</summary>
    public float Corner { get => _corner; set => _corner = value; }

    /// <summary>The width of the faded edge, measured inward.</summary>
    public float Softness { get => _softness; set => _softness = value; }

    /// <summary>Whether the elements are shown outside of the rectangle, instead of inside.</summary>
    public bool IsHole { get => _hole; set => _hole = value; }

    void IMask.Apply(UIBatch batch, in DrawSpace space) => Apply(batch, space, RectTransform.Rect, _corner, _softness, _hole);

    bool IMask.LetsThrough(Vector2 point) => RectTransform.Rect.Contains(point) != _hole;

    internal static void Apply(UIBatch batch, in DrawSpace space, Rect rect, float corner = 0, float softness = 0, bool isHole = false)
    {
        // Solves pixel = middle + right * x + up * y for x and y.
        var middle = space.ToPixels(rect.Center);
        var right = space.ToPixels(rect.Center + Vector2.Right) - middle;
        var up = space.ToPixels(rect.Center + Vector2.Up) - middle;
        var area = right.X * up.Y - right.Y * up.X;
        if (area == 0) return;
        var half = rect.Size / 2;
        batch.AddMask(new()
        {
            Origin = middle,
            Right = new Vector2(up.Y, -up.X) / area,
            Up = new Vector2(-right.Y, right.X) / area,
            HalfSize = half,
            Corner = MathF.Min(corner, MathF.Min(half.X, half.Y)),
            Softness = MathF.Max(softness, 1 / space.PixelsPerUnit),
            IsHole = isHole ? 1 : 0,
        });
    }
}
