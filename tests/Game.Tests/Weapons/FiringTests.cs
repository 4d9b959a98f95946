/*
 * Fires the guns of heroes and enemies, and checks ammunition, timing, aim, visibility and whom a
 * shot hits. Tests of ammunition replace the primary move list with GiveOnly and then use Press,
 * which plays the next move of that list. Other tests start a move directly with the Ring, or call
 * the weapon itself to leave out the animation. InFlight searches the scene on each use, so it
 * shows the shots that exist at that moment.
 */
namespace CornerOffice.Tests.Weapons;

public sealed class FiringTests : IDisposable
{
    private readonly Ring _ring = new();

    private CharacterMovement Hero => _ring.Hero.Movement;
    private static MoveListObject Moves => PlayerManager.Main!.Abilities.PrimaryMoveList!;
    private static Projectile[] InFlight => Scenes.FindAll<Projectile>();

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData("Stapler", 1)]
    [InlineData("Stapler 2", 2)]
    public void EachShotCostsARoundAndAnEmptyGunIsSkipped(string move, int shots)
    {
        // The slot that GiveOnly returns is the one in the move list, so setting its ammunition
        // changes what the next press can fire.
        var gun = GiveOnly(move, "Punch")[0];
        gun.CurrentAmmo = shots;
        Press();
        // A single press of the second move fires two shots and uses two rounds. The shots must
        // still be flying when Press returns.
        Assert.Equal((shots, 0), (InFlight.Length, gun.CurrentAmmo));

        // Two presses go once round the list of two moves, so the empty gun has its turn whichever
        // move is next.
        Press();
        Press();
        Assert.Equal((shots, 0), (InFlight.Length, gun.CurrentAmmo));
    }

    /// <summary>The move Reload gives two rounds to each of the next two guns. A present fills all guns.</summary>
    [Fact]
    public void ReloadingAndPresentsRefillGuns()
    {
        // Both staplers get slots of their own, so each has its own ammunition.
        var slots = GiveOnly("Reload", "Punch", "Stapler", "Foam", "Stapler");
        foreach (var slot in slots) slot.CurrentAmmo = 0;
        Press();
        // Punch takes no rounds and isn't counted as one of the two guns. The last stapler is the
        // third gun, so it stays empty.
        Assert.Equal([0, 0, 2, 2, 0], slots.Select(static slot => slot.CurrentAmmo));

        var present = Ring.Put<BonusPresent>("present-ammo", 0);
        // A destroyed engine object compares equal to null, which is how the test notices that the
        // present has been taken.
        _ring.RunUntil(() => present == null, 3);
        Assert.All(slots, static slot => Assert.Equal(slot.MaxAmmo, slot.CurrentAmmo));
    }

    /// <summary>The laser sight delays the first shot by about 0.27 s. Each further shot comes 0.1 s later.</summary>
    [Fact]
    public void ABurstIsSpacedByItsRateAndALaserSightWarnsFirst()
    {
        var sighted = new GameObject("Gun");
        // The object stays inactive while its parts are added and set, so that the weapon finds
        // its values in place when it wakes.
        sighted.SetActive(false);
        sighted.Transform.SetParent(Hero.RightHandEnd, keepWorldPose: false);
        // The line comes before the weapon, so it is there when the weapon wakes and can take it
        // as its laser sight.
        var (sight, gun) = (sighted.AddComponent<LineRenderer>(), sighted.AddComponent<Weapon>());
        (gun.firePoint, gun.projectile) = (sighted.Transform, WeaponType.Stapler.prefab!.projectile);
        gun.Author("_ammoCount", 3);
        gun.Author("_fireRate", 0.1f);
        gun.Author("_alwaysFireHorizontal", true);
        sighted.SetActive(true);
        Assert.False(sight.Enabled);

        var start = Time.Now;
        gun.Fire(Hero);
        Assert.True(sight.Enabled);
        foreach (var count in (int[])[1, 2, 3])
        {
            _ring.WaitFor(() => InFlight.Length == count, 0.4f);
            // The expected times are 0.27, 0.37 and 0.47 s after the call to Fire.
            Assert.Equal(0.17f + 0.1f * count, Time.Now - start, 0.05f);
        }
        _ring.Run(0.3f);
        Assert.Equal((3, false), (InFlight.Length, sight.Enabled));
    }

    [Fact]
    public void TheLaserSightOfADyingGuardGoesOut()
    {
        var sentry = Figures.Spawn(8, 0, "sentry").RequireComponent<Unit>();
        _ring.Run(0.5f);
        var sight = sentry.GetComponentInChildren<LineRenderer>()!;
        sentry.Movement.WeaponVisibility.CurrentWeapon!.StartTargetting();
        Assert.True(sight.Enabled);
        TowerRun.Fell(sentry);
        _ring.Run(0.5f);
        // The guard's body may be gone by now, and its sight with it, so a destroyed sight counts
        // as out.
        Assert.True(sight == null || !sight.Enabled);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void AGunFindsAnEnemyWhoStandsHigher(int facing)
    {
        // The top of the platform is at 1.4 + 0.1 = 1.5, the height at which the enemy appears.
        Figures.Build(new(6 * facing, 1.4f), new(1, 0.2f, 2));
        var enemy = Figures.Spawn(6 * facing, 1.5f, "office-worker").RequireComponent<Unit>();
        // The enemy must stay on its platform, because a hit on the ground would prove nothing.
        enemy.AI!.Enabled = false;
        Hero.ForceFacingDirection(facing);
        _ring.Run(0.5f);
        _ring.Play("Stapler");
        _ring.WaitFor(() => enemy.Loss() > 0, 1);
    }

    /// <summary>The shots of these guns start inside the barrel, and would be drawn in front of a gun that points to the left.</summary>
    [Theory]
    [InlineData("Rifle", 1)]
    [InlineData("Rifle 2", -1)]
    [InlineData("Cannon 2", 1)]
    [InlineData("Cannon 2", -1)]
    [InlineData("GlueGun", -1)]
    public void AShotIsSeenOnlyOnceItHasLeftTheBarrel(string move, int facing)
    {
        Hero.ForceFacingDirection(facing);
        _ring.Run(0.5f);
        _ring.Play(move);
        _ring.WaitFor(static () => InFlight.Length > 0, 1);
        var gun = Hero.WeaponVisibility.CurrentWeapon!.Transform.Find("Body")!.RequireComponent<Model>().Bounds;
        // Multiplying by the facing makes forwards positive on both sides. A gun from x -1.2 to
        // -0.4 that points left gives 0.4 and 1.2, and the larger one is its muzzle.
        var muzzle = MathF.Max(gun.Max.X * facing, gun.Min.X * facing);
        var shot = InFlight[0].Transform.Find("Body")!.RequireComponent<Model>();
        Assert.False(shot.Enabled);
        // The picture of the shot is switched on later, while the shot itself already exists. The
        // check below allows 1.2 beyond the muzzle, since a fast shot covers some distance within
        // a frame.
        _ring.WaitFor(() => shot.Enabled, 0.2f);
        Assert.InRange(shot.Transform.Position.X * facing, muzzle, muzzle + 1.2f);
    }

    [Theory]
    [InlineData(false, FactionType.Enemy)]
    [InlineData(true, FactionType.Hero)]
    public void ShotsOfAStunnedEnemyBelongToTheHerosSide(bool isStunned, FactionType side)
    {
        var enemy = _ring.SendSturdy(5)[0].Movement;
        // The stun must come before the shot, as the side is read from the projectile once it has
        // been fired.
        if (isStunned) enemy.SetStunTime(1);
        enemy.WeaponVisibility.ShowWeapon(WeaponType.Stapler);
        enemy.WeaponVisibility.FireWeapon();
        Assert.Equal(side, Assert.Single(InFlight).Faction);
    }

    [Theory]
    [InlineData("Pistol Enemy", false)]
    [InlineData("Pistol Suicide", true)]
    public void OnlyAGunThatCanDoSelfHarmHitsItsWielder(string type, bool isHit)
    {
        var enemy = _ring.SendSturdy(5)[0];
        var weapons = enemy.Movement.WeaponVisibility;
        weapons.ShowWeapon(Assets.Find<WeaponType>(type));
        // Puts the muzzle into the wielder's own head, so that the shot touches its wielder at
        // once. Whether it hurts then depends on the type of weapon alone.
        weapons.CurrentWeapon!.firePoint.Position = enemy.HeadPosition;
        weapons.FireWeapon();
        Assert.Equal(isHit, _ring.RunUntil(() => enemy.Loss() > 0, 0.3f));
    }

    [Theory]
    [InlineData(FactionType.Enemy, true)]
    [InlineData(FactionType.Neutral, false)]
    public void ShotsOfANeutralGunmanDoNotHitTheHero(FactionType side, bool isHit)
    {
        var gunman = _ring.SendSturdy(-3)[0];
        // The first row assigns the side that the gunman already has, so that both rows take the
        // same path. Ten seconds outlast the test.
        gunman.AssignNewFaction(side, 10);
        var weapons = gunman.Movement.WeaponVisibility;
        weapons.ShowWeapon(Assets.Find<WeaponType>("Staff Stapler"));
        // The shot starts inside the hero's body, so a miss can't be the reason for an unhurt
        // hero.
        weapons.CurrentWeapon!.firePoint.Position = Hero.Spine2.Position;
        weapons.FireWeapon();
        Assert.Equal(isHit, _ring.RunUntil(() => _ring.Hero.Loss() > 0, 0.3f));
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(8, false)]
    public void AHerosShotScaresThePigeonsNearby(float x, bool flies)
    {
        // A second, free perch gives the pigeon somewhere to fly to.
        new GameObject("Perch").AddComponent<PigeonPerchPoint>().Transform.Position = new(-15, 2, 2);
        var pigeon = Figures.Spawn(-x, 0.04f, "live-pigeon").RequireComponent<Pigeon>();
        var perch = new GameObject("Its Perch").AddComponent<PigeonPerchPoint>();
        perch.Transform.Position = pigeon.Transform.Position;
        // The pigeon has to sit on a perch of its own first, and the check before the shot makes
        // sure that it is calm.
        perch.Occupy(pigeon);
        _ring.Run(0.3f);
        Assert.False(pigeon.IsFlying);
        _ring.Play("Pistol");
        Assert.Equal(flies, _ring.RunUntil(() => pigeon.IsFlying, 0.5f));
    }

    [Fact]
    public void AnEnemyWhoChangesSidesStopsAiming()
    {
        var enemy = _ring.SendSturdy(5)[0];
        var weapons = enemy.Movement.WeaponVisibility;
        weapons.ShowWeapon(WeaponType.Stapler);
        // Showing the gun already starts the aiming, so the change of sides has something to stop.
        Assert.True(weapons.CurrentWeapon!.IsTargetting);
        enemy.AssignNewFaction(FactionType.Neutral, duration: 1);
        Assert.False(weapons.CurrentWeapon.IsTargetting);
    }

    /// <summary>The move's laser shines for only about one of the 1.5 seconds that the test plays.</summary>
    [Fact]
    public void TheLaserBurnsFiveTimesASecond()
    {
        var enemy = _ring.SendSturdy(4)[0];
        enemy.Health.SetRockHard(5);
        _ring.Play("Laser");
        _ring.Run(1.5f);
        // The loss divided by the damage of one burn is the number of burns. About one second of
        // light gives 4 or 5, and the extra 0.01 allows for rounding.
        Assert.InRange(enemy.Loss() / DamageData.LaserPointerDamage.baseDamage, 4, 5.01f);
    }

    [Fact]
    public void FoamFlowsWhileTheButtonIsHeldAndPutsOutFire()
    {
        _ring.Play("Foam");
        // The queued move starts when the foam ends. Seeing it after 0.35 s proves that a foam
        // move without a held button is short.
        Hero.QueueMovementState(Assets.Find<CharacterMovementState>("Flex"));
        _ring.Run(0.35f);
        var tapped = InFlight.Length;
        Assert.Equal("Flex", Hero.CurrentMovementState!.prefab!.Name);
        // Lets the first foam and the queued move pass, so that they don't affect the second part.
        _ring.Run(1.5f);

        var enemy = _ring.SendSturdy(2.5f)[0];
        enemy.Health.TakeDamage(new(_ring.Hero, 1, DamageType.Fire, data: null));
        Assert.True(enemy.Health.CharacterOnFire.IsBurning);
        _ring.Play("Foam");
        _ring.Hands.Hold(Key.J);
        _ring.WaitFor(() => !enemy.Health.CharacterOnFire.IsBurning, 0.6f);
        // The weapon leaves the hand when the move is over, so the count below covers the whole of
        // the longer flow.
        _ring.WaitFor(() => Hero.WeaponVisibility.CurrentWeapon == null, 1);
        // Holding the button must give more than twice as much foam as the short move did.
        Assert.True(Scenes.FindAll<DisableFire>().Length > 2 * tapped);
    }

    [Theory]
    [InlineData(1, 0.1f)]
    [InlineData(-1, 0.3f)]
    [InlineData(1, 0.6f)]
    public void AThrowHitsAHeroOnALadder(int side, float secondsUp)
    {
        EngineObject.Instantiate(Assets.Find<GameObject>("climbing-course")!);
        // The ladder stands at x -11, and the hero must be in front of it before W is held. The
        // time on W sets how high the hero hangs.
        TowerRun.Put(Hero, new(-11, 0));
        _ring.Hands.Hold(Key.W);
        _ring.Run(secondsUp);
        _ring.Hands.Release(Key.W);
        // The thrower stands 4 to the right of the ladder for side 1, and 4 to the left for -1. It
        // must therefore face the opposite way to look at the hero.
        var thrower = _ring.Send(-11 + 4 * side);
        _ring.Run(0.3f);
        Assert.True(Hero.IsClimbingLadder());

        thrower.AI!.AssignEnemyTarget(_ring.Hero);
        thrower.Movement.ForceFacingDirection(-side);
        thrower.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Shoot Star")!, forceInterrupt: true);
        _ring.WaitFor(() => _ring.Hero.Loss() > 0, 3);
    }

    private static MoveObject[] GiveOnly(params string[] moves)
    {
        Moves.ClearList();
        // Keeps the given order, and a name that comes twice gets two separate slots.
        return Array.ConvertAll(moves, static move => Moves.AddMove(Assets.Find<CharacterMovementState>(move)!));
    }

    private void Press()
    {
        // The key is down for exactly one frame, which makes it a tap. The 0.55 s after it give
        // the move time to fire before the next press.
        _ring.Hands.Hold(Key.J);
        _ring.Frame();
        _ring.Hands.Release(Key.J);
        _ring.Run(0.55f);
    }
}
