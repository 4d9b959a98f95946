namespace CornerOffice.Moves;

/// <summary>A list of moves that are played in turn. A player keeps the lists when the hero or the scene changes.</summary>
public sealed class MoveListObject
{
    private readonly List<MoveObject> _moves = [];

    public MoveListObject(IEnumerable<CharacterMovementState> startingMoves)
    {
        foreach (var state in startingMoves) _moves.Add(new(state, this, MovesCount, false));
    }

    /// <summary>Creates a list of abilities. Each of them must cool down before its first use.</summary>
    public MoveListObject(IEnumerable<ActivePassiveData> startingActivePassives)
    {
        foreach (var ability in startingActivePassives) _moves.Add(new(ability, this, MovesCount, false, true));
    }

    /// <summary>The hero who has these moves now.</summary>
    public Unit? VontelUnit { get => field.OrNull(); private set; }

    public IReadOnlyList<MoveObject> Moves => _moves;
    public int MovesCount => _moves.Count;

    /// <summary>The index of the next move. It wraps around, and may be beyond the end after the list has changed.</summary>
    public int Index { get; set; }

    public bool IsPrimaryList => true;

    /// <summary>Always false, even for the player's <c>SecondaryMoveList</c>.</summary>
    public bool IsSecondaryList => !IsPrimaryList;

    /// <summary>Always 0, because nothing plays the follow-up moves of a combo.</summary>
    public int FollowUpLevel { get; set; }

    private int Position => MathUtils.WrapIndex(Index, MovesCount);

    public void SetVontelUnit(Unit unit)
    {
        VontelUnit = unit;
        foreach (var move in _moves) move.ActivePassive?.SetOwner(unit);
    }

    /// <summary>Ends the lasting effects of the abilities. They are inactive until the list has another hero.</summary>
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

    public void Update(float dt)
    {
        foreach (var move in _moves) move.Update(dt);
    }

    /// <summary>Returns the next move, or null if the list is empty.</summary>
    public MoveObject? GetNextMoveObject() => MovesCount == 0 ? null : _moves[Position];

    public CharacterMovementState? GetNextMovementState() => GetNextMoveObject()?.CharacterMovementState;

    /// <summary>Skips moves that can't be played now. Returns the index of the first one that can, or -1 if there is none.</summary>
    public int GetNextPlayableIndex()
    {
        for (var tries = MovesCount; tries > 0; tries--)
        {
            if (CanPerformThisMove(_moves[Position].CharacterMovementState!, Position)) return Index;
            Step(1);
        }
        return -1;
    }

    /// <summary>
    /// Returns whether a move, or its alternate state, can be played now. If the move is still cooling down, its card flashes.
    /// </summary>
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

    /// <summary>Makes a move the next one. Nothing happens if it is not in the list.</summary>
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
    /// Gives one round of ammunition each to <paramref name="numberOfMoves"/> moves that aren't full, beginning at
    /// <paramref name="startingIndex"/>. If rounds are left after the whole list, the move at <paramref name="startingIndex"/> gets a
    /// second one. The move at <paramref name="ignoreMoveIndex"/> gets none. A negative <paramref name="ignoreMoveIndex"/> leaves out no
    /// move.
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

    /// <summary>Returns whether the next move plays by itself after another one.</summary>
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

    /// <summary>Moves on by at least one move, and skips those that have no ammunition or are cooling down.</summary>
    private void StepToNextPossibleMove(int direction)
    {
        Step(direction);
        for (var tries = MovesCount; tries > 0 && !_moves[Position].IsPossible; tries--) Step(direction);
    }

    private void Step(int direction) => Index = MathUtils.WrapIndex(Position + direction, MovesCount);
}
