namespace CornerOffice.Abilities;

/// <summary>
/// Chooses the next promotion door. If possible, the door is on the screen, a few storeys above the heroes, and not one of the last two.
/// </summary>
public sealed class PromotionDoorChooser
{
    private const int Tries = 40;
    private const int MaxStoreysAboveView = 10;

    /// <summary>The height of a hero's middle above the foot of the door.</summary>
    private const float HeroHeight = 0.7f;

    private readonly List<PromotionDoor> _doors = [];
    private PromotionDoor? _lastPromotionDoor;
    private PromotionDoor? _previousToLastPromotionDoor;

    public void Register(PromotionDoor door) => _doors.AddIfNotContained(door);

    /// <summary>Returns the next door, or null if there is none. In the warehouse, only doors ahead of the heroes count.</summary>
    public PromotionDoor? Choose(Vector3 playerPos)
    {
        var standing = _doors.FindAll(static door => door != null && door.GameObject.ActiveInHierarchy);
        if (HorizontalLevelGenerator.HasInstance) return FindNextAhead(standing, playerPos.X);
        var candidates = FindCandidates(standing);
        if (candidates.Count == 0) return standing.FirstOrDefault();

        for (var triesLeft = Tries; triesLeft > 0; triesLeft--)
        {
            var door = candidates.ChooseRandom();
            if (IsRejected(door, playerPos, triesLeft)) continue;
            _previousToLastPromotionDoor = _lastPromotionDoor;
            return _lastPromotionDoor = door;
        }
        return candidates[0];
    }

    private static PromotionDoor? FindNextAhead(List<PromotionDoor> doors, float x) =>
        doors.Where(door => door.GetPosition().X > x).MinBy(static door => door.GetPosition().X);

    private static List<PromotionDoor> FindCandidates(List<PromotionDoor> doors)
    {
        var heroFloor = FindHeroesStorey();
        var holder = LevelGenerator.HasInstance ? LevelGenerator.Instance.GetHighestFloorBeforeElevator(heroFloor) : null;
        var top = CameraManager.HasInstance ? CameraManager.Instance.MaxY + 1 : float.PositiveInfinity;
        if (holder != null) top = MathF.Min(top, holder.Bottom + holder.height);

        var candidates = Between(doors, heroFloor, top);
        if (candidates.Count == 0 && holder != null) candidates = doors.FindAll(door => door.IsInFloor(holder));
        if (candidates.Count > 0) return candidates;

        var passes = 0;
        while (candidates.Count == 0 && passes < MaxStoreysAboveView)
            candidates = Between(doors, heroFloor, top + ++passes * FloorHolder.StoreyHeight);
        Log.Info($"possibleDoors {candidates.Count} morePossible left {MaxStoreysAboveView - passes}");
        return candidates;
    }

    /// <summary>
    /// Returns the storey at the middle of the heroes, but at least that of the last elevator and at most that of the next. Without these
    /// limits, a hero who has strayed could make the door unreachable.
    /// </summary>
    private static int FindHeroesStorey()
    {
        var storey = FloorHolder.StoreyAt(UnitManager.Instance.GetHeroCenter().Y);
        if (!LevelGenerator.HasInstance || UnitManager.Instance.GetLowestHero() is not { } hero) return storey;
        if (LevelGenerator.Instance.GetNextExitFloor(hero) is { } exit) storey = Math.Min(storey, exit.FloorNumber + exit.Storeys - 1);
        return Math.Max(storey, Elevator.HighestFloor);
    }

    private static List<PromotionDoor> Between(List<PromotionDoor> doors, int lowestStorey, float top) =>
        doors.FindAll(door => door.GetPosition().Y < top && FloorHolder.StoreyOfGroundAt(door.GetPosition().Y) >= lowestStorey);

    /// <summary>Returns whether a door isn't good enough. The fewer tries are left, the more doors are accepted.</summary>
    private bool IsRejected(PromotionDoor door, Vector3 playerPos, int triesLeft)
    {
        var dy = MathF.Abs(door.GetPosition().Y + HeroHeight - playerPos.Y);
        var dx = MathF.Abs(door.GetPosition().X - playerPos.X);
        return (triesLeft >= 6 && door == _lastPromotionDoor)
            || (triesLeft >= 10 && door == _previousToLastPromotionDoor)
            || (triesLeft >= 15 && dx <= 5 && dy <= 3)
            || (triesLeft >= 20 && dy <= 3)
            || (triesLeft >= 28 && dy <= 6)
            || (triesLeft >= 33 && dy >= 11);
    }
}
