namespace CornerOffice.Engine;

/// <summary>Where the points of a flat element land in the picture.</summary>
internal readonly struct DrawSpace
{
    private readonly Vector4 _origin;
    private readonly Vector4 _right;
    private readonly Vector4 _up;

    public DrawSpace(RectTransform element, in Matrix4x4 worldToClip)
    {
        var matrix = worldToClip * element.LocalToWorldMatrix;
        (_right, _up, _origin) = (matrix.Column0, matrix.Column1, matrix.Column3);
        var toPixels = new Vector2(Screen.Width, Screen.Height) / (2 * _origin.W);
        PixelsPerUnit = new Vector2(_up.X * toPixels.X, _up.Y * toPixels.Y).Magnitude;
        IsUpright = Points(_right.X, _right.Y, _right.W) && Points(_up.Y, _up.X, _up.W);
    }

    private DrawSpace(Vector4 origin, Vector4 right, Vector4 up) => (_origin, _right, _up, PixelsPerUnit, IsUpright) = (origin, right, up, 1, true);

    public float PixelsPerUnit { get; }

    /// <summary>Neither turned nor seen from the side, so that its edges can follow those of the pixels.</summary>
    public bool IsUpright { get; }

    /// <summary>Behind the camera, or shrunk to nothing.</summary>
    public bool IsHidden => _origin.W <= 0 || PixelsPerUnit < 0.001f;

    public Vector4 ToClip(Vector2 point) => _origin + _right * point.X + _up * point.Y;

    /// <summary>In pixels from the lower left corner of the picture.</summary>
    public Vector2 ToPixels(Vector2 point)
    {
        var clip = ToClip(point);
        return new((clip.X / clip.W + 1) / 2 * Screen.Width, (clip.Y / clip.W + 1) / 2 * Screen.Height);
    }

    /// <summary>The picture's own pixels, as far away as this element.</summary>
    public DrawSpace Pixels
    {
        get
        {
            var w = _origin.W;
            return new(new(-w, -w, _origin.Z, w), new(2 * w / Screen.Width, 0, 0, 0), new(0, 2 * w / Screen.Height, 0, 0));
        }
    }

    private static bool Points(float along, float across, float away) =>
        MathF.Abs(across) + MathF.Abs(away) < along * 0.0001f;
}
