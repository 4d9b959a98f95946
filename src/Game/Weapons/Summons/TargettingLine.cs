namespace CornerOffice.Weapons;

/// <summary>A moving dashed line from a gun to the first thing in its way.</summary>
public sealed class TargettingLine : Behaviour
{
    private const float DashesPerUnit = 4;
    private const float Range = 100;
    private const float LengthIntoNothing = 400;
    private const int Obstacles = LayerMasks.Solid | LayerMasks.Characters;

    [Authored] private float _scrollSpeed = 3;

    private LineRenderer _line = null!;
    private Material _lineMaterial = null!;
    private float _scrollAmount;
    private Transform? _firePoint;
    private float _barrelLength;

    // The directions in the last two physics steps. In each frame, the line points in a direction between these two.
    private Vector3 _directionBefore;
    private Vector3 _direction;

    protected override void OnCreate()
    {
        _line = RequireComponent<LineRenderer>();
        _line.PositionCount = 2;
        _lineMaterial = _line.Material;
    }

    protected override void OnLateFrame()
    {
        _scrollAmount += _scrollSpeed * Time.Delta;
        _lineMaterial.TextureOffset = new(_scrollAmount, 0);
        if (_firePoint != null) DrawFrom(_firePoint.Position, Vector3.Slerp(_directionBefore, _direction, Time.StepFraction));
    }

    /// <summary>
    /// Points the line in a direction. Call this in each physics step. The line can be seen only from the end of the barrel on, which is
    /// <paramref name="barrelLength"/> away from the fire point.
    /// </summary>
    public void FaceTowards(Transform firePoint, Vector3 direction, float barrelLength = 0)
    {
        _directionBefore = _firePoint == null ? direction.Normalized : _direction;
        (_firePoint, _direction, _barrelLength) = (firePoint, direction.Normalized, barrelLength);
    }

    private void DrawFrom(Vector3 origin, Vector3 direction)
    {
        // In levels that are seen from the side, the shot will fly in the plane of the fight, although the hand is beside it.
        if (!LevelManager.MovingOnXZ) origin = origin.WithZ(0);
        var hasHit = Physics.SphereCast(origin + direction * 0.12f, 0.1f, direction, out var hit, Range, Obstacles);
        var end = hasHit ? hit.SeenPoint : origin + direction * LengthIntoNothing;
        var start = origin + direction * MathF.Min(_barrelLength, Vector3.Distance(origin, end));
        _line.SetPosition(0, start);
        _line.SetPosition(1, end);
        // If nothing is in the way, the dashes are much longer.
        _lineMaterial.TextureScale = new(hasHit ? Vector3.Distance(start, end) * DashesPerUnit : Range, 1);
    }
}
