namespace CornerOffice.Combat;

/// <summary>
/// Plays a sound when a part of a body hits the ground. While the part is fragile, its next hit also hurts, however soft it is.
/// </summary>
public sealed class ImpactFloorSounds : Behaviour
{
    private const float FragileFor = 2.6f;
    private const float TimeBetweenBounces = 0.1f;

    public ImpactSoundBank? impactSounds;
    public ImpactSoundBank? impactHardSounds;

    /// <summary>The sounds of hits while the part is fragile.</summary>
    public ImpactSoundBank? impactDamageSounds;

    private Rigidbody _rigidbody = null!;
    private Unit? _unit;
    private float _lastBounceTime = float.NegativeInfinity;
    private float _fragileTime = float.NegativeInfinity;

    /// <summary>
    /// Whether the part was cut off. A cut-off part bounces less after a hard hit. The additional push that other parts get is made for a
    /// whole body, and would keep a single part in the air.
    /// </summary>
    public bool IsCutOff { get; set; }

    public bool IsFragile => Time.Now - _fragileTime < FragileFor;

    protected override void OnCreate()
    {
        _rigidbody = RequireComponent<Rigidbody>();
        _unit = GetComponentInParent<Unit>();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Other.GameObject.Layer != LayerNumbers.Ground) return;
        var trueSpeed = contact.RelativeVelocity.Magnitude;
        var speed = trueSpeed;
        if (IsFragile && impactHardSounds != null) speed = MathF.Max(speed, impactHardSounds.VelocityRange.Min + 1);
        if (IsHard(speed)) KnockHard(speed, trueSpeed, contact.Points[0].Normal);
        else if (impactSounds != null && speed > impactSounds.VelocityRange.Min) impactSounds.Play(Transform.Position, trueSpeed);
    }

    public void BecomeFragile(bool isFragile) => _fragileTime = isFragile ? Time.Now : float.NegativeInfinity;

    private bool IsHard(float speed) => impactHardSounds != null && speed > impactHardSounds.VelocityRange.Min
        && (_unit == null || !_unit.Movement.IsDodging());

    private void KnockHard(float speed, float heardSpeed, Vector3 normal)
    {
        (IsFragile ? impactDamageSounds : impactHardSounds).Play(Transform.Position, heardSpeed);
        if (_unit == null || Time.Now - _lastBounceTime <= TimeBetweenBounces) return;

        _lastBounceTime = Time.Now;
        var bounce = IsCutOff ? 0 : (IsFragile ? 6 : 4) * (normal.Y > 0.6f ? 2 : 1);
        if (IsFragile) Hurt(_unit, normal);
        _rigidbody.AddForce(normal * (speed * 0.33f + bounce), ForceMode.VelocityChange);
        EffectsController.MakeBlood(Transform.Position, normal * speed, count: 4, _unit.Faction, _unit.ControllingPlayerIndex);
    }

    private void Hurt(Unit unit, Vector3 normal)
    {
        BecomeFragile(false);

        // Combos and passives are advantages of the heroes, and must not make their own pain worse.
        var pain = unit.Movement.IsHero ? 1 : DamageData.GetDamagePlusComboLevel(1) + PassiveManager.Current.GetExtraFallDamage();
        unit.Health.TakeDamage(new(unit, pain, DamageType.Force, null));
        unit.Movement.AddVelocityToAllBodies(Vector3.Up * 0.4f);
        if (normal.Y > 0.3f) AddForceForTime.AddForce(GameObject, Vector3.Up * 82, 0.2f);
        EffectsController.CreateSmallThickWhiteRing(Transform.Position, normal);
    }
}
