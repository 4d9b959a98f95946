namespace CornerOffice.States;

/// <summary>Has the floor's elevator bring some enemies.</summary>
public sealed class SummonEnemiesMovementState : RelayMovementState
{
    /// <summary>Of those who fight the heroes on a floor. More would only queue, and strike from behind.</summary>
    private const int MostAtOnce = 10;

    [Template] public GameObject enemyPrefab = null!;
    public int count = 3;

    /// <summary>So many more for each hero beyond the first.</summary>
    public int moreForEachFriend;

    public override void EnterState(CharacterMovement character, CharacterInput input, CharacterPhysics physics)
    {
        base.EnterState(character, input, physics);
        var wanted = count + moreForEachFriend * PlayerManager.FriendCount;
        var present = UnitManager.Instance.GetAllEnemiesOnFloor(null, character.Floor, FactionType.Hero, includeDead: false).Count;
        var called = Math.Min(wanted, MostAtOnce - present);
        var messages = character.Unit.AnimationMessages;
        if (called > 0 && messages != null) messages.SpawnEnemies(enemyPrefab, called);
    }
}
