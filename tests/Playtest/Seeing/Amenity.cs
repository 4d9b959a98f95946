namespace CornerOffice.Playtest;

internal enum AmenityKind
{
    Drink,
    Toilet,

    /// <summary>An exercise machine, a box of lost property or a trunk.</summary>
    Gift,
}

/// <summary>A spot where a hero gets something good for pressing Use.</summary>
internal sealed record Amenity(AmenityKind Kind, Vector3 Position)
{
    private const float HighestReach = 2.5f;

    /// <summary>Returns the amenities on the lowest storey of a floor that are not used up.</summary>
    public static IEnumerable<Amenity> On(FloorHolder floor) => floor.GetComponentsInChildren<Behaviour>().SelectMany(OfferedBy)
        .Where(amenity => amenity.Position.Y < floor.Bottom + HighestReach);

    private static IEnumerable<Amenity> OfferedBy(Behaviour thing) => thing switch
    {
        WaterCooler cooler when cooler.CanUse() => [At(AmenityKind.Drink, cooler)],
        ToiletTrigger toilet => [At(AmenityKind.Toilet, toilet)],
        BonusChest chest when chest.GetComponentInChildren<PlayerMovementTrigger>() is { } spot => [At(AmenityKind.Gift, spot)],
        GymPassivesChoice gym => StillOpen(gym.options),
        StoragePassivesChoice boxes => StillOpen(boxes.options),
        _ => [],
    };

    /// <summary>Returns the options that can still be chosen. Each player gets only one.</summary>
    private static IEnumerable<Amenity> StillOpen(IEnumerable<PassiveOption> options) =>
        options.Count(static option => option.alreadyChosen) >= PlayerManager.PlayerCount
            ? []
            : options.Where(static option => !option.alreadyChosen).Select(static option => At(AmenityKind.Gift, option.trigger));

    private static Amenity At(AmenityKind kind, Component thing) => new(kind, thing.Transform.Position);
}
