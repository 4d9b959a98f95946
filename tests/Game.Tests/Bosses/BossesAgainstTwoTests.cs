namespace CornerOffice.Tests.Bosses;

/// <summary>What a boss makes of a second hero.</summary>
public sealed class BossesAgainstTwoTests
{
    private const float HeroHealth = 5;

    public static TheoryData<string> AllBosses => BossFightTests.AllBosses;

    [Theory, MemberData(nameof(AllBosses))]
    public void ABossTurnsToWhoeverIsNearerAndFromTheFallenToTheLiving(string template)
    {
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, template, players: 2);
        var floorY = boss.Floor * FloorHolder.StoreyHeight;
        CharacterMovement[] heroes = [TowerRun.Hero(0), TowerRun.Hero(1)];
        foreach (var hero in heroes) hero.Health.SetInvulnerable(60);

        Assert.True(FightsTheNearer(heroes[0], heroes[1]));
        Assert.True(FightsTheNearer(heroes[1], heroes[0]));
        TowerRun.Fell(heroes[1].Unit);
        Assert.True(stage.RunUntil(() => boss.AI!.TargetUnit == heroes[0].Unit, 8));
        Assert.Empty(stage.Errors);

        bool FightsTheNearer(CharacterMovement near, CharacterMovement far) => stage.RunUntil(() =>
        {
            // Blows would throw them about.
            TowerRun.Put(near, new(boss.X + 2 * Side(), floorY));
            TowerRun.Put(far, new(boss.X - 7 * Side(), floorY));
            return boss.AI!.TargetUnit == near.Unit;
        }, 10);

        int Side() => boss.X < 0 ? -1 : 1;
    }

    /// <summary>Two heroes share the health of one.</summary>
    [Theory]
    [InlineData("senior-partner", "Final Invoice", 2.3f)]
    [InlineData("head-of-security", "Pat Down", 2.6f)]
    [InlineData("legacy-hire", "Restore From Tape", 5)]
    [InlineData("interim-chief", "Reorganise Everything", 5)]
    [InlineData("outgoing-chief", "Golden Handshake", 5)]
    [InlineData("the-plant", "Handshake", 2.3f)]
    [InlineData("the-plant", "Brainstorm", 5)]
    public void NoAttackFellsOneOfTwoFromFullHealth(string template, string attack, float distance)
    {
        using var ring = new Ring();
        ring.Hero.Health.SetMaxHealth(HeroHealth);
        ring.Hero.Health.Reset();
        BossFightTests.Attack(ring, template, attack, distance, facing: 1);
        Assert.True(ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 5));
        ring.Run(3);
        Assert.True(ring.Hero.Health.IsAlive);
    }
}
