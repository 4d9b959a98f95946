/*
 * Checks powers that act on others from a distance or over time: chokes, series of slaps, an
 * embrace, a change of side and the blocking of abilities. A test sends sturdy staff into the
 * ring, starts the power through the ring, a movement state or the Slap helper, and then watches
 * height, position, faction or health. Lost measures damage against the health that sturdy staff
 * start with, so it only fits units whose starting health the test has not replaced.
 */
namespace CornerOffice.Tests.States;

public sealed class PowerStateTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    /// <summary>Lying or high up, the victim ends at the same height as a standing one, and isn't flung upwards on the way.</summary>
    [Theory]
    [InlineData("stands")]
    [InlineData("lies")]
    [InlineData("is far too high")]
    public void AChokeBringsTheNearestEnemyToTheSameHeight(string victimThat)
    {
        // The units come back in the order of the places. The victim is therefore the one at 3,
        // and the one at 6 must stay unhurt.
        var crowd = _ring.SendSturdy(6, 3);
        var victim = crowd[1].Movement;
        if (victimThat == "lies")
        {
            victim.PlayMovementState(Assets.Find<CharacterMovementState>("Lying"), forceInterrupt: true);
            // The stun outlasts the 1.2 seconds below, so the victim is still lying when the choke
            // begins.
            victim.SetStunTime(3);
            _ring.Run(1.2f);
        }
        _ring.Play("Choke");
        _ring.Run(0.3f);
        if (victimThat == "is far too high") victim.CharacterPhysics.TeleportPosition(Vector3.Up * 8, stopMotion: true);

        // False is the wanted result: the victim never rose above the limit during the whole 1.2
        // seconds. The call also gives the choke time to work before the next check. The limit is
        // higher for the victim that starts far up, which would break 3.2 at once.
        Assert.False(_ring.RunUntil(() => victim.Position.Y > (victimThat == "is far too high" ? 11 : 3.2f), 1.2f));
        Assert.InRange(victim.Position.Y, 1.4f, 2.3f);
        Assert.Equal(Ring.SturdyHealth, crowd[0].Health.CurrentHealth);
    }

    [Fact]
    public void AChokeByHandHoldsItsVictimAtTheFistAndDropsItAtTheEnd()
    {
        var victim = _ring.SendSturdy(2)[0];
        // Works on a copy, so that useHand is not changed on the asset itself.
        var choke = EngineObject.Instantiate(Assets.Find<ForceChokeMovementState>("Choke")!);
        choke.useHand = true;
        _ring.Hero.Movement.PlayMovementState(choke, forceInterrupt: true);
        _ring.Run(1.3f);
        Assert.Equal(_ring.Hero.Movement.RightHandEnd.Position.X, victim.X, tolerance: 0.45f);
        Assert.True(victim.Position.Y > 1.2f);
        // Both must be true in the same frame: the victim is down again and has been hurt. The
        // time allowed follows the duration of the choke, so a longer one needs no new number
        // here.
        _ring.WaitFor(() => victim.Position.Y < 1 && Lost(victim) > 0, choke.duration + 1);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChokeHurtsTwiceEvenIfTheHeroWalksAway(bool walksOff)
    {
        var victim = _ring.SendSturdy(3)[0];
        _ring.Play("Choke");
        if (walksOff) _ring.Hands.Hold(Key.A);
        _ring.Run(1.7f);
        // Covers both rows: the hero who walks must be beyond -3, and the other one must not.
        Assert.Equal(walksOff, _ring.Hero.X < -3);
        Assert.True(victim.Position.Y > 1.4f);
        Assert.Equal(2, Lost(victim));
        // Waits for exactly 4, so a second portion of damage that was larger than the first would
        // not pass.
        _ring.WaitFor(() => Lost(victim) == 4, 0.6f);
        // The choke must not leave a looping sound behind, not even in an object that is kept
        // between scenes.
        Assert.DoesNotContain(Scenes.FindEvenKept<EffectSoundInstance>(), static sound => sound.IsPlaying && sound.IsLooping);
    }

    [Theory]
    [InlineData(Key.D, 1)]
    [InlineData(Key.A, -1)]
    public void AChokeThrowsThreeEnemiesWhereThePlayerSteers(Key held, int side)
    {
        var crowd = _ring.SendSturdy(2, 3, 4);
        _ring.Play("Choke 2");
        _ring.Run(0.8f);
        // The direction is held 0.1 seconds before the hit key, so that it is already known when
        // the throw starts.
        _ring.Hands.Hold(held);
        _ring.Run(0.1f);
        _ring.Hands.Hold(Key.J);
        _ring.Run(1.4f);
        // Measured from the middle enemy at 3. To the right each must get beyond 5, to the left
        // below 1, so the one that starts at 4 has to fly more than 3.
        Assert.All(crowd, unit => Assert.True((unit.X - 3) * side > 2, $"flew to {unit.X}"));
    }

    /// <summary>
    /// Without a damage definition, the first of three or more slaps doesn't hurt, and those between the first and the last hurt only a
    /// victim with more health than there are slaps. With a definition, the first slap hurts, and then every second one.
    /// </summary>
    [Theory]
    [InlineData(2, 10, false, 2)]
    [InlineData(4, 3, false, 1)]
    [InlineData(4, 10, false, 3)]
    [InlineData(5, 10, true, 3)]
    public void SlapDamageDependsOnSlapCountAndVictimHealth(int slaps, float health, bool hasDefinition, float lost)
    {
        var victim = _ring.SendSturdy(3)[0];
        victim.Health.SetCurrentHealth(health);
        Slap(victim, slaps, hasDefinition ? DamageData.Damage1NoKnock : null, spank: false);
        // The slaps come 0.3 seconds apart and the first without delay. Four of them end after 0.9
        // seconds, and the check follows at 1.0.
        _ring.Run(0.3f * (slaps - 1) + 0.1f);
        // With four slaps and 3 health, only the last one hurts, because 3 is not more than 4.
        // With 10 health the second, third and fourth hurt. With a definition, slaps one, three
        // and five hurt.
        Assert.Equal(health - lost, victim.Health.CurrentHealth);
    }

    [Fact]
    public void ReleasingAVictimEndsAllHoldsAndSpankedStaffTurnNeutral()
    {
        new GameObject("Slaps").AddComponent<SlapManager>();
        var crowd = _ring.SendSturdy(3, 6);
        foreach (var unit in crowd) Slap(unit, 2, null, spank: true);
        Assert.Equal(2, CountHolds());
        // Only the first victim is released, yet the holds of both must be gone a frame later.
        crowd[0].Health.RemoveConstrainingObjects();
        _ring.Frame();
        Assert.Equal(0, CountHolds());
        // Leaves time for both slaps of each series. The victims must still turn neutral although
        // their holds ended early.
        _ring.Run(0.7f);
        Assert.All(crowd, static unit => Assert.Equal(FactionType.Neutral, unit.Faction));

        static int CountHolds() => Scenes.Active.RootObjects.Count(static root => root.Name == "ForcePush");
    }

    /// <summary>The worker embraces a nearby ally, who does not want that. If no ally is near, the worker dances instead.</summary>
    [Theory]
    [InlineData(4, "Embarrassed")]
    [InlineData(12, "Dancing")]
    public void AnUnreturnedEmbraceEndsInShameOrInADance(float otherX, string state)
    {
        // The worker stands at 5, so the ally is 1 away in the first row and 7 in the second.
        var lover = _ring.SendSturdy(5, otherX)[0].Movement;
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(Vector3.Left * 10, stopMotion: true);
        lover.PlayMovementState(Assets.Find<CharacterMovementState>("Making Out"), forceInterrupt: true);
        _ring.WaitFor(() => lover.CurrentMovementState?.prefab?.Name == state, 5.2f);
    }

    [Fact]
    public void AWorkerWhoReceivesATopHatBecomesAHealthyEnemy()
    {
        var heir = _ring.SendSturdy(3)[0];
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(Vector3.Left * 10, stopMotion: true);
        heir.AssignOriginalFaction(FactionType.Neutral);
        heir.Health.SetCurrentHealth(1);
        var state = DataAsset.Create<ReceiveTopHatMovementState>();
        (state.topHatPrefab, state.takeFullControl, state.maintainHeights) = (new GameObject("Hat"), true, false);
        heir.Movement.PlayMovementState(state, forceInterrupt: true);

        _ring.WaitFor(() => heir.Faction == FactionType.Enemy, 13);
        // The worker had 1 health left, so a loss of 0 means that it was healed completely.
        Assert.Equal(0, Lost(heir));
        Assert.InRange(heir.Position.Y, 1.5f, 5);
        Assert.Contains(heir.TalkingHead!.TopHalfTransform.GetComponentsInChildren<Transform>(true),
            static part => part.Name.StartsWith("Hat"));
        _ring.WaitFor(() => !heir.Movement.IsCurrentlyPlaying(state), 2);
    }

    /// <summary>Each row is a move that makes enemies neutral for a while, and the seconds after which they are enemies again.</summary>
    [Theory]
    [InlineData("Slap 2", 1)]
    [InlineData("Party", 6.5f)]
    public void AWorkerWhoBecomesAnEnemyStaysOne(string move, float seconds)
    {
        var unit = _ring.SendSturdy(1)[0];
        unit.AssignOriginalFaction(FactionType.Neutral);
        var state = DataAsset.Create<BecomeEnemyMovementState>();
        (state.maxDuration, state.takeFullControl) = (0.6f, true);
        unit.Movement.PlayMovementState(state, forceInterrupt: true);
        _ring.Run(0.5f);
        Assert.Equal(FactionType.Neutral, unit.Faction);
        _ring.Run(1);
        Assert.Equal(FactionType.Enemy, unit.Faction);

        // The worker now goes neutral for a while and must come back as an enemy. It would return
        // to neutral if only its current faction had changed and not its original one.
        _ring.Play(move);
        _ring.WaitFor(() => unit.Faction == FactionType.Neutral, 0.5f);
        _ring.WaitFor(() => unit.Faction == FactionType.Enemy, seconds);
    }

    [Fact]
    public void AnEnemyCanBlockTheAbilitiesOfAHeroInRange()
    {
        var abilities = new GameObject("Abilities").AddComponent<ActivePassiveManager>();
        var caster = _ring.SendSturdy(3)[0];
        var state = DataAsset.Create<BlockActivePassivesMovementState>();
        state.takeFullControl = true;
        caster.AI!.AssignEnemyTarget(_ring.Hero);
        caster.Movement.PlayMovementState(state, forceInterrupt: true);
        // Triggers the action of the state directly, without waiting for the clip to do so.
        caster.Movement.PerformAction(data: null);

        // The hero has to stay silenced for the full 2.5 seconds. Only the teleport out of range
        // may end it.
        Assert.False(_ring.RunUntil(() => !abilities.HeroCurrentlySilenced, 2.5f));
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(Vector3.Left * 10, stopMotion: true);
        _ring.WaitFor(() => !abilities.HeroCurrentlySilenced, 1.1f);
        Assert.False(caster.Movement.IsCurrentlyPlaying(state));
    }

    private static float Lost(Unit unit) => Ring.SturdyHealth - unit.Health.CurrentHealth;

    /// <summary>
    /// The interval of 0.3 is also used in the running time of the damage test, so the two have to
    /// change together.
    /// </summary>
    private void Slap(Unit victim, int slaps, DamageData? damage, bool spank) => SlapManager.ApplyForceSlap(
        _ring.Hero, victim, damage, playAnimationState: null, slaps, slapDelay: 0, slapInterval: 0.3f, slapForce: 2,
        holdEnemyInPlaceForce: 150, holdEnemyInPlaceTime: 2, new(0, 0.4f), angleHeldEnemyUpward: false, spank);
}
