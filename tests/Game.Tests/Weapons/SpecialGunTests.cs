/*
 * Plays moves by name on a ring where the hero stands at x = 0 and enemies are sent in at a chosen
 * x, then lets game time run and checks positions, factions, damage and ammunition. The test
 * runner makes a new instance for each case, so the ring is fresh every time and is disposed of
 * afterwards. A move counts as over once the hero holds no weapon, which several tests wait for.
 * Held keys go through the ring's hands and need at least a frame to be noticed.
 */
namespace CornerOffice.Tests.Weapons;

/// <summary>Tests of guns that do more than shoot. With Swap 2, the keys of the hero's player control an enemy.</summary>
public sealed class SpecialGunTests : IDisposable
{
    private readonly Ring _ring = new();

    private bool IsMoveOver => _ring.Hero.Movement.WeaponVisibility.CurrentWeapon == null;

    public void Dispose() => _ring.Dispose();

    [Theory, InlineData(1.2f), InlineData(5), InlineData(12)]
    public void AGunThatSwapsPlacesWorksAtAnyDistance(float x)
    {
        var other = _ring.SendSturdy(x)[0];
        _ring.Play("Swap");
        _ring.Run(0.35f);
        Assert.Equal(x, _ring.Hero.X, 0.4f);
        Assert.Equal(0, other.X, 0.4f);
    }

    /// <summary>A staple is a body of its own, which would pull its victim back to where it was.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void FightersWithStaplesInThemStayWhereASwapPutsThem(bool isHero)
    {
        var other = _ring.SendSturdy(12)[0];
        var (victim, shooter) = isHero ? (_ring.Hero, other) : (other, _ring.Hero);
        // The side is the sign of the way from shooter to victim. For a hero at 0 shot by an enemy
        // at 12 it is -1, so the staple starts at x = 1 and flies left. In the other case it
        // starts at 11 and flies right.
        var side = Mathf.SideOf(victim.X - shooter.X);
        for (var staple = 0; staple < 3; staple++)
        {
            shooter.Fire("enemy-staple", new(victim.X - side, Shots.ChestHeight), Vector3.Right * side);
            _ring.Run(0.3f);
        }
        // Read after the staples have hit, because hits may push the fighters. The swap is judged
        // against where they stood just before it.
        var (heroX, otherX) = (_ring.Hero.X, other.X);
        _ring.Play("Lab Swap");
        _ring.Run(0.7f);
        Assert.Equal(otherX, _ring.Hero.X, 0.6f);
        Assert.Equal(heroX, other.X, 0.6f);
    }

    [Theory, InlineData("Swap"), InlineData("Swap 2"), InlineData("Lift")]
    public void AWallShieldsAnEnemyAndTheMoveIsSoonOver(string move)
    {
        var other = _ring.SendSturdy(4)[0];
        // The wall is 0.05 thick and stands between the hero at 0 and the enemy at 4. It is
        // centred 2 up and 4 high, so it reaches the floor and leaves no gap below.
        Figures.Build(new(2.5f, 2), new(0.05f, 4, 4));
        _ring.Play(move);
        _ring.Run(0.6f);
        Assert.True(IsMoveOver);
        Assert.Equal(4, other.X, 0.1f);
        Assert.Equal(FactionType.Enemy, other.Faction);
    }

    [Fact]
    public void ThePlayersKeysSteerAnEnemyUntilTheGunIsPutAway()
    {
        var puppet = _ring.SendSturdy(4)[0];
        _ring.Play("Swap 2");
        _ring.Run(0.4f);
        _ring.Hands.Hold(Key.D);
        _ring.Run(1);
        _ring.Hands.Release(Key.D);
        Assert.Equal(FactionType.Neutral, puppet.Faction);
        Assert.True(puppet.X > 5.5f);
        Assert.Equal(0, _ring.Hero.X, 0.5f);

        _ring.WaitFor(() => IsMoveOver, 4);
        // One more frame passes after the weapon is gone before the faction and the AI are read.
        _ring.Frame();
        Assert.True(puppet.Faction == FactionType.Enemy && puppet.AI!.Enabled);
    }

    [Fact]
    public void APlayerSteersTheBodyThatTheyTookOver()
    {
        var puppet = _ring.SendSturdy(4)[0];
        // Without automatic spawning, the test itself decides where the second hero stands: at x =
        // 2, between the first hero and the enemy.
        var second = PlayerManager.Instance.AddPlayer(device: null, autoSpawnVontel: false)!;
        second.CreateVontelForCurrentLevel(new(2, 0, 0), firstSpawn: false, destroyPrevious: true);
        _ring.Run(0.5f);
        second.VontelHero!.Movement.PlayMovementState(Assets.Find<CharacterMovementState>("Swap 2")!, forceInterrupt: true);
        _ring.Run(0.4f);
        // The second player steers with the arrow key, not with D. The first hero has to stay near
        // 0, which shows that the key reaches nobody but the puppet.
        _ring.Hands.Hold(Key.Right);
        _ring.Run(1);
        Assert.True(puppet.X > 5.5f);
        Assert.Equal(0, _ring.Hero.X, 0.5f);
    }

    [Fact]
    public void AMindControlGunBurstsTheHeadSoonAfterControlEnds()
    {
        var puppet = _ring.SendSturdy(4)[0];
        _ring.Play("Swap 2");
        var gun = _ring.Hero.Movement.WeaponVisibility.CurrentWeapon!.RequireComponent<MindControlWeapon>();
        // The field is named by a string, so renaming it breaks this test when it runs, not when
        // it compiles.
        gun.Author("_explodeMindControlledUnit", true);
        gun.explosionPrefab = Assets.Find<Explosion>("floor-blast");
        _ring.Run(0.5f);
        // Leaving the state ends control early. The head must be swollen 0.2 s later and shrunk to
        // nothing after another second, yet still be near the body.
        _ring.Hero.Movement.ExitState();
        var head = puppet.Movement.Head.Transform;
        _ring.Run(0.2f);
        Assert.True(head.LocalScale.X > 1);
        _ring.Run(1);
        Assert.Equal(Vector3.Zero, head.LocalScale);
        Assert.InRange(Vector3.Distance(head.Position, puppet.Position), 0, 1.5f);
    }

    [Fact]
    public void ALiftedEnemyFollowsTheAimOverTheHeroAndIsLetGoInTheEnd()
    {
        var lifted = _ring.SendSturdy(5)[0];
        _ring.Play("Lift");
        _ring.Run(0.5f);
        // W turns the aim upwards. The enemy, lifted 5 units away, must then hang within 1.5 units
        // of the hero sideways and more than 3 above the floor.
        _ring.Hands.Hold(Key.W);
        _ring.Run(2.5f);
        Assert.InRange(lifted.X - _ring.Hero.X, -1.5f, 1.5f);
        Assert.True(lifted.Position.Y > 3);

        _ring.WaitFor(() => IsMoveOver, 3);
        _ring.WaitFor(() => lifted.Position.Y < 1, 1);
    }

    [Fact]
    public void TheRifleShowsItsLineWhileTheButtonIsHeldAndFiresAlongIt()
    {
        var far = _ring.SendSturdy(14)[0];
        // The button must be down before the move starts, and the frame lets the game see it.
        // While it is held the rifle only aims, so the enemy has lost no health after two seconds.
        _ring.Hands.Hold(Key.K);
        _ring.Frame();
        _ring.Play("Snipe");
        _ring.Run(2);
        // Single throws unless exactly one line is in the scene, so a second or missing line fails
        // here.
        var line = Scenes.FindAll<TargettingLine>().Single().RequireComponent<LineRenderer>();
        Assert.True(MathF.Abs(far.X - line.GetPosition(1).X) < 0.4f, $"The line runs from {line.GetPosition(0)} to {line.GetPosition(1)}");
        var gun = _ring.Hero.Movement.WeaponVisibility.CurrentWeapon!.Transform.Find("Body")!.RequireComponent<Model>().Bounds;
        // The hero faces right, so the greatest x of the model's bounds is the muzzle end, where
        // the line has to begin.
        Assert.Equal(gun.Max.X, line.GetPosition(0).X, 0.1f);
        Assert.Equal(0, far.Loss());

        _ring.Hands.Release(Key.K);
        _ring.WaitFor(() => IsMoveOver, 1);
        Assert.True(far.Loss() >= DamageData.CannonBallDamage.baseDamage);
    }

    [Theory, InlineData("Swap", 0), InlineData("Lift", 3), InlineData("Lure 2", 4.5f)]
    public void GunsThatMoveEnemiesAlsoMoveLaboratoryObjects(string move, float endX)
    {
        // A box 1.8 high with its centre at 0.9 stands on the floor. It starts at x = 7 and must
        // come within 0.8 of the end, so below 3.8 for Lift.
        var thing = Figures.Build(new(7, 0.9f), new(0.6f, 1.8f, 0.6f));
        var body = thing.AddComponent<Rigidbody>();
        body.Mass = 0.3f;
        thing.AddComponent<ScienceObject>();
        thing.RequireComponent<Collider>().Material = Assets.Find<PhysicsMaterial>("Slippery");
        _ring.Play(move);
        _ring.WaitFor(() => body.Position.X < endX + 0.8f, 4);
    }

    [Theory, InlineData("Pistol", 1), InlineData("Rifle", 1), InlineData("Mug 2", 2), InlineData("Memo 2", 2), InlineData("Parcel 2", 2)]
    public void APressOfTheAttackKeyCostsARoundForEachShot(string name, int rounds)
    {
        var moves = _ring.Hero.Movement.MoveLists[0];
        // With the list emptied, the move added next is the one that the attack key uses.
        moves.ClearList();
        var move = moves.AddMove(Assets.Find<CharacterMovementState>(name)!);
        var before = move.CurrentAmmo;
        _ring.Hands.Hold(Key.J);
        _ring.Frame();
        _ring.Hands.Release(Key.J);
        _ring.Run(1);
        Assert.Equal(rounds, before - move.CurrentAmmo);
        // Integer division drops a remainder: 7 rounds at 2 a press would make 3 uses.
        Assert.Equal(before / rounds, move.CharacterMovementState!.CountUses(player: null));
    }

    [Theory, InlineData(-1, true), InlineData(1, false)]
    public void TheFlashDazzlesOnlyEnemiesWhoLookAtIt(float looksAlongX, bool isDazzled)
    {
        var model = _ring.SendSturdy(2)[0];
        _ring.Hero.Movement.ForceFacingDirection(Vector3.Right);
        model.Movement.ForceFacingDirection(Vector3.Right * looksAlongX);
        _ring.Play("Flash");
        _ring.Run(0.3f);
        // The pattern is also false when there is no current state, so an enemy without one counts
        // as not dazzled.
        Assert.Equal(isDazzled, model.Movement.CurrentMovementState is { takeFullControl: true });
    }
}
