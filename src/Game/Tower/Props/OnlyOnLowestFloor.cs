namespace CornerOffice.Tower;

/// <summary>
/// Marks something that players need only once in a run, such as a sign or an easy start. Of all floors that have one, only the lowest
/// keeps it.
/// </summary>
public sealed class OnlyOnLowestFloor : Behaviour
{
    protected override void OnBegin()
    {
        if (!LevelGenerator.HasInstance) return;
        if (LevelGenerator.Instance.Floors.FirstOrDefault(HasOne) != GetComponentInParent<FloorHolder>()) GameObject.SetActive(false);
    }

    private static bool HasOne(FloorHolder floor) => floor.GetComponentInChildren<OnlyOnLowestFloor>(includeInactive: true) != null;
}
