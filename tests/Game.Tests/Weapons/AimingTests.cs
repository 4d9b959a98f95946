/*
 * Plays an aiming state on the hero and checks the slow motion, the sound filter, the aiming line
 * and the direction of the gun. The constructor builds that state, holds K and starts it, so each
 * test begins while the hero is already aiming. Releasing K fires the gun and leaves the state,
 * and ExitState leaves it without a shot. Tests that need an ordinary hero first therefore call
 * ExitState. AssertThatSlowMotionHasEnded is the common check that nothing of the slow motion
 * remains.
 */
namespace CornerOffice.Tests.Weapons;

/// <summary>Tests of a gun that the player aims with the direction keys, in slow motion.</summary>
public sealed class AimingTests : IDisposable
{
    private readonly Ring _ring = new();
    private readonly HoldAndPointGunMovementState _aim = DataAsset.Create<HoldAndPointGunMovementState>("Test Aim");

    public AimingTests()
    {
        _aim.fullBodyAnimationState = "AimGun";
        _aim.showWeaponType = WeaponType.Stapler;
        _aim.targettingLinePrefab = Assets.Find<TargettingLine>("targetting-line");
        _aim.rotationSpeed = 12;
        _aim.autoFire = false;
        _aim.takeFullControl = _aim.exitStateAfterFiringGun = true;
        // K must be down before the state starts, because the state fires when the key is no
        // longer held.
        _ring.Hands.Hold(Key.K);
        _ring.Run(0.05f);
        Hero.PlayMovementState(_aim, forceInterrupt: true);
    }

    private CharacterMovement Hero => _ring.Hero.Movement;
    /// <summary>
    /// Needs a weapon in the hand, and throws without one.
    /// </summary>
    private Vector3 Aim => Hero.WeaponVisibility.CurrentWeapon!.GetTargetDirection();

    public void Dispose() => _ring.Dispose();

    [Fact]
    public void AimingSlowsTimeAndMufflesSoundUntilTheGunFires()
    {
        _ring.Run(0.8f);
        Assert.Equal(0.4f, Time.Scale);
        // The physics step shrinks along with time: 0.004 / 0.4 = 0.01 s at full speed. Otherwise
        // slow motion would show fewer steps per picture.
        Assert.Equal(0.004f, Time.PhysicsStep, 1e-5f);
        Assert.Equal(400, AudioMixer.Get("LowPassFrequency")!.Value, 1f);
        Assert.Single(Scenes.FindAll<TargettingLine>());
        Assert.Empty(Scenes.FindAll<Projectile>());

        _ring.Hands.Release(Key.K);
        AssertThatSlowMotionHasEnded();
        Assert.Single(Scenes.FindAll<Projectile>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void AimingAlsoSlowsTimeRightAfterAHeavyHit(int frames)
    {
        Hero.ExitState();
        _ring.Run(0.8f);
        TimeManager.TryStutter();
        // Aiming begins at once, one frame or three frames into the halt that the hit causes. When
        // that halt ends, it must not restore full speed over the slow motion.
        for (var frame = 0; frame < frames; frame++) _ring.Frame();
        Hero.PlayMovementState(_aim, forceInterrupt: true);
        _ring.Run(0.8f);
        Assert.Equal((0.4f, 0.004f), (Time.Scale, Time.PhysicsStep));
    }

    [Fact]
    public void AimingThatEndsEarlyLeavesNoSlowMotion()
    {
        _ring.Run(0.1f);
        Hero.ExitState();
        AssertThatSlowMotionHasEnded();
    }

    [Fact]
    public void AGunTurnsOverTheHeadToTheOtherSide()
    {
        _ring.Run(0.8f);
        _ring.Hands.Hold(Key.S);
        // Turns the gun down first and then to the right, so that the next turn starts from a
        // known direction.
        _ring.WaitFor(() => Vector3.Angle(Aim, new(0.4f, -0.7f)) < 1, 3);
        _ring.Hands.Release(Key.S);
        _ring.Hands.Hold(Key.D);
        _ring.WaitFor(() => Vector3.Angle(Aim, Vector3.Right) < 0.5f, 3);
        _ring.Hands.Release(Key.D);

        _ring.Hands.Hold(Key.A);
        // The order of the two waits proves the path. A gun that swung past the feet would never
        // point up, and the first wait would time out.
        _ring.WaitFor(() => Aim.Y > 0.95f, 3);
        _ring.WaitFor(() => Aim.X < -0.99f, 3);
        Assert.Equal(-1, Hero.FacingDirection);
    }

    [Fact]
    public void AHeroSlowsDownLessThanTimeAndStaysOnItsFeet()
    {
        Hero.ExitState();
        _ring.Run(0.3f);
        _ring.Hands.Hold(Key.D);
        _ring.Run(0.4f);
        var usual = MeasureSpeed();
        AimingTimeManipulation.Instance.SlowTimeForAiming(Hero);
        _ring.Run(0.5f);
        // Speed is measured in game time. At a scale of 0.4, a hero who didn't slow down at all
        // would reach a ratio of 1 / 0.4 = 2.5, and one who slowed down as much as time would stay
        // at 1.
        Assert.InRange(MeasureSpeed() / usual, 1.4f, 2);
        Assert.True(Hero.IsRunning() && Hero.Head.Position.Y > 1.1f);

        float MeasureSpeed()
        {
            var (x, start) = (Hero.Position.X, Time.Now);
            _ring.Run(0.3f);
            return (Hero.Position.X - x) / (Time.Now - start);
        }
    }

    /// <summary>
    /// Checks that time and sound are back to normal. A hard hit must also stop the game for a moment, which it doesn't do in slow motion.
    /// </summary>
    private void AssertThatSlowMotionHasEnded()
    {
        _ring.Run(0.8f);
        Assert.Equal((1, TimeManager.FullStep), (Time.Scale, Time.PhysicsStep));
        Assert.Equal(1, AudioMixer.Get("SFXPitchShift"));
        // This must follow the check of the scale, since the halt sets the scale to 0.
        TimeManager.TryStutter();
        Assert.Equal(0, Time.Scale);
        Assert.Empty(Scenes.FindAll<TargettingLine>());
    }
}
