namespace CornerOffice.Weapons;

/// <summary>Running dashes from a gun to the first thing in its way.</summary>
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

    protected override void OnCreate()
    {
        _line = RequireComponent<LineRenderer>();
        _line.PositionCount = 2;
        _lineMaterial = _line.Material;
    }

    public void FaceTowards(Vector3 origin, Vector3 direction)
    {
        _scrollAmount += _scrollSpeed * Time.Delta;
        _lineMaterial.TextureOffset = new(_scrollAmount, 0);
        direction = direction.Normalized;

        // Seen from the side the shot will fly in the lane, although the hand is beside it.
        if (!LevelManager.MovingOnXZ) origin = origin.WithZ(0);
        var hasHit = Physics.SphereCast(origin + direction * 0.12f, 0.1f, direction, out var hit, Range, Obstacles);
        _line.SetPosition(0, origin);
        _line.SetPosition(1, hasHit ? hit.Point : origin + direction * LengthIntoNothing);
        _lineMaterial.TextureScale = new(hasHit ? hit.Distance * DashesPerUnit : Range, 1);
    }
}
