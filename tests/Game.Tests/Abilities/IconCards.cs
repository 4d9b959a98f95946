namespace CornerOffice.Tests;

/// <summary>Everything that players see on cards, with its icon.</summary>
internal static class IconCards
{
    public static IEnumerable<(string name, Sprite? icon)> Moves => Assets.All<CharacterMovementState>()
        .Where(static move => move.nameKey.Length > 0).Select(static move => (move.Name, move.icon)).OrderBy(static card => card.Name);

    /// <summary>
    /// The passives, abilities and careers. Careers that a scene forces on players are left out: they are on no card, and share one icon.
    /// </summary>
    public static IEnumerable<(string name, Sprite? icon)> Others =>
    [
        .. Assets.All<PassiveData>().Select(static passive => (passive.Name, passive.passiveIcon)),
        .. Assets.All<ActivePassiveData>().Select(static ability => (ability.Name, ability.icon)),
        .. Assets.All<OfficeArchitype>().Where(static career => career.icon?.Name != "Person")
            .Select(static career => (career.Name, career.icon)),
    ];
}
