/*
 * Adds a push of the hands to the ordinary running of the base state, and ends as soon as no
 * sideways key is held after ReachSeconds.
 */
namespace CornerOffice.States;

/// <summary>Vaults over a low object or a character: runs on, and pushes off with the hands.</summary>
public sealed class LedgeMantleMovementState : MobileMovementState
{
    private const float ReachSeconds = 0.25f;

    public float raiseForce = 100;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        // The base call may have switched to another state, which must not get this one's forces.
        if (time <= ReachSeconds || character.CurrentMovementState != this) return;

        var lift = Vector3.Up * (raiseForce * Time.Delta);
        character.AreHandsTouchingCharacter(out var other);
        if (other != null) PressDown(other, -lift);
        if (other != null || character.AreHandsTouchingGround()) character.Torso.AddForce(lift, ForceMode.Impulse);
        if (input.HoldsSideways()) return;

        ReleaseControl();
        character.ExitState();
    }

    /// <summary>
    /// The shares add up to 1, so the other character takes the whole counterforce: a lift of 2
    /// presses with 1, 0.4, 0.4 and 0.2.
    /// </summary>
    private static void PressDown(CharacterMovement other, Vector3 push)
    {
        other.Torso.AddForce(push * 0.5f, ForceMode.Impulse);
        other.Spine1.AddForce(push * 0.2f, ForceMode.Impulse);
        other.Spine2.AddForce(push * 0.2f, ForceMode.Impulse);
        other.Head.AddForce(push * 0.1f, ForceMode.Impulse);
    }
}
