namespace CornerOffice.Character;

/// <summary>Remembers when a limb last touched a floor or a wall, and where.</summary>
public sealed class GroundTouchTracker : Behaviour
{
    private const float MinFloorNormalY = 0.5f;
    private const float MinWallNormalX = 0.7f;

    /// <summary>Whether only the ground counts, and not other characters or loose things.</summary>
    [Authored] private bool _onlyTrackGround;

    private CharacterMovement _character = null!;
    private float _lastGroundTouchTime;
    private float _lastFloorTime;
    private float _lastWallTime;

    public Vector3 LastTouchPosition { get; private set; }
    public Vector3 LastTouchedPosition => LastTouchPosition;

    protected override void OnCreate() => _character = RequireComponentInParent<CharacterMovement>();

    protected override void OnContactBegin(Contact contact) => Note(contact);
    protected override void OnContactStay(Contact contact) => Note(contact);

    public void SetOnlyTrackingGround(bool onlyGround) => _onlyTrackGround = onlyGround;

    public bool HasTouchedGroundMoreRecentlyThan(float time) => time <= _lastGroundTouchTime;
    public bool HasTouchedHorizontalSurfaceMoreRecentlyThan(float time) => time <= _lastFloorTime;
    public bool HasTouchedHorizontalSurfaceRecently(float seconds) => Time.Now - _lastFloorTime < seconds;
    public bool HasTouchedVericalSurfaceMoreRecentlyThan(float time) => time <= _lastWallTime;
    public bool HasTouchedVericalSurfaceRecently(float seconds) => Time.Now - _lastWallTime < seconds;

    private void Note(Contact contact)
    {
        if (contact.Points.Count == 0 || !Counts(contact.GameObject)) return;

        var point = contact.Points[0];
        (LastTouchPosition, _lastGroundTouchTime) = (point.Point, Time.Now);
        if (point.Normal.Y > MinFloorNormalY) _lastFloorTime = Time.Now;
        if (MathF.Abs(point.Normal.X) > MinWallNormalX) _lastWallTime = Time.Now;
    }

    private bool Counts(GameObject other)
    {
        if (_onlyTrackGround) return other.Layer is LayerNumbers.Ground or LayerNumbers.OneWayPlatform;
        return other.GetComponentInParent<CharacterMovement>() != _character;
    }
}
