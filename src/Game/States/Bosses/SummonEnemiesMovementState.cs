namespace CornerOffice.States;

/// <summary>Makes the elevator of the floor bring some enemies.</summary>
public sealed class SummonEnemiesMovementState : RelayMovementState
{
    /// <summary>
    /// No more enemies are called once this many are alive on the storey, the boss included. More would only queue up behind the heroes.
    /// </summary>
    private const int MaxAtOnce = 10;

    [Template] public GameObject enemyPrefab = null!;
    public int count = 3;

    /// <summary>How many more come for each player beyond the first.</summary>
    public int moreForEachFriend;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        var wanted = count + moreForEachFriend * PlayerManager.FriendCount;
        var present = UnitManager.Instance.GetAllEnemiesOnFloor(null, character.Floor, FactionType.Hero, includeDead: false).Count;
        var called = Math.Min(wanted, MaxAtOnce - present);
        var messages = character.Unit.AnimationMessages;
        if (called > 0 && messages != null) messages.SpawnEnemies(enemyPrefab, called);
    }
}
