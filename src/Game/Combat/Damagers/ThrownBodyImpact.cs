namespace CornerOffice.Combat;

/// <summary>
/// Makes a thrown character knock over others of its own faction. This hurts nobody. The thrown character loses the speed that the other
/// one gains. The component belongs on the torso.
/// </summary>
public sealed class ThrownBodyImpact : Behaviour
{
    /// <summary>The lowest speed along the x axis at which the character knocks others over.</summary>
    [Authored] private float _minVelocity = 4.5f;

    /// <summary>The fraction of the thrown character's speed that passes to the other one.</summary>
    [Authored] private float _share = 0.35f;

    [Authored] private EffectSoundBank? _impactSound;

    private CharacterMovement _character = null!;
    private Vector3 _lastVelocity;

    protected override void OnCreate() => _character = RequireComponentInParent<CharacterMovement>();

    protected override void OnPhysicsStep() => _lastVelocity = _character.Torso.Velocity;

    protected override void OnContactBegin(Contact contact)
    {
        if (_character.CharacterPhysics.IsFrozen || MathF.Abs(_lastVelocity.X) < _minVelocity || !IsDown(_character)) return;
        if (contact.Other.GetComponentInParent<CharacterMovement>() is not { } other) return;
        if (other.Unit.Faction != _character.Unit.Faction || other.Unit.IsBoss || IsDown(other)) return;

        _impactSound.Play(other.Position);
        other.Health.TakeDamage(new(null, 0, DamageType.Force, other.Unit.HeadPosition, Vector3.Zero, null)
        {
            Culprit = _character.Health.Thrower,
        });
        other.AddVelocityToAllBodies(_lastVelocity * _share);
        _character.MultiplyVelocities(1 - _share);
    }

    private static bool IsDown(CharacterMovement character) => !character.Health.IsAlive || character.IsFalling();
}
