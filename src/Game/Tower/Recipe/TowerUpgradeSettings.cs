namespace CornerOffice.Tower;

/// <summary>Which kind of floor plays which part in a tower. <see cref="TowerRecipe"/> puts them in order.</summary>
public sealed class TowerUpgradeSettings : DataAsset
{
    /// <summary>The usual length of a run of filler floors.</summary>
    public int numberOfFloorsBetweenBosses = 4;

    /// <summary>From so many wins on, the final bosses take the place of the roof.</summary>
    public int requiredCompletionsForFinalBoss = 3;

    public FloorInfo groundFloorInfo = null!;

    /// <summary>The filler above ground of early runs.</summary>
    public FloorInfo defaultFloorInfo = null!;

    /// <summary>The filler above ground of later runs.</summary>
    public FloorInfo upperFloorInfo = null!;

    public FloorInfo runDownFinalBossReception = null!;
    public FloorInfo roofTopFloorInfo = null!;
    public FloorInfo basementStartFloorInfo = null!;

    /// <summary>The filler below ground.</summary>
    public FloorInfo basementFloorInfo = null!;

    // From the first win on.
    public FloorInfo ITDepartmentFloorInfo = null!;
    public FloorInfo basementSafeFloorInfo = null!;

    // Bought with expansions.
    public FloorInfo basementStorageFloorInfo = null!;
    public FloorInfo basementStorageFloorShopInfo = null!;
    public FloorInfo basementStorageDoubleFloorInfo = null!;
    public FloorInfo garageFloorInfo = null!;
    public FloorInfo accountsDepartmentFloorInfo = null!;
    public FloorInfo executiveFloorInfo = null!;
    public FloorInfo executiveSpecialFloorInfo = null!;
    public FloorInfo executiveTrapFloorInfo = null!;
    public FloorInfo executiveDanceFloorExhibitionInfo = null!;
    public FloorInfo trapFloorInfo = null!;
    public FloorInfo toiletFloorInfo = null!;
    public FloorInfo gymFloorInfo = null!;
    public FloorInfo cafeteriaFloorInfo = null!;
    public FloorInfo moregueFloorInfo = null!;

    // A tower has one group of each list that it reaches.
    public List<BossFloorInfoGroup> basementLvl1Bosses = [];
    public List<BossFloorInfoGroup> basementLvl2Bosses = [];
    public List<BossFloorInfoGroup> aboveGroundLvl1Bosses = [];
    public List<BossFloorInfoGroup> aboveGroundLvl2Bosses = [];
    public List<BossFloorInfoGroup> aboveGroundLvl3Bosses = [];
    public List<BossFloorInfoGroup> finalBosses = [];

    /// <summary>A fixed tower, for generators that do not follow the recipe.</summary>
    public List<FloorInfo> originalTowerList_Deprecated = [];

    public static BossFloorInfoGroup? GetRandomBoss(List<BossFloorInfoGroup> listToChooseFrom) =>
        listToChooseFrom.Count == 0 ? null : listToChooseFrom.ChooseRandom();

    protected override IEnumerable<string> FindFaults()
    {
        if (numberOfFloorsBetweenBosses < 2) yield return $"{Name} needs at least two floors between bosses";
    }
}
