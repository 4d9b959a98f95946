namespace CornerOffice.Playtest;

/// <summary>Runs and jumps away from wind-ups, and strikes one blow at a time in between.</summary>
internal sealed class CarefulFighter(Seat seat) : Fighter(seat)
{
    private const float DangerHeight = 3;
    private const float JumpOverDistance = 4;
    private const float InTheWayDistance = 2;

    /// <summary>A blow also hits who stands this far behind the middle of the attacker.</summary>
    private const float BehindMargin = 0.5f;

    public override bool TryEvade(CharacterMovement hero, List<Figure> foes)
    {
        if (hero.IsClimbingLadder()) return false;
        var threat = foes.Where(foe => Threatens(foe, hero)).MinBy(foe => MathF.Abs(foe.ExpectedX - hero.Position.X));
        if (threat is null) return false;

        var way = threat.ExpectedX - hero.Position.X;
        if (AgeOf(threat) < Tell.Of(threat)!.JumpFrom) RunFrom(hero, -Mathf.SideOf(threat.Position.X - hero.Position.X), foes);
        else if (MathF.Abs(way) < JumpOverDistance || Tell.Of(threat)!.IsAllRound) Jump(hero);
        return true;
    }

    /// <summary>A press in the midst of a blow would order the next one, and leave no time to answer.</summary>
    protected override bool WantsToStrike(CharacterMovement hero, float distance) =>
        distance < Reach && hero.CurrentMovementState is not { takeFullControl: true };

    private static float AgeOf(Figure foe) => foe.StateSeconds + Eyes.ReactionSeconds;

    private static bool Threatens(Figure foe, CharacterMovement hero)
    {
        if (Tell.Of(foe) is not { } tell || AgeOf(foe) > tell.Seconds) return false;
        var way = hero.Position - foe.Position;
        var isInFront = way.X * foe.Facing > -BehindMargin;
        return MathF.Abs(way.X) < tell.Reach && MathF.Abs(way.Y) < DangerHeight && (isInFront || tell.IsAllRound);
    }

    /// <summary>Over whoever is in the way. In a corner it can only jump.</summary>
    private void RunFrom(CharacterMovement hero, int side, List<Figure> foes)
    {
        var isCornered = IsAtEdge(hero, side);
        if (!isCornered) Controller.HoldSide(side);
        if (isCornered || foes.Exists(foe => (foe.ExpectedX - hero.Position.X) * side is > 0 and < InTheWayDistance)) Jump(hero);
    }

    /// <summary>Again in the air, once it falls.</summary>
    private void Jump(CharacterMovement hero)
    {
        if (hero.Torso.Velocity.Y < 1) Controller.Tap(EControl.Jump);
    }
}
