namespace CornerOffice.Tower;

/// <summary>
/// A floor of the tower, which has one or more storeys. It knows its elevators, its ladders, and the markers for workers and props.
/// </summary>
public sealed class FloorHolder : Behaviour
{
    public const float StoreyHeight = 4;

    /// <summary>
    /// The position of the piece that closes the hole in the ceiling above a hidden ladder: how far above the ladder it is, and its z.
    /// </summary>
    private const float CeilingFillRise = 1.5f, CeilingFillDepth = 0.5f;

    private const float CeilingThickness = 0.4f;

    /// <summary>
    /// The number of units that something may be below the ground on which it stands. Rounding errors and collisions push things down.
    /// </summary>
    private const float DeepestSinking = 0.4f;

    /// <summary>The height of the floor, in units. The next floor stands on top of it.</summary>
    public float height = StoreyHeight;

    [Authored] private bool _canSpawnPromotionPresents = true;
    [Authored] private bool _canRevealPromotionDoor = true;
    [Authored, Template] private GameObject? _ladderCeilingFill;

    // The markers for workers and props. The floor's kind decides what is placed on them.
    [Authored] private Transform?[] _workerDummies = [];
    [Authored] private Transform?[] _standaloneDummies = [];
    [Authored] private Transform?[] _leftEdgeDummies = [];
    [Authored] private Transform?[] _rightEdgeDummies = [];
    [Authored] private Transform?[] _hospitalDummies = [];

    /// <summary>
    /// Whether the music comes from <c>_audioProfile</c>, instead of from the floor's kind. Its profiles go by storey, from the lowest up,
    /// and the last one also plays on all higher storeys.
    /// </summary>
    [Authored] private bool _overrideAudioProfile;
    [Authored] private List<RoomAudioProfile> _audioProfile = [];

    private DelayedSpawnEnemies[] _delayedEnemySpawners = [];

    /// <summary>The kind that this floor was built as.</summary>
    public FloorInfo? FloorInfo { get; private set; }

    /// <summary>The highest elevator of the floor, if any. If heroes leave by elevator, it is this one.</summary>
    public Elevator? HighestElevator { get => field.OrNull(); private set; }

    /// <summary>The lowest elevator of the floor, if any. If heroes enter by elevator, it is this one.</summary>
    public Elevator? LowestElevator { get => field.OrNull(); private set; }

    /// <summary>The component that brings the waves of a custom game to this floor. Null in other modes.</summary>
    public CustomGameFloor? CustomGameFloor => CustomGameManager.HasInstance ? GetComponent<CustomGameFloor>() : null;

    public bool HasElevatorUp { get; private set; }
    public bool HasElevatorLeadingToIt { get; private set; }
    public bool CanSpawnPromotionPresents => _canSpawnPromotionPresents;
    public bool CanRevealPromotionDoor => _canRevealPromotionDoor;
    public bool OverrideAudioProfile => _overrideAudioProfile;
    public IReadOnlyList<RoomAudioProfile> AudioProfile => _audioProfile;

    public float Bottom => Transform.Position.Y;
    public float MidPoint => Bottom + height / 2;

    /// <summary>The number of the floor's lowest storey.</summary>
    public int FloorNumber => StoreyOfGroundAt(Bottom);

    public int Storeys => Mathf.RoundToInt(height / StoreyHeight);

    protected override void OnCreate()
    {
        foreach (var elevator in GetComponentsInChildren<Elevator>())
        {
            elevator.AssignFloorHolder(this);
            if (HighestElevator == null || PlaceOf(elevator).Y > PlaceOf(HighestElevator).Y) HighestElevator = elevator;
            if (LowestElevator == null || PlaceOf(elevator).Y < PlaceOf(LowestElevator).Y) LowestElevator = elevator;
        }
        _delayedEnemySpawners = GetComponentsInChildren<DelayedSpawnEnemies>();
    }

    /// <summary>
    /// Returns the number of the storey that contains a height. For something that stands on the ground, use
    /// <see cref="StoreyOfGroundAt"/>.
    /// </summary>
    public static int StoreyAt(float y) => Mathf.FloorToInt(y / StoreyHeight);

    /// <summary>Returns the number of the storey on whose ground something stands, even if it is a little below that ground.</summary>
    public static int StoreyOfGroundAt(float y) => StoreyAt(y + DeepestSinking);

    /// <summary>
    /// Returns whether there is a ceiling between two positions. A floor has a ceiling only above its highest storey, and a level that is
    /// seen from above has none.
    /// </summary>
    public static bool IsCeilingBetween(Vector3 place, Vector3 other)
    {
        var storey = StoreyAt(place.Y);
        var otherStorey = StoreyAt(other.Y);
        if (storey == otherStorey || LevelManager.MovingOnXZ) return false;
        if (LevelGenerator.HasInstance) return LevelGenerator.Instance.GetFloor(storey) != LevelGenerator.Instance.GetFloor(otherStorey);
        return Physics.Raycast(place, other - place, Vector3.Distance(place, other), LayerMasks.Ground);
    }

    public void SetFloorInfo(FloorInfo floorInfo) => FloorInfo = floorInfo;
    public void SetElevatorUp() => HasElevatorUp = true;
    public void SetHasElevatorLeadingToIt() => HasElevatorLeadingToIt = true;

    /// <summary>Returns whether a storey is below the top of the floor.</summary>
    public bool EndsAbove(int storey) => storey < FloorNumber + Storeys;

    /// <summary>Returns whether heroes on a storey can reach the elevator up without a ladder.</summary>
    public bool HasElevatorUpFor(int storey) =>
        HasElevatorUp && HighestElevator is { } exit && StoreyOfGroundAt(exit.FloorPosition.Y) <= storey;

    /// <summary>Returns a unit's storey, counted from the lowest storey of the floor, which is 0.</summary>
    public int GetUnitFloorIndexInFloorHolder(Unit unitToCheck) => unitToCheck.Floor - FloorNumber;

    /// <summary>
    /// Returns the number of living enemies on all storeys of the floor. Enemies whom a move has put on another side for a while count,
    /// too, because they will fight again.
    /// </summary>
    public int CountEnemies() => UnitManager.Instance.CountEnemiesWithin(FloorNumber, Storeys);

    public bool HaveAllDelayedEnemiesSpawned() =>
        Array.TrueForAll(_delayedEnemySpawners, static spawner => spawner == null || spawner.HasFinished);

    /// <summary>Returns whether a delayed spawner will still send staff to a storey.</summary>
    public bool IsAnybodyDueOn(int storey) =>
        Array.Exists(_delayedEnemySpawners, spawner => spawner != null && !spawner.HasFinished && spawner.Storey == storey);

    /// <summary>
    /// Returns the elevator out of which the next delayed staff will come. Null if no staff are due, or if they come another way.
    /// </summary>
    public Elevator? FindNextArrival() => _delayedEnemySpawners.Where(static spawner => spawner != null && !spawner.HasFinished)
        .MinBy(static spawner => spawner.SecondsToCome)?.SpawnOutElevator;

    /// <summary>Returns the position of the highest ladder, relative to the floor. Hidden ladders count.</summary>
    public Vector2 HighestLadderPosition() =>
        GetComponentsInChildren<Ladder>(includeInactive: true).MaxBy(ladder => PlaceOf(ladder).Y) is { } top ? PlaceOf(top) : default;

    /// <summary>Returns whether a ladder leads to the next floor, through a gap in the ceiling.</summary>
    public bool HasLadderUp()
    {
        var ceilingHeight = Bottom + height - CeilingThickness / 2;
        var ground = Array.FindAll(
            GetComponentsInChildren<BoxCollider>(includeInactive: true), static box => box.GameObject.Layer == LayerNumbers.Ground);
        return Array.Exists(GetComponentsInChildren<Ladder>(includeInactive: true), ladder =>
            PlaceOf(ladder).Y + ladder.height >= height
            && !Array.Exists(ground, box => box.Bounds.Contains(ladder.Transform.Position.WithY(ceilingHeight))));
    }

    /// <summary>
    /// Returns whether this floor can stand on another one. Unless the floor below has an exit elevator, its ladder must not lead
    /// straight to a ladder of this floor.
    /// </summary>
    public bool CanPlaceFloor(FloorHolder floorBelow) => floorBelow.FloorInfo is { hasExitElevator: true }
        || !Mathf.Approximately(floorBelow.HighestLadderPosition().X, BottomLadderXPosition());

    /// <summary>Removes the ladders to the next floor, and closes the ceiling above them.</summary>
    public void HideLadders()
    {
        var top = HighestLadderPosition().Y;
        foreach (var ladder in GetComponentsInChildren<Ladder>())
        {
            if (PlaceOf(ladder).Y < top) continue;
            ladder.GameObject.SetActive(false);
            var place = ladder.Transform.Position.WithZ(CeilingFillDepth) + Vector3.Up * CeilingFillRise;
            if (_ladderCeilingFill != null) Instantiate(_ladderCeilingFill, place, Quaternion.Identity, Transform);
        }
    }

    /// <summary>Removes the props of this floor that stand above the ladders of the floor below.</summary>
    public void CheckAboveLadder(FloorHolder floorBelow)
    {
        Log.Info("Floor holder check ladders");
        foreach (var check in floorBelow.GetComponentsInChildren<CheckAboveLadder>()) check.CheckIfObjectsAreBlockingLadder();
    }

    public void SpawnWorkers(int startingIndex, GameObject[] templates, int extraHealth)
    {
        if (templates.Length == 0) return;
        for (var i = 0; i < _workerDummies.Length; i++)
        {
            if (_workerDummies[i] is not { } marker) continue;
            var health = PlaceAt(marker, templates.GetWrapped(startingIndex + i)).RequireComponentInChildren<Health>();
            if (extraHealth == 0) continue;
            health.SetMaxHealth(health.MaxHealth + extraHealth);
            health.ReceiveHealing(extraHealth, showDamageNumber: true);
        }
    }

    /// <summary>Places the props on their markers, except for dispensers whose <see cref="WaterCooler.IsOnOffer"/> is false.</summary>
    public void SpawnProps(int startingIndex, GameObject[] left, GameObject[] right, GameObject[] standalone)
    {
        var next = PlaceProps(startingIndex, _leftEdgeDummies, OnOffer(left));
        next = PlaceProps(next, _rightEdgeDummies, OnOffer(right));
        PlaceProps(next, _standaloneDummies, OnOffer(standalone));
    }

    public void SpawnHospitalProps(int startingIndex, GameObject[] templates) => PlaceProps(startingIndex, _hospitalDummies, templates);

    private static GameObject[] OnOffer(GameObject[] templates) => Array.FindAll(
        templates, static template => template.GetComponentInChildren<WaterCooler>(includeInactive: true) is not { IsOnOffer: false });

    /// <summary>Places the templates on the markers, one after the other. Returns the index of the next template.</summary>
    private int PlaceProps(int index, Transform?[] markers, GameObject[] templates)
    {
        if (templates.Length == 0) return index;
        foreach (var marker in markers)
            if (marker != null) PlaceAt(marker, templates.GetWrapped(index++));
        return index;
    }

    private GameObject PlaceAt(Transform marker, GameObject template) => Instantiate(template, marker.Position, marker.Rotation, Transform);

    private float BottomLadderXPosition() =>
        GetComponentsInChildren<Ladder>().MinBy(ladder => PlaceOf(ladder).Y) is { } bottom ? PlaceOf(bottom).X : 0;

    private Vector2 PlaceOf(Component part) => (Vector2)Transform.InverseTransformPoint(part.Transform.Position);
}
