namespace CornerOffice.LevelBuilder;

/// <summary>
/// A card for a floor of a company. It shows the floor's number, its kind and its waves. After the last wave, there is a button for a new
/// one.
/// </summary>
public sealed class CustomGameFloorCard : UIComponent
{
    private const float HighlightScale = 1.02f;
    private const float HighlightSeconds = 0.15f;

    [Authored, Template] private CustomGameEnemyCard _enemyWaveCardPrefab = null!;
    [Authored] private Grid _innerButtonContainer = null!;
    [Authored] private Button _addNewWaveButton = null!;
    [Authored] private Button _deleteFloorButton = null!;
    [Authored] private Text _floorNumberText = null!;
    [Authored] private GameObject _border = null!;
    [Authored] private Text _levelTypeText = null!;
    [Authored] private GameObject[] _typeSelectorObjects = [];

    private Tween? _scaling;

    public CustomFloorData FloorData { get; private set; } = null!;
    public List<CustomGameEnemyCard> EnemyWaveCards { get; } = [];
    public CustomGameEnemyCard? LastEnemyWaveCard => EnemyWaveCards.LastOrDefault();
    public Grid InnerButtonContainer => _innerButtonContainer;
    public Text FloorNumberText => _floorNumberText;
    public Button AddNewWaveButton => _addNewWaveButton;
    public Button DeleteFloorButton => _deleteFloorButton;

    /// <summary>Whether the kind of floor can be changed. The roof stays a roof.</summary>
    public bool HasKinds => FloorData.floorType != CustomFloorData.ECustomFloorType.Rooftop;

    private static FloorBuilderScreen Builder => CustomGameSetupUI.Instance.FloorBuilderScreen;
    private int Columns => InnerButtonContainer.Columns;

    public void Setup(CustomFloorData floorData)
    {
        FloorData = floorData;
        floorData.waves.ForEach(AddEnemyWaveCard);
    }

    public GameObject GetFirstObjectToSelect() => ButtonAt(0).GameObject;
    public int GetNumButtonRows() => EnemyWaveCards.Count / Columns + 1;
    public void HandleDeleteFloorButtonClicked() => Builder.RemoveFloorCard(this);

    public void HandleAddNewWaveButtonClicked()
    {
        if (EnemyWaveCards.Count < CustomFloorData.MaxWaves) Builder.ToggleEnemySelectMenu(isOn: true, isAddingNewWave: true);
        else UISoundHolder.Current.PlayUIFailSound();
    }

    public void AddEnemyWaveCard(CustomWaveData waveData)
    {
        var card = Instantiate(_enemyWaveCardPrefab, InnerButtonContainer.Transform);
        card.Transform.SiblingIndex = EnemyWaveCards.Count;
        card.Setup(waveData);
        EnemyWaveCards.Add(card);
    }

    /// <summary>Removes the card of a wave, and the wave itself from the floor.</summary>
    public void RemoveEnemyWaveCard(CustomGameEnemyCard enemyWaveCard)
    {
        var index = EnemyWaveCards.IndexOf(enemyWaveCard);
        if (index < 0) return;
        EnemyWaveCards.RemoveAt(index);
        FloorData.waves.RemoveAt(index);
        Destroy(enemyWaveCard.GameObject);
        ButtonAt(index).Select();
        Builder.SetupAllFloorCardsButtonNavigation();
    }

    public void SetIsHighlighted(bool isHighlighted)
    {
        _scaling?.Stop();
        _scaling = Tween.Scale(Transform, Vector3.One * (isHighlighted ? HighlightScale : 1), HighlightSeconds).InRealTime();
        _border.SetActive(isHighlighted);
    }

    public void SetupTypeSelector()
    {
        _levelTypeText.Value = LocalisationManager.LocaliseKey($"UI_Enum_CustomFloorType_{FloorData.floorType}");
        foreach (var arrow in _typeSelectorObjects) arrow.SetActive(HasKinds);
    }

    /// <summary>Switches to the next or previous kind of floor, except for the roof. The roof itself can't be changed.</summary>
    public void HandleFloorTypeChange(bool forward)
    {
        var kinds = CustomFloorData.AllFloorTypes[1..];
        var index = Array.IndexOf(kinds, FloorData.floorType);
        if (index < 0)
        {
            UISoundHolder.Current.PlayUIFailSound();
            return;
        }
        FloorData.floorType = kinds[MathUtils.WrapIndex(index + (forward ? 1 : -1), kinds.Length)];
        UISoundHolder.Current.PlayNavigateSound();
        SetupTypeSelector();
    }

    /// <summary>
    /// Sets which button each direction key selects. Up and down stay in the same column, even on the next floor. From the top floor, up
    /// leads to <paramref name="top"/>.
    /// </summary>
    public void SetupButtonNavigation(CustomGameFloorCard? above, CustomGameFloorCard? below, Selectable top)
    {
        var last = EnemyWaveCards.Count;
        for (var i = 0; i <= last; i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            var up = row > 0 ? ButtonAt(i - Columns) : above?.ButtonAt((above.GetNumButtonRows() - 1) * Columns + column) ?? top;
            var down = row < GetNumButtonRows() - 1 ? ButtonAt(i + Columns) : below?.ButtonAt(column);
            var left = column > 0 ? ButtonAt(i - 1) : DeleteFloorButton;
            ButtonAt(i).SetExplicitNavigation(up, down, left, column < Columns - 1 ? ButtonAt(i + 1) : null);
        }
        DeleteFloorButton.SetExplicitNavigation(above?.DeleteFloorButton ?? top, below?.DeleteFloorButton, selectOnLeft: null, ButtonAt(0));
    }

    private Button ButtonAt(int index) => index < EnemyWaveCards.Count ? EnemyWaveCards[index].Button : AddNewWaveButton;
}
