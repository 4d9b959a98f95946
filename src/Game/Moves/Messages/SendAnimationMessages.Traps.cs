namespace CornerOffice.Moves;

/// <content>Messages for the clips of traps.</content>
public sealed partial class SendAnimationMessages
{
    /// <summary>Arms the moving part of a trap for its next stamp.</summary>
    public void HitGround() =>
        GameObject.AddComponent<ObstacleCollisionTrigger>().SetUpTrapTrigger(RequireComponentInParent<Traps>().trapType);
}
