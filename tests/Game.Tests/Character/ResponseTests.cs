/*
 * Plays a hero in a Ring, mostly by pressing keys through its Hands, and checks how soon and in
 * which direction the hero reacts. Each test presses, lets a set time pass with Run or waits with
 * WaitFor, and then reads the hero's position, facing or move. The length of each pause decides
 * which moment of a blow, jump or stun the press falls into, so changing one changes what is
 * tested. Opponents are figures spawned beside the hero, some led by a puppet of their own.
 */
namespace CornerOffice.Tests.Character;

/// <summary>How fast and how reliably a hero does what its player wants.</summary>
public sealed class ResponseTests : IDisposable
{
    private readonly Ring _ring = new();

    private CharacterMovement Hero => _ring.Hero.Movement;

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void ARunIsNearlyAtFullSpeedWithinAFifthOfASecond()
    {
        _ring.Hands.Hold(Key.D);
        _ring.WaitFor(() => Hero.Torso.Velocity.X > 0.8f * Hero.RunSpeed, 0.2f);
    }

    [Theory]
    [InlineData(0.017f)]
    [InlineData(0.05f)]
    public void AJumpPressedJustBeforeLandingReachesFullHeight(float secondsEarly)
    {
        var standing = Hero.Position.Y;
        // Jump returns at the highest point, so the wait below starts with the hero about to fall.
        // It predicts the height from the current speed: at 5 units per second downwards and 0.05
        // s early, it ends once the hero is less than 5 * 0.058 = 0.29 above standing height.
        var full = Jump();
        // 0.008 s are half a frame. With them, the jump is pressed in the frame that is nearest to the wanted moment.
        _ring.WaitFor(() => Hero.Position.Y + Hero.Torso.Velocity.Y * (secondsEarly + 0.008f) < standing, 1);
        // The press comes in the air, where it must be remembered until the landing. If it were
        // lost or cut short, the second jump would miss the range of 80 to 120 percent of the
        // first.
        Assert.InRange(Jump() - standing, 0.8f * (full - standing), 1.2f * (full - standing));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    [InlineData(0.72f)]
    public void NoRhythmOfAirJumpsKeepsAHeroOutOfReach(float secondsBetweenPresses)
    {
        var hands = Hero.GameObject.Lead();
        var start = Time.Now;
        _ring.WaitFor(() => HopAndGetHeight() > 2.5f, 1);
        // The hero must first have risen above 2.5, or this condition would hold at once on the
        // ground.
        _ring.WaitFor(() => HopAndGetHeight() < 1.8f, 4);
        Assert.Equal(0, Hero.Position.X, 1.5f);

        float HopAndGetHeight()
        {
            // WaitFor calls this on each check, which keeps the key moving. The key is down for
            // the first half of each period: with 0.4 s, it is held for 0.2 s and then released
            // for 0.2 s.
            hands.Jump = (Time.Now - start) % secondsBetweenPresses < secondsBetweenPresses / 2;
            return Hero.Position.Y;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-0.2f)]
    public void AHeroWhoLandsOnAnotherSlipsOff(float x)
    {
        var other = Figures.Spawn(Hero.Position.X + x, 2.3f).RequireComponent<CharacterMovement>();
        _ring.Run(3);
        // Below 1.2 the other stands on the floor and not on the hero.
        Assert.True(other.IsIdle() && other.Position.Y < 1.2f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AHeroGetsOutOfACornerPastAnother(int othersWay)
    {
        // The wall is 1 wide and centred 1 to the right, so its face is 0.5 from the hero's
        // centre. The other figure stands 0.8 to the left and, with a way of 1, also presses the
        // hero against the wall.
        Figures.Build(new(Hero.Position.X + 1, 2), new(1, 4, 20));
        var other = Figures.Spawn(Hero.Position.X - 0.8f);
        other.Lead().Way = othersWay;
        _ring.Run(0.4f);
        _ring.Hands.Hold(Key.A);
        _ring.WaitFor(() => Hero.Position.X < other.Body("Torso").Position.X - 1, 0.7f);
    }

    [Fact]
    public void ARunnerKicksSmallThingsAway()
    {
        var balls = Array.ConvertAll([1.5f, 2.3f, 3.1f], static x => Ring.Put<Rigidbody>("golf-ball", x, ground: -0.8f));
        // The balls lie in the way of one foot, not between the two.
        foreach (var ball in balls) ball.Position += Vector3.Back * 0.1f;
        _ring.Run(0.3f);
        _ring.Hands.Hold(Key.D);
        // A kicked ball is recognized by the AddForceForTime component that it gains.
        _ring.WaitFor(() => Array.Exists(balls, static ball => ball.GetComponent<AddForceForTime>() != null), 1);
    }

    [Fact]
    public void AHeroFirstPushesAndThenPassesAnotherEachTime()
    {
        var other = Figures.Spawn(2).RequireComponent<CharacterMovement>();
        // The first pass leaves the hero to the right of the other, so the second key leads back
        // past the same figure.
        foreach (var key in new[] { Key.D, Key.A })
        {
            // Multiplying by the sign lets the same two conditions serve both directions.
            var way = key == Key.D ? 1 : -1;
            var place = other.Position.X;
            _ring.Hands.Hold(key);
            Assert.True(_ring.RunUntil(() => (other.Position.X - place) * way > 0.3f, 1), "The other hero was not pushed");
            Assert.True(_ring.RunUntil(() => (Hero.Position.X - other.Position.X) * way > 2, 1), "The other hero stayed in the way");
            _ring.Hands.Release(key);
            _ring.Run(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEarlyAttackPressWaitsForABlowToEndButNotForAStun(bool isStunned)
    {
        _ring.Hands.Tap(Key.J);
        _ring.Run(0.2f);
        var next = Hero.PrimaryMoveIndex;
        _ring.Hands.Tap(Key.J);
        if (isStunned) Hero.SetStunTime(0.1f);
        _ring.Run(0.6f);
        // Unstunned, the remembered press must start another blow and change the index. After a
        // stun the press must be forgotten, so the index stays as it was.
        Assert.Equal(isStunned, Hero.PrimaryMoveIndex == next);
    }

    /// <summary>The player wants to evade an enemy's attack while the hero still strikes.</summary>
    [Theory]
    [InlineData("Kick", false)]
    [InlineData("Kick", true)]
    [InlineData("Flex", true)]
    public void AJumpPressedDuringABlowFollowsTheBlow(string move, bool isHeld)
    {
        var standing = Hero.Position.Y;
        _ring.Hands.Tap(Key.J);
        _ring.Play(move);
        _ring.Run(0.1f);
        _ring.Hands.Hold(Key.Space);
        _ring.Run(0.05f);
        if (!isHeld) _ring.Hands.Release(Key.Space);
        // A short tap must take effect within 0.5 s, while a held key may wait up to 4 s for the
        // move to end.
        _ring.WaitFor(() => Hero.Position.Y > standing + 1, isHeld ? 4 : 0.5f);
    }

    /// <summary>The hero may be in any state when the direction is pressed, even in the middle of a blow.</summary>
    [Theory]
    [InlineData("Kick", 0.15f)]
    [InlineData("Punch", 0.15f)]
    [InlineData("stagger", 0.25f)]
    [InlineData("stagger", 0.4f)]
    [InlineData("Kick", 0.8f)]
    public void TheNextBlowGoesInTheLastDirectionPressed(string state, float pressedAfter)
    {
        foreach (var isHeld in new[] { false, true })
            foreach (var (direction, other, facing) in new[] { (Key.A, Key.D, -1), (Key.D, Key.A, 1) })
            {
                // Lets the blow of the previous round end, since all four rounds use the same
                // hero.
                _ring.Run(1);
                Hero.ForceFacingDirection(-facing);
                if (state == "stagger") Stagger();
                else _ring.Play(state);
                _ring.Run(0.1f);
                // The opposite key goes first, so that the direction under test is the last one
                // pressed.
                _ring.Hands.Tap(other);
                _ring.Hands.Hold(direction);
                _ring.Run(0.05f);
                if (!isHeld) _ring.Hands.Release(direction);
                // The press must not turn the hero while the current state still runs. Only the
                // next blow may do so.
                Assert.Equal(-facing, Hero.FacingDirection);
                _ring.Run(pressedAfter);
                _ring.Hands.Tap(Key.J);
                _ring.Run(0.3f);
                _ring.Hands.Release(direction);
                Assert.Equal(facing, Hero.FacingDirection);
            }
    }

    [Theory]
    [InlineData(0.7f, -1)]
    [InlineData(1.5f, 1)]
    public void ADirectionTappedInAStunTurnsTheHeroOnlyIfTheStunIsShort(float stun, int facing)
    {
        Stagger();
        Hero.SetStunTime(stun);
        _ring.Hands.Tap(Key.A);
        _ring.Run(2);
        Assert.True(Hero.IsIdle());
        // After the 0.7 s stun the tap still counts and turns the hero left. After 1.5 s it has
        // expired, and the hero faces right as before.
        Assert.Equal(facing, Hero.FacingDirection);
    }

    /// <summary>The player still holds one direction when pressing the other.</summary>
    [Theory]
    [InlineData(Key.A, Key.D, 1)]
    [InlineData(Key.D, Key.A, -1)]
    public void TheDirectionKeyPressedLastAimsTheBlow(Key held, Key tapped, int facing)
    {
        _ring.Hands.Hold(held);
        _ring.Run(0.3f);
        _ring.Hands.Hold(tapped);
        _ring.Run(0.05f);
        _ring.Hands.Tap(Key.J);
        _ring.Run(0.1f);
        Assert.Equal(facing, Hero.FacingDirection);
    }

    private void Stagger() => Hero.Hurt(new(null, 1, DamageType.Melee, null) { damageVelocity = Vector3.Right }, mustStun: false);

    /// <summary>Makes the hero jump, and returns the y of the highest point.</summary>
    private float Jump()
    {
        _ring.Hands.Hold(Key.Space);
        _ring.Run(0.2f);
        _ring.Hands.Release(Key.Space);
        // The result is not checked: if the hero does not start to fall within 1 s, the height at
        // that time is returned.
        _ring.RunUntil(() => Hero.Torso.Velocity.Y < 0, 1);
        return Hero.Position.Y;
    }
}
