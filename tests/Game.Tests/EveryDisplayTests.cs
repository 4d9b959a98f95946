namespace CornerOffice.Tests;

/// <summary>
/// A player's input has the same result at every frame rate. It doesn't matter how many physics steps a frame has, or when a press comes
/// between two steps.
/// </summary>
public sealed class EveryDisplayTests : IDisposable
{
    private const int Presses = 24;
    private const int Sittings = 12;
    private const int Rumbles = 100;

    /// <summary>
    /// The wait before each press is this many seconds longer than the one before, so that every press comes at a different moment
    /// between two physics steps.
    /// </summary>
    private const float Shift = 0.0037f;

    private readonly Ring _ring = new();

    /// <summary>Frames per second.</summary>
    public static TheoryData<float> Rates => [30, 60, 144, 240];

    private CharacterMovement Hero => _ring.Hero.Movement;

    public void Dispose() => _ring.Dispose();

    [Theory, MemberData(nameof(Rates))]
    public void AJumpOffAWallWorksAtEveryFrameRate(float rate)
    {
        _ring.Rate = rate;
        Figures.Build(new(3, 20), new(1, 40, 4));
        _ring.Hands.Hold(Key.D);
        var jumps = 0;
        for (var i = 0; i < Presses; i++)
        {
            PutHero(new(2, 10));
            _ring.Run(0.1f);
            _ring.WaitFor(() => Hero.IsCurrentlyPlaying(Hero.wallSlideMovementState), 2);
            _ring.Run(0.05f + i * Shift);
            _ring.Hands.Tap(Key.Space);
            _ring.Run(0.05f);
            if (Hero.IsJumpingUp()) jumps++;
            _ring.Run(0.3f);
        }
        Assert.Equal(Presses, jumps);
    }

    [Theory, MemberData(nameof(Rates))]
    public void ASecondAttackAlwaysThrowsAChokedEnemy(float rate) => Assert.Equal(Presses, CountThrows(rate, isInHitStop: false));

    [Theory, MemberData(nameof(Rates))]
    public void ASecondAttackThrowsAChokedEnemyEvenInAHitStop(float rate) => Assert.Equal(Presses, CountThrows(rate, isInHitStop: true));

    [Theory, MemberData(nameof(Rates))]
    public void TheUseKeyAlwaysSeatsAHeroAtADesk(float rate) =>
        Assert.Equal(Sittings, CountSittings(rate, "workplace", new(0, 0, 2.2f), turn: 0));

    [Theory, MemberData(nameof(Rates))]
    public void TheUseKeyAlwaysSeatsAHeroOnAToilet(float rate) =>
        Assert.Equal(Sittings, CountSittings(rate, "toilet", new(0, 0, 1.6f), turn: 180));

    /// <summary>The strength was tuned at 60 frames per second.</summary>
    [Theory, MemberData(nameof(Rates))]
    public void ARumbleIsEquallyStrongAtEveryFrameRate(float rate)
    {
        _ring.Rate = rate;
        var shake = Scenes.FindAll<CameraShake>()[0];
        var shaken = 0f;
        for (var i = 0; i < Rumbles; i++)
        {
            shake.ShakeRumble(0.3f, 1, 1);
            for (var end = Time.RealNow + 0.5f; Time.RealNow < end;)
            {
                _ring.Frame();
                shaken += shake.Transform.LocalPosition.Magnitude * Time.RealDelta / Rumbles;
            }
        }
        Assert.InRange(shaken, 0.0126f, 0.017f);
    }

    private int CountThrows(float rate, bool isInHitStop)
    {
        _ring.Rate = rate;
        var thrown = Assets.Find<CharacterMovementState>("Reassigned");
        var throws = 0;
        for (var i = 0; i < Presses; i++)
        {
            PutHero(new(0, Hero.Position.Y));
            var victim = _ring.SendSturdy(3)[0];
            Hero.ForceFacingDirection(1);
            _ring.Play("Choke 2");
            _ring.Run(0.8f + i * Shift);
            if (isInHitStop)
            {
                TimeManager.TryStutter();
                _ring.Run(i * Shift / 2);
            }
            _ring.Hands.Tap(Key.J);
            throws += _ring.RunUntil(() => victim.Movement.IsCurrentlyPlaying(thrown), 0.2f) ? 1 : 0;
            EngineObject.Destroy(victim.GameObject);
            _ring.Run(1);
        }
        return throws;
    }

    /// <summary>
    /// Returns the number of times that the hero sat down and got up again without knocking the seat over or pulling it into the lane.
    /// </summary>
    private int CountSittings(float rate, string kind, Vector3 place, float turn)
    {
        (_ring.Rate, _ring.Unevenness) = (rate, 0.0005f);
        var chair = EngineObject.Instantiate(Assets.Find<GameObject>(kind)!, place, Quaternion.Euler(0, turn, 0))
            .RequireComponentInChildren<OfficeChair>();
        var sittings = 0;
        for (var i = 0; i < Sittings; i++)
        {
            PutHero(new(i * 0.09f - 0.45f, Hero.Position.Y));
            Hero.SetCanPee(true);
            _ring.Run(0.3f + i * Shift);
            _ring.Hands.Tap(Key.E);
            _ring.Run(1.5f);
            var sits = Hero.SittingOnChair == chair && Vector3.Distance(Hero.Torso.Position, chair.ButtPosition) < 0.2f;
            _ring.Hands.Tap(Key.E);
            _ring.Run(1.5f);
            var stands = Hero.SittingOnChair == null && Hero.IsIdle();
            sittings += sits && stands && chair.Transform.Up.Y > 0.95f && chair.Transform.Position.Z > 0.75f ? 1 : 0;
        }
        return sittings;
    }

    private void PutHero(Vector3 place) => Hero.CharacterPhysics.TeleportPosition(place - Hero.Position, stopMotion: true);
}
