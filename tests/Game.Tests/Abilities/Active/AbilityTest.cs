using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

/// <summary>The base of tests in the <see cref="AbilityRoom"/>. In these tests, the level goes on when the hero dies.</summary>
public abstract class AbilityTest : IDisposable
{
    protected AbilityTest() => LevelInfo.RoroduzadFacility.playerDeathDoesntEndGame = true;

    protected Stage Stage { get; } = new();

    public void Dispose()
    {
        LevelInfo.RoroduzadFacility.playerDeathDoesntEndGame = false;
        Stage.End();
        GC.SuppressFinalize(this);
    }

    protected static int Count<T>() where T : class => Scenes.FindAll<T>().Length;
    protected static float Lost(Unit unit) => unit.Health.MaxHealth - unit.Health.CurrentHealth;
    protected static float DistanceToHero(Unit unit) => MathUtils.DistanceXZ(unit.Position, HeroUnit.Position);
    protected static void Kill(Unit unit) => unit.Health.TakeDamage(new(owner: null, 10_000, DamageType.OutOfBounds, data: null));

    protected void Enter(string career = "First Day", int players = 1) => Begin(Stage.Run, career, players);

    /// <summary>Runs the game until a condition is true. If that takes too long, the test fails and says what it waited for.</summary>
    protected void Expect(string what, float seconds, Func<bool> condition) =>
        Assert.True(Stage.RunUntil(condition, seconds), $"Not within {seconds} s: {what}");

    /// <summary>Kills a hero. The hero gets no overtime, in which heroes can fight on for a while after a deadly hit.</summary>
    protected void KillHero(Unit? hero = null)
    {
        hero ??= HeroUnit;
        Expect("the hero dies", 10, () =>
        {
            if (hero.Health.IsAlive) Kill(hero);
            return !hero.Health.IsAlive;
        });
    }

    /// <summary>Gives the hero an ability that does nothing but record when it is tried.</summary>
    protected static Probe GiveProbe(float cooldown, bool succeeds = true, bool keepsTrying = true)
    {
        var asset = DataAsset.Create<Probe>("Probe");
        asset.coolDownTime = cooldown;
        asset.succeeds = succeeds;
        asset.ifFailedKeepTryingToTrigger = keepsTrying;
        ActivePassiveManager.AddActivePassiveToMoveList(asset, Main);
        return (Probe)Slots[^1].ActivePassive!;
    }

    public sealed class Probe : ActivePassiveActOnCooldown
    {
        public bool succeeds;

        public List<float> Tries { get; } = [];

        public override bool PerformPassiveAction(Unit unit)
        {
            Tries.Add(Time.Now);
            return succeeds;
        }
    }
}
