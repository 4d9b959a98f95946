/*
 * Plays attacks and whole fights in simulated time, and checks who is hurt, which floor is lit and
 * where everybody stands. Many tests create a Ring, let Attack place an enemy and start one attack
 * with the AI switched off, and then steer the hero through Lead() or move him with TowerRun.Put.
 * Tests that need a real room create a Stage and go to the boss's floor instead. A
 * NormalizedHealth below 1 is the sign of a hit, so tests that look for a further hit first reset
 * the health or remember its value.
 */
using Xunit.Abstractions;

namespace CornerOffice.Tests.Bosses;

/// <summary>Tests of whole fights against bosses, and of single attacks by bosses and staff.</summary>
public sealed class BossFightTests(ITestOutputHelper output)
{
    /// <summary>
    /// The maximum number of fights in which the fighter tries to win unhurt. One fight isn't enough, because an attack begun at the
    /// wrong moment can spoil it.
    /// </summary>
    private const int Attempts = 30;

    /// <summary>
    /// An odd number, so that won and lost fights can't balance.
    /// </summary>
    private const int MashedFights = 5;

    /// <summary>
    /// Taken from the dictionary, so a boss who is added there also goes through the test of
    /// constant hits without a change here.
    /// </summary>
    public static TheoryData<string> AllBosses => [.. TowerRun.Bosses.Keys];

    /// <summary>Attacks that light up the floor as far as they reach, each with the template of its attacker.</summary>
    public static TheoryData<string, string> HeavyBlows => new()
    {
        { "caretaker", "Clean Sweep" },
        { "lower-manager", "Backhander" },
        { "lower-manager", "Spin The Story" },
        { "wellness-lead", "Breathe Out" },
        { "wellness-lead", "Burpee" },
        { "legacy-hire", "Feedback" },
        { "night-shift", "Pillow Talk" },
        { "night-shift", "Sleepwalk" },
        { "head-of-lunch", "Big Belly Bump" },
        { "head-of-lunch", "Lunch Rush" },
        { "head-of-lunch", "Sit-In" },
        { "head-of-growth", "Footprint" },
        { "senior-partner", "Final Invoice" },
        { "head-of-security", "Pat Down" },
        { "head-of-security", "Crowd Control" },
        { "acting-chief", "Big Dressing Down" },
        { "acting-chief", "Handshake" },
        { "outgoing-chief", "Golden Handshake" },
        { "the-plant", "Blooming Handshake" },
        { "the-plant", "Thorny Dressing Down" },
        { "manager", "Dressing Down" },
        { "accountant", "Belly Bump" },
        { "clerk", "Slap Big" },
        { "fire-warden", "Swing Axe" },
        { "floor-manager", "Put Foot Down" },
    };

    /// <summary>
    /// The number says how many passives the hero has. The names after it are states that the boss must have played in the fight, and
    /// staff whom he must have called.
    /// </summary>
    [Theory]
    [InlineData("caretaker", 0, "Clean Sweep", "Wet Floor", "Spring Clean Run")]
    [InlineData("lower-manager", 0, "Backhander", "intern", "Be Sent For", "Spinning")]
    [InlineData("wellness-lead", 0, "Breathe In", "Breathe Out", "Burpee Push-Up", "Sit-In Seated")]
    [InlineData("legacy-hire", 1, "Feedback Bite", "Out Of Chain", "Percussive Maintenance")]
    [InlineData("night-shift", 1, "Pillow Talk", "Who Goes There", "Sleepwalking", "Nod Off")]
    [InlineData("head-of-lunch", 0, "Pat Belly", "Big Belly Bump", "Lunch Rush Run", "Lose Temper", "Sit-In Seated")]
    [InlineData("head-of-growth", 0, "Big Dressing Down", "Growth Spurt", "Kick-Off", "Three Footprints")]
    [InlineData("senior-partner", 3, "Circle Behind", "Final Invoice", "consultant", "Two Business Cards", "Bill By The Second")]
    [InlineData("head-of-security", 4, "Pat Down", "Boundaries", "Shield Advance", "guard", "Stampede Run")]
    [InlineData("acting-chief", 0, "Check Watch", "Handshake Grip", "Big Dressing Down", "clerk", "Foot Down", "Right Of Way Run")]
    [InlineData("interim-chief", 1, "Handshake Grip", "Reorganise", "Sit-In Seated", "Reorganise Everything")]
    [InlineData("outgoing-chief", 3, "Golden Grip", "Downsize", "Exit Run")]
    [InlineData("the-plant", 4, "Blooming Grip", "intern", "Take Root", "Brainstorm", "Downsize")]
    public void KnowingTheTellsWinsUnhurtAndMashingMostlyLoses(string boss, int passives, params string[] seen)
    {
        // The query is lazy: if seed 3 brings the first fitting fight, only three fights are
        // played, not 30. A win without a scratch isn't enough, because the boss must also have
        // played each state in the list. If no seed fits, the result is null.
        var flawless = Enumerable.Range(1, Attempts).Select(seed => Fight(knowsTells: true, seed))
            .FirstOrDefault(fight => fight is { HeroHealth: 1, BossHealth: <= 0 } && fight.Played.IsSupersetOf(seen));
        Assert.NotNull(flawless);
        // Defeating the boss of one of these two rooms wins the run. After any other boss, the run
        // must still be open.
        Assert.Equal(TowerRun.Bosses[boss].room is "Roof" or "Corner Office", flawless.IsRunWon);

        // A single fight may go either way, but most are lost, and clearly.
        var mashed = Enumerable.Range(1, MashedFights).Select(seed => Fight(knowsTells: false, seed)).ToList();
        // With 5 fights, the integer division gives 2, so 3 to 5 of them must be lost. A fight
        // that runs out of time with both sides alive doesn't count as lost.
        Assert.InRange(mashed.Count(static fight => fight is { HeroHealth: 0, BossHealth: > 0 }), MashedFights / 2 + 1, MashedFights);
        // The count alone would accept a hero who always brings the boss down to a tenth of his
        // health before losing. The average rejects that, and fights that the hero wins pull it
        // down as well.
        Assert.InRange(mashed.Average(static fight => fight.BossHealth), 0.2f, 1);

        // Boss and passives come from the test case, so fights differ only in style and seed. Each
        // result is written to the output with its seed, so that a failed case can be played again
        // with the same one.
        BossFight Fight(bool knowsTells, int seed)
        {
            var fight = BossFight.Play(boss, passives, knowsTells, seed);
            output.WriteLine($"{(knowsTells ? "careful" : "mashing")}, seed {seed}: {fight}");
            return fight;
        }
    }

    /// <summary>
    /// Before a heavy blow, the floor that it will hit is lit in red. The light usually comes on when the attack begins. Players who see it
    /// for the first time need a moment to understand it, so before the first blow it comes on a second earlier.
    /// </summary>
    [Theory]
    [InlineData("head-of-lunch", "Big Belly Bump")]
    [InlineData("head-of-growth", "Footprint")]
    public void TheFirstBossWarnsASecondLongerBeforeItsFirstBlow(string template, string attack)
    {
        using var ring = new Ring();
        // The hero stands in reach of the first blow, and must get through it so that the second
        // can be measured.
        ring.Hero.Health.SetInvulnerable(60);
        // The AI stays on, unlike in Attack, because the light may come on before the attack's
        // state begins. A forced attack would skip that time.
        var boss = Figures.Spawn(7, template: template).RequireComponent<CharacterMovement>();
        Assert.Equal(1, MeasureLightBeforeAttack(), 0.1f);
        // Without this wait, the second measurement would end in its first frame, still inside the
        // first attack, and return 0 without having seen another blow.
        ring.WaitFor(() => !boss.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>(attack)!), 4);
        Assert.Equal(0, MeasureLightBeforeAttack(), 0.1f);

        // Returns how many seconds the floor had been lit without a break when the attack began.
        // The light is read before the attack's state in each frame, so a light that comes on
        // together with the attack gives about 0.
        float MeasureLightBeforeAttack()
        {
            float? litAt = null;
            ring.WaitFor(() =>
            {
                var isLit = Scenes.FindAll<ReachMark>().Any(static mark => mark.RequireComponent<Renderer>().Enabled);
                // A dark frame clears the time, so only the last unbroken light counts. If the
                // floor is lit at 5 s, dark at 5.4 s, lit again at 6 s, and the attack begins at 7
                // s, the result is 1 and not 2.
                litAt = isLit ? litAt ?? Time.Now : null;
                return boss.IsCurrentlyPlaying(Assets.Find<CharacterMovementState>(attack)!);
            }, 30);
            // The subtraction binds more tightly than the ?? operator. Without light, the
            // difference is null, and the result is 0.
            return Time.Now - litAt ?? 0;
        }
    }

    [Theory, MemberData(nameof(AllBosses))]
    public void ABossStrikesBackUnderConstantHitsAndDistractions(string template)
    {
        using var ring = new Ring();
        // The blows push the boss to the right, away from the hero. This wall behind him keeps him
        // near enough to strike back.
        Figures.Build(new(4, 2, 0), new(1, 4, 10));
        var boss = Figures.Spawn(2, template: template).RequireComponent<CharacterMovement>();
        // There are at most 40 blows, one every quarter of a second, so the boss has 10 s to hurt
        // the hero. The loop ends early once he has.
        for (var blow = 0; blow < 40 && ring.Hero.Health.NormalizedHealth == 1; blow++)
        {
            ring.Run(0.25f);
            // All 40 blows together take only 4 points of health. What matters is the push, which
            // could interrupt the boss's attacks again and again.
            boss.Health.TakeDamage(new(ring.Hero, 0.1f, DamageType.Force, boss.Head.Position, new(2, 1), null));
            // This distracts the boss at blows 0, 8, 16, 24 and 32, which is every two seconds.
            if (blow % 8 == 0) ring.Play("Brag 2");
            // Each push also points upwards. The upper limit catches a boss whom quick blows carry
            // higher and higher, and the lower one a boss who sinks into the floor.
            Assert.InRange(boss.Position.Y, 0, 3.5f);
        }
        Assert.True(ring.Hero.Health.NormalizedHealth < 1);
    }

    [Theory]
    [InlineData("caretaker", "Clean Sweep", 2.3f)]
    [InlineData("lower-manager", "Backhander", 2.3f)]
    [InlineData("lower-manager", "Spin The Story", 4)]
    [InlineData("wellness-lead", "Breathe Out", 2.3f)]
    [InlineData("wellness-lead", "Burpee", 3)]
    [InlineData("legacy-hire", "Feedback", 2.4f)]
    [InlineData("legacy-hire", "Restore From Tape", 9)]
    [InlineData("night-shift", "Pillow Talk", 2.3f)]
    [InlineData("night-shift", "Who Goes There", 6)]
    [InlineData("night-shift", "Sleepwalk", 4)]
    [InlineData("head-of-growth", "Footprint", 4)]
    [InlineData("head-of-growth", "Kick-Off", 2.3f)]
    [InlineData("senior-partner", "Final Invoice", 2.3f)]
    [InlineData("senior-partner", "Business Card", 6)]
    [InlineData("head-of-security", "Pat Down", 2.6f)]
    [InlineData("head-of-security", "Crowd Control", 4)]
    [InlineData("acting-chief", "Second Half", 3)]
    [InlineData("interim-chief", "Reorganise", 6)]
    [InlineData("outgoing-chief", "Golden Handshake", 5)]
    [InlineData("the-plant", "Blooming Handshake", 2.3f)]
    [InlineData("the-plant", "Thorny Dressing Down", 2.3f)]
    [InlineData("the-plant", "Take Root", 6)]
    [InlineData("the-plant", "Brainstorm", 6)]
    public void ABossAttackWarnsAndThenHurtsAHeroWhoStays(string template, string attack, float distance)
    {
        // Attack mirrors the whole scene for a facing of -1, so an attack that only works to the
        // right is noticed.
        foreach (var facing in (int[])[1, -1])
        {
            using var ring = new Ring();
            Attack(ring, template, attack, distance, facing);
            // The first 0.85 s after the attack begins belong to the warning, and must pass
            // without a hit. The next line then gives the blow 3 s more, so it may land between
            // 0.85 s and 3.85 s.
            Assert.False(ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 0.85f));
            Assert.True(ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 3), $"Facing {facing}, the boss does not hurt the hero");
        }
    }

    [Theory, MemberData(nameof(HeavyBlows))]
    public void AHeavyBlowReachesExactlyAsFarAsTheLitFloor(string template, string attack) =>
        AssertAttackReachesAsFarAsTheLitFloor(template, attack, breaksWeapon: false);

    [Fact]
    public void AnAttackerWithABrokenAxeStillLightsWhatHeReaches() =>
        AssertAttackReachesAsFarAsTheLitFloor("fire-warden", "Swing Axe", breaksWeapon: true);

    private static void AssertAttackReachesAsFarAsTheLitFloor(string template, string attack, bool breaksWeapon)
    {
        // The hero is tried half a unit inside the end of the light, where the blow must hit, and
        // 0.6 beyond it, where it must miss. Together, the two places pin the reach down from both
        // sides.
        foreach (var (place, isHit) in ((float, bool)[])[(-0.5f, true), (0.6f, false)])
        {
            using var ring = new Ring();
            Figures.Build(new(14, 4, 0), new(1, 8, 10));
            Attack(ring, template, attack, distance: 2, facing: 1);
            // The axe breaks after the attack has begun but before the light is measured, so the
            // light has to follow the reach that is left without it.
            if (breaksWeapon) Scenes.FindFirst<EnemyAI>()!.Movement.WeaponVisibility.CurrentWeapon!.DebugDestroyWeapon();
            ring.Run(0.3f);
            // If the floor isn't lit after 0.3 s, there is no value, and the test fails here.
            var end = FindEndOfLight()!.Value;
            TowerRun.Put(ring.Hero.Movement, new(end + place, 0));

            // The light must not move along when the attacker lunges, or the blow would seem to reach further than it does.
            var ground = Scenes.FindFirst<ReachGround>()!;
            var furthest = end;
            // The condition also does the measuring. It looks at the light before it looks at the
            // health, so the frame in which the blow lands is measured, too.
            Assert.Equal(isHit, ring.RunUntil(() =>
            {
                // Once the light is out, its last known end is used, so that darkness doesn't
                // count as a movement.
                var now = FindEndOfLight() ?? furthest;
                // Until the attacker lunges, the light may still move with him, and the expected
                // end follows it. From the lunge on, the end is fixed. If it was 3 and the light
                // then reaches to 3.2, the range below, which allows 3.05, is exceeded.
                if (ground.LungedDistance == 0) end = now;
                furthest = MathF.Max(end, now);
                return ring.Hero.Health.NormalizedHealth < 1;
            }, 3));
            Assert.InRange(furthest, end, end + 0.05f);
        }

        // The mark begins at its position and extends along its forward direction by its Z scale.
        // From 1 with a length of 3, it ends at 4 when it points right, and at -2 when it points
        // left. Without a mark, or with its renderer off, there is no end.
        static float? FindEndOfLight() => Scenes.FindFirst<ReachMark>() is { } mark && mark.RequireComponent<Renderer>().Enabled
            ? mark.Transform.Position.X + mark.Transform.Forward.X * mark.Transform.LossyScale.Z
            : null;
    }

    [Theory]
    [InlineData("head-of-lunch", "Lunch Rush")]
    [InlineData("lower-manager", "Spin The Story")]
    [InlineData("night-shift", "Sleepwalk")]
    public void TheFloorIsLitForAllOfAChargeEvenOnASlowComputer(string template, string attack)
    {
        using var ring = new Ring();
        Attack(ring, template, attack, distance: 9, facing: 1);
        var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0].Movement;
        while (boss.CurrentMovementState is RelayMovementState) GameLoop.RunFrame(Time.LongestDelta);
        // The wind-up is over at this point, so this is the end that the light must keep while the
        // boss runs.
        var end = FindEnd();
        // The light is checked in each frame of the charge and not just at its end, because a
        // single long frame could be enough to lose it.
        while (boss.CurrentMovementState is ChargeForwardLoopMovementState)
        {
            Assert.True(Scenes.FindFirst<ReachMark>() is { } mark && mark.RequireComponent<Renderer>().Enabled);
            Assert.Equal(end, FindEnd(), 0.2f);
            // The frame is as long as the game allows. Ring.Run isn't used here, as this test has
            // to choose the length of the frame itself.
            GameLoop.RunFrame(Time.LongestDelta);
        }

        // The right edge of the bounds is the far end only because the attacker faces right in
        // this test.
        static float FindEnd() => Scenes.FindFirst<ReachMark>()!.RequireComponent<Renderer>().Bounds.Max.X;
    }

    [Theory, MemberData(nameof(HeavyBlows))]
    public void TheFloorStaysLitUntilAHeavyBlowLands(string template, string attack)
    {
        using var ring = new Ring();
        Attack(ring, template, attack, distance: 1.2f, facing: 1);
        var isLit = false;
        ring.WaitFor(() =>
        {
            // Returning before the light is read leaves isLit at its value from the previous
            // frame. The light may therefore go out in the same frame in which the blow lands, but
            // no earlier.
            if (ring.Hero.Health.NormalizedHealth < 1) return true;
            isLit = Scenes.FindAll<ReachMark>().Any(static mark => mark.RequireComponent<Renderer>().Enabled);
            return false;
        }, 3);
        Assert.True(isLit);
    }

    /// <summary>A hero who runs into enemies pushes them, from the front or from behind.</summary>
    [Theory]
    [InlineData("fire-warden", "Swing Axe")]
    [InlineData("manager", "Dressing Down")]
    [InlineData("clerk", "Slap Big")]
    [InlineData("acting-chief", "Handshake")]
    public void TheLitFloorMovesWithAnAttackerPushedDuringTheWindUp(string template, string attack)
    {
        // With 1, the hero stands in front of the attacker, and with -1 behind him. The attacker
        // always faces right, so only his place changes, from -1.2 to 1.2.
        foreach (var side in (int[])[1, -1])
        {
            using var ring = new Ring();
            Attack(ring, template, attack, distance: 1.2f * side, facing: 1);
            var wielder = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0].Movement;
            var start = wielder.Position.X;
            // The hero walks towards the attacker in both cases: to the left from the front, and
            // to the right from behind.
            ring.Hero.GameObject.Lead().Way = -side;
            var isHit = ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 1.5f);
            // The blow goes forwards, so a hero who pushes from behind must not be hit. The checks
            // of the light below need a hit, and are skipped for him.
            Assert.Equal(side == 1, isHit);
            if (!isHit) continue;

            // Without a clear push of at least half a unit, the check of the light would prove
            // nothing.
            Assert.True(wielder.Position.X < start - 0.5f);
            var light = Scenes.FindFirst<ReachMark>()!.RequireComponent<Renderer>().Bounds;
            // The hero has followed the attacker to the left. If the light had stayed where it was
            // first lit, he would now be beyond its left edge, so the lower bound is the one that
            // matters.
            Assert.InRange(ring.Hero.Position.X, light.Min.X - 0.15f, light.Max.X);
        }
    }

    /// <summary>If colleagues pushed the attacker further, the blow would follow a hero who runs away from it.</summary>
    [Theory]
    [InlineData("fire-warden", "Swing Axe")]
    [InlineData("manager", "Dressing Down")]
    [InlineData("accountant", "Belly Bump")]
    [InlineData("clerk", "Slap Big")]
    public void ColleaguesHardlyPushAnAttackerWhoWindsUp(string template, string attack)
    {
        const float longestSlide = 0.7f;      // without resistance, it is at least 0.8
        using var ring = new Ring();
        Attack(ring, template, attack, distance: 0.5f, facing: 1);
        var wielder = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0].Movement;
        var start = wielder.Position.X;
        // Two colleagues start 0.7 and 1.2 behind the attacker and walk right, into his back and
        // towards the hero.
        foreach (var gap in (float[])[0.7f, 1.2f]) ring.Send(start - gap).GameObject.Lead().Way = 1;

        // The hero stays for 0.4 s and then runs away from the blow. By the time the slide is
        // measured, the colleagues have had 0.55 s to push.
        ring.Run(0.4f);
        ring.Hero.GameObject.Lead().Way = 1;
        ring.Run(0.15f);

        Assert.InRange(wielder.Position.X, start - longestSlide, start + longestSlide);
        // The slide was only measured early in the attack. This covers the rest of it, in which
        // the blow must not catch up with the fleeing hero.
        Assert.False(ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 1.5f));
    }

    /// <summary>Heroes jump over a boss who is winding up, and the boss turns round.</summary>
    [Fact]
    public void TheLitFloorTurnsWithAnAttackerWhoWindsUp()
    {
        using var ring = new Ring();
        Attack(ring, "acting-chief", "Handshake", distance: 2, facing: 1);
        ring.Run(0.6f);
        Assert.Equal(1, Scenes.FindFirst<ReachMark>()!.Transform.Forward.X, 0.1f);
        // The mark hangs below its attacker in the scene, so the attacker is found through the
        // mark's parents.
        Scenes.FindFirst<ReachMark>()!.GetComponentInParent<CharacterMovement>()!.ForceFacingDirection(-1);
        ring.Run(0.1f);
        Assert.Equal(-1, Scenes.FindFirst<ReachMark>()!.Transform.Forward.X, 0.1f);
    }

    /// <summary>A hero may stay in the air by jumping again and again, or come down just as the blow lands.</summary>
    [Theory, MemberData(nameof(HeavyBlows))]
    public void AHeavyBlowHitsNobodyAboveTheLitFloor(string template, string attack)
    {
        const float outOfReach = 9, plainlyAbove = 0.3f;
        // The hero waits high above the scene and comes down over the light after this many
        // seconds. With 0, he is there from the start. Each arrival is tried at four places along
        // the light, which gives 24 fights for each attack.
        foreach (var arrival in (float[])[0, 0.5f, 0.6f, 0.7f, 0.8f, 0.9f])
        foreach (var fraction in (float[])[0.1f, 0.4f, 0.7f, 0.95f])
        {
            using var ring = new Ring();
            Figures.Build(new(14, 4, 0), new(1, 8, 10));
            Attack(ring, template, attack, distance: 2, facing: 1);
            ring.Run(0.3f);
            var mark = Scenes.FindFirst<ReachMark>()!;
            // A light that begins at 1 and is 4 long puts the hero at 3.8 for a fraction of 0.7.
            // The place is measured once, 0.3 s after the attack begins, and doesn't move with the
            // attacker.
            var place = mark.Transform.Position + mark.Transform.Forward * (mark.Transform.LossyScale.Z * fraction);
            var top = mark.RequireComponent<Renderer>().Bounds.Max.Y + plainlyAbove;
            var start = Time.Now;
            while (Time.Now - start < 2.5f)
            {
                // The hero is put back in each frame, because he would otherwise fall into the
                // light, or be pushed away from the place under test.
                TowerRun.Put(ring.Hero.Movement, place.WithY(Time.Now - start < arrival ? outOfReach : top));
                ring.Frame();
            }
            Assert.True(ring.Hero.Health.NormalizedHealth == 1, $"{fraction} of the way, after {arrival} s");
        }
    }

    /// <summary>
    /// A hero is safe once the feet are clearly off the floor. In a Sit-In, the boss jumps up, and must land before the light goes out,
    /// even where no ceiling limits the jump.
    /// </summary>
    [Theory]
    [InlineData("head-of-lunch", "Sit-In")]
    [InlineData("outgoing-chief", "Sit-In")]
    [InlineData("head-of-growth", "Footprint")]
    [InlineData("legacy-hire", "Percussive Maintenance")]
    public void AShakenFloorHitsOnlyHeroesWhoStandOnTheFloor(string template, string attack)
    {
        const float plainlyAbove = 0.35f, seatedHeight = 0.7f;
        // Each side is tried with the hero near and far, on the floor and just above it. The two
        // heights differ by only 0.35, so the attack must tell standing from barely jumping.
        foreach (var side in (int[])[1, -1])
        foreach (var (height, distance) in ((float, float)[])[(0, 1), (0, 4.2f), (plainlyAbove, 1), (plainlyAbove, 4.2f)])
        {
            using var ring = new Ring();
            Attack(ring, template, attack, distance, side);
            var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0];
            var isLit = false;
            var isHit = ring.RunUntil(() =>
            {
                if (ring.Hero.Health.NormalizedHealth < 1) return true;
                isLit = Scenes.FindAll<ReachMark>().Any(static mark => mark.RequireComponent<Renderer>().Enabled);
                // Putting the hero back each frame holds him at this height until the attack is
                // over. It comes after the check of his health, so a hit is noticed before he is
                // moved again.
                TowerRun.Put(ring.Hero.Movement, new(0, height));
                return false;
            }, 2.5f);
            // The comparison covers both directions: heroes on the floor must be hit, and those
            // above it must not.
            Assert.True(isHit == (height == 0), $"side {side}, {distance} away, {height} above the floor");
            if (!isHit) continue;
            Assert.True(isLit);
            // The boss's height is read right after the hit. At more than 0.7, he would have hurt
            // the hero while still in the air.
            if (attack == "Sit-In") Assert.InRange(boss.Position.Y, 0, seatedHeight);
        }
    }

    /// <summary>A hero who has grown can jump later, and still clear the blow.</summary>
    [Theory]
    [InlineData("acting-chief", "Handshake", 0, 0.7f)]
    [InlineData("acting-chief", "Handshake", 0.5f, 0.85f)]
    [InlineData("outgoing-chief", "Golden Handshake", 0, 0.7f)]
    [InlineData("the-plant", "Blooming Handshake", 0, 0.7f)]
    [InlineData("the-plant", "Thorny Dressing Down", 0, 0.7f)]
    public void ADoubleJumpClearsABlow(string template, string attack, float growth, float afterSeconds)
    {
        using var ring = new Ring();
        Attack(ring, template, attack, distance: 2.3f, facing: 1);
        // The growth comes after the attack has begun, so the blow was started against a hero of
        // normal size.
        if (growth > 0) ring.Hero.RequireComponent<ResizePhysicsCharacter>().Resize(growth, time: 10);
        ring.Run(afterSeconds);
        // The boss stands on the left, so the hero jumps towards him and over the blow instead of
        // backing away from it.
        var hands = ring.Hero.GameObject.Lead();
        (hands.Way, hands.Jump) = (-1, true);
        ring.Run(0.25f);
        // The key has to be released for a moment, because a key that is simply held doesn't give
        // the second press that a double jump needs.
        hands.Jump = false;
        ring.Run(0.05f);
        hands.Jump = true;
        ring.Run(0.8f);
        Assert.Equal(1, ring.Hero.Health.NormalizedHealth);
    }

    /// <summary>
    /// In this attack, the boss sends a root along the floor towards the hero. If the root turned back as soon as the hero has jumped
    /// over it, it would wait below until the hero comes down.
    /// </summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    [InlineData(4.5f, false)]
    [InlineData(6, true)]
    public void ALeapOverARootIsSafeEvenInACorner(float distance, bool isCornered)
    {
        // The hero jumps when the tip of the root is this near. A larger distance would bring him
        // down before the root has passed.
        const float leapDistance = 2;
        foreach (var side in (int[])[1, -1])
        {
            using var ring = new Ring();
            // The wall stands one unit behind the hero, on the side away from the boss, so the
            // only way out is over the root.
            if (isCornered) Figures.Build(new(side, 4, 0), new(1, 8, 10));
            Attack(ring, "the-plant", "Take Root", distance, side);
            ring.WaitFor(() => Scenes.FindFirst<SnakeSeeker>() != null, 2);
            var tip = Scenes.FindFirst<SnakeSeeker>()!.RequireComponentInChildren<ProjectileDamageDealer>();
            ring.WaitFor(() => MathF.Abs(tip.Transform.Position.X - ring.Hero.X) < leapDistance, 2);

            // The hero first rises for 0.15 s on the spot, then moves towards the boss for 0.55 s,
            // and stops. This carries him across the root and down behind it.
            var hands = ring.Hero.GameObject.Lead();
            hands.Jump = true;
            ring.Run(0.15f);
            hands.Way = -side;
            ring.Run(0.25f);
            hands.Jump = false;
            ring.Run(0.3f);
            hands.Way = 0;
            // The health is read only once the root is gone, so a root that turns back and hits
            // the landed hero would be noticed.
            ring.WaitFor(() => tip == null, 2);
            Assert.Equal(1, ring.Hero.Health.NormalizedHealth);
        }
    }

    /// <summary>The boss may lose a quarter of his health just as the first stamp lands. That makes him stamp two more times.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(-1, false)]
    [InlineData(1, true)]
    [InlineData(-1, true)]
    public void AHeroStampedIntoACornerHasTimeToAvoidTheNextStamp(int side, bool losesHealth)
    {
        const float getUpSeconds = 0.4f, reactionSeconds = 0.8f;
        using var ring = new Ring();
        Figures.Build(new(1.7f * side, 4, 0), new(1, 8, 10));
        // Without the loss of health, the attack itself must bring the second stamp, so the series
        // of two is played. With it, a single stamp is enough, because the loss adds the others.
        Attack(ring, "head-of-growth", losesHealth ? "Footprint" : "Two Footprints", distance: 2.5f, facing: side);
        ring.WaitFor(() => ring.Hero.Health.NormalizedHealth < 1, 2);
        // The first stamp has already hurt the hero. Later checks compare with what he has left,
        // and not with full health.
        var health = ring.Hero.Health.CurrentHealth;
        var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0].Health;
        // The share of 0.3 is safely more than the quarter that sets off the further stamps. The
        // damage has no attacker, so the hero isn't involved.
        if (losesHealth) boss.TakeDamage(new(null, 0.3f * boss.MaxHealth, DamageType.OutOfBounds, null));
        ring.WaitFor(() => !ring.Hero.Movement.IsStunned, 2);

        // No stamp may land in these 1.2 s after the stun. The jump that follows must then clear
        // whatever comes within 0.8 s.
        ring.Run(getUpSeconds + reactionSeconds);
        Assert.Equal(health, ring.Hero.Health.CurrentHealth);
        ring.Hero.GameObject.Lead().Jump = true;
        ring.Run(0.8f);
        Assert.Equal(health, ring.Hero.Health.CurrentHealth);
    }

    /// <summary>The foot comes down on the hero instead of the floor.</summary>
    [Theory]
    [InlineData("head-of-growth", "Footprint", 0.2f)]
    [InlineData("head-of-growth", "Footprint", 0.8f)]
    [InlineData("head-of-growth", "Footprint", 1.4f)]
    [InlineData("legacy-hire", "Percussive Maintenance", 0.6f)]
    [InlineData("legacy-hire", "Percussive Maintenance", 1.2f)]
    [InlineData("floor-manager", "Put Foot Down", 0.6f)]
    public void AStampAlsoHitsAHeroWhoPressesAgainstTheAttacker(string template, string attack, float distance)
    {
        foreach (var side in (int[])[1, -1])
        {
            using var ring = new Ring();
            Attack(ring, template, attack, distance, side);
            // The hero walks against the attacker throughout, so he stays below the raised foot
            // and doesn't drift into the ordinary reach of the stamp.
            ring.Hero.GameObject.Lead().Way = -side;
            Assert.True(ring.RunUntil(() => ring.Hero.Health.NormalizedHealth < 1, 1.8f), $"side {side}: the stamp misses");
        }
    }

    /// <summary>The taller the boss has grown, the more room there is below his knee.</summary>
    [Theory]
    [InlineData(0, 0.6f)]
    [InlineData(0.5f, 0.9f)]
    [InlineData(1, 0.9f)]
    [InlineData(1, 1.2f)]
    public void AJumpBeneathARaisedLegAvoidsTheStamp(float growth, float distance)
    {
        foreach (var side in (int[])[1, -1])
        foreach (var afterSeconds in (float[])[0.5f, 0.6f, 0.7f])
        {
            using var ring = new Ring();
            // Attack isn't used here, because the boss has to grow after he is placed and before
            // the stamp begins.
            var boss = Figures.Spawn(-distance * side, template: "head-of-growth").RequireComponent<CharacterMovement>();
            boss.AI!.Enabled = false;
            ring.Frame();
            boss.ForceFacingDirection(side);
            if (growth > 0) boss.RequireComponent<ResizePhysicsCharacter>().Resize(growth, time: 10);
            ring.Run(1);
            boss.PlayMovementState(Assets.Find<CharacterMovementState>("Footprint"), forceInterrupt: true);
            ring.Run(afterSeconds);
            ring.Hero.GameObject.Lead().Jump = true;
            // The fight is watched for 1.3 s in all, whenever the jump begins: 0.5 + 0.8 or 0.7 +
            // 0.6.
            ring.Run(1.3f - afterSeconds);
            Assert.True(ring.Hero.Health.NormalizedHealth == 1, $"side {side}, after {afterSeconds} s");
        }
    }

    /// <summary>
    /// The enemies' bellies, chins and arms are above a hero who stands chest to chest with them, and must not stop the jump.
    /// </summary>
    [Theory]
    [InlineData("clerk")]
    [InlineData("guard")]
    [InlineData("head-of-lunch")]
    [InlineData("head-of-growth")]
    [InlineData("legacy-hire")]
    [InlineData("acting-chief")]
    public void AHeroPressedAgainstAnEnemyCanJump(string template)
    {
        const float minRise = 1.4f;
        // Two sides, with and without a wall, with and without pushing, make eight cases for each
        // enemy.
        foreach (var side in (int[])[1, -1])
        foreach (var isCornered in (bool[])[false, true])
        foreach (var pushes in (bool[])[false, true])
        {
            using var ring = new Ring();
            // The enemy is 0.6 away on one side and the wall 0.9 on the other, so the hero has
            // hardly any room to slip aside as he rises.
            if (isCornered) Figures.Build(new(0.9f * side, 4, 0), new(1, 8, 10));
            var other = Figures.Spawn(-0.6f * side, template: template).RequireComponent<CharacterMovement>();
            other.AI!.Enabled = false;
            ring.Frame();
            other.ForceFacingDirection(side);
            var hands = ring.Hero.GameObject.Lead();
            hands.Way = pushes ? -side : 0;
            ring.Run(0.6f);

            // The height is taken after 0.6 s of contact, so a hero who has been lifted a little
            // by the pushing isn't credited with it.
            var start = ring.Hero.Position.Y;
            hands.Jump = true;
            Assert.True(ring.RunUntil(() => ring.Hero.Position.Y > start + minRise, 0.6f), $"{side}, corner {isCornered}, push {pushes}");
        }
    }

    /// <summary>
    /// Without room to move between the boss's belly and the wall, the hero couldn't leave the floor. One jump in ten may fail by chance,
    /// because below a low ceiling a hero sometimes comes down on the boss. A hero who doesn't jump is hit two times out of three.
    /// </summary>
    [Theory]
    [InlineData("head-of-lunch", "Big Belly Bump")]
    [InlineData("lower-manager", "Backhander")]
    [InlineData("acting-chief", "Handshake")]
    [InlineData("acting-chief", "Big Dressing Down")]
    public void AHeroKnockedIntoACornerCanJumpOverTheNextBlow(string template, string attack)
    {
        const float secondsToGreet = 7, reactionSeconds = 0.4f, secondsBetweenJumps = 0.25f;
        const int distances = 20;
        // All 40 rounds share this stage, so each must put the boss, the hero, his health and the
        // hands back to a known state first.
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, template).Movement;
        var hero = TowerRun.Hero();
        var hands = hero.GameObject.Lead();
        var room = hero.CurrentFloorHolder!;
        stage.Run(secondsToGreet);
        var (struck, struckAgain) = (0, 0);
        // Each side is tried at 20 distances from 0.6 to 2.5, because a blow may throw the hero
        // differently depending on where it meets him.
        foreach (var side in (int[])[1, -1])
        foreach (var distance in Enumerable.Range(0, distances).Select(static i => 0.6f + 0.1f * i))
        {
            (hands.Way, hands.Jump) = (0, false);
            // With the AI off, the boss finishes what he is doing and becomes idle. Otherwise, he
            // could begin an attack of his own while the round is being set up.
            boss.AI!.Enabled = false;
            stage.WaitFor(boss.IsIdle, 6);
            // Staff whom the boss called in an earlier round could hit the hero, and their hits
            // would be counted as the boss's.
            var called = TowerRun.StaffOn(room).FindAll(unit => unit != boss.Unit);
            called.ForEach(static unit => EngineObject.Destroy(unit.GameObject));
            TowerRun.Put(boss, new((14.6f - distance) * side, room.Bottom + 0.4f));
            TowerRun.Put(hero, new(14.6f * side, room.Bottom));
            boss.ForceFacingDirection(side);
            stage.Run(0.5f);
            hero.Health.Reset();
            boss.PlayMovementState(Assets.Find<CharacterMovementState>(attack), forceInterrupt: true);
            // The first blow is forced, but the next has to be the boss's own choice, made as
            // quickly as in a real fight. The AI is therefore switched on again as soon as the
            // first has begun.
            boss.AI.Enabled = true;
            // A blow that misses says nothing about getting up again, so the round is left out of
            // both counts.
            if (!stage.RunUntil(() => hero.Health.NormalizedHealth < 1, 2)) continue;

            struck++;
            stage.WaitFor(boss.IsIdle, 2);
            // With full health again, any value below 1 at the end of the round means a second
            // hit.
            hero.Health.Reset();
            // The reaction time starts when the boss has begun his next attack and the hero is
            // back on his feet, whichever comes later.
            stage.WaitFor(() => !boss.IsIdle() && !hero.IsStunned && !hero.IsLying(), 3);
            stage.Run(reactionSeconds);
            (hands.Way, hands.Jump) = (-side, true);
            // The hero presses the key for 0.2 s, releases it for 0.05 s and presses it again, so
            // the second jump starts 0.25 s after the first.
            stage.Run(secondsBetweenJumps - 0.05f);
            hands.Jump = false;
            stage.Run(0.05f);
            hands.Jump = true;
            stage.Run(0.8f);
            if (hero.Health.NormalizedHealth < 1) struckAgain++;
        }
        output.WriteLine($"{struck} blows, {struckAgain} of which were followed by another hit");
        // At least half of the 40 first blows must land. With only a few, the share of second hits
        // would mean little.
        Assert.InRange(struck, distances, 2 * distances);
        // The integer division rounds down: 37 blows allow 3 further hits, and the minimum of 20
        // allows 2.
        Assert.InRange(struckAgain, 0, struck / 10);
    }

    [Fact]
    public void AHeroHitByADoubleBlowHasTimeToEscapeTheSecond()
    {
        const float reactionSeconds = 0.4f;
        using var ring = new Ring();
        Attack(ring, "head-of-security", "Pat Down", distance: 2, facing: 1);
        ring.WaitFor(() => ring.Hero.Health.NormalizedHealth < 1, 2);
        var health = ring.Hero.Health.CurrentHealth;
        // The hit may register a moment before the hero is stunned or falls. Without this pause,
        // the wait below could end before he has gone down.
        ring.Run(0.1f);
        ring.WaitFor(() => !ring.Hero.Movement.IsStunned && !ring.Hero.Movement.IsLying(), 2);
        ring.Run(reactionSeconds);
        // The second blow must not have landed yet. Whether the hero then gets away from it isn't
        // tested here.
        Assert.Equal(health, ring.Hero.Health.CurrentHealth);
    }

    [Fact]
    public void EveryStampOfASeriesIsAnnouncedAndLightsTheFloor()
    {
        using var ring = new Ring();
        // At a distance of 12, the hero shouldn't disturb the series, which is watched only for
        // its light and its calls.
        Attack(ring, "head-of-growth", "Three Footprints", distance: 12, facing: 1);
        var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0];
        for (var stamp = 1; stamp <= 3; stamp++)
        {
            // One round takes 2.9 s, so the checks fall 0.3 s, 3.2 s and 6.1 s after the series
            // begins, each soon after a stamp is due to be announced.
            ring.Run(0.3f);
            Assert.True(Scenes.FindFirst<ReachMark>()!.RequireComponent<Renderer>().Enabled, $"The floor is not lit for stamp {stamp}");
            Assert.True(boss.TalkingHead!.IsTalking, $"Stamp {stamp} is not announced");
            // Cuts the call short after 0.1 s, so that talking in the next round can only come
            // from a new call.
            boss.TalkingHead.Talk("", SpeechBubble.SpeechBubbleStyle.Round, 0.1f);
            ring.Run(2.6f);
        }
    }

    /// <summary>The boss's next charge may begin while he is still in the air.</summary>
    [Fact]
    public void ABossDoesNotFinishAnInterruptedJumpAttackLater()
    {
        using var ring = new Ring();
        Attack(ring, "acting-chief", "Sit-In", distance: 9, facing: -1);
        ring.Run(0.5f);
        var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0].Movement;
        boss.PlayMovementState(Assets.Find<CharacterMovementState>("Stampede"), forceInterrupt: true);
        // The drop is the part of the jump attack that follows the flight. If it were still
        // pending, it would show up within these 5 s, during or after the charge.
        Assert.False(ring.RunUntil(() => boss.CurrentMovementState?.prefab?.Name == "Sit-In Drop", 5));
    }

    /// <summary>The boss's hands may touch the ceiling. This must not stop the attack in the air, above the lit floor.</summary>
    [Theory]
    [InlineData("head-of-lunch")]
    [InlineData("wellness-lead")]
    public void AJumpAttackAlsoComesDownBelowACeiling(string template)
    {
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, template).Movement;
        var hero = TowerRun.Hero();
        stage.Run(3);
        boss.AI!.Enabled = false;
        // The boss is put a little above his floor and lands in the second that follows, three
        // units from the hero.
        TowerRun.Put(boss, new(2, boss.Floor * FloorHolder.StoreyHeight + 0.4f));
        TowerRun.Put(hero, new(-1, boss.Floor * FloorHolder.StoreyHeight));
        hero.GameObject.Lead();
        stage.Run(1);
        // The boss was free to attack in the first seconds. Without the reset, an earlier hit
        // would end the wait below at once.
        hero.Health.Reset();
        boss.PlayMovementState(Assets.Find<CharacterMovementState>("Sit-In"), forceInterrupt: true);
        // This wait is the check: the attack has to reach the hero, who stands still, within 2.5
        // s.
        stage.WaitFor(() => hero.Health.NormalizedHealth < 1, 2.5f);
    }

    /// <summary>At the wall there is only one way out of the light: below the boss, while he is still in the air.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AHeroInACornerHasTimeToLeaveTheLitFloorOfAJumpAttack(int side)
    {
        const float reactionSeconds = 0.4f;
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, "head-of-lunch").Movement;
        var hero = TowerRun.Hero();
        stage.Run(3);
        boss.AI!.Enabled = false;
        stage.WaitFor(boss.IsIdle, 4);
        // The boss stands four units from the hero, towards the middle of the room, so the hero
        // has to run below him to get out.
        TowerRun.Put(boss, new(10.6f * side, hero.Floor * FloorHolder.StoreyHeight + 0.4f));
        TowerRun.Put(hero, new(14.6f * side, hero.Floor * FloorHolder.StoreyHeight));
        stage.Run(1.2f);
        hero.Health.Reset();
        boss.PlayMovementState(Assets.Find<CharacterMovementState>("Sit-In"), forceInterrupt: true);
        stage.Run(reactionSeconds);
        var keys = PlayerManager.Main!.Input.ControlSet.CurrentKeyboardMapping!;
        // Here, the hero is steered with the player's own keys and not through Lead(). The key
        // stays down, so he runs away from the wall until the end.
        stage.Hands.Hold(keys.For(side > 0 ? EControl.Left : EControl.Right)[0]);

        // In this state, the boss has landed, so the blow is over and the health can be judged.
        stage.WaitFor(() => boss.CurrentMovementState?.prefab?.Name == "Sit-In Seated", 3);
        Assert.Equal(1, hero.Health.NormalizedHealth);
    }

    [Theory]
    [InlineData("head-of-lunch")]
    [InlineData("acting-chief")]
    public void AChargeToTheEndOfTheFloorLeavesTheBossDazedAndAlive(string template)
    {
        using var stage = new Stage();
        TowerRun.Begin(stage.Run);
        var boss = TowerRun.SkipToBoss(stage.Run, template).Movement;
        stage.Run(0.5f);
        boss.AI!.Enabled = false;
        TowerRun.Put(boss, new(8, boss.Floor * FloorHolder.StoreyHeight + 0.4f));
        boss.ForceFacingDirection(1);
        boss.PlayMovementState(Assets.Find<CharacterMovementState>("Stampede"), forceInterrupt: true);

        // The charge may end in either of two ways: with a crash or with teetering. The test
        // accepts both, so it doesn't depend on what is at the end of the floor.
        stage.WaitFor(() => boss.CurrentMovementState?.prefab?.Name is "Stampede Crash" or "Teeter", 3);
        // The boss must still be dazed after 1.5 s and idle within another 2 s, so the daze lasts
        // between 1.5 s and 3.5 s.
        Assert.False(stage.RunUntil(boss.IsIdle, 1.5f));
        stage.WaitFor(boss.IsIdle, 2);
        // Neither the crash nor a fall may cost the boss any health.
        Assert.Equal(1, boss.Health.NormalizedHealth);
        Assert.Empty(stage.Errors);
    }

    /// <summary>
    /// Heroes beside the boss have no time to react once he runs, so he calls out before he starts. The floor stays lit until he has
    /// passed. The break that he takes afterwards is long enough for heroes to reach him.
    /// </summary>
    [Theory]
    [InlineData("caretaker", "Spring Clean")]
    [InlineData("legacy-hire", "Stampede")]
    [InlineData("ideal-employee", "Stampede")]
    [InlineData("head-of-lunch", "Lunch Rush")]
    [InlineData("head-of-security", "Stampede")]
    [InlineData("acting-chief", "Right Of Way")]
    [InlineData("interim-chief", "Exit Strategy")]
    public void AJumpAtTheCallClearsAChargeAndLeavesTimeToHitBack(string template, string attack)
    {
        const float minRestSeconds = 1.1f;
        // The sides, places and reaction times make 24 fights for each attack. The reaction times
        // lie close together, so that the jump doesn't work by a lucky moment alone.
        foreach (var side in (int[])[1, -1])
        foreach (var (distance, isCornered) in ((float, bool)[])[(0.8f, false), (0.8f, true), (2, false), (3.5f, true)])
        foreach (var reactionSeconds in (float[])[0.35f, 0.4f, 0.45f])
        {
            using var ring = new Ring();
            if (isCornered) Figures.Build(new(1.7f * side, 4, 0), new(1, 8, 10));
            Attack(ring, template, attack, distance, side);
            var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0];
            // The call is what the hero reacts to, so the reaction time counts from here and not
            // from the start of the attack.
            ring.WaitFor(() => boss.TalkingHead!.IsTalking, 1.2f);
            ring.Run(reactionSeconds);
            ring.Hero.GameObject.Lead().Jump = true;
            // This covers the rest of the wind-up and the whole run. The light is checked in each
            // frame, so even a short flicker fails the test.
            while (boss.Movement.CurrentMovementState is RelayMovementState or ChargeForwardLoopMovementState)
            {
                Assert.True(Scenes.FindFirst<ReachMark>()!.RequireComponent<Renderer>().Enabled);
                ring.Frame();
            }
            Assert.True(ring.Hero.Health.NormalizedHealth == 1, $"side {side}, {distance} away, after {reactionSeconds} s");
            // The boss must not be idle again for 1.1 s after the run, which is the hero's chance
            // to hit back.
            Assert.False(ring.RunUntil(boss.Movement.IsIdle, minRestSeconds));
        }
    }

    /// <summary>In front of a wall there is no room to run. The boss bounces off it, and takes his break there, too.</summary>
    [Theory]
    [InlineData("head-of-lunch", "Lunch Rush")]
    [InlineData("head-of-security", "Stampede")]
    [InlineData("acting-chief", "Right Of Way")]
    public void ABossWithHeroesOnHisHeadStillChargesAndRests(string template, string attack)
    {
        const float minWay = 0.7f, minRestSeconds = 1.1f;
        foreach (var side in (int[])[1, -1])
        foreach (var isAtWall in (bool[])[false, true])
        foreach (var riders in (int[])[1, 2])
        {
            using var ring = new Ring(others: 1);
            Attack(ring, template, attack, distance: 3, side);
            var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0];
            // The wall is 1.7 in front of the boss, between him and the hero on the floor, so the
            // charge hits it almost at once.
            if (isAtWall) Figures.Build(new(boss.X + 1.7f * side, 4, 0), new(1, 8, 10));
            ring.WaitFor(() => boss.TalkingHead!.IsTalking, 1.2f);
            // The second hero gets on first, so with one rider the first hero stays on the floor
            // as a target. With two, the first hero goes up as well, 0.3 further to the side and
            // higher.
            for (var i = 0; i < riders; i++) TowerRun.Put(TowerRun.Hero(1 - i), boss.HeadPosition + new Vector3(0.3f * i, 0.3f));

            var what = $"side {side}, at a wall {isAtWall}, {riders} on his head";
            Assert.True(ring.RunUntil(() => boss.Movement.CurrentMovementState is not RelayMovementState, 2), $"{what}: no charge begins");
            var left = boss.X;
            var right = boss.X;
            Assert.True(ring.RunUntil(AsksForAMoment, 2.5f), $"{what}: the boss takes no break");
            Assert.False(ring.RunUntil(boss.Movement.IsIdle, minRestSeconds), $"{what}: the break is too short");
            // The distance lies between the outermost places, so bouncing back counts, too. A boss
            // who starts at 5, runs to 5.5 and bounces back to 4.6 has covered 0.9, which is
            // enough.
            Assert.True(right - left > minWay, $"{what}: the charge covers only {right - left}");

            // Records how far the boss has been on either side in each frame, and is true once he
            // asks for his break.
            bool AsksForAMoment()
            {
                (left, right) = (MathF.Min(left, boss.X), MathF.Max(right, boss.X));
                // The break is recognised by its spoken line, so this text must change together
                // with the boss's.
                return boss.TalkingHead!.SpeechBubble.text.Text == "Phew… one moment.";
            }
        }
    }

    /// <summary>A hero who jumps late is only just off the floor, and one who jumps early is almost back on it.</summary>
    [Theory]
    [InlineData("caretaker", "Spring Clean")]
    [InlineData("legacy-hire", "Stampede")]
    [InlineData("head-of-lunch", "Lunch Rush")]
    [InlineData("acting-chief", "Right Of Way")]
    [InlineData("interim-chief", "Exit Strategy")]
    [InlineData("courier", "Express Delivery")]
    public void AChargeHitsHeroesOnTheFloorAndNobodyInTheAir(string template, string attack)
    {
        // The two speeds serve to time the jump. They must match the game's, or the hero jumps
        // earlier or later than the case says.
        const float distance = 10, speed = 11, heroSpeed = 5.5f, knockRange = 1.2f;
        foreach (var side in (int[])[1, -1])
        foreach (var runsTowards in (bool[])[false, true])
        foreach (var secondsBefore in (float[])[0, 0.15f, 0.4f, 0.65f])
        {
            using var ring = new Ring();
            Attack(ring, template, attack, distance, side);
            var boss = UnitManager.Instance.GetAllEnemiesOnFloor(ring.Hero, includeDead: false)[0];
            ring.WaitFor(() => boss.Movement.CurrentMovementState is ChargeForwardLoopMovementState, 2);
            var hands = ring.Hero.GameObject.Lead();
            hands.Way = runsTowards ? -side : 0;
            // A time of 0 stands for a hero who doesn't jump at all, and who must be hit.
            var jumps = secondsBefore > 0;
            var closingSpeed = runsTowards ? speed + heroSpeed : speed;
            // Turns the time before the impact into a distance. For 0.4 s, that is 1.2 + 0.4 * 11
            // = 5.6 if the hero stands, and 1.2 + 0.4 * 16.5 = 7.8 if he runs towards the boss.
            ring.RunUntil(() => MathF.Abs(boss.X - ring.Hero.X) < knockRange + secondsBefore * closingSpeed, 1);
            hands.Jump = jumps;
            ring.Run(0.9f);
            // Both directions are checked: a hero who jumps stays unhurt, and one who doesn't is
            // hit.
            Assert.True(jumps == (ring.Hero.Health.NormalizedHealth == 1), $"side {side}, running {runsTowards}, {secondsBefore} s before");
        }
    }

    /// <summary>
    /// When the chief has lost a quarter of his health, he charges, rests, stamps, and charges back. He rests at the parapet or before
    /// it, with the hero right beside him. A hero who is knocked down by the stamp gets up in time.
    /// </summary>
    [Theory]
    [InlineData(1, 4, true)]
    [InlineData(-1, 4, true)]
    [InlineData(1, -9, true)]
    [InlineData(1, 4, false)]
    [InlineData(-1, 4, false)]
    [InlineData(1, -9, false)]
    public void AHeroBesideARestingChiefCanAvoidHisSecondCharge(int side, float start, bool jumpsAtTheCall)
    {
        const float restSeconds = 1.9f, reactionSeconds = 0.4f, stampDamage = 1;
        using var stage = new Stage();
        var boss = TowerRun.BeginAtBoss(stage.Run, "acting-chief").Movement;
        var hero = TowerRun.Hero();
        // This protects the hero from the first charge, which isn't under test. It has to be over
        // before the stamp, which must be able to hurt him.
        hero.Health.SetInvulnerable(5);
        stage.Run(2.5f);
        TowerRun.Put(boss, new(start * side, hero.Floor * FloorHolder.StoreyHeight + 0.4f));
        TowerRun.Put(hero, new((start + 3) * side, hero.Floor * FloorHolder.StoreyHeight));
        boss.ForceFacingDirection(side);
        // A loss of 26 percent is just over the quarter that starts the sequence.
        boss.Health.TakeDamage(new(null, boss.Health.MaxHealth * 0.26f, DamageType.OutOfBounds, null));

        stage.WaitFor(() => IsPlaying("Half-Time"), 4);
        // The hero is put 1.2 behind the boss, on the side to which the second charge will go.
        TowerRun.Put(hero, new(boss.Position.X - 1.2f * side, hero.Floor * FloorHolder.StoreyHeight));
        // For 1.9 s, the boss must not even turn round, so heroes can use his rest.
        Assert.False(stage.RunUntil(() => boss.FacingDirection == -side, restSeconds));

        var hands = hero.GameObject.Lead();
        stage.WaitFor(() => IsPlaying("Second Half"), 1);
        stage.Run(reactionSeconds);
        hands.Jump = jumpsAtTheCall;
        stage.Run(0.3f);
        hands.Jump = false;
        stage.WaitFor(() => IsPlaying("And Back"), 3);
        Assert.Equal(-side, boss.FacingDirection);

        stage.Run(reactionSeconds);
        // The hero runs ahead of the charge, in the same direction, and jumps only 0.4 s after it
        // has begun.
        hands.Way = -side;
        stage.WaitFor(() => IsPlaying("Right Of Way Run"), 2);
        stage.Run(reactionSeconds);
        hands.Jump = true;
        stage.Run(1);
        // The hero who jumped at the call has lost nothing, and the other exactly the 1 point of
        // the stamp. Any more would come from the second charge.
        Assert.Equal(jumpsAtTheCall ? 0 : stampDamage, hero.Health.MaxHealth - hero.Health.CurrentHealth);

        bool IsPlaying(string state) => boss.CurrentMovementState?.prefab?.Name == state;
    }

    [Theory]
    [InlineData("head-of-lunch", "Big Belly Bump", 2)]
    [InlineData("head-of-lunch", "Lunch Rush", 2)]
    [InlineData("head-of-lunch", "Sit-In", 2)]
    [InlineData("acting-chief", "Handshake", 4)]
    [InlineData("acting-chief", "Right Of Way", 5)]
    [InlineData("acting-chief", "Big Dressing Down", 3)]
    [InlineData("acting-chief", "Foot Down", 1)]
    [InlineData("acting-chief", "Second Half", 1)]
    public void AnAttackHitsAStandingHeroOnlyOnceFromEitherSide(string template, string attack, float damage)
    {
        foreach (var facing in (int[])[1, -1])
        {
            using var ring = new Ring();
            Attack(ring, template, attack, distance: 2.3f, facing);
            ring.Run(0.7f);
            // A hit in the first 0.7 s would come without a fair warning, and could also be missed
            // by the count below.
            Assert.Equal(1, ring.Hero.Health.NormalizedHealth);
            ring.Run(1.5f);
            // The exact loss shows that the attack hit once. If a blow for 2 points hit again on
            // its way through the hero, 4 would be missing.
            Assert.Equal(damage, ring.Hero.Health.MaxHealth - ring.Hero.Health.CurrentHealth);
        }
    }

    [Theory]
    [InlineData(0, "Brush Off")]
    [InlineData(5, "Shake Off")]
    public void AnIdleBossReactsToBlowsWithAGesture(float lift, string gesture)
    {
        using var ring = new Ring();
        var boss = Figures.Spawn(5, template: "acting-chief").RequireComponent<CharacterMovement>();
        boss.AI!.Enabled = false;
        var hasGestured = false;
        // A single blow doesn't have to bring out the gesture, so the boss gets three, and one
        // reaction is enough.
        for (var blow = 0; blow < 3; blow++)
        {
            ring.Run(0.6f);
            boss.Health.TakeDamage(new(ring.Hero, 1, DamageType.Melee, boss.Head.Position, new(1, lift), null));
            // The |= operator runs its right side even after a gesture has been seen, so time also
            // passes after the later blows.
            hasGestured |= ring.RunUntil(() => boss.CurrentMovementState?.prefab?.Name == gesture, 0.7f);
        }
        Assert.True(hasGestured);
        ring.WaitFor(() => boss.IsCurrentlyPlaying(boss.idleState), 2);
    }

    /// <summary>
    /// Creates an enemy at a distance from the hero, lets it face the hero, and begins its attack. If the distance is negative, the hero
    /// is behind the enemy.
    /// </summary>
    internal static void Attack(Ring ring, string template, string attack, float distance, int facing)
    {
        // The hero stands at about 0. A distance of 2 puts the enemy at -2 if he faces right and
        // at 2 if he faces left, so the hero is in front of him in both cases.
        var boss = Figures.Spawn(-distance * facing, template: template).RequireComponent<CharacterMovement>();
        // The AI stays off after this method, so the enemy plays only the attack that was asked
        // for, and what follows from it.
        boss.AI!.Enabled = false;
        ring.Frame();
        boss.ForceFacingDirection(facing);
        // The enemy gets time to land and come to rest. The attack begins after this pause, as the
        // last step, so callers can count their seconds from the moment this method returns.
        ring.Run(0.8f);
        boss.PlayMovementState(Assets.Find<CharacterMovementState>(attack), forceInterrupt: true);
    }
}
