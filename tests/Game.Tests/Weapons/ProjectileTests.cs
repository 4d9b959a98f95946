namespace CornerOffice.Tests.Weapons;

/// <summary>Which units a projectile hurts, and what happens to it then.</summary>
public sealed class ProjectileTests : IDisposable
{
    private static readonly Vector3 _muzzle = new(0.8f, Shots.ChestHeight);

    private readonly Ring _ring = new();

    public void Dispose() => _ring.Dispose();

    /// <summary>Staff hurt each other even without friendly fire.</summary>
    [Theory]
    [InlineData(true, "office-worker", false, true)]
    [InlineData(true, "hero", false, false)]
    [InlineData(true, "hero", true, true)]
    [InlineData(false, "hero", false, true)]
    [InlineData(false, "office-worker", false, true)]
    public void FactionsAndFriendlyFireDecideWhomAProjectileHurts(bool firerIsHero, string victimTemplate, bool friendlyFire, bool isHurt)
    {
        var firer = firerIsHero ? _ring.Hero : _ring.Send(-3);
        var victim = victimTemplate == "hero" ? Figures.Spawn(3).RequireComponent<Unit>() : _ring.Send(3);
        _ring.Run(0.3f);
        LevelManager.FriendlyFire = friendlyFire;
        firer.Fire("pistol-bullet", _muzzle);
        _ring.Run(0.2f);
        Assert.Equal(isHurt, victim.Loss() > 0);
        if (isHurt) Assert.Equal(firer, victim.Health.LastUnitToCauseDamage);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void NobodyShootsThemselves(bool firerIsHero)
    {
        var firer = firerIsHero ? _ring.Hero : _ring.SendSturdy(5)[0];
        LevelManager.FriendlyFire = true;
        firer.Fire("pistol-bullet", new(firer.X - 1, Shots.ChestHeight));
        _ring.Run(0.1f);
        Assert.Equal(0, firer.Loss());
    }

    [Theory, InlineData(1), InlineData(-1)]
    public void AShotFliesInTheLaneAndCountsInTheCombo(int side)
    {
        var victim = _ring.SendSturdy(3 * side)[0];
        var shot = _ring.Hero.Fire("pistol-bullet", new(side, Shots.ChestHeight, 2), new(side, 0, 1));
        _ring.Run(0.25f);
        Assert.True(shot == null);
        Assert.Equal(DamageData.BulletPistolDamage.baseDamage, victim.Loss());
        Assert.True(victim.Movement.LastDamageDealtVelocity.X * side > 0);
        Assert.True(_ring.Hero.Movement.HasDealtDamageSince(Time.Now - 0.25f));
    }

    [Fact]
    public void AStapleGoesWithItsVictimUntilTheVictimShakesItOff()
    {
        var victim = _ring.SendSturdy(3)[0];
        var staple = _ring.Hero.Fire("staple", _muzzle);
        _ring.Run(0.3f);
        victim.Movement.AddVelocityToAllBodies(new(8, 6));
        _ring.Run(1);
        Assert.True(victim.X > 4.5f);
        Assert.InRange(Vector3.Distance(staple.Rigidbody.Position, victim.Position), 0, 0.8f);
        Assert.Equal(DamageData.BulletStapleDamage.baseDamage, victim.Loss());

        victim.Health.RemoveEmbeddedObjects();
        _ring.Frame();
        Assert.True(staple.Rigidbody == null);
    }

    [Theory, InlineData("staple"), InlineData("thrown-knife"), InlineData("taser-dart"), InlineData("glue-blob")]
    public void AStickyProjectileStaysOnAWallAndLaterDisappears(string template)
    {
        Figures.Build(new(3.5f, 2), new(1, 4, 4));
        var thing = _ring.Hero.Fire(template, _muzzle).GameObject;
        _ring.Run(1);
        Assert.InRange(thing.Transform.Position.X, 2.8f, 3.1f);
        Assert.InRange(thing.Transform.Position.Y, 1, 1.6f);
        _ring.WaitFor(() => thing == null, 8);
    }

    [Fact]
    public void APaperPlanePassesTwoEnemiesAndStopsAtTheThird()
    {
        var row = _ring.SendSturdy(2, 3, 4, 5.5f);
        var plane = _ring.Hero.Fire("thrown-paper-plane", _muzzle);
        _ring.Run(0.7f);
        var hit = DamageData.PaperPlaneDamage.baseDamage;
        Assert.Equal([hit, hit, hit, 0], row.Select(Figures.Loss));
        Assert.True(plane == null);
    }

    [Fact]
    public void APaperPlaneComesBackAsFastAsItWentAndNoseFirst()
    {
        Figures.Build(new(3.5f, 2), new(1, 4, 4));
        var plane = _ring.Hero.Fire("thrown-paper-plane", _muzzle);
        _ring.Run(0.7f);
        Assert.Equal(-plane.Speed, plane.Rigidbody.Velocity.X, 0.2f);
        Assert.True(plane.Transform.Forward.X < -0.9f);
    }

    [Fact]
    public void AShellHitsEverybodyNearItsVictimOnce()
    {
        var row = _ring.SendSturdy(3, 4, 8);
        _ring.Hero.Fire("cannon-shell", _muzzle);
        _ring.RunUntil(() => row[0].Loss() > 0, 1);
        Assert.True(row[0].Loss() > 0);
        Assert.Equal([row[0].Loss(), 0], [row[1].Loss(), row[2].Loss()]);
    }

    [Fact]
    public void ASniperRoundHitsEverybodyUpToTheWallExceptItsFirer()
    {
        Unit[] row = [Figures.Spawn(2).RequireComponent<Unit>(), .. _ring.SendSturdy(6, 10)];
        Figures.Build(new(8, 2), new(0.1f, 4, 4));
        _ring.Hero.Fire("sniper-round", new(-1, Shots.ChestHeight));
        _ring.Run(0.1f);
        var hit = DamageData.CannonBallDamage.baseDamage;
        Assert.Equal([0, hit, hit, 0], row.Prepend(_ring.Hero).Select(Figures.Loss));
    }

    [Fact]
    public void GlueHoldsAFallenEnemyToTheFloor()
    {
        var victim = _ring.SendSturdy(3)[0];
        _ring.Hero.Fire("glue-blob", _muzzle);
        _ring.WaitFor(() => victim.Movement.StickingBodyPartCount > 0, 2);
    }

    [Fact]
    public void ARecruitingDartChangesItsVictimsSideForAWhile()
    {
        var victim = _ring.SendSturdy(3)[0];
        _ring.Hero.Fire("recruiting-dart", _muzzle);
        _ring.Run(0.8f);
        Assert.Equal(FactionType.Enemy, victim.Faction);
        _ring.Run(0.6f);
        Assert.Equal(FactionType.Neutral, victim.Faction);
        _ring.WaitFor(() => victim.Faction == FactionType.Enemy, 11);
    }

    [Fact]
    public void AnAbsorbingZoneStopsAProjectileForGood()
    {
        var victim = _ring.SendSturdy(9)[0];
        var zone = new GameObject("Zone").AddComponent<AbsorbProjectileZone>();
        zone.Transform.Position = new(4, 1);
        zone.Author("_layerMask", (LayerMask)LayerMasks.PlayerProjectile);
        var shot = _ring.Hero.Fire("pistol-bullet", _muzzle);
        _ring.Run(shot.Life + 0.5f);
        Assert.InRange(shot.Transform.Position.X, 2, 6);
        Assert.Equal(0, shot.Rigidbody.Velocity.Magnitude, 0.01f);
        Assert.Equal(0, victim.Loss());
    }
}
