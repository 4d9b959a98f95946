namespace CornerOffice.Enemies;

/// <summary>Where enemies come in: out of an elevator.</summary>
public sealed class EnemySpawnPoint : Behaviour
{
    [Authored] private Elevator _elevator = null!;

    public Elevator Elevator => _elevator;

    protected override void OnBegin()
    {
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.RegisterSpawnPoint(this);
    }
}
