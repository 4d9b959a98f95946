namespace CornerOffice.Abilities;

/// <content>The picks of a promotion. Each player can pick one card, and the menu closes when no player has a pick left.</content>
public sealed partial class RunProgress
{
    /// <summary>The players who can still pick. Players who join later can't, and players who leave aren't waited for.</summary>
    private readonly List<Player> _awaitedPlayers = [];

    public bool IsMenuOpen { get; private set; }

    /// <summary>The number of cards that were picked in this menu.</summary>
    public int PicksMade { get; private set; }

    /// <summary>The number of picks that this menu gives. It doesn't change when players join or leave.</summary>
    public int PicksGiven => PicksMade + _awaitedPlayers.Count;

    public bool HasPickLeft => _awaitedPlayers.Exists(PlayerManager.AllPlayers.Contains);

    public void OpenPicks()
    {
        IsMenuOpen = true;
        PicksMade = 0;
        AwaitOnly(PlayerManager.AllPlayers);
    }

    public void ClosePicks()
    {
        IsMenuOpen = false;
        _awaitedPlayers.Clear();
    }

    public void AwaitOnly(List<Player> players)
    {
        _awaitedPlayers.Clear();
        _awaitedPlayers.AddRange(players);
    }

    public bool IsAwaiting(Player player) => _awaitedPlayers.Contains(player);

    /// <summary>Lets the others go on without the player's pick.</summary>
    public void GiveUpPick(Player player) => _awaitedPlayers.Remove(player);

    /// <summary>
    /// Uses up a player's pick. If that player has none left, another player's pick is used up, so that <see cref="PicksGiven"/> doesn't
    /// change.
    /// </summary>
    public void CountPick(Player player)
    {
        PicksMade++;
        if (!_awaitedPlayers.Remove(player) && _awaitedPlayers.Count > 0) _awaitedPlayers.Pop();
    }
}
