namespace CornerOffice.Playtest;

/// <summary>Faces the nearest and mashes.</summary>
internal class Fighter(Seat seat)
{
    protected const float Reach = 1.7f;

    private const float CloseEnough = 1.2f;
    private const float MashingDistance = 2.2f;

    protected Controller Controller => seat.Controller;

    /// <summary>True while it is busy getting out of harm's way.</summary>
    public virtual bool TryEvade(CharacterMovement hero, List<Figure> foes, Hazard[] hazards) => false;

    /// <summary>True while it is busy with a gun or its special.</summary>
    public virtual bool TryAttackFromAfar(CharacterMovement hero, Figure foe, bool isSpecialReady) => false;

    /// <summary>False when the foe is out of range.</summary>
    public bool TryAttack(CharacterMovement hero, Figure foe)
    {
        // Nobody walks through a hero, however fast they came.
        var side = Mathf.SideOf(foe.Position.X - hero.Position.X);
        var distance = MathF.Max(0, (foe.ExpectedX - hero.Position.X) * side);
        if (distance > MashingDistance || MathF.Abs(foe.Position.Y - hero.Position.Y) > Walker.StepHeight || hero.IsClimbingLadder())
            return false;

        // A blow goes where the thumb pointed last, be it away from danger.
        if (distance > CloseEnough || side != hero.FacingDirection || side != Controller.LastSide) Controller.HoldSide(side);
        if (WantsToStrike(hero, distance)) Controller.Tap(EControl.Primary);
        return true;
    }

    protected virtual bool WantsToStrike(CharacterMovement hero, float distance) => true;
}
