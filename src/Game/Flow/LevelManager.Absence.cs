namespace CornerOffice.Flow;

/// <content>
/// Handles the case that all players who are still in the game are away. A break must cost them nothing, so the game pauses when their
/// heroes are in danger, or when a dead friend waits for them. If the friend ends that pause, a countdown starts. The level ends unless
/// somebody comes back in time.
/// </content>
public sealed partial class LevelManager
{
    private readonly Patience _patience = new(Patience.UntilTakenAlong);

    /// <summary>
    /// The real time of the last frame in which the game was paused while all remaining players were away. Negative infinity if there was
    /// none since they left.
    /// </summary>
    private float _pausedForAbsentAt = float.NegativeInfinity;

    /// <summary>The players who are still in the game, if all of them are away and the level could be lost. Otherwise empty.</summary>
    public List<Player> LastAbsent { get; } = [];

    /// <summary>
    /// Real seconds until the level ends because nobody of <see cref="LastAbsent"/> has come back. Null while no countdown runs.
    /// </summary>
    public float? SecondsUntilGivenUp { get; private set; }

    /// <summary>Whether the countdown for absent players runs.</summary>
    public static bool IsCallingAbsent => HasInstance && Instance.SecondsUntilGivenUp is not null;

    /// <summary>Whether some players are dead, and only those in <see cref="LastAbsent"/> could go on.</summary>
    public bool IsLeftToAbsent => LastAbsent.Count > 0 && LastAbsent.Count < PlayerManager.PlayerCount;

    /// <summary>
    /// Whether the game must pause for <see cref="LastAbsent"/>, because a friend waits for them or their heroes are in danger.
    /// </summary>
    public bool NeedsPauseForAbsent => !HasSomebodyGoneOn && (IsLeftToAbsent || LastAbsent.Exists(IsInDanger));

    /// <summary>Whether somebody has ended the pause so recently that they must still be there.</summary>
    private bool HasSomebodyGoneOn => !PauseMenu.IsPaused && Time.RealNow - _pausedForAbsentAt < Player.SecondsUntilAway;

    private void WaitForAbsent()
    {
        LastAbsent.Clear();
        var canBeLost = Level is { isAPvpBrawl: true } or { playerDeathDoesntEndGame: false };
        if (canBeLost && !IsOver && !StoryMomentController.PlayingSequence && (IsEverybodyLeftAway() || IsNobodyLeftFighting()))
            FindLastAbsent();
        if (LastAbsent.Count == 0) _pausedForAbsentAt = float.NegativeInfinity;
        else if (PauseMenu.IsPaused) _pausedForAbsentAt = Time.RealNow;
        var isCalling = IsLeftToAbsent && HasSomebodyGoneOn;
        _patience.Tend(isAnybodyWaiting: isCalling);
        SecondsUntilGivenUp = isCalling ? _patience.SecondsLeftFor(LastAbsent[0]) : null;
    }

    private static bool IsEverybodyLeftAway() => PlayerManager.AllPlayers.TrueForAll(static player => player.IsOut || player.IsAway);

    /// <summary>
    /// Returns whether a hurt hero loses more health while no player who is still in the game touches anything. The level could be lost
    /// before these players count as away.
    /// </summary>
    private static bool IsNobodyLeftFighting() =>
        PlayerManager.AllPlayers.TrueForAll(static player => player.IsOut || player.IsAway || player.IsIdle)
        && UnitManager.Instance.LivingHeroes.Exists(static hero => hero.Health is { IsHurt: true, WasJustHarmed: true });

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
        && (hero.Health.WasJustHit || UnitManager.Instance.IsFightNear(hero.Position));
}
