/*
 * Taps a key at many slightly shifted moments and counts how the movement states respond, at
 * several frame rates. Both tests drive one Ring, which runs the world and feeds key presses, and
 * set its Rate before anything runs. A round puts the hero back in place, brings about the state
 * that waits for a press, taps, and looks at the state that plays shortly after. The tally is
 * compared with the number of rounds once the loop has ended.
 */
namespace CornerOffice.Tests.Units;

/// <summary>A state that waits for a press has it first, whenever it comes and however fast pictures follow each other.</summary>
public sealed class PressTests : IDisposable
{
    private const int Presses = 24;

    /// <summary>Each press comes at another moment between two physics steps.</summary>
    private const float Shift = 0.0037f;

    private readonly Ring _ring = new();

    private CharacterMovement Hero => _ring.Hero.Movement;

    public void Dispose() => _ring.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    [InlineData(240)]
    public void AJumpOffAWallIsAlwaysTheSame(float rate)
    {
        _ring.Rate = rate;
        Figures.Build(new(3, 20), new(1, 40, 4));
        _ring.Hands.Hold(Key.D);
        var jumps = 0;
        for (var i = 0; i < Presses; i++)
        {
            // The argument is an offset, not a target. Subtracting the current position lands the
            // hero at (2, 10), just left of the wall's face at x 2.5.
            Hero.CharacterPhysics.TeleportPosition(new Vector3(2, 10) - Hero.Position, stopMotion: true);
            _ring.Run(0.1f);
            Assert.True(_ring.RunUntil(() => Hero.IsCurrentlyPlaying(Hero.wallSlideMovementState), 2));
            _ring.Run(0.05f + i * Shift);
            _ring.Hands.Tap(Key.Space);
            _ring.Run(0.05f);
            jumps += Hero.IsCurrentlyPlaying(Hero.jumpOffWallState) ? 0 : 1;
            _ring.Run(0.3f);
        }
        Assert.Equal(Presses, jumps);
    }

    [Theory]
    [InlineData(30, false)]
    [InlineData(60, false)]
    [InlineData(144, false)]
    [InlineData(240, false)]
    [InlineData(60, true)]
    [InlineData(144, true)]
    public void ASecondAttackAlwaysThrowsWhomTheFirstHasLifted(float rate, bool isInHitStop)
    {
        _ring.Rate = rate;
        var thrown = Assets.Find<CharacterMovementState>("Reassigned");
        var throws = 0;
        for (var i = 0; i < Presses; i++)
        {
            // Cancels the hero's X and leaves its height alone, so that the victim starts at the
            // same distance in each round.
            Hero.CharacterPhysics.TeleportPosition(Vector3.Left * Hero.Position.X, stopMotion: true);
            var victim = _ring.SendSturdy(3)[0];
            Hero.ForceFacingDirection(1);
            _ring.Play("Choke 2");
            // The tap comes 0.8 s into the move in the first round, and 0.8 + 23 * 0.0037 = 0.885
            // s in the last.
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
        Assert.Equal(Presses, throws);
    }
}
