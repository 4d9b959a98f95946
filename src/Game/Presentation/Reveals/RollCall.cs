namespace CornerOffice.Presentation;

/// <summary>Asks all who keep the others waiting whether they need more time, and counts down until the choice is made for them.</summary>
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
        var asked = PlayerManager.AllPlayers.FindAll(player => IsWaitedFor(player) && CountDownFor(player) is not null);
        if (asked.Count == 0) return "";
        var names = string.Join(' ', asked.Select(static player => player.Details.ColoredSign));
        return string.Format(LocalisationManager.LocaliseKey("Roll Call"), names, asked.Min(CountDownFor));
    }

    private int? CountDownFor(Player player) => Patience.CountDown(SecondsUntilChosenFor(player));
}
