namespace CornerOffice.Playtest;

/// <summary>
/// Gives the monkeys in seconds what takes a player hours: a save with wins, a handful of moves, and a start far into a level.
/// </summary>
/// <param name="rest">Lets so many seconds pass while nobody plays.</param>
internal sealed class Usher(System.Random dice, Action<float> rest)
{
    private const int MostGifts = 6;
    private const int GiftedHealth = 25;

    /// <summary>More than there are, so that the last room, which ends a run, is met often.</summary>
    private const float FarthestSkip = 1.25f;

    private const int WarehouseRooms = 14;

    private static bool IsFree => PlayerManager.AllPlayers.TrueForAll(static player => player.HasLivingHero)
        && !StoryMomentController.PlayingSequence && !UpgradeMenuContoller.IsOpen && !PauseMenu.IsPaused;

    public void PrepareSave(Destination place, Options options)
    {
        GameSaveDataController.Instance.ClearSaveData();
        SideModes.RaiseBuildings();
        if (place.Name == Destination.Intro) return;
        Session.PrepareSave(options);
        if (options.Level == LevelInfo.NormalTowerStartup) GarageMind.ReceiveCompany(options.Seed);
        if (GameSaveDataController.GetLevelData(options.Level) is not { } progress) return;
        progress.SetMinimumWage(dice.Next(options.Wins + 1));
        if (dice.Next(2) == 0) GameSettings.StorySequenceSettings.AllStorySequences.ForEach(progress.SetWatchedStorySequence);
    }

    /// <summary>When a level has opened.</summary>
    public void Welcome()
    {
        if (LevelManager.Level is not { hasExperience: true } level || level.IsAnIntroScene(Scenes.Active) || !IsFree) return;
        var isSturdy = dice.Next(3) > 0;
        foreach (var player in PlayerManager.AllPlayers) GiveGifts(player, level, isSturdy);

        var way = dice.NextSingle() * FarthestSkip;
        if (LevelGeneratorXZ.HasInstance) SkipRooms((int)(way * LevelGeneratorXZ.Instance.RoroduzadRoomList.Count));
        else if (HorizontalLevelGenerator.HasInstance) SkipAisles((int)(MathF.Min(way, 1) * WarehouseRooms));
        else if (level == LevelInfo.NormalTower) SkipFloors((int)(way * LevelGenerator.Instance.FloorInfos.Count));
    }

    /// <summary>For what follows a defeat, which would seldom come in time.</summary>
    public static bool TryFellHeroes()
    {
        if (!LevelManager.LevelIsLoaded || LevelManager.Level!.playerDeathDoesntEndGame || Time.Scale == 0) return false;
        if (StoryMomentController.PlayingSequence) return false;
        foreach (var player in PlayerManager.GetAllAlivePlayers().ToList()) TowerRun.Fell(player.VontelHero!.Unit);
        return true;
    }

    private void GiveGifts(Player player, LevelInfo level, bool isSturdy)
    {
        if (level.hasActivePassivesList)
            foreach (var ability in Some(level.alwaysUnlockedActivePassives))
                ActivePassiveManager.AddActivePassiveToMoveList(ability, player);
        else Some(level.allMoves).ForEach(player.Abilities.AddMoveToPrimaryMoveList);
        foreach (var passive in Some(level.allPassives).Take(2)) player.Abilities.AddPassive(passive, player);
        if (!isSturdy) return;
        var health = player.VontelHero!.Unit.Health;
        health.SetMaxHealth(health.MaxHealth + GiftedHealth);
        health.SetCurrentHealth(health.MaxHealth);
    }

    private List<T> Some<T>(List<T> things) => [.. things.OrderBy(_ => dice.Next()).Take(dice.Next(MostGifts + 1))];

    private void SkipFloors(int count)
    {
        for (var i = 0; i < count && IsFree; i++)
        {
            var height = TowerRun.Hero().Position.Y;
            if (TowerRun.Floors.FirstOrDefault(floor => floor != null && floor.Bottom > height && floor.LowestElevator != null) is not { } next)
                return;
            foreach (var floor in TowerRun.Floors.Where(floor => floor != null && floor.Bottom < next.Bottom)) TowerRun.Empty(floor);
            TowerRun.SkipTo(next);
            rest(0.1f);
        }
    }

    private void SkipRooms(int count)
    {
        var generator = LevelGeneratorXZ.Instance;
        for (var i = 0; i < count && IsFree && !generator.isOnFinalRoom; i++)
        {
            generator.SpawnNewRoom(
                generator.GetNextRoom(null), Vector3.Forward, enterFromDoor: true, clearOutPreviousJunk: true, cameraWipeEffect: false);
            rest(0.3f);
        }
    }

    private void SkipAisles(int count) => WarehouseRun.SkipTo(rest, count * HorizontalLevelGenerator.RoomWidth);
}
