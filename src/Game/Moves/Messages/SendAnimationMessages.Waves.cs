namespace CornerOffice.Moves;

/// <content>Messages that make the elevator bring more enemies. Outside a tower they do nothing.</content>
public sealed partial class SendAnimationMessages
{
    private const int UsualWaveSize = 5;

    private FloorHolder? WaveFloor => LevelGenerator.HasInstance && EnemySpawner.HasInstance
        ? LevelGenerator.Instance.GetFloorOrHighestElevatorFloor(_movement.Position.Y)
        : null;

    /// <summary>
    /// Brings as many enemies as <c>count</c> says, from the template <c>spawnObject</c>. Without a template, 5 of the usual kind come,
    /// whatever the count is.
    /// </summary>
    public void SpawnEnemies(AnimationMessageData data)
    {
        if (data.spawnObject != null) SpawnEnemies(data.spawnObject, data.count);
        else if (WaveFloor is { } floor) EnemySpawner.Instance.SpawnBonusWave(floor, UsualWaveSize, 0);
    }

    public void SpawnEnemies(GameObject enemyPrefab, int count)
    {
        if (WaveFloor is { } floor) EnemySpawner.Instance.SpawnBonusWave(floor, enemyPrefab, count, 0);
    }

    public void SpawnSecurity(AnimationMessageData data)
    {
        if (WaveFloor is { } floor) EnemySpawner.Instance.SpawnSecurity(floor, data.count);
    }
}
