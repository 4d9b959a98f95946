namespace CornerOffice.LevelBuilder;

/// <summary>
/// The screen on which players add, change and remove the floors of a company's tower. Each floor has a card, and the roof is at the top.
/// </summary>
public sealed partial class FloorBuilderScreen : CustomGameScreen
{
    [Authored, Template] private CustomGameFloorCard _floorCardPrefab = null!;

    /// <summary>Contains the button that adds a floor, and the cards below it.</summary>
    [Authored] private Transform _floorCardContainer = null!;

    [Authored] private Button _addFloorButton = null!;

    /// <summary>The line that names the keys for the selected control.</summary>
    [Authored] private Text _hint = null!;

    [Authored] private LocalisedString _buttonKeys = new();
    [Authored] private LocalisedString _waveKeys = new();

    /// <summary>The key that changes where a wave comes in. A lunch break comes in nowhere.</summary>
    [Authored] private LocalisedString _entranceKey = new();

    /// <summary>The keys that change the kind of the selected floor.</summary>
    [Authored] private LocalisedString _kindKeys = new();

    [Authored] private EffectSoundBank? _addFloorButtonClickSound;
    [Authored] private EffectSoundBank? _deleteFloorButtonClickSound;

    /// <summary>The cards from bottom to top, like the game's floors.</summary>
    private readonly List<CustomGameFloorCard> _floorCards = [];

    private CustomGameFloorCard? _selectedFloorCard;
    private GameObject? _lastSelected;

    /// <summary>Called when the menu of enemies closes, too. It may have changed the selected wave, which then has other keys.</summary>
    protected override void OnEnable() => _lastSelected = null;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (EventSystem.Selected is not { } selected) return;
        if (selected == _addFloorButton.GameObject) HandleAddFloorButtonSelected();
        else Highlight(selected.GetComponentInParent<CustomGameFloorCard>());
        if (selected != _lastSelected)
        {
            _lastSelected = selected;
            ScrollTo(selected);
            NameKeysFor(selected);
        }
        if (_selectedFloorCard == null) return;

        if (Controls.NextKind.WasPressed) _selectedFloorCard.HandleFloorTypeChange(forward: true);
        if (Controls.PreviousKind.WasPressed) _selectedFloorCard.HandleFloorTypeChange(forward: false);
        if (selected.GetComponent<CustomGameEnemyCard>() is { } wave) ReadWaveKeys(wave);
    }

    /// <summary>Shows the floors of a game. Waves with unknown enemies are removed, because they would never come.</summary>
    public override void Setup(CustomGameData customGameData)
    {
        base.Setup(customGameData);
        LoadEnemyTypeCards();
        customGameData.EnsureAllFloorsHaveValidTypes();
        foreach (var floor in customGameData.floors)
        {
            floor.waves.RemoveAll(wave => GetEnemyTypeByName(wave.enemyType) is null);
            AddFloorCard(floor);
        }
    }

    public override GameObject? FindFirstSelectedObject() =>
        _floorCards.FirstOrDefault()?.GetFirstObjectToSelect() ?? _addFloorButton.GameObject;

    public override void OnEscapePressed()
    {
        if (_enemySelectMenu.GameObject.ActiveSelf) ToggleEnemySelectMenu(isOn: false, isAddingNewWave: false);
        else base.OnEscapePressed();
    }

    /// <summary>Adds a new roof. The old roof becomes an office floor.</summary>
    public void AddFloorCard()
    {
        if (_floorCards.Count >= CustomGameData.MaxFloors)
        {
            UISoundHolder.Current.PlayUIFailSound();
            return;
        }
        CustomGameData.floors.Add(new());
        CustomGameData.EnsureAllFloorsHaveValidTypes();
        AddFloorCard(CustomGameData.floors[^1]);
        EventSystem.Selected = _floorCards[^1].GetFirstObjectToSelect();
        _addFloorButtonClickSound.Play();
    }

    public void AddFloorCard(CustomFloorData floorData)
    {
        var card = Instantiate(_floorCardPrefab, _floorCardContainer);
        card.Transform.SiblingIndex = 1;
        card.Setup(floorData);
        _floorCards.Add(card);
        SetupAllFloorCardsButtonNavigation();
        UpdateFloorNumbersAndType();
    }

    public void RemoveFloorCard(CustomGameFloorCard floorCard)
    {
        var index = _floorCards.IndexOf(floorCard);
        if (index < 0) return;
        _floorCards.RemoveAt(index);
        CustomGameData.floors.RemoveAt(index);
        CustomGameData.EnsureAllFloorsHaveValidTypes();
        Destroy(floorCard.GameObject);
        SetupAllFloorCardsButtonNavigation();
        UpdateFloorNumbersAndType();
        EventSystem.Selected = _floorCards.ElementAtOrDefault(index)?.GetFirstObjectToSelect() ?? _addFloorButton.GameObject;
        _deleteFloorButtonClickSound.Play();
    }

    public void HandleAddFloorButtonSelected() => Highlight(null);

    public void SetupAllFloorCardsButtonNavigation()
    {
        foreach (var (i, card) in _floorCards.Index())
            card.SetupButtonNavigation(_floorCards.ElementAtOrDefault(i + 1), _floorCards.ElementAtOrDefault(i - 1), _addFloorButton);
        _addFloorButton.Navigation.down = _floorCards.LastOrDefault()?.GetFirstObjectToSelect().GetComponent<Selectable>();
    }

    public void UpdateFloorNumbersAndType()
    {
        foreach (var (i, card) in _floorCards.Index())
        {
            card.GameObject.Name = $"Floor {i + 1} Card";
            card.FloorNumberText.Value = $"{i + 1}";
            card.SetupTypeSelector();
        }
    }

    /// <summary>
    /// Scrolls to the selected control. Scrolling to its floor wouldn't be enough, because a floor can be taller than the visible part of
    /// the list.
    /// </summary>
    private void ScrollTo(GameObject selected)
    {
        // A new card has no position in the list before this.
        Canvas.UpdateAll();
        _floorCardContainer.RequireComponentInParent<ScrollRectFocus>().FocusOnObject(selected);
    }

    private void NameKeysFor(GameObject selected)
    {
        var wave = selected.GetComponent<CustomGameEnemyCard>();
        var keys = new List<LocalisedString>();
        if (_selectedFloorCard is { HasKinds: true }) keys.Add(_kindKeys);
        keys.Add(wave == null ? _buttonKeys : _waveKeys);
        if (wave is { WaveData.IsPause: false }) keys.Add(_entranceKey);
        _hint.Value = string.Join("      ", keys.Select(static key => key.Localise()));
    }

    private void Highlight(CustomGameFloorCard? card)
    {
        if (card == _selectedFloorCard) return;
        if (_selectedFloorCard != null) _selectedFloorCard.SetIsHighlighted(false);
        _selectedFloorCard = card;
        if (card != null) card.SetIsHighlighted(true);
    }
}
