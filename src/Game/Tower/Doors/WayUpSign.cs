namespace CornerOffice.Tower;

/// <summary>Hangs over the middle of a storey, and says where to go or what to wait for once nobody is left to fight.</summary>
public sealed class WayUpSign : Behaviour
{
    private const float LookSeconds = 0.2f;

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
        _awaited.SetActive(wayUp == WayUp.Awaited);
        _toTheLeft.SetActive(isLeft);
        _toTheRight.SetActive(wayUp == WayUp.Free && !isLeft);
    }

    private void Look()
    {
        if (ElevatorController.HasInstance) Show(ElevatorController.Instance.GetWayUp(_floor));
    }

    /// <summary>Of the ladder that leads on from this storey; without one, of the elevator.</summary>
    private float FindWayX()
    {
        foreach (var ladder in _floor.GetComponentsInChildren<Ladder>())
            if (FloorHolder.StoreyAt(ladder.Transform.Position.Y + 1) == Storey) return ladder.Transform.Position.X;
        return _floor.HighestElevator is { } exit ? exit.Transform.Position.X : 0;
    }
}
