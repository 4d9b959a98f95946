namespace CornerOffice.Tests.Enemies;

/// <summary>The guide's example of staff who decide in a new way.</summary>
public sealed class LadderInspectorTests
{
    [Fact]
    public void TheGuidesInspectorAttacksOnlyAHeroOnALadder()
    {
        using var ring = new Ring();
        EngineObject.Instantiate(Assets.Find<GameObject>("climbing-course")!);
        using var content = TestContent.OfTheGameAlone(GuideTests.Examples);
        var inspector = Figures.Spawn(-7, 0, "ladder-inspector").RequireComponent<Unit>();
        bool IsStapling() => inspector.Movement.CurrentMovementState?.prefab?.Name == "Shoot Stapler";

        Assert.False(ring.RunUntil(IsStapling, 3));
        TowerRun.Put(ring.Hero.Movement, new(-11, 0));
        Assert.False(ring.RunUntil(IsStapling, 1));
        ring.Hands.Hold(Key.W);
        ring.Run(0.45f);
        ring.Hands.Release(Key.W);
        Assert.True(ring.RunUntil(IsStapling, 1));
    }
}

/// <summary>Stays where it is, and attacks a hero only while that hero climbs a ladder.</summary>
public sealed class EnemyLadderWatchAIState : EnemyAIState
{
    public override void UpdateState(EnemyAI ai)
    {
        RunLookingForEnemies(ai);
        if (ai.TargetUnit is { } target && target.Movement.IsClimbingLadder() && ai.IsTargetInAttackRange()) ai.TransitionToAttackState();
    }
}
