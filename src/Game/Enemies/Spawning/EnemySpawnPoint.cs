namespace CornerOffice.Enemies;

/// <summary>A place at an elevator where enemies appear.</summary>
public sealed class EnemySpawnPoint : Behaviour
{
    [Authored] private Elevator _elevator = null!;

    /// <summary>How many regular waves come from here. Bonus waves don't count. Unlimited by default.</summary>
    [Authored] private int _waves = int.MaxValue;

    public Elevator Elevator => _elevator;
    public bool HasWavesLeft => _waves > 0;

    protected override void OnBegin()
    {
        if (EnemySpawner.HasInstance) EnemySpawner.Instance.RegisterSpawnPoint(this);
    }

    public void CountWave() => _waves--;
}
