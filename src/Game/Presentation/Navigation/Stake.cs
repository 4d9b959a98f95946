namespace CornerOffice.Presentation;

/// <summary>
/// How long players have to wait before a press counts, depending on what an accidental press would do. The more it would cost, the
/// longer they wait.
/// </summary>
/// <param name="SecondsToSee">Seconds from when the page appears.</param>
/// <param name="SecondsToPause">Seconds between two presses. Without a pause, the second press would be as accidental as the first.</param>
public sealed record Stake(float SecondsToSee, float SecondsToPause)
{
    /// <summary>A page would be closed unread. Tired players press a button about once per second.</summary>
    public static readonly Stake Page = new(0.75f, 1.5f) { CanBeUndone = true };

    /// <summary>Something would be spent, taken or decided for good.</summary>
    public static readonly Stake Choice = new(1.25f, 1.5f);

    /// <summary>
    /// Something would be decided for good, and the cards or the menu appear in the middle of a fight. The first directions are still
    /// meant for the hero.
    /// </summary>
    public static readonly Stake ChoiceInFight = Choice with { IsSeenByMoving = false };

    /// <summary>The player was asked a question and knows what the press does. Only players who press keys at random must wait.</summary>
    public static readonly Stake Answer = new(0.75f, 0.65f);

    /// <summary>The next round would begin before anybody has seen who won the last one.</summary>
    public static readonly Stake NextRound = Answer with { CanBeUndone = true };

    private const float SecondsToSeeTogether = 2.5f;

    /// <summary>
    /// The same stake for a press that closes the page for all players. They get more time, because some read more slowly.
    /// </summary>
    public Stake ForAll => this with { SecondsToSee = SecondsToSeeTogether, IsSeenByMoving = false };

    /// <summary>Whether a player who never pauses is heard after some time. Otherwise the game would look broken.</summary>
    public bool CanBeUndone { get; private init; }

    /// <summary>Whether moving the cursor shows that the player has seen the page.</summary>
    public bool IsSeenByMoving { get; private init; } = true;
}
