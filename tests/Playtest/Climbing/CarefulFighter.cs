namespace CornerOffice.Playtest;

/// <summary>Runs and jumps away from wind-ups, and strikes one blow at a time in between.</summary>
internal sealed class CarefulFighter(Seat seat) : Fighter(seat)
{
    public override bool TryEvade(CharacterMovement hero, List<Figure> foes, Hazard[] hazards)
    {
        if (hero.IsClimbingLadder() || Evasion.Choose(hero, foes, hazards) is not { } evasion) return false;
        if (evasion.Way != 0) Controller.HoldSide(evasion.Way);

        // Again in the air, once it falls.
        if (evasion.Jumps && hero.Torso.Velocity.Y < 1) Controller.Tap(EControl.Jump);
        return true;
    }

    /// <summary>A press in the midst of a blow would order the next one, and leave no time to answer.</summary>
    protected override bool WantsToStrike(CharacterMovement hero, float distance) =>
        distance < Reach && hero.CurrentMovementState is not { takeFullControl: true };
}
