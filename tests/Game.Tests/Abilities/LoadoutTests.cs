/*
 * Checks how careers, passives and moves shape a hero, and what remains of them after a death,
 * after a scene with an imposed career and after a run. Some tests start a run with Begin and read
 * the living hero. The scene tests use BeginScene, which invites players and fills in the career
 * fields of a settings component, and then assign the careers themselves. Describe turns a loadout
 * into text, so that one comparison covers many values.
 */
namespace CornerOffice.Tests.Abilities;

public sealed class LoadoutTests : TowerTest
{
    /// <summary>The health of a career is divided by the number of players.</summary>
    [Theory]
    [InlineData("The Temp", 1, 10)]
    [InlineData("Jogger", 2, 5)]
    [InlineData("Beef Cake", 1, 10)]
    [InlineData("Ego Maniac", 3, 3)]
    [InlineData("Weeb", 1, 9)]
    [InlineData("Saitama", 1, 11)]
    [InlineData("Nightmare Helpless", 4, 1)]
    public void HeroesOfEverySizeStandAndRunWithTheirShareOfHealth(string career, int players, float health)
    {
        Begin(players, career);
        var hero = TowerRun.Hero();
        // Shares are whole numbers: Ego Maniac starts with 11 health, and each of three players
        // gets 3 instead of 3.67.
        Assert.Equal((health, health), (MainHealth.CurrentHealth, MainHealth.MaxHealth));
        Assert.True(hero.Head.Position.Y - hero.LeftLeg.Position.Y > 0.75f, "The hero does not stand upright");
        var start = hero.Position.X;
        for (var i = 0; i < players; i++) TowerRun.Hero(i).GameObject.Lead().Way = 1; // nobody stands in the way
        Stage.Run(1);
        // The run lasts one second, so the distance can be compared with the speed directly. At a
        // speed of 5, the hero must cover between 3 and 6.5. The margin leaves room for the start
        // of the run.
        Assert.InRange(hero.Position.X - start, 0.6f * hero.RunSpeed, 1.3f * hero.RunSpeed);
    }

    /// <summary>
    /// The career begins with 11 health. Of the passives, the two Dental Plans add 8, Second Opinion adds 2 at the reroll, and Broad
    /// Skill Set adds 1 for each move.
    /// </summary>
    [Fact]
    public void ARespawnedHeroKeepsExactlyWhatItHad()
    {
        Begin(career: "Ego Maniac");
        string[] passives = ["Dental Plan", "Dental Plan", "Broad Skill Set", "Second Opinion", "In The Flow", "Stockpile"];
        foreach (var passive in passives.Concat(["Terminal Velocity", "Wide Remit", "Wide Remit", "Late For A Meeting"])) Gain(passive);
        Open(promotion: 1);
        // The reroll has to happen before health is checked, because it brings the 2 points of
        // Second Opinion.
        Upgrades.CurrentReRollCard!.OnClick(Main);
        Stage.Run(0.6f);
        Submit(Main);
        AssertMenuCloses();
        TimeManager.Instance.ForgetAllWishes();
        Assert.Equal((2, 2), (PassiveManager.Instance.GetExtraFallDamage(), PassiveManager.Instance.CollectionRangeMultiplier));
        // The moves are counted after the menu has closed, so the sum also holds if the chosen
        // card added a move.
        Assert.Equal(11 + 8 + 2 + Main.Abilities.PrimaryMoveList!.MovesCount, MainHealth.MaxHealth);

        var before = Describe();
        Main.ExtraLives = 2;
        // Dying twice shows whether a bonus is applied again at each respawn, or lost at one. The
        // two extra lives pay for the two returns.
        for (var death = 0; death < 2; death++)
        {
            TowerRun.Fell(Main.VontelHero!.Unit);
            Stage.WaitFor(static () => Main.HasLivingHero, 3);
            Assert.Equal(before, Describe());
        }
    }

    [Fact]
    public void AGunGainedWhileDeadAlsoHoldsAPassivesExtraRounds()
    {
        Begin();
        Gain("Stockpile");
        Main.ExtraLives = 1;
        // The move is added while there is no hero, so the five extra rounds must come from the
        // loadout that outlives the hero.
        EngineObject.DestroyImmediate(Main.VontelHero!.GameObject);
        var stapler = Assets.Find<CharacterMovementState>("Stapler")!;
        Main.Abilities.AddMoveToPrimaryMoveList(stapler);
        Stage.WaitFor(static () => Main.HasLivingHero, 3);
        Assert.Equal(stapler.maxAmmo + 5, Main.Abilities.PrimaryMoveList!.Moves[^1].MaxAmmo);
    }

    /// <summary>
    /// Without a fallback, players get the first unlocked career, The Temp. So does the third player if the second one has a separate
    /// fallback. The fourth player has already chosen a career.
    /// </summary>
    [Theory]
    [InlineData("", "", "The Temp, The Temp, The Temp")]
    [InlineData("Jogger", "", "Jogger, Jogger, Jogger")]
    [InlineData("Jogger", "Weeb", "Jogger, Weeb, The Temp")]
    public void ASceneGivesItsFallbackCareerToPlayersWithoutOne(string fallback, string second, string careers)
    {
        // The settings are made before the fourth player picks Slob, and the careers are assigned
        // after it. That choice must therefore survive the assignment.
        var settings = BeginScene(players: 4, ("_fallbackArchetype", fallback), ("_player2FallbackArchetype", second));
        PlayerManager.AllPlayers[3].Abilities.InitialiseForOfficeArchetype(OfficeArchitype.Slob);
        PlayerManager.AllPlayers.ForEach(settings.AssignArchetypeToPlayer);
        var played = PlayerManager.AllPlayers.Select(static player => player.Abilities.Archetype!.Name);
        Assert.Equal($"{careers}, Slob", string.Join(", ", played));
    }

    [Fact]
    public void AnImposedCareerLastsAsLongAsItsScene()
    {
        var settings = BeginScene(players: 2, ("_forcedSceneArchetype", "First Day"));
        var loadout = PlayerManager.AllPlayers[1].Abilities;
        loadout.InitialiseForOfficeArchetype(OfficeArchitype.TheTemp);
        // Assigning to the main player is enough to impose the career on the second one too.
        // Assigning it again must leave the same list of moves in place, which is why the object
        // itself is compared below.
        settings.AssignArchetypeToPlayer(Main);
        var moves = loadout.PrimaryMoveList!;
        Assert.Equal((OfficeArchitype.FirstDay, 2), (loadout.Archetype, moves.MovesCount));
        settings.AssignArchetypeToPlayer(loadout.AssociatedPlayer);
        Assert.Same(moves, loadout.PrimaryMoveList);

        Gain("Dental Plan", loadout.AssociatedPlayer);
        // Disabling the settings ends the imposed career. The Temp returns with its five moves and
        // its starting passives, and the Dental Plan gained in between is gone.
        settings.Enabled = false;
        Assert.Equal((OfficeArchitype.TheTemp, 5), (loadout.Archetype, loadout.PrimaryMoveList!.MovesCount));
        Assert.Equal(OfficeArchitype.TheTemp.startingPassives, loadout.Passives);
    }

    [Fact]
    public void ACustomGameGivesItsPassivesAndMovesInEveryRun()
    {
        BeginScene(players: 1);
        var mode = DataAsset.Create<LevelInfo>("Own");
        mode.allPassives = [Passive("Legwork")];
        mode.allMoves = [Assets.Find<CharacterMovementState>("Kick")!];
        // Names that the mode does not offer are skipped, and a passive named twice is given
        // twice. Punch is expected before Kick although the data does not name it.
        PlayerAbilities.InitialiseAllPlayersWithData(
            new() { playerPassives = ["Legwork", "Gone", "Legwork"], playerMoves = ["Gone", "Kick"] }, mode);
        Gain("Dental Plan");
        // Clearing the players drops the Dental Plan gained during the run, but the passives and
        // moves of the custom game must come back.
        PlayerManager.ClearPlayersAfterRun(keepArchetypes: true);
        Assert.Equal(["Legwork", "Legwork"], Main.Abilities.Passives.Select(static passive => passive.Name));
        Assert.Equal(["Punch", "Kick"], Main.Abilities.PrimaryMoveList!.Moves.Select(static slot => slot.CharacterMovementState!.Name));
    }

    [Fact]
    public void EveryNamedCareerExistsAndCanHit()
    {
        // Reading with a null target works because these properties are static. Distinct merges
        // properties that return the same career, so the number below counts careers and must be
        // changed when a named one is added or removed.
        var named = typeof(OfficeArchitype).GetProperties().Where(static property => property.PropertyType == typeof(OfficeArchitype))
            .Select(static property => (OfficeArchitype)property.GetValue(null)!).Distinct().ToList();
        Assert.Equal(37, named.Count);
        Assert.All(named, static career => Assert.NotEmpty(career.startingMoves));
    }

    private static string Describe()
    {
        // The hero is fetched anew at each call, because a respawn replaces the one that died.
        var hero = TowerRun.Hero();
        var loadout = Main.Abilities;
        var stats = PassiveManager.Instance;
        return string.Join(", ", MainHealth.MaxHealth, MainHealth.CurrentHealth, hero.Head.Transform.LocalScale, hero.runState.Name,
            loadout.PrimaryMoveList!.MovesCount, loadout.Passives.Count, loadout.ExtraMaxAmmo, loadout.ComboCounter!.comboMultiplier,
            stats.GetExtraFallDamage(), stats.ExtraCollectionRange, stats.CollectionRangeMultiplier);
    }

    private SceneArchetypeSettings BeginScene(int players, params (string field, string career)[] authored)
    {
        LevelManager.SetLevelBeingLoaded(LevelInfo.NormalTower);
        Figures.Invite(players);
        Stage.Frame();
        var settings = new GameObject("Careers").AddComponent<SceneArchetypeSettings>();
        // An empty name leaves its field unset, which is how a test case says that the scene has
        // no such career.
        foreach (var (field, career) in authored.Where(static entry => entry.career != ""))
            settings.Author(field, Assets.Find<OfficeArchitype>(career)!);
        return settings;
    }
}
