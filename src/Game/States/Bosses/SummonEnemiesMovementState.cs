namespace CornerOffice.States;

/// <summary>Has the floor's elevator bring some enemies.</summary>
public sealed class SummonEnemiesMovementState : RelayMovementState
{
    [Template] public GameObject enemyPrefab = null!;
    public int count = 3;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        if (character.Unit.AnimationMessages is { } messages) messages.SpawnEnemies(enemyPrefab, count);
    }
}
