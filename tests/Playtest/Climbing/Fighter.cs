namespace CornerOffice.Playtest;

/// <summary>Turns to the nearest enemy, and presses the attack button as fast as possible.</summary>
internal class Fighter(Seat seat)
{
    protected const float Reach = 1.7f;

    private const float CloseEnough = 1.2f;
    private const float MashingDistance = 2.2f;

    protected Controller Controller => seat.Controller;

    /// <summary>
    /// Gets out of danger, and returns whether the hero is busy with that. Only a <see cref="CarefulFighter"/> does this.
    /// </summary>
    public virtual bool TryEvade(CharacterMovement hero, List<Figure> foes, Hazard[] hazards) => false;

    /// <summary>
    /// Shoots at an enemy, or uses the hero's special move. Returns true while the hero shoots, because the hero must not walk up to the
    /// enemy then. Only a <see cref="CarefulFighter"/> does this.
    /// </summary>
    public virtual bool TryAttackFromAfar(CharacterMovement hero, Figure foe, bool isSpecialReady) => false;

    /// <summary>Attacks an enemy at close range. Returns false if the enemy is out of range, or the hero is on a ladder.</summary>
    public bool TryAttack(CharacterMovement hero, Figure foe)
    {
        // ExpectedX can be on the other side of the hero. Heroes block the way, so the enemy is then right in front, at distance 0.
        var side = Mathf.SideOf(foe.Position.X - hero.Position.X);
        var distance = MathF.Max(0, (foe.ExpectedX - hero.Position.X) * side);
        if (distance > MashingDistance || MathF.Abs(foe.Position.Y - hero.Position.Y) > Walker.StepHeight || hero.IsClimbingLadder())
            return false;

        // A blow goes in the direction that was pressed last. That may have been the way out of danger, so the hero turns to the enemy
        // first.
        if (distance > CloseEnough || side != hero.FacingDirection || side != Controller.LastSide) Controller.HoldSide(side);
        if (WantsToStrike(hero, distance)) Controller.Tap(EControl.Primary);
        return true;
    }

    protected virtual bool WantsToStrike(CharacterMovement hero, float distance) => true;
}
