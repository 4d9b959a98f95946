namespace CornerOffice.Weapons;

/// <summary>
/// A hamster. Half a second after it appears, it chooses the nearest enemy and runs to it. It begins to grow a second before its life
/// ends, and disappears soon after.
/// </summary>
public sealed class HamsterProjectile : Behaviour
{
    private const float SecondsBeforeChasing = 0.5f;
    private const float NearEnough = 1;
    private const float SwellingSeconds = 1;
    private const float SwellingPerSecond = 1;

    /// <summary>Has no effect: the explosion is requested, but never created.</summary>
    [Template] public Explosion? explosionPrefab;

    /// <summary>The hamster disappears a quarter of this many seconds after the end of its life.</summary>
    public float explosionDelay = 1.5f;

    [Authored] private float _speed = 5;
    [Authored] private float _lifeTime = 5;

    private CharacterMovement? _character;
    private Unit? _targetUnit;
    private Rigidbody _rb = null!;
    private bool _exploding;

    protected override void OnBegin() => SetUp();

    protected override void OnPhysicsStep()
    {
        if (!_exploding)
        {
            _lifeTime -= Time.Delta;
            if (_lifeTime <= 0) StartRoutine(ExplodeHamster());
            if (_targetUnit != null) Chase(_targetUnit.Position);
        }
        if (_lifeTime <= SwellingSeconds) Transform.LocalScale += Vector3.One * (SwellingPerSecond * Time.Delta);
    }

    private void SetUp()
    {
        _rb = RequireComponent<Rigidbody>();
        var projectile = RequireComponent<Projectile>();
        _character = projectile.Unit?.Movement;
        Destroy(projectile);
        StartRoutine(HamsterRoutine());
    }

    private IEnumerator HamsterRoutine()
    {
        yield return Wait.Seconds(SecondsBeforeChasing);
        _targetUnit = UnitManager.Instance.GetClosestEnemyFromObjectXZ(Transform, FactionType.Hero);
    }

    private void Chase(Vector3 target)
    {
        var here = _rb.Position;
        if (Vector3.Distance(here, target) <= NearEnough) return;
        _rb.Position = Vector3.MoveTowards(here, target.WithY(here.Y), _speed * Time.Delta);
    }

    private IEnumerator ExplodeHamster()
    {
        _exploding = true;
        var delay = explosionDelay / 4;
        if (_character != null && explosionPrefab != null)
            EffectsController.MakeDelayedExplosion(_character, _rb, explosionPrefab, delay, Transform.Position);
        yield return Wait.Seconds(delay);
        Destroy(GameObject);
    }
}
