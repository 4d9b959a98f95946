namespace CornerOffice.Engine;

/// <summary>
/// The space in which shadows are drawn: what the camera sees near its <see cref="Camera.PlayDistance"/>, and what is between that and
/// the light.
/// </summary>
internal readonly struct ShadowBox
{
    /// <summary>Where the space begins and ends in front of the camera, in multiples of <see cref="Camera.PlayDistance"/>.</summary>
    private const float Nearest = 0.6f, Farthest = 1.7f;

    /// <summary>How many units toward the light an object may be and still cast its shadow into the space.</summary>
    private const float Before = 30;

    /// <summary>The width of the smallest shadow map, in texels. The widths of the others are multiples of it.</summary>
    private const int CoarsestMap = 512;

    private readonly Vector3 _center;
    private readonly Vector3 _direction;
    private readonly float _radius;

    public ShadowBox(Camera camera, Vector3 direction)
    {
        if (direction == Vector3.Zero)
        {
            // Without a sun there are no shadows.
            (_radius, Projection) = (-1, Matrix4x4.Identity);
            return;
        }
        var near = camera.ViewportToWorldPoint(new(0.5f, 0.5f, camera.PlayDistance * Nearest));
        var far = camera.ViewportToWorldPoint(new(0.5f, 0.5f, camera.PlayDistance * Farthest));
        var corner = camera.ViewportToWorldPoint(new(1, 1, camera.PlayDistance * Farthest));
        _direction = direction;
        _radius = Vector3.Distance((near + far) / 2, corner);

        // The space moves by whole texels only, so that the edges of shadows don't flicker when the camera moves.
        var turn = Quaternion.LookRotation(direction);
        var local = Quaternion.Inverse(turn) * ((near + far) / 2);
        var texel = _radius * 2 / CoarsestMap;
        local.X = MathF.Floor(local.X / texel) * texel;
        local.Y = MathF.Floor(local.Y / texel) * texel;
        _center = turn * local;

        var view = Matrix4x4.TRS(_center - direction * (_radius + Before), turn, Vector3.One).Inverse;
        Projection = Projections.Orthographic(_radius, _radius, 0, _radius * 2 + Before) * view;
    }

    public Matrix4x4 Projection { get; }

    /// <summary>Whether the shadow of a sphere can fall into the space.</summary>
    public bool Reaches(Vector3 center, float radius)
    {
        var way = center - _center;
        var along = Vector3.Dot(way, _direction);
        return along < _radius + radius && along > -_radius - Before && (way - _direction * along).Magnitude < _radius + radius;
    }
}
