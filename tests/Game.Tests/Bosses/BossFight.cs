namespace CornerOffice.Tests.Bosses;

/// <summary>
/// The result of a fight in a boss's own room. Health is a share of the maximum, from 0 to 1. <c>Played</c> contains the names of the
/// boss's movement states, and of the enemies whom the boss called.
/// </summary>
internal sealed record BossFight(float HeroHealth, float BossHealth, float Seconds, HashSet<string> Played, bool IsRunWon, string Hits)
{
    private const float LongestSeconds = 170;

    /// <summary>The passives that a hero has gained before later bosses.</summary>
    private static readonly string[] _passives = ["Firm Handshake", "Legwork", "Dental Plan", "Hard-Headed"];

    /// <summary>
    /// Plays a fight, and returns its result. If <paramref name="knowsTells"/> is true, the hero evades attacks that the boss announces,
    /// and the fight ends when the hero is hit for the first time.
    /// </summary>
    public static BossFight Play(string template, int passives, bool knowsTells, int seed)
    {
        using var stage = new Stage(seed);
        var boss = TowerRun.BeginAtBoss(stage.Run, template);
        var hero = TowerRun.Hero().Unit;
        var start = Time.Now;

        // Enemies on higher floors would only slow the test down.
        foreach (var floor in TowerRun.Floors.Where(floor => floor != null && floor.Bottom > boss.Position.Y))
            floor.GameObject.SetActive(false);
        var player = PlayerManager.Main!;
        foreach (var passive in _passives[..passives]) player.Abilities.AddPassive(Assets.Find<PassiveData>(passive)!, player);
        hero.Health.Reset();
        var fighter = hero.GameObject.AddComponent<BossFighter>();
        fighter.Boss = boss;
        fighter.KnowsTells = knowsTells;

        var played = new HashSet<string>();
        var hits = "";
        var health = hero.Health.CurrentHealth;
        stage.RunUntil(() =>
        {
            var state = boss.Movement.CurrentMovementState?.prefab?.Name ?? "";
            played.Add(state);
            if (hero.Health.CurrentHealth < health)
                hits += $"{state} {boss.Movement.CurrentMovementStateTimer:0.0} s, at {hero.X:0.0} from {boss.X:0.0}; ";
            health = hero.Health.CurrentHealth;

            // The promotion menu behind the door would interrupt the fight.
            if (ExperienceUI.Instance.AnyPromotionDoorsActive) ExperienceUI.Instance.CloseActivePromotionDoors();

            // The fighter only looks at the boss, so enemies whom the boss calls are killed as they arrive.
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
