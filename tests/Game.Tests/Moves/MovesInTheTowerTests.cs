/*
 * Plays moves and animation messages in a running tower and checks their effect on time, the pause
 * menu, neighbouring floors, bystanders and staff. Four of the tests start the tower with Begin,
 * and the push test enters a single floor instead. Tests that need a known crowd clear a floor
 * with TowerRun.Empty, spawn their own clerks there and only then place the hero. Clerks who have
 * to stay where they were put get their AI switched off.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>Tests of moves that need the real tower, such as its floors or its pause menu.</summary>
public sealed class MovesInTheTowerTests : TowerTest
{
    /// <summary>
    /// The order of the waits matters. A scale of exactly 1 proves a recovery only after a scale
    /// below 0.6 has been seen.
    /// </summary>
    [Fact]
    public void AMoveCanSlowTheWorldForAWhile()
    {
        Begin(prepare: static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement));
        Play("Sugar");
        Stage.WaitFor(static () => Time.Scale < 0.6f, 3);
        Stage.WaitFor(static () => Time.Scale == 1, 8);
    }

    /// <summary>
    /// Reader 0 has to find the special without the note on its owner, and reader 1 has to find it
    /// with the note.
    /// </summary>
    [Theory, InlineData(0), InlineData(1)]
    public void ThePauseMenuTellsEverybodyWhatTheMainPlayersSpecialDoes(int reader)
    {
        Begin(players: 2, prepare: static progress => progress.SetExpansionPurchased(ExpansionData.TimeManagement));
        PlayerManager.Main!.Abilities.InitialiseForOfficeArchetype(OfficeArchitype.EgoManiac);
        var file = Scenes.FindFirst<PersonnelFile>(includeInactive: true)!;
        file.Toggle(PlayerManager.GetPlayer(reader)!);
        var special = file.GetComponentsInChildren<Text>().Single(static text => text.Value.Contains("Blue-Sky Thinking"));
        Assert.Equal(reader > 0, special.Value.Contains($"Belongs to {PlayerManager.Main.Details.ColoredSign}, but"));
    }

    /// <summary>The floor has two storeys. Near the top of a jump, the hero is already in the upper one.</summary>
    [Fact]
    public void APushInTheAirReachesTheWholeFloorButNotTheNextFloor()
    {
        var floor = SingleFloor.Enter(Stage.Run, "high-shelves");
        TowerRun.Empty(floor);
        var top = floor.Bottom + floor.height;
        var (below, above) = (Send(floor.Bottom), Send(top));
        Stage.Run(0.2f);
        // The hero hangs 4.2 above the lower clerk, at the same x. That is within the push's range
        // of 5.5, although the hero's height already belongs to the upper storey.
        TowerRun.Put(TowerRun.Hero(), new(below.X, floor.Bottom + 4.2f));
        TowerRun.Hero().Unit.AnimationMessages!.KnockEnemiesAway(new() { range = 5.5f, instantForce = new(6, 0) });
        Assert.Equal((true, false), (below.Movement.IsStunned, above.Movement.IsStunned));

        static Unit Send(float height)
        {
            var unit = Figures.Spawn(0, height, "clerk").RequireComponent<Unit>();
            unit.AI!.Enabled = false;
            return unit;
        }
    }

    /// <summary>The move in this test calls two bystanders, or three on a floor with an odd number.</summary>
    [Fact]
    public void BystandersJoinAMobOnlyOncePerFloor()
    {
        Begin();
        var floor = TowerRun.Floors.First(static floor => floor.HighestElevator != floor.LowestElevator && floor.FloorNumber > 0);
        TowerRun.SkipTo(floor);
        TowerRun.Empty(floor);
        // Three clerks are enough for the larger of the two expected mobs.
        foreach (var x in (float[])[-1, 0, 1]) Figures.Spawn(x, floor.Bottom, "clerk").RequireComponent<EnemyAI>().Enabled = false;
        TowerRun.Put(TowerRun.Hero(), new(-3, floor.Bottom));
        TowerRun.Hero().ForceFacingDirection(1);
        Stage.Run(0.5f);

        // The set outlives both calls, so a newcomer in the second call would raise the count. On
        // an even floor it has to be 2 after the first call and still 2 after the second. Looking
        // every 0.2 seconds also catches a bystander who is gone before the 6 seconds are over.
        var seen = new HashSet<GameObject>();
        for (var call = 0; call < 2; call++)
        {
            Play("Gossip 2");
            for (var time = 0f; time < 6; time += 0.2f)
            {
                Stage.Run(0.2f);
                seen.UnionWith(Scenes.FindAll<Unit>().Select(static unit => unit.GameObject)
                    .Where(static one => one.Name.StartsWith("bystander")));
            }
            Assert.Equal(int.IsOddInteger(floor.FloorNumber) ? 3 : 2, seen.Count);
        }
    }

    [Fact]
    public void StaffHurtByAHeroDieOnceTheyAreFarBelowTheScreen()
    {
        Begin();
        var floor = TowerRun.Floors.First(static floor => floor.FloorNumber > 0 && floor.LowestElevator != null);
        TowerRun.SkipTo(floor);
        TowerRun.Empty(floor);
        // Both clerks start on the same spot. Only one is then hurt in the hero's name and moved
        // far down, so the other shows that staff left alone on the floor survive.
        var (standing, thrown) = (Figures.Spawn(0, floor.Bottom, "clerk"), Figures.Spawn(0, floor.Bottom, "clerk"));
        standing.RequireComponent<EnemyAI>().Enabled = false;
        Stage.Frame();
        thrown.RequireComponent<Health>().TakeDamage(new(TowerRun.Hero().Unit, 0.1f, DamageType.Melee, data: null));
        TowerRun.Put(thrown.RequireComponent<CharacterMovement>(), new(0, TowerRun.Floors[0].Bottom + 1));
        Stage.WaitFor(() => !thrown.RequireComponent<Health>().IsAlive, 3);
        Assert.True(standing.RequireComponent<Health>().IsAlive);
    }

    private static void Play(string move) =>
        TowerRun.Hero().PlayMovementState(Assets.Find<CharacterMovementState>(move)!, forceInterrupt: true);
}
