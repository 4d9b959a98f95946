namespace CornerOffice.Flow;

/// <content>The fallen cannot go on by themselves, and the friend who still stands may have put the pad down and gone.</content>
public sealed partial class LevelManager
{
    private readonly Patience _patience = new(Patience.UntilTakenAlong);

    /// <summary>Players who are away, and who alone are left to go on while others wait for them.</summary>
    public List<Player> LastAbsent { get; } = [];

    /// <summary>In real time; null as long as nobody waits for <see cref="LastAbsent"/>.</summary>
    public float? SecondsUntilGivenUp { get; private set; }

    private void WaitForAbsent()
    {
        LastAbsent.Clear();
        var canBeLost = Level is { isAPvpBrawl: true } or { playerDeathDoesntEndGame: false };
        if (canBeLost && !IsOver && !StoryMomentController.PlayingSequence && IsLeftToAbsent()) FindLastAbsent();
        _patience.Tend(isAnybodyWaiting: LastAbsent.Count > 0);
        SecondsUntilGivenUp = LastAbsent.Count > 0 ? _patience.SecondsLeftFor(LastAbsent[0]) : null;
    }

    /// <summary>Friends who have all gone for a coffee find everything as they left it.</summary>
    private static bool IsLeftToAbsent()
    {
        var isAnybodyWaiting = false;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (player.IsAway) continue;
            if (!player.IsOut) return false;
            isAnybodyWaiting = true;
        }
        return isAnybodyWaiting;
    }

    private void FindLastAbsent()
    {
        foreach (var player in PlayerManager.AllPlayers)
            if (!player.IsOut) LastAbsent.Add(player);
    }
}
