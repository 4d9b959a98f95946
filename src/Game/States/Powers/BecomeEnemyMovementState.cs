namespace CornerOffice.States;

/// <summary>The character weeps. When the state ends, in whatever way, the character becomes an enemy for good.</summary>
public sealed class BecomeEnemyMovementState : SlowXZMovementMovementState
{
    public float maxDuration = 100;
    public bool weepFirst = true;

    public override void RunState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        base.RunState(character, input, physics, time);
        if (weepFirst && time > MathF.Min(maxDuration / 3, 0.3f))
        {
            weepFirst = false;
            character.Unit.AnimationMessages?.Cry(1);
        }
        if (time > maxDuration) character.ExitState();
    }

    public override void ExitState(CharacterMovement character, CharacterInput input, CharacterPhysics physics, float time)
    {
        character.Unit.AssignNewFaction(FactionType.Enemy, float.PositiveInfinity);
        base.ExitState(character, input, physics, time);
    }
}
