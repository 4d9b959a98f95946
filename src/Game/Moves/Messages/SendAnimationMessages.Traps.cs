namespace CornerOffice.Moves;

/// <content>What the clips of traps call.</content>
public sealed partial class SendAnimationMessages
{
    /// <summary>Arms the moving part for the stamp that is coming.</summary>
    public void HitGround() =>
        GameObject.AddComponent<ObstacleCollisionTrigger>().SetUpTrapTrigger(RequireComponentInParent<Traps>().trapType);
}
