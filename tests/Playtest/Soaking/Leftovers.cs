namespace CornerOffice.Playtest;

/// <summary>Notices cursors and pages of players who are no longer in the game.</summary>
internal sealed class Leftovers
{
    private const int FramesBetweenSearches = 20;

    /// <summary>Seconds for which a cursor may stay, because it is destroyed at the end of a frame, or with its scene.</summary>
    private const float MaxSeconds = 1;

    private string? _finding;
    private float _since;

    /// <summary>Returns what was left behind; null if there is nothing. Called once in every frame.</summary>
    public string? FindFailure()
    {
        if (Time.Frame % FramesBetweenSearches != 0) return null;
        var finding = Find();
        if (finding != _finding) (_finding, _since) = (finding, Time.RealNow);
        return finding is not null && Time.RealNow - _since > MaxSeconds ? finding : null;
    }

    private static string? Find()
    {
        if (Scenes.FindAll<PlayerCursorObject>().FirstOrDefault(IsLeftBehind) is { } cursor)
            return $"{MenuHands.PathOf(cursor)} is the cursor of a player who is no longer in the game";
        return MoveUIPlacement.IsAnyStanding && PlayerManager.AllPlayers.TrueForAll(static player => MoveUIPlacement.FindOf(player) == null)
            ? "the cards wait until a player who is no longer in the game has placed a move"
            : null;
    }

    private static bool IsLeftBehind(PlayerCursorObject cursor) =>
        cursor.PlayerUIController == null || !PlayerManager.AllPlayers.Contains(cursor.PlayerUIController.AssociatedPlayer);
}
