namespace CornerOffice.Playtest;

/// <summary>
/// Goes through the warehouse from left to right. In order of importance: staff who are near, presents and promotions, the rest of the
/// staff, and each shop once.
/// </summary>
internal sealed class WarehouseMind(Seat seat) : IMind
{
    public const string Mode = "warehouse";

    private const float ThreatDistance = 4;
    private const float SightRange = 10;
    private const float SpotRange = 0.45f;
    private const float TorsoHeight = 0.9f;

    /// <summary>A shop is ignored once it is this many units behind the hero.</summary>
    private const float PassedDistance = 3;

    private readonly Walker _walker = new(seat);
    private readonly Fighter _fighter = seat.Options.Temper == Temper.Careful ? new CarefulFighter(seat) : new Fighter(seat);

    /// <summary>
    /// The id of the last shop that was visited. It is static, because a mind lasts only until the next menu, and the next mind must not go
    /// back to the same shop. A reference to the shop would keep its scene in memory.
    /// </summary>
    [PerRun] public static int? LastVisited { get; set; }

    /// <summary>Returns what can be seen: what is on the screen, and a little more.</summary>
    public static Sight Look(Sight sight, Sight before)
    {
        if (UnitManager.Instance.GetLeadingHero() is not { } hero) return sight;
        var staff = UnitManager.Instance.GetAllOtherUnitsOnFloor(0, searchingUnit: null, includeDead: false)
            .Where(unit => unit.Faction == FactionType.Enemy && IsInSight(unit.Position));
        sight = sight with
        {
            Staff = [.. staff.Select(Figure.Of)],
            Hazards = Hazard.Look(before.Hazards),
            IsSpecialReady = SpecialAbilities.HasInstance && SpecialAbilities.Instance is { canUse: true, specialAbilityAmount: >= 1 },
        };
        if (Time.Frame % Eyes.FramesBetweenSearches != 0) return sight with { Presents = before.Presents, OpenDoor = before.OpenDoor };
        return sight with
        {
            Presents = [.. Scenes.FindAll<BonusPresent>().Where(present => IsInSight(present.Transform.Position))],
            OpenDoor = Scenes.FindAll<PromotionDoor>().FirstOrDefault(door => door.IsOpen && IsInSight(door.Transform.Position))
                ?.Transform.Position,
        };

        bool IsInSight(Vector3 place) => MathF.Abs(place.X - hero.Position.X) < SightRange;
    }

    public void Act(Sight sight)
    {
        if (!HorizontalLevelGenerator.HasInstance || seat.LivingHero is not { IsInAnElevator: false, SittingOnChair: null } hero) return;
        List<Figure> foes = [.. sight.Staff];
        if (_fighter.TryEvade(hero, foes, sight.Hazards)) return;

        var foe = foes.MinBy(figure => Walker.WayTo(hero, figure.Position));
        var isThreatened = foe is not null && Walker.WayTo(hero, foe.Position) < ThreatDistance;
        if (!isThreatened && FindErrand(sight, hero) is { } errand) _walker.GoTo(hero, errand.WithY(TorsoHeight), within: 0.3f);
        else if (foe is not null) Hunt(hero, foe, sight.IsSpecialReady);
        else if (FindSpot(hero) is { } spot) Use(hero, spot);
        else _walker.GoTo(hero, hero.Position.WithY(TorsoHeight).PlusX(SightRange), within: 1);
    }

    private static Vector3? FindErrand(Sight sight, CharacterMovement hero)
    {
        var presents = sight.PresentsFor(hero).ToList();
        return presents.Count > 0 ? presents.MinBy(present => Walker.WayTo(hero, present)) : sight.OpenDoor;
    }

    /// <summary>
    /// Returns the shop to visit; null if there is none. All testers choose by the leading hero's position, because a shop needs all
    /// heroes.
    /// </summary>
    private static ShopItemTrigger? FindSpot(CharacterMovement hero)
    {
        var x = (UnitManager.Instance.GetLeadingHero() ?? hero.Unit).Position.X;
        return HorizontalLevelGenerator.Instance.Floors.SelectMany(static room => room.GetComponentsInChildren<ShopItemTrigger>())
            .Where(spot => spot.Transform.Position.X - x is > -PassedDistance and < SightRange)
            .Where(static spot => spot.GetComponentInParent<ShopManager>()?.InstanceId != LastVisited)
            .MinBy(static spot => spot.Transform.Position.X);
    }

    private void Use(CharacterMovement hero, ShopItemTrigger spot)
    {
        if (_walker.GoTo(hero, spot.Transform.Position, SpotRange)) seat.Controller.Tap(EControl.Use);
    }

    private void Hunt(CharacterMovement hero, Figure foe, bool isSpecialReady)
    {
        if (_fighter.TryAttackFromAfar(hero, foe, isSpecialReady) || _fighter.TryAttack(hero, foe)) return;
        _walker.GoTo(hero, foe.Position.WithX(foe.ExpectedX), within: 1);
    }
}
