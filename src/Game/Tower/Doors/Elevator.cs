namespace CornerOffice.Tower;

/// <summary>
/// Takes the heroes to its partner on the next floor, and lets enemies out. Its origin is 1.5 above the floor; its cabin
/// lies 3 behind the lane in which people fight.
/// </summary>
public sealed partial class Elevator : Behaviour
{
    private const float OriginHeight = 1.5f;
    private const int Nowhere = -1000;
    private const float EnemyCheckDelaySeconds = 1.2f;
    private const float GraceAfterLoadSeconds = 0.5f;

    /// <summary>Opens as the level's exit once no enemy is left anywhere.</summary>
    [Authored] private bool _becomeExitWhenAllEnemiesDead;
    [Authored] private float _delayBeforeCheckingEnemies;

    /// <summary>The camera stands so many storeys higher on this elevator's floor.</summary>
    [Authored] private int _floorCheckOffset;

    /// <summary>Counts as reached from the start.</summary>
    [Authored] private bool _becomeHighestElevator;

    [Authored] private ElevatorEnterTrigger? _enterElevatorTrigger;

    private Elevator? _otherElevator;
    private SceneReference? _nextScene;

    [PerRun] private static Action? _onElevatorTransitionBegun;

    /// <summary>The riders stand in the elevator above, and its doors are still shut. Not for a level's exit.</summary>
    public static event Action? OnElevatorTransitionBegun
    {
        add => _onElevatorTransitionBegun += value;
        remove => _onElevatorTransitionBegun -= value;
    }

    /// <summary>The highest one in which heroes have arrived in this level.</summary>
    [PerRun] public static Elevator? HighestElevator { get => field.OrNull(); private set; }

    public static bool HasUsedAnElevator => HighestElevator != null;

    /// <summary>The lowest storey of the floor of <see cref="HighestElevator"/>; far below the tower while there is none.</summary>
    public static int HighestFloor => HighestElevator?.FloorHolder?.FloorNumber ?? Nowhere;

    public FloorHolder? FloorHolder { get => field.OrNull(); private set; }

    /// <summary>The spawner to which it belongs; it does not open before that has finished.</summary>
    public DelayedSpawnEnemies? DelayedEnemies { get => field.OrNull(); private set; }

    public bool IsLevelExit { get; private set; }

    /// <summary>On the floor, under its origin.</summary>
    public Vector3 FloorPosition => Transform.Position + Vector3.Down * OriginHeight;

    /// <summary>In the cabin, where staff begin who step out of it.</summary>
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

    public static void SetLowestElevatorInHighestFloor(Elevator elevator) => HighestElevator = elevator;

    public void AssignFloorHolder(FloorHolder holder) => FloorHolder = holder;

    /// <summary>Keeps it from becoming the exit for a moment, since enemies are about to come.</summary>
    public void DelayElevator() => _delayBeforeCheckingEnemies = EnemyCheckDelaySeconds;

    public void SetFloorUpElevator(Elevator otherElevator)
    {
        _otherElevator = otherElevator;
        otherElevator.FloorHolder?.SetHasElevatorLeadingToIt();
    }

    /// <summary>Opens, glows and waits for the heroes.</summary>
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
