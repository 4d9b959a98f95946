/*
 * Checks small enemy components one at a time on a bare floor, without a tower run. The test
 * framework creates a new instance for each test, so the constructor builds a fresh stage with one
 * clerk at x 0, and Dispose ends it. Each test adds a component to the clerk or the scene, sets
 * its private fields through Author, and advances the stage.
 */
namespace CornerOffice.Tests.Enemies;

public sealed class SmallBehaviourTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Unit _clerk;

    public SmallBehaviourTests()
    {
        Figures.LayFloor();
        new GameObject("Units").AddComponent<UnitManager>();
        _clerk = Figures.Spawn(0, template: "clerk").RequireComponent<Unit>();
        _stage.Frame();
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void TheAIIsEnabledWhenAHeroComesInRange()
    {
        _clerk.AI!.Enabled = false;
        var watch = _clerk.GameObject.AddComponent<EnableAIWhenHeroInSight>();
        watch.Author("_useSight", false);
        // Sight is off, so distance alone decides: the hero at 9 is outside the range of 5, and at
        // 4 inside it.
        watch.Author("_range", 5f);
        var hero = Figures.Spawn(9).RequireComponent<Unit>();
        Assert.False(_stage.RunUntil(() => _clerk.AI.Enabled, 1));

        TowerRun.Put(hero.Movement, new(4, 0, 0));
        _stage.WaitFor(() => _clerk.AI.Enabled, 0.4f);
        Assert.Equal(hero, _clerk.AI.TargetUnit);
    }

    [Fact]
    public void ANewcomerTurnsAggressiveAfterItsDelay()
    {
        _clerk.GameObject.AddComponent<BecomeAgressiveAfterDelay>().Author("_delay", 0.5f);
        Assert.False(_stage.RunUntil(() => _clerk.AI!.IsAgressive, 0.4f));
        _stage.WaitFor(() => _clerk.AI!.IsAgressive, 0.2f);
    }

    [Fact]
    public void StaffWhoPassTheTriggerRunLeftForGood()
    {
        var trigger = Figures.Build(new(2, 1, 0), Vector3.One, LayerNumbers.Collectible);
        trigger.AddComponent<TriggerEnemyToRunLeft>().Author("_collider", trigger.RequireComponent<BoxCollider>());
        // The trigger is at x 2, so the clerk has to keep running long after leaving it.
        _stage.WaitFor(() => _clerk.X < -8, 3);
    }

    /// <summary>The enemy carries 24 bills, and drops half of them with half of its health.</summary>
    [Fact]
    public void AnEnemyLosesCashWithItsHealthAndNeverGetsItBack()
    {
        var purse = _clerk.GameObject.AddComponent<DropMoneyWithHealth>();
        _clerk.Health.TakeDamage(new(null, _clerk.Health.MaxHealth / 2, DamageType.Melee, null));
        _stage.Frame();
        _clerk.Health.ReceiveHealing(100, showDamageNumber: false);
        _stage.Frame();
        // Half of 24 is 12. Healing must neither lower this count nor raise it.
        Assert.Equal(12, purse.DollarsHanded);
    }

    /// <summary>The enemy plays the move three times, at least 2 seconds apart. Then the component switches itself off.</summary>
    [Fact]
    public void AnEnemyTooFarAsidePlaysItsMoveThreeTimesWithPauses()
    {
        var move = Assets.Find<CharacterMovementState>("Flail")!;
        var save = _clerk.GameObject.AddComponent<SaveFromOutOfScreen>();
        save.Author("_saveState", move);
        save.Author("_maxX", 2f);
        Assert.False(_stage.RunUntil(() => _clerk.Movement.IsCurrentlyPlaying(move), 0.5f));

        TowerRun.Put(_clerk.Movement, new(-12, 0, 0));
        _stage.WaitFor(() => _clerk.Movement.IsCurrentlyPlaying(move), 0.1f);
        // With pauses of 2 s, the third move starts after 4 s at the earliest, so the component
        // must still be on at 3.8 s.
        Assert.False(_stage.RunUntil(() => !save.Enabled, 3.8f));
        _stage.WaitFor(() => !save.Enabled, 2);
    }
}
