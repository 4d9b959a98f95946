namespace CornerOffice.Combat;

/// <summary>
/// Explodes as soon as it is set up. It hurts units nearby, pushes those further away, and throws loose things. Walls protect units. Its
/// light and its particles remain for a moment.
/// </summary>
[AnswersClips]
public sealed class Explosion : Behaviour
{
    private readonly List<Health> _alreadyHitHealths = [];
    private readonly List<Rigidbody> _alreadyHitBodies = [];
    private Unit? _unit;

    [Authored] private DamageData _damage = null!;
    [Authored] private float _range = 3;
    [Authored] private DamageData _knockDamage = null!;
    [Authored] private float _knockRange = 5;

    /// <summary>The distance within which characters get sick, if a player has the ability or the passive for it.</summary>
    [Authored] private float _barfRange = -1;
    [Authored] private AnimationMessageData? _barfData;
    [Authored] private ParticleSystem? _barfParticles;
    [Authored] private EffectSoundBank? _explosionSound;

    /// <summary>The sound that is played for each character whom the explosion hurts.</summary>
    [Authored] private EffectSoundBank? _bodyImpactSound;
    [Authored] private Light? _explosionLight;
    [Authored] private float _lightTime = 0.35f;
    [Authored] private float _totalTime = 1;

    /// <summary>Particles that go on after the explosion is gone.</summary>
    [Authored] private Transform? _particles;

    /// <summary>The strength of an additional rumble of the camera, which lasts a second, or 0 for none.</summary>
    [Authored] private float _causeScreenRumble;

    /// <summary>The strength of a vertical shake of the camera. It has no effect if <see cref="_causeScreenRumble"/> is above 0.</summary>
    [Authored] private float _causeScreenShakeY;

    /// <summary>Whether the explosion hurts the owner's friends, too.</summary>
    [Authored] private bool _damageEveryoneExceptOwner;

    protected override void OnCreate()
    {
        if (_particles == null) return;
        _particles.SetParent(null);
        Destroy(_particles.GameObject, 2);
    }

    protected override void OnBegin()
    {
        StartRoutine(DisableLights());
        Destroy(GameObject, _totalTime);
    }

    /// <summary>Explodes. Without a character, nobody caused the explosion, and it hurts units of every side.</summary>
    public void Setup(CharacterMovement? character)
    {
        _unit = character == null ? null : character.Unit;
        _explosionSound.Play(Transform.Position);
        DealDamageToAll(_range, LayerMasks.Characters, _damage);
        DealDamageToAll(_knockRange, LayerMasks.Characters | LayerMasks.Solid, _knockDamage);
        ShakeCamera();
        if (_damage.damageType is DamageType.Fire or DamageType.Electric && PassiveManager.Current.FartsCanExplode)
            EnemyMovementTrigger.TryExplodeFartsInRange(Transform.Position, _knockRange + 1);
        if (!Enabled || _barfRange <= 0 || _barfData == null || _unit == null) return;
        if (!ActivePassiveManager.AreFartsStinky(_unit) && !PassiveManager.Current.AreOdoursToxic(Hero)) return;
        CauseBarfOnAll(_barfData);
        if (_barfParticles != null) _barfParticles.Play();
    }

    /// <summary>Explodes without a character. Called by clips that play on the explosion's object.</summary>
    public void GoOff() => Setup(character: null);

    private void ShakeCamera()
    {
        CameraShake.TryRumble(duration: 0.26f, strengthM: 0.5f, speedM: 1);
        if (_causeScreenRumble > 0) CameraShake.TryRumble(duration: 1, _causeScreenRumble, speedM: 0.4f);
        else if (_causeScreenShakeY > 0) CameraShake.TryShakeY(duration: 1, _causeScreenShakeY, speedM: 1);
    }

    /// <summary>
    /// Keeps the light on for a quarter of its time, and then fades it. The first quarter is in real seconds, so that the light can be
    /// seen while the game stops for a heavy hit.
    /// </summary>
    private IEnumerator DisableLights()
    {
        if (_explosionLight == null) yield break;
        var intensity = _explosionLight.Intensity;
        var fading = _lightTime * 0.75f;
        yield return Wait.RealSeconds(_lightTime * 0.25f);
        for (var left = fading; left > 0; left -= Time.Delta)
        {
            _explosionLight.Intensity = intensity * left / fading;
            yield return null;
        }
        _explosionLight.Enabled = false;
    }

    private Hero? Hero => _unit == null ? null : _unit.Hero;
    private FactionType Faction => _unit == null ? FactionType.None : _unit.Faction;

    /// <summary>
    /// Where the search for walls that protect a unit begins. In levels that are seen from the side it is in the lane, even if the
    /// explosion is in the background.
    /// </summary>
    private Vector3 SightStart => LevelManager.MovingOnXZ ? Transform.Position : Transform.Position.WithZ(0);

    private void DealDamageToAll(float range, int layerMask, DamageData damage)
    {
        foreach (var collider in Surroundings.InSphere(Transform.Position, range, layerMask))
        {
            if (!Enabled) break;
            if (collider.GetComponentInParent<Health>() is { } health) Reach(health, damage);
            else if (collider.GetComponent<GlassShatter>() is { } pane) Shatter(pane, damage);
            else if (collider.AttachedBody is { } body && !_alreadyHitBodies.Contains(body)) Fling(body, damage);
        }
        if (Faction == FactionType.Hero) ActivePassiveManager.TriggerExplosivePassive(this, _alreadyHitHealths);
    }

    /// <summary>Hurts a unit, unless a wall protects it. A protected unit is also safe from the second, wider wave.</summary>
    private void Reach(Health health, DamageData damage)
    {
        if (!IsTarget(health.Unit) || _alreadyHitHealths.Contains(health)) return;
        _alreadyHitHealths.Add(health);
        damage.dealDamageToBodySound.Play(Transform.Position);
        if (IsBlocked(health.Unit.Position)) return;

        health.TakeDamage(CreateDamage(health, damage));
        if (_unit != null) _unit.Movement.HasDealtDamageTo(health);
        _bodyImpactSound.Play(Transform.Position);
    }

    /// <summary>Makes characters sick, even dead ones.</summary>
    private void CauseBarfOnAll(AnimationMessageData data)
    {
        foreach (var (health, _) in Surroundings.FindUnits(Transform.Position, _barfRange, LayerMasks.Characters))
        {
            var unit = health.Unit;
            var isSpared = unit.Faction == Faction && (!_damageEveryoneExceptOwner || unit == _unit);
            if (!isSpared && !IsBlocked(unit.Position)) unit.AnimationMessages?.BarfDelayedWithCorpses(data);
        }
    }

    private bool IsTarget(Unit unit) => (_damageEveryoneExceptOwner && unit != _unit) || UnitManager.IsEnemy(unit.Faction, Faction);

    private bool IsBlocked(Vector3 target)
    {
        var way = target - SightStart;
        return Physics.Raycast(SightStart, way, way.Magnitude, LayerMasks.Ground);
    }

    private Damage CreateDamage(Health health, DamageData damage)
    {
        var force = damage.GetExtraForce(Transform.Position, health.Unit.Movement.Position, Hero);

        // In levels that are seen from above, an explosion lifts its victims.
        var point = LevelManager.MovingOnXZ ? Transform.Position.PlusY(-0.5f) : Transform.Position;
        return new(_unit, damage.GetDamage(Hero, health), damage.damageType, point, force, damage)
        {
            explosionForce = damage.explosionForce,
        };
    }

    /// <summary>Breaks a pane of glass. Walls don't protect glass, and a hero's bonuses don't count for it.</summary>
    private void Shatter(GlassShatter pane, DamageData damage)
    {
        var side = Mathf.SideOf(pane.Transform.Position.X - Transform.Position.X);
        var velocity = Transform.Forward * damage.velocitySpeedM + damage.GetExtraForce(side, side, hero: null);
        var amount = damage.GetDamage(hero: null, damagedHealth: null);
        pane.TakeDamage(new(_unit, amount, damage.damageType, Transform.Position, velocity, data: null)
        {
            explosionForce = damage.explosionForce,
        });
    }

    private void Fling(Rigidbody body, DamageData damage)
    {
        _alreadyHitBodies.Add(body);
        var force = 3 * damage.explosionForce * body.ShareOfBlast();
        body.AddExplosionForce(force, Transform.Position, _knockRange + 1, 0.6f, ForceMode.Impulse);
        ShovedThing.TellPusher(body, _unit);
    }
}
