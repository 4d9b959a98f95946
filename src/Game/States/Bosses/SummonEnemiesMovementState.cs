namespace CornerOffice.States;

/// <summary>Has the floor's elevator bring some enemies.</summary>
public sealed class SummonEnemiesMovementState : RelayMovementState
{
    [Template] public GameObject enemyPrefab = null!;
    public int count = 3;

    /// <summary>So many more for each hero beyond the first.</summary>
    public int moreForEachFriend;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        var messages = character.Unit.AnimationMessages;
        if (messages != null) messages.SpawnEnemies(enemyPrefab, count + moreForEachFriend * PlayerManager.FriendCount);
    }
}
