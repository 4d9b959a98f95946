namespace CornerOffice.LevelBuilder;

public sealed class SpawnLocationTypeSpritePair
{
    public SpawnLocationType spawnLocationType;
    public Sprite sprite = null!;
}

/// <summary>A card for a kind of enemy in the menu of enemies, or for a wave on a floor.</summary>
public sealed class CustomGameEnemyCard : UIComponent, IMultiplePlayerCursorHandler, ISelectHandler
{
    public List<SpawnLocationTypeSpritePair> spawnLocationIcons = [];

    [Authored] private Image _icon = null!;
    [Authored] private Text _cardNameText = null!;
    [Authored] private EffectSoundBank? _clickSound;

    // Parts that only the card of a wave has.
    [Authored] private Text? _enemyCountText;
    [Authored] private GameObject? _spawnLocationIconContainer;
    [Authored] private Image? _spawnLocationIcon;
    [Authored] private Text? _spawnLocationText;
    [Authored] private GameObject? _secondsCaption;
    [Authored] private EffectSoundBank? _changeSpawnLocationTypeSound;
    [Authored] private EffectSoundBank? _increaseWaveSizeSound;
    [Authored] private EffectSoundBank? _decreaseWaveSizeSound;

    public EnemyType EnemyType { get; private set; } = null!;
    public CustomWaveData? WaveData { get; private set; }
    public bool IsWaveCard => WaveData is not null;
    public Button Button => RequireComponent<Button>();

    private static FloorBuilderScreen Builder => CustomGameSetupUI.Instance.FloorBuilderScreen;

    public void Setup(EnemyType enemyType)
    {
        EnemyType = enemyType;
        _cardNameText.Value = enemyType.enemyName;
        _icon.Sprite = IsWaveCard ? enemyType.FullBody : enemyType.Portrait;
    }

    public void Setup(CustomWaveData waveData)
    {
        WaveData = waveData;
        Setup(Builder.GetEnemyTypeByName(waveData.enemyType)!);
        var location = waveData.spawnLocationType;
        _enemyCountText!.Value = string.Format(LocalisationManager.LocaliseKey("Number Of"), waveData.enemyCount);
        _spawnLocationIconContainer!.SetActive(!waveData.IsPause);
        _secondsCaption!.SetActive(waveData.IsPause);
        _spawnLocationIcon!.Sprite = spawnLocationIcons.Find(pair => pair.spawnLocationType == location)?.sprite;
        _spawnLocationText!.Value = LocalisationManager.LocaliseKey($"UI_Enum_SpawnLocation_{location}");
    }

    public void HandleClick()
    {
        if (IsWaveCard) Builder.HandleEnemyWaveCardClicked(this);
        else Builder.HandleEnemyTypeCardClicked(this);
        (EnemyType.buttonClickSound ?? _clickSound).Play();
    }

    public void Remove()
    {
        _decreaseWaveSizeSound.Play();
        RequireComponentInParent<CustomGameFloorCard>().RemoveEnemyWaveCard(this);
    }

    public void ChangeKind(EnemyType type)
    {
        WaveData!.enemyType = type.Name;
        // A wave can also be a pause. Its count is then its length in seconds, which may be greater than the highest number of enemies. If
        // the pause becomes a wave of enemies, a count that is too high is reduced.
        WaveData.SetCount(WaveData.enemyCount);
        var allowed = type.allowedSpawnLocationTypes;
        if (!allowed.Contains(WaveData.spawnLocationType)) WaveData.spawnLocationType = allowed.FirstOrDefault();
        Setup(WaveData);
    }

    public void ChangeCount(int by)
    {
        (by > 0 ? _increaseWaveSizeSound : _decreaseWaveSizeSound).Play();
        WaveData!.SetCount(WaveData.enemyCount + by);
        Setup(WaveData);
    }

    /// <summary>Switches to the next place where this kind of enemy can come in.</summary>
    public void ChangeSpawnLocation()
    {
        _changeSpawnLocationTypeSound.Play();
        var allowed = EnemyType.allowedSpawnLocationTypes.Order().ToList();
        if (allowed.Count > 0) WaveData!.spawnLocationType = allowed.FirstOrDefault(next => next > WaveData.spawnLocationType, allowed[0]);
        else if (!WaveData!.IsPause) Log.Error("No spawn location types set for enemy type");
        Setup(WaveData);
    }

    public void OnSelect()
    {
        if (IsWaveCard) Builder.HandleEnemyWaveCardSelected(this);
    }

    public void OnSelect(Player player) => OnSelect();
    public void OnDeselect(Player player) { }
    public void OnClick(Player player) => HandleClick();
    public RectTransform? RectToFill() => null;
}
