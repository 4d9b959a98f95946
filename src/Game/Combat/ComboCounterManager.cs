namespace CornerOffice.Combat;

/// <summary>
/// Gives every player a combo counter. The counters are visible if the mode has combos and the players have bought the expansion for
/// them, <see cref="ExpansionData.AccountsDepartment"/>.
/// </summary>
public sealed class ComboCounterManager : PerPlayerHud<ComboCounterManager>
{
    private readonly List<ComboCounter> _availableComboCounters = [];
    private RectTransform _rect = null!;
    private Vector2 _corner;

    protected override void OnCreate()
    {
        _rect = RequireComponent<RectTransform>();
        _corner = _rect.AnchoredPosition;
        _availableComboCounters.AddRange(GetComponentsInChildren<ComboCounter>(true));
        base.OnCreate();
    }

    protected override void OnFrame()
    {
        var place = _corner + Vector2.Right * HudSeats.RoomForPause;
        if (_rect.AnchoredPosition != place) _rect.AnchoredPosition = place;
    }

    public ComboCounter? GetComboCounter(Player player)
    {
        foreach (var counter in _availableComboCounters)
            if (counter.AssociatedPlayer == player) return counter;
        return null;
    }

    /// <summary>Returns the counter of a hero's player, or null if there is none.</summary>
    public static ComboCounter? CounterOf(Hero? hero) =>
        HasInstance && hero != null && hero.Unit.ControllingPlayer is { } player ? Instance.GetComboCounter(player) : null;

    public override void AdjustForPlayers()
    {
        var areShown = LevelManager.Level is { notUseCombo: false } level
            && GameSaveDataController.GetLevelData(level)?.HasExpansion(ExpansionData.AccountsDepartment) == true;
        for (var i = 0; i < _availableComboCounters.Count; i++)
        {
            var player = i < PlayerManager.PlayerCount ? PlayerManager.AllPlayers[i] : null;
            _availableComboCounters[i].GameObject.SetActive(areShown && player is not null);
            _availableComboCounters[i].SetupForPlayer(player);
        }
    }
}
