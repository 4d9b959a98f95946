/*
 * Checks the states that a hit, a shock, a slap or a smell forces on a character: how long they
 * last, what follows them and which side the character is on meanwhile. The constructor sends a
 * worker to 3 and lets it settle for half a second, so each test starts with that worker present.
 * Tests about slaps send a nearer victim or spawn their own. Most checks come in pairs, one while
 * the reaction lasts and one after it.
 */
namespace CornerOffice.Tests.States;

/// <summary>States that a character gets into because of others, for example by a hit.</summary>
public sealed class ReactionStateTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly CharacterMovement _worker;

    public ReactionStateTests()
    {
        _worker = _ring.Send(3).Movement;
        _ring.Run(0.5f);
    }

    public void Dispose() => _ring.Dispose();

    /// <summary>Some of these states come without a stun, so they have to last and to end by themselves.</summary>
    [Theory]
    [InlineData("Headache", 1, 3)]
    [InlineData("Confused", 1, 2)]
    [InlineData("Vomit", 1, 2)]
    [InlineData("On Fire", 1.5f, 3)]
    [InlineData("Electrocuted", 1.5f, 3)]
    [InlineData("Staggered", 0.4f, 1)]
    [InlineData("Strangled", 1.5f, 6)]
    public void AReactionLastsAWhileAndEnds(string name, float atLeast, float atMost)
    {
        var state = Assets.Find<CharacterMovementState>(name);
        _worker.PlayMovementState(state, true);
        _ring.Run(atLeast);
        Assert.True(_worker.IsCurrentlyPlaying(state));
        // Runs only the rest, so that atMost counts from the start of the state. "Staggered" is
        // checked at 0.4 and again at 1 second.
        _ring.Run(atMost - atLeast);
        Assert.False(_worker.IsCurrentlyPlaying(state));
        _ring.Run(2);
        Assert.True(_worker.GameObject.IsUpright());
    }

    [Theory]
    [InlineData(0, "Idle")]
    [InlineData(14, "Tumbling")]
    public void AfterAStunAStillBodyIdlesAndAFastOneTumbles(float speed, string next)
    {
        _worker.SetStunTime(0.5f);
        _worker.PlayMovementState(_worker.stunnedState, true);
        _ring.Run(0.45f);
        Assert.True(_worker.IsCurrentlyPlaying(_worker.stunnedState));
        // The push comes 0.05 seconds before the stun ends. Given earlier, it could have died down
        // by the time the next state is chosen.
        _worker.AddVelocityToAllBodies(new(speed, 0));
        _ring.WaitFor(() => !_worker.IsCurrentlyPlaying(_worker.stunnedState), 0.2f);
        Assert.Equal(next, _worker.CurrentMovementState!.prefab!.Name);
    }

    /// <summary>The body flashes each time, and more than three flashes a second could harm some players.</summary>
    [Fact]
    public void AnElectricShockShowsTheBonesTwice()
    {
        var bones = _worker.RequireComponent<CharacterBonesDisplay>();
        var (times, wasShown) = (0, false);
        _worker.Health.TakeDamage(new(_ring.Hero, 1, DamageType.Electric, Assets.Find<DamageData>("Electric Damage 1")));
        // The condition also does the counting: each change from hidden to shown adds one, and the
        // wait ends with the shock. It relies on being called after each frame, or a short flash
        // could be missed.
        _ring.WaitFor(() =>
        {
            if (bones.Enabled && !wasShown) times++;
            wasShown = bones.Enabled;
            return !_worker.IsElectrocuted();
        }, 4);
        Assert.Equal(2, times);
    }

    [Fact]
    public void FrankFeedbackLeavesItsVictimOnNobodysSideForAMoment()
    {
        var victim = _ring.SendSturdy(1)[0];
        _ring.Play("Slap 2");
        _ring.WaitFor(() => victim.Faction == FactionType.Neutral, 0.5f);
        // The victim is neutral while it still reels. It must be an enemy again within the next
        // second.
        Assert.True(victim.Movement.IsCurrentlyPlaying(victim.Movement.slapParade));
        _ring.WaitFor(() => victim.Faction == FactionType.Enemy, 1);
    }

    /// <summary>In the fight for the only chair, heroes hit each other. A hero on nobody's side would count as staff.</summary>
    [Fact]
    public void AHeroWhoGetsFrankFeedbackStaysAHero()
    {
        LevelManager.FriendlyFire = true;
        var friend = Figures.Spawn(1).RequireComponent<Unit>();
        _ring.Run(0.5f);
        _ring.Play("Slap 2");
        _ring.WaitFor(() => friend.Loss() > 0, 0.5f);
        // The damage arrives first. The short run gives the reaction time to start before the
        // state is checked.
        _ring.Run(0.1f);
        Assert.True(friend.Movement.IsCurrentlyPlaying(friend.Movement.slapSpin));
        Assert.Equal(FactionType.Hero, friend.Faction);
    }

    /// <summary>A worker staggers round once more before falling. A boss must not go on with an attack, and so falls at once.</summary>
    [Theory]
    [InlineData("office-worker", "Slap Parade")]
    [InlineData("lower-manager", "Death")]
    public void AVictimKilledByFrankFeedbackDiesAsAnEnemy(string template, string state)
    {
        var victim = Figures.Spawn(6, template: template).RequireComponent<Unit>();
        victim.AI!.Enabled = false;
        _ring.Run(0.5f);
        // Puts the victim in the middle of an attack of its own, which the deadly slap has to
        // break off.
        victim.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Backhander"), forceInterrupt: true);
        var slap = Assets.Find<CharacterMovementState>("Slap 2")!.damageData;

        // Deals exactly the health that is left, with the damage data of the real move, so the
        // blow kills and still counts as frank feedback. The next two checks follow without a
        // frame in between.
        victim.Health.TakeDamage(new(_ring.Hero, victim.Health.CurrentHealth, DamageType.Slap, slap));

        Assert.Equal(state, victim.Movement.CurrentMovementState!.prefab!.Name);
        Assert.Equal(FactionType.Enemy, victim.Faction);
        _ring.WaitFor(() => victim.Movement.IsCurrentlyPlaying(victim.Movement.deathState), 1.5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFartMakesOthersRetchOnlyWithThePerkForIt(bool isToxic)
    {
        // Present in both rows, so that the perk alone makes the difference.
        new GameObject("Passives").AddComponent<PassiveManager>();
        if (isToxic) PlayerManager.Main!.Abilities.AddPassive(Assets.Find<PassiveData>("Toxic Culture")!, PlayerManager.Main);
        var behind = _ring.SendSturdy(-0.8f)[0].Movement;
        var retch = Assets.Find<CharacterMovementState>("Retch");

        _ring.Hero.Movement.PlayAdditiveMovementState(Assets.Find<AdditiveMovementState>("Fart")!, true);

        // Without the perk, the full 2 seconds have to pass without a retch. With it, the wait
        // ends at the first one.
        Assert.Equal(isToxic, _ring.RunUntil(() => behind.IsCurrentlyPlaying(retch), 2));
    }

    [Fact]
    public void AnEnemyPlayingDeadGetsUpWhenItHasATarget()
    {
        var fake = Assets.Find<FakeDeathMovementState>("Play Dead");
        _worker.PlayMovementState(fake, true);
        // Without a target the worker must go on lying there, so the getting up below is due to
        // the target and not to the time.
        _ring.Run(4);
        Assert.True(_worker.IsCurrentlyPlaying(fake) && _worker.Torso.Position.Y < 0.4f);

        _worker.AI!.Enabled = true;
        _worker.AI.AssignEnemyTarget(_ring.Hero);
        _ring.WaitFor(() => _worker.IsCurrentlyPlaying(_worker.getUpState), 0.2f);
        // Switched off again once the worker begins to rise, so that its AI can't start an attack
        // before it stands.
        _worker.AI.Enabled = false;
        _ring.WaitFor(() => _worker.GameObject.IsUpright(), 3);
    }
}
