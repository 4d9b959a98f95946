/*
 * Presses the attack key on a floor of the game and checks which move the hero plays and how
 * cooldowns affect that. The constructor runs the loaded floor for a second before it reads the
 * main player's hero and abilities, which must exist by then. Attack itself takes 0.04 seconds of
 * stage time, which counts towards the timings in the tests.
 */
namespace CornerOffice.Tests.Moves;

/// <summary>How the attack button plays the moves of a player's list.</summary>
public sealed class AttackTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CharacterMovement _hero;
    private readonly PlayerAbilities _abilities;

    public AttackTests()
    {
        Scenes.Load("first-floor");
        _stage.Run(1);
        _hero = PlayerManager.Main!.VontelHero!.Movement;
        _abilities = PlayerManager.Main!.Abilities;
    }

    public void Dispose() => _stage.End();

    [Fact]
    public void EachPressPlaysTheNextMoveOfTheList()
    {
        var moves = _abilities.PrimaryMoveList!.Moves;
        // Goes one press beyond the end of the list. With five moves, the sixth press has i = 5,
        // and 5 % 5 = 0 expects the first move again.
        for (var i = 0; i <= moves.Count; i++)
        {
            Attack();
            Assert.Equal(moves[i % moves.Count].CharacterMovementState!.Name, _hero.CurrentMovementState!.prefab!.Name);
            _stage.Run(1);
        }
    }

    /// <summary>A blow can be interrupted right after the moment at which it hits, so a player who keeps pressing keeps striking.</summary>
    [Fact]
    public void RepeatedPressesPlayBlowsWithoutAPause()
    {
        var moves = new List<string>();
        for (var i = 0; i < 40; i++)
        {
            Attack();
            _stage.Run(0.03f);
            var name = _hero.CurrentMovementState!.prefab!.Name;
            // A name is added only when it changes. The 40 presses span 40 × 0.07 = 2.8 seconds,
            // in which seven moves must have begun.
            if (moves.Count == 0 || moves[^1] != name) moves.Add(name);
        }
        Assert.Equal(["Swing", "Double Punch", "Uppercut", "Kick", "Head Butt", "Swing", "Double Punch"], moves.Take(7));
    }

    [Fact]
    public void AMoveThatCoolsDownIsPassedOverUntilItIsReady()
    {
        var clap = EngineObject.Instantiate(Assets.Find<CharacterMovementState>("Hand Clap")!);
        clap.coolDownTime = 3;
        var moves = _abilities.PrimaryMoveList!;
        var slot = moves.AddMove(clap);

        Assert.True(Plays());
        Assert.True(slot.IsCoolingDown);
        _stage.Run(2);
        Assert.False(Plays());
        _stage.Run(1.5f);
        Assert.True(Plays());

        bool Plays()
        {
            // Points the list at the slot before each press. While the slot cools down, the press
            // plays another move, and the result is false.
            moves.Index = slot.Index;
            Attack();
            return _hero.IsCurrentlyPlaying(clap);
        }
    }

    /// <summary>
    /// A player's move slots still exist after the hero has been destroyed, so the faster cooldown must end with the hero.
    /// </summary>
    [Fact]
    public void AbilitiesCoolDownFasterForAMomentAndNotAfterTheHeroIsGone()
    {
        var slot = _abilities.ActivePassiveMoveList!.AddActivePassive(DataAsset.Create<Shove>());
        var messages = _hero.Unit.AnimationMessages!;
        messages.ReduceCooldownsOnAllMoves();
        _stage.Run(1.5f);
        messages.ReduceCooldownsOnAllMoves();
        _stage.Run(1.5f);
        // The second call, at 1.5 seconds, renews the effect without multiplying it: the value is
        // still 3 at 3 seconds, and 1 by 3.6.
        Assert.Equal(3, slot.CoolDownMultiplier);
        _stage.Run(0.6f);
        Assert.Equal(1, slot.CoolDownMultiplier);

        messages.ReduceCooldownsOnAllMoves();
        EngineObject.Destroy(_hero.GameObject);
        _stage.Frame();
        Assert.Equal(1, slot.CoolDownMultiplier);
    }

    private void Attack()
    {
        _stage.Hands.Hold(Key.J);
        _stage.Run(0.04f);
        _stage.Hands.Release(Key.J);
    }

    private sealed class Shove : ActivePassiveData;
}
