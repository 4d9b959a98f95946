namespace CornerOffice.Tower;

/// <summary>
/// A zone that throws characters into the air, or makes them slip, when they enter its capsule collider, and again when they run inside it.
/// The zone can also blow steadily at everybody inside, as a vent does. Both effects get weaker with distance.
/// </summary>
public sealed class AddForceZone : Behaviour
{
    private const float TumbleTorque = 190;
    private const int LaunchParticles = 7;
    private static readonly Color ParticleColor = Color.White.WithAlpha(168 / 255f);

    /// <summary>The steady force on every body in the zone.</summary>
    [Authored] private Vector3 _force = Vector3.Up;

    /// <summary>The velocity that is added to a character when it is thrown.</summary>
    [Authored] private Vector3 _instantForce = Vector3.Up;

    /// <summary>The distance at which the effect ends, in units.</summary>
    [Authored] private float _range = 3;

    /// <summary>The state that a character plays when it is thrown.</summary>
    [Authored] private CharacterMovementState? _playState;
    [Authored] private EffectSoundBank? _triggerSound;
    [Authored] private ParticleSystem? _particles;

    /// <summary>Seconds between two puffs of particles below the characters in the zone.</summary>
    [Authored] private float _particlesRate = 0.1f;

    /// <summary>The faction whose characters are neither thrown nor made to slip. The steady force still acts on them.</summary>
    [Authored] private FactionType _ignoreFaction = FactionType.None;

    private readonly List<CharacterMovement> _alreadyHitCharacters = [];
    private readonly List<CharacterMovement> _newlyHitCharacters = [];
    private readonly List<Rigidbody> _newlyHitBodies = [];
    private readonly List<Collider> _inside = [];
    private CapsuleCollider _collider = null!;
    private float _particlesCounter;

    protected override void OnCreate() => _collider = RequireComponent<CapsuleCollider>();

    protected override void OnPhysicsStep()
    {
        _inside.Clear();
        _newlyHitCharacters.Clear();
        _newlyHitBodies.Clear();
        var center = Transform.TransformPoint(_collider.Center);
        var half = Transform.Up * (_collider.Height / 2);
        Physics.OverlapCapsule(center - half, center + half, _collider.Radius, _inside, LayerMasks.Characters);
        foreach (var collider in _inside) Blow(collider);
        ForgetThoseWhoLeft();
        PuffUnderLaunched();
    }

    /// <summary>Emits particles in the zone, slightly below the height of a position.</summary>
    public void MakeParticles(Vector3 position, int count)
    {
        if (_particles == null) return;
        for (var i = 0; i < count; i++) Puff(_particles, position.Y - Random.Value);
    }

    private void Blow(Collider collider)
    {
        var strength = 1 - Vector3.Distance(collider.Transform.Position, Transform.Position) / _range;
        if (strength <= 0) return;
        if (collider.GetComponentInParent<CharacterMovement>() is { } character && IsAffected(character)) Hit(character, strength);
        if (collider.AttachedBody is not { } body || _newlyHitBodies.Contains(body)) return;
        _newlyHitBodies.Add(body);
        body.AddForce(_force * (strength * Time.Delta), ForceMode.Impulse);
    }

    private bool IsAffected(CharacterMovement character) => _ignoreFaction == FactionType.None || character.Unit.Faction != _ignoreFaction;

    private void Hit(CharacterMovement character, float strength)
    {
        _newlyHitCharacters.AddIfNotContained(character);
        if (!_alreadyHitCharacters.Contains(character))
        {
            _alreadyHitCharacters.Add(character);
            MakeParticles(character.Position + Vector3.Down, LaunchParticles);
            _triggerSound.Play(Transform.Position);
            Launch(character, strength);
        }
        else if (character.IsRunning()) Launch(character, strength);
        else character.Torso.AddTorque(character.Torso.Transform.Right * (strength * Time.Delta * TumbleTorque));
    }

    private void Launch(CharacterMovement character, float strength)
    {
        character.AddVelocityToAllBodies(_instantForce * strength);
        if (character.Health.IsAlive && _playState != null) character.PlayMovementState(_playState, forceInterrupt: true);
    }

    private void ForgetThoseWhoLeft()
    {
        for (var i = _alreadyHitCharacters.Count - 1; i >= 0; i--)
        {
            var character = _alreadyHitCharacters[i];
            if (_newlyHitCharacters.Contains(character)) continue;
            if (character == null || (character.Position - Transform.Position).WithY(0).Magnitude > 2 * _collider.Radius)
                _alreadyHitCharacters.RemoveAt(i);
        }
    }

    private void PuffUnderLaunched()
    {
        if (_particles == null) return;
        _particlesCounter += Time.Delta;
        if (_particlesCounter < _particlesRate) return;
        _particlesCounter -= _particlesRate;
        foreach (var character in _alreadyHitCharacters) Puff(_particles, character.Position.Y - 1);
    }

    private void Puff(ParticleSystem particles, float height)
    {
        particles.StartColor = ParticleColor;
        particles.Emit(Transform.Position.WithY(height) + Random.InsideUnitSphere * _collider.Radius, particles.Transform.Rotation, 1);
    }
}
