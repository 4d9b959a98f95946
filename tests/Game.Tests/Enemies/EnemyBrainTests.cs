/*
 * Tests the decisions of an enemy's AI: which attack it picks, when it flees, resigns, queues or
 * looks for a target, and whose input it obeys. The constructor lays a floor and puts a clerk at 0
 * and a hero at 1.5, and most tests move these two and then question the clerk. Some answers are
 * read at once, without running the stage, so that nothing else can change in between. Others need
 * time to pass, and then the durations in the test are chosen around the timer in question.
 */
namespace CornerOffice.Tests.Enemies;

public sealed class EnemyBrainTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly CharacterMovement _worker;
    private readonly CharacterMovement _hero;

    public EnemyBrainTests()
    {
        Figures.LayFloor();
        // The manager comes before the figures, so that it is there when they start.
        new GameObject("Units").AddComponent<UnitManager>();
        _worker = Figures.Spawn(0, template: "clerk").RequireComponent<CharacterMovement>();
        _hero = Figures.Spawn(1.5f).RequireComponent<CharacterMovement>();
        _stage.Run(0.1f);
    }

    public void Dispose() => _stage.End();

    /// <summary>After <c>ChangeOverridenAttacks</c>, an enemy uses its first ranged attack twice.</summary>
    [Fact]
    public void AnEnemyCyclesThroughTheAttacksForItsDistance()
    {
        // The attacks are blank states that differ only in name. They are never performed, only
        // chosen, so the names are all that the test compares.
        var (close, ranged) = (Attacks("Jab", "Hook"), Attacks("Stapler", "Mug", "Ledger"));
        _worker.AI!.ChangeOverridenAttacks(close, ranged);
        _worker.AI.AssignEnemyTarget(_hero.Unit);
        Assert.Equal(["Jab", "Hook", "Jab"], Choose(3));
        _hero.CharacterPhysics.TeleportPosition(new(5, 0, 0), true);
        Assert.Equal(["Stapler", "Stapler", "Mug", "Ledger", "Stapler"], Choose(5));

        // Each request moves the cycle on by one, so asking is not free of side effects. ToArray
        // makes the requests happen here and in order.
        string[] Choose(int count) => Enumerable.Range(0, count).Select(_ => _worker.AI.GetOverriddenAttackState()!.Name).ToArray();
        static CharacterMovementState[] Attacks(params string[] names) =>
            names.Select(name => (CharacterMovementState)DataAsset.Create<PunchMovementState>(name)).ToArray();
    }

    [Fact]
    public void AfterBlockingARushAnEnemyAttacksOnlyAtCloseRange()
    {
        var ai = _worker.AI!;
        var block = DataAsset.Create<PunchMovementState>("Block");
        ai.Author("_overrideDefenseAttackStates", new CharacterMovementState[] { block });
        ai.Author("_onlyCloseRangeAfterDefence", true);
        ai.Author("_enemyAttackRange", 8f);
        // The hero is 3 away, within the attack range of 8 but beyond close range, and faces the
        // clerk. Standing still, he gives no reason to block.
        _hero.CharacterPhysics.TeleportPosition(new(3, 0, 0), stopMotion: true);
        _hero.ForceFacingDirection(-1);
        ai.AssignEnemyTarget(_hero.Unit);
        Assert.NotSame(block, ai.GetOverriddenAttackState());
        Assert.True(ai.IsTargetInAttackRange());

        // Moving left, toward the clerk, turns the hero's approach into a rush. No frame runs, so
        // the speed is still exact when the next line reads it.
        _hero.Torso.Velocity = Vector3.Left * 3;
        Assert.Same(block, ai.GetOverriddenAttackState());
        // Choosing the block is what limits the enemy to close range, so this must come after the
        // choice. The same distance of 3 that was in range before is now too far.
        Assert.False(ai.IsTargetInAttackRange());
    }

    /// <summary>
    /// An enemy that a move has made neutral runs away. Below the third storey, it then resigns, which kills it. Higher up, it fights
    /// again once it is back on its own side.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(12, false)]
    public void AnEnemyMadeNeutralResignsOnLowStoreysButNotHigherUp(float height, bool resigns)
    {
        // The slab's top is at 12, the height of the second case. The wall reaches from 0 to 16,
        // with its near face at 12.5, and so stops the fleeing enemy on either storey.
        Figures.Build(new(0, 11.5f, 0), new(200, 1, 20));
        Figures.Build(new(13, 8, 0), new(1, 16, 20));
        var enemy = Figures.Spawn(10, height, "clerk").RequireComponent<Unit>();
        _stage.Run(0.1f);
        enemy.AssignNewFaction(FactionType.Neutral, 3);
        enemy.AI!.TransitionToSuicidalFleeingState();
        // The change of faction lasts 3 s. After 2.3 s the enemy upstairs must still be neutral
        // and not have resigned, and it has the remaining 0.7 s and some spare time to turn
        // aggressive again.
        Assert.Equal(resigns, _stage.RunUntil(() => enemy.Movement.CurrentMovementState is ResignMovementState, 2.3f));
        if (resigns)
        {
            _stage.WaitFor(() => !enemy.Health.IsAlive, 1.2f);
            return;
        }
        Assert.False(enemy.AI.IsAgressive);
        _stage.WaitFor(() => enemy.AI.IsAgressive, 3);
    }

    [Fact]
    public void AStunnedEnemyDoesNotThink()
    {
        _worker.AI!.TransitionToRunningForwardState(0.5f);
        _worker.SetStunTime(2);
        // The run was to last 0.5 s. If the state went on during the stun, it would be over after
        // this second and the enemy would be idle.
        _stage.Run(1);
        Assert.False(_worker.AI.IsIdle);
        _stage.WaitFor(() => _worker.AI.IsIdle || _worker.AI.IsAgressive, 3);
    }

    [Fact]
    public void AForcedDirectionOrAPlayerOverridesAnEnemysInput()
    {
        var input = _worker.RequireComponent<EnemyInput>();
        _worker.AI!.SetJustHoldLeftTrue();
        _stage.Frame();
        Assert.True(input.HoldingLeft());

        input.ForcePlayerInputXZDirection(Vector3.Forward, 0.3f);
        // The direction is forced for 0.3 s, so it still holds after 0.2 s and is gone after 0.4
        // s.
        _stage.Run(0.2f);
        Assert.Equal(Vector3.Forward, input.GetXZDirection());
        _stage.Run(0.2f);
        Assert.Equal(Vector3.Zero, input.GetXZDirection());

        var player = new GameObject("Player").AddComponent<PlayerInput>();
        input.SetPlayerInputOverride(player);
        // No key of the player is held, so the override hides the enemy's own wish to go left.
        // That wish is kept, and counts again as soon as the override ends.
        Assert.False(input.HoldingLeft());
        input.DisablePlayerInputOverride();
        Assert.True(input.HoldingLeft());
    }

    /// <summary>The enemy has no target, as after the death of a hero whom it fought. The hero who has hit it is upstairs.</summary>
    [Fact]
    public void AnEnemyThatWasHitFindsAHeroOnAnotherStorey()
    {
        Figures.Build(new(0, 3.9f, 0), new(200, 0.2f, 20));
        _hero.CharacterPhysics.TeleportPosition(new(3, 5, 0), stopMotion: true);
        // Updates the hero's storey at once, since no frame runs between the teleport and the hit.
        _hero.CalculateFloorUsingCenterOfMass();
        // A hit without damage still tells the enemy who struck. Its target is then cleared, so
        // that the enemy has to find the hero again from the idle state.
        _worker.Health.TakeDamage(new(_hero.Unit, damageAmount: 0, DamageType.Melee, data: null));
        _worker.AI!.ClearEnemyTarget();
        _worker.AI.TransitionToIdleState(forced: true);
        _stage.WaitFor(() => _worker.AI.TargetUnit != null, 3);
    }

    [Fact]
    public void AnEnemyDoesNotQueueBehindAFriendOnAPlatformAbove()
    {
        Figures.Build(new(-3, 2.4f, 0), new(2, 0.2f, 6));
        _hero.CharacterPhysics.TeleportPosition(new(-8, 1, 0), stopMotion: true);
        _worker.CharacterPhysics.TeleportPosition(new(-3, 3.6f, 0), stopMotion: true);
        // The clerk above stays on the platform, which spans -4 to -2. If the runner took it for
        // the next in a queue, it would stop to the right of it and never pass -5.
        _worker.AI!.Enabled = false;
        var other = Figures.Spawn(2, template: "clerk").RequireComponent<Unit>();
        _stage.WaitFor(() => other.X < -5, 4);
    }
}
