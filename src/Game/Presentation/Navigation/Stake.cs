namespace CornerOffice.Presentation;

/// <summary>What a press that was not meant would do. The more it would cost, the longer its player gets to see it first.</summary>
/// <param name="SecondsToSee">From when the page comes up.</param>
/// <param name="SecondsToPause">Between two presses, or the second is as little meant as the first.</param>
public sealed record Stake(float SecondsToSee, float SecondsToPause)
{
    /// <summary>A page goes by unread. Tired people press on about once a second.</summary>
    public static readonly Stake Page = new(0.75f, 1.5f) { CanBeUndone = true };

    /// <summary>Something is spent, taken or decided for good.</summary>
    public static readonly Stake Choice = new(1.25f, 1.5f);

    /// <summary>The same, where cards or a menu come up in the middle of a fight: the first directions are still steps.</summary>
    public static readonly Stake ChoiceInFight = Choice with { IsSeenByMoving = false };

    /// <summary>The player was asked, and knows what the press does. Only somebody who hammers has to be held back.</summary>
    public static readonly Stake Answer = new(0.75f, 0.65f);

    /// <summary>The next round begins before anybody has seen who won this one.</summary>
    public static readonly Stake NextRound = Answer with { CanBeUndone = true };

    private const float SecondsToSeeTogether = 2.5f;

    /// <summary>The press goes on for all, and not all read as fast.</summary>
    public Stake ForAll => this with { SecondsToSee = SecondsToSeeTogether, IsSeenByMoving = false };

    /// <summary>A player who never pauses is heard in the end: it must not look broken.</summary>
    public bool CanBeUndone { get; private init; }

    /// <summary>A player who moves the cursor has seen the page.</summary>
    public bool IsSeenByMoving { get; private init; } = true;
}
