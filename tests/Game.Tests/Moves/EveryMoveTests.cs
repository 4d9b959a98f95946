/*
 * Plays the game's named moves in trials with a hero and a crowd, and checks that each has its
 * effect, undoes its changes, spares friends and hurts as much as its card says. The names come
 * from the assets, and what a move must do is looked up by name in a table, with a usual effect
 * for names that have no entry. PlayUntilItsEffect hands over a trial whose move has already
 * worked. The caller may then cause an accident, asks the trial whether everything is restored,
 * and disposes of it. Mutations are compared with their plain moves, either by their data or by
 * counting hits on a single sturdy victim.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>Tests of every move, which is any state that has a name for players. New moves are tested without being listed.</summary>
public sealed class EveryMoveTests
{
    /// <summary>
    /// What certain moves must do. Any other move must hurt somebody if its base damage is above 0, and otherwise at least affect
    /// somebody.
    /// </summary>
    private static readonly Dictionary<string, Func<MoveTrial, bool>> _effects = new()
    {
        ["Arm Slam"] = trial => trial.Crowd.All(unit => unit.Movement.IsStunned),
        ["Dodge"] = trial => trial.HeroAdvance > 2.2f && !trial.IsAnybodyAffected,
        ["Dodge 2"] = trial => trial.HeroAdvance > 3 && trial.IsAnybodyHurt,
        ["Flex"] = trial => trial.Crowd.All(unit => unit.Movement.IsStunned),
        ["Flex 2"] = trial => trial.Hero.HeadPosition.Y > 2.1f && trial.IsAnybodyAffected,
        ["Float"] = trial => trial.Crowd.All(unit => unit.Position.Y > 1.4f && !unit.Movement.Torso.UseGravity),
        ["Brag"] = trial => trial.Crowd.All(unit => unit.Movement.CurrentMovementState?.prefab?.Name == "Doze"),
        ["Point"] = trial => trial.Crowd[0].TalkingHead!.IsTalking,
        ["Mug"] = trial => trial.IsAnybodyHurt && trial.Crowd[0].Movement.IsStunned,
        ["Banana"] = trial => trial.Crowd.Any(unit => unit.Movement.CurrentMovementState?.prefab == unit.Movement.slipBackwardsState),
        ["Memo"] = AreBothAheadHurt,
        ["Parcel"] = AreBothAheadHurt,
        ["Rifle 2"] = AreBothAheadHurt,
        ["Cannon"] = AreBothAheadHurt,
        ["Snipe"] = trial => trial.Crowd[1].Health.NormalizedHealth < 1,
        ["MailBomb"] = trial => AreBothAheadHurt(trial) && trial.Hero.Health.NormalizedHealth == 1,
        ["MailBomb 2"] = AreBothAheadHurt,
        ["Star"] = trial => trial.IsAnybodyHurt && Scenes.FindAll<DestroyWithOtherObject>().Length > 0,
        ["TaserGun"] = trial => trial.Crowd.Any(unit => unit.Movement.IsElectrocuted()),
        ["GlueGun"] = trial => trial.Crowd.Any(unit => unit.Movement.StickingBodyPartCount > 0),
        ["Swap"] = trial => trial.HeroAdvance > 0.8f && trial.Crowd[0].X * trial.Facing < 0.3f,
        ["Swap 2"] = IsAnybodyTurned,
        ["Dart"] = IsAnybodyTurned,
        ["Lure"] = trial => trial.Crowd.Any(unit => unit.Movement.CurrentMovementState is MakingOutMovementState),
        ["Lure 2"] = trial => trial.Crowd.All(unit => unit.Movement.Spine2.GetComponents<ConfigurableJoint>().Length > 1),
        ["Flash"] = trial => trial.Hero.Movement.WeaponVisibility.CurrentWeapon?.Type == WeaponType.PolaroidPicture,
        ["Sugar"] = trial => trial.Hero.TalkingHead!.IsTalking,
        ["Strawman"] = trial => trial.Crowd.Any(unit => unit.AI!.TargetUnit is { Faction: FactionType.Neutral }),
        ["Vanish"] = trial => trial.HeroAdvance > 3 && trial.Crowd.All(unit => !unit.Movement.Torso.UseGravity),
        ["CoffeeSip"] = trial => trial.HitsCountDouble,
        ["CoffeeSip 2"] = trial => trial.HitsCountDouble,
        ["Reload"] = trial => trial.IsReloaded,
        ["Reload 2"] = trial => trial.IsReloaded,
        ["Sword 2"] = trial => trial.IsAnybodyHurt,
        ["Bat 2"] = trial => trial.Crowd.All(unit => unit.Health.NormalizedHealth < 1),
        ["Broom"] = AreBothAheadHurt,
        ["Notes"] = trial => trial.Hero.TalkingHead!.IsTalking,
        ["Notes 2"] = trial => trial.Hero.TalkingHead!.IsTalking,
    };

    /// <summary>
    /// Each key completes the failure message "when ...", which tells which accident left something
    /// behind. The actions run on a trial whose move has already had its effect, so there is
    /// something to undo.
    /// </summary>
    private static readonly Dictionary<string, Action<MoveTrial>> _accidents = new()
    {
        ["its performer dies"] = trial => trial.Hero.Kill(),
        ["its performer is destroyed"] = trial => EngineObject.Destroy(trial.Hero.GameObject),
        ["its victims die"] = trial => Array.ForEach(trial.Crowd, Figures.Kill),
        ["its victims are destroyed"] = trial => Array.ForEach(trial.Crowd, unit => EngineObject.Destroy(unit.GameObject)),
        ["the scene ends"] = _ => Scenes.Load("empty"),
    };

    /// <summary>
    /// Read from the assets, so a new move is in the list as soon as it has a name key and isn't a
    /// dummy upgrade.
    /// </summary>
    public static TheoryData<string> Moves => NamesOf(IsMove);

    /// <summary>All moves with a weapon, except for those that hit everybody on a line. Friends have to step out of that line.</summary>
    public static TheoryData<string> WeaponMoves => NamesOf(state => IsMove(state) && state.showWeaponType?.prefab is { } weapon
        && weapon.projectile?.GetComponent<ProjectileLineDamageDealer>() == null);

    [Theory, MemberData(nameof(Moves))]
    public void AMoveWorksInBothDirectionsAndUndoesItsChanges(string name)
    {
        foreach (var facing in (int[])[1, -1])
        {
            // Each direction gets a trial of its own, disposed of before the next begins, so
            // leftovers of one can't hide or cause a failure in the other.
            using var trial = PlayUntilItsEffect(name, facing);
            trial.AssertEverythingIsRestored($"facing {facing}");
        }
    }

    [Theory, MemberData(nameof(Moves))]
    public void AMoveThatIsCutShortLeavesNothingBehind(string name)
    {
        foreach (var (when, accident) in _accidents)
        {
            // The trial is built anew for each accident, because a dead hero or an ended scene
            // can't be used again.
            using var trial = PlayUntilItsEffect(name, facing: 1);
            accident(trial);
            trial.AssertEverythingIsRestored($"when {when}");
        }
    }

    [Theory, MemberData(nameof(WeaponMoves))]
    public void AWeaponSparesFriends(string name)
    {
        foreach (var facing in (int[])[1, -1])
        {
            // Friends stand in for the usual crowd here, and no effect is asked for: a weapon that
            // does nothing to them passes.
            using var trial = new MoveTrial(name, facing, amongFriends: true);
            trial.AssertNobodyIsHarmed();
        }
    }

    /// <summary>
    /// The moves that deal damage, except for three. Arm Slam hurts only those right below the fists, the shocks of TaserGun 2's two
    /// darts add up, and Flex 2 makes the hero grow, which adds damage.
    /// </summary>
    public static TheoryData<string> MovesWithDamage =>
        NamesOf(static state => IsMove(state) && state.DamageOfAHit(player: null) > 0
            && state.Name is not ("Arm Slam" or "TaserGun 2" or "Flex 2"));

    /// <summary>The card includes what passives add, so the hits must include it, too.</summary>
    [Theory, MemberData(nameof(MovesWithDamage))]
    public void AMoveHurtsAsMuchAsItsCardSays(string name)
    {
        using var trial = new MoveTrial(name, facing: 1, extraDamage: 2);
        // The hero's player is passed so that the extra damage of 2 is part of the number. The
        // list of moves passes null instead, which leaves a player's additions out when it picks
        // the moves that deal damage.
        var said = trial.Move.DamageOfAHit(trial.Hero.ControllingPlayer);
        var hits = trial.RecordHits(seconds: 3);
        // One hit of exactly this size within the three seconds is enough. Other hits of the same
        // move may be larger or smaller, and the message lists the different sizes that occurred.
        Assert.True(hits.Contains(said), $"{name} says {said} and takes {string.Join(", ", hits.Distinct())}");
    }

    [Theory]
    [InlineData("Swing", "1 → 2 damage a hit (punch).")]
    [InlineData("Punch", "more hits, 0.4 damage a hit (punch).")]
    public void ACardShowsWhatAMutationImproves(string name, string facts)
    {
        using var stage = new Stage();
        var move = Assets.Find<CharacterMovementState>(name)!;
        // The mutation describes itself against the plain move, so the text has an arrow where a
        // value changes, as in 1 → 2. No player is given, so passives don't alter the numbers.
        Assert.Equal(facts, move.combinedMove!.DescribeFacts(player: null, before: move));
    }

    /// <summary>
    /// Combo levels and passives add damage to every hit, so a move with many small hits would become stronger than all others.
    /// </summary>
    [Theory, InlineData("Hamster"), InlineData("Laser"), InlineData("Pistol"), InlineData("Rifle"), InlineData("Cannon")]
    public void AMutatedGunHurtsMoreWithAtMostFiveHitsAPress(string name)
    {
        // A mutated gun is found by its name, which is that of the plain gun followed by " 2".
        // Both are measured in the same way, each in a new ring.
        var (plain, mutated) = (PressOnce(name), PressOnce($"{name} 2"));
        Assert.InRange(plain.hits, 1, 5);
        Assert.InRange(mutated.hits, 1, 5);
        Assert.True(mutated.loss > plain.loss, $"{mutated.loss} after {plain.loss}");
    }

    /// <summary>
    /// A mutation takes the place of its move in the player's list. Both must have the same cooldown, and either both are guns or neither
    /// is.
    /// </summary>
    [Fact]
    public void AMutationCostsWhatItsMoveCosts()
    {
        using var stage = new Stage();
        foreach (var move in Assets.All<CharacterMovementState>())
        {
            // Moves without a mutation are skipped. For the others, the mutation must itself count
            // as a move and have a name key of its own, or the player would see no difference in
            // the list.
            if (move.combinedMove is not { } mutation) continue;
            Assert.True(IsMove(mutation) && mutation != move && mutation.nameKey != move.nameKey, $"{move.Name} mutates into nothing new");
            Assert.True(mutation.coolDownTime == move.coolDownTime && mutation.isGun == move.isGun, $"{mutation.Name} has another cost");
        }
    }

    private static TheoryData<string> NamesOf(Func<CharacterMovementState, bool> counts)
    {
        // The stage is needed only while the assets are read. Sorting the names keeps the test
        // cases in the same order however the assets are enumerated.
        using var stage = new Stage();
        return [.. Assets.All<CharacterMovementState>().Where(counts).Select(move => move.Name).Order()];
    }

    /// <summary>
    /// States without a name key are not shown to players as moves, and dummy upgrades are left out
    /// although they may have one.
    /// </summary>
    private static bool IsMove(CharacterMovementState state) => state.nameKey.Length > 0 && !state.isDummyUpgrade;

    /// <summary>
    /// Returns a trial that the caller has to dispose of. If the effect doesn't occur, the
    /// assertion throws and no trial is returned.
    /// </summary>
    private static MoveTrial PlayUntilItsEffect(string name, int facing)
    {
        var trial = new MoveTrial(name, facing);
        try
        {
            trial.AssertItHasItsEffect(_effects.GetValueOrDefault(name, UsualEffect));
            return trial;
        }
        catch
        {
            // The caller's using statement never receives this trial, so it has to be cleaned up
            // here. The bare throw then passes on the failure with its stack trace.
            trial.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Plays a move once on one victim and returns how often the victim's loss rose, and the loss
    /// at the end.
    /// </summary>
    private static (int hits, float loss) PressOnce(string move)
    {
        using var ring = new Ring();
        var victim = ring.SendSturdy(1.3f)[0];
        victim.Health.SetRockHard(10);
        ring.Play(move);
        var hits = 0;
        var loss = 0f;
        for (var end = Time.Now + 4.5f; Time.Now < end; ring.Frame())
        {
            // Compares each frame with the one before. Losses of 0, 1, 1 and 2.5 give two hits and
            // a loss of 2.5. Hits that land in the same frame count as one.
            if (victim.Loss() > loss) hits++;
            loss = victim.Loss();
        }
        return (hits, loss);
    }

    /// <summary>
    /// The first two of the crowd are the ones that have to be hurt. Where the others stand doesn't
    /// matter, so they may stay unhurt.
    /// </summary>
    private static bool AreBothAheadHurt(MoveTrial trial) => trial.Crowd[..2].All(unit => unit.Health.NormalizedHealth < 1);
    private static bool IsAnybodyTurned(MoveTrial trial) => trial.Crowd.Any(unit => unit.Faction == FactionType.Neutral);

    /// <summary>
    /// The pattern also fails when there is no damage data at all, so such a move only has to
    /// affect somebody.
    /// </summary>
    private static bool UsualEffect(MoveTrial trial) =>
        trial.Move.damageData is { baseDamage: > 0 } ? trial.IsAnybodyHurt : trial.IsAnybodyAffected;
}
