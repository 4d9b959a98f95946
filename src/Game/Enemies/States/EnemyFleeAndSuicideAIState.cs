namespace CornerOffice.Enemies;

/// <summary>
/// The state of a character that a move has made neutral for some seconds. The character runs away for a moment. Then it kills itself if it
/// is in the cellar, or on one of the first two storeys above the street. Higher up, it runs to the nearer side of the building, and fights
/// again once it is no longer neutral.
/// </summary>
public sealed class EnemyFleeAndSuicideAIState : EnemyFleeingAIState
{
    private bool _killingSelf;

    public EnemyFleeAndSuicideAIState() => SetDuration(2);

    public override void GetInput(EnemyAI ai, ref EnemyButtons buttons)
    {
        base.GetInput(ai, ref buttons);
        if (!_killingSelf || ai.IsOnGroundFloors) return;
        buttons.Left = buttons.Right = false;
        buttons.HoldSide(ai.Movement.Torso.Position.X > 0 ? 1 : -1);
    }

    protected override void FinishedFleeing(EnemyAI ai)
    {
        if (ai.IsOnGroundFloors && !_killingSelf)
        {
            ai.TransitionToIdleState(forced: true);
            ai.TransitionToSuicide();
        }
        else if (ai.Unit.Faction == ai.Unit.OriginalFaction) base.FinishedFleeing(ai);
        _killingSelf = true;
    }
}
