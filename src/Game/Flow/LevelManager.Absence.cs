namespace CornerOffice.Flow;

/// <content>
/// What happens once every player who still stands is away. A break costs nothing: the game pauses before it could. A fallen friend who
/// ends that pause starts a countdown, and the level ends unless somebody comes back.
/// </content>
public sealed partial class LevelManager
{
    private readonly Patience _patience = new(Patience.UntilTakenAlong);

    /// <summary>When the game was last paused since all of them left, in real time; minus infinity if it was not.</summary>
    private float _pausedForAbsentAt = float.NegativeInfinity;

    /// <summary>The players who still stand, once all of them are away; otherwise empty.</summary>
    public List<Player> LastAbsent { get; } = [];

    /// <summary>Real seconds until the level ends without <see cref="LastAbsent"/>; null while no countdown runs.</summary>
    public float? SecondsUntilGivenUp { get; private set; }

    /// <summary>Whether that countdown runs.</summary>
    public static bool IsCallingAbsent => HasInstance && Instance.SecondsUntilGivenUp is not null;

    /// <summary>Whether somebody has fallen, and only <see cref="LastAbsent"/> could go on.</summary>
    public bool IsLeftToAbsent => LastAbsent.Count > 0 && LastAbsent.Count < PlayerManager.PlayerCount;

    /// <summary>Whether the game must pause for <see cref="LastAbsent"/>: a friend waits for them, or their heroes are in danger.</summary>
    public bool NeedsPauseForAbsent => !HasSomebodyGoneOn && (IsLeftToAbsent || LastAbsent.Exists(IsInDanger));

    /// <summary>Whether somebody has ended such a pause, so lately that they must still be there.</summary>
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
    /// Whether a hurt hero loses more health while no player who still stands touches anything. The level could be lost before they
    /// counted as away.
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
