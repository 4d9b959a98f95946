namespace CornerOffice.Tower;

/// <summary>Takes the heroes to the next floor.</summary>
public class Elevator : Behaviour
{
    private const int Nowhere = -1000;
    private const float StoreyHeight = 4;

    /// <summary>So many storeys above it there is more to see.</summary>
    [Authored] private int _visibleCheckFloorOffset;

    /// <summary>The storey of the highest elevator that was reached.</summary>
    [PerRun] public static int HighestFloor { get; private set; } = Nowhere;

    /// <summary>The highest elevator that was reached.</summary>
    [PerRun] public static Elevator? HighestElevator { get; private set; }

    public float VisibleCheckOffset => _visibleCheckFloorOffset * StoreyHeight;
}
