namespace CornerOffice.States;

/// <summary>Turns the head in the direction in which the AI looks for its target.</summary>
public sealed class FaceHeadInDirectionMovementState : CharacterMovementState
{
    public float facingForce = 30;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        if (character.AI is not { } ai)
        {
            Log.Error("No AI to be suspcious", this);
            return;
        }
        var direction = LevelManager.MovingOnXZ ? ai.XZFacingDirection : ai.XYFacingDirection;
        character.Head.AddCouple(direction * (facingForce * Time.Delta), Vector3.Forward);
    }
}
