/*
 * Plays short fights on a Ring and checks who dies, how long it takes, and what single blows,
 * grabs and cuts do. Surround keeps a number of staff alive and Mash acts as a simple player for
 * one frame, so the tests of whole fights combine them frame by frame. WindUp instead brings one
 * enemy into the middle of a chosen blow and hands over when a player could react. The helpers
 * share one Ring, whose hero and held keys carry over between calls within a test.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>A fight of staff against one hero, which a player can understand, win and lose.</summary>
public sealed class FirstFightTests : IDisposable
{
    private const float ReactionSeconds = 0.35f;

    private static readonly string[] _kinds = ["clerk", "intern", "analyst", "accountant"];

    private readonly Ring _ring = new();
    private readonly List<Unit> _staff = [];
    /// <summary>
    /// Counts everybody sent so far, the dead included, so replacements carry on with the next
    /// side, distance and kind.
    /// </summary>
    private int _sent;

    private Unit Hero => _ring.Hero;

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AHeroWhoOnlyWatchesDiesSoonButNotAtOnce()
    {
        Surround(5);
        var start = Time.Now;
        var lastFree = Time.Now;
        // A hero still alive at 40 seconds fails the last check, whose upper limit is 39. The
        // check inside the loop fails if one unbroken stun lasts more than 2 seconds.
        while (Hero.Health.IsAlive && Time.Now < start + 40)
        {
            if (!Hero.Movement.IsStunned) lastFree = Time.Now;
            Assert.InRange(Time.Now - lastFree, 0, 2);
            _ring.Frame();
        }
        Assert.InRange(Time.Now - start, 4, 39);
    }

    [Fact]
    public void MashingBeatsTwoEnemies()
    {
        Surround(2);
        // The condition does the fighting: each time it is tested, Mash presses keys, and it turns
        // true when Mash finds nobody left.
        _ring.WaitFor(() => !Mash(), 30);
        Assert.True(Hero.Health.NormalizedHealth > 0.3f);
    }

    [Fact]
    public void MashingLosesAgainstACrowd()
    {
        for (var end = Time.Now + 90; Hero.Health.IsAlive && Time.Now < end; _ring.Frame())
        {
            Surround(4);
            Mash();
        }
        Assert.False(Hero.Health.IsAlive);
    }

    [Theory]
    [InlineData("clerk", "Flail")]
    [InlineData("clerk", "Slap Big")]
    [InlineData("intern", "Kick Shin")]
    [InlineData("accountant", "Belly Bump")]
    [InlineData("manager", "Dressing Down")]
    [InlineData("visionary", "Head Count")]
    public void ALightHitDoesNotStopAWindUpAndAStepAwayAvoidsTheBlow(string kind, string blow)
    {
        var first = WindUp(kind, blow);
        first.Health.TakeDamage(new(Hero, 0.5f, DamageType.Melee, first.Position + Vector3.Up * 0.5f, Vector3.Left * 0.2f, null));
        // The blow must land although its owner was hit for 0.5 during the wind-up. Then the
        // worker is destroyed, so that it cannot disturb the second half.
        _ring.WaitFor(() => Hero.Health.NormalizedHealth < 1, 1);
        EngineObject.Destroy(first.GameObject);
        _ring.Run(3);

        var health = Hero.Health.CurrentHealth;
        WindUp(kind, blow);
        _ring.Hands.Hold(Key.D);
        _ring.Run(1);
        Assert.Equal(health, Hero.Health.CurrentHealth);
    }

    [Fact]
    public void AnAnalystsGrabHoldsAHeroWhoStaysButDoesNoDamage()
    {
        var analyst = WindUp("analyst", "Quick Word").Movement;
        _ring.WaitFor(() => analyst.GrabbedUnit == Hero.Movement, 1);
        _ring.WaitFor(() => analyst.GrabbedUnit == null, 1.5f);
        Assert.Equal(1, Hero.Health.NormalizedHealth);
    }

    [Fact]
    public void AHeroHeldFromBehindTurnsRoundAndGetsFree()
    {
        var analyst = WindUp("analyst", "Quick Word").Movement;
        _ring.WaitFor(() => analyst.GrabbedUnit == Hero.Movement, 1);
        // The analyst stands to the left, so A turns the hero towards it before J strikes. The
        // grip must end within 0.5 seconds of that, against 1.5 for a hero who does nothing.
        _ring.Hands.Hold(Key.A);
        _ring.Run(0.1f);
        _ring.Hands.Hold(Key.J);
        _ring.WaitFor(() => analyst.GrabbedUnit == null, 0.5f);
    }

    [Theory]
    [InlineData(DamageType.Melee)]
    [InlineData(DamageType.Slap)]
    public void AHitHeroGainsNoInvulnerability(DamageType type)
    {
        var worker = _ring.Send(3);
        for (var hits = 1; hits <= 3; hits++)
        {
            Hero.Health.TakeDamage(new(worker, 1, type, Hero.Position + Vector3.Up * 0.3f, Vector3.Left * 0.3f, data: null));
            Assert.Equal(Hero.Health.MaxHealth - hits, Hero.Health.CurrentHealth);
            _ring.Run(0.4f);
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(2.8f)]
    public void APlatformWithinTheStoreyIsNotSafe(float height)
    {
        // The slab is 0.2 thick and centred 0.1 below the given height, so for a height of 2 it
        // reaches from 1.8 to 2.
        Figures.Build(new(0, height - 0.1f), new(4, 0.2f, 2), LayerNumbers.OneWayPlatform);
        Hero.Movement.CharacterPhysics.TeleportPosition(new(0, height + 0.1f), stopMotion: true);
        Surround(2);
        _ring.Run(1);
        // Without this check, a hero who had dropped to the floor and was hit there would pass as
        // well.
        Assert.True(Hero.Position.Y > height);
        _ring.WaitFor(() => Hero.Health.NormalizedHealth < 1, 10);
    }

    [Fact]
    public void AThrownBodyMakesNobodyFlyFasterThanItWasThrown()
    {
        const float Speed = 12;
        var row = Enumerable.Range(0, 4).Select(i => _ring.Send(3 + i * 0.9f)).ToArray();
        _ring.Run(0.5f);
        row[0].Health.TakeDamage(new(Hero, 0, DamageType.Force, null));
        row[0].Movement.AddVelocityToAllBodies(new(Speed, 2));

        var fastest = 0f;
        var hasFallen = false;
        for (var i = 0; i < 90; i++)
        {
            _ring.Frame();
            // The thrown worker is left out. The others must reach at least 2, which shows that it
            // struck them, and at most its own 12.
            fastest = MathF.Max(fastest, row[1..].Max(worker => worker.Movement.Torso.Velocity.Magnitude));
            hasFallen |= row[1].Movement.IsFalling();
        }
        Assert.True(hasFallen);
        Assert.InRange(fastest, 2, Speed);
    }

    [Fact]
    public void ACorpseStaysInItsLaneAndLosesItsTieIfCutInTwo()
    {
        var row = Enumerable.Range(0, 40).Select(i => _ring.Send(i * 0.75f - 14.9f).Movement).ToArray();
        _ring.Frame();
        foreach (var worker in row) worker.Health.TakeDamage(new(Hero, 10, DamageType.Slice, worker.Position, new(0, 1, -3), null));
        _ring.Run(0.5f);
        Assert.Contains(row, IsCutInTwo);
        Assert.All(row, worker => Assert.Equal(IsCutInTwo(worker), worker.GetComponentInChildren<FlutteringTie>() == null));
        Assert.All(row, worker => Assert.Equal(0, worker.Torso.Position.Z, 0.2f));

        static bool IsCutInTwo(CharacterMovement worker) =>
            worker.Spine2.RequireComponent<ConfigurableJoint>().ConnectedBody != worker.Spine1;
    }

    [Fact]
    public void ASeveredHeadFallsToTheFloor()
    {
        var row = Enumerable.Range(0, 30).Select(i => _ring.Send(i - 14.9f).Movement).ToArray();
        _ring.Run(0.5f);
        foreach (var worker in row) worker.Health.TakeDamage(new(Hero, 10, DamageType.Slice, worker.Head.Position, new(6, 1), null));
        _ring.Run(3);
        Assert.All(row, static worker => Assert.InRange(worker.Head.Position.Y, 0, 1));
    }

    /// <summary>Sends staff from both sides until the given number is alive.</summary>
    private void Surround(int crowd)
    {
        // A removed worker compares equal to null, so this is tested before its health is read.
        _staff.RemoveAll(worker => worker == null || !worker.Health.IsAlive);
        for (; _staff.Count < crowd; _sent++)
        {
            // Even numbers come from the right and odd ones from the left, 6, 7 or 8 away. With
            // the hero at 0, the first five stand at 6, -6, 7, -7 and 8, and are two clerks, two
            // interns and an analyst. The clamp keeps x between -14 and 14 wherever the hero has
            // gone.
            var x = Math.Clamp(Hero.X, -6, 6) + (_sent % 2 == 0 ? 1 : -1) * (6 + _sent / 2 % 3);
            _staff.Add(Figures.Spawn(x, 0, _kinds[_sent / 2 % _kinds.Length]).RequireComponent<Unit>());
        }
    }

    /// <summary>Turns to the nearest enemy, and presses the attack button every few frames. Returns false if nobody is left.</summary>
    private bool Mash()
    {
        _ring.Hands.Release(Key.A);
        _ring.Hands.Release(Key.D);
        // Finding no target does not yet mean victory: while somebody on the list lives, the
        // result stays true and the caller goes on.
        if (UnitManager.Instance.FindNearestEnemyUnit(Hero, 0, Hero.Floor) is not { } enemy) return _staff.Exists(IsAlive);

        var isRight = enemy.X > Hero.X;
        if (isRight != Hero.Movement.FacingDirection > 0) _ring.Hands.Hold(isRight ? Key.D : Key.A);
        if (Time.Frame % 9 == 0) _ring.Hands.Tap(Key.J);
        return true;

        static bool IsAlive(Unit worker) => worker != null && worker.Health.IsAlive;
    }

    /// <summary>Creates an enemy behind the hero, makes it begin a blow, and waits as long as a player needs to react.</summary>
    private Unit WindUp(string kind, string blow)
    {
        var worker = Figures.Spawn(Hero.X - 1.1f, 0, kind).RequireComponent<Unit>();
        worker.AI!.Enabled = false;
        _ring.Run(0.4f);
        worker.Movement.PlayMovementState(Assets.Find<CharacterMovementState>(blow), forceInterrupt: true);
        _ring.Run(ReactionSeconds);
        return worker;
    }
}
