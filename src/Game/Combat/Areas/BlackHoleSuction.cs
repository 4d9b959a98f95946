namespace CornerOffice.Combat;

/// <summary>
/// Makes units nearby weightless and drags them to its centre. In levels that are seen from the side, it holds enemies until it is gone. In
/// levels that are seen from above, it also pulls in debris, and releases units that leave its range.
/// </summary>
public sealed partial class BlackHoleSuction : Behaviour
{
    public float suctionRange = 4;

    /// <summary>
    /// The strength of the single tug toward the centre when a unit is caught, in levels that are seen from the side. A negative value
    /// pushes the unit away.
    /// </summary>
    public float stunForce = 5;

    /// <summary>The strength of the constant pull on caught units.</summary>
    public float suctionForce = 5;

    /// <summary>The distance from the centre within which a unit panics.</summary>
    public float stunDistance = 1.3f;

    public float stunDuration = 1;

    /// <summary>The character that created the black hole.</summary>
    [NotAuthored] public CharacterMovement? character;

    /// <summary>
    /// The storey of the character that created the black hole. Units on other storeys are caught only if no ceiling is in the way.
    /// </summary>
    [NotAuthored] public int floor;

    [Authored] private EffectSoundBank? _suctionSound;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Authored] private bool _spawnExplosion;
    [Authored, Template] private Explosion? _explosion;
    [Authored] private float _spawnExplosionDelay;

    private readonly List<Health> _alreadyAffectedHealths = [];
    private bool _hasSpawnedExplosion;

    protected override void OnBegin()
    {
        floor = character != null ? character.Floor : FloorHolder.StoreyAt(Transform.Position.Y);
        _suctionSound.Play(Transform.Position);
    }

    protected override void OnPhysicsStep()
    {
        // Once its creator has left the scene, it has nothing more to do.
        if (character is not null && character == null)
        {
            Destroy(GameObject);
            return;
        }
        SuckEnemies(character, LevelManager.MovingOnXZ ? Transform.Position : Transform.Position.WithZ(0), suctionRange, stunForce);
        if (!_spawnExplosion || _hasSpawnedExplosion || _explosion == null || character == null) return;
        _hasSpawnedExplosion = true;
        EffectsController.MakeDelayedExplosion(character, attachedTo: null, _explosion, _spawnExplosionDelay, Transform.Position);
    }

    protected override void OnDestroy()
    {
        foreach (var health in _alreadyAffectedHealths)
            if (health != null) StopAffectingHealth(health);
    }

    /// <summary>
    /// Gives a unit its weight back. If it lands on its head in the next seconds, that hurts it, however soft the landing is.
    /// </summary>
    public static void StopAffectingHealth(Health h)
    {
        h.Unit.Movement.ApplyGravityToAllBodies(gravityOn: true);
        h.Unit.Movement.HeadBecomeFragile(isFragile: true);
    }

    public void Setup(CharacterMovement character) => this.character = character;

    /// <summary>Pulls the enemies for one physics step.</summary>
    public void SuckEnemies(CharacterMovement? character, Vector3 worldPoint, float range, float stunForce)
    {
        _alreadyAffectedHealths.RemoveAll(static health => health == null);
        if (character == null) Log.Error("SuckEnemies  null True", this);
        else if (LevelManager.MovingOnXZ) SuckFromAllAround(character.Unit, worldPoint, range);
        else SuckAlongFloor(character.Unit, worldPoint, range, stunForce);
    }

    /// <summary>
    /// Pulls the arms and legs with <paramref name="pull"/>, and the torso with <paramref name="torsoPull"/>. The head of a living
    /// character is pushed the other way, so that it trails behind.
    /// </summary>
    private static void PullLimbs(CharacterMovement body, Vector3 pull, Vector3 torsoPull)
    {
        body.AddVelocityToAllBodies(pull * 0.1f);
        body.Torso.PushAt(Vector3.Forward * 2, torsoPull, ForceMode.VelocityChange);
        body.RightHand.PushAt(Vector3.Up, pull * 1.2f, ForceMode.VelocityChange);
        body.LeftHand.PushAt(Vector3.Up, pull * 1.2f, ForceMode.VelocityChange);
        body.LeftLeg.PushAt(Vector3.Up, pull, ForceMode.VelocityChange);
        body.RightLeg.PushAt(Vector3.Up, pull, ForceMode.VelocityChange);
        if (body.Health.IsAlive) body.Head.PushAt(Vector3.Up, pull * -0.5f, ForceMode.VelocityChange);
    }

    private void SuckAlongFloor(Unit owner, Vector3 center, float range, float tug)
    {
        foreach (var health in _alreadyAffectedHealths)
        {
            var body = health.Unit.Movement;
            var way = (center - health.Unit.Position).WithZ(0);
            PullLimbs(body, way.Normalized * (suctionForce * Time.Delta), torsoPull: way.Normalized * 1.2f);
            body.SlowMovement(4 * Time.Delta);
            if (health.IsAlive && !body.IsStunned && MathF.Abs(way.X) < stunDistance) body.StartPanicking(forced: true, stunDuration);
        }
        foreach (var collider in Surroundings.InSphere(center, range, LayerMasks.Enemy))
        {
            if (collider.GetComponentInParent<Health>() is not { } health) continue;
            if (health.Unit.Floor != floor && FloorHolder.IsCeilingBetween(center, health.Unit.Position)) continue;
            if (!TryCatch(health, owner)) continue;
            var away = health.Unit.Position - center;
            var sideways = Mathf.Sign(-tug) * Mathf.Sign(away.X) * Surroundings.ShoveFactor(MathF.Abs(away.X), range);
            health.TakeDamage(Damage.Shove(owner, center, new(sideways, away.Y + 2), -tug));
        }
    }

    private bool TryCatch(Health health, Unit owner)
    {
        if (health.Unit == owner || !health.Unit.HasBody || _alreadyAffectedHealths.Contains(health)) return false;
        _alreadyAffectedHealths.Add(health);
        health.Unit.Movement.ApplyGravityToAllBodies(gravityOn: false);
        return true;
    }
}
