namespace CornerOffice.Combat;

/// <summary>
/// A blast that moves in one direction, and hurts every unit in its way once, except for its creator. Nothing in the game creates one,
/// because <c>EffectsController.MakeDirectionalBlast</c> does nothing.
/// </summary>
public sealed class DirectionalBlast : Behaviour
{
    [Authored] private float _speed = 7;
    [Authored] private float _life = 1;
    [Authored] private DamageData _damageData = null!;
    [Authored] private EffectSoundBank? _blastSound;

    /// <summary>The distance between two searches for units.</summary>
    [Authored] private float _damageSpacing = 0.5f;

    /// <summary>Half the size of the box in which units are hit.</summary>
    [Authored] private Vector3 _damageBoxSize = Vector3.One;

    private readonly List<Health> _alreadyHitHealths = [];
    private CharacterMovement _character = null!;
    private Vector3 _velocity;
    private Vector3 _lastDamagePosition;

    public void Setup(Vector3 direction, CharacterMovement character)
    {
        _character = character;
        _velocity = direction * _speed;
        Transform.Rotation = Quaternion.LookRotation(direction);
        _alreadyHitHealths.Add(character.Health);
        CauseDamage();
        _blastSound.Play(Transform.Position);
    }

    protected override void OnPhysicsStep()
    {
        Transform.Position += _velocity * Time.Delta;
        if (Vector3.Distance(Transform.Position, _lastDamagePosition) > _damageSpacing) CauseDamage();
        _life -= Time.Delta;
        if (_life > 0) return;
        Enabled = false;
        Destroy(GameObject, 1);
    }

    private void CauseDamage()
    {
        _lastDamagePosition = Transform.Position;
        foreach (var collider in Surroundings.InBox(Transform.Position, _damageBoxSize, Transform.Rotation, LayerMasks.Characters))
            if (collider.GetComponentInParent<Health>() is { } health && !_alreadyHitHealths.Contains(health)) Hit(health);
    }

    private void Hit(Health health)
    {
        _alreadyHitHealths.Add(health);
        health.TakeDamage(new(_character.Unit, _damageData.GetDamage(_character.Unit.Hero, health), _damageData.damageType, _damageData));
    }
}
