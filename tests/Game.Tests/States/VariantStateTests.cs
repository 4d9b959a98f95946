/*
 * Plays special movement states on the hero or a worker in a ring, and checks the clip, speed,
 * damage or effect that results. States come from the game's assets where their content matters,
 * and are made in code where a test needs its own numbers. Several tests call PerformAction
 * themselves to set off a state's effect at a known moment. ExitState then shows what a state
 * undoes, or what carries over to the next play.
 */
namespace CornerOffice.Tests.States;

/// <summary>
/// Tests of states that vary a plain move, and of some others: a suspicious look, a boost, a summoned attack, a speech and a dance.
/// </summary>
public sealed class VariantStateTests : IDisposable
{
    private readonly Ring _ring = new();

    private CharacterMovement Hero => _ring.Hero.Movement;
    private Animator Skeleton => Hero.CharacterPhysics.animator;

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AMoveWithSeveralDamagesCyclesThroughThem()
    {
        var move = Assets.Find<MultipleDamageDataMovementState>("Three Steps 2")!;
        for (var play = 0; play < 2; play++)
        {
            Hero.PlayMovementState(move, forceInterrupt: true);
            // Six reads must give the whole list and then its first entry again, so the move needs
            // exactly five damages. The second play shows that the cycle starts from the beginning
            // after an exit.
            Assert.Equal([.. move.damages, move.damages[0]], Enumerable.Range(0, 6).Select(_ => Hero.GetDamageData()));
            Hero.ExitState();
        }
    }

    [Theory]
    [InlineData("Punch 2", 1, "FlurryRight", "FlurryLeft")]
    [InlineData("Slap 2", 1, "BackhandRight", "BackhandRight")]
    [InlineData("Slap 2", -1, "BackhandLeft", "BackhandLeft")]
    public void PunchClipsAlternateAndSlapClipsDependOnTheSide(string move, int facing, params string[] clips)
    {
        Hero.ForceFacingDirection(facing);
        foreach (var clip in clips)
        {
            // The state is left and played again for each clip. A punch changes hands between
            // plays, while a slap keeps to the side that the hero faces.
            Hero.PlayMovementState(Assets.Find<CharacterMovementState>(move), forceInterrupt: true);
            Assert.Equal(Animator.StringToHash(clip), Skeleton.GetCurrentState().NameHash);
            Hero.ExitState();
        }
    }

    [Theory]
    [InlineData(0, 1.5f)]
    [InlineData(1, 1.75f)]
    [InlineData(2, 2)]
    public void AMovesClipCanPlayFasterAtAHigherDifficulty(int difficulty, float speed)
    {
        Saves.Load();
        GameSaveDataController.GetLevelData(LevelManager.Level)!.SetDifficultyLevel(difficulty);
        // The additions do not pile up: difficulty 2 gives 1.5 + 0.5 = 2, and not 1.5 + 0.25 + 0.5
        // = 2.25.
        var aim = DataAsset.Create<AdjustAnimationSpeedMovementState>();
        (aim.speedM, aim.difficulty1AdditionalSpeedM, aim.difficulty2AdditionalSpeedM) = (1.5f, 0.25f, 0.5f);
        Hero.PlayMovementState(aim, forceInterrupt: true);
        Assert.Equal(speed, Skeleton.Speed);
        Hero.ExitState();
        Assert.Equal(1, Skeleton.Speed);
    }

    [Fact]
    public void ARandomAnimationSpeedIsUndoneAfterwards()
    {
        // 0.4 lies outside the random range of 0.75 to 1.5, so a change is certain to be seen. It
        // also differs from the normal speed of 1, so the last check proves that the earlier value
        // is restored.
        Skeleton.Speed = 0.4f;
        Hero.PlayMovementState(DataAsset.Create<RandomAnimationSpeedMovementState>(), forceInterrupt: true);
        Assert.InRange(Skeleton.Speed, 0.75f, 1.5f);
        Hero.ExitState();
        Assert.Equal(0.4f, Skeleton.Speed);
    }

    [Fact]
    public void ARandomClipCanBeAnyOfItsList()
    {
        var move = DataAsset.Create<RandomAnimationMovementState>();
        move.possibleAnimations = ["Dance", "Cower", "Talk"];
        var played = new HashSet<int>();
        // If the draws are even, the chance that 30 plays miss one of three clips is about 3 ×
        // (2/3)^30, less than 1 in 50,000.
        for (var i = 0; i < 30; i++)
        {
            Hero.PlayMovementState(move, forceInterrupt: true);
            played.Add(Skeleton.GetCurrentState().NameHash);
            Hero.ExitState();
        }
        Assert.Equal(move.possibleAnimations.Select(Animator.StringToHash).ToHashSet(), played);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void ASuspiciousFaceTurnsUpOrDownToWhatItSuspects(int way)
    {
        var worker = _ring.Send(3).Movement;
        _ring.Run(0.3f);
        worker.AI!.SetLastSeenEnemyXYDirection(Vector3.Up * way);
        // The test changes a copy, so that the asset keeps its own setting of takeFullControl.
        var suspicion = EngineObject.Instantiate(Assets.Find<CharacterMovementState>("Idle Suspicious")!);
        suspicion.takeFullControl = true;
        worker.PlayMovementState(suspicion, forceInterrupt: true);
        _ring.Run(0.6f);
        // Multiplying by the way turns a downward look into a positive number, so both rows share
        // one range.
        Assert.InRange(worker.Head.Transform.Forward.Y * way, 0.3f, 1);
    }

    [Fact]
    public void ABoostHealsAndDoublesHits()
    {
        // Health starts low to leave room for the healing: 5 + 2 = 7.
        _ring.Hero.Health.SetCurrentHealth(5);
        var sip = DataAsset.Create<DamageIncreaseMovementState>();
        (sip.numberOfMoves, sip.healing) = (3, 2);
        Hero.PlayMovementState(sip, forceInterrupt: true);
        Hero.PerformAction(null);
        Assert.Equal(2, _ring.Combo.GetDamageMultiplier());
        Assert.Equal(7, _ring.Hero.Health.CurrentHealth);
    }

    [Fact]
    public void ASummonedAttackGoesToTheHeroAndLeavesItsMarkThere()
    {
        var attack = new GameObject("Bolt");
        var mark = new GameObject("Mark").Transform;
        mark.SetParent(attack.Transform);
        attack.AddComponent<SummonedAttack>().Author("_targetTransform", mark);
        var summon = DataAsset.Create<SpawnGameObjectMovementState>();
        summon.spawnObjectPrefab = attack;
        Hero.CharacterPhysics.TeleportPosition(Vector3.Left * 3, stopMotion: true);
        var caster = _ring.Send(6).Movement;
        caster.PlayMovementState(summon, forceInterrupt: true);
        caster.PerformAction(null);
        // The mark begins as a child of the attack, so it appears among the root objects only once
        // it has been detached. Single also fails if there are two. The hero stands at -3 and the
        // caster at 6, which tells the target from the caster.
        Assert.Equal(-3, Scenes.Active.RootObjects.Single(thing => thing.Name == "Mark").Transform.Position.X, 0.2f);
    }

    [Fact]
    public void ABackOffSpeechSendsAwayStaffInSightOnBothSides()
    {
        Unit[] workers = [_ring.Send(3), _ring.Send(-3), _ring.Send(8)];
        // The wall at 6 stands between the hero and the worker at 8, who therefore keeps a
        // direction of 0 while the other two walk away.
        Figures.Build(new(6, 2), new(0.5f, 4, 4));
        // A cardboard decoy hears the speech, too. Nothing controls the decoy, so an attempt to send it away would log an error.
        EngineObject.Instantiate(Assets.Find<GameObject>("stand-in")!, new(1.5f, 0, 0), Quaternion.Identity);
        _ring.Run(0.3f);
        var speech = DataAsset.Create<BackOffMovementState>();
        (speech.speechStrings, speech.speechSounds) = (["Hi"], [Assets.Find<EffectSoundBank>("Chatter")!]);
        speech.takeFullControl = true;
        Hero.PlayMovementState(speech, forceInterrupt: true);
        Hero.PerformAction(null);
        _ring.Run(0.1f);
        Assert.Equal("Hi", Hero.TalkingHead!.SpeechBubble.text.Text);
        Assert.Equal([1, -1, 0], workers.Select(worker => MathF.Round(worker.Movement.Input.XZDirection.X)));

        _ring.Run(2);
        Assert.True(Hero.IsCurrentlyPlaying(speech));
        // The first action starts the speech and the second ends it. The state holds on in
        // between, even after two seconds.
        Hero.PerformAction(null);
        Assert.False(Hero.TalkingHead.IsTalking);
    }

    [Fact]
    public void ADanceHoldsForItsTimeUnlessTheDancerStrikes()
    {
        var dance = DataAsset.Create<DancingMovementState>();
        (dance.fullBodyAnimationState, dance.takeFullControl, dance.canInterrupt, dance.duration) = ("Dance", true, false, 1);
        var hands = Hero.GameObject.Lead();
        Hero.PlayMovementState(dance, forceInterrupt: true);
        // Walking must not cut the dance short: it still plays at 0.9 s and ends by itself before
        // 1.2 s.
        hands.Way = 1;
        _ring.Run(0.9f);
        Assert.True(Hero.IsCurrentlyPlaying(dance));
        _ring.Run(0.3f);
        Assert.False(Hero.IsCurrentlyPlaying(dance));

        Hero.PlayMovementState(dance, forceInterrupt: true);
        // The way is still held from before, so the blow is the one new input. It ends the dance
        // within 0.1 s although canInterrupt is false.
        hands.Attack = true;
        _ring.Run(0.1f);
        Assert.False(Hero.IsCurrentlyPlaying(dance));
    }
}
