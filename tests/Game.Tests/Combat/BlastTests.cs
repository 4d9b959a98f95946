/*
 * Sets off blasts, stamps, electric chains and flying objects near a row of enemies and checks who
 * is hurt, thrown or spared. Enemies are sent first and mostly get half a second to settle, then
 * Create places the source, and Setup, where there is one, gives its direction or owner. The ring
 * is shared by the steps of one test. Hurt means less than full health, so an enemy can be thrown
 * and still count as unhurt.
 */
namespace CornerOffice.Tests.Combat;

/// <summary>Tests of explosions, shock waves, damage that jumps from unit to unit, and thrown furniture.</summary>
public sealed class BlastTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AnExplosionSparesUnitsBehindWalls()
    {
        var (near, far, safe) = (_ring.Send(3), _ring.Send(5.6f), _ring.Send(0.2f));
        // The wall stands between the blast at 2 and the safe unit at 0.2. That unit is only 1.8
        // from the blast, half as far as the unit at 5.6, so only the wall can explain why it is
        // spared.
        Figures.Build(new(1, 2, 0), new(0.2f, 4, 4));
        _ring.Run(0.5f);

        Create("explosion", new(2, 1, 0)).RequireComponent<Explosion>().Setup(_ring.Hero.Movement);
        _ring.Run(0.3f);
        Assert.True(IsHurt(near) && !IsHurt(far) && !IsHurt(safe) && !IsHurt(_ring.Hero));
        // The far unit loses no health but is still pushed, from 5.6 to beyond 5.8.
        Assert.True(far.Position.X > 5.8f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABlastMakesEnemiesSickOnlyWithTheRightPassive(bool isToxic)
    {
        new GameObject("Passives").AddComponent<PassiveManager>();
        if (isToxic) PlayerManager.Main!.Abilities.AddPassive(Assets.Find<PassiveData>("Toxic Culture")!, PlayerManager.Main);
        var worker = _ring.SendSturdy(4)[0];
        Create("floor-blast", new(0, 1, 0)).RequireComponent<Explosion>().Setup(_ring.Hero.Movement);
        // The blast itself may hurt in this frame. Health is read afterwards, so that only a later
        // loss counts as sickness.
        _ring.Frame();
        var health = worker.Health.CurrentHealth;
        _ring.Run(1.2f);
        Assert.Equal(isToxic, worker.Health.CurrentHealth < health);
    }

    [Fact]
    public void ADirectionalBlastHitsEverybodyOnOneSideOnce()
    {
        var row = new[] { _ring.Send(1.5f), _ring.Send(3), _ring.Send(-2) };
        _ring.Run(0.5f);
        Create("directional-blast", new(0.5f, 1, 0)).RequireComponent<DirectionalBlast>().Setup(Vector3.Right, _ring.Hero.Movement);
        _ring.Run(0.6f);
        Assert.Equal([true, true, false], row.Select(IsHurt));
        // A loss of exactly 1 shows that the blast, which goes on for a while, didn't hit the same
        // unit twice.
        Assert.All(row[..2], unit => Assert.Equal(unit.Health.MaxHealth - 1, unit.Health.CurrentHealth));
    }

    [Fact]
    public void AStampThrowsNeighboursButAnEarthquakeThrowsTheWholeFloor()
    {
        var (near, far) = (_ring.Send(1.5f), _ring.Send(7));
        _ring.Run(0.5f);
        var leg = _ring.Hero.Movement.LeftLeg;
        var stamp = DataAsset.Create<AnimationMessageData>();
        // The range lies between the neighbours at 1.5 and 7, so a stamp reaches only the first.
        stamp.range = 2;
        leg.GameObject.AddComponent<StampCollisionTriggerer>().Setup(stamp);
        Assert.Equal((true, false), StampAndSee());

        // The stun of the first stamp must wear off, or the second reading would report it again.
        _ring.Run(5);
        leg.GameObject.AddComponent<EarthquakeCollisionTriggerer>();
        Assert.Equal((true, true), StampAndSee());

        (bool, bool) StampAndSee()
        {
            _ring.Hero.Movement.AddVelocityToAllBodies(new(0, 4, 0));
            _ring.Run(0.1f);
            // The hero is lifted first, so that the leg has room to strike the floor at speed.
            leg.Velocity = new(0, -8, 0);
            // The result is ignored on purpose: the state is read below whether or not the near
            // unit was stunned in time. The far one is read at that same moment.
            _ring.RunUntil(() => near.Movement.IsStunned, 0.8f);
            return (near.Movement.IsStunned, far.Movement.IsStunned);
        }
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(9, true)]
    public void AThrownChairHurtsOnceButAPushedOneDoesNot(float speed, bool hurts)
    {
        var worker = _ring.Send(3);
        _ring.Run(0.5f);
        var chair = Create("office-chair", new(2, 0.2f, 0)).RequireComponent<Rigidbody>();
        _ring.Frame();
        chair.Velocity = new(speed, 0, 0);
        // Besides the damage, this limits the push: the victim may never get faster than the chair
        // was.
        Assert.False(_ring.RunUntil(() => worker.Movement.Torso.Velocity.Magnitude > speed, 1), "The victim flies faster than the chair");
        Assert.Equal(worker.Health.MaxHealth - (hurts ? 1 : 0), worker.Health.CurrentHealth);
    }

    [Fact]
    public void ElectricityJumpsToTwoMoreEnemies()
    {
        var row = new[] { _ring.Send(2), _ring.Send(3.2f), _ring.Send(4.4f), _ring.Send(5.6f) };
        _ring.Run(0.5f);
        var shock = ScriptableEnum.GetValue<DamageData>("Force Damage 1");
        var chain = new GameObject("Chain").AddComponent<ChainedDamageEffect>();
        // The first unit is the start of the chain and is listed as already hit, so it takes no
        // damage. The shock goes on to the units at 3.2 and 4.4 and stops before the one at 5.6.
        chain.Setup(row[0].Movement.Torso.Transform, [row[0].Health], shock, _ring.Hero, 0);
        _ring.Run(0.6f);
        Assert.Equal([false, true, true, false], row.Select(IsHurt));
    }

    [Fact]
    public void ThePiecesOfABurstFlyAwayFromItsMiddle()
    {
        var burst = Create("receipts", new(5, 2, 0));
        _ring.Run(0.05f);
        var pieces = burst.GetComponentsInChildren<ExplosionForceOnStart>().Select(piece => piece.RequireComponent<Rigidbody>()).ToList();
        // Assert.All passes on an empty list, so the pieces must be shown to exist first.
        Assert.NotEmpty(pieces);
        // The product is negative if a piece moves towards the middle at x = 5. Zero is allowed
        // for one that lies exactly there.
        Assert.All(pieces, piece => Assert.True(piece.Velocity.Y > 0 && piece.Velocity.X * (piece.Position.X - 5) >= 0));
    }

    private static bool IsHurt(Unit unit) => unit.Health.CurrentHealth < unit.Health.MaxHealth;

    private static GameObject Create(string template, Vector3 position) =>
        EngineObject.Instantiate(Assets.Find<GameObject>(template)!, position, Quaternion.Identity);
}
