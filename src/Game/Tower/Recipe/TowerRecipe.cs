namespace CornerOffice.Tower;

/// <summary>
/// Lists the floors of the tower for one run, from the bottom up. Between the bosses there are rows of filler floors. Wins add floors to
/// the basement and to the top. Expansions add floors of their own, or replace fillers with them.
/// </summary>
public sealed class TowerRecipe
{
    private const int FillersAroundLastBosses = 3;

    private readonly TowerUpgradeSettings _kinds;
    private readonly int _wins = GameSaveDataController.CurrentTimesCompleted;
    private readonly List<FloorInfo> _floors = [];

    // The indexes of the filler floors that can still be replaced.
    private readonly List<int> _fillersBelowGround = [];
    private readonly List<int> _fillersAboveGround = [];

    private TowerRecipe(TowerUpgradeSettings kinds) => _kinds = kinds;

    private int RowLength => _kinds.numberOfFloorsBetweenBosses;
    private int RowLengthInThisBuild => GameSettings.AppInfo.IsExhibitionBuild ? Mathf.CeilToInt(RowLength / 2f) : RowLength;

    /// <summary>Returns the floors of the tower for the current mode, from the bottom up.</summary>
    public static List<FloorInfo> Compose(TowerUpgradeSettings kinds)
    {
        var recipe = new TowerRecipe(kinds);
        recipe.AddBasement();
        recipe.AddOffices();
        recipe.AddTop();
        recipe.AddDepartments();
        return recipe._floors;
    }

    private void AddBasement()
    {
        _floors.Add(_kinds.basementStartFloorInfo);
        _floors.Add(_kinds.basementFloorInfo);
        if (_wins > 0)
        {
            AddFillerFloors(_kinds.basementFloorInfo, _fillersBelowGround, RowLength + 1);
            ReplaceFillerFloor(_kinds.basementSafeFloorInfo, _fillersBelowGround, fallback: 1);
            if (_wins <= 2) AddGarageFloors();
            AddBoss(_kinds.basementLvl1Bosses);
        }
        if (ExpansionData.Morgue.IsOwned) _floors.Add(_kinds.moregueFloorInfo);
        if (_wins > 2)
        {
            AddFillerFloors(_kinds.basementFloorInfo, _fillersBelowGround, RowLengthInThisBuild);
            AddGarageFloors();
            AddBoss(_kinds.basementLvl2Bosses);
        }
        if (_wins > 0) ReplaceFillerFloor(_kinds.ITDepartmentFloorInfo, _fillersBelowGround, fallback: 1);
        if (ExpansionData.BasementStorage.IsOwned) AddStorageFloors();
        AddStoryFloor(StoryMomentConditionType.Basement, "Found story floor ");
    }

    private void AddOffices()
    {
        _floors.Add(_kinds.groundFloorInfo);

        // The boss's reception replaces one filler.
        AddFillerFloors(_kinds.defaultFloorInfo, _fillersAboveGround, RowLengthInThisBuild - 1);
        AddStoryFloor(StoryMomentConditionType.StreetFloors, "Found street level story floor ");
        AddBoss(_kinds.aboveGroundLvl1Bosses);
        if (_wins <= 1) return;
        AddFillerFloors(_kinds.upperFloorInfo, _fillersAboveGround, _wins < 4 ? RowLength - 1 : RowLength);
        AddBoss(_kinds.aboveGroundLvl2Bosses);
    }

    private void AddTop()
    {
        Log.Info($"Times completed {_wins}  {_kinds.requiredCompletionsForFinalBoss}");
        if (_wins >= _kinds.requiredCompletionsForFinalBoss)
        {
            AddFillerFloors(_kinds.upperFloorInfo, _fillersAboveGround, FillersAroundLastBosses);
            AddBoss(_kinds.aboveGroundLvl3Bosses);
            AddExecutiveOrUpperFloors(FillersAroundLastBosses);
            AddBoss(_kinds.finalBosses);
            return;
        }
        if (_wins == 0) AddFillerFloors(_kinds.defaultFloorInfo, _fillersAboveGround, RowLengthInThisBuild);
        else AddExecutiveOrUpperFloors(_wins < 3 ? RowLength - 1 : RowLength);
        _floors.Add(_kinds.runDownFinalBossReception);
        _floors.Add(_kinds.roofTopFloorInfo);
    }

    private void AddDepartments()
    {
        var highestFiller = _fillersAboveGround[^1];
        AddDepartment(ExpansionData.AccountsDepartment, _kinds.accountsDepartmentFloorInfo);
        AddDepartment(ExpansionData.Toilets, _kinds.toiletFloorInfo);
        AddDepartment(ExpansionData.SecureReception, _kinds.trapFloorInfo);
        AddDepartment(ExpansionData.Gym, _kinds.gymFloorInfo);
        AddDepartment(ExpansionData.Cafeteria, _kinds.cafeteriaFloorInfo);

        void AddDepartment(ExpansionData expansion, FloorInfo floor)
        {
            if (expansion.IsOwned) ReplaceFillerFloor(floor, _fillersAboveGround, highestFiller);
        }
    }

    private void AddFillerFloors(FloorInfo filler, List<int> places, int count)
    {
        for (var i = 0; i < count; i++)
        {
            places.Add(_floors.Count);
            _floors.Add(filler);
        }
    }

    /// <summary>
    /// Replaces a random filler, but never the lowest one while there are others. As long as possible, it also keeps one filler of each
    /// kind, because expansions may have added furniture to that kind. If no filler is left, the floor at index
    /// <paramref name="fallback"/> is replaced.
    /// </summary>
    private void ReplaceFillerFloor(FloorInfo replacement, List<int> places, int fallback)
    {
        if (places.Count == 0)
        {
            _floors[fallback] = replacement;
            return;
        }
        var replaceable = places.FindAll(place => place != places[0] && places.Count(other => _floors[other] == _floors[place]) > 1);
        var chosen = replaceable.Count == 0 ? places[^1] : replaceable.ChooseRandom();
        _floors[chosen] = replacement;
        places.Remove(chosen);
    }

    private void AddBoss(List<BossFloorInfoGroup> groups)
    {
        if (TowerUpgradeSettings.GetRandomBoss(groups) is { } group) _floors.AddRange(group.GetBossFloors());
    }

    private void AddStoryFloor(StoryMomentConditionType place, string logLine)
    {
        if (!StoryMomentController.HasInstance) return;
        if (StoryMomentController.Instance.TrySpawnStorySequenceFloor([StoryMomentConditionType.LevelGeneration, place]) is not { } floor)
            return;
        Log.Info(logLine + floor.Name);
        _floors.Add(floor);
    }

    private void AddGarageFloors()
    {
        if (!ExpansionData.Parking.IsOwned) return;
        _floors.AddRange(Enumerable.Repeat(_kinds.garageFloorInfo, Mathf.RoundToInt(RowLength / 2f)));
    }

    /// <summary>Adds the storage floors in one row, and removes as many fillers, so that the basement keeps its number of floors.</summary>
    private void AddStorageFloors()
    {
        if (ChooseBasementFiller() is not { } place) return;
        List<FloorInfo> storage =
            [_kinds.basementStorageFloorInfo, _kinds.basementStorageFloorShopInfo, _kinds.basementStorageDoubleFloorInfo];
        storage.Shuffle();
        _floors.InsertRange(place, storage);
        for (var i = 0; i < storage.Count; i++)
            if (ChooseBasementFiller() is { } removed) _floors.RemoveAt(removed);
    }

    /// <summary>Returns the index of a random filler in the basement, but never of the lowest one. Null if there is no other.</summary>
    private int? ChooseBasementFiller()
    {
        var places = Enumerable.Range(0, _floors.Count).Where(i => _floors[i] == _kinds.basementFloorInfo).ToList();
        return places.Count < 2 ? null : places[Random.Range(1, places.Count)];
    }

    private void AddExecutiveOrUpperFloors(int upperFloors)
    {
        if (!ExpansionData.ExecutiveFloors.IsOwned)
        {
            AddFillerFloors(_kinds.upperFloorInfo, _fillersAboveGround, upperFloors);
            return;
        }
        var special = GameSettings.AppInfo.IsExhibitionBuild ? _kinds.executiveDanceFloorExhibitionInfo : _kinds.executiveSpecialFloorInfo;
        var specialPlace = Random.Range(0, RowLength);
        for (var i = 0; i < RowLength; i++) _floors.Add(i == specialPlace ? special : _kinds.executiveFloorInfo);
        _floors.Add(_kinds.executiveTrapFloorInfo);
    }
}
