namespace CornerOffice.Playtest;

/// <summary>An opponent in a room that is seen from above.</summary>
/// <param name="Position">Where on the floor the opponent will be after a player's reaction time.</param>
/// <param name="Reach">The reach of the blow that the opponent has begun, in units; 0 if there is none.</param>
/// <param name="Charge">The direction in which the opponent charges, or is about to; null if there is no charge.</param>
internal sealed record Opponent(Vector3 Position, float Health, float Reach, Vector3? Charge)
{
    private const float StaffReach = 2.1f, BossReach = 3.6f;

    public static Opponent Of(Unit unit)
    {
        var body = unit.Movement;
        var state = body.CurrentMovementState;
        // These two attacks have no damage data: one creates an object that does the damage, and the other grabs.
        var isStriking = state is { damageData: not null } or { fullBodyAnimationState: "ParkThat" or "StayInTouch" };
        var isOver = body.CurrentMovementStateTimer > 1;
        var reach = unit.IsBoss ? BossReach : StaffReach;
        return new((unit.Position + body.Torso.Velocity * Figure.ReactionSeconds).WithY(0), unit.Health.CurrentHealth,
            isStriking && !isOver ? reach : 0, state is RelayMovementState or ChargingMovementState ? body.XZFacingDirection : null);
    }
}

/// <summary>All that can be seen at one moment in a room that is seen from above. All positions are on the floor.</summary>
internal sealed record RoomSight
{
    private const int FramesBetweenSearches = 5;
    private const float HighestVisible = 20;
    private const float SlowestShot = 3;

    public Opponent[] Opponents { get; private init; } = [];

    /// <summary>The paths of shots, and of the lasers of turrets that have locked on.</summary>
    public Ray[] LinesOfFire { get; private init; } = [];

    /// <summary>The places on which something will fall.</summary>
    public Vector3[] Marks { get; private init; } = [];
    public Vector3[] Pickups { get; private init; } = [];
    public Vector3[] OpenExits { get; private init; } = [];

    /// <summary>
    /// Returns what can be seen. The scene is searched only every few frames. In between, the result is <paramref name="before"/>.
    /// </summary>
    public static RoomSight Look(RoomSight before) => Time.Frame % FramesBetweenSearches != 0 ? before : new()
    {
        Opponents =
        [
            .. UnitManager.Instance.GetAllEnemies(includeDead: false)
                .Where(static unit => unit is { Faction: FactionType.Enemy, Position.Y: < HighestVisible }).Select(Opponent.Of),
        ],
        LinesOfFire = [.. Shots, .. Lasers],
        Marks = [.. Scenes.FindAll<Explosion>().Where(static blast => blast.Name == "Impact").Select(PlaceOf)],
        Pickups =
        [
            .. Scenes.FindAll<BonusPresent>().Where(IsOfUse).Concat<Component>(Scenes.FindAll<HospitalMeal>())
                .Select(PlaceOf).Where(IsInRoom),
        ],
        OpenExits = [.. Scenes.FindAll<ExitDoorTrigger>().Where(static exit => exit.IsOpenAsExit).Select(PlaceOf)],
    };

    private static IEnumerable<Ray> Shots => Scenes.FindAll<ProjectileDamageDealer>()
        .Where(static shot => shot.Faction != FactionType.Hero).Select(static shot => shot.GetComponent<Rigidbody>())
        .Where(static body => body is { Velocity.Magnitude: > SlowestShot })
        .Select(static body => new Ray(PlaceOf(body!), body!.Velocity.WithY(0).Normalized));

    private static IEnumerable<Ray> Lasers => Scenes.FindAll<TrapCamera>().Where(static turret => turret.IsInBurst)
        .Select(static turret => new Ray(PlaceOf(turret), turret.Transform.GetChild(0).Forward.WithY(0).Normalized));

    private static bool IsOfUse(BonusPresent present) =>
        PlayerManager.GetAllAlivePlayers().Any(player => present.IsOfUseTo(player.VontelHero!.Movement));

    /// <summary>Returns whether a place is inside the room. Things in a passage or beyond the walls cannot be reached.</summary>
    private static bool IsInRoom(Vector3 place) => MathF.Abs(place.X) < 11.5f && MathF.Abs(place.Z) < 7.2f;

    private static Vector3 PlaceOf(Component thing) => thing.Transform.Position.WithY(0);
}
