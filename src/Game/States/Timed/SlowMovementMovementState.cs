namespace CornerOffice.States;

/// <summary>Slows the body down for a moment, so that a move begins from a stand.</summary>
public class SlowMovementMovementState : CharacterMovementState
{
    public float slowForTime = 0.3f;
    public float slowAmount = 20;

    /// <summary>Whether the body is also slowed down when it rises or falls.</summary>
    public bool slowY;

    /// <summary>
    /// Whether a push from behind hardly moves the character. Otherwise, staff in a crowd could push the attacker forward, and the attack
    /// would hit a hero who has already run out of reach.
    /// </summary>
    public bool standsFirm;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (time >= slowForTime) return;

        // If the clip plays faster than usual, the character stands firm for a shorter time.
        if (standsFirm && time * physics.animator.Speed < slowForTime) character.ResistPushFromBehind();
        var rise = character.Torso.Velocity.Y;
        character.Torso.Brake(slowAmount);
        if (!slowY) character.Torso.Velocity = character.Torso.Velocity.WithY(rise);
    }
}
