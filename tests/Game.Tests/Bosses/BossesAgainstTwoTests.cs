namespace CornerOffice.Tests.Bosses;

/// <summary>What a boss makes of more than one hero.</summary>
public sealed class BossesAgainstTwoTests
{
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

    /// <summary>Heroes share the health of one: two have 5, three 3, and four 2.</summary>
    [Theory]
    [InlineData(2, "senior-partner", "Final Invoice", 2.3f)]
    [InlineData(2, "head-of-security", "Pat Down", 2.6f)]
    [InlineData(2, "legacy-hire", "Restore From Tape", 5)]
    [InlineData(2, "interim-chief", "Reorganise Everything", 5)]
    [InlineData(2, "outgoing-chief", "Golden Handshake", 5)]
    [InlineData(2, "the-plant", "Handshake", 2.3f)]
    [InlineData(2, "the-plant", "Brainstorm", 5)]
    [InlineData(3, "acting-chief", "Handshake", 2.3f)]
    [InlineData(3, "legacy-hire", "Feedback", 2.4f)]
    [InlineData(3, "outgoing-chief", "Exit Strategy", 5)]
    [InlineData(4, "head-of-lunch", "Sit-In", 2.3f)]
    [InlineData(4, "senior-partner", "Final Invoice", 2.3f)]
    [InlineData(4, "night-shift", "Who Goes There", 6)]
    [InlineData(4, "the-plant", "Take Root", 6)]
    public void NoAttackFellsAHeroFromFullHealth(int players, string template, string attack, float distance)
    {
        using var ring = new Ring(others: players - 1);
        ring.Hero.Health.SetMaxHealth(10 / players);
        ring.Hero.Health.Reset();
        BossFightTests.Attack(ring, template, attack, distance, facing: 1);
        Assert.True(ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 5));
        ring.Run(3);
        Assert.True(ring.Hero.Health.IsAlive);
    }
}
