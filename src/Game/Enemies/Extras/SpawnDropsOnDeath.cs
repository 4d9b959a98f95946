namespace CornerOffice.Enemies;

/// <summary>
/// Makes a dead enemy drop a present with experience, or with something else, such as cash, health or a promotion. Experience is only
/// dropped in modes with experience pickups.
/// </summary>
public sealed class SpawnDropsOnDeath : Behaviour
{
    private const float TwinTiltDegrees = 10;

    /// <summary>The free space that a present needs above the dead enemy to appear there.</summary>
    private const float HeadRoom = 1.5f;

    [Authored, Template] private BonusPresent _bonusXP = null!;

    /// <summary>The experience in each pickup, or 0 if the present holds something else.</summary>
    [Authored] private int _xpAmount = 10;

    /// <summary>Seconds from the death to the drop.</summary>
    [Authored] private float _delay;

    private Unit _unit = null!;
    private BrainChip? _brainChip;

    protected override void OnBegin()
    {
        _unit = RequireComponentInParent<Unit>();
        _brainChip = _unit.GetComponentInChildren<BrainChip>();
    }

    protected override void OnFrame()
    {
        if (_unit.Health.IsAlive) return;
        var isInWave = EnemyWaveSpawner.HasInstance && !EnemyWaveSpawner.Instance.DefeatedAllWaves;
        var dropsPickups = LevelManager.Level is { dropExperiencePickups: true } && (isInWave || _xpAmount > 0);
        var dropsPresent = !isInWave && (_xpAmount <= 0 || _bonusXP.IsPromotion);
        if (!dropsPickups && !dropsPresent) return;
        if (_delay > 0)
        {
            _delay -= Time.Delta;
            return;
        }
        if (dropsPickups) DropPickups();
        else DropPresent();
        Destroy(this);
    }

    /// <summary>
    /// Creates a present that flies up, and toward the middle of the floor. It appears slightly above the enemy, unless the enemy has
    /// died right below the ceiling, since the next storey is above that.
    /// </summary>
    private void DropPresent()
    {
        var place = _unit.Position.WithZ(0);
        if (!Physics.Raycast(place, Vector3.Up, HeadRoom, LayerMasks.Ground)) place += Vector3.Up;
        var present = Instantiate(_bonusXP, place, Quaternion.Identity);
        present.SetVelocity(new(Transform.Position.X >= 0 ? -2 : 2, 8, 0));
        present.SetDelay(0.4f);
    }

    private void DropPickups()
    {
        var place = _brainChip == null ? _unit.Position : _brainChip.Transform.Position;
        var count = IsDoubled(place) ? 2 : 1;
        var direction = count == 2 ? Quaternion.Euler(TwinTiltDegrees, 0, 0) * Vector3.Up : Vector3.Up;
        var turn = Random.Range(0f, 180);
        for (var i = 0; i < count; i++)
        {
            direction = Quaternion.Euler(0, turn + 180 * i, 0) * direction;
            var pickup = Instantiate(_bonusXP, place, Transform.Rotation);
            pickup.ChangeXPAmount(_xpAmount);
            pickup.SetVelocity(direction * 9);
            pickup.SetDelay(0.6f);
        }
    }

    private static bool IsDoubled(Vector3 place) =>
        PassiveManager.Current is { MoreXPFromNearbyDeath: true } passives
        && UnitManager.Instance.IsInHeroCollectRange(place, passives.MoreXpFromNearbyDeathRange)
        && Random.Range(0f, 100) < passives.PercentChanceOfMoreXp;
}
