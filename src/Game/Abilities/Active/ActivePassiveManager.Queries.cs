namespace CornerOffice.Abilities;

/// <content>Queries for the abilities of a player. They also work while the player's hero is dead.</content>
public sealed partial class ActivePassiveManager
{
    /// <summary>
    /// Returns whether a unit's explosions make people nearby vomit. They do if the unit's player has an ability for that. Despite its
    /// name, this method isn't asked about farts. If the unit has no player, the player who last hurt it counts, or else any player.
    /// </summary>
    public static bool AreFartsStinky(Unit unit)
    {
        var player = unit.ControllingPlayer ?? unit.Health.LastUnitToCauseDamage?.ControllingPlayer;
        return player != null ? ArePlayerFartsStinky(player) : PlayerManager.AllPlayers.Exists(ArePlayerFartsStinky);
    }

    public static bool MoveListContains(ActivePassiveData activePassive, Player? player) =>
        SlotsOf(player).Any(slot => slot.ActivePassive!.prefab == activePassive);

    /// <summary>Returns whether the player has the ability, or any upgrade of it.</summary>
    public static bool RecursiveCheckIfContainsUpgradedVersion(ActivePassiveData requiredActivePassive, Player? player) =>
        MoveListContains(requiredActivePassive, player)
        || requiredActivePassive.upgradedMoves.Any(upgrade => RecursiveCheckIfContainsUpgradedVersion(upgrade, player));

    public static bool HasRequriedActivePassive(ActivePassiveData[] requiredMoves, bool requireAllOptions, Player? player)
    {
        var met = requiredMoves.Count(required => RecursiveCheckIfContainsUpgradedVersion(required, player));
        return met == requiredMoves.Length || (met > 0 && !requireAllOptions);
    }

    public static MoveObject? GetMoveBeingUpgraded(ActivePassiveData newActivePassive, Player? player) =>
        FindUpgraded(newActivePassive, SlotsOf(player));

    public static bool IsAnUpgradeOfAnExistingActivePassive(ActivePassiveData newActivePassive, Player? player) =>
        GetMoveBeingUpgraded(newActivePassive, player) is not null;

    private static MoveObject? FindUpgraded(ActivePassiveData upgrade, IReadOnlyList<MoveObject> slots) =>
        slots.FirstOrDefault(slot => slot.ActivePassive!.CanBeUpgradedTo(upgrade));

    private static bool ArePlayerFartsStinky(Player player) =>
        SlotsOf(player).Any(static slot => slot.ActivePassive is ActivePassiveIncreaseStats { stinkyFarts: true });

    private static IReadOnlyList<MoveObject> SlotsOf(Unit? unit) => SlotsOf(unit?.ControllingPlayer);
    private static IReadOnlyList<MoveObject> SlotsOf(Player? player) => player?.Abilities.ActivePassiveMoveList?.Moves ?? [];
}
