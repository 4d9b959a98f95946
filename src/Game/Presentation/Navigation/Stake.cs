namespace CornerOffice.Presentation;

/// <summary>
/// How long players have to wait before a press counts, depending on what an accidental press would do. The more it would cost, the longer
/// they wait.
/// </summary>
/// <param name="SecondsToSee">Seconds after the page has appeared before a press counts.</param>
/// <param name="SecondsToPause">
/// Seconds for which the player must press nothing before a press counts. Presses in quick succession are probably accidental.
/// </param>
public sealed record Stake(float SecondsToSee, float SecondsToPause)
{
    /// <summary>
    /// For a press that closes a page, perhaps unread. Tired players press a button about once per second, so the pause is longer than
    /// that.
    /// </summary>
    public static readonly Stake Page = new(0.75f, 1.5f) { CanBeUndone = true };

    /// <summary>For a press that spends, takes or decides something for good.</summary>
    public static readonly Stake Choice = new(1.25f, 1.5f);

    /// <summary>
    /// For a press that decides something for good, on cards or a menu that appear in the middle of a fight. Moving the cursor doesn't
    /// end the wait, because the first directions are still meant for the hero.
    /// </summary>
    public static readonly Stake ChoiceInFight = Choice with { IsSeenByMoving = false };

    /// <summary>
    /// For the answer to a question that the player was just asked. The player knows what the press does, so the wait is short.
    /// </summary>
    public static readonly Stake Answer = new(0.75f, 0.65f);

    /// <summary>For a press that starts the next round. Players must first see who won the last one.</summary>
    public static readonly Stake NextRound = Answer with { CanBeUndone = true };

    private const float SecondsToSeeTogether = 2.5f;

    /// <summary>
    /// The same stake for a press that closes the page for all players. They get more time, because some read more slowly.
    /// </summary>
    public Stake ForAll => this with { SecondsToSee = SecondsToSeeTogether, IsSeenByMoving = false };

    /// <summary>
    /// Whether an accidental press does no lasting harm. If so, a press counts after some time even if the player never pauses, because
    /// the game would look broken otherwise.
    /// </summary>
    public bool CanBeUndone { get; private init; }

    /// <summary>Whether moving the cursor shows that the player has seen the page.</summary>
    public bool IsSeenByMoving { get; private init; } = true;
}
