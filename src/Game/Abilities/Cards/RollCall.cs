namespace CornerOffice.Abilities;

/// <summary>Asks whoever keeps the others waiting whether they are there, and counts down until a pick is made for them.</summary>
public sealed class RollCall : Behaviour
{
    private const float SecondsOfNotice = 8;

    /// <summary>With {0} for who is meant, and {1} for the seconds left.</summary>
    [Authored] private LocalisedString _question = new();

    private Text _words = null!;

    protected override void OnCreate() => _words = RequireComponent<Text>();

    protected override void OnFrame() => _words.Value = FindAbsent() is { } absent ? Ask(absent) : "";

    private static Player? FindAbsent()
    {
        var run = RunProgress.Current;
        var absent = PlayerManager.AllPlayers.Where(IsWaitedFor).MinBy(run.SecondsUntilPickedFor);
        return absent != null && run.SecondsUntilPickedFor(absent) < SecondsOfNotice ? absent : null;
    }

    private static bool IsWaitedFor(Player player) => RunProgress.Current.IsAwaiting(player) || MoveUIPlacement.IsPlacing(player);

    private string Ask(Player absent)
    {
        var seconds = MathF.Max(1, MathF.Ceiling(RunProgress.Current.SecondsUntilPickedFor(absent)));
        return string.Format(_question.Localise(), absent.Details.ColoredSign, seconds);
    }
}
