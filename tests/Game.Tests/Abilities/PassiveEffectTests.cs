/*
 * A table pairs each effect with a function that plays a scene and returns one number, and with
 * the numbers expected without and with the passive. The theories take their cases from its keys
 * and pass the entry to Measure, which builds a new ring and passive manager, gives the passive to
 * the hero and calls the function. Yes-or-no results are returned as 1 or 0, and chances as shares
 * of many tries. The entries are replayed with a second player and on another storey. The separate
 * facts test how protections and players affect each other.
 */
namespace CornerOffice.Tests.Abilities;

/// <summary>
/// Tests the passives of the tower that need only a short fight. The same scene is played without the passive and with it, and the
/// results are compared.
/// </summary>
public sealed class PassiveEffectTests
{
    /// <summary>
    /// The health of workers who must survive the blows of a scene. Damage is read as the
    /// difference from this number.
    /// </summary>
    private const float Sturdy = 50;

    /// <summary>
    /// The default tolerance suits exact results. Entries that depend on chance, timing or movement
    /// set a wider one.
    /// </summary>
    private sealed record Effect(Func<Ring, float> Play, float Without, float With, float Tolerance = 0.01f);

    /// <summary>
    /// For each passive, how its effect is measured, the result without the passive, and the result with it. If a passive has several
    /// effects, the others are listed under its name and a colon.
    /// </summary>
    private static readonly Dictionary<string, Effect> _effects = new()
    {
        ["Dental Plan"] = new(static ring => ring.Hero.Health.CurrentHealth, 10, 14),
        ["Broad Skill Set"] = new(static ring => ring.Hero.Health.CurrentHealth, 10, 15),
        ["Firm Handshake"] = new(static ring => ExtraDamageOf(ring, "Punch"), 0, 1),
        ["Legwork"] = new(static ring => ExtraDamageOf(ring, "Kick"), 0, 1),
        ["Hard-Headed"] = new(static ring => ExtraDamageOf(ring, "Head Butt"), 0, 2),
        ["Commission"] = new(static ring => HealingWhile(ring, () => Hit(ring.Send(5), 99, ring.Hero)), 0, 0.25f),
        ["Commission: falls"] = new(HealingForAFall, 0, 0.25f),
        ["Commission: fragile heads"] = new(HealingForAFragileHead, 0, 0.25f),
        ["Probation"] = new(static ring => Hit(ring.Hero, 1) + NextAttack(ring), 2, 1),
        ["Probation: shoves"] = new(static ring => Hit(ring.Hero, 0) + NextAttack(ring), 1, 0),
        ["Thick Skin"] = new(static ring => Hit(ring.Hero, 2) + NextAttack(ring), 3, 2),
        ["Big Head"] = new(static ring => Hit(ring.Hero, 2, part: ring.Hero.Movement.Head) + NextAttack(ring), 3, 2),
        ["Big Head: staples"] = new(static ring => Hit(ring.Hero, 0.5f, part: ring.Hero.Movement.Head), 0.5f, 0),
        ["Look Busy"] = new(LossToThreeBlows, 6, 0),
        ["Look Busy: fists"] = new(IsHurtByColleagues, 1, 0),
        ["Unshakeable"] = new(Interruptions, 1, 0),
        ["Sore Point"] = new(SecondsStunnedByLowBlow, 1.6f, 3.6f, Tolerance: 0.3f),
        ["Sore Point: heals"] = new(static ring => HealingWhile(ring, () => SecondsStunnedByLowBlow(ring)), 0, 0.5f),
        ["In The Flow"] = new(HealingInCombo, 0, 0.3f),
        ["In The Flow: levels"] = new(ComboLevelAfterEightHits, 0, 1),
        ["In The Flow: forgives"] = new(MissesThatBreakACombo, 1, 2),
        ["Untied Laces"] = new(StumblesAfterMiss, 0, 1),
        ["Haunted Workplace"] = new(DamageAfterPunchingCorpse, 1, 2),
        ["No Mute Button"] = new(ShovesFromAfar, 0, 1),
        ["Happy Hour"] = new(PanicsAtBrokenCombo, 0, 1),
        ["Team Effort"] = new(ShareOfHitsThatHeal, 0, 0.1f, Tolerance: 0.05f),
        ["My Idea"] = new(ShareOfHitsThatHeal, 0, 0.4f, Tolerance: 0.08f),
        ["Step Counter"] = new(static ring => FallDamage(ring, ring.Hero), 1, 0),
        ["Step Counter: kicks"] = new(static ring => ExtraDamageOf(ring, "Kick"), 0, 1),
        ["Terminal Velocity"] = new(static ring => FallDamage(ring, SturdyWorker(ring, 6)), 3, 5),
        ["Same Shirt"] = new(SecondsHeldByColleague, 0.9f, 0, Tolerance: 0.4f),
        ["Same Shirt: revulsion"] = new(RevulsionsAtGrab, 0, 1),
        ["Same Shirt: teleports"] = new(RevulsionsAtTeleport, 0, 1),
        ["Toxic Culture"] = new(ShareOfCorpsesWithGas, 0, 0.33f, Tolerance: 0.25f),
        ["Burnout"] = new(FiresAfterDismissal, 0, 1),
        ["Gas Leak"] = new(CloudsLitByDismissal, 0, 1),
        ["Static Cling"] = new(ShocksByDoubledPunch, 0, 1),
        ["Networking"] = new(ShockedInARow, 1, 4),
        ["Jitters"] = new(static ring => LossAfterCoffee(ring, shove: false), 2, 0),
        ["Jitters: shoves"] = new(static ring => LossAfterCoffee(ring, shove: true), 2, 0),
        ["Stockpile"] = new(ExtraRounds, 0, 5),
        ["Petty Cash"] = new(ShareOfKillsThatDropARound, 0, 0.2f, Tolerance: 0.12f),
        ["Petty Cash: rockets"] = new(ShareOfBulletsWithARocket, 0, 0.1f, Tolerance: 0.06f),
        ["Not Up To Code"] = new(SticksToWalls, 0, 1),
        ["Late For A Meeting"] = new(RunningSpeed, 1, 1.25f, Tolerance: 0.1f),
        ["Late For A Meeting: hurt"] = new(RunningSpeedWhenHurt, 1, 1.25f, Tolerance: 0.1f),
    };

    /// <summary>
    /// Passives that need floors or cards. They are tested in <see cref="TowerPassiveTests"/> and <see cref="PresentTests"/>.
    /// </summary>
    private static readonly string[] _playedInTower =
        ["Induction Week", "Second Opinion", "Open House", "Conflict Avoidance", "Lost Property"];

    /// <summary>
    /// Passives that add health. The players divide it among them, so the second player gets less than <see cref="_effects"/> says.
    /// </summary>
    private static readonly string[] _addHealth = ["Dental Plan", "Broad Skill Set"];

    public static TheoryData<string> Passives => [.. _effects.Keys];
    /// <summary>
    /// Leaves out keys that match exactly. If a health passive gets a second entry with a colon,
    /// that key must be added to the excluded names as well.
    /// </summary>
    public static TheoryData<string> UndividedPassives => [.. _effects.Keys.Except(_addHealth)];

    /// <summary>
    /// The storey handed to the ring. Scenes that run here must place things relative to the ring's
    /// ground, since a fixed height would miss the floor.
    /// </summary>
    private const int Cellar = -4;

    [Theory]
    [MemberData(nameof(Passives))]
    public void APassiveHasItsEffect(string passive)
    {
        var effect = _effects[passive];
        // The run without the passive proves that the scene itself does not cause the effect. For
        // the lookup, the part after the colon is cut off: "Step Counter: kicks" gives the passive
        // Step Counter.
        Assert.Equal(effect.Without, Measure(effect, passive: null), effect.Tolerance);
        Assert.Equal(effect.With, Measure(effect, passive.Split(':')[0]), effect.Tolerance);
    }

    [Theory]
    [MemberData(nameof(UndividedPassives))]
    public void APassiveDoesTheSameForTheSecondPlayer(string passive)
    {
        var effect = _effects[passive];
        Assert.Equal(effect.With, Measure(effect, passive.Split(':')[0], others: 1), effect.Tolerance);
    }

    [Theory]
    [MemberData(nameof(Passives))]
    public void APassiveDoesTheSameInTheCellar(string passive)
    {
        var effect = _effects[passive];
        Assert.Equal(effect.With, Measure(effect, passive.Split(':')[0], storey: Cellar), effect.Tolerance);
    }

    [Fact]
    public void EveryPassiveThatTheTowerOffersIsTested()
    {
        using var stage = new Stage();
        var tower = LevelInfo.NormalTower;
        var offered = tower.alwaysUnlockedPassives.Concat(tower.archetypes.SelectMany(static archetype => archetype.unlockPassives));
        // Names are compared with whole keys, so an entry such as "Jitters: shoves" does not count
        // for Jitters. A passive needs an entry under its plain name or a place in the list of
        // those played in the tower.
        Assert.Empty(offered.Select(static passive => passive.Name).Except(_effects.Keys).Except(_playedInTower));
    }

    [Fact]
    public void PlayersWithTheSamePassiveShareASingleIgnoredHit()
    {
        using var ring = new Ring(others: 1);
        // The manager is added by hand because passives have no effect in a ring without one.
        new GameObject("Passives").AddComponent<PassiveManager>();
        foreach (var player in PlayerManager.AllPlayers) Gain("Probation", player);
        var other = PlayerManager.AllPlayers.Single(player => player != ring.Player).VontelHero!.Unit;

        // The first hero's hit uses up the ignored hit for both. The second hero then loses the
        // full point, although that player has the passive too, and the talking head shows whose
        // hit was ignored.
        Assert.Equal(0, Hit(ring.Hero, 1));
        Assert.True(ring.Hero.TalkingHead!.IsTalking);
        Assert.Equal(1, Hit(other, 1));
        Assert.False(other.TalkingHead!.IsTalking);
    }

    [Fact]
    public void ALightHitOnABigHeadEndsNoOtherProtection()
    {
        using var ring = new Ring();
        new GameObject("Passives").AddComponent<PassiveManager>();
        Gain("Big Head", ring.Player);
        // The protection must outlast the blow to the head. The three blows that follow take about
        // 1.4 seconds, well within its 5 seconds.
        ring.Hero.Health.SetInvulnerable(5);
        Hit(ring.Hero, 0.5f, part: ring.Hero.Movement.Head);
        Assert.Equal(0, LossToThreeBlows(ring));
    }

    [Fact]
    public void IdleHeroesWhoAreSafeAndOtherProtectionDoNotEndEachOther()
    {
        using var ring = new Ring();
        new GameObject("Passives").AddComponent<PassiveManager>();
        Gain("Look Busy", ring.Player);
        ring.Run(0.5f);
        // This protection runs out before the first blow, which comes after half a second. Losing
        // nothing shows that its end did not end the protection of the idle hero.
        ring.Hero.Health.SetInvulnerable(0.1f);
        Assert.Equal(0, LossToThreeBlows(ring));

        // Now the hero runs, so only the timed protection is left. Reaching a run takes at most
        // 0.5 seconds and the last blow falls 1.1 seconds later, so it lands within the 2 seconds.
        // One more second after the blows, the protection has ended and a hit costs its full 2
        // points.
        ring.Hero.Health.SetInvulnerable(2);
        ring.Hands.Hold(Key.D);
        ring.WaitFor(ring.Hero.Movement.IsRunning, 0.5f);
        Assert.Equal(0, LossToThreeBlows(ring));
        Assert.Equal(2, After(ring, 1, () => Hit(ring.Hero, 2)));
    }

    [Fact]
    public void ThePassiveForIdleHeroesDoesNotStopFriendlyFire()
    {
        using var ring = new Ring();
        new GameObject("Passives").AddComponent<PassiveManager>();
        Gain("Look Busy", ring.Player);
        ring.Run(0.5f);
        // Turned on after the hero has stood idle, so the passive is already at work. The three
        // blows of 2 points must still cost 6.
        LevelManager.FriendlyFire = true;
        Assert.Equal(6, LossToThreeBlows(ring));
    }

    [Fact]
    public void WithoutAPassiveManagerPassivesHaveNoEffect()
    {
        using var ring = new Ring();
        Gain("Thick Skin", ring.Player);
        Gain("Terminal Velocity", ring.Player);
        // Thick Skin would lower this loss if it worked. The current manager can be read even
        // though none was created, and then reports no extra fall damage.
        Assert.Equal(3, Hit(ring.Hero, 3));
        Assert.Equal(0, PassiveManager.Current.GetExtraFallDamage());
    }

    private static float Measure(Effect effect, string? passive, int others = 0, int storey = 0)
    {
        // Each measurement gets its own ring, so the run without the passive leaves nothing behind
        // for the run with it.
        using var ring = new Ring(others: others, storey: storey);
        new GameObject("Passives").AddComponent<PassiveManager>();
        if (passive is not null) Gain(passive, ring.Player);
        if (others > 0)
        {
            // Several players divide the health of one hero. Here the tested hero gets all of it, so that the results can be compared.
            ring.Hero.Health.SetMaxHealth(OfficeArchitype.TestingArchetype.startingHealth);
            ring.Hero.Health.Reset();
        }
        return effect.Play(ring);
    }

    private static void Gain(string passive, Player player) => player.Abilities.AddPassive(Assets.Find<PassiveData>(passive)!, player);

    /// <summary>Hits a unit, and returns the health that it lost.</summary>
    private static float Hit(Unit victim, float amount, Unit? by = null, Rigidbody? part = null)
    {
        // The result is the change in health, so an ignored hit gives 0, and healing caused by the
        // hit is subtracted from the loss.
        var before = victim.Health.CurrentHealth;
        victim.Health.TakeDamage(new(by, amount, DamageType.Melee, victim.HeadPosition, Vector3.Right, null) { damagedRigidbody = part });
        return before - victim.Health.CurrentHealth;
    }

    /// <summary>
    /// Hits the hero once more, and returns the health that the hero loses. Waits first, because hits soon after each other count as one
    /// attack. The hit has one point of damage, because with several players, only the first point of an attack counts in full.
    /// </summary>
    private static float NextAttack(Ring ring) => After(ring, 2.8f, () => Hit(ring.Hero, 1));

    /// <summary>
    /// Operands are evaluated from left to right, so in a sum of a hit and this call, the hit lands
    /// before the wait. For Thick Skin, the run without the passive gives 2 + 1 = 3.
    /// </summary>
    private static float After(Ring ring, float seconds, Func<float> play)
    {
        ring.Run(seconds);
        return play();
    }

    private static float HealingWhile(Ring ring, Action play)
    {
        // Starting at 5 of 10 leaves room to heal. Healing at full health could not be seen.
        // Damage that the hero takes during the scene makes the result smaller, even negative.
        ring.Hero.Health.SetCurrentHealth(5);
        play();
        return ring.Hero.Health.CurrentHealth - 5;
    }

    private static Unit SturdyWorker(Ring ring, float x)
    {
        var worker = ring.Send(x);
        worker.Health.SetMaxHealth(Sturdy);
        worker.Health.Reset();
        // Gives the worker time to come to rest. Callers with a timed effect must allow for these
        // 0.6 seconds.
        ring.Run(0.6f);
        return worker;
    }

    private static float ExtraDamageOf(Ring ring, string moveName)
    {
        var move = Assets.Find<CharacterMovementState>(moveName)!;
        var worker = SturdyWorker(ring, 0.8f);
        ring.Hero.Movement.PlayMovementState(move, forceInterrupt: true);
        Assert.True(ring.RunUntil(() => worker.Health.CurrentHealth < Sturdy, 1), $"{moveName} hits nobody");
        // Subtracting the base damage leaves the bonus alone, so the expected numbers hold even if
        // the move's own damage is changed. Health is read as soon as the first hit lands, before
        // a second could add to it.
        return Sturdy - worker.Health.CurrentHealth - move.damageData!.baseDamage;
    }

    private static float Interruptions(Ring ring)
    {
        var swing = Assets.Find<CharacterMovementState>("Swing");
        ring.Hero.Movement.PlayMovementState(swing, forceInterrupt: true);
        // The blow must take more than half of the hero's health and yet leave the hero alive: 9.5
        // of 10 leaves 0.5. The check makes sure that the passive has not simply reduced the
        // damage.
        Assert.True(Hit(ring.Hero, 9.5f) > ring.Hero.Health.MaxHealth / 2);
        return ring.Hero.Movement.IsCurrentlyPlaying(swing) ? 0 : 1;
    }

    private static float SecondsStunnedByLowBlow(Ring ring)
    {
        var worker = SturdyWorker(ring, 3);
        var start = Time.Now;
        worker.Health.TakeDamage(new(ring.Hero, 1, DamageType.Groin, worker.Position + Vector3.Down * 0.15f, Vector3.Up, null));
        // The wait ends after 5 seconds at the latest, so a stun that does not end gives a number
        // far from the expected ones instead of hanging the test.
        ring.RunUntil(() => !worker.Movement.IsStunned, 5);
        return Time.Now - start;
    }

    private static float HealingInCombo(Ring ring) => HealingWhile(ring, () =>
    {
        // The hits are reported straight to the combo counter, so no worker has to be struck.
        // Eight of them take 0.4 seconds.
        for (var hit = 0; hit < 8; hit++)
        {
            ring.Combo.HitWithMove();
            ring.Run(0.05f);
        }
    });

    private static float ComboLevelAfterEightHits(Ring ring)
    {
        // The combo level rises only while the combo counter is shown. In the game, both the counter and this passive need the expansion
        // Accounts Department.
        ring.Combo.GameObject.SetActive(true);
        // Played just for its eight hits. The healing that it returns is not used here.
        HealingInCombo(ring);
        return ring.Combo.ComboLevel;
    }

    private static float MissesThatBreakACombo(Ring ring)
    {
        // The worker stands far out of reach, so the punches miss.
        SturdyWorker(ring, 9);
        ring.Combo.AssignComboStyle(ComboStyle.Perfectionist);
        Miss(); // a miss without a combo doesn't use up the one that the passive forgives
        ring.Combo.HitWithMove();
        var misses = 0;
        // Begins with a combo of one hit. Without the passive, the first miss ends it and the
        // result is 1. With it, the first is forgiven and the second ends it. The limit of 3 stops
        // the loop if the combo does not end.
        for (; ring.Combo.CurrentCombo > 0 && misses < 3; misses++) Miss();
        return misses;

        void Miss()
        {
            ring.Combo.StartComboTimer();
            ring.Play("Punch");
            ring.Run(0.8f);
        }
    }

    private static float StumblesAfterMiss(Ring ring)
    {
        var worker = SturdyWorker(ring, 5).Movement;
        worker.PlayMovementState(Assets.Find<CharacterMovementState>("Flail"), forceInterrupt: true);
        // The worker flails at a hero who is out of reach, and may slip either way, so both
        // stumbles count.
        CharacterMovementState?[] stumbles = [worker.slipForwardsState, worker.slipBackwardsState];
        return ring.RunUntil(() => stumbles.Any(worker.IsCurrentlyPlaying), 2.5f) ? 1 : 0;
    }

    private static float ShovesFromAfar(Ring ring)
    {
        var worker = SturdyWorker(ring, 7);
        ring.Hero.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Shout"), forceInterrupt: true);
        // The worker starts at 7, so passing 7.5 means that the shout pushed it at least half a
        // unit.
        return ring.RunUntil(() => worker.X > 7.5f, 1.2f) ? 1 : 0;
    }

    /// <summary>Returns the damage of a punch after the hero has punched a corpse, as a multiple of the usual damage.</summary>
    private static float DamageAfterPunchingCorpse(Ring ring)
    {
        var punch = Assets.Find<CharacterMovementState>("Punch")!;
        Hit(SturdyWorker(ring, 0.8f), Sturdy);
        ring.Play("Punch");
        ring.Run(0.6f);
        // The corpse is removed at once, or the second punch could strike it instead of the new
        // worker. That worker is placed relative to the hero, who may have moved while punching.
        foreach (var corpse in Scenes.FindAll<EnemyAI>()) EngineObject.DestroyImmediate(corpse.GameObject);
        var worker = SturdyWorker(ring, ring.Hero.X + 0.8f);
        ring.Play("Punch");
        ring.WaitFor(() => worker.Health.CurrentHealth < Sturdy, 1);
        return (Sturdy - worker.Health.CurrentHealth) / punch.damageData!.baseDamage;
    }

    private static float HealingForAFall(Ring ring) => HealingWhile(ring, () =>
    {
        var worker = SturdyWorker(ring, 5);
        // The hero's light hit comes first, and the fatal damage has no attacker. The hero can
        // thus be healed only for having hurt the worker before the fall.
        Hit(worker, 1, ring.Hero);
        worker.Health.TakeDamage(new(null, Sturdy, DamageType.Force, null));
    });

    private static float HealingForAFragileHead(Ring ring) => HealingWhile(ring, () =>
    {
        var worker = SturdyWorker(ring, 5);
        // A hit without damage is enough to link the worker to the hero. What kills the worker
        // afterwards is the impact of its own head, not a blow by the hero.
        Hit(worker, 0, ring.Hero);
        worker.Health.SetCurrentHealth(0.5f);
        worker.Movement.HeadBecomeFragile(true);
        worker.Movement.TumbleFromStanding();
        // The stun keeps the worker from getting up before the head strikes the ground.
        worker.Movement.SetStunTime(2);
        worker.Movement.Head.AddForce(new(6, -8, 0), ForceMode.VelocityChange);
        ring.WaitFor(() => !worker.Health.IsAlive, 2);
    });

    private static float IsHurtByColleagues(Ring ring)
    {
        ring.Run(0.5f);
        // The workers' AI is switched on so that they attack by themselves. One comes from each
        // side, while the hero stands still.
        foreach (var x in (float[])[1.5f, -1.5f]) ring.Send(x).AI!.Enabled = true;
        ring.Run(8);
        return ring.Hero.Health.CurrentHealth < 10 ? 1 : 0;
    }

    private static float LossToThreeBlows(Ring ring)
    {
        ring.Run(0.5f);
        // The blows fall 0.3 seconds apart, and the wait adds 0 to the sum. Without protection,
        // the loss is 3 times 2, which is 6. The first half second lets an idle hero's protection
        // begin.
        return Enumerable.Range(0, 3).Sum(_ => Hit(ring.Hero, 2) + After(ring, 0.3f, static () => 0));
    }

    private static float PanicsAtBrokenCombo(Ring ring)
    {
        var worker = SturdyWorker(ring, 5).Movement;
        ring.Combo.IncreaseComboCount(5);
        ring.Combo.MissAMove();
        return ring.RunUntil(() => worker.IsCurrentlyPlaying(worker.standingPanic), 0.5f) ? 1 : 0;
    }

    private static float SecondsHeldByColleague(Ring ring)
    {
        var colleague = GrabHero(ring);
        var hands = colleague.GetComponentsInChildren<HandGrabber>();
        var held = 0f;
        for (var time = 0f; time < 2.5f; time += 0.05f)
        {
            ring.Run(0.05f);
            // Time is counted in steps of 0.05 seconds. A step counts once even if both hands hold
            // the hero.
            if (hands.Any(static hand => hand.HasGrabbed)) held += 0.05f;
        }
        return held;
    }

    private static float RevulsionsAtGrab(Ring ring)
    {
        var colleague = GrabHero(ring);
        return ring.RunUntil(() => colleague.IsCurrentlyPlaying(colleague.revulsedState), 2.5f) ? 1 : 0;
    }

    private static CharacterMovement GrabHero(Ring ring)
    {
        var colleague = SturdyWorker(ring, 1.3f).Movement;
        // The colleague stands to the right of the hero and must face left for the grab to reach.
        colleague.ForceFacingDirection(-1);
        colleague.PlayMovementState(Assets.Find<CharacterMovementState>("Quick Word"), forceInterrupt: true);
        return colleague;
    }

    private static float RevulsionsAtTeleport(Ring ring)
    {
        var worker = SturdyWorker(ring, 4.5f).Movement;
        ring.Play("Dodge 2");
        return ring.RunUntil(() => worker.IsCurrentlyPlaying(worker.revulsedState), 0.6f) ? 1 : 0;
    }

    private static float ShareOfCorpsesWithGas(Ring ring)
    {
        const int count = 20;
        for (var i = 0; i < count; i++) Hit(ring.Send(3 + i), 10, ring.Hero);
        ring.Run(0.8f);
        // The corpses lie one unit apart, and the gas triggers are counted. With 20 corpses and
        // the wide tolerance, 2 to 11 clouds are accepted with the passive.
        return Ring.Triggers.Length / (float)count;
    }

    private static float FiresAfterDismissal(Ring ring)
    {
        SturdyWorker(ring, 6);
        ring.Play("YoureFired");
        // One or two fires do not count as the effect. At least three must burn at the same
        // moment.
        return ring.RunUntil(() => Ring.Triggers.Count(static trigger => trigger.IsFire) > 2, 2) ? 1 : 0;
    }

    private static float CloudsLitByDismissal(Ring ring)
    {
        var cloud = Ring.Put<EnemyMovementTrigger>("gas-cloud", 8, ring.Ground);
        ring.Play("YoureFired");
        // The cloud counts as lit once its object is gone.
        return ring.RunUntil(() => cloud == null, 1) ? 1 : 0;
    }

    private static float ShocksByDoubledPunch(Ring ring)
    {
        var worker = SturdyWorker(ring, 0.8f).Movement;
        ring.Combo.SetDoubleDamageFor(3);
        ring.Play("Punch");
        return ring.RunUntil(worker.IsElectrocuted, 1) ? 1 : 0;
    }

    private static float ShockedInARow(Ring ring)
    {
        var row = Enumerable.Range(0, 5).Select(i => ring.Send(3 + 2 * i)).ToArray();
        ring.Run(0.3f);
        row[0].Health.TakeDamage(DamageData.ElectricDamage1.GetDamageObject(ring.Hero.Hero, row[0].Health));
        ring.Run(1.2f);
        // No chain may still be running, or the count could rise later. The workers stand 2 units
        // apart. Without the passive only the first is shocked, and with it the shock reaches the
        // fourth but not the fifth.
        Assert.Null(Scenes.FindFirst<ChainedDamageEffect>());
        return row.Count(static unit => unit.Movement.IsElectrocuted());
    }

    private static float LossAfterCoffee(Ring ring, bool shove)
    {
        ring.Play("CoffeeSip");
        ring.Run(0.8f);
        // A shove without damage must not use up the protection, so the later hit of 2 points is
        // still expected to cost nothing.
        if (shove) Hit(ring.Hero, 0);
        return After(ring, 0.8f, () => Hit(ring.Hero, 2));
    }

    private static float ExtraRounds(Ring ring)
    {
        var stapler = Assets.Find<CharacterMovementState>("Stapler")!;
        // The move's own ammunition is subtracted, which leaves the rounds that the passive adds.
        return ring.Player.Abilities.PrimaryMoveList!.AddMove(stapler).MaxAmmo - stapler.maxAmmo;
    }

    private static float ShareOfKillsThatDropARound(Ring ring)
    {
        const int kills = 60;
        // The manager was created by hand, so the test fills in the prefab that it drops. With 60
        // kills, 5 to 19 dropped rounds are accepted.
        PassiveManager.Instance.Author("_luckyBulletPrefab", Assets.Find<Rigidbody>("lucky-bullet")!);
        for (var i = 0; i < kills; i++) Hit(ring.Send(5), 99, ring.Hero);
        return Scenes.FindAll<BonusPresent>().Length / (float)kills;
    }

    private static float ShareOfBulletsWithARocket(Ring ring)
    {
        const int bullets = 200;
        PassiveManager.Instance.Author("_luckyRocketPrefab", Assets.Find<Projectile>("lucky-rocket")!);
        var worker = SturdyWorker(ring, 6);
        // The bullets do 20 points of damage in total, so the worker with 50 health survives them
        // all and each one has a living target.
        for (var i = 0; i < bullets; i++) worker.Health.TakeDamage(new(ring.Hero, 0.1f, DamageType.Bullet, data: null));
        return Scenes.FindAll<Projectile>().Length / (float)bullets;
    }

    private static float SticksToWalls(Ring ring)
    {
        // The wall stands on the ground with its near side at 3, which is 1.5 units behind the
        // worker whom the bat strikes.
        Figures.Build(new(3.5f, ring.Ground + 3), new(1, 6, 4));
        var worker = SturdyWorker(ring, 1.5f);
        ring.Play("Bat");
        return ring.RunUntil(() => worker.Movement.StickingBodyPartCount > 0, 1.5f) ? 1 : 0;
    }

    /// <summary>
    /// Health is set back to 5 before each hit, so the hero does not die during the 300 tries. A
    /// hit counts when the healing exceeds the health that it took.
    /// </summary>
    private static float ShareOfHitsThatHeal(Ring ring) =>
        Enumerable.Range(0, 300).Count(_ => HealingWhile(ring, () => Hit(ring.Hero, 1)) > 0) / 300f;

    private static float FallDamage(Ring ring, Unit who)
    {
        var before = who.Health.CurrentHealth;
        // Motion is stopped so that the fall starts from rest and its damage does not depend on
        // what the unit did before.
        who.Movement.CharacterPhysics.TeleportPosition(Vector3.Up * 12, stopMotion: true);
        who.Movement.TumbleOutOfAir();
        ring.Run(2.5f);
        return before - who.Health.CurrentHealth;
    }

    /// <summary>Returns the hero's running speed, as a share of the template's.</summary>
    private static float RunningSpeed(Ring ring)
    {
        // The key is looked up in the player's own mapping.
        ring.Hands.Hold(ring.Player.Input.ControlSet.CurrentKeyboardMapping!.For(EControl.Right)[0]);
        ring.Run(0.5f);
        var start = ring.Hero.X;
        ring.Run(0.5f);
        // The first half second is for gaining speed and is not measured. The distance of the
        // second half is doubled to get units per second: at a run speed of 5, covering 3.125
        // gives 6.25 / 5 = 1.25.
        return 2 * (ring.Hero.X - start) / ring.Hero.Movement.RunSpeed;
    }

    private static float RunningSpeedWhenHurt(Ring ring)
    {
        // The hero is put below half health, and the passive must still give its full 1.25.
        ring.Hero.Health.SetCurrentHealth(0.4f * ring.Hero.Health.MaxHealth);
        return RunningSpeed(ring);
    }
}
