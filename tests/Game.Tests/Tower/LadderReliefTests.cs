/*
 * Fells heroes of a party, moves the others between two floors, and checks who is alive, where
 * they stand and how much health they have. Begin starts a tower and removes all staff, so that
 * nobody else hurts the heroes. The return and the healing happen when all living heroes have
 * arrived on a floor that they had not reached before, so the tests must control who arrives first
 * and last. AssertStandsIn checks that a hero really stands on a floor.
 */
namespace CornerOffice.Tests.Tower;

/// <summary>Dead heroes come back at the top of the ladder that the others have climbed.</summary>
public sealed class LadderReliefTests : IDisposable
{
    private readonly Stage _stage = new();

    public static IEnumerable<object[]> Templates => SingleFloor.CellarTemplates.Select(static template => new object[] { template });

    private static FloorHolder Start => TowerRun.Floors[0];
    private static FloorHolder Above => TowerRun.Floors[1];

    public void Dispose() => _stage.End();

    /// <summary>The last of the living heroes climbs the ladder, after the dead bodies have disappeared.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(2, 1)]
    [InlineData(4, 0, 2)]
    [InlineData(4, 1, 2, 3)]
    public void FallenHeroesComeBackUpstairsWhenAllOthersHaveClimbed(int players, params int[] fallen)
    {
        Begin(players);
        foreach (var player in fallen) TowerRun.Fell(TowerRun.Hero(player).Unit);
        var others = Enumerable.Range(0, players).Except(fallen).ToArray();
        // All survivors but the first are already upstairs, so the first one's climb completes the
        // party. With players 0 and 2 fallen out of four, player 3 is put upstairs and player 1
        // climbs.
        foreach (var player in others.Skip(1)) TowerRun.Put(TowerRun.Hero(player), new(0, Above.Bottom));
        _stage.Run(Health.CorpseSeconds + 2);
        // Neither the living heroes nor the hero objects include the fallen any more. The bodies
        // are gone, so whoever is found later has truly come back.
        Assert.Equal((others.Length, others.Length), (PlayerManager.NumberOfPlayersWithAliveVontels(), Scenes.FindAll<Hero>().Length));

        // The climber gets almost no health, so that his healing to the same least value as the
        // others shows.
        TowerRun.Hero(others[0]).Health.SetCurrentHealth(0.1f);
        Climber.LeadAll();
        _stage.WaitFor(() => PlayerManager.NumberOfPlayersWithAliveVontels() == players, 12);
        _stage.Run(0.5f);
        Assert.All(fallen, static player => AssertStandsIn(Above, TowerRun.Hero(player)));
        // Heroes usually come back with 40 % of their health. In a party of four, a plain hit would take all of that, so they get more.
        var least = players == 2 ? 0.4f : 0.65f;
        Assert.All([others[0], .. fallen], player => Assert.Equal(least, TowerRun.Hero(player).Health.NormalizedHealth, 0.01f));
        Assert.Equal(players, Scenes.FindAll<Hero>().Length);
    }

    [Fact]
    public void ClimbingDownAndUpBringsNobodyBack()
    {
        Begin(players: 2);
        for (var player = 0; player < 2; player++) TowerRun.Put(TowerRun.Hero(player), new(2 * player, Above.Bottom));
        // This half second lets the floor count as reached while both heroes live. Only then does
        // one fall, so coming here again must not bring him back.
        _stage.Run(0.5f);
        TowerRun.Fell(TowerRun.Hero(1).Unit);
        foreach (var floor in new[] { Start, Above })
        {
            TowerRun.Put(TowerRun.Hero(), new(0, floor.Bottom));
            _stage.Run(1);
            Assert.False(PlayerManager.GetPlayer(1)!.HasLivingHero);
        }
    }

    /// <summary>Everybody gets at least as much health as a hero who comes back. Climbing down and up again heals nobody.</summary>
    [Fact]
    public void APartyInWhichNobodyHasFallenIsHealedOnceOnEachFloor()
    {
        Begin(players: 2);
        // The maximum is 5, so 0.5 is a tenth. The first arrival raises it to 0.4 of the maximum,
        // and later visits to either floor leave it at 0.1.
        TowerRun.Hero(1).Health.SetCurrentHealth(0.5f);
        Assert.Equal(0.4f, HealthAfterClimbingTo(Above), 0.01f);
        TowerRun.Hero(1).Health.SetCurrentHealth(0.5f);
        Assert.Equal(0.1f, HealthAfterClimbingTo(Start));
        Assert.Equal(0.1f, HealthAfterClimbingTo(Above));

        float HealthAfterClimbingTo(FloorHolder floor)
        {
            // The heroes stand 2 apart, and both must be moved, because one left behind would keep
            // the party from being complete.
            for (var player = 0; player < 2; player++) TowerRun.Put(TowerRun.Hero(player), new(2 * player, floor.Bottom));
            _stage.Run(0.5f);
            return TowerRun.Hero(1).Health.NormalizedHealth;
        }
    }

    [Theory]
    [MemberData(nameof(Templates))]
    public void EachCellarFloorHasRoomForThreeReturningHeroes(string template)
    {
        var floor = SingleFloor.Build(_stage.Run, template, players: 4);
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        foreach (var each in TowerRun.Floors) TowerRun.Empty(each);
        for (var player = 1; player < 4; player++) TowerRun.Fell(TowerRun.Hero(player).Unit);
        // The only living hero appears where the ladder from the floor below ends, so the others
        // have to find room around that place.
        TowerRun.Put(TowerRun.Hero(), new(TowerRun.Floors[0].HighestLadderPosition().X, floor.Bottom));
        _stage.WaitFor(() => PlayerManager.NumberOfPlayersWithAliveVontels() == 4, 2);
        // The first call came before the three heroes returned, so it is repeated for them.
        PlayerManager.Instance.MakePlayersInvulnerable(true);
        _stage.Run(1);
        var heroes = PlayerManager.GetAllPlayerHeros().Select(static hero => hero.Movement).ToList();
        Assert.All(heroes, hero => AssertStandsIn(floor, hero));
        // Sorting puts neighbours side by side, so comparing each place with the next one is
        // enough. Places 1, 1.5 and 2.2 give gaps of 0.5 and 0.7, which both pass.
        var places = heroes.Select(static hero => hero.Position.X).Order().ToArray();
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.4f, $"{pair}"));
    }

    private void Begin(int players)
    {
        TowerRun.Begin(_stage.Run, players);
        foreach (var floor in TowerRun.Floors) TowerRun.Empty(floor);
    }

    /// <summary>
    /// The floor number alone would also accept a hero who is falling or stuck in the ground, so
    /// both are ruled out as well.
    /// </summary>
    private static void AssertStandsIn(FloorHolder floor, CharacterMovement hero) => Assert.True(
        hero.Floor == floor.FloorNumber && hero.IsNearGround() && !hero.SomeBodyPartsAreInsideFloor(), $"{hero.Position}");
}
