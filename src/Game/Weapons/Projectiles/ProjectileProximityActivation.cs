/*
 * Runs a mine through its life. Setup stores the owner, and TurnOnProximitySensor, called from
 * elsewhere or by OnFrame after the delay, starts the warm-up routine. Once that routine sets
 * Status to Active, Watch searches for targets at a fixed rate, and a find starts a second routine
 * that may lift a part of the mine. PerformActivationAction then destroys the mine and fires its
 * ring. Status is the shared switch: it decides whether the sensor can be turned on and whether
 * OnFrame searches. Without an owner, nothing is detected or fired.
 */
namespace CornerOffice.Weapons;

/// <summary>Makes its projectile a mine. It warms up, waits for an enemy, and fires a ring of projectiles.</summary>
public sealed class ProjectileProximityActivation : Behaviour
{
    /// <summary>
    /// A mine normally passes through these in order. The sensor can be turned on only from
    /// Inactive, and OnFrame searches only in Active.
    /// </summary>
    public enum EProximityDetectionStatus
    {
        Inactive,
        PreActivationWarmUp,
        Active,
        PostActivationWarmUp,
        PerformingAction,
    }

    private const float ShrapnelRingRadius = 0.2f;

    /// <summary>Seconds between two searches for enemies.</summary>
    [Authored] private float _collisionCheckRate = 0.2f;

    /// <summary>
    /// Both the radius of the search and the scale of the ring at full size.
    /// </summary>
    [Authored] private float _collisionCheckRange = 0.2f;
    [Authored] private EffectSoundBank? _activationDetectedSound;

    /// <summary>Whether it starts to search by itself after a delay in real seconds.</summary>
    [Authored] private bool _delayBeforeActivation;

    [Authored] private float _activationDelay;
    /// <summary>
    /// Measured on Time.Now, whereas the delay before it is measured on Time.RealNow.
    /// </summary>
    [Authored] private float _warmupDuration;

    /// <summary>Whether a ring grows to its range while it warms up.</summary>
    [Authored] private bool _showsProximityRing;

    [Authored] private SpriteRenderer? _proximityRing;
    [Authored] private AnimationCurve _warmupRingProfile = AnimationCurve.Linear(0, 0, 1, 1);
    [Authored] private Gradient? _proximityRingColorProfile;

    /// <summary>Whether it waits again before it fires. It can rise meanwhile.</summary>
    [Authored] private bool _warmsUpAfterActivationBeforeAction;

    [Authored] private float _warmupAfterActivationDuration;
    [Authored] private bool _warmUpLaunchesProjectileIntoAir;
    [Authored] private Transform? _launchUpTransform;
    [Authored] private float _launchUpHeightTarget;
    [Authored] private AnimationCurve _launchUpMoveCurve = AnimationCurve.Linear(0, 0, 1, 1);

    [Authored] private bool _activationCausesExplosion;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Authored, Template] private Explosion? _explosionToSpawn;
    [Authored] private bool _activationShootsOutProjectiles;
    [Authored, Template] private Projectile? _projectileToSpawn;
    [Authored] private int _numberOfProjectilesToSpawn;

    private Unit? _owner;
    private float _collisionCheckCounter;
    /// <summary>
    /// Set in Setup, so the activation delay counts from there.
    /// </summary>
    private float _timeAtAwake;

    public EProximityDetectionStatus Status { get; private set; }

    /// <summary>The part that rises, or null.</summary>
    private Transform? Riser => _warmUpLaunchesProjectileIntoAir ? _launchUpTransform : null;

    /// <summary>
    /// Once the delay is over, this calls TurnOnProximitySensor in each frame until Status is
    /// Active. The check for Inactive there keeps a second warm-up from starting.
    /// </summary>
    protected override void OnFrame()
    {
        if (Status == EProximityDetectionStatus.Active) Watch();
        else if (_delayBeforeActivation && Time.RealNow - _timeAtAwake > _activationDelay) TurnOnProximitySensor();
    }

    public void Setup(Unit owner)
    {
        _owner = owner;
        // The counter starts almost full, so the first search comes soon after the mine becomes
        // Active. With a rate of 0.2 it starts at 0.19, and 0.01 seconds are left to wait.
        _collisionCheckCounter = _collisionCheckRate * 0.95f;
        _timeAtAwake = Time.RealNow;
    }

    public void TurnOnProximitySensor()
    {
        if (Status == EProximityDetectionStatus.Inactive) StartRoutine(WarmupProximityDetection());
    }

    public void ActivationDetected()
    {
        _activationDetectedSound.Play(Transform.Position);
        StartRoutine(WarmupActivationAction());
    }

    /// <summary>
    /// Destroy comes first so that a mine without an owner disappears too. FireRing still reads the
    /// mine's Transform afterwards, so the object has to last until this method returns.
    /// </summary>
    public void PerformActivationAction()
    {
        Status = EProximityDetectionStatus.PerformingAction;
        Destroy(GameObject);
        if (_owner == null) return;
        if (_activationCausesExplosion && _explosionToSpawn != null)
            EffectsController.SpawnExplosion(_explosionToSpawn, Transform.Position, _owner.Movement);
        _explosionToSpawn = null;
        if (_activationShootsOutProjectiles && _projectileToSpawn != null) FireRing(_projectileToSpawn, _owner.Movement);
    }

    private IEnumerator WarmupProximityDetection()
    {
        Status = EProximityDetectionStatus.PreActivationWarmUp;
        var ring = _showsProximityRing ? _proximityRing : null;
        if (ring != null) ring.Transform.Forward = Vector3.Up;
        // With a duration of zero the loop is skipped, so nothing is divided by zero and the mine
        // is Active at once.
        for (var start = Time.Now; Time.Now - start < _warmupDuration;)
        {
            if (ring != null) ShowRing(ring, _warmupRingProfile.Evaluate((Time.Now - start) / _warmupDuration));
            yield return null;
        }
        Status = EProximityDetectionStatus.Active;
    }

    private IEnumerator WarmupActivationAction()
    {
        Status = EProximityDetectionStatus.PostActivationWarmUp;
        // The height is computed from this fixed start in each frame. Adding to the current
        // position instead would pile up the rises.
        var from = (Riser ?? Transform).Position;
        // Without the second wait, the loop body never runs and the action follows at once.
        for (var start = Time.Now; _warmsUpAfterActivationBeforeAction && Time.Now - start < _warmupAfterActivationDuration;)
        {
            // The clamp keeps a curve that overshoots from lifting the part above its target. With
            // a target of 2 and a curve value of 0.5, the part is 1 above its start.
            var risen = Mathf.Clamp01(_launchUpMoveCurve.Evaluate((Time.Now - start) / _warmupAfterActivationDuration));
            if (Riser != null) Riser.Position = from.PlusY(_launchUpHeightTarget * risen);
            yield return null;
        }
        PerformActivationAction();
    }

    private void ShowRing(SpriteRenderer ring, float progress)
    {
        ring.Transform.SetScale(_collisionCheckRange * Mathf.Clamp01(progress));
        if (_proximityRingColorProfile != null) ring.Color = _proximityRingColorProfile.Evaluate(progress);
    }

    private void Watch()
    {
        _collisionCheckCounter += Time.Delta;
        if (_collisionCheckCounter < _collisionCheckRate) return;
        // Subtracting the rate, rather than setting zero, keeps the surplus for the next search.
        // At a rate of 0.2, a counter of 0.206 goes on from 0.006.
        _collisionCheckCounter -= _collisionCheckRate;
        if (_owner != null && IsAnybodyNear(_owner)) ActivationDetected();
    }

    /// <summary>
    /// Returns whether there is a target nearby. The mine of an enemy also reacts to other enemies, and that of a hero never to heroes.
    /// </summary>
    private bool IsAnybodyNear(Unit owner)
    {
        var mask = LayerMasks.Default | (owner.Faction == FactionType.Hero ? LayerMasks.Enemy : LayerMasks.Characters);
        foreach (var collider in Surroundings.InSphere(Transform.Position, _collisionCheckRange, mask))
        {
            // Colliders without a Health and the dead don't set off the mine.
            if (collider.GetComponentInParent<Health>() is not { IsAlive: true, Unit: var unit }) continue;
            // The second half lets an enemy's mine react to other enemies, but not to its owner.
            if (unit.Faction != owner.Faction || (unit.Faction == FactionType.Enemy && unit != owner)) return true;
        }
        return false;
    }

    /// <summary>Fires a ring of projectiles. Each starts on the ring and flies through its middle.</summary>
    private void FireRing(Projectile template, CharacterMovement firer)
    {
        // If a part has risen, the ring starts at its height, otherwise at the mine itself.
        var origin = (Riser ?? Transform).Position;
        var firstDegrees = Random.Range(0f, 180);
        for (var i = 0; i < _numberOfProjectilesToSpawn; i++)
        {
            // Spreads the projectiles evenly from a random first angle. Four of them with a first
            // angle of 30 get 30, 120, 210 and 300 degrees.
            var turn = Quaternion.Euler(0, firstDegrees + 360f / _numberOfProjectilesToSpawn * i, 0);
            var offset = turn * Transform.Forward * ShrapnelRingRadius;
            Instantiate(template, origin + offset, Quaternion.LookRotation(-offset)).Setup(firer);
        }
    }
}
