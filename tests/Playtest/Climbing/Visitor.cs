namespace CornerOffice.Playtest;

/// <summary>
/// Makes the hero use a floor's amenities between fights. On each storey, it spends at most <c>PatienceSeconds</c> on each kind of
/// amenity.
/// </summary>
internal sealed class Visitor(Seat seat, Walker walker)
{
    private const float UseRange = 0.5f;
    private const float PatienceSeconds = 20;
    private const float MinMissingHealth = 2;
    private const float TorsoHeight = 0.9f;

    private readonly Dictionary<(int storey, AmenityKind kind), float> _secondsSpent = [];

    /// <summary>Goes to an amenity and uses it. Returns false if the hero wants none.</summary>
    public bool TryVisit(CharacterMovement hero, IEnumerable<Amenity> amenities)
    {
        var amenity = amenities.Where(one => IsWanted(hero, one)).MinBy(one => Walker.WayTo(hero, one.Position));
        if (amenity is null) return false;
        _secondsSpent[KeyOf(amenity)] = _secondsSpent.GetValueOrDefault(KeyOf(amenity)) + Time.Delta;
        var isThere = walker.GoTo(hero, amenity.Position + Vector3.Up * (TorsoHeight / 2), UseRange);
        if (isThere && hero.CurrentMovementState is not { takeFullControl: true } && hero.CurrentAdditiveMovementState is null)
            seat.Controller.Tap(EControl.Use);
        return true;
    }

    private static (int, AmenityKind) KeyOf(Amenity amenity) => (FloorHolder.StoreyAt(amenity.Position.Y + TorsoHeight), amenity.Kind);

    private bool IsWanted(CharacterMovement hero, Amenity amenity)
    {
        if (_secondsSpent.GetValueOrDefault(KeyOf(amenity)) > PatienceSeconds) return false;
        if (amenity.Kind == AmenityKind.Gift) return true;
        var isHurt = hero.Health.MaxHealth - hero.Health.CurrentHealth >= MinMissingHealth;
        return isHurt && (amenity.Kind == AmenityKind.Drink || hero.CanPee);
    }
}
