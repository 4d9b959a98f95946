namespace CornerOffice.Character;

/// <content>Tells on which storey of the tower the character is.</content>
public sealed partial class CharacterMovement
{
    private const float StoreyHeight = FloorHolder.StoreyHeight;
    private const int Nowhere = -1000;
    private const int HealthPerSkippedEnemy = 2;

    /// <summary>
    /// The radius for the check of whether a limb is inside the ground. It is much smaller than an arm, so that an arm that lies on the
    /// floor doesn't count.
    /// </summary>
    private const float LimbProbeRadius = 0.01f;

    private int _floor = Nowhere;
    private int _maxFloor = Nowhere;
    private FloorHolder? _currentFloorHolder;
    private int _currentFloorHolderIndex;
    private FloorHolder? _highestReachedFloor;
    private SkippedEnemy? _skippedEnemy;

    [PerRun] private static Action<int>? _onHeroFloorChanged;

    /// <summary>Raised when a hero has reached another storey.</summary>
    public static event Action<int>? OnHeroFloorChanged { add => _onHeroFloorChanged += value; remove => _onHeroFloorChanged -= value; }

    public int Floor => _floor;
    public int MaxFloor => _maxFloor;
    public FloorHolder? CurrentFloorHolder => _currentFloorHolder.OrNull();

    /// <summary>The index of the floor. The warehouse counts as one floor.</summary>
    public int CurrentFloorHolderIndex => HorizontalLevelGenerator.HasInstance ? 0 : _currentFloorHolderIndex;

    public FloorHolder? HighestReachedFloor => _highestReachedFloor.OrNull();
    public SkippedEnemy? SkippedEnemy => _skippedEnemy;

    public void CalculateFloorUsingCenterOfMass() => CalculateFloorBasedOnHeight(Center.Y);
    public void CalculateFloorUsingTransform() => CalculateFloorBasedOnHeight(_torso.Transform.Position.Y);

    public void CalculateFloorBasedOnHeight(float height)
    {
        if (!HasLevelStarted) return;
        var old = _floor;
        _floor = FloorHolder.StoreyAt(height);
        if (_floor == old || !IsHero) return;
        if (LevelGenerator.HasInstance) EnterFloorHolder();
        _onHeroFloorChanged?.Invoke(_floor);
    }

    public void CalculateHighestReachedFloor()
    {
        if (_floor > _maxFloor) (_maxFloor, _highestReachedFloor) = (_floor, _currentFloorHolder);
    }

    public bool SomeBodyPartsAreOnDifferentFloors()
    {
        foreach (var limb in _limbs)
            if (IsOnOtherFloor(limb)) return true;
        return false;
    }

    public bool SomeBodyPartsAreInsideFloor()
    {
        ReadOnlySpan<Vector3> points =
        [
            _leftFistEnd.Position, _rightFistEnd.Position, PointOf(_spine1), PointOf(_spine2), PointOf(_leftThigh), PointOf(_rightThigh),
            PointOf(_leftLeg), PointOf(_rightLeg), PointOf(_head),
        ];
        foreach (var point in points)
            if (IsInsideGround(point)) return true;
        return IsInsideGround(Center, radius: 0.08f);
    }

    /// <summary>
    /// Adds the colliders of all parts that are stuck in the ground or on another storey. If the torso is stuck, all parts are added.
    /// </summary>
    public void FindBodyPartsInsideGroundOrOnOtherFloor(List<Collider> colliders)
    {
        ReadOnlySpan<Rigidbody> parts =
            [_leftArm, _rightArm, _leftShoulder, _rightShoulder, _leftLeg, _rightLeg, _leftThigh, _rightThigh, _head, _spine1, _spine2];
        var isTorsoStuck = IsInsideGround(Center, radius: 0.1f);
        foreach (var part in parts)
            if (isTorsoStuck || IsInsideGround(PointOf(part)) || IsOnOtherFloor(part))
                colliders.AddRange(part.GetComponentsInChildren<Collider>(true));
        if (isTorsoStuck) colliders.AddRange(_torso.GetComponentsInChildren<Collider>(true));
    }

    /// <summary>
    /// Called when a hero with the pacifist passive has left this enemy behind, and got health and experience for not fighting.
    /// </summary>
    public void TriggerBeenSkipped(float healthGained, int xpPoints)
    {
        if (_ai != null) _ai.ForgetEnemy();
        _characterColors.Flash(false, -1);
        _skippedEnemy = GameObject.AddComponent<SkippedEnemy>();
        (_skippedEnemy.HealthGained, _skippedEnemy.XpGained) = (healthGained, xpPoints);
    }

    public void UndoSkippedEnemy()
    {
        if (_skippedEnemy == null) return;
        _characterColors.Flash(false, -1);
        Destroy(_skippedEnemy);
        _skippedEnemy = null;
    }

    private bool IsOnOtherFloor(Rigidbody part) => FloorHolder.StoreyAt(part.WorldCenterOfMass.Y) != _floor;

    /// <summary>Returns whether a point is inside the ground. Corpses are on the ground's layer, too, but don't count.</summary>
    private static bool IsInsideGround(Vector3 point, float radius = LimbProbeRadius)
    {
        foreach (var ground in Surroundings.InSphere(point, radius, LayerMasks.Ground))
            if (ground.AttachedBody == null) return true;
        return false;
    }

    /// <summary>
    /// Returns the point at which a part is checked. For a leg, it is a little above the foot, so that the floor below doesn't count.
    /// </summary>
    private Vector3 PointOf(Rigidbody part)
    {
        if (part == _leftLeg) return _leftFootEnd.Position + Vector3.Up * 0.1f;
        return part == _rightLeg ? _rightFootEnd.Position + Vector3.Up * 0.1f : part.WorldCenterOfMass;
    }

    private void UpdateFloor()
    {
        var old = _floor;
        var oldHolder = _currentFloorHolder;
        CalculateFloorUsingCenterOfMass();
        CalculateHighestReachedFloor();
        if (_floor > old) _missedAttacks = 0;
        if (IsHero && LevelGenerator.HasInstance) FollowFloorHolder(old, oldHolder);
    }

    private void EnterFloorHolder()
    {
        _currentFloorHolder = LevelGenerator.Instance.GetFloor(_floor);
        _currentFloorHolderIndex = LevelGenerator.Instance.Floors.IndexOf(_currentFloorHolder);
        if (_unit.ControllingPlayer == null) return;
        // All players are paid for the room, even those who have stayed behind.
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetRoomReached(_currentFloorHolderIndex);
    }

    private void FollowFloorHolder(int oldFloor, FloorHolder? old)
    {
        _currentFloorHolder = LevelGenerator.Instance.GetFloor(Center.Y);
        if (old == null || _currentFloorHolder == null || old == _currentFloorHolder) return;
        if (!PassiveManager.Current.IsPacifist(_unit.Hero)) return;

        if (_currentFloorHolder.FloorNumber > old.FloorNumber) SkipEnemies(oldFloor);
        else if (_currentFloorHolder.FloorNumber >= Elevator.HighestFloor) TakeBackForSkippedEnemies();
    }

    private void SkipEnemies(int oldFloor)
    {
        Log.Info("try skip enemies");
        UnitManager.Instance.TriggerSkippedEnemies(_unit, oldFloor, HealthPerSkippedEnemy);
    }

    /// <summary>
    /// Takes back the health and the experience that a hero got for the enemies left behind, when the hero returns to them. The hero may
    /// die of it.
    /// </summary>
    private void TakeBackForSkippedEnemies()
    {
        Log.Info("Check for previously skipped enemies");
        UnitManager.Instance.CheckForAlreadySkippedEnemiesOnOldFloor(_unit, _floor);
    }
}
