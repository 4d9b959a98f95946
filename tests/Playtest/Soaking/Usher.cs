namespace CornerOffice.Playtest;

/// <summary>
/// Prepares the game for one <see cref="Visit"/> of the monkeys, testers who press buttons at random. It gives them in seconds what takes a
/// player hours: a save with wins, some moves, and a start far into a level. In about half of the visits, staff also lose health by
/// themselves, and in about half there are more promotions.
/// </summary>
/// <param name="rest">Lets the given seconds pass while nobody plays.</param>
internal sealed class Usher(System.Random dice, Action<float> rest)
{
    private const int MaxGifts = 6;
    private const int GiftedHealth = 25;

    /// <summary>
    /// The farthest start, as a fraction of the level. It is more than 1, so that the last room, which ends a run, is often reached.
    /// </summary>
    private const float FarthestSkip = 1.4f;

    private const int WarehouseRooms = 14;
    private const float SecondsBetweenHelps = 1.5f;

    /// <summary>The fraction of its maximum health that each enemy loses at a time.</summary>
    private const float ShareOfHelp = 0.12f;
    private const float RangeOfHelp = 16;

    private const float SecondsBetweenPromotions = 40;
    private const float SecondsBetweenFalls = 60;
    private const float LongestCompanySeconds = 50;

    /// <summary>
    /// The highest number of promotions that a new one skips. Cards, passives and mutations take turns, so each kind comes up soon.
    /// </summary>
    private const int MaxPromotionsSkipped = 3;

    private float _nextHelp = dice.Next(2) == 0 ? 0 : float.PositiveInfinity;
    private float _nextPromotion = dice.Next(2) == 0 ? Time.RealNow : float.PositiveInfinity;

    /// <summary>Seconds in a custom game after which it is won, in about half of the visits.</summary>
    private readonly float _secondsUntilWin = dice.Next(2) == 0 ? LongestCompanySeconds * dice.NextSingle() : float.PositiveInfinity;

    private float _nextFall = Time.RealNow + SecondsBetweenFalls * dice.NextSingle();

    private static bool CanFall => LevelManager.LevelIsLoaded && !LevelManager.Level!.playerDeathDoesntEndGame && Time.Scale > 0
        && !StoryMomentController.PlayingSequence;

    private static bool IsFree => PlayerManager.AllPlayers.TrueForAll(static player => player.HasLivingHero)
        && !StoryMomentController.PlayingSequence && !UpgradeMenuContoller.IsOpen && !PauseMenu.IsPaused;

    public void PrepareSave(Destination place, Options options)
    {
        GameSaveDataController.Instance.ClearSaveData();
        SideModes.RaiseBuildings();
        if (place.Name == Destination.Intro)
        {
            // The nightmare comes last in the intro, and there would seldom be time for it. So half of the visits skip what comes before.
            if (dice.Next(2) == 0) GameSaveDataController.GetLevelData(options.Level)!.SetLevelHasBeenVisited();
            return;
        }
        Session.PrepareSave(options);
        if (options.Level == LevelInfo.NormalTowerStartup) GarageMind.WriteCompany(options.Seed);
        if (GameSaveDataController.GetLevelData(options.Level) is not { } progress) return;
        progress.SetMinimumWage(dice.Next(options.Wins + 1));
        if (dice.Next(2) == 0) GameSettings.StorySequenceSettings.AllStorySequences.ForEach(progress.SetWatchedStorySequence);
    }

    /// <summary>Gives the heroes moves and health, and skips a part of the level. Called when a level has opened.</summary>
    public void Welcome()
    {
        if (LevelManager.Level is not { hasExperience: true } level || level.IsAnIntroScene(Scenes.Active) || !IsFree) return;
        foreach (var player in PlayerManager.AllPlayers) GiveGifts(player, level);
        if (dice.Next(3) > 0) PlayerManager.AllPlayers.ForEach(MakeSturdy);

        var way = dice.NextSingle() * FarthestSkip;
        if (LevelGeneratorXZ.HasInstance) SkipRooms((int)(way * LevelGeneratorXZ.Instance.RoroduzadRoomList.Count));
        else if (HorizontalLevelGenerator.HasInstance) SkipAisles((int)(MathF.Min(way, 1) * WarehouseRooms));
        else if (level == LevelInfo.NormalTower) SkipFloors((int)(way * LevelGenerator.Instance.FloorInfos.Count));
    }

    /// <summary>Changes the run from time to time. Called once in every frame.</summary>
    /// <param name="fighters">The players who are there and have a living hero.</param>
    public void Act(IEnumerable<Player> fighters)
    {
        Help();
        WinCompany();
        Promote();
        FellOneOf(fighters);
    }

    /// <summary>Hurts the staff near the hero, so that bosses reach their next phases and runs are won.</summary>
    private void Help()
    {
        if (Time.Now < _nextHelp || !UnitManager.HasInstance || StoryMomentController.PlayingSequence) return;
        _nextHelp = Time.Now + SecondsBetweenHelps;
        if (UnitManager.Instance.GetLeadingHero() is not { } hero) return;
        foreach (var unit in UnitManager.Instance.GetAllEnemies(includeDead: false).FindAll(unit => IsNear(unit, hero)))
            unit.Health.TakeDamage(new(hero, MathF.Max(1, ShareOfHelp * unit.Health.MaxHealth), DamageType.Force, null));
    }

    /// <summary>Wins a custom game, which the monkeys would seldom do in time. This may happen while cards or a menu are open.</summary>
    private void WinCompany()
    {
        if (LevelManager.Level != LevelInfo.NormalTowerStartup || !LevelManager.LevelIsLoaded || LevelManager.Instance.IsOver) return;
        if (Time.SinceSceneLoad < _secondsUntilWin || StoryMomentController.PlayingSequence) return;
        VictoryScreen.Instance.StartVictory();
    }

    private void Promote()
    {
        if (Time.RealNow < _nextPromotion || !ExperienceUI.HasInstance || !IsFree || LevelManager.Instance.IsOver) return;
        if (LevelManager.Level is not { hasExperience: true } level || level.IsAnIntroScene(Scenes.Active)) return;
        _nextPromotion = Time.RealNow + SecondsBetweenPromotions * (0.5f + dice.NextSingle());
        for (var skipped = dice.Next(MaxPromotionsSkipped + 1); skipped > 0; skipped--)
            PlayerManager.AllPlayers.ForEach(static player => player.Stats.RunStats.SetPromotionEarned(0, isDummyData: true));
        ExperienceUI.Instance.ReceivePromotion(reduceXP: false);
    }

    /// <summary>Kills one of several heroes, so that a fallen player has to go on with friends who may be gone.</summary>
    private void FellOneOf(IEnumerable<Player> fighters)
    {
        if (Time.RealNow < _nextFall || !CanFall || PlayerManager.NumberOfPlayersWithAliveVontels() < 2) return;
        _nextFall = Time.RealNow + SecondsBetweenFalls * (0.5f + dice.NextSingle());
        if (fighters.MinBy(_ => dice.Next()) is { } player) TowerRun.Fell(player.VontelHero!.Unit);
    }

    /// <summary>
    /// Kills all heroes, so that the screens after a defeat are tested, too. The monkeys would seldom lose in time. Returns false while
    /// that is not possible.
    /// </summary>
    public static bool TryFellHeroes()
    {
        if (!CanFall) return false;
        foreach (var player in PlayerManager.GetAllAlivePlayers().ToList()) TowerRun.Fell(player.VontelHero!.Unit);
        return true;
    }

    private static bool IsNear(Unit unit, Unit hero) =>
        unit.Floor == hero.Floor && Vector3.Distance(unit.Position, hero.Position) < RangeOfHelp;

    private void GiveGifts(Player player, LevelInfo level)
    {
        if (level.hasActivePassivesList)
            foreach (var ability in Some(level.alwaysUnlockedActivePassives))
                ActivePassiveManager.AddActivePassiveToMoveList(ability, player);
        else Some(level.allMoves).ForEach(player.Abilities.AddMoveToPrimaryMoveList);
        foreach (var passive in Some(level.allPassives).Take(2)) player.Abilities.AddPassive(passive, player);
    }

    private static void MakeSturdy(Player player)
    {
        var health = player.VontelHero!.Unit.Health;
        health.SetMaxHealth(health.MaxHealth + GiftedHealth);
        health.SetCurrentHealth(health.MaxHealth);
    }

    private List<T> Some<T>(List<T> things) => [.. things.OrderBy(_ => dice.Next()).Take(dice.Next(MaxGifts + 1))];

    private void SkipFloors(int count)
    {
        for (var i = 0; i < count && IsFree; i++)
        {
            var height = PlayerManager.Main!.VontelHero!.Movement.Position.Y;
            var next = TowerRun.Floors.FirstOrDefault(floor => floor != null && floor.Bottom > height && floor.LowestElevator != null);
            // The heroes must reach the last floor by themselves. If they were put there, the boss could still be off the screen, and
            // TeleportBossToHelicopter would then move him as if he had fallen off the roof.
            if (next == null) return;
            if (next.FloorInfo is { isVictoryFloor: true })
            {
                PrepareVictory();
                return;
            }
            foreach (var floor in TowerRun.Floors.Where(floor => floor != null && floor.Bottom < next.Bottom)) TowerRun.Empty(floor);
            TowerRun.SkipTo(next);
            rest(0.1f);
        }
    }

    /// <summary>
    /// Puts the heroes in front of the elevator to the last floor, and helps them there, so that stories and pages after a victory are
    /// tested, too.
    /// </summary>
    private void PrepareVictory()
    {
        _nextHelp = 0;
        if (PlayerManager.Main!.VontelHero!.Movement.CurrentFloorHolder is not { HighestElevator: { } exit } floor) return;
        TowerRun.Empty(floor);
        TowerRun.PutAll(exit.FloorPosition, Vector3.Left * 0.7f);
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
