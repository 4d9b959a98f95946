namespace CornerOffice.Weapons;

/// <summary>
/// On a unit that winds up a heavy blow: the floor that it will reach. A blow may go through several states, and each holds a weapon with
/// a light of its own. A unit that is shoved about takes the light along, but it ends where it was when the lunge began.
/// </summary>
public sealed class ReachGround : Behaviour
{
    /// <summary>The highest that a wielder rises for a blow.</summary>
    private const float LongestDropToFloor = 8;

    /// <summary>More than a slow computer takes for a frame, or the light would run ahead of a charge there.</summary>
    private const float SecondsBetweenBlows = 0.15f;

    private float _litAt = float.NegativeInfinity;
    private bool _lunges;
    private Vector3 _lungeStart;

    /// <summary>Under the wielder.</summary>
    public Vector3 Place { get; private set; }

    public Quaternion Direction { get; private set; }

    /// <summary>So much of its reach the blow has behind it.</summary>
    public float LungedDistance { get; private set; }

    public void Light(CharacterMovement wielder)
    {
        if (Time.Now - _litAt > SecondsBetweenBlows) _lunges = false;
        _litAt = Time.Now;
        if (!Physics.Raycast(wielder.Position, Vector3.Down, out var floor, LongestDropToFloor, LayerMasks.Footing)) return;
        var hasTurned = Vector3.Dot(wielder.Forward, Direction * Vector3.Forward) < 0;
        (Place, Direction) = (floor.Point, Quaternion.LookRotation(wielder.Forward));

        // A unit that is pushed back in its lunge reaches less far.
        LungedDistance = Vector3.Dot(Place - _lungeStart, wielder.Forward);
        if (_lunges && !hasTurned && LungedDistance > 0) return;
        (_lungeStart, LungedDistance) = (Place, 0);
    }

    public void BeginLunge() => _lunges = true;
}
