namespace CornerOffice.Moves;

/// <summary>Moves that are played in turn. A player's lists outlive heroes and scenes.</summary>
public sealed class MoveListObject
{
    public MoveListObject(IEnumerable<CharacterMovementState> startingMoves) => throw new NotImplementedException();
    public MoveListObject(IEnumerable<ActivePassiveData> startingActivePassives) => throw new NotImplementedException();

    public Unit? VontelUnit => throw new NotImplementedException();
    public IReadOnlyList<MoveObject> Moves => throw new NotImplementedException();
    public int MovesCount => throw new NotImplementedException();
    public int Index { get; set; }
    public bool IsPrimaryList => throw new NotImplementedException();
    public bool IsSecondaryList => throw new NotImplementedException();

    public void SetVontelUnit(Unit unit) => throw new NotImplementedException();
    public MoveObject AddMove(CharacterMovementState state) => throw new NotImplementedException();
    public MoveObject AddMoveAtIndex(CharacterMovementState state, int index, bool isTemporary) => throw new NotImplementedException();
    public void Update(float dt) => throw new NotImplementedException();

    /// <summary>The move whose turn it is; null in an empty list.</summary>
    public MoveObject? GetNextMoveObject() => throw new NotImplementedException();

    public CharacterMovementState? GetNextMovementState() => throw new NotImplementedException();

    /// <summary>Goes on to a move that can be played now; -1 when there is none.</summary>
    public int GetNextPlayableIndex() => throw new NotImplementedException();

    public void IncreaseIndexToNextPossibleMove() => throw new NotImplementedException();
    public void DecreaseIndexToNextPossibleMove() => throw new NotImplementedException();
    public void ChangeIndexToThisMove(MoveObject moveObject) => throw new NotImplementedException();
    public void ReloadAllMoves() => throw new NotImplementedException();
    public void ReloadOneAmmo(int ignoreMoveIndex, int startingIndex, int numberOfMoves) => throw new NotImplementedException();

    /// <summary>Whether the move whose turn it is plays by itself after another.</summary>
    public bool ShouldAutoAttack() => throw new NotImplementedException();

    public void ClearFollowups() => throw new NotImplementedException();
}
