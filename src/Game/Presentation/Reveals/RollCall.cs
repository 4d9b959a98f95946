namespace CornerOffice.Presentation;

/// <summary>
/// A countdown on a page where players make a choice of their own. It runs for those who still have to choose, once anybody waits for
/// them. It asks them whether they need more time, and in the end the page goes on without them.
/// </summary>
public abstract class RollCall : Behaviour
{
    [PerRun] private static readonly List<RollCall> _open = [];

    /// <summary>The time that is left for players who haven't chosen. Each choice that a player makes renews it.</summary>
    private readonly Patience _patience = Patience.WithReaders();

    private Text _words = null!;
    private int _choices;

    /// <summary>Whether some players have to choose, and others have nothing left to do here.</summary>
    public bool IsAnybodyWaiting => !PauseMenu.IsPaused && PlayerManager.AllPlayers.Exists(IsWaitedFor)
        && !PlayerManager.AllPlayers.TrueForAll(IsWaitedFor);

    /// <summary>How many choices were made on this page.</summary>
    protected abstract int Choices { get; }

    /// <summary>The key of the question to the players. {0} stands for their signs, and {1} for the seconds that are left.</summary>
    protected virtual string QuestionKey => "Roll Call";

    protected override void OnCreate() => _words = RequireComponent<Text>();
    protected override void OnEnable() => _open.Add(this);

    protected override void OnFrame()
    {
        var isWaiting = IsAnybodyWaiting;
        _patience.Tend(isWaiting && Choices <= _choices);
        if (isWaiting) PlayerManager.AllPlayers.FindAll(IsAbsent).ForEach(ChooseForAbsent);
        _choices = Choices;
        _words.Value = isWaiting ? Ask() : "";
    }

    protected override void OnDisable() => _open.Remove(this);

    /// <summary>Returns the page on which the player still has to make a choice, or null.</summary>
    public static RollCall? FindFor(Player player)
    {
        foreach (var page in _open)
            if (page.IsWaitedFor(player)) return page;
        return null;
    }

    /// <summary>Gives everybody the whole time again, because there is something new to read.</summary>
    public void Renew() => _patience.Tend(isAnybodyWaiting: false);

    /// <summary>Whether the player still has to choose.</summary>
    protected abstract bool IsWaitedFor(Player player);

    /// <summary>
    /// Makes the choice of a player who is away: something that the player could choose now. If there is nothing, the page must go on
    /// without the player.
    /// </summary>
    protected abstract void ChooseFor(Player player);

    private bool IsAbsent(Player player) => IsWaitedFor(player) && _patience.SecondsLeftFor(player) <= 0;

    private void ChooseForAbsent(Player player)
    {
        player.NoteAbsence();
        ChooseFor(player);
    }

    private string Ask()
    {
        var asked = PlayerManager.AllPlayers.FindAll(player => IsWaitedFor(player) && CountDownFor(player) is not null);
        if (asked.Count == 0) return "";
        var names = string.Join(' ', asked.Select(static player => player.Details.ColoredSign));
        return string.Format(LocalisationManager.LocaliseKey(QuestionKey), names, asked.Min(CountDownFor));
    }

    private int? CountDownFor(Player player) => Patience.CountDown(_patience.SecondsLeftFor(player));
}
