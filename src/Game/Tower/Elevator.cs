namespace CornerOffice.Tower;

/// <summary>Takes the heroes to the next floor.</summary>
public class Elevator : Behaviour
{
    private const int Nowhere = -1000;

    /// <summary>The storey of the highest elevator that was reached.</summary>
    [PerRun] public static int HighestFloor { get; private set; } = Nowhere;
}
