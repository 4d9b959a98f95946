namespace CornerOffice.Tests;

/// <summary>Everything that a player sees on a card, with its icon.</summary>
internal static class IconCards
{
    public static IEnumerable<(string name, Sprite? icon)> Moves => Assets.All<CharacterMovementState>()
        .Where(static move => move.nameKey.Length > 0).Select(static move => (move.Name, move.icon)).OrderBy(static card => card.Name);

    /// <summary>Careers that a scene imposes are on no card, and share a plain figure.</summary>
    public static IEnumerable<(string name, Sprite? icon)> Others =>
    [
        .. Assets.All<PassiveData>().Select(static passive => (passive.Name, passive.passiveIcon)),
        .. Assets.All<ActivePassiveData>().Select(static ability => (ability.Name, ability.icon)),
        .. Assets.All<OfficeArchitype>().Where(static career => career.icon?.Name != "Person")
            .Select(static career => (career.Name, career.icon)),
    ];
}
