namespace CornerOffice.Tests.Weapons;

/// <summary>Projectiles that steer, wait, follow a target or are called down from above.</summary>
public sealed class SeekerTests : IDisposable
{
    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    [Theory, InlineData(true), InlineData(false)]
    public void AHomingShotTurnsToAnEnemyAndOtherwiseFliesStraight(bool hasTarget)
    {
        var victim = hasTarget ? _ring.SendSturdy(9)[0] : null;
        var shot = _ring.Hero.Fire("staple", new(0, 3.5f));
        shot.IncreaseHoming();
        shot.IncreaseHoming();
        _ring.Run(0.6f);
        if (victim != null) Assert.True(victim.Loss() > 0);
        else Assert.Equal(3.5f, shot.Transform.Position.Y, 0.001f);
    }

    [Theory, InlineData(3), InlineData(9), InlineData(-6)]
    public void ARocketWobblesButHitsItsTarget(float x)
    {
        var victim = _ring.SendSturdy(x)[0];
        var rocket = _ring.Hero.Fire("rocket-hand", new(0, 1.4f));
        rocket.RequireComponent<DrunkProjectileMovement>().Setup(victim);
        _ring.WaitFor(() => victim.Loss() > 0, 3);
    }

    [Fact]
    public void AnOrbitingObjectFollowsItsUnitAndDisappearsWithIt()
    {
        var center = _ring.SendSturdy(6)[0];
        var moon = new GameObject("Moon");
        moon.AddComponent<Rigidbody>().UseGravity = false;
        moon.AddComponent<RotateAroundUnit>().Setup(center, rotationSpeed: 180, rotationDistance: 1.5f, speed: 6, lerpM: 10, Vector3.Zero);
        _ring.Run(2);
        var before = moon.Transform.Position - center.Position;
        _ring.Run(1);
        var after = moon.Transform.Position - center.Position;
        Assert.InRange(after.WithY(0).Magnitude, 1, 2);
        Assert.True(Vector3.Angle(before.WithY(0), after.WithY(0)) > 140);

        EngineObject.Destroy(center.GameObject);
        _ring.WaitFor(() => moon == null, 1);
    }

    [Fact]
    public void AFloatingGunFiresItsLoadAndThenWaitsForMore()
    {
        var victim = _ring.SendSturdy(4)[0];
        _ring.Hero.Movement.ForceFacingDirection(Vector3.Right);
        var gun = Hang<ProjectileAimAtEnemy>();
        gun.Author("_aimingProjectileType", AimingProjectileTypes.Weapon);
        gun.WeaponSettings = new() { projectile = Assets.Find<Projectile>("bullet"), fireCount = 3, fireRate = 0.2f };
        gun.SetUp(_ring.Hero, minRange: 8);
        _ring.Run(2);
        var firstLoad = victim.Loss();
        Assert.Equal(3 * DamageData.BulletMachinegunDamage.baseDamage, firstLoad);

        gun.ReloadWeapon();
        _ring.WaitFor(() => victim.Loss() > firstLoad, 1);
    }

    [Fact]
    public void AMineIgnoresHeroesAndFiresARingOfShotsWhenAnEnemyComes()
    {
        var mine = Hang<ProjectileProximityActivation>();
        mine.Author("_collisionCheckRange", 1.5f);
        mine.Author("_activationShootsOutProjectiles", true);
        mine.Author("_projectileToSpawn", Assets.Find<Projectile>("fireball")!);
        mine.Author("_numberOfProjectilesToSpawn", 4);
        mine.TurnOnProximitySensor();
        _ring.Run(1);
        Assert.Equal(ProjectileProximityActivation.EProximityDetectionStatus.Active, mine.Status);

        _ring.Send(2.2f);
        _ring.WaitFor(() => mine == null, 0.3f);
        Assert.Equal(4, Scenes.FindAll<Projectile>().Count(shot => shot.Unit == _ring.Hero));
    }

    [Fact]
    public void AHamsterRunsToAnEnemyNipsAFewTimesAndIsGone()
    {
        var victim = _ring.SendSturdy(7)[0];
        var hamster = _ring.Hero.Fire("hamster", new(0.8f, 1)).GameObject;
        var nips = 0;
        var loss = 0f;
        _ring.WaitFor(() =>
        {
            if (victim.Loss() > loss) nips++;
            loss = victim.Loss();
            return hamster == null;
        }, 6);
        Assert.InRange(nips, 3, 5);
    }

    [Fact]
    public void AHamsterRunsToNobodyOnAnotherStorey()
    {
        Figures.Build(new(0, 3.8f, 0), new(60, 0.4f, 6));
        var above = Figures.Spawn(4, 4, "office-worker").RequireComponent<Unit>();
        above.AI!.Enabled = false;
        var victim = _ring.SendSturdy(10)[0];
        _ring.Hero.Fire("hamster", new(0.8f, 1));
        _ring.WaitFor(() => victim.Loss() > 0, 6);
    }

    [Theory, InlineData(6), InlineData(-6)]
    public void FlyingFistsFindATargetOnTheirOwnStorey(float x)
    {
        Figures.Build(new(0, 3.8f, 0), new(60, 0.4f, 6));
        var above = Figures.Spawn(2, 4, "office-worker").RequireComponent<Unit>();
        above.AI!.Enabled = false;
        var victim = _ring.SendSturdy(x)[0];
        _ring.Hero.Movement.ForceFacingDirection(1);
        _ring.Play("Hadoken 2");
        _ring.WaitFor(() => victim.Loss() > 0, 4);
    }

    /// <summary>
    /// A magnet thrown near the top of a jump is so high that it counts as on the next storey. It must still lift the enemies below.
    /// </summary>
    [Fact]
    public void AMagnetHighInARoomLiftsTheEnemiesBelow()
    {
        var crowd = _ring.SendSturdy(1, 2);
        var magnet = _ring.Hero.Fire("magnet-bomb", new(0, 4.2f));
        magnet.RequireComponent<Rigidbody>().IsKinematic = true;
        _ring.Run(2);
        Assert.All(crowd, static unit => Assert.True(unit.Position.Y > 3));
    }

    [Fact]
    public void ALureDrawsEnemiesFromBothSides()
    {
        var crowd = _ring.SendSturdy(14, 4.5f);
        var lure = _ring.Hero.Fire("lure", new(5.5f, Shots.ChestHeight)).Transform;
        _ring.Run(2.4f);
        foreach (var unit in crowd) unit.AI!.Enabled = true;
        _ring.WaitFor(() => crowd.All(unit => unit.Movement.CurrentMovementState is MakingOutMovementState), 3);
        Assert.All(crowd, unit => Assert.InRange(unit.X - lure.Position.X, -2, 2));
    }

    [Fact]
    public void ALureDistractsAnEnemyAsSoonAsItHasFinishedItsBlow()
    {
        var worker = _ring.SendSturdy(3)[0];
        _ring.Hero.Fire("lure", new(3, Shots.ChestHeight));
        _ring.Run(1.9f);
        worker.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Put Foot Down"), forceInterrupt: true);
        _ring.WaitFor(() => worker.Movement.CurrentMovementState is MakingOutMovementState, 3);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AMagnetHoldsEnemiesUntilItEndsOrIsRemoved(bool isRemoved)
    {
        var crowd = _ring.SendSturdy(1.5f, 5);
        var joints = crowd[0].GetComponentsInChildren<ConfigurableJoint>().Length;
        var magnet = _ring.Hero.Fire("magnet-bomb", new(0, 2)).GameObject;
        _ring.Run(2);
        Assert.All(crowd, unit => Assert.InRange(Vector3.Distance(unit.Movement.Spine2.Position, magnet.Transform.Position), 0, 0.8f));
        Assert.InRange(_ring.Hero.X, -0.3f, 0.3f);

        if (isRemoved) EngineObject.Destroy(magnet);
        _ring.Run(3);
        Assert.All(crowd, unit => Assert.Equal(joints, unit.GetComponentsInChildren<ConfigurableJoint>().Length));
        Assert.All(crowd, unit => Assert.True(unit.Position.Y < 1.2f));
    }

    [Fact]
    public void AMeteorFallsOnTheNearestLivingHeroAndRemovesItsMark()
    {
        var (caster, other) = (_ring.Send(-3), Figures.Spawn(8).RequireComponent<Unit>());
        _ring.Run(0.2f);
        _ring.Hero.Kill();
        var (meteor, mark) = Summon<ProjectlieMeteor>(caster);
        Assert.Equal(other.X, mark.Transform.Position.X, 0.1f);
        _ring.Run(2.1f);
        Assert.InRange(Vector3.Distance(meteor.Transform.Position, mark.Transform.Position), 2, 5);
        _ring.WaitFor(() => meteor == null && mark == null, 0.2f);
    }

    [Fact]
    public void TheShadowOfAFlipChartGrowsWhileItFalls()
    {
        var chart = Ring.Put<ProjectlieMeteor>("falling-flip-chart", 0);
        var shadow = chart.RequireComponentInChildren<FloorTargetIndicator>();
        chart.Setup(_ring.Send(-6));
        _ring.Run(1.1f);
        Assert.Equal(0.5f, shadow.Transform.LocalScale.X, 0.05f);
        _ring.WaitFor(() => chart == null && shadow == null, 1.3f);
    }

    [Fact]
    public void SummonedAttacksDisappearWhenNoHeroIsAlive()
    {
        var caster = _ring.Send(-3);
        _ring.Hero.Kill();
        var (strike, mark) = Summon<SummonedLightningStrike>(caster);
        _ring.Frame();
        Assert.True(strike == null && mark == null);
    }

    [Fact]
    public void LightningStaysWhereItWasFirstCalledUntilItHasStruck()
    {
        var (strike, mark) = Summon<SummonedLightningStrike>(_ring.Send(-3));
        _ring.Hero.Movement.CharacterPhysics.TeleportPosition(new(5, 0), stopMotion: true);
        strike.AssignPosition();
        _ring.Run(2.3f);
        Assert.Equal(0, strike.Transform.Position.X, 0.1f);
        Assert.InRange(mark.Transform.LocalScale.X, 0.1f, 0.5f);
        _ring.WaitFor(() => strike == null && mark == null, 0.2f);
    }

    [Fact]
    public void ASnakeGrowsFromItsBaseUntilItBitesAHeroAndThenBacksOff()
    {
        var snake = EngineObject.Instantiate(Assets.Find<SnakeSeeker>("test-snake")!, new(4, 1), Quaternion.Euler(0, -90, 0));
        var head = snake.RequireComponentInChildren<Rigidbody>();
        _ring.WaitFor(() => _ring.Hero.Loss() > 0, 4);
        var segments = snake.GetComponentsInChildren<Rigidbody>();
        Assert.InRange(segments.Length, 4, 12);
        Assert.Equal(4, segments[^1].Position.X, 0.6f);

        var biteX = head.Position.X;
        _ring.Run(0.8f);
        Assert.True(head.Position.X > biteX + 0.3f);
    }

    [Fact]
    public void ALaserBurnsOnlyTheNearestEnemyAhead()
    {
        var crowd = _ring.SendSturdy(3, 5, -2);
        _ring.Hero.Movement.ForceFacingDirection(Vector3.Right);
        var beam = new GameObject("Laser");
        beam.AddComponent<LineRenderer>();
        var laser = beam.AddComponent<LaserLine>();
        laser.damage = DamageData.Damage1NoKnock;
        laser.Author("_force", 0f);
        laser.Setup(_ring.Hero, _ring.Hero.Transform, Vector3.Zero, targettingCone: 30, targettingOffset: 0, duration: 2.1f, minRange: 8);
        _ring.WaitFor(() => beam == null, 3);
        Assert.InRange(crowd[0].Loss(), 3, 5);
        Assert.Equal([0, 0], [crowd[1].Loss(), crowd[2].Loss()]);
    }

    [Fact]
    public void TheBeamHitsOneVictimNoMoreThanFiveTimes()
    {
        var victim = _ring.SendSturdy(2)[0];
        victim.Movement.Torso.IsKinematic = true;
        victim.Health.SetRockHard(5);
        _ring.Play("Beam");
        _ring.Run(3);
        Assert.Equal(5 * DamageData.KameyameyaDamage.baseDamage, victim.Loss());
    }

    /// <summary>Creates a motionless projectile that belongs to the hero, adds a component to it, and returns that component.</summary>
    private T Hang<T>() where T : Component, new()
    {
        var holder = new GameObject("Holder");
        holder.Transform.SetPositionAndRotation(new(1, 1.5f), Quaternion.LookRotation(Vector3.Right));
        holder.AddComponent<Rigidbody>().IsKinematic = true;
        var projectile = holder.AddComponent<Projectile>();
        projectile.Enabled = false;
        projectile.OverrideSpeed(0);
        var added = holder.AddComponent<T>();
        projectile.Setup(_ring.Hero.Movement);
        return added;
    }

    private static (T attack, GameObject mark) Summon<T>(Unit caster) where T : SummonedAttack, new()
    {
        var (thing, mark) = (new GameObject("Attack"), new GameObject("Mark"));
        mark.Transform.SetParent(thing.Transform);
        thing.AddComponent<Rigidbody>().UseGravity = false;
        var attack = thing.AddComponent<T>();
        attack.Author("_targetTransform", mark.Transform);
        if (attack is SummonedLightningStrike) attack.Author("_aboveTransform", new GameObject("Cloud").Transform);
        else thing.AddComponent<SphereCollider>().Radius = 0.5f;
        attack.Setup(caster);
        return (attack, mark);
    }
}
