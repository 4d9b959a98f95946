/*
 * Lets players pick an enemy from a menu that opens over the floors. Whether the pick changes a
 * wave or adds one depends on _selectedEnemyWaveCard: a card there is changed, and null means a
 * new wave on the highlighted floor. ToggleEnemySelectMenu therefore clears it when a wave is to
 * be added. Closing the menu puts the selection back on a control of the floor.
 */
namespace CornerOffice.LevelBuilder;

/// <content>The menu of enemies. It adds a wave to the highlighted floor, or changes the selected wave.</content>
public sealed partial class FloorBuilderScreen
{
    [Authored, Template] private CustomGameEnemyCard _enemyTypeCardPrefab = null!;
    [Authored] private CustomGameScreen _enemySelectMenu = null!;
    [Authored] private Transform _enemyTypeCardContainer = null!;
    [Authored] private Transform _bossEnemyTypeCardContainer = null!;

    /// <summary>The enemies that players can choose, in this order.</summary>
    [Authored] private EnemyType[] _enemyTypes = [];

    private readonly List<CustomGameEnemyCard> _enemyTypeCards = [];
    private CustomGameEnemyCard? _selectedEnemyWaveCard;

    /// <summary>
    /// Null for an unknown name. Setup uses this to find the waves that it removes.
    /// </summary>
    public EnemyType? GetEnemyTypeByName(string enemyTypeName) => Array.Find(_enemyTypes, type => type.Name == enemyTypeName);

    /// <summary>
    /// Called once from Setup, since it adds cards without clearing the earlier ones. Bosses go
    /// into a container of their own.
    /// </summary>
    public void LoadEnemyTypeCards()
    {
        foreach (var type in _enemyTypes)
        {
            var card = Instantiate(_enemyTypeCardPrefab, type.isBoss ? _bossEnemyTypeCardContainer : _enemyTypeCardContainer);
            card.Setup(type);
            card.GameObject.Name = type.Name;
            _enemyTypeCards.Add(card);
        }
    }

    public void ToggleEnemySelectMenu(bool isOn, bool isAddingNewWave)
    {
        if (_enemySelectMenu.GameObject.ActiveSelf == isOn) return;

        // A finger selects and clicks in the same frame, so the floor may not be highlighted yet.
        if (isOn) Highlight(EventSystem.Selected?.GetComponentInParent<CustomGameFloorCard>() ?? _selectedFloorCard);
        // Forgets the wave that was selected last, or the pick would change that one instead of
        // adding a wave.
        if (isOn && isAddingNewWave) _selectedEnemyWaveCard = null;
        var wave = _selectedEnemyWaveCard.OrNull();
        _enemySelectMenu.ShowOver(this, isOn);
        // Opening for an existing wave selects the card of its present enemy. For a new wave there
        // is no match, so nothing is selected here.
        if (isOn) _enemyTypeCards.Find(card => card.EnemyType == wave?.EnemyType)?.Button.Select();
        else ((wave ?? _selectedFloorCard!.LastEnemyWaveCard)?.Button ?? _selectedFloorCard!.AddNewWaveButton).Select();
    }

    public void HandleEnemyWaveCardSelected(CustomGameEnemyCard enemyCard) => _selectedEnemyWaveCard = enemyCard;

    public void HandleEnemyWaveCardClicked(CustomGameEnemyCard enemyCard)
    {
        HandleEnemyWaveCardSelected(enemyCard);
        ToggleEnemySelectMenu(isOn: true, isAddingNewWave: false);
    }

    public void HandleEnemyTypeCardClicked(CustomGameEnemyCard enemyCard)
    {
        var type = enemyCard.EnemyType;
        if (_selectedEnemyWaveCard != null) _selectedEnemyWaveCard.ChangeKind(type);
        else
        {
            // A new wave starts with one enemy at the first location its type allows, or at the
            // default location if the type lists none.
            var wave = new CustomWaveData(type.Name, enemyCount: 1, type.allowedSpawnLocationTypes.FirstOrDefault());
            _selectedFloorCard!.FloorData.waves.Add(wave);
            _selectedFloorCard.AddEnemyWaveCard(wave);
            // The new card must be linked to its neighbours for moving between controls.
            SetupAllFloorCardsButtonNavigation();
        }
        ToggleEnemySelectMenu(isOn: false, isAddingNewWave: false);
    }

    private static void ReadWaveKeys(CustomGameEnemyCard wave)
    {
        if (Controls.Entrance.WasPressed) wave.ChangeSpawnLocation();
        if (Controls.More.WasPressedOrRepeated) wave.ChangeCount(1);
        if (Controls.Fewer.WasPressedOrRepeated) wave.ChangeCount(-1);
        // Removal comes last, because the keys above still need the wave.
        if (Controls.Remove.WasPressed) wave.Remove();
    }
}
