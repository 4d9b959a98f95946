/*
 * OnFrame checks both mouse buttons and, where the matching template is set, creates a copy at the
 * mouse's world position with this object's rotation. Explosions are scheduled for destruction
 * after 4 seconds and paper after 10. TryDealDamage is separate from the clicks: it turns the
 * body's motion and the damage data into one hit on the given Health.
 */
namespace CornerOffice.Presentation;

/// <summary>A test for developers of effects: a left click causes an explosion, and a right click drops a piece of paper.</summary>
public sealed class EffectsTest : Behaviour
{
    private const float ExplosionTime = 4;
    private const float PaperTime = 10;

    public Explosion? explosionPrefab;
    [Template] public GameObject? paperPrefab;
    public CharacterMovement? character;

    [Authored] private float _screenshake = 0.7f;
    [Authored] private Rigidbody? _rb;
    [Authored] private DamageData? _damage;
    [Authored] private Unit? _unit;
    [Authored] private EffectSoundBank? _bodyImpactSound;

    protected override void OnFrame()
    {
        if (Input.WasPressed(MouseControl.LeftButton) && explosionPrefab != null) Explode(explosionPrefab);
        if (Input.WasPressed(MouseControl.RightButton) && paperPrefab != null)
            Destroy(Instantiate(paperPrefab, Mouse.WorldPosition, Transform.Rotation), PaperTime);
    }

    /// <summary>Deals one hit on behalf of its unit, and disables itself.</summary>
    public void TryDealDamage(Collider collider, Health health, Contact? collision)
    {
        // Without a body, damage data and a unit there is no hit, and the component stays enabled.
        if (_rb == null || _damage == null || _unit == null) return;
        // The side follows horizontal motion: an X velocity of -3 gives -1, while 0 counts as
        // right and gives 1.
        var side = _rb.Velocity.X >= 0 ? 1 : -1;
        // The push is 10 times velocitySpeedM along the forward axis, so 1.5 gives 15, before the
        // extra force is added.
        var velocity = Transform.Forward * (10 * _damage.velocitySpeedM) + _damage.GetExtraForce(side, side, null);
        health.TakeDamage(new(_unit, _damage.GetDamage(null, null), _damage.damageType, Transform.Position, velocity, null)
        {
            damagedRigidbody = collision?.OtherBody,
            damagingRigidbody = _rb,
            explosionForce = _damage.explosionForce,
        });
        _unit.Movement.HasDealtDamageTo(health);
        Enabled = false;
        _bodyImpactSound.Play(Transform.Position);
    }

    private void Explode(Explosion template)
    {
        var explosion = Instantiate(template, Mouse.WorldPosition, Transform.Rotation);
        explosion.Setup(character);
        // A shake strength of 0 or less skips the rumble.
        if (_screenshake > 0) CameraShake.TryRumble(duration: 0.4f, _screenshake, speedM: 1);
        Destroy(explosion.GameObject, ExplosionTime);
    }
}
