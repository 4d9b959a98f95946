namespace CornerOffice.Playtest;

/// <summary>Finds what must never happen in a run.</summary>
internal sealed class Watchdog(Stage stage, Diary diary)
{
    /// <summary>
    /// The longest time on a floor, in seconds. It ends fights against bosses who call staff without end: beating those staff counts as
    /// progress, so <see cref="MaxSecondsWithoutProgress"/> is never reached.
    /// </summary>
    private const float MaxSecondsOnFloor = 420;

    private const int FramesBetweenInspections = 30;

    // A unit beyond these limits has escaped. They are somewhat outside the walls, the ground and the roof, since the game needs a moment
    // to bring back or kill units that leave the building.
    private const float TowerHalfWidth = 20;
    private const float TowerHalfDepth = 6;
    private const float MarginBelow = 4;
    private const float MarginAbove = 20;
    private const float OtherLevelsRadius = 200;

    /// <summary>Distance below the ground, in units, at which every object should have been removed.</summary>
    private const float DeepestFall = 400;

    /// <summary>
    /// Seconds that most staff may be outside. Some are created there, a moment before the state that brings them in begins.
    /// </summary>
    private const float SecondsOfGrace = 0.4f;

    /// <summary>Seconds that the boss of the last floor may be outside, until the helicopter has brought him back.</summary>
    private const float SecondsUntilFlownBack = 10;

    /// <summary>Seconds that staff in <see cref="_floatedIn"/> may be outside, until their fall is over.</summary>
    private const float SecondsUntilFallen = 5;

    /// <summary>
    /// Staff who floated in from behind the building. One who is blocked on the way gives up and falls, so they may stay outside for
    /// longer than most others.
    /// </summary>
    private readonly HashSet<Unit> _floatedIn = [];

    private Dictionary<Unit, float> _outsideSince = [];

    public float MaxSecondsWithoutProgress { get; init; } = 90;

    public string? FindFailure()
    {
        if (stage.Errors is [var error, ..]) return $"An error was logged: {error}";
        if (Application.IsQuitting) return "The game has quit";
        if (Time.RealNow - diary.ProgressTime > MaxSecondsWithoutProgress) return $"No progress for {MaxSecondsWithoutProgress} s";
        if (diary.SecondsOnFloor > MaxSecondsOnFloor) return $"Still on this floor after {MaxSecondsOnFloor} s";
        return Time.Frame % FramesBetweenInspections == 0 ? FindLostThing() ?? FindEscape() : null;
    }

    private static string? FindLostThing()
    {
        if (!float.IsFinite(Time.Scale)) return "The speed of time is no number";
        if (Scenes.FindAll<Transform>().FirstOrDefault(static thing => !IsFinite(thing.LocalPosition + thing.LocalScale)) is { } lost)
            return $"The place or size of {MenuHands.PathOf(lost)} is no number";
        if (Scenes.FindAll<Rigidbody>().FirstOrDefault(static body => !IsFinite(body.Velocity)) is { } body)
            return $"The speed of {MenuHands.PathOf(body)} is no number";
        if (Scenes.FindAll<Rigidbody>().FirstOrDefault(static body => body.Transform.Position.Y < -DeepestFall) is { } fallen)
            return $"{MenuHands.PathOf(fallen)} falls for ever";
        return Scenes.FindAll<Health>().FirstOrDefault(static health => !float.IsFinite(health.CurrentHealth)) is { } health
            ? $"The health of {health.Name} is no number"
            : null;
    }

    private string? FindEscape()
    {
        if (!LevelManager.LevelIsLoaded) return null;
        _floatedIn.RemoveWhere(static unit => unit == null);
        _floatedIn.UnionWith(Scenes.FindAll<Unit>().Where(static unit => unit.HasBody && IsFloatingIn(unit)));
        _outsideSince = Scenes.FindAll<Unit>()
            .Where(static unit => unit.Health.IsAlive && !IsInWorld(unit.Position) && !IsFloatingIn(unit) && !IsParked(unit))
            .ToDictionary(static unit => unit, unit => _outsideSince.GetValueOrDefault(unit, Time.Now));
        var escaped = _outsideSince.Keys.FirstOrDefault(unit => Time.Now - _outsideSince[unit] >= SecondsAllowedOutside(unit));
        return escaped == null ? null : $"{escaped.Name} lives outside the world, at {escaped.Position}";
    }

    private float SecondsAllowedOutside(Unit unit)
    {
        if (unit.Faction == FactionType.Hero) return 0;
        if (_floatedIn.Contains(unit)) return SecondsUntilFallen;
        return unit.GetComponent<TeleportBossToHelicopter>() != null ? SecondsUntilFlownBack : SecondsOfGrace;
    }

    /// <summary>Returns whether a unit is floating in from behind the building.</summary>
    private static bool IsFloatingIn(Unit unit) => unit.Movement.CurrentMovementState is HumanProjectileMovementState;

    /// <summary>
    /// Returns whether a unit is held outside the room on purpose: a hero between two rooms of the facility, or the facility's boss while
    /// <c>RoroduzadCallInWhiteZone</c> keeps him away.
    /// </summary>
    private static bool IsParked(Unit unit) => LevelGeneratorXZ.HasInstance && unit.Movement.Torso.IsKinematic;

    private static bool IsInWorld(Vector3 place)
    {
        if (HorizontalLevelGenerator.HasInstance) return place.Y > -MarginBelow && MathF.Abs(place.Z) < TowerHalfDepth;
        if (!LevelGenerator.HasInstance) return place.Y > -MarginBelow && place.Magnitude < OtherLevelsRadius;
        var standing = LevelGenerator.Instance.Floors.Where(static floor => floor != null && floor.GameObject.ActiveSelf).ToList();
        if (standing.Count == 0) return true;
        return MathF.Abs(place.X) < TowerHalfWidth && MathF.Abs(place.Z) < TowerHalfDepth
            && place.Y > standing[0].Bottom - MarginBelow && place.Y < standing[^1].Bottom + MarginAbove;
    }

    private static bool IsFinite(Vector3 vector) => float.IsFinite(vector.X + vector.Y + vector.Z);
}
