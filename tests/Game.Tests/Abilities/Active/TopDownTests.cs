/*
 * Plays the hero and single enemies in a level seen from above and checks where they go, whom they
 * hit and who changes sides. The hero is moved in two ways: by keys that Stage.Hands holds and
 * releases, or by forcing a movement state that is looked up by name. Tests then run the game
 * until an effect shows and read it from positions, health, faction or the current state. Up the
 * screen is Vector3.Forward, so the hero is often turned that way first.
 */
using static CornerOffice.Tests.AbilityRoom;

namespace CornerOffice.Tests.Abilities;

/// <summary>Tests of running and fighting in levels that are seen from above.</summary>
public sealed class TopDownTests : AbilityTest
{
    /// <summary>
    /// Read from the careers, so a move given to a new career is tested without a change here.
    /// Distinct is needed because careers may share a move, and each name should make one case.
    /// </summary>
    public static TheoryData<string> Moves =>
        [.. LevelInfo.RoroduzadFacility.archetypes.SelectMany(career => career.startingMoves).Select(move => move.Name).Distinct()];

    /// <summary>With half of the health or less, the hero plays another running state.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(2)]
    public void TheHeroRunsWhereItIsSteeredAndStopsThere(float health)
    {
        Enter();
        HeroUnit.Health.SetCurrentHealth(health);
        // Opposite directions follow each other, so the hero returns to about the same place and
        // doesn't run into the edge of the room. Each leg measures from its own start.
        foreach (var (key, way) in new[] { (Key.W, Vector3.Forward), (Key.S, Vector3.Back), (Key.A, Vector3.Left), (Key.D, Vector3.Right) })
        {
            var start = HeroUnit.Position;
            Stage.Hands.Hold(key);
            Stage.Run(0.6f);
            Stage.Hands.Release(key);
            Stage.Run(0.5f);
            var moved = HeroUnit.Position - start;
            // Since way has length 1, the dot product is the distance run in that direction. With
            // W and a move of (0.3, 0, 3.5) it is 3.5, and the angle is about 5 degrees, so both
            // limits hold.
            Assert.True(Vector3.Dot(moved, way) is > 2.5f and < 5 && Vector3.Angle(moved, way) < 12, $"{key}: {moved}");
            Assert.True(Vector3.Angle(HeroUnit.Movement.Torso.Transform.Forward.WithY(0), way) < 35, $"{key}: the hero faces another way");
            Assert.True(HeroUnit.Movement.Torso.Velocity.WithY(0).Magnitude < 1, $"{key}: the hero does not stop");
        }
    }

    /// <summary>With half of the health or less, the trainee plays another running state.</summary>
    [Theory]
    [InlineData(0, 5, 3)]
    [InlineData(-6, -4, 3)]
    [InlineData(0, -5, 1)]
    public void ATraineeComesFromAnySideAndHits(float x, float z, float health)
    {
        Enter();
        var trainee = Send(x, z);
        Stage.Frame();
        trainee.Health.SetCurrentHealth(health);
        // The result is dropped because the assertion below checks the same thing, with a message
        // that shows where the trainee ended and what it was playing.
        Stage.RunUntil(() => Lost(HeroUnit) > 0, 6);
        Assert.True(Lost(HeroUnit) > 0, $"{trainee.Position} plays {trainee.Movement.CurrentMovementState?.Name}");
    }

    [Theory]
    [MemberData(nameof(Moves))]
    public void CareerMovesWorkWhileTheHeroFacesUpTheScreen(string name)
    {
        var move = Assets.Find<CharacterMovementState>(name)!;
        Enter();
        HeroUnit.Movement.ForceFacingDirection(Vector3.Forward);
        var dummy = SendDummy(0, 1.1f);
        Stage.Run(0.7f);
        // Kept for Brag and Flash, which are recognised by the dummy leaving the state that it was
        // in before the move.
        var before = dummy.Movement.CurrentMovementState;
        HeroUnit.Movement.PlayMovementState(move, forceInterrupt: true);
        // Each move is judged by its own result. Dodge must carry the hero past the dummy by more
        // than 1, and Strawman must make a third unit beside the hero and the dummy. A name not
        // listed here has to hurt the dummy, so a new move that does something else needs its own
        // case.
        Func<bool> effect = name switch
        {
            "Dodge" => () => HeroUnit.Position.Z > dummy.Position.Z + 1,
            "Strawman" => () => Count<Unit>() == 3,
            "Brag" or "Flash" => () => dummy.Movement.CurrentMovementState != before,
            "Dart" => () => dummy.Faction == FactionType.Neutral,
            _ => () => Lost(dummy) > 0,
        };
        Stage.RunUntil(effect, 2.5f);
        Assert.True(effect(), $"the hero is at {HeroUnit.Position}");
        Stage.Run(0.5f);
        // The move goes up the screen, so the hero may drift only a little to either side.
        Assert.InRange(HeroUnit.Position.X, -1.2f, 1.2f);
    }

    /// <summary>The dart of the career PHD makes the enemy that it hits change sides, unless the enemy is a boss.</summary>
    [Fact]
    public void ADartDoesNotMakeABossChangeSides()
    {
        Enter("PHD");
        HeroUnit.Movement.ForceFacingDirection(Vector3.Forward);
        var boss = SendDummy(0, 1.6f, "head-of-lunch");
        Stage.Run(0.7f);
        HeroUnit.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Dart")!, forceInterrupt: true);
        // Proves that the dart reached the boss. Without this, a miss would pass the test too.
        Expect("the dart hits", 1, () => boss.Health.LastUnitToCauseDamage == HeroUnit);
        // RunUntil returns true as soon as the boss leaves its side, so false means that it stayed
        // an enemy for the whole 2 s.
        Assert.False(Stage.RunUntil(() => boss.Faction != FactionType.Enemy, 2));
    }

    [Fact]
    public void AnEnemyWhoSilencesTheHerosAbilitiesAlsoShoots()
    {
        Enter();
        Send(0, -5.5f, "invigilator");
        Expect("the hero is silenced", 4, () => ActivePassiveManager.Instance.HeroCurrentlySilenced);
        Expect("the hero is shot", 12, () => Lost(HeroUnit) > 0);
    }

    [Fact]
    public void ACameraFlashBlindsOnlyEnemiesInFrontWhoFaceTheHero()
    {
        Enter();
        var facing = SendDummy(2, 1);
        var turnedAway = SendDummy(2, -1);
        var behind = SendDummy(-2, 0);
        Stage.Run(0.3f);
        // This dummy stands to the right of the hero, so facing right turns its back to the flash.
        turnedAway.Movement.ForceFacingDirection(Vector3.Right);
        var flash = DataAsset.Create<AnimationMessageData>();
        flash.playMovementState = facing.Movement.headacheState;
        // The flash is called directly, and no time runs before the check, so the state must
        // change within the call. The comparison fails if the wrong dummy reacts as well as if the
        // right one doesn't.
        HeroUnit.AnimationMessages!.CauseCameraFlash(flash);
        Unit[] all = [facing, turnedAway, behind];
        Assert.Equal([facing], all.Where(unit => unit.Movement.IsCurrentlyPlaying(flash.playMovementState)));
    }

    [Fact]
    public void AHeroWhoVanishesLeavesABlackHoleThatPullsThingsIn()
    {
        Enter();
        HeroUnit.Movement.ForceFacingDirection(Vector3.Forward);
        var dummy = SendDummy(2, -2);
        // The crate nearest to the origin, where the hero vanishes and the hole opens. The
        // distances below are measured from there.
        var crate = Scenes.FindAll<IsDebris>().MinBy(debris => debris.Transform.Position.Magnitude)!;
        Stage.Run(0.4f);
        HeroUnit.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Vanish"), forceInterrupt: true);
        Expect("the hero is elsewhere", 1, () => HeroUnit.Position.Z > 3);
        // A crate that no longer exists counts as drawn in.
        Expect("the crate is drawn in", 2, () => crate == null || crate.Transform.Position.Magnitude < 2);
        Expect("the dummy is drawn in", 2, () => dummy.Position.WithY(0).Magnitude < 1 && Lost(dummy) > 0);
        Expect("the hole closes", 4, () => Count<BlackHoleSuction>() == 0);
        // The hole takes away the gravity of what it pulls, and both units must have it back once
        // it has closed.
        Assert.True(dummy.Movement.Torso.UseGravity && HeroUnit.Movement.Torso.UseGravity);
        Assert.Equal(0, Lost(HeroUnit));
    }

    [Fact]
    public void ATraineeAttacksAStandInInsteadOfTheHero()
    {
        Enter();
        HeroUnit.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Strawman"), forceInterrupt: true);
        var trainee = Send(0, 5);
        Expect("the trainee goes for the stand-in", 3, () => trainee.AI!.TargetUnit is { Faction: FactionType.Neutral });
    }
}
