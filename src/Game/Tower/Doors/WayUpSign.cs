namespace CornerOffice.Tower;

/// <summary>
/// A sign above a storey, in the middle of the screen. It tells the heroes there where to go, which enemies they have missed, or what to
/// wait for. Once the way up or the missed enemy is on the screen, the sign hangs above it, because an arrow to one side would be wrong
/// for half of the heroes.
/// </summary>
public sealed class WayUpSign : Behaviour
{
    private const float LookSeconds = 0.2f;

    /// <summary>
    /// How long all enemies must be off the screen before the sign points to one of them. Enemies that have been gone for less time
    /// usually come back by themselves.
    /// </summary>
    private const float UnseenSeconds = 1.5f;

    /// <summary>
    /// How long the last enemies must stay on other storeys before the sign points to one of them. Enemies that have stayed there so long
    /// won't come by themselves.
    /// </summary>
    private const float AloofSeconds = 6;

    /// <summary>
    /// The smallest distance between a goal and the edge of the screen, in units, at which the sign hangs above the goal.
    /// </summary>
    private const float ScreenMargin = 2;

    // The boards of the sign. One is shown at a time.
    [Authored] private GameObject _staffed = null!;
    [Authored] private GameObject _afterPromotion = null!;
    [Authored] private GameObject _afterPromotionAndStaff = null!;
    [Authored] private GameObject _awaited = null!;
    [Authored] private GameObject _free = null!;

    /// <summary>The text of the board <c>_staffed</c> while a boss is on the floor.</summary>
    [Authored] private LocalisedString _bossIsIn = new();

    /// <summary>The arrows at both ends of the boards that point to a goal.</summary>
    [Authored] private Transform[] _arrows = [];

    /// <summary>The arrows that show where more staff will come from.</summary>
    [Authored] private GameObject[] _arrivalArrows = [];

    private FloorHolder _floor = null!;
    private TextMesh _staffedWords = null!;
    private string _somebodyIsIn = "";
    private Elevator[] _elevators = [];
    private WayUp _shown;
    private Vector3 _goal;
    private float _lastSeenTime;
    private float _lastNearTime;

    private int Storey => FloorHolder.StoreyAt(Transform.Position.Y);
    private bool IsBossIn => UnitManager.Instance.HasBossWithin(_floor.FloorNumber, _floor.Storeys);

    protected override void OnBegin()
    {
        _floor = RequireComponentInParent<FloorHolder>();
        _elevators = [.. _floor.GetComponentsInChildren<Elevator>()];
        _staffedWords = _staffed.RequireComponentInChildren<TextMesh>();
        _somebodyIsIn = _staffedWords.Text;
        Show(WayUp.Unsaid);
        this.InvokeRepeating(Look, LookSeconds);
    }

    protected override void OnFrame()
    {
        // Time is slow while players choose promotion cards, so the next call of Look may be seconds away.
        var isPromotionFirst = _shown is WayUp.AfterPromotion or WayUp.AfterPromotionAndStaff;
        if (isPromotionFirst && !ElevatorController.IsPromotionWaiting) Show(WayUp.Unsaid);
    }

    // Late in the frame, the camera has reached its position.
    protected override void OnLateFrame()
    {
        if (_shown != WayUp.Unsaid) Hang();
    }

    public void Show(WayUp wayUp)
    {
        _shown = wayUp;
        _staffed.SetActive(wayUp == WayUp.Staffed);
        if (wayUp == WayUp.Staffed) _staffedWords.Text = IsBossIn ? _bossIsIn.key : _somebodyIsIn;
        _afterPromotion.SetActive(wayUp == WayUp.AfterPromotion);
        _afterPromotionAndStaff.SetActive(wayUp == WayUp.AfterPromotionAndStaff);
        _awaited.SetActive(wayUp == WayUp.Awaited);
        _free.SetActive(wayUp == WayUp.Free);
        if (wayUp == WayUp.Free) _goal = FindWay();
        if (wayUp == WayUp.Awaited) PointToArrival();
        if (wayUp != WayUp.Unsaid) Hang();
    }

    /// <summary>
    /// Points to the elevator out of which more staff will come. The elevator of a bonus wave is known only shortly before the wave
    /// arrives. Until then, the arrows are hidden.
    /// </summary>
    private void PointToArrival()
    {
        var arrival = Array.Find(_elevators, static elevator => elevator.AwaitsStaff) ?? _floor.FindNextArrival();
        if (arrival != null) _goal = arrival.StaffPosition;
        foreach (var arrow in _arrivalArrows) arrow.SetActive(arrival != null);
    }

    /// <summary>
    /// Moves the sign and turns its arrows. This is needed in every frame: the sign is in front of the lane and its goal may be behind
    /// it, so they shift against each other as the camera moves.
    /// </summary>
    private void Hang()
    {
        var view = CameraManager.Instance;
        var middle = view.MainCamera.Transform.Position.X;
        var isOverGoal = _shown is WayUp.Free or WayUp.Staffed
            && view.IsOnScreen(Transform.Position.WithX(view.FindXInLine(_goal, depth: 0)), xBuffer: -ScreenMargin, yBuffer: 0);
        if (_shown == WayUp.Free) _free.SetActive(!isOverGoal || !IsReadBelow(_goal));
        Transform.SetX(isOverGoal ? view.FindXInLine(_goal, Transform.Position.Z) : middle);
        var direction = isOverGoal ? FindDirectionFromOver(_goal) : Vector3.Right * Mathf.SideOf(_goal.X - middle);
        foreach (var arrow in _arrows) arrow.Up = direction;
    }

    /// <summary>
    /// Returns whether the goal is on a lower storey where there are heroes. The sign of that storey hangs above the goal, too, and points
    /// up. If this sign pointed down at the same goal, the two would contradict each other.
    /// </summary>
    private bool IsReadBelow(Vector3 goal) => FloorHolder.StoreyOfGroundAt(goal.Y) is var storey && storey < Storey
        && UnitManager.Instance.GetHeroOnFloor(storey) != null;

    /// <summary>
    /// Returns where the arrows point when the sign is above its goal: down if the goal is on a lower storey, such as the elevator below
    /// a gallery. Otherwise up, to the next floor or to an enemy on a higher storey.
    /// </summary>
    private Vector3 FindDirectionFromOver(Vector3 goal) => FloorHolder.StoreyOfGroundAt(goal.Y) < Storey ? Vector3.Down : Vector3.Up;

    private void Look()
    {
        if (!ElevatorController.HasInstance) return;
        var isRead = UnitManager.Instance.GetHeroOnFloor(Storey) != null;
        var wayUp = isRead ? ElevatorController.Instance.GetWayUp(_floor, Storey) : WayUp.Unsaid;
        Show(wayUp == WayUp.Staffed && !UpdateMissed(FindUnseenStaff(), FindAloofStaff()) ? WayUp.Unsaid : wayUp);
        if (wayUp != WayUp.Staffed) _lastSeenTime = _lastNearTime = Time.Now;
    }

    private bool UpdateMissed(Vector3? unseen, Vector3? aloof)
    {
        if (unseen is null) _lastSeenTime = Time.Now;
        if (aloof is null) _lastNearTime = Time.Now;
        _goal = unseen ?? aloof ?? _goal;
        return Time.Now - _lastSeenTime >= UnseenSeconds || Time.Now - _lastNearTime >= AloofSeconds;
    }

    /// <summary>
    /// Returns the position of the nearest enemy on the floor's other storeys, who may never come here. Null while enemies are left on
    /// this storey.
    /// </summary>
    private Vector3? FindAloofStaff()
    {
        var units = UnitManager.Instance;
        if (units.NumberOfOthersOnFloor(Storey, floorCount: 1, FactionType.Hero) > 0) return null;
        return units.GetNearestOther(Transform.Position, _floor.FloorNumber, _floor.Storeys, FactionType.Hero)?.Position;
    }

    /// <summary>
    /// Returns the position of an elevator out of which staff are stepping. If there is none, returns the position of the nearest enemy.
    /// Null if any enemy, or the elevator, is on the screen.
    /// </summary>
    private Vector3? FindUnseenStaff()
    {
        var view = CameraManager.Instance;
        var middle = Transform.Position.WithX(view.MainCamera.Transform.Position.X);
        var nearest = UnitManager.Instance.GetNearestOtherOutOfPicture(middle, _floor.FloorNumber, _floor.Storeys, FactionType.Hero);
        if (nearest == null) return null;
        // An open elevator can only be bringing staff, because none opens for heroes while staff are left.
        if (Array.Find(_elevators, static elevator => !elevator.IsClosed) is not { } open) return nearest.Position;
        return view.IsOnScreen(open.StaffPosition, xBuffer: 0, yBuffer: 0) ? null : open.StaffPosition;
    }

    /// <summary>
    /// Returns the position of the elevator up if heroes on this storey can reach it without a ladder, otherwise that of the ladder up.
    /// </summary>
    private Vector3 FindWay()
    {
        var exit = _floor.HighestElevator;
        if (exit != null && _floor.HasElevatorUpFor(Storey)) return exit.StaffPosition;
        foreach (var ladder in _floor.GetComponentsInChildren<Ladder>())
            if (FloorHolder.StoreyOfGroundAt(ladder.Transform.Position.Y) == Storey) return ladder.Transform.Position;
        return exit != null ? exit.StaffPosition : Transform.Position;
    }
}
