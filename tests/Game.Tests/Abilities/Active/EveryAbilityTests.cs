/*
 * Plays each ability of the facility and its upgrade against dummies and checks both that it acts
 * and that nothing of it stays behind. The table _effects is the centre: its keys supply the test
 * cases, and its functions tell Act when an ability has worked. Act sends the dummies, gives the
 * ability and runs the game until that function returns true. ExpectNoLeftovers then waits for the
 * effects to end, which ClearRoom also relies on between an ability and its upgrade. An upgrade is
 * found by name, as the base name followed by II.
 */
using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

public sealed class EveryAbilityTests : AbilityTest
{
    /// <summary>
    /// Upper limit, in seconds of game time, for how long ExpectNoLeftovers waits. An ability whose
    /// effects last longer than this fails its test.
    /// </summary>
    private const float LongestEffectSeconds = 16;

    /// <summary>
    /// For each ability, a function that returns whether the ability has acted on four dummies. Its second argument is whether the
    /// ability is upgraded.
    /// </summary>
    private static readonly Dictionary<string, Func<Unit[], bool, bool>> _effects = new()
    {
        ["Pushback"] = static (all, isUpgrade) => Hurt(all) >= (isUpgrade ? 3 : 1) && DistanceToHero(all[0]) > 3.5f,
        ["Table Flip"] = static (all, isUpgrade) => Hurt(all) >= (isUpgrade ? 4 : 3) && all[0].Position.Y > 1.5f,
        ["Black Budget"] = static (all, _) => Count<BlackHoleSuction>() == 1 && !all[3].Movement.Torso.UseGravity && Hurt(all) > 0,
        ["Poaching"] = static (all, isUpgrade) => all[3].Faction == FactionType.Neutral
            && all.Count(unit => unit.Faction == FactionType.Neutral)
                == ((ActivePassiveCauseMindControl)Ability(isUpgrade ? "Poaching II" : "Poaching")).mindControlCount,
        ["Elevator Pitch"] = static (all, isUpgrade) => all.Count(unit => unit.Position.Y > 1.6f && Lost(unit) > 0) == (isUpgrade ? 4 : 2),
        ["Plausible Denial"] = static (all, isUpgrade) => Lost(HeroUnit) == 0 && !PassiveManager.Current.CanIgnoreHit
            && all.Count(unit => unit.Movement.IsElectrocuted()) == (isUpgrade ? 3 : 0),
        ["Centralise"] = static (all, _) => all.All(unit => unit.Movement.IsStunned) && DistanceToHero(all[3]) < 1.8f,
        ["Cold Call"] = static (all, isUpgrade) => all.Sum(Lost) >= (isUpgrade ? 6 : 4),
        ["Circular Logic"] = static (all, _) => Count<RotateAroundUnit>() >= 2 && Hurt(all) >= 2,
        ["Personal Assistant"] = static (all, isUpgrade) => Hurt(all) > 0 && (!isUpgrade || Count<ProjectileAimAtEnemy>() == 2),
        ["Small Print"] = static (all, _) => Hurt(all) >= 2,
        ["On Hold"] = static (all, isUpgrade) => all.Count(unit => unit.Position.Y > 1.6f && Lost(unit) > 0) >= (isUpgrade ? 4 : 3),
        ["Top-Down"] = static (all, isUpgrade) => Hurt(all) >= (isUpgrade ? 4 : 2) && Lost(all[3]) > 0,
        ["Spike In Demand"] = static (all, isUpgrade) => Count<SpikeImpaler>() == (isUpgrade ? 8 : 4) && Hurt(all) == (isUpgrade ? 2 : 1),
        ["Crop Dusting"] = static (all, _) => Count<EnemyMovementTrigger>() >= 2 && Hurt(all) > 0,
        ["Hot Lead"] = static (all, _) => Count<DamageZone>() >= 6 && Lost(all[3]) > 0,
        ["Clean Desk"] = static (all, _) => Scenes.FindAll<IsDebris>().Any(debris => debris.IsFloating) && Hurt(all) > 0,
        ["Restructuring"] = static (_, _) => Crates.Count() == 3,
        ["Death Stare"] = static (all, _) => all.Sum(Lost) >= 3,
        ["Laser Focus"] = static (all, isUpgrade) => Count<LaserLine>() == 2 && all.Sum(Lost) >= (isUpgrade ? 6 : 3),
        ["Knock-On Effect"] = static (all, _) => all.Count(unit => unit.Movement.Torso.Velocity.WithY(0).Magnitude > 10) >= 3,
        ["Transfer"] = static (all, _) => all[0].Movement.IsFalling() && Scenes.FindObject("ForcePush") != null,
        ["Bad News"] = static (all, _) => all.All(unit => unit.Movement.IsCurrentlyPlaying(unit.Movement.vomitState)),
        ["Non-Compete"] = static (all, isUpgrade) => Lost(all[0]) == (isUpgrade ? 15 : 2),
        ["Wellness Plan"] = static (_, isUpgrade) =>
            HeroUnit.Health.CurrentHealth == (isUpgrade ? 16 : 13) && ActivePassiveManager.AreFartsStinky(HeroUnit) == isUpgrade,
    };

    /// <summary>
    /// Abilities that fail in an empty room, because they need a target. The game keeps trying them until an enemy comes.
    /// </summary>
    private static readonly string[] _needingTarget =
        ["Pushback", "Poaching", "Elevator Pitch", "Top-Down", "Spike In Demand", "Hot Lead"];

    public static TheoryData<string> Offered => [.. _effects.Keys];
    /// <summary>
    /// Holds both forms of each name, whereas Offered holds base names only, because the test that
    /// uses Offered plays the upgrade itself.
    /// </summary>
    public static TheoryData<string> NeedingTarget => [.. WithUpgrades(_needingTarget)];

    /// <summary>
    /// Keeps _effects in step with the game's data. An ability that is added to the facility,
    /// removed or renamed fails here until the table has a matching key.
    /// </summary>
    [Fact]
    public void EveryAbilityThatTheFacilityOffersIsTested() =>
        Assert.Equal(_effects.Keys.Order(), LevelInfo.RoroduzadFacility.alwaysUnlockedActivePassives.Select(card => card.Name).Order());

    [Theory]
    [MemberData(nameof(Offered))]
    public void AnAbilityAndItsUpgradeActAndTheirEffectsEndAfterTheHeroDies(string name)
    {
        Enter();
        Act(name, isUpgrade: false);
        ClearRoom();
        var dummies = Act(name, isUpgrade: true);
        // A slot holds an instance whose prefab is the asset it was made from. No slot may still
        // point to the base ability, so the upgrade must have replaced it and not joined it.
        Assert.DoesNotContain(Slots, slot => slot.ActivePassive!.prefab == Ability(name));

        KillHero();
        ExpectNoLeftovers(dummies);
    }

    [Fact]
    public void OnlyAbilitiesThatNeedATargetFailInAnEmptyRoom()
    {
        Enter();
        // The filter has side effects, as it gives the hero each ability and performs it. It runs
        // only when ToList is called below, one name after another on the same hero. Abilities
        // that don't act on a cooldown count as not failed. The six names in _needingTarget make
        // twelve expected failures, since upgrades must fail as well.
        var failed = WithUpgrades(_effects.Keys).Where(static name =>
        {
            if (Give(name).ActivePassive is not ActivePassiveActOnCooldown ability) return false;
            ability.StartNewCooldown();
            return !ability.PerformPassiveAction(HeroUnit);
        });
        Assert.Equal(WithUpgrades(_needingTarget).Order(), failed.ToList().Order());
    }

    [Theory]
    [MemberData(nameof(NeedingTarget))]
    public void AnAbilityWithoutATargetActsWhenTheFirstEnemyComes(string name)
    {
        Enter();
        var slot = Give(name);
        // Leaves time for a first try in the empty room. With this 0.5 s and the 1.5 s that Expect
        // allows, 0.5 to 2 s of the cooldown should be gone at the end, which the range 0.45 to
        // 2.1 covers with a small margin. A cooldown that began only when the enemy came could
        // show almost nothing elapsed.
        Stage.Run(0.5f);
        var dummy = SendDummy(2, 0);
        Expect("the ability acts", 1.5f, () => Lost(dummy) > 0 || dummy.Faction == FactionType.Neutral || dummy.Position.Y > 1.6f);

        // The cooldown began with the first try, before the enemy came.
        Assert.InRange(slot.CoolDown - slot.CurrentCoolDownTime, 0.45f, 2.1f);
    }

    /// <summary>Plays for 12 seconds, or for as many as the environment variable ALL_ABILITIES_SECONDS says.</summary>
    [Fact]
    public void AHeroWithEveryAbilityFightsOnAndLeavesNothingBehind()
    {
        var seconds = float.TryParse(Environment.GetEnvironmentVariable("ALL_ABILITIES_SECONDS"), out var wanted) ? wanted : 12;
        Enter("Testing Archetype Roroduzad");
        Assert.Equal(_effects.Keys.Order(), Slots.Select(slot => slot.ActivePassive!.Name).Order());
        foreach (var passive in (string[])["Vision", "Targeted Ads", "Retargeting", "Right Back At You"]) Gain(passive);

        // Without the victory screen, no promotion menu opens and interrupts the fight.
        EngineObject.Destroy(VictoryScreen.Instance);
        // Makes all abilities due at once, so that even those with long cooldowns act early in the
        // fight.
        foreach (var slot in Slots) slot.CurrentCoolDownTime = 0;

        var sent = 0;
        var maxObjects = 0;
        for (var second = 0; second < seconds; second++)
        {
            // Halfway through, at second 6 of 12, the hero gets the upgrade of every ability, so
            // both forms are played in one fight.
            if (second == (int)seconds / 2) _effects.Keys.ToList().ForEach(name => Give($"{name} II"));
            MakeSturdy(HeroUnit);
            // Tops the enemies up to six, but within a budget of six more each second: at most 6
            // sent in the first turn and 12 by the end of the second. The counter is also the
            // angle in radians, which spreads the trainees over an ellipse around the origin. The
            // first, at angle 1, comes from about x 3.8 and z 3.4.
            while (UnitManager.Instance.GetAllEnemies(includeDead: false).Count < 6 && sent++ < 6 * (second + 1))
                Send(7 * MathF.Cos(sent), 4 * MathF.Sin(sent));
            // The keys change in a cycle of four seconds, each undoing the run of two seconds
            // before, so the hero stays near the middle.
            var key = ((Key[])[Key.D, Key.W, Key.A, Key.S])[second % 4];
            Stage.Hands.Hold(key);
            Stage.Run(0.5f);
            Stage.Hands.Release(key);
            Stage.Run(0.5f);
            maxObjects = Math.Max(maxObjects, Count<Rigidbody>());
        }
        Console.WriteLine($"{seconds} s with all abilities: {sent} trainees sent, at most {maxObjects} bodies");
        // Trainees are sent only while fewer than six enemies are alive. In 12 s, a count above 12
        // therefore means that many fell and were replaced.
        Assert.True(sent > seconds, $"Only {sent} trainees were needed in {seconds} s, so too few were beaten");
        // Catches a hero who has dropped through the floor or been thrown up by the effects.
        Assert.InRange(HeroUnit.Position.Y, 0, 3);

        KillHero();
        ExpectNoLeftovers([]);
    }

    private static IEnumerable<string> WithUpgrades(IEnumerable<string> names) =>
        names.SelectMany(static name => (string[])[name, $"{name} II"]);

    /// <summary>
    /// Counts the units that have lost health, not the health lost: two dummies that lose 5 each
    /// give 2, where a sum of Lost gives 10.
    /// </summary>
    private static int Hurt(Unit[] units) => units.Count(unit => Lost(unit) > 0);

    /// <summary>
    /// Takes a fresh look at the scene with each call, so callers must call it again after running
    /// the game. Effects without a class of their own to look for are matched by the name of their
    /// Transform. A dummy whose gravity is still off counts too, because an effect that ended must
    /// give it back.
    /// </summary>
    private static IEnumerable<string> FindLeftovers(Unit[] dummies) =>
        Scenes.FindAll<Component>()
            .Where(part => part is Projectile or SpikeImpaler or LaserLine or BlackHoleSuction or EnemyMovementTrigger or RotateAroundUnit
                or IsDebris { IsFloating: true } or Transform { Name: "ForcePush" or "Hook" or "death-stare" })
            .Select(part => part.Name)
            .Concat(dummies.Where(unit => unit != null && !unit.Movement.Torso.UseGravity).Select(_ => "a weightless dummy"));

    private void ExpectNoLeftovers(Unit[] dummies)
    {
        // Looks once a second and stops early when nothing is left, so the full 16 s pass only if
        // something remains. The assertion then names what it found.
        for (var second = 0; second < LongestEffectSeconds && FindLeftovers(dummies).Any(); second++) Stage.Run(1);
        Assert.Empty(FindLeftovers(dummies));
    }

    /// <summary>
    /// Both forms share the entry of the base name in _effects, and isUpgrade selects the stricter
    /// numbers there. Returns the dummies so that the caller can check them for leftovers.
    /// </summary>
    private Unit[] Act(string name, bool isUpgrade)
    {
        var dummies = SendClass();
        Stage.Run(0.4f);
        var ability = isUpgrade ? $"{name} II" : name;
        Give(ability);
        Provoke(ability, Stage, dummies[0]);
        if (name == "Restructuring") Slots[0].CurrentCoolDownTime = 0;
        // Expect isn't used here because its text would be put together before the run. This way
        // the message shows the health and positions of the dummies at the end.
        var hasActed = Stage.RunUntil(() => _effects[name](dummies, isUpgrade), 3.5f);
        Assert.True(hasActed, $"{ability}: {string.Join("; ", dummies.Select(unit => $"lost {Lost(unit)} at {unit.Position}"))}");
        // The key is let go whichever ability was played, so that the hero doesn't run on into the
        // next step.
        Stage.Hands.Release(Key.D);
        return dummies;
    }

    private void ClearRoom()
    {
        foreach (var unit in Scenes.FindAll<Unit>().Where(unit => unit != HeroUnit)) EngineObject.Destroy(unit.GameObject);
        // The abilities in the slots must not act while the room empties, or their effects would
        // be taken for leftovers or for the work of the upgrade. A cooldown of 100 s outlasts the
        // 1 s below, the wait of up to 16 s and the next Act.
        foreach (var slot in Slots) slot.CurrentCoolDownTime = 100;
        Stage.Run(1);
        ExpectNoLeftovers([]);
        // Abilities and enemies may have moved or turned the hero. Some checks in _effects measure
        // the distance to the hero, so the upgrade starts from a fixed place and direction.
        TowerRun.Put(HeroUnit.Movement, Vector3.Zero);
        HeroUnit.Movement.ForceFacingDirection(Vector3.Right);
    }
}
