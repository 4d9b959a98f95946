/*
 * Places clouds, blasts, damage zones, black holes and gibs in a ring and checks whom they affect,
 * for how long and to whose credit. A test sends enemies to given x positions, puts the area down
 * with Ring.Put and usually names its owner with Setup, then runs the ring and reads health, stun,
 * gravity or position. The ring, with its hero and combo, is shared within one test and disposed
 * of after it. Passives have to be gained before the event that they change.
 */
namespace CornerOffice.Tests.Combat;

public sealed class AreaTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AGasCloudHurtsEachEnemyOnceAndCreditsItsOwner()
    {
        var crowd = _ring.SendSturdy(0.9f, 5);
        var cloud = Ring.Put<EnemyMovementTrigger>("gas-cloud", 0.5f);
        cloud.triggerWithPlayerToo = true;
        cloud.Setup(_ring.Hero);
        cloud.SetLife(1);
        _ring.Run(0.9f);
        // A second hit in the 0.9 s would make the loss of the near enemy 1. The other one, at 5,
        // is out of the cloud's reach.
        Assert.Equal([0.5f, 0], crowd.Select(Lost));
        // The cloud may trigger on players, but Setup made this hero its owner, which spares him.
        // The next test omits Setup, and there the hero is hurt.
        Assert.Equal(1, _ring.Hero.Health.NormalizedHealth);
        Assert.Equal(1, _ring.Combo.CurrentCombo);
        // The engine treats a destroyed object as equal to null, so this waits for the cloud's
        // end.
        _ring.WaitFor(() => cloud == null, 1);
    }

    [Fact]
    public void AHeroHurtByAGasCloudGetsNoCombo()
    {
        Ring.Put<EnemyMovementTrigger>("gas-cloud", 0).triggerWithPlayerToo = true;
        _ring.Run(0.1f);
        Assert.True(_ring.Hero.Health.NormalizedHealth < 1);
        Assert.Equal(0, _ring.Combo.CurrentCombo);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 4)]
    public void AnExplosionIgnitesGasCloudsOnlyWithTheRightPassive(bool hasGasLeak, int cloudsLeft)
    {
        if (hasGasLeak) GainGasLeak();
        // The clouds at 6, 9 and 12 form a chain from the blast at 3 to the worker at 14. The one
        // at -9 is too far from all of them and remains, hence 1 cloud left with the passive and 4
        // without.
        foreach (var x in (float[])[6, 9, 12, -9]) Ring.Put<EnemyMovementTrigger>("gas-cloud", x);
        var farWorker = _ring.SendSturdy(14)[0];
        Ring.Put<Explosion>("gas-explosion", 3).Setup(character: null);
        _ring.Run(0.75f);
        // The fire passes from cloud to cloud and takes time: after 0.75 s it hasn't reached the
        // worker, after 1.1 s it has.
        Assert.False(farWorker.Movement.IsStunned);
        _ring.Run(0.35f);
        Assert.Equal(cloudsLeft, Ring.Triggers.Length);
        Assert.Equal(hasGasLeak, farWorker.Movement.IsStunned);
    }

    [Fact]
    public void WithGasLeakACloudSplitsInTwoWhenItHitsAnEnemy()
    {
        GainGasLeak();
        _ring.SendSturdy(6);
        Ring.Put<EnemyMovementTrigger>("gas-cloud", 6);
        _ring.Run(1.2f);
        // The cast cuts off fractions, so a cloud counts as -1 or 1 only if it is at least 1 away
        // from its start; at 5.5 it would give 0. The comparison also demands exactly two clouds.
        Assert.Equal([-1, 1], Ring.Triggers.Select(static cloud => (int)Mathf.Clamp(cloud.Transform.Position.X - 6, -1, 1)).Order());
    }

    [Fact]
    public void AFallenColleaguesCloudSparesTheHeroAndItsBlastHitsStaff()
    {
        GainGasLeak();
        var crowd = _ring.SendSturdy(2.2f, 4);
        var fallen = crowd[0].Movement;
        fallen.ForceFacingDirection(1);
        crowd[0].Health.TakeDamage(new(_ring.Hero, Ring.SturdyHealth, DamageType.Melee, fallen.Position, Vector3.Zero, null));
        // The death state is forced, so that the cloud appears in each run.
        fallen.PlayMovementState(fallen.deathFartState, forceInterrupt: true);
        _ring.WaitFor(() => Ring.Triggers.Length > 0, 1);
        _ring.Run(0.2f);
        Assert.False(_ring.Hero.Movement.IsStunned);

        EnemyMovementTrigger.TryExplodeFartsInRange(fallen.Position, range: 3);
        _ring.WaitFor(() => crowd[1].Movement.IsStunned, 0.6f);
        Assert.False(_ring.Hero.Movement.IsStunned);
    }

    [Fact]
    public void AHeroWhoPointsMovesGasCloudsButNoFire()
    {
        var (cloud, fire) = (Ring.Put<EnemyMovementTrigger>("gas-cloud", 0), Ring.Put<EnemyMovementTrigger>("floor-fire", 1));
        _ring.Play("Point");
        _ring.Run(2.5f);
        Assert.InRange(cloud.Transform.Position.X, 4.5f, 6.5f);
        // The fire must not have moved at all, whereas the cloud has drifted several units.
        Assert.Equal(1, fire.Transform.Position.X);
    }

    [Fact]
    public void ADamageZoneHitsThreeEnemiesAndSparesItsOwner()
    {
        var crowd = _ring.SendSturdy(-2, -1, 1, 2);
        var zone = Ring.Put<DamageZone>("test-damage-zone", 0);
        zone.Setup(_ring.Hero);
        _ring.Run(0.5f);
        // Four enemies stand around the zone, and one of them gets away. Sorting the losses leaves
        // open which one.
        Assert.Equal([0, 1, 1, 1], crowd.Select(Lost).Order());
        Assert.Equal(1, _ring.Hero.Health.NormalizedHealth);
        Assert.True(zone == null);
    }

    [Fact]
    public void VictimsHangInTheAirForAWhileAfterADrainZoneEnds()
    {
        var crowd = _ring.SendSturdy(4.5f, 5.5f);
        // Counted before the zone exists, to show at the end that no joint which holds up a victim
        // is left behind.
        var joints = crowd[0].GetComponentsInChildren<ConfigurableJoint>().Length;
        EngineObject.Destroy(Ring.Put<DrainHealthZone>("test-drain-zone", 5).GameObject, 0.1f);
        _ring.Run(1);
        // A victim that disappears must not disturb the others.
        EngineObject.Destroy(crowd[1].GameObject);
        _ring.Run(2);
        // The zone ended after 0.1 s, yet the victim still hangs after 3 s. After 5 s it must be
        // down.
        Assert.True(crowd[0].Position.Y > 1.4f, $"The victim hangs only at {crowd[0].Position.Y}");
        _ring.Run(2);
        Assert.Equal(joints, crowd[0].GetComponentsInChildren<ConfigurableJoint>().Length);
        Assert.True(crowd[0].Position.Y < 1.2f);
    }

    [Fact]
    public void ABlackHoleHoldsTheEnemiesInRangeAndThenDropsThem()
    {
        // The distances from the hole at 8 are 3, 0, 3.5 and 6, and only the last is out of range.
        var crowd = _ring.SendSturdy(5, 8, 11.5f, 14);
        var hole = Ring.Put<BlackHoleSuction>("black-hole", 8);
        hole.Setup(_ring.Hero.Movement);
        hole.Transform.Position = crowd[1].Position;
        _ring.Run(2);
        Assert.All(crowd[..3], static unit => Assert.InRange(unit.X, 6.5f, 9.5f));
        // A held unit has its gravity switched off, so the flag shows who is caught and, further
        // down, who is free again.
        Assert.Equal([false, false, false, true], crowd.Select(static unit => unit.Movement.Torso.UseGravity));
        _ring.Run(1.2f);
        Assert.All(crowd, static unit => Assert.True(unit.Movement.Torso.UseGravity));
    }

    [Fact]
    public void ABlackHoleWorksOnItsCreatorsStorey()
    {
        // The top of this storey is at 4, where maker and victim stand, with the hole 1 above it.
        Figures.Build(new(8, 3.9f, 0), new(12, 0.2f, 4));
        var (maker, victim) = (Figures.Spawn(6, 4), Figures.Spawn(9, 4, "office-worker").RequireComponent<Unit>());
        victim.AI!.Enabled = false;
        _ring.Run(0.3f);
        var hole = Ring.Put<BlackHoleSuction>("black-hole", 8);
        hole.Transform.Position = new(8, 5);
        hole.Setup(maker.RequireComponent<CharacterMovement>());
        _ring.Run(0.5f);
        Assert.False(victim.Movement.Torso.UseGravity);
    }

    [Fact]
    public void GibsInsideTheGroundStayHiddenAndTheOthersFlyAndShrinkAway()
    {
        var holder = Ring.Put<GibHolder>("test-gibs", 5);
        holder.Explode(Vector3.Up, Vector3.Zero, explosionForce: 300);
        // Single fails on two pieces as well as on none, so it also proves that the others are
        // hidden.
        var piece = Assert.Single(holder.GetComponentsInChildren<Gib>());
        _ring.Run(0.3f);
        Assert.True(piece.Transform.Position.X > 5.8f);
        _ring.WaitFor(() => piece.Transform.LocalScale.X < 0.5f, 1.2f);
        _ring.WaitFor(() => piece == null, 0.4f);
    }

    /// <summary>
    /// If only one enemy clings to a hero, it drains a quarter of the health that each enemy of a group drains. A hero to whom nobody
    /// clings recovers.
    /// </summary>
    [Theory]
    [InlineData(0, 5.9f, 6.1f)]
    [InlineData(1, 4.7f, 4.8f)]
    [InlineData(3, 1.9f, 2.1f)]
    public void MoreClingingEnemiesDrainMoreHealth(int clinging, float least, float most)
    {
        foreach (var worker in _ring.SendSturdy(5, 7, 9)[..clinging]) _ring.Hero.Movement.CurrentEnemiesgrabbing.Add(worker.Movement);
        _ring.Hero.Health.SetCurrentHealth(5);
        _ring.Hero.GameObject.AddComponent<AttachedEnemiesDecreaseHealth>();
        _ring.Run(1);
        // From 5, one second brings a gain of 1 if nobody clings, a loss of 0.25 with one enemy,
        // and a loss of 3 with three, which is 1 for each.
        Assert.InRange(_ring.Hero.Health.CurrentHealth, least, most);
    }

    /// <summary>
    /// Valid only for units from SendSturdy, which start with SturdyHealth.
    /// </summary>
    private static float Lost(Unit unit) => Ring.SturdyHealth - unit.Health.CurrentHealth;

    private static void GainGasLeak()
    {
        new GameObject("Passives").AddComponent<PassiveManager>();
        PlayerManager.Main!.Abilities.AddPassive(Assets.Find<PassiveData>("Gas Leak")!, PlayerManager.Main);
    }
}
