namespace CornerOffice.Tests.Bosses;

/// <summary>One fight in a boss's own room, and how it ended. Healths are shares of the whole.</summary>
internal sealed record BossFight(float HeroHealth, float BossHealth, float Seconds, HashSet<string> Played, bool IsRunWon, string Hits)
{
    private const float LongestSeconds = 170;

    /// <summary>What a hero has picked up on the way to ever later bosses.</summary>
    private static readonly string[] _passives = ["Firm Handshake", "Legwork", "Dental Plan", "Hard-Headed"];

    /// <summary>One who knows the tells gives up at the first scratch.</summary>
    public static BossFight Play(string template, int passives, bool knowsTells, int seed)
    {
        using var stage = new Stage(seed);
        var boss = TowerRun.BeginAtBoss(stage.Run, template);
        var (hero, start) = (TowerRun.Hero().Unit, Time.Now);

        // Those upstairs would only cost time.
        foreach (var floor in TowerRun.Floors.Where(floor => floor != null && floor.Bottom > boss.Position.Y))
            floor.GameObject.SetActive(false);
        var player = PlayerManager.Main!;
        foreach (var passive in _passives[..passives]) player.Abilities.AddPassive(Assets.Find<PassiveData>(passive)!, player);
        hero.Health.Reset();
        var fighter = hero.GameObject.AddComponent<BossFighter>();
        (fighter.Boss, fighter.KnowsTells) = (boss, knowsTells);

        var (played, hits, health) = (new HashSet<string>(), "", hero.Health.CurrentHealth);
        stage.RunUntil(() =>
        {
            var state = boss.Movement.CurrentMovementState?.prefab?.Name ?? "";
            played.Add(state);
            if (hero.Health.CurrentHealth < health)
                hits += $"{state} {boss.Movement.CurrentMovementStateTimer:0.0} s, at {hero.X:0.0} from {boss.X:0.0}; ";
            health = hero.Health.CurrentHealth;

            // Its menu would stop the fight.
            if (ExperienceUI.Instance.AnyPromotionDoorsActive) ExperienceUI.Instance.CloseActivePromotionDoors();

            // The fighter looks only at the boss; those whom the boss calls fall as they arrive.
            foreach (var called in UnitManager.Instance.GetAllEnemiesOnFloor(hero, includeDead: false).FindAll(unit => !unit.IsBoss))
            {
                played.Add(called.Name);
                EngineObject.Destroy(called.GameObject);
            }
            return !hero.Health.IsAlive || !boss.Health.IsAlive || (knowsTells && hits.Length > 0);
        }, LongestSeconds);
        stage.Run(0.1f);
        Assert.Empty(stage.Errors);
        return new(hero.Health.NormalizedHealth, boss.Health.NormalizedHealth, Time.Now - start, played, VictoryScreen.IsWon, hits);
    }

    public override string ToString() => $"hero {HeroHealth:0.00}, boss {BossHealth:0.00} after {Seconds:0} s. {Hits}";
}
