namespace CornerOffice.Moves;

/// <summary>Moves that are played in turn. A player's lists outlive heroes and scenes.</summary>
public sealed class MoveListObject
{
    private readonly List<MoveObject> _moves = [];

    public MoveListObject(IEnumerable<CharacterMovementState> startingMoves)
    {
        foreach (var state in startingMoves) _moves.Add(new(state, this, MovesCount, false));
    }

    /// <summary>A list of abilities, each of which has to cool down first.</summary>
    public MoveListObject(IEnumerable<ActivePassiveData> startingActivePassives)
    {
        foreach (var ability in startingActivePassives) _moves.Add(new(ability, this, MovesCount, false, true));
    }

    /// <summary>The hero whose moves these are now.</summary>
    public Unit? VontelUnit { get => field.OrNull(); private set; }

    public IReadOnlyList<MoveObject> Moves => _moves;
    public int MovesCount => _moves.Count;

    /// <summary>The move whose turn it is. It goes round, and may lie beyond the end after the list has changed.</summary>
    public int Index { get; set; }

    public bool IsPrimaryList => true;

    /// <summary>The second button's list counts as a primary one, too.</summary>
    public bool IsSecondaryList => !IsPrimaryList;

    /// <summary>How far the follow-ups of a combo have come.</summary>
    public int FollowUpLevel { get; set; }

    private int Position => MathUtils.WrapIndex(Index, MovesCount);

    public void SetVontelUnit(Unit unit)
    {
        VontelUnit = unit;
        foreach (var move in _moves) move.ActivePassive?.SetOwner(unit);
    }

    /// <summary>The abilities end their lasting effects, and rest until the list has another hero.</summary>
    public void EndActivePassives()
    {
        foreach (var move in _moves) move.ActivePassive?.SetOwner(null);
    }

    public MoveObject AddMove(CharacterMovementState state) => AddMoveAtIndex(state, MovesCount, false);

    public MoveObject AddMoveAtIndex(CharacterMovementState state, int index, bool isTemporary)
    {
        var move = Insert(new(state, this, index, isTemporary), index);
        if (VontelUnit is { Hero: { } hero }) move.RecalculateAmmo(hero);
        return move;
    }

    public MoveObject AddActivePassive(ActivePassiveData activePassive) => AddActivePassiveAtIndex(activePassive, MovesCount);

    public MoveObject AddActivePassiveAtIndex(ActivePassiveData activePassive, int index) =>
        Insert(new(activePassive, this, index, false, false), index);

    public void RemoveMove(MoveObject move)
    {
        _moves.Remove(move);
        Renumber();
    }

    public void ClearList() => _moves.Clear();

    /// <summary>Once in every frame.</summary>
    public void Update(float dt)
    {
        foreach (var move in _moves) move.Update(dt);
    }

    /// <summary>The move whose turn it is; null in an empty list.</summary>
    public MoveObject? GetNextMoveObject() => MovesCount == 0 ? null : _moves[Position];

    public CharacterMovementState? GetNextMovementState() => GetNextMoveObject()?.CharacterMovementState;

    /// <summary>Goes on to a move that can be played now; -1 when there is none.</summary>
    public int GetNextPlayableIndex()
    {
        for (var tries = MovesCount; tries > 0; tries--)
        {
            if (CanPerformThisMove(_moves[Position].CharacterMovementState!, Position)) return Index;
            Step(1);
        }
        return -1;
    }

    /// <summary>Asking for a move that is cooling down lets its card flash.</summary>
    public bool CanPerformThisMove(CharacterMovementState statePrefab, int moveIndex)
    {
        var move = _moves[moveIndex];
        if (!move.IsPossible)
        {
            if (move.IsCoolingDown && move.MoveUI is { } card) card.PingCantPerformCooldown();
            return false;
        }
        if (statePrefab.Conditions.Count == 0) return true;
        return statePrefab.FindFailingCondition(VontelUnit!.Movement) is not { } failing || failing.alternateState != null;
    }

    public void IncreaseIndexToNextPossibleMove() => StepToNextPossibleMove(1);
    public void DecreaseIndexToNextPossibleMove() => StepToNextPossibleMove(-1);

    /// <summary>One that is not in the list changes nothing.</summary>
    public void ChangeIndexToThisMove(MoveObject moveObject)
    {
        var index = _moves.IndexOf(moveObject);
        if (index >= 0) Index = index;
    }

    public void ReloadAllMoves()
    {
        foreach (var move in _moves) move.Reload();
    }

    /// <summary>
    /// Gives so many moves one shot each, from a place on; the one at the place comes a second time at the end. A negative
    /// index ignores none.
    /// </summary>
    public void ReloadOneAmmo(int ignoreMoveIndex, int startingIndex, int numberOfMoves)
    {
        if (MovesCount == 0) return;
        for (var i = 0; i <= MovesCount && numberOfMoves > 0; i++)
        {
            var move = _moves.GetWrapped(startingIndex + i);
            if (ignoreMoveIndex >= 0 && move == _moves.GetWrapped(ignoreMoveIndex)) continue;
            if (move.CurrentAmmo >= move.MaxAmmo) continue;
            move.ReloadOneAmmo();
            numberOfMoves--;
        }
    }

    /// <summary>Whether the move whose turn it is plays by itself after another.</summary>
    public bool ShouldAutoAttack() => GetNextMovementState() is { autoPlayInCombo: true };

    public void ClearFollowups() => FollowUpLevel = 0;

    public void ClearActivePassiveEffects()
    {
        foreach (var move in _moves) move.ClearActivePassiveEffect();
    }

    private MoveObject Insert(MoveObject move, int index)
    {
        _moves.Insert(Math.Min(index, MovesCount), move);
        Renumber();
        return move;
    }

    private void Renumber()
    {
        for (var i = 0; i < MovesCount; i++) _moves[i].Index = i;
    }

    /// <summary>At least one step, past moves that lack ammunition or cool down.</summary>
    private void StepToNextPossibleMove(int direction)
    {
        Step(direction);
        for (var tries = MovesCount; tries > 0 && !_moves[Position].IsPossible; tries--) Step(direction);
    }

    private void Step(int direction) => Index = MathUtils.WrapIndex(Position + direction, MovesCount);
}
