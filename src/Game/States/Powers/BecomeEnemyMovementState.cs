namespace CornerOffice.States;

/// <summary>
/// The character weeps. When the state ends, in whatever way, the character becomes an enemy for good, and turns against the nearest hero.
/// </summary>
public sealed class BecomeEnemyMovementState : SlowXZMovementMovementState
{
    /// <summary>
    /// Seconds for which the character keeps the hero as its target. Colleagues who still weep are on nobody's side. Without this, the
    /// character would attack them, because they are nearer.
    /// </summary>
    private const float KeepTargetSeconds = 4;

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
        character.Unit.AssignOriginalFaction(FactionType.Enemy);
        character.CharacterColors.Flash();
        character.AI?.AssignNewEnemyTarget(UnitManager.Instance.GetNearestHero(character.Position), KeepTargetSeconds);
        base.ExitState(character, input, physics, time);
    }
}
