namespace CornerOffice.Abilities;

/// <summary>
/// An ability that impales the nearest enemies who are on the ground. The spikes rise from the floor one after the other.
/// </summary>
public sealed class ActivePassiveSpawnSpikesAtEnemy : ActivePassiveActOnCooldown
{
    [Template] public SpikeImpaler spikePrefab = null!;

    /// <summary>The range, in units, to which the hero's <see cref="CharacterMovement.ExtraCollectRange"/> is added.</summary>
    public float minRange = 1.8f;
    public int enemyCount = 1;

    /// <summary>The number of spikes in one action. The victims get them in turn.</summary>
    public int spikesCount = 5;

    /// <summary>Seconds between two spikes.</summary>
    public float spawnRate = 0.2f;

    public float spikeHoldTime = 2.5f;
    public float spikeBossHoldTime = 0.5f;

    public override bool PerformPassiveAction(Unit unit)
    {
        var victims = FindVisibleEnemies(unit, Reach(unit, minRange));
        victims.RemoveAll(static enemy => !enemy.Movement.IsNearGround());
        if (victims.Count == 0) return false;
        SpawnSpikes(unit.Hero, [.. KeepFirst(victims, enemyCount)]);
        return true;
    }

    public void SpawnSpikes(Hero? hero, List<Unit> targettedUnits) =>
        CoroutineUtils.StartCoroutine(SpawnSpikesRoutine(hero, targettedUnits));

    public IEnumerator SpawnSpikesRoutine(Hero? hero, List<Unit> targettedUnits)
    {
        for (var i = 0; i < spikesCount; i++)
        {
            var victim = targettedUnits.GetWrapped(i);
            if (victim != null)
                Instantiate(spikePrefab).ImpaleUnit(hero.OrNull(), victim, victim.IsBoss ? spikeBossHoldTime : spikeHoldTime);
            yield return Wait.Seconds(spawnRate);
        }
    }
}
