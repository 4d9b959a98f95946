namespace CornerOffice.LevelBuilder;

/// <summary>Builds one of the tower's own floors without its staff, so that custom games need no copies of them.</summary>
public static class VacantFloor
{
    /// <summary>The staff are taken out before the floor is switched on, so nobody ever hears of them.</summary>
    public static FloorHolder Build(FloorHolder template, Vector3 place, Transform parent)
    {
        var site = new GameObject("Building Site");
        site.SetActive(false);
        var floor = EngineObject.Instantiate(template, place, Quaternion.Identity, site.Transform);
        foreach (var part in floor.GetComponentsInChildren<Behaviour>(includeInactive: true))
        {
            if (part == null) continue;
            if (ExistsForStaff(part) || IsStrayWeapon(part)) EngineObject.DestroyImmediate(part.GameObject);
            else if (BringsStaff(part)) EngineObject.DestroyImmediate(part);
        }
        floor.GameObject.SetActive(false);
        floor.Transform.SetParent(parent);
        floor.GameObject.SetActive(true);
        EngineObject.Destroy(site);
        return floor;
    }

    private static bool ExistsForStaff(Behaviour part) => part is Unit or ChainYank or ZombiePile;

    /// <summary>A founder can neither see nor ban its move.</summary>
    private static bool IsStrayWeapon(Behaviour part) => part is WeaponCollectable;

    private static bool BringsStaff(Behaviour part) => part
        is ScriptedSpawner or EnemySpawnPoint or SpawnEnemyBasedOnTimesCompleted or ActivateBasedOnDifficulty or StoryMomentFloorTrigger;
}
