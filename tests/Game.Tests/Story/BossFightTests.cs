/*
 * Plays whole boss fights with a BossFighter at the hero's controls, once with knowledge of the
 * boss's tells and once without. Fight starts a tower run, skips to the boss and runs the stage
 * until one side is dead or the time is up. Meanwhile it collects the names of the boss's states
 * in _played, which the winning test compares with the phases it expects.
 */
namespace CornerOffice.Tests;

/// <summary>The bosses in their own rooms, against a hero who has only the moves of the first day.</summary>
public sealed class BossFightTests : IDisposable
{
    /// <summary>
    /// Fight does not report a timeout. Both sides are then still alive, and the tests fail on the
    /// side that should be dead.
    /// </summary>
    private const float LongestFightSeconds = 150;

    private readonly Stage _stage = new(seed: int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1"));
    private readonly HashSet<string> _played = [];

    public void Dispose() => _stage.End();

    [Theory]
    [InlineData("head-of-lunch", "Pat Belly", "Big Belly Bump", "Stampede Run", "Lose Temper", "Sit-In Seated")]
    [InlineData("acting-chief", "Check Watch", "Handshake Grip", "Big Dressing Down", "Delegate", "Lose Temper", "Stampede Run")]
    public void WhoKnowsTheTellsSeesEveryPhaseAndWinsWithoutAScratch(string template, params string[] states)
    {
        var (hero, boss) = Fight(template, knowsTells: true);

        Assert.False(boss.IsAlive);
        Assert.Equal(hero.MaxHealth, hero.CurrentHealth);
        // The boss may play other states too; the listed ones must be among them.
        Assert.Superset(states.ToHashSet(), _played);
        _stage.Run(0.1f);
        Assert.Equal(template == "acting-chief", VictoryScreen.IsWon);
    }

    [Theory]
    [InlineData("head-of-lunch")]
    [InlineData("acting-chief")]
    public void WhoOnlyHammersTheButtonLoses(string template)
    {
        var (hero, boss) = Fight(template, knowsTells: false);

        Assert.False(hero.IsAlive);
        // The boss must survive, but with at least 5% of its health gone, which shows that the
        // blows did land.
        Assert.InRange(boss.NormalizedHealth, 0.01f, 0.95f);
    }

    private (Health hero, Health boss) Fight(string template, bool knowsTells)
    {
        TowerRun.Begin(_stage.Run);
        var (boss, hero) = (TowerRun.SkipToBoss(_stage.Run, template), TowerRun.Hero());
        hero.Health.Reset();
        var fighter = hero.GameObject.AddComponent<BossFighter>();
        (fighter.Boss, fighter.KnowsTells) = (boss.Movement, knowsTells);
        var (t0, last, hp) = (Time.Now, "", 10f);
        _stage.RunUntil(() =>
        {
            // The asset's name is noted, because the running instance has a name of its own.
            if (boss.Movement.CurrentMovementState?.prefab is { } state) _played.Add(state.Name);
            var now = boss.Movement.CurrentMovementState?.prefab?.Name ?? ""; if (now != last || hp != hero.Health.CurrentHealth) File.AppendAllText($"/tmp/boss-{template}-{knowsTells}.log", $"{Time.Now - t0:0.0} {now} b{boss.X:0.0}:{boss.Health.CurrentHealth:0} h{hero.Position.X:0.0},{hero.Position.Y % 4:0.0}:{hero.Health.CurrentHealth}{(hp != hero.Health.CurrentHealth ? "!!!" + hero.LastDamagingUnit?.Name : "")}|"); (last, hp) = (now, hero.Health.CurrentHealth);
            return !hero.Health.IsAlive || !boss.Health.IsAlive;
        }, LongestFightSeconds);
        return (hero.Health, boss.Health);
    }
}
