namespace CornerOffice.Presentation;

/// <summary>
/// A countdown on a page where players choose something of their own. It runs for those who still have to choose, once anybody waits for
/// them. In the end, the game chooses for them, or the page goes on without them.
/// </summary>
public abstract class RollCall : Behaviour
{
    /// <summary>Long enough to read three cards, each with its own text, and to think.</summary>
    private const float SecondsToChoose = 30;

    /// <summary>
    /// The seconds for a player who didn't choose the last time, and has pressed nothing since. Long enough to come back when called.
    /// </summary>
    private const float SecondsToComeBack = 8;

    /// <summary>The seconds that are left when the countdown appears on the screen.</summary>
    private const float SecondsOfNotice = 10;

    private Text _words = null!;

    /// <summary>The real time at which the others began to wait.</summary>
    private float _waitingSince;

    /// <summary>The key of the question to the players. {0} stands for their signs, and {1} for the seconds that are left.</summary>
    protected virtual string QuestionKey => "Roll Call";

    protected override void OnCreate() => _words = RequireComponent<Text>();

    protected override void OnEnable() => _waitingSince = Time.RealNow;

    protected override void OnFrame()
    {
        var asked = PauseMenu.IsPaused ? [] : PlayerManager.AllPlayers.FindAll(HasToChoose);
        var isAnybodyWaiting = asked.Count > 0 && asked.Count < PlayerManager.PlayerCount;
        if (!isAnybodyWaiting) _waitingSince = Time.RealNow;
        foreach (var player in asked)
        {
            if (GetSecondsLeft(player) > 0) continue;
            player.MissedChoiceAt = Time.RealNow;
            ChooseFor(player);
        }
        _words.Value = isAnybodyWaiting ? Ask(asked.FindAll(player => GetSecondsLeft(player) < SecondsOfNotice)) : "";
    }

    /// <summary>Returns whether the player still has to choose.</summary>
    protected abstract bool HasToChoose(Player player);

    /// <summary>
    /// Makes the choice of a player who takes too long: something that the player could choose now. If there is nothing, the page must go
    /// on without the player.
    /// </summary>
    protected abstract void ChooseFor(Player player);

    /// <summary>Returns the seconds that are left for a player. Each press of the player starts the countdown anew.</summary>
    private float GetSecondsLeft(Player player)
    {
        var lastPress = player.Input.LastPressAt;
        var seconds = player.MissedChoiceAt > lastPress ? SecondsToComeBack : SecondsToChoose;
        return MathF.Max(lastPress, _waitingSince) + seconds - Time.RealNow;
    }

    private string Ask(List<Player> players)
    {
        if (players.Count == 0) return "";
        var names = string.Join(' ', players.Select(static player => player.Details.ColoredSign));
        var seconds = Math.Max(1, Mathf.CeilToInt(players.Min(GetSecondsLeft)));
        return string.Format(LocalisationManager.LocaliseKey(QuestionKey), names, seconds);
    }
}
