namespace CornerOffice.Abilities;

/// <summary>Gives an archetype to players who have none, or forces one on all players until the scene ends.</summary>
public sealed class SceneArchetypeSettings : Behaviour
{
    [Authored] private OfficeArchitype? _fallbackArchetype;

    /// <summary>
    /// The fallback of the second player. If it is null, all players get <see cref="_fallbackArchetype"/>. If it is set, players 3 and 4
    /// get the first unlocked archetype.
    /// </summary>
    [Authored] private OfficeArchitype? _player2FallbackArchetype;
    [Authored] private OfficeArchitype? _forcedSceneArchetype;

    protected override void OnDisable()
    {
        if (_forcedSceneArchetype is null) return;
        foreach (var player in PlayerManager.AllPlayers) player.Abilities.EndForcedArchetypeUse();
    }

    public void AssignArchetypeToPlayer(Player playerToAssign)
    {
        if (_forcedSceneArchetype is not null)
        {
            foreach (var player in PlayerManager.AllPlayers) player.Abilities.UseForcedSceneArchetype(_forcedSceneArchetype);
            return;
        }
        if (playerToAssign.Abilities.HasArchetypeAssigned) return;
        playerToAssign.Abilities.InitialiseForOfficeArchetype(FallbackFor(playerToAssign.Details.PlayerIndex) ?? FirstUnlocked());
    }

    private OfficeArchitype? FallbackFor(int playerIndex)
    {
        if (playerIndex == 0 || _player2FallbackArchetype is null) return _fallbackArchetype;
        return playerIndex == 1 ? _player2FallbackArchetype : null;
    }

    private static OfficeArchitype? FirstUnlocked() => LevelManager.Level is { } level
        ? level.UnlockedArchetypes.FirstOrDefault() ?? level.archetypes.Find(static archetype => archetype.unlockedAtStart)
        : null;
}
