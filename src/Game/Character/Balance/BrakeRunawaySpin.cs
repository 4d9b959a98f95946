namespace CornerOffice.Character;

/// <summary>
/// Quick turns to and fro in a long jump can wind a figure up until its spin feeds itself and flings it away. A floor or a
/// low ceiling ends that; under a high roof, this does.
/// </summary>
public sealed class BrakeRunawaySpin : Behaviour
{
    /// <summary>In radians a second. Turning round reaches more, but only for a step or two.</summary>
    private const float RunawaySpin = 30;
    private const float BrakeRate = 25;

    private CharacterMovement _character = null!;
    private Rigidbody[] _bodies = [];

    protected override void OnBegin()
    {
        _character = RequireComponent<CharacterMovement>();
        _bodies = GetComponentsInChildren<Rigidbody>();
    }

    protected override void OnPhysicsStep()
    {
        // Moves spin on purpose.
        if (_character.IsPlayingLastAttackState || MathF.Abs(_character.Torso.AngularVelocity.Y) < RunawaySpin) return;
        var (momentum, mass) = (Vector3.Zero, 0f);
        foreach (var body in _bodies)
            if (body != null) (momentum, mass) = (momentum + body.Velocity * body.Mass, mass + body.Mass);
        foreach (var body in _bodies)
        {
            if (body == null) continue;
            body.Ease(momentum / mass, BrakeRate);
            body.BrakeSpin(BrakeRate);
        }
    }
}
