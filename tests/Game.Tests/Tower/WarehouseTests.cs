using CornerOffice.Enemies;

namespace CornerOffice.Tests.Tower;

/// <summary>The side-scrolling level with its traps and shops, in the real scene.</summary>
public sealed class WarehouseTests : IDisposable
{
    private readonly Stage _stage = new();

    private static CharacterMovement Hero => TowerRun.Hero();
    private static HorizontalLevelGenerator Level => WarehouseRun.Level;

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each section of the warehouse has one special room, here at x 80 and x 240. The map shows the current section, and its second icon
    /// is the special room. While the hero is in that room, the hero's marker must be at this icon.
    /// </summary>
    [Fact]
    public void RoomsAppearAheadOfTheHeroInOrder()
    {
        WarehouseRun.Begin(Run);
        var marker = Level.Transform.Find("Screen/Map/Marker")!;
        var icons = Level.Transform.Find("Screen/Map/Icons")!;
        var start = marker.LocalPosition.X;
        List<string> kinds = [Level.Floors[0].FloorInfo!.Name];
        for (var x = 20; x <= 320; x += 20)
        {
            WarehouseRun.SkipTo(Run, x + 1);
            Assert.Equal(x + 20, Level.Floors[^1].Transform.Position.X);
            Assert.InRange(Level.Floors.Count, 2, 4);
            kinds.Add(Level.Floors[^1].FloorInfo!.Name);
            if (x is 80 or 240) Assert.InRange(marker.Position.X - icons.GetChild(1).Position.X, 0, 10);
        }
        Assert.Equal([.. KindsOf(Level.Sections[0]), .. KindsOf(Level.Sections[1]), Level.Sections[1].entranceRoom.Name], kinds);
        Assert.Equal([start, 0, -start], icons.Children.Select(icon => icon.LocalPosition.X));
        Assert.True(Hero.Health.IsAlive);

        static IEnumerable<string> KindsOf(HorizontalLevelSection section) =>
            new[] { section.entranceRoom, section.normalRoom, section.normalRoom, section.specialRoom, section.normalRoom,
                section.normalRoom, section.bossRoom, section.controlRoom }.Select(kind => kind.Name);
    }

    [Fact]
    public void StaffWakeNearAHeroAndTheShutterOpensWhenTheBossFalls()
    {
        WarehouseRun.Begin(Run);
        var first = Level.Floors[1].GetComponentsInChildren<Unit>().MinBy(unit => unit.Position.X)!;
        WarehouseRun.SkipTo(Run, first.Position.X - 6);
        Assert.False(first.AI!.Enabled);
        WarehouseRun.SkipTo(Run, first.Position.X - 4);
        Assert.True(first.AI.Enabled);

        var room = WarehouseRun.SkipTo(Run, "Wash Bay");
        var boss = room.RequireComponentInChildren<Unit>();
        var exitX = room.Transform.Position.X + 10;
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        Assert.Same(boss.Health, EnemyHealthBar.Instance.enemyHealth);
        TowerRun.Put(Hero, Vector3.Right * (exitX - 2));
        _stage.Hands.Hold(Key.D);
        Assert.False(_stage.RunUntil(() => Hero.Position.X > exitX, 1.5f));
        TowerRun.Fell(boss);
        _stage.WaitFor(() => Hero.Position.X > exitX, 5);
    }

    /// <summary>One player fights the boss, while the other has gone back so far that the camera can't show both.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TheCameraShowsTheBossToThePlayerWhoFightsHim(int fighter)
    {
        WarehouseRun.Begin(Run, players: 2);
        var room = WarehouseRun.SkipTo(Run, "Wash Bay");
        var boss = room.RequireComponentInChildren<Unit>();
        TowerRun.Put(TowerRun.Hero(fighter), Vector3.Right * (room.Transform.Position.X - 9));
        TowerRun.Put(TowerRun.Hero(1 - fighter), Vector3.Right * (room.Transform.Position.X - 50));
        Run(1);
        Assert.True(CameraManager.Instance.IsOnScreen(TowerRun.Hero(fighter).Position, 0, 0));
        Assert.True(CameraManager.Instance.IsOnScreen(boss.Position, 0, 0));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheCameraLooksAheadExceptInAFightWithABoss(bool isFighting)
    {
        WarehouseRun.Begin(Run, players: 2);
        var boss = WarehouseRun.SkipTo(Run, "Wash Bay").RequireComponentInChildren<Unit>();
        boss.AI!.Enabled = false;
        if (isFighting) boss.AI.AssignEnemyTarget(Hero.Unit);
        TowerRun.Put(TowerRun.Hero(1), Hero.Position.WithY(0) + Vector3.Left * 9);
        Run(3);
        Assert.Equal(!isFighting, CameraManager.Instance.IsOnScreen(Hero.Position + Vector3.Right * 7, 0, 0));
    }

    [Fact]
    public void TheCameraStaysWithTwoHeroesWhileABossWaitsInTheNextRoom()
    {
        WarehouseRun.Begin(Run, players: 2);
        while (Level.Floors[^1].FloorInfo!.Name != "Wash Bay") WarehouseRun.SkipTo(Run, Level.Floors[^1].Transform.Position.X - 9);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        for (var i = 0; i < 20; i++)
        {
            Run(0.1f);
            Assert.All(PlayerManager.AllPlayers,
                static player => Assert.True(CameraManager.Instance.IsOnScreen(player.VontelHero!.Movement.Position, 0, 0)));
        }
        Assert.InRange(CameraManager.Instance.MainCamera.Transform.Position.Z, -18, -16);
    }

    /// <summary>At each x, the hero has just entered the last room. The next one then appears, with its middle 29 units ahead.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NewRoomsAlsoAppearAheadOfTheSecondHero(bool hasFallen)
    {
        WarehouseRun.Begin(Run, players: 2);
        var other = TowerRun.Hero(1);
        if (hasFallen)
        {
            EngineObject.Destroy(Hero.GameObject, 0.5f);
            TowerRun.Fell(Hero.Unit);
        }
        foreach (var x in (int[])[31, 51, 71])
        {
            TowerRun.Put(other, Vector3.Right * x);
            Run(1);
            Assert.Equal(x + 29, Level.Floors[^1].Transform.Position.X);
        }
        Assert.All(Level.Floors[^3].GetComponentsInChildren<WaitUntilPlayerArrives>(), static staff => Assert.True(staff.WaitIsOver));
        Assert.Equal(20, Level.Floors[0].Transform.Position.X);
    }

    /// <summary>The camera moves back to show all heroes. Even then, the edges of the screen must show the hall's floor and roof.</summary>
    [Theory]
    [InlineData("Floor", 0)]
    [InlineData("Roof", 1)]
    public void HeroesFarApartSeeNoVoidAroundTheHall(string shell, float edge)
    {
        WarehouseRun.Begin(Run, players: 4);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        WarehouseRun.SkipTo(Run, 70);
        for (var i = 0; i < 4; i++) TowerRun.Put(TowerRun.Hero(i), new(70 - i * 17, 0, 0));
        Run(4);
        var front = Scenes.FindAll<Model>().Single(model => model.Name == shell && model.Transform.Parent!.Name == "Hall").Bounds;
        var sight = CameraManager.Instance.MainCamera.ViewportPointToRay(new(0.5f, edge, 0));
        var y = sight.Origin.Y + sight.Direction.Y * (front.Min.Z - sight.Origin.Z) / sight.Direction.Z;
        Assert.InRange(y, front.Min.Y, front.Max.Y);
    }

    /// <summary>
    /// The player who lags behind keeps pressing a key, and so isn't away. The camera usually shows all heroes, but here the leader must
    /// see what is ahead, so the camera stays at its usual distance, at z -17. The other hero is fetched when the leader enters the next
    /// room, at x 70.
    /// </summary>
    [Theory]
    [InlineData(0, Key.A)]
    [InlineData(1, Key.Left)]
    public void AStragglerDoesNotLimitTheLeadersViewAndIsFetched(int straggler, Key key)
    {
        WarehouseRun.Begin(Run, players: 2);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var (leader, other) = (TowerRun.Hero(1 - straggler), TowerRun.Hero(straggler));
        for (var x = 20; x <= 66; x += 2)
        {
            TowerRun.Put(leader, Vector3.Right * x);
            _stage.Hands.Tap(key);
            Run(0.5f);
            Assert.True(CameraManager.Instance.IsOnScreen(leader.Position.PlusX(7), 0, 0), $"Too little to see at {x}");
        }
        Assert.InRange(CameraManager.Instance.MainCamera.Transform.Position.Z, -18, -16);
        Assert.InRange(leader.Position.X - other.Position.X, 40, 60);

        TowerRun.Put(leader, Vector3.Right * 71);
        Run(0.1f);
        Assert.InRange(leader.Position.X - other.Position.X, 0, 2);
    }

    [Fact]
    public void APlayerAtTheUpgradeDeskIsFetchedOnlyAfterGettingUp()
    {
        WarehouseRun.Begin(Run, players: 2);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        var room = WarehouseRun.SkipTo(Run, "Site Office");
        var (worker, other) = (TowerRun.Hero(), TowerRun.Hero(1));
        Press(Key.E);
        _stage.WaitFor(() => worker.SittingOnChair != null, 2);
        // The mouse is enough to show that the player is still there.
        for (var i = 0; i < 8; i++)
        {
            _stage.Hands.PointAt(MenuHands.Find(i % 2 == 0 ? "Machines" : "Stock")!.RectTransform.ScreenRect.Center);
            Run(4);
        }
        for (var x = 10; x <= 40; x += 10)
        {
            TowerRun.Put(other, room.Transform.Position.PlusX(x));
            Run(0.5f);
        }
        Assert.NotNull(worker.SittingOnChair);

        new MenuHands(_stage, MenuDevice.Keyboard).Click("Leave");
        _stage.WaitFor(() => MathF.Abs(worker.Position.X - other.Position.X) < 2, 2);
    }

    [Fact]
    public void TheRunsClockStopsWithTheWin()
    {
        WarehouseRun.Begin(Run);
        SpeedRunTimer.Instance.SetTextVisible(true);
        Run(1);
        LevelManager.Instance.AnnounceWin();
        Run(0.1f);
        var clock = SpeedRunTimer.Instance.RequireComponentInChildren<Text>();
        var time = clock.Value;
        Run(2);
        Assert.Equal(time, clock.Value);
    }

    [Fact]
    public void AFallenHeroReturnsWithTheItemsTakenMeanwhile()
    {
        WarehouseRun.Begin(Run, players: 2);
        var room = WarehouseRun.SkipTo(Run, "Staff Shop");
        var partner = PlayerManager.GetPlayer(1)!;
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        Run(0.5f);
        Press(Key.E);
        var item = room.GetComponentsInChildren<ShopUpgradeItemUI>()[1].Item!;
        new MenuHands(_stage, MenuDevice.Mouse).Click("Item 2");
        Run(1.2f);
        Assert.False(partner.HasLivingHero);

        TowerRun.Put(Hero, room.Transform.Position.PlusX(HorizontalLevelGenerator.RoomWidth / 2 + 0.5f));
        Run(0.5f);
        Assert.True(partner.HasLivingHero);
        Assert.InRange(Vector3.Distance(Hero.Position, TowerRun.Hero(1).Position), 0, 2);
        Assert.Equal(item.passives, partner.Abilities.Passives);
        Assert.Single(TowerRun.Hero(1).GetComponentsInChildren<UpgradedLimbs>());
    }

    /// <summary>
    /// Heroes who come back have some health. If living heroes could go on with less, a party would be better off if somebody had died.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyEntersARoomWithLessHealthThanAHeroWhoComesBack(bool hasFallen)
    {
        WarehouseRun.Begin(Run, players: 2);
        for (var player = 0; player < 2; player++) TowerRun.Hero(player).Health.SetCurrentHealth(0.2f);
        if (hasFallen) TowerRun.Fell(TowerRun.Hero(1).Unit);
        Run(0.3f);
        TowerRun.Put(Hero, Vector3.Right * (Hero.Position.X + HorizontalLevelGenerator.RoomWidth));
        Run(0.1f);
        Assert.All([0, 1], static player => Assert.Equal(0.4f, TowerRun.Hero(player).Health.NormalizedHealth, 0.01f));
    }

    [Fact]
    public void TheFirstPlayerReturnsWhenTheSecondEntersARoom()
    {
        WarehouseRun.Begin(Run, players: 2);
        var other = TowerRun.Hero(1);
        TowerRun.Fell(Hero.Unit);
        Run(0.3f);
        TowerRun.Put(other, Vector3.Right * (other.Position.X + HorizontalLevelGenerator.RoomWidth));
        Run(0.5f);
        Assert.Equal(2, PlayerManager.NumberOfPlayersWithAliveVontels());
    }

    [Fact]
    public void ABalerHurtsStaffUnderItOnceAHeroHasTurnedItOn()
    {
        WarehouseRun.Begin(Run);
        var baler = EngineObject.Instantiate(Assets.Find<GameObject>("baler")!, Hero.Position.WithY(0).PlusX(2.3f), Quaternion.Identity);
        var clerk = Figures.Spawn(baler.Transform.Position.X, template: "clerk");
        clerk.RequireComponent<EnemyAI>().Enabled = false;
        var health = clerk.RequireComponent<Health>();
        Run(2.5f);
        Assert.Equal(health.MaxHealth, health.CurrentHealth);

        Press(Key.E, seconds: 0.5f);
        _stage.WaitFor(() => health.CurrentHealth < health.MaxHealth, 2);
        Assert.Equal((health.MaxHealth - 1, Hero.Health.MaxHealth), (health.CurrentHealth, Hero.Health.CurrentHealth));
        Press(Key.E);
        Assert.False(baler.RequireComponentInChildren<Traps>().IsTurnedOn);
    }

    /// <summary>
    /// Blades stand still for 3 seconds after a hit. If the switch made them spin earlier, they would pass through people without hurting
    /// them.
    /// </summary>
    [Fact]
    public void AfterAHitBladesSpinOnlyOnceTheyCanHurtAgain()
    {
        WarehouseRun.Begin(Run);
        var blades = EngineObject.Instantiate(Assets.Find<GameObject>("blades")!, Hero.Position.WithY(0).PlusX(2.3f), Quaternion.Identity);
        var (trap, wheel) = (blades.RequireComponentInChildren<Traps>(), blades.RequireComponentInChildren<AutoRotate>());
        Press(Key.E);
        Figures.Spawn(blades.Transform.Position.X, template: "clerk");
        _stage.WaitFor(() => trap.HasHit, 1);

        Press(Key.E);
        Press(Key.E);
        Run(0.1f);
        Assert.Equal((true, true, false), (trap.IsTurnedOn, trap.HasHit, wheel.Enabled));
        _stage.WaitFor(() => wheel.Enabled, 3);
        Assert.False(trap.HasHit);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void CamerasFireOnlyIfTheSecurityLevelIsHighEnough(int securityLevel, bool fires)
    {
        WarehouseRun.Begin(Run);
        Level.securityLevel = securityLevel;
        EngineObject.Instantiate(Assets.Find<GameObject>("pole-camera")!, Hero.Position.WithY(0).PlusX(4), Quaternion.Identity);
        Assert.Equal(fires, _stage.RunUntil(() => Scenes.FindFirst<Projectile>() != null, 4));
    }

    /// <summary>
    /// Seen from the security camera, the hero is 4 units to the left and 0.4 units into the scene, at an angle of -84 degrees.
    /// </summary>
    [Fact]
    public void ASecurityCameraThatFacesLeftTurnsToTheHero()
    {
        WarehouseRun.Begin(Run);
        Level.securityLevel = 1;
        var place = new Vector3(Hero.Position.X + 4, 0, -0.4f);
        var pole = EngineObject.Instantiate(Assets.Find<GameObject>("pole-camera")!, place, Quaternion.Identity);
        Run(2);
        var head = pole.RequireComponentInChildren<Traps>().SecurityCameraSettings!.cameraJoint;
        Assert.InRange(Mathf.DeltaAngle(0, head.Rotation.EulerAngles.Y), -87, -81);
    }

    [Fact]
    public void AVendingMachineCanBeWorkedByFinger()
    {
        WarehouseRun.Begin(Run);
        var thumbs = new Thumbs(_stage);
        thumbs.WakeControls();
        var use = Thumbs.Button(MobileButton.MyEnum.Use);
        Assert.False(use.GameObject.ActiveSelf);

        var machine = EngineObject.Instantiate(Assets.Find<GameObject>("vending-machine")!, Hero.Position.WithY(0), Quaternion.Identity);
        var spot = machine.RequireComponentInChildren<PlayerMovementTrigger>();
        Run(0.3f);
        thumbs.Tap(use);
        Assert.Equal((1, false), (spot.TriggerCount, use.GameObject.ActiveSelf));
    }

    /// <summary>
    /// The machines are as far apart as in the aisles. The hero reaches the second one before the first drink is finished. Until it is
    /// finished, the second machine's prompt must stay. If it disappeared and came back in each frame, it would grow across the screen.
    /// </summary>
    [Fact]
    public void ARunnerWhoHoldsTheUseKeyGetsADrinkFromEachVendingMachine()
    {
        WarehouseRun.Begin(Run);
        var start = Hero.Position.X;
        var promptsShown = 0;
        foreach (var x in new[] { 5, 10.6f })
        {
            var machine = EngineObject.Instantiate(Assets.Find<GameObject>("vending-machine")!, new(start + x, 0), Quaternion.Identity);
            machine.RequireComponentInChildren<WorldSpaceSpringReveal>().OnVisibleChanged += isVisible => promptsShown += isVisible ? 1 : 0;
        }
        Hero.Health.SetCurrentHealth(1);
        var hands = Hero.GameObject.Lead();
        (hands.Way, hands.Use) = (1, true);
        _stage.WaitFor(() => Hero.Position.X > start + 12, 3);
        hands.Way = 0;
        Run(1);
        Assert.Equal((7, 2), (Hero.Health.CurrentHealth, promptsShown));
    }

    [Fact]
    public void TheLevelDropsAWeaponIntoTheLaneAndStoresItsUpgrades()
    {
        WarehouseRun.Begin(Run);
        var place = Hero.Position + new Vector3(3, 1, 2);
        Level.SpawnWeapon(place);
        Assert.Single(Scenes.FindAll<WeaponCollectable>(), pickup => pickup.Transform.Position == place.WithZ(0));

        (Level.shopLevel, Level.weaponLevel) = (2, 3);
        Level.SaveLevelUpgrades();
        Assert.Equal((2, 3), (PlayerPrefs.GetInt("ShopLevel"), PlayerPrefs.GetInt("weaponLevel")));
    }

    /// <summary>The Other Boot is only offered to heroes who own the Safety Boot.</summary>
    [Theory]
    [InlineData(0, 0, 2, 1)]
    [InlineData(3, 0, 5, 0.75f)]
    [InlineData(3, 3, 3, 0.75f)]
    public void AShopOffersItemsThatItsLevelAllowsAndNobodyOwns(int shopLevel, int owned, int offered, float share)
    {
        WarehouseRun.Begin(Run);
        Level.shopLevel = shopLevel;
        var owns = UpgradeManager.Instance.currentShopItems;
        owns.AddRange(new[] { "Safety Boot", "Box Head", "Plaster" }.Take(owned).Select(name => Assets.Find<ShopItems>(name)!));
        var buttons = WarehouseRun.SkipTo(Run, "Staff Shop").GetComponentsInChildren<ShopUpgradeItemUI>();
        Assert.Equal(offered, buttons.Select(button => button.Item).Distinct().Count());
        Assert.All(buttons, button => Assert.Equal((share, false), (button.DiscountAmt, owns.Contains(button.Item!))));
        Assert.Equal(owned > 0, buttons.Any(button => button.Item!.Name == "Other Boot"));
    }

    /// <summary>A shop picks its items at random, so any two that it can offer together must have different effects.</summary>
    [Fact]
    public void NoTwoItemsOnOfferDoTheSame()
    {
        var items = Assets.All<ShopItems>().Where(static item => item.itemType == ItemType.LimbItem).ToList();
        List<List<ShopItems>> collections = [[], .. items.Select(static item => new List<ShopItems> { item })];
        foreach (var owned in collections)
        {
            var effects = items.Where(item => item.IsOnOffer(owned)).Select(static item => item.passives.Distinct().Single());
            Assert.Distinct(effects);
        }
    }

    [Fact]
    public void AHealingPlasterAlwaysLiesBeforeTheFirstBoss()
    {
        WarehouseRun.Begin(Run);
        var shop = WarehouseRun.SkipTo(Run, "Staff Shop");
        Hero.Health.TakeDamage(new(owner: null, 7, DamageType.None, data: null));
        var before = Hero.Health.CurrentHealth;
        WarehouseRun.SkipTo(Run, shop.Transform.Position.X + 7);
        _stage.WaitFor(() => Hero.Health.CurrentHealth > before, 4);
    }

    /// <summary>Heroes choose their items in the cabin of an elevator.</summary>
    [Theory]
    [InlineData(MenuDevice.Keyboard)]
    [InlineData(MenuDevice.Mouse)]
    public void TakingAnItemClosesTheShopForGoodButLeavingDoesNot(MenuDevice device)
    {
        WarehouseRun.Begin(Run);
        var shop = WarehouseRun.SkipTo(Run, "Staff Shop").RequireComponentInChildren<ShopManager>();
        var hands = new MenuHands(_stage, device);
        Press(Key.E);
        Run(0.7f);
        Assert.True(Hero.IsInAnElevator);
        hands.Click("Leave");
        Run(1);

        Press(Key.E);
        var item = shop.GetComponentsInChildren<ShopUpgradeItemUI>()[1].Item!;
        hands.Click("Item 2");
        Run(1.2f);
        Assert.Equal([item], UpgradeManager.Instance.currentShopItems);
        Assert.Equal(item.passives, PlayerManager.Main!.Abilities.Passives);
        Assert.Single(Hero.GetComponentsInChildren<UpgradedLimbs>());

        Press(Key.E);
        Assert.False(shop.IsOpen);
        AssertWalksOn();
    }

    /// <summary>M is the second player's Use key. The shop only says what to press while players are in it.</summary>
    [Theory]
    [InlineData("Staff Shop")]
    [InlineData("Site Office")]
    public void FourPlayersCanStandInFrontOfAShop(string room)
    {
        WarehouseRun.Begin(Run, players: 4);
        var spot = WarehouseRun.SkipTo(Run, room).RequireComponentInChildren<ShopItemTrigger>();
        for (var i = 0; i < 4; i++) TowerRun.Put(TowerRun.Hero(i), spot.Transform.Position.WithY(0).WithZ(0) + Vector3.Right * (0.6f * i));
        Run(0.5f);
        Assert.True(spot.ReadyForCollection());
        var shop = spot.RequireComponentInParent<ShopManager>();
        Assert.False(SaysWhatToPress(shop));
        Press(Key.M);
        _stage.WaitFor(static () => MenuHands.Find("Leave") != null, 1);
        Assert.True(SaysWhatToPress(shop));
    }

    /// <summary>
    /// The shop has one screen for all players. It shows the item that a player selected last, and the number of that player.
    /// </summary>
    [Fact]
    public void TheShopsScreenSaysWhoseChoiceItShows()
    {
        WarehouseRun.Begin(Run, players: 2);
        var shop = WarehouseRun.SkipTo(Run, "Staff Shop");
        Press(Key.E);
        Run(0.7f);
        foreach (var (key, sign) in (ReadOnlySpan<(Key, string)>)[(Key.S, ">1<"), (Key.Down, ">2<"), (Key.W, ">1<")])
        {
            Press(key);
            Assert.Contains(sign, shop.GetComponentsInChildren<TextMesh>().Single(static text => text.Name == "Chooser").Text);
        }
    }

    /// <summary>
    /// In the site office, players turn dials to raise the warehouse's upgrade levels. The dial called Machines raises the trap level.
    /// Aisles get extra blades at level 2, and an extra baler at level 3.
    /// </summary>
    [Fact]
    public void ADialRisesByOneToItsMaximumAndFurnishesLaterRooms()
    {
        WarehouseRun.Begin(Run);
        Assert.True(Level.Floors[1].GetComponentsInChildren<HorizontalLevelObjects>().All(thing => !thing.Name.StartsWith("Extra B")));
        WarehouseRun.SkipTo(Run, "Site Office");
        var hands = new MenuHands(_stage, MenuDevice.Keyboard);
        Press(Key.E);
        var dial = hands.WaitFor("Machines");
        foreach (var expected in new[] { 2, 3, 3 })
        {
            hands.Click(dial);
            Assert.Equal(expected, Level.trapLevel);
        }
        Assert.Equal(2, dial.GetComponentsInChildren<Text>().Count(text => text.Value == "MAX"));
        Press(Key.Escape);
        Run(0.6f);
        Assert.True(PauseMenu.IsPaused);
        Press(Key.Escape);
        Run(1);
        hands.Click("Stock");
        Assert.Equal(1, Level.shopLevel);
        Assert.NotNull(Hero.SittingOnChair);
        hands.Click("Leave");
        AssertWalksOn();

        var aisle = WarehouseRun.SkipTo(Run, "Returns Aisle");
        Assert.Equal(2, aisle.GetComponentsInChildren<HorizontalLevelObjects>().Count(thing => thing.Name.StartsWith("Extra B")));
    }

    [Fact]
    public void TheMusicOfTheFightGivesWayToThatOfTheVictory()
    {
        WarehouseRun.Begin(Run);
        var fight = MusicManager.Instance.horizontalLvlMusic.blendSound!;
        Assert.True(fight.IsPlaying);
        MusicManager.Instance.FadeInVictory(Assets.Find<AudioClip>("The View")!, audioMenu: null);
        Run(1.5f);
        Assert.Equal(0, fight.VolumeMultiplier);
        Assert.Contains(MusicManager.Instance.GetComponents<AudioSource>(), static voice => voice is { IsPlaying: true, Volume: > 0 });
    }

    [Fact]
    public void ASnackHealsOnce()
    {
        WarehouseRun.Begin(Run);
        var spot = WarehouseRun.SkipTo(Run, "Snack Bar").GetComponentsInChildren<ShopItemTrigger>()[2];
        WarehouseRun.SkipTo(Run, spot.Transform.Position.X);
        Hero.Health.TakeDamage(new(owner: null, 6, DamageType.None, data: null));
        Run(1);
        var before = Hero.Health.CurrentHealth;
        Press(Key.E);
        Run(2.6f);
        Assert.True(Hero.Health.CurrentHealth > before);
        Assert.False(spot.GameObject.ActiveSelf);
        AssertWalksOn();
    }

    [Fact]
    public void FullExperienceOpensTheNextDoorAndThePromotionCounts()
    {
        WarehouseRun.Begin(Run);
        ExperienceUI.Instance.AddExperience(1000);
        var door = Level.Floors[1].RequireComponentInChildren<PromotionDoor>();
        _stage.WaitFor(() => door.IsOpen, 4);
        WarehouseRun.SkipTo(Run, door.Transform.Position.X);
        _stage.WaitFor(() => UpgradeMenuContoller.IsOpen, 2);
        Assert.Equal(1, RunProgress.PromotionsEarned);
        Run(0.1f);
        Assert.Equal(0, Level.Transform.Find("Screen/Map")!.RequireComponent<CanvasGroup>().Alpha);
    }

    [Fact]
    public void TheWarehouseOffersNoPassivesThatNeedStoreys() => Assert.DoesNotContain(
        LevelInfo.FulfillmentCenter.alwaysUnlockedPassives, static passive => passive.moreEnemies || passive.ignoreFirstDamageOnFloor);

    private static bool SaysWhatToPress(ShopManager shop) =>
        shop.GetComponentsInChildren<TextMesh>().Any(static text => text.Text.Contains("<button=Submit>"));

    private void Run(float seconds) => _stage.Run(seconds);

    private void Press(Key key, float seconds = 0.1f)
    {
        Run(0.3f);
        _stage.Hands.Hold(key);
        Run(seconds);
        _stage.Hands.Release(key);
    }

    private void AssertWalksOn()
    {
        var x = Hero.Position.X;
        Press(Key.D, seconds: 1.2f);
        Assert.True(Hero.Position.X > x + 2);
        Assert.InRange(Hero.Position.Z, -0.3f, 0.3f);
    }
}
