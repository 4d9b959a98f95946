namespace CornerOffice.Flow;

/// <content>
/// Handles the case that all players who are still in the game are away. A break must cost them nothing, so the game pauses when their
/// heroes are in danger, or when a dead friend waits for them. Once that pause is over, a countdown starts. The level, or a fight between
/// friends, ends unless somebody comes back in time.
/// </content>
public sealed partial class LevelManager
{
    private readonly Patience _patience = new(Patience.UntilTakenAlong);

    /// <summary>
    /// Whether the pause menu has promised a countdown to a dead friend, who waits for the players in <see cref="LastAbsent"/>.
    /// </summary>
    private bool _isCallPromised;

    /// <summary>The players who are still in the game, if all of them are away and something could be lost. Otherwise empty.</summary>
    public List<Player> LastAbsent { get; } = [];

    /// <summary>
    /// Real seconds until the others go on because nobody of <see cref="LastAbsent"/> has come back. Null while no countdown runs.
    /// </summary>
    public float? SecondsUntilGivenUp { get; private set; }

    /// <summary>Whether the countdown for absent players runs.</summary>
    public static bool IsCallingAbsent => HasInstance && Instance.SecondsUntilGivenUp is not null;

    /// <summary>Whether players can lose the level, as in all levels except for the town.</summary>
    public static bool CanBeLost => LevelIsLoaded && Level is { isAPvpBrawl: true } or { playerDeathDoesntEndGame: false };

    /// <summary>Whether some players are dead, and only those in <see cref="LastAbsent"/> could go on.</summary>
    public bool IsLeftToAbsent => LastAbsent.Count > 0 && LastAbsent.Count < PlayerManager.PlayerCount;

    /// <summary>
    /// Whether the game must pause for <see cref="LastAbsent"/>, because a friend waits for them or their heroes are in danger.
    /// </summary>
    public bool NeedsPauseForAbsent => !_isCallPromised && LastAbsent.TrueForAll(static player => player.Attendance.HasHadTime)
        && (IsLeftToAbsent || LastAbsent.Exists(IsInDanger));

    private void WaitForAbsent()
    {
        LastAbsent.Clear();
        var canGoOn = StoryMomentController.IsFightForChair || (!IsOver && !StoryMomentController.PlayingSequence);
        if (CanBeLost && canGoOn && IsLeftByEverybody()) FindLastAbsent();
        _isCallPromised = IsLeftToAbsent && (_isCallPromised || PauseMenu.IsPaused);
        var isCalling = _isCallPromised && !Attendance.IsPlayHeld;
        _patience.Tend(isAnybodyWaiting: isCalling);
        SecondsUntilGivenUp = isCalling ? _patience.SecondsLeftFor(LastAbsent[0]) : null;
    }

    /// <summary>
    /// Returns whether all players who are still in the game are away, or none of them defends a hero who is attacked. The latter may be so
    /// long before these players count as away.
    /// </summary>
    private static bool IsLeftByEverybody()
    {
        var players = PlayerManager.AllPlayers;
        return players.TrueForAll(static player => player.IsOut || player.IsAway || player.Attendance.HasLostControls)
            || (players.Exists(static player => player.Attendance.IsAbandonedInFight)
                && players.TrueForAll(static player => player.IsOut || player.Attendance.HasHadTime));
    }

    private void FindLastAbsent()
    {
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player.IsOut) continue;
            player.NoteAbsence();
            LastAbsent.Add(player);
        }
    }

    private static bool IsInDanger(Player player) => player.VontelHero is { Unit: var hero }
        && (player.Attendance.IsAbandonedInFight || UnitManager.Instance.IsFightNear(hero.Position));
}
