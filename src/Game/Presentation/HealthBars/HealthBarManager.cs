namespace CornerOffice.Presentation;

/// <summary>
/// Manages the players' health bars, which are its children. The first bar belongs to the first of
/// <see cref="PlayerManager.AllPlayers"/>, and so on.
/// </summary>
public sealed class HealthBarManager : PerPlayerHud<HealthBarManager>
{
    /// <summary>Tells fallen players how they come back in this level. Empty if they don't come back.</summary>
    [Authored] private LocalisedString _wayBack = new();

    /// <summary>
    /// Tells fallen players how they come back on the last floor or in the last room, which nobody leaves before the run is over. If it
    /// is empty, the other texts apply there, too.
    /// </summary>
    [Authored] private LocalisedString _wayBackFromEnd = new();

    /// <summary>
    /// Replaces <see cref="_wayBack"/> in the tower while a boss is alive, because no elevator comes before he is beaten. If it is empty,
    /// <see cref="_wayBack"/> is shown.
    /// </summary>
    [Authored] private LocalisedString _wayBackPastBoss = new();

    private readonly List<PlayerHealthBar> _availableHealthBars = [];

    protected override void OnCreate()
    {
        _availableHealthBars.AddRange(GetComponentsInChildren<PlayerHealthBar>(includeInactive: true));
        base.OnCreate();
    }

    protected override void OnFrame()
    {
        var wayBack = PlayerManager.AnyPlayersAlive() ? FindWayBack() : null;
        for (var seat = 0; seat < _availableHealthBars.Count; seat++)
        {
            _availableHealthBars[seat].ShowWayBack(wayBack);
            TakeSeat(_availableHealthBars[seat], seat);
        }
    }

    public override void AdjustForPlayers()
    {
        for (var i = 0; i < _availableHealthBars.Count; i++)
        {
            var bar = _availableHealthBars[i];
            var player = PlayerManager.AllPlayers.ElementAtOrDefault(i);
            bar.GameObject.SetActive(player != null);
            bar.SetupForPlayer(player);
            HudSeats.Place(bar.RectTransform, i);
        }
    }

    public void UpdateHealthBar(Unit unit) => GetBar(unit.ControllingPlayer)?.UpdateHealthBar(unit);

    public void SetHealthBarFaded(Player player, bool shouldFade) => GetBar(player)?.SetFaded(shouldFade);

    private string? FindWayBack()
    {
        if (_wayBack.IsEmpty) return null;
        if (!_wayBackFromEnd.IsEmpty && IsAtEnd) return _wayBackFromEnd.Localise();
        return !_wayBackPastBoss.IsEmpty && IsBesideBoss ? _wayBackPastBoss.Localise() : _wayBack.Localise();
    }

    private static bool IsBesideBoss =>
        LevelGenerator.HasInstance && EnemyHealthBar.HasInstance && EnemyHealthBar.Instance.ShowsTheLiving;

    private static bool IsAtEnd
    {
        get
        {
            if (LevelGeneratorXZ.HasInstance) return LevelGeneratorXZ.Instance.isOnFinalRoom;
            if (HorizontalLevelGenerator.HasInstance) return HorizontalLevelGenerator.Instance.IsAtLastBoss;
            return LevelGenerator.HasInstance && UnitManager.Instance.GetTopHero() is { } hero
                && hero.Movement.CurrentFloorHolderIndex == LevelGenerator.Instance.FloorInfos.Count - 1;
        }
    }

    private static void TakeSeat(PlayerHealthBar bar, int seat)
    {
        var scale = MathF.Min(1, HudSeats.PlaceAtBottom(bar.RectTransform, seat) / bar.RectTransform.Width);
        if (bar.Transform.LocalScale.X != scale) bar.Transform.LocalScale = new(scale, scale, 1);
    }

    /// <summary>
    /// Returns the health bar of a player, or null if there is none. A hero without a player must not get one of the unused bars, which
    /// have no player either.
    /// </summary>
    public PlayerHealthBar? GetBar(Player? player)
    {
        if (player == null) return null;
        foreach (var bar in _availableHealthBars)
            if (bar.AssociatedPlayer == player) return bar;
        return null;
    }
}
