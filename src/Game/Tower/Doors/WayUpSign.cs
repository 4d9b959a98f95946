namespace CornerOffice.Tower;

/// <summary>
/// Hangs over the middle of a storey, and tells who is there where to go or what to wait for, once the fight is over. As soon as
/// the way up is in the picture it hangs over that, since from there an arrow to one side would be wrong for half of the heroes.
/// </summary>
public sealed class WayUpSign : Behaviour
{
    private const float LookSeconds = 0.2f;

    /// <summary>From its middle to its end, which must be in the picture too; as wide as it is seen in the lane behind it.</summary>
    private const float HalfWidth = 2;

    [Authored] private GameObject _afterPromotion = null!;
    [Authored] private GameObject _awaited = null!;
    [Authored] private GameObject _free = null!;

    /// <summary>At both ends of the board that shows the free way.</summary>
    [Authored] private Transform[] _arrows = [];

    private FloorHolder _floor = null!;
    private Vector3 _way;

    private int Storey => FloorHolder.StoreyAt(Transform.Position.Y);

    protected override void OnBegin()
    {
        _floor = RequireComponentInParent<FloorHolder>();
        Show(WayUp.Unsaid);
        this.InvokeRepeating(Look, LookSeconds);
    }

    protected override void OnFrame()
    {
        if (_free.ActiveSelf) PointToWay();
    }

    public void Show(WayUp wayUp)
    {
        _afterPromotion.SetActive(wayUp == WayUp.AfterPromotion);
        _awaited.SetActive(wayUp == WayUp.Awaited);
        _free.SetActive(wayUp == WayUp.Free);
        if (wayUp != WayUp.Free) return;
        _way = FindWay();
        PointToWay();
    }

    /// <summary>It hangs before the lane and the way up is behind that, so the camera sees it elsewhere with each step.</summary>
    private void PointToWay()
    {
        var (view, usual) = (CameraManager.Instance, Transform.Position);
        var isInPicture = view.IsOnScreen(usual.WithX(view.FindXBefore(_way, depth: 0)), xBuffer: -HalfWidth, yBuffer: 0);
        _free.Transform.SetX(isInPicture ? view.FindXBefore(_way, usual.Z) : usual.X);
        var direction = isInPicture ? FindDirectionFromOver(_way) : Vector3.Right * MathF.Sign(_way.X - usual.X);
        foreach (var arrow in _arrows) arrow.Up = direction;
    }

    /// <summary>Who is on a gallery may have to climb down to the way up.</summary>
    private Vector3 FindDirectionFromOver(Vector3 way) => StoreyOf(way) < Storey ? Vector3.Down : Vector3.Up;

    private void Look()
    {
        if (!ElevatorController.HasInstance) return;
        var isRead = UnitManager.Instance.GetHeroOnFloor(Storey) != null;
        Show(isRead ? ElevatorController.Instance.GetWayUp(_floor) : WayUp.Unsaid);
    }

    /// <summary>The elevator up, unless it is on a storey above; a ladder that leads on, otherwise.</summary>
    private Vector3 FindWay()
    {
        var exit = _floor.HighestElevator;
        if (exit != null && _floor.HasElevatorUp && StoreyOf(exit.FloorPosition) <= Storey) return exit.StaffPosition;
        foreach (var ladder in _floor.GetComponentsInChildren<Ladder>())
            if (StoreyOf(ladder.Transform.Position) == Storey) return ladder.Transform.Position;
        return exit != null ? exit.StaffPosition : Transform.Position;
    }

    /// <summary>Of what stands on the ground there.</summary>
    private static int StoreyOf(Vector3 place) => FloorHolder.StoreyAt(place.Y + 1);
}
