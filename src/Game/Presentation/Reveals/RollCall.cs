namespace CornerOffice.Presentation;

/// <summary>Asks whoever keeps the others waiting whether they are there, and counts down until the choice is made for them.</summary>
public abstract class RollCall : Behaviour
{
    private Text _words = null!;

    protected override void OnCreate() => _words = RequireComponent<Text>();

    protected override void OnFrame() => _words.Value = Ask();

    protected abstract bool IsWaitedFor(Player player);

    /// <summary>For ever, unless somebody has chosen and waits.</summary>
    protected abstract float SecondsUntilChosenFor(Player player);

    private string Ask()
    {
        if (PlayerManager.AllPlayers.Where(IsWaitedFor).MinBy(SecondsUntilChosenFor) is not { } absent) return "";
        if (Patience.CountDown(SecondsUntilChosenFor(absent)) is not { } seconds) return "";
        return string.Format(LocalisationManager.LocaliseKey("Roll Call"), absent.Details.ColoredSign, seconds);
    }
}
