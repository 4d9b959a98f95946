namespace CornerOffice.Meta;

/// <summary>
/// The form beside the model of the tower in the performance review. It adds up the results of the rooms as they are shown, and is stamped
/// at the end.
/// </summary>
public sealed class ReviewTally : Behaviour
{
    [Authored] private Text _floorsText = null!;
    [Authored] private Text _coworkersText = null!;

    /// <summary>The part of the form that shows how many opponents each of several players has beaten.</summary>
    [Authored] private GameObject _byPlayer = null!;

    /// <summary>The boxes in which each player's number of beaten opponents is shown, in the order of the player list.</summary>
    [Authored] private Image[] _shares = [];

    [Authored] private Text _bossesText = null!;
    [Authored] private Text _promotionsText = null!;
    [Authored] private WorldSpaceSpringReveal _victoryStamp = null!;
    [Authored] private WorldSpaceSpringReveal _defeatStamp = null!;

    private int _floors;
    private int _coworkers;
    private int _bosses;
    private int _promotions;
    private int[] _coworkersByPlayer = [];

    protected override void OnCreate()
    {
        _coworkersByPlayer = new int[_shares.Length];
        _byPlayer.SetActive(PlayerManager.PlayerCount > 1);
        foreach (var (index, share) in _shares.Index())
        {
            var player = PlayerManager.AllPlayers.ElementAtOrDefault(index);
            share.GameObject.SetActive(player != null);
            if (player != null) share.Color = player.Details.Colors.playerUIColor;
        }
    }

    /// <summary>
    /// Adds a room. Beaten coworkers and bosses are added up over all players. All players earn the same promotions, so only those of the
    /// first player count.
    /// </summary>
    public void AddRoom(int roomNumber, int floorsPassed)
    {
        var runs = PlayerManager.AllPlayers.ConvertAll(static player => player.Stats.RunStats);
        Add(_floorsText, ref _floors, floorsPassed);
        Add(_coworkersText, ref _coworkers, runs.Sum(run => run.GetCoworkerFiredInRoom(roomNumber)));
        foreach (var (index, run) in runs.Index())
            Add(_shares[index].GetComponentInChildren<Text>()!, ref _coworkersByPlayer[index], run.GetCoworkerFiredInRoom(roomNumber));
        Add(_bossesText, ref _bosses, runs.Sum(run => run.GetBossesKilledInRoom(roomNumber)));
        Add(_promotionsText, ref _promotions, runs[0].GetPromotionsEarnedInRoom(roomNumber));
    }

    public void StampVerdict(bool isVictory) => (isVictory ? _victoryStamp : _defeatStamp).SetVisible(true);

    private static void Add(Text text, ref int total, int amount)
    {
        if (amount == 0) return;
        total += amount;
        text.Value = $"{total}";
        text.RequireComponent<ScaleSpringBounce>().Bounce(xM: 1.4f, xSpeed: 0, yM: 1.4f, ySpeed: 0);
    }
}
