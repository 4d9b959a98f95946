namespace CornerOffice.Weapons;

/// <summary>
/// Remembers which part of the floor a unit's heavy attack will reach, for the <see cref="ReachMark"/> that lights it up. An attack may
/// have several states, and each of them shows a new weapon with a new mark. If the unit is pushed, the light moves along, but it still
/// ends where it did when the lunge began.
/// </summary>
public sealed class ReachGround : Behaviour
{
    /// <summary>The greatest height to which a unit rises for an attack.</summary>
    private const float LongestDropToFloor = 8;

    /// <summary>
    /// Seconds after which the next light belongs to a new attack. This is longer than a frame on a slow computer, so that the light
    /// doesn't run ahead of a charge there.
    /// </summary>
    private const float SecondsBetweenBlows = 0.15f;

    private float _litAt = float.NegativeInfinity;
    private bool _lunges;
    private Vector3 _lungeStart;

    /// <summary>The position on the floor below the unit.</summary>
    public Vector3 Place { get; private set; }

    public Quaternion Direction { get; private set; }

    /// <summary>How much of the attack's reach the unit has already covered.</summary>
    public float LungedDistance { get; private set; }

    public void Light(CharacterMovement wielder)
    {
        if (Time.Now - _litAt > SecondsBetweenBlows) _lunges = false;
        _litAt = Time.Now;
        if (!Physics.Raycast(wielder.Position, Vector3.Down, out var floor, LongestDropToFloor, LayerMasks.Footing)) return;
        var hasTurned = Vector3.Dot(wielder.Forward, Direction * Vector3.Forward) < 0;
        (Place, Direction) = (floor.Point, Quaternion.LookRotation(wielder.Forward));

        // A unit that is pushed back during its lunge reaches less far.
        LungedDistance = Vector3.Dot(Place - _lungeStart, wielder.Forward);
        if (_lunges && !hasTurned && LungedDistance > 0) return;
        (_lungeStart, LungedDistance) = (Place, 0);
    }

    public void BeginLunge() => _lunges = true;
}
