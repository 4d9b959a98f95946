namespace CornerOffice.Playtest;

/// <summary>What could be seen at one moment.</summary>
internal sealed record Sight(float Time, ScreenKind Screen)
{
    /// <summary>By player index.</summary>
    public Selectable?[] Cursors { get; init; } = new Selectable?[Seat.MostPlayers];

    /// <summary>What could be chosen; empty while nobody has a cursor.</summary>
    public Selectable[] Controls { get; init; } = [];

    /// <summary>Everybody who lives and is not on the heroes' side, on the floors that the heroes are on.</summary>
    public Figure[] Staff { get; init; } = [];

    public RoomSight Room { get; init; } = new();
    public Hazard[] Hazards { get; init; } = [];

    /// <summary>The living heroes, while they have to fight each other.</summary>
    public Dictionary<Player, Figure> Rivals { get; init; } = [];

    public BonusPresent[] Presents { get; init; } = [];

    /// <summary>Nobody looks for them in a fight.</summary>
    public Amenity[] Amenities { get; init; } = [];

    public bool IsSpecialReady { get; init; }

    /// <summary>The threshold of the promotion door that stands open.</summary>
    public Vector3? OpenDoor { get; init; }

    /// <summary>The elevator that stands open for the heroes.</summary>
    public Elevator? OpenElevator { get; init; }

    /// <summary>Where the presents are that this hero can use, as far as they are still there.</summary>
    public IEnumerable<Vector3> PresentsFor(CharacterMovement hero) =>
        Presents.Where(present => present != null && present.IsOfUseTo(hero)).Select(static present => present.Transform.Position);
}
