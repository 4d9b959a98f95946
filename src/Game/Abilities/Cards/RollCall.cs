namespace CornerOffice.Abilities;

/// <summary>Asks whoever keeps the others waiting whether they are there, and counts down until a pick is made for them.</summary>
public sealed class RollCall : Behaviour
{
    /// <summary>With {0} for who is meant, and {1} for the seconds left.</summary>
    [Authored] private LocalisedString _question = new();

    private Text _words = null!;

    protected override void OnCreate() => _words = RequireComponent<Text>();

    protected override void OnFrame() => _words.Value = Ask();

    private string Ask()
    {
        var run = RunProgress.Current;
        if (PlayerManager.AllPlayers.Where(IsWaitedFor).MinBy(run.SecondsUntilPickedFor) is not { } absent) return "";
        if (Patience.CountDown(run.SecondsUntilPickedFor(absent)) is not { } seconds) return "";
        return string.Format(_question.Localise(), absent.Details.ColoredSign, seconds);
    }

    private static bool IsWaitedFor(Player player) => RunProgress.Current.IsAwaiting(player) || MoveUIPlacement.IsPlacing(player);
}
