namespace CornerOffice.Tower;

/// <summary>Lets a fast body break the brick that it hits. A heavy and very fast body also breaks the bricks around it.</summary>
public sealed class BrickBreaker : Behaviour
{
    private const float ExplosiveForce = 3;
    private const float Lift = 0.6f;
    private const float HeavyMass = 0.5f;

    // The speeds above which a heavy body breaks the bricks around it, and above which it hits the nearest ones twice. They are multiples
    // of the threshold.
    private const float AreaSpeedM = 5, ExtraDamageSpeedM = 8;

    /// <summary>The minimum speed of a hit that counts, in units per second.</summary>
    [Authored] private float _velocityThreshold = 4;

    /// <summary>The radius of the area in which a heavy body breaks bricks, in units.</summary>
    [Authored] private float _breakRange = 0.5f;

    /// <summary>Whether the body goes on damaging a brick while it touches it.</summary>
    [Authored] private bool _onCollisionStay;

    private Rigidbody _rigidbody = null!;
    private CharacterMovement? _character;
    private Vector3 _lastVelocity;

    /// <summary>
    /// True while a hero moves without attacking. Arms and legs that run are faster than in many attacks, but must not break bricks.
    /// </summary>
    private bool IsMerelyRunning => _character is { IsHero: true, IsStunned: false } && !_character.IsAnyDamagerActive();

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _character = GetComponentInParent<CharacterMovement>();
    }

    protected override void OnLateFrame() => _lastVelocity = _rigidbody.Velocity;

    protected override void OnContactBegin(Contact contact)
    {
        var speed = contact.RelativeVelocity.Magnitude;
        if (speed <= _velocityThreshold || IsMerelyRunning) return;

        SmashTouched(contact);
        if (speed <= AreaSpeedM * _velocityThreshold || _rigidbody.Mass <= HeavyMass || contact.Points.Count == 0) return;
        BreakBricks(_rigidbody, _lastVelocity, speed, _breakRange, contact.Points[0].Point.PlusY(Lift),
            extraDamage: speed > ExtraDamageSpeedM * _velocityThreshold);
    }

    protected override void OnContactStay(Contact contact)
    {
        if (_onCollisionStay) SmashTouched(contact);
    }

    /// <summary>
    /// Hits every brick within range of a point slightly above <paramref name="point"/>. With extra damage, the bricks nearest to the
    /// point are hit again.
    /// </summary>
    public static void BreakBricks(Rigidbody? damagingBody, Vector3 velocity, float magnitude, float range, Vector3 point, bool extraDamage)
    {
        foreach (var brick in FindBricks(point.PlusY(Lift), range)) brick.Smash(damagingBody, point, magnitude, velocity, ExplosiveForce);
        if (!extraDamage) return;
        foreach (var brick in FindBricks(point, range / 2)) brick.Smash(damagingBody, point, magnitude, velocity, ExplosiveForce);
    }

    /// <summary>Hits one brick slightly above the point.</summary>
    public static void BreakBrick(Rigidbody? damagingBody, Vector3 velocity, float magnitude, Vector3 point)
    {
        if (FindBricks(point.PlusY(Lift), 0.3f) is [var brick, ..]) brick.Smash(damagingBody, point, magnitude, velocity, ExplosiveForce);
    }

    private static List<Brick> FindBricks(Vector3 center, float radius)
    {
        var bricks = new List<Brick>();
        foreach (var collider in Surroundings.InSphere(center, radius, LayerMasks.Ground))
            if (collider.GetComponentInParent<Brick>() is { } brick) bricks.AddIfNotContained(brick);
        return bricks;
    }

    private void SmashTouched(Contact contact)
    {
        if (contact.Other.GetComponentInParent<Brick>() is { } brick)
            brick.Smash(_rigidbody, Transform.Position, contact.RelativeVelocity.Magnitude, _lastVelocity * 1.5f, ExplosiveForce);
    }
}
