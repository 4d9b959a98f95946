namespace CornerOffice.Enemies;

/// <summary>A place on a floor where presents appear.</summary>
public sealed class BonusPresentSpawnPoint : Behaviour
{
    public FloorHolder? FloorHolder { get => field.OrNull(); private set; }

    protected override void OnBegin()
    {
        FloorHolder = GetComponentInParent<FloorHolder>();
        if (PresentSpawner.HasInstance) PresentSpawner.Instance.RegisterPresentSpawnPoint(this);
    }
}
