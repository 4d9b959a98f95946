namespace CornerOffice.Presentation;

/// <summary>
/// Asks players before they spend something that several players share. A player's first press on the control only shows a question. The
/// second press spends it, unless it comes too soon after the first.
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

    private readonly List<Player> _asked = [];
    private Selectable _control = null!;

    protected override void OnCreate() => _control = GetComponentInParent<Selectable>()!;

    protected override void OnFrame()
    {
        if (_asked.RemoveAll(HasLeft) > 0) ShowQuestion();
    }

    /// <summary>Returns whether the player's current press can spend something. If not, it shows the question.</summary>
    public bool TryConfirm(Player player)
    {
        if (PlayerManager.PlayerCount == 1 && !_asksAlone) return true;
        if (_asked.Contains(player)) return !player.UIController.IsKeptWaiting;
        _asked.Add(player);
        ShowQuestion();
        player.UIController.AwaitConfirmation();
        return false;
    }

    public void Withdraw(Player player)
    {
        if (_asked.Remove(player)) ShowQuestion();
    }

    private bool HasLeft(Player player) => player == null || player.UIController.CurrentSelection != _control;

    private void ShowQuestion()
    {
        _tag.SetActive(_asked.Count > 0);
        var names = PlayerManager.PlayerCount == 1 ? "" : string.Join(' ', _asked.Select(static player => player.Details.ColoredSign));
        _words.Value = string.Format(_question.Localise(), names).Trim();
    }
}
