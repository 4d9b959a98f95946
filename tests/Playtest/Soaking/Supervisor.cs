namespace CornerOffice.Playtest;

/// <summary>Watches over a <see cref="Visit"/>, and finds what must never happen there.</summary>
internal sealed class Supervisor(Stage stage, Diary diary, Roster roster)
{
    /// <summary>
    /// Seconds without progress after which the monkeys stop their random input, because four monkeys may undo each other's choices in a
    /// menu for minutes. From then on, nobody comes or leaves, either.
    /// </summary>
    private const float SecondsUntilMonkeysCalm = 40;

    /// <summary>Seconds within which the calm monkeys who are there must get past any page.</summary>
    private const float LongestPageSeconds = 90;

    private const float MaxSecondsWithoutProgress = SecondsUntilMonkeysCalm + LongestPageSeconds;

    private readonly Watchdog _watchdog = new(stage, diary) { MaxSecondsWithoutProgress = MaxSecondsWithoutProgress };
    private readonly Standstill _standstill = new(roster);
    private readonly Countdowns _countdowns = new();
    private readonly Leftovers _leftovers = new();

    /// <summary>Whether there has been no progress for so long that the monkeys must play without random input.</summary>
    public bool IsStuck => SecondsWithoutProgress > SecondsUntilMonkeysCalm;

    private float SecondsWithoutProgress => Time.RealNow - diary.ProgressTime;

    /// <summary>Returns whether there is no progress on a page that players can leave only by choosing something.</summary>
    public bool IsStuckOnPage(Sight now) => IsStuck && now.Screen is ScreenKind.Promotion or ScreenKind.Story or ScreenKind.Career
        or ScreenKind.Unlock or ScreenKind.Review or ScreenKind.Stocks or ScreenKind.JobHunt;

    /// <summary>
    /// Returns what is wrong, with the screen and the players who are gone, or null if all is well. Called once in every frame.
    /// </summary>
    public string? FindFailure(Sight now)
    {
        if (!roster.IsAnybodyThere) diary.NoteBreak();
        var failure = FindLockedPage(now) ?? _watchdog.FindFailure() ?? _standstill.FindFailure(now)
            ?? _countdowns.FindFailure() ?? _leftovers.FindFailure();
        return failure is null ? null : $"{now.Screen}, {roster}: {failure}";
    }

    private string? FindLockedPage(Sight now) => IsStuckOnPage(now) && SecondsWithoutProgress > MaxSecondsWithoutProgress
        ? $"those who are there can't get past this page within {LongestPageSeconds} s"
        : null;
}
