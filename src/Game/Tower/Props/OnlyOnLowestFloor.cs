namespace CornerOffice.Tower;

/// <summary>
/// Marks something that players need only once in a run, such as a sign, or <see cref="StaffStandIns"/> that bring easier staff. Of all
/// floors with marked objects, only the lowest keeps them.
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
