namespace CornerOffice.LevelBuilder;

/// <summary>Brings a secret visitor into one of the later rooms of the facility, at most once per run.</summary>
public sealed class SecretController : SingletonBehaviour<SecretController>
{
    private const float ChanceAfterVisit = -0.2f;
    private const float ChanceAfterOverflow = -0.1f;

    /// <summary>
    /// An addition to the chance of a visit. It starts below 0, and grows with each room in which the visitor could have come but didn't.
    /// It is carried over to the next attempt at the facility.
    /// </summary>
    [PerRun] private static float _accumulatedChance = ChanceAfterVisit;

    public float gmanSpawnChancePerRoom = 0.01f;
    public int roomsBeforeGManCanSpawn = 4;
    [Template] public Unit gManPrefab = null!;

    /// <summary>
    /// The career that beating the visitor is meant to unlock. <see cref="UnlockManager"/> only notes it, and nothing reads that note.
    /// The visitor doesn't come if this is null, or once the career is unlocked.
    /// </summary>
    public OfficeArchitype? GmanKillArchetypeUnlock;

    private bool _hasGmanSpawnedOnceThisRun;

    public void DetermineSecretsToSpawnForRoroduzadRoom(int roomIndexSpawning)
    {
        if (GmanKillArchetypeUnlock is null || _hasGmanSpawnedOnceThisRun || HasRoroduzadGManArchetypeBeenUnlocked()) return;
        if (roomIndexSpawning <= roomsBeforeGManCanSpawn || !MeetsConditionsToSpawnGMan()) return;

        var spawners = LevelBuilderController.Instance.RuntimeLevelParent!.GetComponentsInChildren<SecretSpawner>()
            .Where(static spawner => spawner.SpawnType == SecretSpawner.ESecretSpawnerType.RoroduzadGmanSpawn).ToList();
        if (spawners.Count == 0) return;

        var place = spawners.ChooseRandom().SpawnLocation;
        Instantiate(gManPrefab, place.Position, place.Rotation, place.Parent).Health.UnitDiedEvent += SetRoroduzadGmanKilled;
        _hasGmanSpawnedOnceThisRun = true;
        _accumulatedChance = ChanceAfterVisit;
    }

    public bool HasRoroduzadGManArchetypeBeenUnlocked() => GmanKillArchetypeUnlock is { } reward
        && GameSaveDataController.GetLevelData(LevelInfo.RoroduzadFacility)?.HasArchetypeUnlocked(reward) == true;

    /// <summary>
    /// Returns whether the visitor can come. This is decided by chance, but is always true if a hero's health, rounded to a whole number,
    /// is exactly half of the maximum.
    /// </summary>
    public bool MeetsConditionsToSpawnGMan()
    {
        Log.Info($"Meets conditions?  {_accumulatedChance}");
        var chance = gmanSpawnChancePerRoom + _accumulatedChance;
        if (Random.Value < chance) return true;

        _accumulatedChance = chance > 1 ? ChanceAfterOverflow : chance;
        return UnitManager.Instance.LivingHeroes.Exists(static hero => MathF.Round(hero.Health.CurrentHealth) == hero.Health.MaxHealth / 2);
    }

    public void SetRoroduzadGmanKilled()
    {
        if (UnlockManager.HasInstance) UnlockManager.Instance.SetSecretArchetypeReadyToUnlock(GmanKillArchetypeUnlock!);
    }
}
