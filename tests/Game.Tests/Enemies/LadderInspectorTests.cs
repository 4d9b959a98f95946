namespace CornerOffice.Tests.Enemies;

/// <summary>Tests an example of docs/adding.md: staff with an AI state of their own.</summary>
public sealed class LadderInspectorTests
{
    [Fact]
    public void TheLadderInspectorHurtsOnlyHeroesOnALadder()
    {
        using var ring = new Ring();
        EngineObject.Instantiate(Assets.Find<GameObject>("climbing-course")!);
        using var content = TestContent.OfTheGameAlone(GuideTests.Examples);
        Figures.Spawn(-7, 0, "ladder-inspector");
        Figures.Spawn(-5);               // another hero, who is nearer to the inspector than the ladder
        TowerRun.Put(ring.Hero.Movement, new(-11, 0));
        bool IsHurt() => ring.Hero.Health.NormalizedHealth < 1;

        Assert.False(ring.RunUntil(IsHurt, 4));
        ring.Hands.Hold(Key.W);
        ring.Run(0.3f);
        ring.Hands.Release(Key.W);
        ring.WaitFor(IsHurt, 3);
    }

    /// <summary>A state in which the character stays where it is, and attacks only heroes on a ladder.</summary>
    public sealed class EnemyLadderWatchAIState : EnemyAIState
    {
        public override void UpdateState(EnemyAI ai)
        {
            RunLookingForEnemies(ai);
            if (ai.TargetUnit is { } target && target.Movement.IsClimbingLadder() && ai.IsTargetInAttackRange())
                ai.TransitionToAttackState();
        }

        /// <summary>Chooses the nearest hero on a ladder. Heroes on the floor are ignored, even if they are nearer.</summary>
        public override void LookForEnemy(EnemyAI ai)
        {
            var climbers = UnitManager.Instance.LivingHeroes.Where(static hero => hero.Movement.IsClimbingLadder());
            if (climbers.MinBy(hero => Vector3.Distance(hero.Position, ai.Unit.Position)) is { } nearest) ai.AssignEnemyTarget(nearest);
        }
    }
}
