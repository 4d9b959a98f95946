namespace CornerOffice.Combat;

/// <summary>
/// Keeps lifting the units around it into the air, for some seconds each time. In spite of its name, it takes no health itself. It spares
/// its owner, and a hero's zone spares all heroes.
/// </summary>
public sealed class DrainHealthZone : Behaviour
{
    private const float HangSeconds = 4;

    /// <summary>The state that hanging units play.</summary>
    public CharacterMovementState movementState = null!;
    public CharacterMovementState? releaseMovementState;

    /// <summary>Seconds between two searches for units.</summary>
    [Authored] private float _drainRate = 0.2f;
    [Authored] private float _drainRange = 0.2f;

    private readonly List<Health> _alreadyHitHealths = [];
    private Unit? _owner;
    private FactionType? _side;
    private float _counter;

    /// <summary>The first search comes almost at once.</summary>
    protected override void OnBegin() => _counter = _drainRate * 0.95f;

    protected override void OnFrame()
    {
        _counter += Time.Delta;
        if (_counter < _drainRate) return;
        _counter -= _drainRate;
        _alreadyHitHealths.Clear();
        foreach (var collider in Surroundings.InSphere(Transform.Position, _drainRange, DamageZone.GetMask(_side)))
            if (collider.GetComponentInParent<Health>() is { IsAlive: true } health && IsTarget(health)) Catch(health);
    }

    public void Setup(Unit owner) => (_owner, _side) = (owner, owner.Faction);

    /// <summary>Hangs a character in the air for a number of seconds, even if the zone is destroyed earlier.</summary>
    public void CreateJoint(CharacterMovement character, Vector3 hangFromPoint, Vector3 direction, float time) =>
        CoroutineUtils.StartCoroutine(CreateJointRoutine(character, hangFromPoint, direction, time));

    public IEnumerator CreateJointRoutine(CharacterMovement character, Vector3 hangFromPoint, Vector3 direction, float time) =>
        MidAirHang.Run(character, hangFromPoint, direction, time, movementState, Release);

    private void Release(CharacterMovement character)
    {
        MidAirHang.PlayIfAlive(character, releaseMovementState);
        character.HeadBecomeFragile(isFragile: true);
    }

    private bool IsTarget(Health health)
    {
        var unit = health.Unit;
        if (!unit.HasBody || _alreadyHitHealths.Contains(health)) return false;
        return unit.Faction != _side || (unit.Faction == FactionType.Enemy && unit != _owner);
    }

    private void Catch(Health health)
    {
        var unit = health.Unit;
        _alreadyHitHealths.Add(health);
        if (!unit.Movement.IsCurrentlyPlaying(movementState)) unit.Movement.TryImposeMovementState(movementState, forceInterrupt: true);
        var away = (unit.Position - Transform.Position).WithY(0).Normalized;
        CreateJoint(unit.Movement, unit.Position.WithY(MidAirHang.Height), away, HangSeconds);
    }
}
