namespace CornerOffice.Abilities;

/// <content>The menu of a promotion gives each player one pick, and is over when nobody has one left.</content>
public sealed partial class RunProgress
{
    /// <summary>Players who have a pick left. Those who join later have none, and those who leave are not waited for.</summary>
    private readonly List<Player> _awaitedPlayers = [];

    /// <summary>Begins anew with new cards, and when somebody present makes a pick.</summary>
    private readonly Patience _patience = Patience.WithReaders();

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
        ForgiveAbsence();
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
        if (!IsHoldingUpOthers(player)) ForgiveAbsence();
        PicksMade++;
        if (!_awaitedPlayers.Remove(player) && _awaitedPlayers.Count > 0) _awaitedPlayers.Pop();
    }

    /// <summary>Somebody has walked off, or has a pad without power, while another has picked and waits.</summary>
    public bool IsHoldingUpOthers(Player player) => SecondsUntilPickedFor(player) < 0;

    /// <summary>For ever, unless another has picked and waits.</summary>
    public float SecondsUntilPickedFor(Player player) =>
        PlayerManager.PlayerCount < 2 || PicksMade == 0 ? float.PositiveInfinity : _patience.SecondsLeftFor(player);

    /// <summary>Everybody gets the time to read the cards again.</summary>
    public void ForgiveAbsence() => _patience.Renew();
}
