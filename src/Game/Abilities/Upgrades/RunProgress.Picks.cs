namespace CornerOffice.Abilities;

/// <content>The menu of a promotion gives each player one pick, and is over when nobody has one left.</content>
public sealed partial class RunProgress
{
    /// <summary>Players who have a pick left. Those who join later have none, and those who leave are not waited for.</summary>
    private readonly List<Player> _awaitedPlayers = [];

    public bool IsMenuOpen { get; private set; }

    /// <summary>In this menu.</summary>
    public int PicksMade { get; private set; }

    /// <summary>In this menu, also when players join or leave meanwhile.</summary>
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

    /// <summary>A player who has picked already uses up the pick of another.</summary>
    public void CountPick(Player player)
    {
        PicksMade++;
        if (!_awaitedPlayers.Remove(player) && _awaitedPlayers.Count > 0) _awaitedPlayers.Pop();
    }
}
