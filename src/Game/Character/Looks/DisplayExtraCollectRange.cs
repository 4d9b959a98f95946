/*
 * Draws a circle of radius 1 once, then scales, places and colours it after each frame's movement.
 * OnBegin lets the level decide through ResetForLevel whether the ring is on. In OnLateFrame,
 * Follow must run first, because it sets the range and the glow from which the scale and the
 * colour are then found.
 */
namespace CornerOffice.Character;

/// <summary>
/// The ring around a hero that shows from how far away the hero picks up experience, in levels that are seen from above. It is bright while
/// this distance is extended, and fades while the distance shrinks.
/// </summary>
public sealed class DisplayExtraCollectRange : Behaviour
{
    private const int Corners = 64;
    private const float HeightAboveFloor = 0.07f;
    private const float ShrinkPerSecond = 0.95f;

    [Authored] private Color _ringColor = Color.White;

    private LineRenderer _ring = null!;
    private CharacterMovement _character = null!;
    private float _baseRange;
    private float _extraRange;
    private float _glow;
    private float _shownGlow;

    protected override void OnCreate()
    {
        _ring = RequireComponent<LineRenderer>();
        _character = GetComponentInParent<CharacterMovement>()!;
        _ring.PositionCount = Corners;
        for (var i = 0; i < Corners; i++)
        {
            // Spreads the corners evenly over a full turn in the floor plane; corner 16 of 64, for
            // example, lies at (0, 0, 1).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Corners);
            _ring.SetPosition(i, new(cos, 0, sin));
        }
    }

    protected override void OnBegin() => ResetForLevel();

    protected override void OnLateFrame()
    {
        Follow(_character.ExtraCollectRange);
        // Set in world space, so that the ring stays flat when the character turns or tilts.
        Transform.Rotation = Quaternion.Identity;
        Transform.Position = _character.Position.WithY(HeightAboveFloor);
        Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, Vector3.One * (_baseRange + _extraRange), 6 * Time.Delta);
        _ring.StartColor = _ring.EndColor = FindColor();
        _extraRange = MathF.Max(0, _extraRange - ShrinkPerSecond * Time.Delta);
    }

    /// <summary>Shows the ring only in levels that want it.</summary>
    public void ResetForLevel()
    {
        if (LevelManager.Level is { displayXZCollectionRange: true }) Reset();
        else Disable();
    }

    public void Reset()
    {
        _baseRange = _character.BaseCollectRange;
        _extraRange = _glow = _shownGlow = 0;
        Enabled = _ring.Enabled = true;
    }

    public void Disable() => Enabled = _ring.Enabled = false;

    private void Follow(float extraRange)
    {
        // _extraRange shrinks by 0.95 per second, so a range that holds steady at 2 exceeds it
        // again on the next frame and keeps the glow at 1.3. Once the range drops faster than
        // that, the glow runs out in about 1.3 seconds.
        if (extraRange > MathF.Max(_extraRange, 0.1f)) (_extraRange, _glow) = (extraRange, 1.3f);
        else if (_glow > 0) _glow -= Time.Delta;
        _shownGlow = Mathf.Lerp(_shownGlow, _glow, 2 * Time.Delta);
    }

    private Color FindColor()
    {
        // Starts from the colour of the last frame, so a dead character's ring fades out
        // gradually.
        if (!_character.Health.IsAlive) return Color.Lerp(_ring.StartColor, _ringColor.WithAlpha(0), 2 * Time.Delta);
        return CameraWhiteOut.HasInstance && CameraWhiteOut.Instance.IsActive
            ? Color.Black.WithAlpha(_shownGlow * 0.33f + 0.12f)
            : _ringColor.WithAlpha(_shownGlow * 0.5f + 0.07f);
    }
}
