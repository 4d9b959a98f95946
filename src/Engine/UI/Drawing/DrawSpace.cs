namespace CornerOffice.Engine;

/// <summary>Converts positions on a UI element to positions in the picture that is drawn.</summary>
internal readonly struct DrawSpace
{
    private readonly Vector4 _origin;
    private readonly Vector4 _right;
    private readonly Vector4 _up;
    private readonly Vector2 _pictureSize;

    /// <summary>
    /// Creates the space for a picture of this size in pixels. The matrix leads from the element's own space to clip space.
    /// </summary>
    public DrawSpace(in Matrix4x4 toClip, Vector2 pictureSize)
    {
        _pictureSize = pictureSize;
        _right = toClip.Column0;
        _up = toClip.Column1;
        _origin = toClip.Column3;
        var toPixels = pictureSize / (2 * _origin.W);
        PixelsPerUnit = new Vector2(_up.X * toPixels.X, _up.Y * toPixels.Y).Magnitude;
        IsUpright = Points(_right.X, _right.Y, _right.W) && Points(_up.Y, _up.X, _up.W);
    }

    private DrawSpace(Vector4 origin, Vector4 right, Vector4 up, Vector2 pictureSize)
    {
        _origin = origin;
        _right = right;
        _up = up;
        _pictureSize = pictureSize;
        PixelsPerUnit = 1;
        IsUpright = true;
    }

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
        return new((clip.X / clip.W + 1) / 2 * _pictureSize.X, (clip.Y / clip.W + 1) / 2 * _pictureSize.Y);
    }

    /// <summary>A space whose units are the picture's pixels, at the same depth as this element.</summary>
    public DrawSpace Pixels
    {
        get
        {
            var w = _origin.W;
            return new(new(-w, -w, _origin.Z, w), new(2 * w / _pictureSize.X, 0, 0, 0), new(0, 2 * w / _pictureSize.Y, 0, 0), _pictureSize);
        }
    }

    private static bool Points(float along, float across, float away) =>
        MathF.Abs(across) + MathF.Abs(away) < along * 0.0001f;
}
