/*
 * Each frame, the hero's floor decides what happens: on floor 0 it heads for the elevator, and
 * elsewhere it goes for the first living enemy. Nothing is remembered between frames, so each
 * press follows from the hero's current position and speed.
 */
namespace CornerOffice.Playtest;

/// <summary>
/// Plays the first day as the signs there say: runs right to the elevator, jumps over obstacles, climbs or breaks them, rides up, and
/// fights the interviewer.
/// </summary>
internal sealed class FirstDayMind(Seat seat) : IMind
{
    private const float ElevatorRange = 0.5f;
    private const float Reach = 1.3f;
    private const float SlowestWalk = 1;

    public void Act(Sight sight)
    {
        if (seat.LivingHero is not { IsInAnElevator: false } hero || StoryMomentController.PlayingSequence) return;
        if (hero.Floor == 0) GoToElevator(hero);
        else if (Scenes.FindAll<Unit>().FirstOrDefault(IsInterviewer) is { } interviewer) Attack(interviewer.Position.X - hero.Position.X);
    }

    private static bool IsInterviewer(Unit unit) => unit.Faction == FactionType.Enemy && unit.Health.IsAlive;

    private void GoToElevator(CharacterMovement hero)
    {
        // The elevator with the lowest floor position is the target, and the sign of the distance
        // gives the side to hold.
        var way = Scenes.FindAll<Elevator>().MinBy(static elevator => elevator.FloorPosition.Y)!.FloorPosition.X - hero.Position.X;
        if (MathF.Abs(way) < ElevatorRange)
        {
            seat.Controller.Tap(EControl.Use);
            return;
        }
        seat.Controller.HoldSide(way);
        // Low speed far from the elevator counts as being blocked. Within 2.6 units of it,
        // slowness is ignored, so the hero doesn't jump or strike there.
        if (MathF.Abs(hero.Torso.Velocity.X) > SlowestWalk || MathF.Abs(way) < 2 * Reach) return;
        seat.Controller.Hold(EControl.Up);
        if (!hero.IsNearGround()) return;
        var isAtBox = Scenes.FindAll<BreakableProp>().Any(box => MathF.Abs(box.Transform.Position.X - hero.Position.X) < 2 * Reach);
        seat.Controller.Tap(isAtBox ? EControl.Primary : EControl.Jump);
    }

    private void Attack(float way)
    {
        seat.Controller.HoldSide(way);
        if (MathF.Abs(way) < Reach) seat.Controller.Tap(EControl.Primary);
    }
}
