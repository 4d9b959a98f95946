namespace CornerOffice.Playtest;

/// <summary>All that can be seen at one moment.</summary>
internal sealed record Sight(float Time, ScreenKind Screen)
{
    /// <summary>The control under each player's cursor, by player index; null if the player has no cursor.</summary>
    public Selectable?[] Cursors { get; init; } = new Selectable?[Seat.MaxPlayers];

    /// <summary>The controls that can be chosen. Empty while nobody has a cursor.</summary>
    public Selectable[] Controls { get; init; } = [];

    /// <summary>
    /// The living units in sight that are not on the heroes' side. In a tower, these are all such units on the heroes' floors. In rooms
    /// that are seen from above, the list is empty, and <see cref="RoomSight.Opponents"/> has them.
    /// </summary>
    public Figure[] Staff { get; init; } = [];

    public RoomSight Room { get; init; } = new();
    public Hazard[] Hazards { get; init; } = [];

    /// <summary>The living heroes while they have to fight each other; otherwise empty.</summary>
    public Dictionary<Player, Figure> Rivals { get; init; } = [];

    public BonusPresent[] Presents { get; init; } = [];

    /// <summary>The amenities on the heroes' floors. Empty during a fight, when nobody looks for them.</summary>
    public Amenity[] Amenities { get; init; } = [];

    public bool IsSpecialReady { get; init; }

    /// <summary>The position of the open promotion door; null if there is none.</summary>
    public Vector3? OpenDoor { get; init; }

    /// <summary>The elevator that is open for the heroes; null if there is none.</summary>
    public Elevator? OpenElevator { get; init; }

    /// <summary>Returns the positions of the presents that this hero can use and that still exist.</summary>
    public IEnumerable<Vector3> PresentsFor(CharacterMovement hero) =>
        Presents.Where(present => present != null && present.IsOfUseTo(hero)).Select(static present => present.Transform.Position);
}
