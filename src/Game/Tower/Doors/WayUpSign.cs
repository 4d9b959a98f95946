namespace CornerOffice.Tower;

/// <summary>
/// A sign above a storey, in the middle of the picture. It tells the heroes there where to go, which enemies they have missed, or what to
/// wait for. Once its goal is in the picture, the sign hangs above the goal, since an arrow to one side would be wrong for half of the
/// heroes.
/// </summary>
public sealed class WayUpSign : Behaviour
{
    private const float LookSeconds = 0.2f;

    /// <summary>
    /// How long an enemy must be out of the picture before the sign points to it. After a shorter time, it usually comes back by itself.
    /// </summary>
    private const float UnseenSeconds = 1.5f;

    /// <summary>
    /// How long an enemy must stay on another storey before the sign points to it. After this time, it doesn't come by itself.
    /// </summary>
    private const float AloofSeconds = 6;

    /// <summary>
    /// The distance from the middle of the sign to its end, which must be in the picture, too. It is measured in the lane behind the
    /// sign.
    /// </summary>
    private const float HalfWidth = 2;

    [Authored] private GameObject _staffed = null!;
    [Authored] private GameObject _afterPromotion = null!;
    [Authored] private GameObject _afterPromotionAndStaff = null!;
    [Authored] private GameObject _awaited = null!;
    [Authored] private GameObject _free = null!;

    /// <summary>The text that replaces the one about staff while a boss is among them.</summary>
    [Authored] private LocalisedString _bossIsIn = new();

    /// <summary>The arrows at both ends of the boards that point somewhere.</summary>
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
        // While the promotion cards are on the table, the next call of Look is seconds away.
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
    /// Points to the elevator out of which staff will come. Heroes may stand with their backs to it. If the staff were called, their
    /// elevator is known only shortly before they arrive.
    /// </summary>
    private void PointToArrival()
    {
        var arrival = Array.Find(_elevators, static elevator => elevator.AwaitsStaff) ?? _floor.FindNextArrival();
        if (arrival != null) _goal = arrival.StaffPosition;
        foreach (var arrow in _arrivalArrows) arrow.SetActive(arrival != null);
    }

    /// <summary>
    /// Moves the sign and turns its arrows. The sign is in front of the lane and its goal may be behind it, so the camera sees them shift
    /// with each step.
    /// </summary>
    private void Hang()
    {
        var view = CameraManager.Instance;
        var middle = view.MainCamera.Transform.Position.X;
        var isOverGoal = _shown is WayUp.Free or WayUp.Staffed
            && view.IsOnScreen(Transform.Position.WithX(view.FindXInLine(_goal, depth: 0)), xBuffer: -HalfWidth, yBuffer: 0);
        if (_shown == WayUp.Free) _free.SetActive(!isOverGoal || !IsReadBelow(_goal));
        Transform.SetX(isOverGoal ? view.FindXInLine(_goal, Transform.Position.Z) : middle);
        var direction = isOverGoal ? FindDirectionFromOver(_goal) : Vector3.Right * Mathf.SideOf(_goal.X - middle);
        foreach (var arrow in _arrows) arrow.Up = direction;
    }

    /// <summary>Returns whether heroes on a storey below see another sign above the goal, whose arrows would point up.</summary>
    private bool IsReadBelow(Vector3 goal) => StoreyOf(goal) < Storey && UnitManager.Instance.GetHeroOnFloor(StoreyOf(goal)) != null;

    /// <summary>
    /// Returns where the arrows point when the sign is above its goal. Heroes on a gallery may have to climb down to the way up.
    /// </summary>
    private Vector3 FindDirectionFromOver(Vector3 goal) => StoreyOf(goal) < Storey ? Vector3.Down : Vector3.Up;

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
    /// Returns the position of the nearest enemy if all that are left are on other storeys, or null. They may never come down.
    /// </summary>
    private Vector3? FindAloofStaff()
    {
        var units = UnitManager.Instance;
        if (units.NumberOfOthersOnFloor(Storey, floorCount: 1, FactionType.Hero) > 0) return null;
        return units.GetNearestOther(Transform.Position, _floor.FloorNumber, _floor.Storeys, FactionType.Hero)?.Position;
    }

    /// <summary>
    /// Returns where staff are stepping out of an elevator, or else the position of the nearest enemy. Null if the players can see it.
    /// </summary>
    private Vector3? FindUnseenStaff()
    {
        var view = CameraManager.Instance;
        var middle = Transform.Position.WithX(view.MainCamera.Transform.Position.X);
        var nearest = UnitManager.Instance.GetNearestOtherOutOfPicture(middle, _floor.FloorNumber, _floor.Storeys, FactionType.Hero);
        if (nearest == null) return null;
        // No elevator opens for heroes as long as there is staff.
        if (Array.Find(_elevators, static elevator => !elevator.IsClosed) is not { } open) return nearest.Position;
        return view.IsOnScreen(open.StaffPosition, xBuffer: 0, yBuffer: 0) ? null : open.StaffPosition;
    }

    /// <summary>Returns the position of the elevator up. If that is on a higher storey, returns the ladder that leads there.</summary>
    private Vector3 FindWay()
    {
        var exit = _floor.HighestElevator;
        if (exit != null && _floor.HasElevatorUpFor(Storey)) return exit.StaffPosition;
        foreach (var ladder in _floor.GetComponentsInChildren<Ladder>())
            if (StoreyOf(ladder.Transform.Position) == Storey) return ladder.Transform.Position;
        return exit != null ? exit.StaffPosition : Transform.Position;
    }

    /// <summary>Returns the storey of something that stands on the ground at a position.</summary>
    private static int StoreyOf(Vector3 place) => FloorHolder.StoreyAt(place.Y + 1);
}
