namespace CornerOffice.Tower;

/// <summary>Takes the heroes to the next floor.</summary>
public class Elevator : Behaviour
{
    private const int Nowhere = -1000;

    /// <summary>So many storeys above its own, there is more of its floor to see.</summary>
    [Authored] private int _floorCheckOffset;

    /// <summary>The storey of the highest elevator that was reached.</summary>
    [PerRun] public static int HighestFloor { get; private set; } = Nowhere;

    /// <summary>The highest elevator that was reached.</summary>
    [PerRun] public static Elevator? HighestElevator { get; private set; }

    public float VisibleCheckOffset => _floorCheckOffset * FloorHolder.StoreyHeight;
}
