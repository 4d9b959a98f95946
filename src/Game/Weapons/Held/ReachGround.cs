namespace CornerOffice.Weapons;

/// <summary>
/// On whoever winds up a heavy blow: the floor that it will reach. A blow may go through several states, and each holds a weapon with
/// a light of its own, but the lunge at its end takes the light no further. Only whoever turns round takes it along.
/// </summary>
public sealed class ReachGround : Behaviour
{
    /// <summary>The highest that a wielder rises for a blow.</summary>
    private const float LongestDropToFloor = 8;

    /// <summary>Whoever came running has turned and stands by then.</summary>
    private const float SecondsToStand = 0.3f;

    private const float SecondsBetweenBlows = 0.1f;

    private float _beganAt;
    private float _litAt = float.NegativeInfinity;

    public Vector3 Place { get; private set; }
    public Quaternion Direction { get; private set; }

    public void Light(CharacterMovement wielder, bool follows)
    {
        if (Time.Now - _litAt > SecondsBetweenBlows) _beganAt = Time.Now;
        _litAt = Time.Now;
        var hasTurned = Vector3.Dot(wielder.Forward, Direction * Vector3.Forward) < 0;
        if (!follows && !hasTurned && Time.Now - _beganAt > SecondsToStand) return;
        if (Physics.Raycast(wielder.Position, Vector3.Down, out var floor, LongestDropToFloor, LayerMasks.Footing))
            (Place, Direction) = (floor.Point, Quaternion.LookRotation(wielder.Forward));
    }
}
