namespace CornerOffice.Engine;

/// <summary>Converts positions on a flat element to positions in the picture.</summary>
internal readonly struct DrawSpace
{
    private readonly Vector4 _origin;
    private readonly Vector4 _right;
    private readonly Vector4 _up;
    private readonly Vector2 _picture;

    /// <summary>
    /// Creates the space for a picture of this size in pixels. The matrix leads from the element's own space to -1 to 1 on all axes.
    /// </summary>
    public DrawSpace(in Matrix4x4 toClip, Vector2 picture)
    {
        _picture = picture;
        (_right, _up, _origin) = (toClip.Column0, toClip.Column1, toClip.Column3);
        var toPixels = picture / (2 * _origin.W);
        PixelsPerUnit = new Vector2(_up.X * toPixels.X, _up.Y * toPixels.Y).Magnitude;
        IsUpright = Points(_right.X, _right.Y, _right.W) && Points(_up.Y, _up.X, _up.W);
    }

    private DrawSpace(Vector4 origin, Vector4 right, Vector4 up, Vector2 picture) =>
        (_origin, _right, _up, _picture, PixelsPerUnit, IsUpright) = (origin, right, up, picture, 1, true);

    public float PixelsPerUnit { get; }

    /// <summary>Whether the element is neither rotated nor seen from the side, so that its edges can follow those of the pixels.</summary>
    public bool IsUpright { get; }

    /// <summary>Whether the element is behind the camera, or too small to be seen.</summary>
    public bool IsHidden => _origin.W <= 0 || PixelsPerUnit < 0.001f;

    public Vector4 ToClip(Vector2 point) => _origin + _right * point.X + _up * point.Y;

    /// <summary>Returns a position in pixels from the lower left corner of the picture.</summary>
    public Vector2 ToPixels(Vector2 point)
    {
        var clip = ToClip(point);
        return new((clip.X / clip.W + 1) / 2 * _picture.X, (clip.Y / clip.W + 1) / 2 * _picture.Y);
    }

    /// <summary>A space whose units are the picture's pixels, at the same depth as this element.</summary>
    public DrawSpace Pixels
    {
        get
        {
            var w = _origin.W;
            return new(new(-w, -w, _origin.Z, w), new(2 * w / _picture.X, 0, 0, 0), new(0, 2 * w / _picture.Y, 0, 0), _picture);
        }
    }

    private static bool Points(float along, float across, float away) =>
        MathF.Abs(across) + MathF.Abs(away) < along * 0.0001f;
}
