namespace CornerOffice.Moves;

/// <content>Messages for the clips of traps.</content>
public sealed partial class SendAnimationMessages
{
    /// <summary>Makes the moving part of a trap hurt the units near it when it next hits the floor.</summary>
    public void HitGround() =>
        GameObject.AddComponent<ObstacleCollisionTrigger>().SetUpTrapTrigger(RequireComponentInParent<Traps>().trapType);
}
