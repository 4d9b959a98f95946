namespace CornerOffice.Tower;

/// <summary>
/// An elevator that takes heroes to its partner on the next floor, and brings enemies. Its origin is 1.5 units above the floor. Its cabin
/// is 3 units behind the lane in which characters fight.
/// </summary>
public sealed partial class Elevator : Behaviour
{
    private const float OriginHeight = 1.5f;
    private const int Nowhere = -1000;
    private const float EnemyCheckDelaySeconds = 1.2f;
    private const float GraceAfterLoadSeconds = 0.5f;

    /// <summary>Whether the elevator opens as the level's exit once no enemy is left in the level.</summary>
    [Authored] private bool _becomeExitWhenAllEnemiesDead;

    /// <summary>Seconds until the elevator first checks whether enemies are left.</summary>
    [Authored] private float _delayBeforeCheckingEnemies;

    /// <summary>How many storeys higher than usual the camera is on this elevator's floor.</summary>
    [Authored] private int _floorCheckOffset;

    /// <summary>Whether the elevator counts as reached from the start.</summary>
    [Authored] private bool _becomeHighestElevator;

    [Authored] private ElevatorEnterTrigger? _enterElevatorTrigger;

    private Elevator? _otherElevator;
    private SceneReference? _nextScene;

    [PerRun] private static Action? _onElevatorTransitionBegun;

    /// <summary>Called when the riders are in the upper elevator and its doors are still closed. Not called for a level's exit.</summary>
    public static event Action? OnElevatorTransitionBegun
    {
        add => _onElevatorTransitionBegun += value;
        remove => _onElevatorTransitionBegun -= value;
    }

    /// <summary>The highest elevator in which heroes have arrived in this level. Null if there is none.</summary>
    [PerRun] public static Elevator? HighestElevator { get => field.OrNull(); private set; }

    public static bool HasUsedAnElevator => HighestElevator != null;

    /// <summary>
    /// The <c>FloorNumber</c> of the floor on which <see cref="HighestElevator"/> stands. Far below the tower if there is no such
    /// elevator.
    /// </summary>
    public static int HighestFloor => HighestElevator?.FloorHolder?.FloorNumber ?? Nowhere;

    public FloorHolder? FloorHolder { get => field.OrNull(); private set; }

    /// <summary>The spawner that uses this elevator, if any. The way up doesn't open until the spawner has finished.</summary>
    public DelayedSpawnEnemies? DelayedEnemies { get => field.OrNull(); private set; }

    public bool IsLevelExit { get; private set; }

    /// <summary>The point on the ground under the elevator's origin.</summary>
    public Vector3 FloorPosition => Transform.Position + Vector3.Down * OriginHeight;

    /// <summary>The position in the cabin at which staff are created, before they step out.</summary>
    public Vector3 StaffPosition => FloorPosition.WithZ(StaffDepth);

    public float VisibleCheckOffset => _floorCheckOffset * FloorHolder.StoreyHeight;

    protected override void OnCreate() => RememberClosedDoors();

    protected override void OnBegin()
    {
        if (ExperienceUI.HasInstance) ExperienceUI.Instance.RegisterElevator(this);
        if (_becomeHighestElevator) HighestElevator = this;
        DelayedEnemies = GetComponentInParent<DelayedSpawnEnemies>();
        FloorHolder = GetComponentInParent<FloorHolder>();
    }

    protected override void OnFrame()
    {
        if (_delayBeforeCheckingEnemies > 0) _delayBeforeCheckingEnemies -= Time.Delta;
        else if (IsDueToBecomeExit()) OpenLevelEndElevator(ExperienceUI.HasInstance ? ExperienceUI.Instance.NextScene : null);
        MoveDoors();
    }

    protected override void OnDestroy()
    {
        if (HighestElevator == this) HighestElevator = null;
    }

    /// <summary>Makes an elevator the <see cref="HighestElevator"/>, as if heroes had arrived in it. Used by debug keys.</summary>
    public static void SetLowestElevatorInHighestFloor(Elevator elevator) => HighestElevator = elevator;

    public void AssignFloorHolder(FloorHolder holder) => FloorHolder = holder;

    /// <summary>Prevents the elevator from becoming the exit for a moment, because enemies are about to come.</summary>
    public void DelayElevator() => _delayBeforeCheckingEnemies = EnemyCheckDelaySeconds;

    public void SetFloorUpElevator(Elevator otherElevator)
    {
        _otherElevator = otherElevator;
        otherElevator.FloorHolder?.SetHasElevatorLeadingToIt();
    }

    /// <summary>Opens the doors, lights up, and waits for the heroes.</summary>
    public void OpenElevatorUp()
    {
        HoldDoorsOpen(isPlayer: true);
        ShowEnterTrigger(true);
        SetGlow(true);
    }

    public void OpenElevatorUp(Elevator otherElevator)
    {
        _otherElevator = otherElevator;
        OpenElevatorUp();
    }

    public void OpenLevelEndElevator(SceneReference? nextScene)
    {
        _nextScene = nextScene;
        IsLevelExit = true;
        OpenElevatorUp();
    }

    private bool IsDueToBecomeExit() => _becomeExitWhenAllEnemiesDead && !IsLevelExit
        && Time.SinceSceneLoad > GraceAfterLoadSeconds && UnitManager.Instance.NoOfEnemies == 0;

    private void ShowEnterTrigger(bool isShown)
    {
        if (_enterElevatorTrigger != null) _enterElevatorTrigger.GameObject.SetActive(isShown);
    }
}
