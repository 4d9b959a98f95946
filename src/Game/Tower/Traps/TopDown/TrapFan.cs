namespace CornerOffice.Tower;

/// <summary>
/// A fan that pulls every unit in front of it toward its blades, which don't hurt heroes. It starts when a hero walks past, or steps on
/// its button.
/// </summary>
public sealed class TrapFan : TrapsXZ
{
    private const float SensorRange = 5, SensorHeight = 0.5f;
    private const float WarningSeconds = 1, SuckingSeconds = 3, CoolingSeconds = 1;

    public float suctionForce = 8;
    public float stunDuration = 1;

    /// <summary>The distance within which the fan pulls units.</summary>
    public float sightDistance;

    /// <summary>The greatest angle between the fan's forward direction and a unit that it pulls, in degrees.</summary>
    public float sightAngle;

    [Authored] private DamageZone _zone = null!;
    [Authored] private Renderer _lightRenderer = null!;
    [Authored] private Material _lightOnMaterial = null!;
    [Authored] private ParticleSystem _fanWindEffect = null!;

    private readonly List<Unit> _alreadyAffectedUnits = [];
    private readonly List<Unit> _unitsInSight = [];
    private AutoRotate[] _rotateFan = [];
    private Material _lightOffMaterial = null!;
    private bool _isCycleRunning;

    public bool IsSucking { get; private set; }

    protected override void OnBegin()
    {
        _zone.Setup(owner: null, FactionType.Hero);
        _zone.Enabled = false;
        _rotateFan = [.. GetComponentsInChildren<AutoRotate>()];
        _lightOffMaterial = _lightRenderer.SharedMaterial;
    }

    /// <summary>Releases the units, because the fan's room may be removed while some of them float.</summary>
    protected override void OnDisable()
    {
        ReleaseAll();
        _isCycleRunning = IsSucking = _zone.Enabled = false;
    }

    public override void RunUpdate()
    {
        if (_isCycleRunning) PerformTrap();
        else if (_activateTrap || SensesHero()) StartRoutine(RunCycle());
    }

    public override void PerformTrap()
    {
        if (!IsSucking) return;
        UnitManager.Instance.FindAllUnitsInSightOfObjectXZ(Transform, sightAngle, sightDistance, includeDead: false, _unitsInSight);
        foreach (var unit in _unitsInSight)
            if (unit.HasBody && !_alreadyAffectedUnits.Contains(unit)) Lift(unit);
        foreach (var unit in _alreadyAffectedUnits)
            if (unit != null) Pull(unit.Movement);
    }

    private bool SensesHero() => Physics.Raycast(Transform.Position.WithY(SensorHeight), Transform.Forward, out var hit, SensorRange)
        && hit.Collider.GetComponentInParent<Unit>() is { Faction: FactionType.Hero };

    private IEnumerator RunCycle()
    {
        _isCycleRunning = true;
        _lightRenderer.SharedMaterial = _lightOnMaterial;
        yield return Wait.Seconds(WarningSeconds);

        // The nearest hero has most likely started the fan, so the damage counts as theirs.
        _zone.Setup(UnitManager.Instance.GetNearestHero(Transform.Position), FactionType.Hero);
        SetSucking(true);
        _fanWindEffect.Play();
        yield return Wait.Seconds(SuckingSeconds);

        SetSucking(false);
        ReleaseAll();
        _lightRenderer.SharedMaterial = _lightOffMaterial;
        yield return Wait.Seconds(CoolingSeconds);
        _isCycleRunning = false;
    }

    private void SetSucking(bool isSucking)
    {
        IsSucking = _zone.Enabled = isSucking;
        foreach (var spinner in _rotateFan) spinner.Enabled = isSucking;
    }

    private void Lift(Unit unit)
    {
        _alreadyAffectedUnits.Add(unit);
        unit.Movement.ApplyGravityToAllBodies(gravityOn: false);
        unit.Movement.HeadBecomeFragile(isFragile: true);
        if (!unit.Movement.IsHero) unit.Movement.SetStunTime(stunDuration);
    }

    private void Pull(CharacterMovement body)
    {
        var pull = (Transform.Position - body.Torso.WorldCenterOfMass).Normalized * (suctionForce * Time.Delta);
        body.AddVelocityToAllBodies(pull * 0.1f);
        body.Torso.PushAt(Vector3.Forward * 2, pull, ForceMode.VelocityChange);
        body.LeftHand.PushAt(Vector3.Up, pull * 1.2f, ForceMode.VelocityChange);
        body.RightHand.PushAt(Vector3.Up, pull * 1.2f, ForceMode.VelocityChange);
        body.LeftLeg.PushAt(Vector3.Up, pull, ForceMode.VelocityChange);
        body.RightLeg.PushAt(Vector3.Up, pull, ForceMode.VelocityChange);
        if (body.Health.IsAlive) body.Head.PushAt(Vector3.Up, pull * -0.5f, ForceMode.VelocityChange);

        body.SlowMovement(body.IsHero ? Time.Delta : 4 * Time.Delta);
        if (body is { IsHero: false, IsStunned: false, Health.IsAlive: true }) body.StartPanicking(forced: true, stunDuration);
    }

    /// <summary>Lets all units fall again. Their heads stay fragile.</summary>
    private void ReleaseAll()
    {
        foreach (var unit in _alreadyAffectedUnits)
        {
            if (unit == null) continue;
            unit.Movement.ApplyGravityToAllBodies(gravityOn: true);
            unit.Movement.HeadBecomeFragile(isFragile: true);
        }
        _alreadyAffectedUnits.Clear();
    }
}
