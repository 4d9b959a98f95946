namespace CornerOffice.Enemies;

/// <summary>Where enemies come in: out of an elevator.</summary>
public sealed class EnemySpawnPoint : Behaviour
{
    [Authored] private Elevator _elevator = null!;

    /// <summary>
    /// So many regular waves come in here. Under a tower's top nobody is left upstairs, and without an end they would never stop.
    /// </summary>
    [Authored] private int _waves = 1;

    public Elevator Elevator => _elevator;
    public bool HasWavesLeft => _waves > 0;

    protected override void OnBegin()
    {
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.RegisterSpawnPoint(this);
    }

    public void CountWave() => _waves--;
}
