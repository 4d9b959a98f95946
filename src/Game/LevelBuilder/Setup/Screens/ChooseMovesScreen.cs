namespace CornerOffice.LevelBuilder;

/// <summary>
/// The screen for the moves of a company. Players choose those with which everybody starts, in order, and exclude others from promotions.
/// </summary>
public sealed class ChooseMovesScreen : CustomGameScreen
{
    [Authored, Template] private CustomGameMoveCard _moveCardPrefab = null!;
    [Authored, Template] private CustomGameMoveCard _chosenMoveCardPrefab = null!;
    [Authored] private Transform _moveCardsContainer = null!;
    [Authored] private Transform _chosenMovesContainer = null!;
    [Authored] private Text _moveDescriptionText = null!;
    [Authored] private EffectSoundBank? _excludeMoveSound;

    private readonly List<CustomGameMoveCard> _selectableMoveCards = [];
    private readonly List<CustomGameMoveCard> _chosenMoveCards = [];

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Controls.Remove.WasPressed) EventSystem.Selected?.GetComponent<CustomGameMoveCard>()?.ToggleExclusion();
    }

    /// <summary>
    /// Returns the moves with which careers start, and optionally their mutations. The moves of the secret career are included once it
    /// has been unlocked.
    /// </summary>
    public static List<CharacterMovementState> FindAllMoves(bool includeCombinedMoves)
    {
        List<OfficeArchitype> archetypes = [.. LevelInfo.NormalTowerStartup.archetypes];
        if (GameSaveDataController.GetLevelData(LevelInfo.NormalTower)?.HasArchetypeUnlocked(OfficeArchitype.Saitama) == true)
            archetypes.Add(OfficeArchitype.Saitama);

        List<CharacterMovementState> moves = [];
        foreach (var move in archetypes.SelectMany(static archetype => archetype.startingMoves))
        {
            if (includeCombinedMoves) FindCombinedMovesRecursively(moves, move);
            else moves.AddIfNotContained(move);
        }
        return moves;
    }

    /// <summary>Adds a move, and all moves into which it can mutate, to a list. Moves that are already in the list are skipped.</summary>
    public static void FindCombinedMovesRecursively(List<CharacterMovementState> moveList, CharacterMovementState move)
    {
        if (moveList.Contains(move)) return;
        moveList.Add(move);
        if (move.combinedMove is { } mutation) FindCombinedMovesRecursively(moveList, mutation);
    }

    public override void Setup(CustomGameData customGameData)
    {
        base.Setup(customGameData);
        var moves = FindAllMoves(includeCombinedMoves: true);
        foreach (var move in moves)
        {
            var card = Instantiate(_moveCardPrefab, _moveCardsContainer);
            card.Setup(move);
            card.ExcludedOverlay.SetActive(customGameData.excludedMoves.Contains(move.Name));
            _selectableMoveCards.Add(card);
        }
        foreach (var name in customGameData.playerMoves)
        {
            if (moves.Find(move => move.Name == name) is { } move) AddChosenCard(move);
            else Log.Warning($"Couldn't find move with name: {name}");
        }
    }

    public override GameObject? FindFirstSelectedObject() => _selectableMoveCards[0].GameObject;

    public void Describe(CharacterMovementState move) => _moveDescriptionText.Value = move.LocalisedDescription;

    public void HandleMoveCardClicked(CustomGameMoveCard moveCard)
    {
        if (_chosenMoveCards.Contains(moveCard)) RemoveChosenCard(moveCard);
        else TryChoose(moveCard.Move);
    }

    public void ToggleMoveCardExclusion(CustomGameMoveCard moveCard)
    {
        _excludeMoveSound.Play();
        if (!_selectableMoveCards.Contains(moveCard)) return;
        var wasExcluded = CustomGameData.excludedMoves.RemoveAll(moveCard.Move.Name.Equals) > 0;
        if (!wasExcluded) CustomGameData.excludedMoves.Add(moveCard.Move.Name);
        moveCard.ExcludedOverlay.SetActive(!wasExcluded);
    }

    private void TryChoose(CharacterMovementState move)
    {
        var names = CustomGameData.playerMoves;

        // A file can fill all places with unknown moves. They have no cards with which players could remove them, so they are removed
        // here.
        if (names.Count >= CustomGameData.MaxMoves && _chosenMoveCards.Count == 0) names.Clear();
        if (names.Count >= CustomGameData.MaxMoves) return;
        names.Add(move.Name);
        AddChosenCard(move);
    }

    private void AddChosenCard(CharacterMovementState move)
    {
        var card = Instantiate(_chosenMoveCardPrefab, _chosenMovesContainer);
        card.Setup(move);
        _chosenMoveCards.Add(card);
    }

    /// <summary>
    /// Removes a chosen move with its card. If the same move was chosen more than once, the other cards keep their places in the order.
    /// </summary>
    private void RemoveChosenCard(CustomGameMoveCard card)
    {
        var names = CustomGameData.playerMoves;
        var place = _chosenMoveCards.IndexOf(card);
        var twinsBefore = _chosenMoveCards.Take(place).Count(other => other.Move == card.Move);
        names.RemoveAt(Enumerable.Range(0, names.Count).Where(i => names[i] == card.Move.Name).ElementAt(twinsBefore));

        _chosenMoveCards.RemoveAt(place);
        Destroy(card.GameObject);
        var neighbour = _chosenMoveCards.ElementAtOrDefault(Math.Min(place, _chosenMoveCards.Count - 1));
        EventSystem.Selected = neighbour?.GameObject ?? FindFirstSelectedObject();
    }
}
