namespace CornerOffice.Weapons;

/// <summary>
/// Remembers where the lunge of a unit's heavy attack began. A <see cref="ReachMark"/> lights up the floor that the attack will reach, and
/// needs this position so that the light ends where the attack will end. This component is on the unit, because each state of an attack can
/// show a new weapon with a new mark. Until the lunge begins, the light moves with the unit. From then on, the far end of the light stays
/// where it is, unless the unit turns round or is pushed back behind the start of the lunge.
/// </summary>
public sealed class ReachGround : Behaviour
{
    /// <summary>The greatest height to which a unit rises for an attack.</summary>
    private const float LongestDropToFloor = 8;

    /// <summary>
    /// After this many seconds without light, the next light belongs to a new attack. The time must be longer than a frame on a slow
    /// computer. Otherwise the end of the light would move on with a charging unit.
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

    /// <summary>Updates the properties for the <see cref="ReachMark"/>, which calls this in each frame in which the floor is lit.</summary>
    public void Light(CharacterMovement wielder)
    {
        if (Time.Now - _litAt > SecondsBetweenBlows) _lunges = false;
        _litAt = Time.Now;
        if (!PhysicsUtils.RaycastFirm(wielder.Position, Vector3.Down, out var floor, LongestDropToFloor, LayerMasks.Footing)) return;
        var hasTurned = Vector3.Dot(wielder.Forward, Direction * Vector3.Forward) < 0;
        (Place, Direction) = (floor.Point, Quaternion.LookRotation(wielder.Forward));

        // A unit that is pushed back behind the start of its lunge reaches less far.
        LungedDistance = Vector3.Dot(Place - _lungeStart, wielder.Forward);
        if (_lunges && !hasTurned && LungedDistance > 0) return;
        (_lungeStart, LungedDistance) = (Place, 0);
    }

    public void BeginLunge() => _lunges = true;
}
