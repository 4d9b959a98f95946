namespace CornerOffice.Tower;

/// <summary>The kinds of floor that a tower is made of. <see cref="TowerRecipe"/> puts them in order.</summary>
public sealed class TowerUpgradeSettings : DataAsset
{
    /// <summary>The usual number of filler floors in a row.</summary>
    public int numberOfFloorsBetweenBosses = 4;

    /// <summary>The minimum number of wins at which the final bosses replace the roof.</summary>
    public int requiredCompletionsForFinalBoss = 3;

    public FloorInfo groundFloorInfo = null!;

    /// <summary>
    /// The filler between the ground floor and the first boss above it. Before the first win, also the filler above that boss.
    /// </summary>
    public FloorInfo defaultFloorInfo = null!;

    /// <summary>
    /// The filler floor for the storeys that are higher than the first boss above ground. Before the first win,
    /// <see cref="defaultFloorInfo"/> is used there, too.
    /// </summary>
    public FloorInfo upperFloorInfo = null!;

    /// <summary>The floor right below the roof.</summary>
    public FloorInfo runDownFinalBossReception = null!;
    public FloorInfo roofTopFloorInfo = null!;
    public FloorInfo basementStartFloorInfo = null!;

    /// <summary>The filler floor of the basement, which is repeated between its other floors.</summary>
    public FloorInfo basementFloorInfo = null!;

    // Used after the first win.
    public FloorInfo ITDepartmentFloorInfo = null!;
    public FloorInfo basementSafeFloorInfo = null!;

    // Used once their expansions have been bought.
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

    // A tower gets one random group from each list. The number of wins decides which lists are used.
    public List<BossFloorInfoGroup> basementLvl1Bosses = [];
    public List<BossFloorInfoGroup> basementLvl2Bosses = [];
    public List<BossFloorInfoGroup> aboveGroundLvl1Bosses = [];
    public List<BossFloorInfoGroup> aboveGroundLvl2Bosses = [];
    public List<BossFloorInfoGroup> aboveGroundLvl3Bosses = [];
    public List<BossFloorInfoGroup> finalBosses = [];

    /// <summary>A fixed tower, for generators that don't follow the recipe.</summary>
    public List<FloorInfo> originalTowerList_Deprecated = [];

    public static BossFloorInfoGroup? GetRandomBoss(List<BossFloorInfoGroup> listToChooseFrom) =>
        listToChooseFrom.Count == 0 ? null : listToChooseFrom.ChooseRandom();

    protected override IEnumerable<string> FindFaults()
    {
        if (numberOfFloorsBetweenBosses < 2) yield return $"{Name} needs at least two floors between bosses";
    }
}
