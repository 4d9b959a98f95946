namespace CornerOffice.LevelBuilder;

/// <summary>Creates floors of the tower without their staff, so that custom games need no copies of these floors.</summary>
public static class VacantFloor
{
    /// <summary>Returns a new floor. The staff are removed before the floor is enabled, so that no other code ever finds them.</summary>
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

    /// <summary>
    /// Returns whether a part is a weapon to pick up. It is removed, because players can't see or exclude its move when they make a game.
    /// </summary>
    private static bool IsStrayWeapon(Behaviour part) => part is WeaponCollectable;

    private static bool BringsStaff(Behaviour part) => part
        is ScriptedSpawner or EnemySpawnPoint or SpawnEnemyBasedOnTimesCompleted or ActivateBasedOnDifficulty or StoryMomentFloorTrigger;
}
