namespace CornerOffice.Tower;

/// <summary>Hangs over the middle of a storey, and tells who is there where to go or what to wait for, once the fight is over.</summary>
public sealed class WayUpSign : Behaviour
{
    private const float LookSeconds = 0.2f;

    [Authored] private GameObject _afterPromotion = null!;
    [Authored] private GameObject _awaited = null!;
    [Authored] private GameObject _toTheLeft = null!;
    [Authored] private GameObject _toTheRight = null!;

    private FloorHolder _floor = null!;

    private int Storey => FloorHolder.StoreyAt(Transform.Position.Y);

    protected override void OnBegin()
    {
        _floor = RequireComponentInParent<FloorHolder>();
        Show(WayUp.Unsaid);
        this.InvokeRepeating(Look, LookSeconds);
    }

    public void Show(WayUp wayUp)
    {
        var isLeft = wayUp == WayUp.Free && FindWayX() < Transform.Position.X;
        _afterPromotion.SetActive(wayUp == WayUp.AfterPromotion);
        _awaited.SetActive(wayUp == WayUp.Awaited);
        _toTheLeft.SetActive(isLeft);
        _toTheRight.SetActive(wayUp == WayUp.Free && !isLeft);
    }

    private void Look()
    {
        if (!ElevatorController.HasInstance) return;
        var isRead = UnitManager.Instance.GetHeroOnFloor(Storey) != null;
        Show(isRead ? ElevatorController.Instance.GetWayUp(_floor) : WayUp.Unsaid);
    }

    /// <summary>Of the elevator up, unless it is on a storey above; of a ladder that leads on, otherwise.</summary>
    private float FindWayX()
    {
        var exit = _floor.HighestElevator;
        if (exit != null && _floor.HasElevatorUp && StoreyOf(exit) <= Storey) return exit.Transform.Position.X;
        foreach (var ladder in _floor.GetComponentsInChildren<Ladder>())
            if (StoreyOf(ladder) == Storey) return ladder.Transform.Position.X;
        return exit != null ? exit.Transform.Position.X : 0;
    }

    /// <summary>Of what stands on the ground there.</summary>
    private static int StoreyOf(Component thing) => FloorHolder.StoreyAt(thing.Transform.Position.Y + 1);
}
