namespace CornerOffice.Tests.Bosses;

/// <summary>The bosses in their own rooms, against a hero who has only the moves of the first day.</summary>
public sealed class BossFightTests
{
    [Theory]
    [InlineData("head-of-lunch")]
    [InlineData("acting-chief")]
    public void AStampedeToTheEndOfTheFloorLeavesTheBossDazedAndAlive(string template)
    {
        using var stage = new Stage();
        TowerRun.Begin(stage.Run);
        var boss = TowerRun.SkipToBoss(stage.Run, template).Movement;
        stage.Run(0.5f);
        boss.AI!.Enabled = false;
        TowerRun.Put(boss, new(8, boss.Floor * FloorHolder.StoreyHeight + 0.4f));
        boss.ForceFacingDirection(1);
        boss.PlayMovementState(Assets.Find<CharacterMovementState>("Stampede"), forceInterrupt: true);

        Assert.True(stage.RunUntil(() => boss.CurrentMovementState?.prefab?.Name is "Stampede Crash" or "Teeter", 3));
        Assert.False(stage.RunUntil(boss.IsIdle, 1.5f));
        Assert.True(stage.RunUntil(boss.IsIdle, 2));
        Assert.Equal(1, boss.Health.NormalizedHealth);
        Assert.Empty(stage.Errors);
    }

    [Theory]
    [InlineData("head-of-lunch", "Big Belly Bump", 2)]
    [InlineData("head-of-lunch", "Stampede", 2)]
    [InlineData("head-of-lunch", "Sit-In", 2)]
    [InlineData("acting-chief", "Handshake", 4)]
    [InlineData("acting-chief", "Big Dressing Down", 3)]
    public void AnAttackHitsAHeroWhoStaysOnceFromEitherSide(string template, string attack, float damage)
    {
        foreach (var facing in (int[])[1, -1])
        {
            using var ring = new Ring();
            var boss = Figures.Spawn(-2.3f * facing, template: template).RequireComponent<CharacterMovement>();
            boss.AI!.Enabled = false;
            ring.Frame();
            boss.ForceFacingDirection(facing);
            ring.Run(0.8f);
            boss.PlayMovementState(Assets.Find<CharacterMovementState>(attack), forceInterrupt: true);
            ring.Run(0.7f);
            Assert.Equal(1, ring.Hero.Health.NormalizedHealth);
            ring.Run(1.1f);
            Assert.Equal(damage, ring.Hero.Health.MaxHealth - ring.Hero.Health.CurrentHealth);
        }
    }

    [Theory]
    [InlineData(0, "Brush Off")]
    [InlineData(5, "Shake Off")]
    public void AnIdleBossMakesLightOfBlows(float lift, string gesture)
    {
        using var ring = new Ring();
        var boss = Figures.Spawn(5, template: "acting-chief").RequireComponent<CharacterMovement>();
        boss.AI!.Enabled = false;
        var hasGestured = false;
        for (var blow = 0; blow < 2; blow++)
        {
            ring.Run(0.6f);
            boss.Health.TakeDamage(new(ring.Hero, 1, DamageType.Melee, boss.Head.Position, new(1, lift), null));
            hasGestured |= ring.RunUntil(() => boss.CurrentMovementState?.prefab?.Name == gesture, 0.7f);
        }
        Assert.True(hasGestured);
        Assert.True(ring.RunUntil(() => boss.IsCurrentlyPlaying(boss.idleState), 2));
    }
}
