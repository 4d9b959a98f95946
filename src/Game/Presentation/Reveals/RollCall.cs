namespace CornerOffice.Presentation;

/// <summary>
/// A countdown on a page where each player makes a choice. Once somebody has chosen, it asks the others whether they need more time, and
/// in the end it chooses for them.
/// </summary>
public abstract class RollCall : Behaviour
{
    /// <summary>The time that is left for players who haven't chosen. Each choice that a player makes renews it.</summary>
    private readonly Patience _patience = Patience.WithReaders();

    private Text _words = null!;
    private int _choices;

    /// <summary>How many choices were made on this page.</summary>
    protected abstract int Choices { get; }

    private bool IsAnybodyWaiting => Choices > 0 && PlayerManager.PlayerCount > 1 && !PauseMenu.IsPaused;

    protected override void OnCreate() => _words = RequireComponent<Text>();

    protected override void OnFrame()
    {
        if (!IsAnybodyWaiting || Choices > _choices) _patience.Renew();
        else PlayerManager.AllPlayers.FindAll(IsAbsent).ForEach(ChooseForAbsent);
        _choices = Choices;
        _words.Value = IsAnybodyWaiting ? Ask() : "";
    }

    /// <summary>Gives everybody the whole time again, because there is something new to read.</summary>
    public void Renew() => _patience.Renew();

    /// <summary>Whether the player still has to choose.</summary>
    protected abstract bool IsWaitedFor(Player player);

    /// <summary>Makes the choice of a player who is away.</summary>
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
        return string.Format(LocalisationManager.LocaliseKey("Roll Call"), names, asked.Min(CountDownFor));
    }

    private int? CountDownFor(Player player) => Patience.CountDown(_patience.SecondsLeftFor(player));
}
