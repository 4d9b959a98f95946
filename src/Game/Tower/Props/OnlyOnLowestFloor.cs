namespace CornerOffice.Tower;

/// <summary>For what players need once in a run, a sign or an easy start: of all the floors that have it, the lowest keeps it.</summary>
public sealed class OnlyOnLowestFloor : Behaviour
{
    protected override void OnBegin()
    {
        if (!LevelGenerator.HasInstance) return;
        if (LevelGenerator.Instance.Floors.FirstOrDefault(HasOne) != GetComponentInParent<FloorHolder>()) GameObject.SetActive(false);
    }

    private static bool HasOne(FloorHolder floor) => floor.GetComponentInChildren<OnlyOnLowestFloor>(includeInactive: true) != null;
}
