/*
 * Spawns units at chosen places on a laid floor and checks the answers of one UnitManager against
 * those positions. The constructor starts the stage, creates the manager, lays the floor and puts
 * a hero at x 0, so the tests add just the units they need. Spawn plays a frame after each unit,
 * which lets it take part before the next call. Sides are checked through static methods, while
 * lists, searches, storeys and skipped enemies go through the manager instance.
 */
namespace CornerOffice.Tests.Units;

/// <summary>Tests how units are listed and found, and which sides fight each other. The hero faces right.</summary>
public sealed class UnitManagerTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly UnitManager _units = new GameObject("Units").AddComponent<UnitManager>();
    private readonly Unit _hero;

    public UnitManagerTests()
    {
        // The floor must exist before the hero, or there would be nothing for the hero to stand on
        // in the frame that Spawn plays.
        Figures.LayFloor();
        _hero = Spawn("hero", 0);
    }

    public void Dispose() => _stage.End();

    /// <summary>
    /// Each row is one side. Its letters show which sides it fights (F) and helps (A), in the order Neutral, Enemy, Hero, None.
    /// </summary>
    [Theory]
    [InlineData(FactionType.Neutral, "-F-F", "AAA-")]
    [InlineData(FactionType.Enemy, "F-FF", "AA--")]
    [InlineData(FactionType.Hero, "-F-F", "--A-")]
    [InlineData(FactionType.None, "----", "---A")]
    public void EachSideKnowsItsEnemiesAndAllies(FactionType side, string fights, string helps)
    {
        // GetValues returns the sides in ascending order of value, and the letters of the expected
        // strings rely on that order.
        var others = Enum.GetValues<FactionType>();
        Assert.Equal(fights, string.Concat(others.Select(other => UnitManager.IsEnemy(side, other) ? 'F' : '-')));
        Assert.Equal(helps, string.Concat(others.Select(other => UnitManager.IsAlly(side, other) ? 'A' : '-')));

        // With friendly fire, a side fights even itself, and None fights and is fought as well.
        LevelManager.FriendlyFire = true;
        Assert.All(others, other => Assert.True(UnitManager.IsEnemy(side, other)));
    }

    [Fact]
    public void AUnitIsListedAsLongAsItIsActive()
    {
        var worker = Spawn("office-worker", 2);
        // The hero from the constructor is in the scene too, but doesn't count as an enemy.
        Assert.Equal(1, _units.NoOfEnemies);

        worker.GameObject.SetActive(false);
        Assert.Equal(0, _units.NoOfEnemies);
        worker.GameObject.SetActive(true);
        Assert.Equal([worker], _units.GetAllEnemies(false));

        // Changing the original side moves the worker from one list to the other. The expected one
        // position is the worker's own or the hero's, depending on which the manager counts, so
        // the last check names it.
        worker.AssignOriginalFaction(FactionType.Hero);
        Assert.Equal((0, 1), (_units.NoOfEnemies, _units.GetHeroPositions().Count));
        EngineObject.Destroy(worker.GameObject);
        _stage.Frame();
        Assert.Equal([_hero.Position], _units.GetHeroPositions());
    }

    [Fact]
    public void AUnitThatChangesSidesForAWhileReturns()
    {
        var worker = Spawn("office-worker", 2);
        // The second change comes while the first still runs. It replaces the side at once, but
        // doesn't shorten the 0.5 s to 0.2 s.
        worker.AssignNewFaction(FactionType.Hero, 0.5f);
        worker.AssignNewFaction(FactionType.Neutral, 0.2f);
        // A neutral unit fights enemies and also, by this mask, the player's layer.
        Assert.Equal(LayerMasks.Player | LayerMasks.Enemy, worker.GetEnemyFactionLayerMask(false));
        Assert.Empty(_units.GetAllEnemies(false));

        // The unit stays on the later side for the longer of the two times.
        _stage.Run(0.4f);
        Assert.Equal(FactionType.Neutral, worker.Faction);
        // Now 0.6 s have passed, more than the longer time of 0.5 s, so the original side is back.
        _stage.Run(0.2f);
        Assert.Equal(FactionType.Enemy, worker.Faction);
    }

    [Fact]
    public void UnitsAreFoundByDistanceDirectionAndFloor()
    {
        // Distances from the hero are 3 for behind, 2 for near, 5 for far, and about 4.1 for
        // above, which stands 4 higher.
        var behind = Spawn("office-worker", -3);
        var near = Spawn("office-worker", 2);
        var far = Spawn("office-worker", 5);
        var above = Spawn("office-worker", 1, 4);
        _stage.Frame();

        AssertFinds(near, _units.FindNearestEnemyUnit(_hero, 100f, 360));
        // The sign of the direction picks the side: -1 is left and 1 is right.
        AssertFinds(behind, _units.FindNearestEnemyUnitInDirection(_hero, -1));
        AssertFinds(far, _units.GetFurthestEnemyOnFloor(_hero, 1));
        AssertFinds(near, _units.GetClosestEnemyOnFloor(_hero, 1));
        // Here direction 0 finds nobody, whereas GetAllEnemiesOnFloorInDirection below takes 0 to
        // mean both sides.
        AssertFinds(null, _units.GetClosestEnemyOnFloor(_hero, 0));
        // Given a floor, the search returns the unit up there although two others are closer.
        AssertFinds(above, _units.FindNearestEnemyUnit(_hero, 0, above.Floor));
        AssertFinds(null, _units.FindNearestEnemyUnit(_hero, 1, 1.5f, 2, false));
        // The search starts from x -2, not from the unit itself. The worker at -3 is 1 away from
        // there, the one at 5 is 7 away, and the hero is no ally.
        AssertFinds(behind, _units.FindNearestAlly(near, near.Position + Vector3.Left * 4, 20));
        // Sides don't matter to this search. To the left of x 2, the hero is 2 away and the worker
        // behind is 5 away.
        AssertFinds(_hero, _units.GetClosestUnitOnFloor(near, 10, 1, -1));

        // The result is sorted by distance: 2, 3 and 4.1. The worker at 5 lies outside the radius
        // of 4.5.
        Assert.Equal([near, behind, above], _units.FindNearestEnemyUnits(_hero, _hero.Position, 4.5f, false));
        Assert.Equal([behind, near, far], _units.GetAllEnemiesOnFloorInDirection(_hero, 0));
        Assert.Equal(3, _units.NumberOfEnemiesOnFloor(_hero, 0, 1, FactionType.Hero));
        // This count includes the worker on the upper storey, which the count before it leaves
        // out.
        Assert.Equal(4, _units.NumberOfOthersOnFloor(0, 2, FactionType.Hero));

        static void AssertFinds(Unit? expected, Unit? found) => Assert.Equal(expected, found);
    }

    [Fact]
    public void WallsBlockTheViewButPeopleDoNot()
    {
        var near = Spawn("office-worker", 2);
        var hidden = Spawn("office-worker", 5);
        // The near worker stands exactly between the hero and the hidden one, yet both are seen.
        Assert.Equal([near, hidden], _units.FindEnemiesInSight(_hero, Vector3.Right, 45, 10, false, false));
        Assert.Empty(_units.FindEnemiesInSight(_hero, Vector3.Left, 45, 10, false, false));
        // With two candidates in view, the target is the one further away.
        Assert.True(_units.FindEnemyAITarget(out var last, _hero, Vector3.Right, 10, 1) && last.TargetUnit == hidden);

        // The wall reaches up to the chest, so the head can still be seen.
        Build(3.5f, 1.1f);
        Assert.True(_units.FindEnemyAITarget(out var target, _hero, Vector3.Right, 10, 1));
        Assert.Equal(hidden.HeadPosition, target.LastSeenPosition);

        // The second wall stands in the same place as the first, but is 3 high and covers the head
        // as well.
        Build(3.5f, 3);
        Assert.Equal((true, false), (UnitManager.CanSee(_hero, near), UnitManager.CanSee(_hero, hidden)));
        Assert.Equal([near], _units.FindEnemiesInSight(_hero, Vector3.Right, 45, 10, false, false));

        void Build(float x, float height)
        {
            // A block is placed by its centre, so half the height puts its foot on the floor at y
            // 0.
            Figures.Build(new(x, height / 2, 0), new(0.2f, height, 4));
            _stage.Frame();
        }
    }

    [Fact]
    public void AHeroWhoIsOnlySlightlyHigherIsNotTheHighest()
    {
        // A lead of 2 is too small to count, while the later height of 10 is enough.
        var other = Spawn("hero", 1, 2);
        Assert.Equal(_hero, _units.GetHighestHero());
        other.Movement.CharacterPhysics.TeleportToPosition(Quaternion.Identity, new(1, 10, 0), true);
        Assert.Equal((other, _hero), (_units.GetHighestHero(), _units.GetLowestHero()));

        // When the highest hero dies, the camera follows one of those who are left.
        Spawn("hero", 2);
        // Asking once more makes the other hero the latest answer before it is removed. The two
        // who are left stand equally high, so the test accepts either.
        _units.GetHighestHero();
        _units.RemoveUnit(other);
        Assert.NotEqual(other, _units.GetHighestHero());
    }

    [Fact]
    public void AThirdHeroWhoClimbsAheadIsTheHighest()
    {
        Spawn("hero", 1);
        // The first question is asked while both heroes stand level. The answer given then must
        // not stick when a third arrives far above.
        Assert.NotNull(_units.GetHighestHero());
        var climber = Spawn("hero", 2, 10);
        Assert.Equal(climber, _units.GetHighestHero());
    }

    [Fact]
    public void SearchesForHeroesConsiderEveryLivingHero()
    {
        var second = Spawn("hero", 6, 4);
        // The hero at x 0 leads, but the one at x 6 on the next storey is foremost, so the two
        // searches must not be swapped.
        Assert.Equal((_hero, second), (_units.GetLeadingHero(), _units.GetForemostHero()));
        Assert.Equal((_hero, second, null), (_units.GetHeroOnFloor(0), _units.GetHeroOnFloor(1), _units.GetHeroOnFloor(2)));
        Assert.Equal((true, false), (_units.HasHeroReached(1), _units.HasHeroReached(2)));

        // The damage far exceeds the hero's health. The dead hero stays in the scene, but the
        // searches must pass over it.
        _hero.Health.TakeDamage(new(null, 1000, DamageType.Force, null));
        Assert.Equal([second], _units.LivingHeroes);
        Assert.Equal((second, null), (_units.GetLeadingHero(), _units.GetHeroOnFloor(0)));
    }

    [Fact]
    public void AHeroGetsHealthForSparedEnemiesAndLosesItByReturning()
    {
        for (var x = 2; x < 4; x++) Spawn("office-worker", x);
        var health = _hero.Health;
        health.SetMaxHealth(10);
        health.SetCurrentHealth(7);
        // The repeated call must do no harm: health goes from 7 to its maximum of 10, and
        // returning to the floor takes back exactly those 3.
        _units.TriggerSkippedEnemies(_hero, 0, 2);
        _units.TriggerSkippedEnemies(_hero, 0, 2);
        Assert.Equal(10, health.CurrentHealth);
        _units.CheckForAlreadySkippedEnemiesOnOldFloor(_hero, 0);
        Assert.Equal(7, health.CurrentHealth);
    }

    [Fact]
    public void AHeadacheSpreadsOutwardsAlongTheStorey()
    {
        var headache = DataAsset.Create<TemporaryMovementState>();
        (headache.fullBodyAnimationState, headache.takeFullControl) = ("Headache", true);
        // The far worker comes first in the array. If both were hurt within the same 0.1 s, they
        // would be listed in array order and the test would fail.
        var workers = new[] { Spawn("office-worker", 12), Spawn("office-worker", -3), Spawn("office-worker", 5, 4) };
        foreach (var worker in workers)
        {
            // Without AI, the workers stay at their distances while the headache spreads.
            worker.AI!.Enabled = false;
            worker.Movement.headacheState = headache;
        }
        var hurt = new List<Unit>();
        _units.CauseHeadachesAcrossFloor(_hero);
        for (var time = 0f; time < 3; time += 0.1f)
        {
            _stage.Run(0.1f);
            // ToArray completes the query, which reads the list of the hurt, before AddRange
            // changes that list.
            hurt.AddRange(workers.Where(worker => worker.Movement.IsCurrentlyPlaying(headache)).Except(hurt).ToArray());
        }
        // The worker at distance 3 is hurt before the one at 12, and the one on the upper storey
        // not at all.
        Assert.Equal([workers[1], workers[0]], hurt);
    }

    private Unit Spawn(string template, float x, float y = 0)
    {
        var unit = Figures.Spawn(x, y, template).RequireComponent<Unit>();
        _stage.Frame();
        return unit;
    }
}
