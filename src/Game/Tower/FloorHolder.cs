namespace CornerOffice.Tower;

/// <summary>A floor of the tower, one storey high or several: its elevators, its ladders, and its places for workers and props.</summary>
public sealed class FloorHolder : Behaviour
{
    public const float StoreyHeight = 4;

    /// <summary>From a hidden ladder to the piece that closes the ceiling over it.</summary>
    private const float CeilingFillRise = 1.5f, CeilingFillDepth = 0.5f;

    /// <summary>The next floor stands so much higher.</summary>
    public float height = StoreyHeight;

    [Authored] private bool _canSpawnPromotionPresents = true;
    [Authored] private bool _canRevealPromotionDoor = true;
    [Authored, Template] private GameObject? _ladderCeilingFill;

    // Where the workers and props of the floor's kind are placed.
    [Authored] private Transform?[] _workerDummies = [];
    [Authored] private Transform?[] _standaloneDummies = [];
    [Authored] private Transform?[] _leftEdgeDummies = [];
    [Authored] private Transform?[] _rightEdgeDummies = [];
    [Authored] private Transform?[] _hospitalDummies = [];

    /// <summary>The music comes from the list below, one profile for each storey, and not from the floor's kind.</summary>
    [Authored] private bool _overrideAudioProfile;
    [Authored] private List<RoomAudioProfile> _audioProfile = [];

    private DelayedSpawnEnemies[] _delayedEnemySpawners = [];

    /// <summary>The kind as which it was built.</summary>
    public FloorInfo? FloorInfo { get; private set; }

    /// <summary>By which it is left.</summary>
    public Elevator? HighestElevator { get => field.OrNull(); private set; }

    /// <summary>By which it is entered.</summary>
    public Elevator? LowestElevator { get => field.OrNull(); private set; }

    /// <summary>Only in a custom game.</summary>
    public CustomGameFloor? CustomGameFloor => CustomGameManager.HasInstance ? GetComponent<CustomGameFloor>() : null;

    public bool HasElevatorUp { get; private set; }
    public bool HasElevatorLeadingToIt { get; private set; }
    public bool CanSpawnPromotionPresents => _canSpawnPromotionPresents;
    public bool CanRevealPromotionDoor => _canRevealPromotionDoor;
    public bool OverrideAudioProfile => _overrideAudioProfile;
    public IReadOnlyList<RoomAudioProfile> AudioProfile => _audioProfile;

    public float Bottom => Transform.Position.Y;
    public float MidPoint => Bottom + height / 2;

    /// <summary>Its lowest storey.</summary>
    public int FloorNumber => Mathf.FloorToInt(Bottom / StoreyHeight + 0.1f);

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

    public static int StoreyAt(float y) => Mathf.FloorToInt(y / StoreyHeight);

    /// <summary>Whether a ceiling parts two places: a floor has one only over its highest storey, a level seen from above none.</summary>
    public static bool IsCeilingBetween(Vector3 place, Vector3 other)
    {
        var (storey, otherStorey) = (StoreyAt(place.Y), StoreyAt(other.Y));
        if (storey == otherStorey || LevelManager.MovingOnXZ) return false;
        if (LevelGenerator.HasInstance) return LevelGenerator.Instance.GetFloor(storey) != LevelGenerator.Instance.GetFloor(otherStorey);
        return Physics.Raycast(place, other - place, Vector3.Distance(place, other), LayerMasks.Ground);
    }

    public void SetFloorInfo(FloorInfo floorInfo) => FloorInfo = floorInfo;
    public void SetElevatorUp() => HasElevatorUp = true;
    public void SetHasElevatorLeadingToIt() => HasElevatorLeadingToIt = true;

    public bool EndsAbove(int storey) => storey < FloorNumber + Storeys;

    /// <summary>Whether heroes on a storey need no ladder to reach the elevator up.</summary>
    public bool HasElevatorUpFor(int storey) =>
        HasElevatorUp && HighestElevator is { } exit && StoreyAt(exit.FloorPosition.Y + 1) <= storey;

    /// <summary>0 on the floor's lowest storey.</summary>
    public int GetUnitFloorIndexInFloorHolder(Unit unitToCheck) => unitToCheck.Floor - FloorNumber;

    /// <summary>Those alive on any of its storeys.</summary>
    public int CountEnemies() =>
        UnitManager.Instance.NumberOfEnemiesOnFloor(lookingUnit: null, FloorNumber, Storeys, FactionType.Hero);

    public bool HaveAllDelayedEnemiesSpawned() =>
        Array.TrueForAll(_delayedEnemySpawners, static spawner => spawner == null || spawner.HasFinished);

    /// <summary>They come by themselves, if a hero is there.</summary>
    public bool IsAnybodyDueOn(int storey) =>
        Array.Exists(_delayedEnemySpawners, spawner => spawner != null && !spawner.HasFinished && spawner.Storey == storey);

    /// <summary>The elevator out of which the next staff step who come by themselves.</summary>
    public Elevator? FindNextArrival() => _delayedEnemySpawners.Where(static spawner => spawner != null && !spawner.HasFinished)
        .MinBy(static spawner => spawner.SecondsToCome)?.SpawnOutElevator;

    /// <summary>In the floor's own frame; hidden ladders count.</summary>
    public Vector2 HighestLadderPosition() =>
        GetComponentsInChildren<Ladder>(includeInactive: true).MaxBy(ladder => PlaceOf(ladder).Y) is { } top ? PlaceOf(top) : default;

    /// <summary>Nobody may climb straight on from the ladder of the floor below.</summary>
    public bool CanPlaceFloor(FloorHolder floorBelow) => floorBelow.FloorInfo is { hasExitElevator: true }
        || !Mathf.Approximately(floorBelow.HighestLadderPosition().X, BottomLadderXPosition());

    /// <summary>Takes the ladders to the next floor away, and closes the ceiling over them.</summary>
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

    /// <summary>Clears away what this floor has put over the ladders of the one below.</summary>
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

    /// <summary>Leaves out the dispensers that have not been bought.</summary>
    public void SpawnProps(int startingIndex, GameObject[] left, GameObject[] right, GameObject[] standalone)
    {
        var next = PlaceProps(startingIndex, _leftEdgeDummies, OnOffer(left));
        next = PlaceProps(next, _rightEdgeDummies, OnOffer(right));
        PlaceProps(next, _standaloneDummies, OnOffer(standalone));
    }

    public void SpawnHospitalProps(int startingIndex, GameObject[] templates) => PlaceProps(startingIndex, _hospitalDummies, templates);

    private static GameObject[] OnOffer(GameObject[] templates) => Array.FindAll(
        templates, static template => template.GetComponentInChildren<WaterCooler>(includeInactive: true) is not { IsOnOffer: false });

    /// <summary>Takes the templates in turn, and answers the index with which to go on.</summary>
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
