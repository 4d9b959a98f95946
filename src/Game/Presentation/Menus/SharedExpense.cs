namespace CornerOffice.Presentation;

/// <summary>
/// Asks players before they spend something that several players share. A player's first press on the control only shows a question. The
/// second press spends it, if the player has paused in between.
/// </summary>
public sealed class SharedExpense : Behaviour
{
    /// <summary>The question. {0} stands for the players who are about to spend something.</summary>
    [Authored] private LocalisedString _question = new();

    /// <summary>Whether a player who plays alone is asked, too.</summary>
    [Authored] private bool _asksAlone;

    /// <summary>The plate with the question, which is shown while anybody is asked.</summary>
    [Authored] private GameObject _tag = null!;
    [Authored] private Text _words = null!;

    private readonly List<Player> _askers = [];
    private Selectable _control = null!;

    protected override void OnCreate() => _control = GetComponentInParent<Selectable>()!;

    protected override void OnFrame()
    {
        if (_askers.RemoveAll(HasLeft) > 0) ShowAskers();
    }

    /// <summary>Returns whether the player's current press can spend something. If not, it shows the question.</summary>
    public bool TryConfirm(Player player)
    {
        if (PlayerManager.PlayerCount == 1 && !_asksAlone) return true;
        if (_askers.Contains(player)) return !player.UIController.IsKeptWaiting;
        _askers.Add(player);
        ShowAskers();
        player.UIController.AwaitConfirmation();
        return false;
    }

    public void Withdraw(Player player)
    {
        if (_askers.Remove(player)) ShowAskers();
    }

    private bool HasLeft(Player player) => player == null || player.UIController.CurrentSelection != _control;

    private void ShowAskers()
    {
        _tag.SetActive(_askers.Count > 0);
        var names = PlayerManager.PlayerCount == 1 ? "" : string.Join(' ', _askers.Select(static player => player.Details.ColoredSign));
        _words.Value = string.Format(_question.Localise(), names).Trim();
    }
}
