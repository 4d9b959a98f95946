namespace CornerOffice.Character;

/// <content>The updates that only heroes need in every frame.</content>
public sealed partial class CharacterMovement
{
    private void UpdateHero()
    {
        UpdateCollecting();
        if (IsIdle()) FaceWhereWanted();

        // The press of Use that has just started the elevator must not also make the hero sit down on a chair.
        if (IsInAnElevator) return;
        HandleDebugKeys();
        HandleSitInput();
        if (IsClimbingLadder()) FightOnLadder();
        if (IsRunning() || IsJumping()) ConfuseEnemyUnderfoot();
    }

    private void FightOnLadder()
    {
        if (_input.HoldingUp()) TryDislodgeClimbingEnemies(Center + Vector3.Up * 0.6f, true);
        else if (_input.HoldingDown()) TryDislodgeClimbingEnemies(Center + Vector3.Down * 0.3f, false);
    }

    /// <summary>Makes an enemy look up at a hero who runs or jumps above it.</summary>
    private void ConfuseEnemyUnderfoot()
    {
        if (Center.Y <= _floor * StoreyHeight + 2 || !UnitManager.HasInstance) return;
        if (UnitManager.Instance.GetNearbyEnemy(_unit, 0.4f, false) is not { } enemy || enemy.Faction == FactionType.Hero) return;
        if (enemy.Position.Y < Center.Y - 0.5f && enemy.Movement._torso.Transform.Up.Y > 0.3f) enemy.Movement.BecomeConfusedUpward();
    }
}
