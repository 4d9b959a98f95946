namespace CornerOffice.Tower;

/// <summary>
/// Controls the warehouse. It builds rooms ahead of the foremost hero, removes rooms far behind the rearmost hero, and stores the six
/// upgrade levels that decide what is in the rooms. Other classes ask whether it has an instance to find out whether the game is in this
/// level.
/// </summary>
public sealed partial class HorizontalLevelGenerator : SingletonBehaviour<HorizontalLevelGenerator>
{
    public const float RoomWidth = 20;

    /// <summary>The height of the hall, inside.</summary>
    public const float RoofHeight = 8.2f;

    private const float KeptBehindHeroes = 40;
    private const int RoomsPerExtraHealth = 5;
    private const float PickupRiseSpeed = 2;

    public int shopLevel;
    public int securityLevel;
    public int trapLevel;
    public int cafeteriaLevel;
    public int organLevel;
    public int weaponLevel;

    /// <summary>The sections of the level. The last one repeats.</summary>
    [Authored] private List<HorizontalLevelSection> _levelSection = [];

    [Authored] private float _groundYPos;
    [Authored, Template] private WeaponCollectable _weaponCollectablePrefab = null!;

    private readonly List<FloorHolder> _floors = [];

    /// <summary>The x position at which a hero makes the next room appear.</summary>
    private float _endX = -RoomWidth;

    /// <summary>The position of the last room, in room widths.</summary>
    private int _xRoomPosition;

    /// <summary>The next room's number within its section.</summary>
    private int _currentRoomNumber;
    private int _currentLevelSection;

    /// <summary>The length of all finished sections, in units.</summary>
    private float _pastFloors;

    /// <summary>The rooms that exist at the moment, from left to right.</summary>
    public IReadOnlyList<FloorHolder> Floors => _floors;

    public IReadOnlyList<HorizontalLevelSection> Sections => _levelSection;

    private HorizontalLevelSection Section => _levelSection[Math.Min(_currentLevelSection, _levelSection.Count - 1)];

    /// <summary>
    /// Whether all rooms of the section exist, including the control room at its end, which <c>numberOfRooms</c> doesn't count.
    /// </summary>
    private bool IsSectionBuilt => _currentRoomNumber > Section.numberOfRooms;

    protected override void OnBegin()
    {
        foreach (var section in _levelSection) section.MakeTemplates();
        SetUpMap(Section);
    }

    protected override void OnFrame()
    {
        FadeMap();
        if (UnitManager.Instance.GetForemostHero() is not { } foremost) return;
        var heroX = foremost.Position.X;
        if (heroX >= _endX)
        {
            if (!IsSectionBuilt) AddMoreGround(ChooseRoom());
            RemoveGroundBehind(UnitManager.Instance.LivingHeroes.Min(static hero => hero.Position.X) - KeptBehindHeroes);
            if (IsSectionBuilt && heroX >= _endX + RoomWidth / 2) BeginNextSection();
        }
        ShowProgress(heroX);
    }

    public ref int LevelOf(HorizontalLvlObjectType kind)
    {
        switch (kind)
        {
            case HorizontalLvlObjectType.Shop: return ref shopLevel;
            case HorizontalLvlObjectType.Security: return ref securityLevel;
            case HorizontalLvlObjectType.Trap: return ref trapLevel;
            case HorizontalLvlObjectType.Cafeteria: return ref cafeteriaLevel;
            case HorizontalLvlObjectType.Organ: return ref organLevel;
            default: return ref weaponLevel;
        }
    }

    public void SpawnWeapon(Vector3 spawnPosition)
    {
        var pickup = Instantiate(_weaponCollectablePrefab, spawnPosition.WithZ(0), Quaternion.Identity);
        if (pickup.TryGetComponent<Rigidbody>(out var body)) body.Velocity = Vector3.Up * PickupRiseSpeed;
    }

    public void SaveLevelUpgrades()
    {
        PlayerPrefs.SetInt("ShopLevel", shopLevel);
        PlayerPrefs.SetInt("SecurityLevel", securityLevel);
        PlayerPrefs.SetInt("trapLevel", trapLevel);
        PlayerPrefs.SetInt("cafeteriaLevel", cafeteriaLevel);
        PlayerPrefs.SetInt("organLevel", organLevel);
        PlayerPrefs.SetInt("weaponLevel", weaponLevel);
    }

    /// <summary>
    /// Starts the records of this run, with one room that stands for the whole level. Promotions are counted for each room, and the choice
    /// of cards depends on that count, so the run needs a room.
    /// </summary>
    private static void OpenRunRecords(FloorInfo room)
    {
        foreach (var player in PlayerManager.AllPlayers) player.Stats.RunStats.SetRunRooms([room]);
    }

    private FloorInfo ChooseRoom() => Section.RoomAt(_currentRoomNumber);

    private void AddMoreGround(FloorInfo room)
    {
        if (_xRoomPosition == 0) OpenRunRecords(room);
        var template = room.floorHolderPrefabOptions[0].floorHolders.ChooseRandom();
        var workers = room.workingEnemyPrefabOptions is [var first, ..] ? first.workingEnemyPrefabs : [];
        _xRoomPosition++;
        var floor = Instantiate(template, new(RoomWidth * _xRoomPosition, _groundYPos, 0), Transform.Rotation);
        floor.SetFloorInfo(room);
        floor.SpawnWorkers(Random.Range(0, workers.Length), workers, extraHealth: (_xRoomPosition - 1) / RoomsPerExtraHealth);
        _floors.Add(floor);
        if (PathFindingRescan.HasInstance) PathFindingRescan.Instance.RescanOnX();
        _endX = RoomWidth * _xRoomPosition - RoomWidth / 2;
        _currentRoomNumber++;
    }

    private void RemoveGroundBehind(float limitX)
    {
        while (_floors is [var oldest, ..] && oldest.Transform.Position.X < limitX)
        {
            Destroy(oldest.GameObject);
            _floors.RemoveAt(0);
        }
    }

    private void BeginNextSection()
    {
        _pastFloors += RoomWidth * (Section.numberOfRooms + 1);
        _currentLevelSection++;
        _currentRoomNumber = 0;
        SetUpMap(Section);
    }
}
