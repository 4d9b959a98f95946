/*
 * When the clip's message arrives, the speech's own action runs first, then living units found
 * within 12 units of the speaker have their movement input overridden for backOffTime seconds.
 */
namespace CornerOffice.States;

/// <summary>A speech that makes all enemies in sight walk away from the speaker, neutral ones included.</summary>
public sealed class BackOffMovementState : SpeechMovementState
{
    private const float AllAround = 360;
    private const float Earshot = 12;

    public float backOffTime = 3;

    public override void PerformAction(CharacterMovement character, CharacterPhysics physics, AnimationMessageData? data)
    {
        base.PerformAction(character, physics, data);
        var speaker = character.Unit;
        var listeners = UnitManager.Instance.FindEnemiesInSight(speaker, AllAround, Earshot, includeDead: false, includeNeutrals: true);
        // Dropping the height difference keeps the forced direction horizontal, so a listener on
        // higher ground walks level.
        foreach (var unit in listeners.Where(static unit => unit.Movement.Input.CanBeForced))
            unit.Movement.Input.ForcePlayerInputXZDirection((unit.Position - speaker.Position).WithY(0).Normalized, backOffTime);
    }
}
