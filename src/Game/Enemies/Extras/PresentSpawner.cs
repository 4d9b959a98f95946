namespace CornerOffice.Enemies;

/// <summary>
/// Decides when a present appears, which one, and where. If possible, it appears far from the heroes, so that they have to fight their
/// way to it.
/// </summary>
public sealed class PresentSpawner : SingletonBehaviour<PresentSpawner>
{
    private const float SecondsAfterDoor = 1.5f;
    private const float SecondsBetweenTwins = 1;
    private const float PresentScale = 0.75f;
    private const float MaxTiltDegrees = 30;
    private const float HighestAboveCamera = 6.5f;
    private const float CeilingClearance = 0.25f;

    [Authored, Template] private BonusPresent _promotionPresentPrefab = null!;
    [Authored, Template] private BonusPresent _healthPresentPrefab = null!;
    [Authored, Template] private BonusPresent _ammoPresentPrefab = null!;
    [Authored, Template] private BonusPresent _xpPresentPrefab = null!;

    /// <summary>A present that calls a wave of enemies.</summary>
    [Authored, Template] private BonusPresent _trapPresentPrefab = null!;

    [Authored, Template] private BonusPresent[] _possibleHospitalFoodSpawns = [];

    private readonly List<BonusPresentSpawnPoint> _presentSpawnPoints = [];
    private BonusPresentSpawnPoint? _lastSpawnPoint;
    private BonusPresent? _lastPresentPrefab;
    private int _lastPromotionToSpawnPresentOn;

    /// <summary>Whether a second present for the same promotion is still to come. The passive <c>scrounger</c> brings it.</summary>
    private bool _awaitsTwin;
    private float _spawnDelay = 0.5f;

    private static Vector3 HeroCenter => UnitManager.Instance.GetHeroCenter();
    private static bool IsAmmoMissing => MoveManager.HasInstance && MoveManager.Instance.HasMissingAmmo();

    /// <summary>The spawn points that still exist. They are destroyed together with their floors.</summary>
    private IEnumerable<BonusPresentSpawnPoint> StandingSpawnPoints => _presentSpawnPoints.Where(static point => point != null);

    protected override void OnFrame()
    {
        if (_spawnDelay > 0) _spawnDelay -= Time.Delta;
        else ConsiderPresentForPromotion(PlayerManager.Main?.Stats.RunStats.PromotionDoorLevel ?? 0);
    }

    public void RegisterPresentSpawnPoint(BonusPresentSpawnPoint spawnPoint) => _presentSpawnPoints.Add(spawnPoint);

    /// <summary>
    /// Creates a present on a floor. If no floor is given, it appears on one that the heroes can reach before their next elevator.
    /// </summary>
    public void SpawnPresent(FloorHolder? floor, bool forceHealth)
    {
        var spawnPoint = floor == null ? FindSpawnPointNearHeroes() : FindSpawnPointOn(floor);
        if (spawnPoint == null) return;
        if (floor == null) floor = spawnPoint.FloorHolder;
        _lastSpawnPoint = spawnPoint;
        _lastPresentPrefab = forceHealth ? _healthPresentPrefab : ChoosePresent(floor);
        if (_lastPresentPrefab == null) Log.Info("No present ?");
        else Place(_lastPresentPrefab, spawnPoint, floor);
    }

    /// <summary>
    /// Creates health on every fourth floor if any hero is hurt. Otherwise creates ammunition if any hero needs it, except on the first
    /// floor.
    /// </summary>
    public void SpawnPresentAtEndOfFloor(BonusPresentSpawnPoint? spawnPoint, int currentFloor)
    {
        _lastSpawnPoint = spawnPoint;
        if (spawnPoint == null) return;
        if (currentFloor % 4 == 3 && UnitManager.Instance.IsHeroHurt()) Place(_healthPresentPrefab, spawnPoint, spawnPoint.FloorHolder);
        else if (currentFloor > 0 && IsAmmoMissing) Place(_ammoPresentPrefab, spawnPoint, spawnPoint.FloorHolder);
        else Log.Info("Does not need ammo or health ?");
    }

    public void SpawnPromotionPresentForCustomGame(BonusPresentSpawnPoint? spawnPoint)
    {
        _lastSpawnPoint = spawnPoint;
        _lastPresentPrefab = _promotionPresentPrefab;
        if (spawnPoint == null) Log.Info("No promotion present ?");
        else Place(_promotionPresentPrefab, spawnPoint, spawnPoint.FloorHolder);
    }

    public void SpawnPromotionAt(FloorHolder? floor, Vector3 position) => Place(_promotionPresentPrefab, position, tilt: 0, floor);

    public void SpawnHospitalMeal(Vector3 atPosition, bool forceActivate)
    {
        if (_possibleHospitalFoodSpawns.Length == 0) return;
        var food = Instantiate(RandomUtils.Choose(_possibleHospitalFoodSpawns), atPosition, Quaternion.Identity);
        food.GetComponent<HospitalMeal>()?.UpdateHospitalMeals(forceActivate);
    }

    /// <summary>
    /// Returns a present that the heroes need, or a promotion, but not the same present as last time. If none is left, returns
    /// experience, a promotion or a trap, or health if the floor allows no promotions. In a game that gives promotions by floor,
    /// promotions are left out, so the result may be null.
    /// </summary>
    public BonusPresent? ChoosePresent(FloorHolder? floor)
    {
        var allowsPromotion = floor == null || floor.CanSpawnPromotionPresents;
        var offers = ListWhatIsNeeded(allowsPromotion);
        offers.RemoveAll(offer => offer.present == _lastPresentPrefab);
        if (offers.Count == 0)
        {
            if (!allowsPromotion) return _healthPresentPrefab;
            offers = ListTheRest(floor);
        }
        if (CustomGameManager.PromotesByFloor) offers.RemoveAll(offer => offer.present == _promotionPresentPrefab);
        if (offers.Count == 0) return null;
        return RandomUtils.Choose(offers.ConvertAll(static offer => offer.present), offers.ConvertAll(static offer => offer.weight));
    }

    private List<(BonusPresent present, float weight)> ListWhatIsNeeded(bool allowsPromotion)
    {
        var offers = new List<(BonusPresent present, float weight)>();
        if (allowsPromotion) offers.Add((_promotionPresentPrefab, 0.25f));
        if (UnitManager.Instance.IsHeroSeriouslyHurt()) offers.Add((_healthPresentPrefab, 0.5f));
        else if (UnitManager.Instance.IsHeroHurt()) offers.Add((_healthPresentPrefab, 0.25f));
        if (IsAmmoMissing) offers.Add((_ammoPresentPrefab, 1));
        return offers;
    }

    /// <summary>
    /// Returns the presents for heroes who need nothing. The trap calls a wave, so the floor must have an elevator for it.
    /// </summary>
    private List<(BonusPresent present, float weight)> ListTheRest(FloorHolder? floor)
    {
        var offers = new List<(BonusPresent present, float weight)>();
        if (floor != null && floor.HighestElevator != null) offers.Add((_trapPresentPrefab, 1.5f));
        offers.Add((_xpPresentPrefab, 0.75f));
        offers.Add((_promotionPresentPrefab, 0.25f));
        return offers;
    }

    private static bool BringsPresent(int promotionLevel) => promotionLevel % 2 == 1 || (promotionLevel > 8 && promotionLevel % 3 == 1);

    private void ConsiderPresentForPromotion(int level)
    {
        if (level <= _lastPromotionToSpawnPresentOn || !BringsPresent(level) || !ExperienceUI.HasInstance) return;
        if (Time.Now - ExperienceUI.Instance.LastPromotionDoorOpenedTime <= SecondsAfterDoor) return;
        _awaitsTwin = !_awaitsTwin && PassiveManager.Current.IsAScrounger();
        if (_awaitsTwin) _spawnDelay = SecondsBetweenTwins;
        else _lastPromotionToSpawnPresentOn = level;
        SpawnPresent(floor: null, forceHealth: false);
    }

    private BonusPresentSpawnPoint? FindSpawnPointNearHeroes()
    {
        var tower = LevelGenerator.HasInstance ? LevelGenerator.Instance : null;
        if (tower is { Enabled: false }) return null;
        var storey = FloorHolder.StoreyAt(HeroCenter.Y);
        var top = tower?.GetHighestFloorBeforeElevator(storey);
        var ceiling = top == null ? float.MaxValue : top.Bottom + top.height - CeilingClearance;
        var sightLimit = Camera.Main!.Transform.Position.Y + HighestAboveCamera;
        var furthest = FurthestFree(StandingSpawnPoints, y => y <= ceiling && y < sightLimit && FloorHolder.StoreyAt(y) >= storey);
        if (furthest != null) return furthest;
        Log.Info("No spawn point");
        return NearestSpawnPoint();
    }

    private BonusPresentSpawnPoint? FindSpawnPointOn(FloorHolder floor) =>
        FurthestFree(floor.GetComponentsInChildren<BonusPresentSpawnPoint>(), y => y > floor.Bottom - 1 && y < floor.Bottom + floor.height)
        ?? NearestSpawnPoint();

    private BonusPresentSpawnPoint? FurthestFree(IEnumerable<BonusPresentSpawnPoint> spawnPoints, Func<float, bool> isGoodHeight) =>
        spawnPoints.Where(point => point != _lastSpawnPoint && isGoodHeight(point.Transform.Position.Y)).MaxBy(DistanceFromHeroes);

    /// <summary>
    /// Returns the spawn point nearest to the heroes. One on their own storey comes first, even if one on the storey below is nearer,
    /// because the heroes have already passed that one.
    /// </summary>
    private BonusPresentSpawnPoint? NearestSpawnPoint() =>
        StandingSpawnPoints.OrderBy(StoreysFromHeroes).ThenBy(DistanceFromHeroes).FirstOrDefault();

    private static float DistanceFromHeroes(BonusPresentSpawnPoint point) => (point.Transform.Position - HeroCenter).WithZ(0).Magnitude;

    private static int StoreysFromHeroes(BonusPresentSpawnPoint point) =>
        Math.Abs(FloorHolder.StoreyAt(point.Transform.Position.Y) - FloorHolder.StoreyAt(HeroCenter.Y));

    private static void Place(BonusPresent template, BonusPresentSpawnPoint spawnPoint, FloorHolder? floor) =>
        Place(template, spawnPoint.Transform.Position.WithZ(0), Random.Range(-MaxTiltDegrees, MaxTiltDegrees), floor);

    private static void Place(BonusPresent template, Vector3 position, float tilt, FloorHolder? floor)
    {
        var present = Instantiate(template, position, Quaternion.Euler(0, 0, tilt));
        present.SetFloor(floor);
        present.Transform.LocalScale = Vector3.One * PresentScale;
    }
}
