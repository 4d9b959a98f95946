namespace CornerOffice.Abilities;

/// <summary>
/// An ability that shoots beams from the hero's eyes after a short delay. The beams point where the hero faces, or follow enemies ahead,
/// and hurt what they hit.
/// </summary>
public sealed class ActivePassiveSpawnLaser : ActivePassiveLaser
{
    private const float WindUpSeconds = 1;
    private const float FiringTurnSpeed = 2;
    private const float BeamRadius = 0.5f;
    private const float BeamLength = 50;

    /// <summary>Seconds between two hits, for all beams together.</summary>
    private const float SecondsBetweenHits = 0.25f;

    /// <summary>The index of the beam that <see cref="PassiveManager.ThirdEye"/> adds.</summary>
    private const int ThirdEye = 2;

    /// <summary>A line with two more lines as its children, and an impact effect for each of the three.</summary>
    [Template] public LineRenderer laserLinePrefab = null!;

    /// <summary>Maps the elapsed fraction of the firing time to the index of the texture that the beams show.</summary>
    public AnimationCurve animCurve = null!;

    public Texture[] laserTextures = [];
    public DamageData? damage;
    public bool targetClosestEnemy;

    private IReadOnlyList<LineRenderer> _laserLines = [];
    private IReadOnlyList<ParticleSystem> _laserImpactEffect = [];
    private List<Unit> _targetedEnemies = [];
    private float _delayDuration;
    private float _currentDuration;
    private float _lastCollisionTime;
    private bool _hasThirdEye;

    private bool HasBeams => _laserLines.Count > 0 && _laserLines[0] != null;

    public override bool PerformPassiveAction(Unit unit)
    {
        _delayDuration = WindUpSeconds;
        _currentDuration = 0;
        _lastCollisionTime = Time.Now;
        _hasThirdEye = PassiveManager.Current.ThirdEye;
        _targetedEnemies =
            UnitManager.Instance.FindEnemiesInSight(unit, maxAngle: 90, maxDistance: 20, includeDead: false, includeNeutrals: true);
        ShowSpawnEffect(unit);

        DestroyBeams();
        var root = Instantiate(laserLinePrefab, unit.HeadPosition, Quaternion.Identity);
        _laserLines = root.GetComponentsInChildren<LineRenderer>();
        _laserImpactEffect = root.GetComponentsInChildren<ParticleSystem>();
        ShowBeams(count: 0);
        return true;
    }

    public override void RunUpdate(Unit unit, float t)
    {
        base.RunUpdate(unit, t);
        _delayDuration -= t;
        if (_delayDuration > 0 || !HasBeams) return;
        _currentDuration += t;
        if (_currentDuration >= laserDuration) ExitPassiveAction();
        else Laser(unit, animationStep: (int)MathF.Round(animCurve.Evaluate(_currentDuration / laserDuration)));
    }

    /// <summary>
    /// Ends the beams. Called when abilities are silenced, because nothing would move or end the beams until the silence is over.
    /// </summary>
    public override void ClearCurrentEffect() => ExitPassiveAction();

    protected override void DestroyBeams()
    {
        if (HasBeams) Destroy(_laserLines[0].GameObject);
        _laserLines = [];
    }

    private void ShowBeams(int count)
    {
        for (var i = 0; i < _laserLines.Count; i++) _laserLines[i].Enabled = i < count;
        for (var i = 0; i < _laserImpactEffect.Count; i++) _laserImpactEffect[i].GameObject.SetActive(i < count);
    }

    private void Laser(Unit unit, int animationStep)
    {
        if (!_laserLines[0].Enabled)
        {
            unit.Movement.SetXZRotationSpeed(FiringTurnSpeed);
            ShowBeams(_hasThirdEye ? 3 : 2);
        }
        var aside = Vector3.Cross(unit.Movement.XZFacingDirection, Vector3.Up).Normalized * 0.05f;
        LaserLine(unit, laserNumber: 0, -aside, yHeadPos: 0, animationStep);
        LaserLine(unit, laserNumber: 1, aside, yHeadPos: 0, animationStep);
        if (_hasThirdEye) LaserLine(unit, ThirdEye, Vector3.Zero, yHeadPos: 0.1f, animationStep);
    }

    private void LaserLine(Unit unit, int laserNumber, Vector3 crossVector, float yHeadPos, int animationStep)
    {
        if (laserNumber >= _laserLines.Count) return;
        var line = _laserLines[laserNumber];
        if (laserTextures.Length > 0) line.Material.texture = laserTextures[Math.Clamp(animationStep, 0, laserTextures.Length - 1)];

        var eye = unit.SeenHeadPosition + crossVector;
        var direction = TargetOf(laserNumber) is { } target ? (target.SeenHeadPosition - eye).Normalized : unit.Movement.XZFacingDirection;
        var origin = eye.PlusY(yHeadPos);
        if (!Physics.SphereCast(origin, BeamRadius, direction, out var hit, BeamLength, ~LayerMasks.Player)) return;
        line.SetPositions([origin, hit.SeenPoint]);
        if (laserNumber < _laserImpactEffect.Count) _laserImpactEffect[laserNumber].Transform.Position = hit.SeenPoint;

        if (Time.Now - _lastCollisionTime <= SecondsBetweenHits) return;
        if (hit.Collider.GetComponentInParent<Health>() is not { Unit.Hero: null } health) return;
        Log.Info($"laser {laserNumber} hits {health.Unit.Name}");
        TryDealDamage(unit, health);
    }

    private Unit? TargetOf(int laserNumber)
    {
        if (!targetClosestEnemy || _targetedEnemies.Count == 0) return null;
        return _targetedEnemies[laserNumber < _targetedEnemies.Count ? laserNumber : 0].OrNull();
    }

    private void TryDealDamage(Unit hero, Health health)
    {
        if (damage is null) return;
        health.TakeDamage(new(hero, damage.GetDamage(hero.Hero, health), damage.damageType, data: null));
        hero.Movement.HasDealtDamageTo(health);
        _lastCollisionTime = Time.Now;
    }
}
