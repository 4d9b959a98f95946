namespace CornerOffice.Tower;

/// <content>The map of the current section, with the position of the foremost hero.</content>
public sealed partial class HorizontalLevelGenerator
{
    private const int EntranceIcon = 0, SpecialIcon = 1, BossIcon = 2;
    private const float SumOfHighestLevels = 18;

    /// <summary>The icons for the entrance, the special rooms and the boss, in this order.</summary>
    [Authored, Template] private Image[] _roomIcons = [];

    /// <summary>The parent of the room icons. Its own parent is the map.</summary>
    [Authored] private RectTransform? _roomParentIcon;

    [Authored] private CanvasGroup? _map;

    /// <summary>The icon that shows where the foremost hero is.</summary>
    [Authored] private Image _mapProgress = null!;

    /// <summary>The length of the map, in units of its canvas.</summary>
    [Authored] private float _mapLength = 1000;

    /// <summary>A bar that grows with the sum of the upgrade levels.</summary>
    [Authored] private Image? _levelProgressBar;

    /// <summary>Whether the foremost hero has reached the room that ends the run.</summary>
    public bool IsAtLastBoss => Section == _levelSection[^1] && UnitManager.Instance.GetForemostHero() is { } hero
        && MathF.Round(RoomsPassedAt(hero.Position.X)) >= Section.BossRoomNumber;

    public void SwitchOnMap(bool value)
    {
        if (_roomParentIcon != null) _roomParentIcon.Parent!.GameObject.SetActive(value);
    }

    private void SetUpMap(HorizontalLevelSection section)
    {
        if (_roomParentIcon == null) return;
        for (var i = 0; i < _roomParentIcon.ChildCount; i++) Destroy(_roomParentIcon.GetChild(i).GameObject);
        AddIcon(EntranceIcon, share: 0);
        for (var room = 1; room < section.BossRoomNumber; room++)
            if (HorizontalLevelSection.IsSpecial(room)) AddIcon(SpecialIcon, (float)room / section.BossRoomNumber);
        AddIcon(BossIcon, share: 1);
    }

    private void AddIcon(int kind, float share) => Instantiate(_roomIcons[kind], _roomParentIcon!).Transform.LocalPosition = OnMap(share);

    /// <summary>
    /// Makes the map as visible as the HUD. It is hidden while players choose promotion cards, because their headlines appear in the same
    /// place.
    /// </summary>
    private void FadeMap()
    {
        if (_map != null) _map.Alpha = UpgradeMenuContoller.IsOpen ? 0 : MainUICanvas.HudAlpha;
    }

    private void ShowProgress(float heroX)
    {
        var progressLevel = shopLevel + securityLevel + trapLevel + cafeteriaLevel + organLevel + weaponLevel;
        if (_levelProgressBar != null) _levelProgressBar.Transform.LocalScale = new(progressLevel / SumOfHighestLevels, 1, 1);
        _mapProgress.Transform.LocalPosition = OnMap(Mathf.Clamp01(RoomsPassedAt(heroX) / Section.BossRoomNumber));
    }

    /// <summary>Returns the number of rooms between a position and the middle of the first room of the current section.</summary>
    private float RoomsPassedAt(float x) => (x - _pastFloors) / RoomWidth - 1;

    private Vector3 OnMap(float share) => Vector3.Right * (_mapLength * (share - 0.5f));
}
