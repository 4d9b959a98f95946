namespace CornerOffice.Enemies;

/// <summary>Where enemies come in: out of an elevator.</summary>
public sealed class EnemySpawnPoint : Behaviour
{
    [Authored] private Elevator _elevator = null!;

    /// <summary>So many regular waves come in here; without end unless a floor says so.</summary>
    [Authored] private int _waves = int.MaxValue;

    public Elevator Elevator => _elevator;
    public bool HasWavesLeft => _waves > 0;

    protected override void OnBegin()
    {
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.RegisterSpawnPoint(this);
    }

    public void CountWave() => _waves--;
}
