namespace CornerOffice.Abilities;

/// <summary>
/// On a card that somebody has picked. When all cards are picked and somebody has not, it offers a copy: nobody loses theirs.
/// </summary>
public sealed class ApprovalStamp : Behaviour
{
    /// <summary>With {0} for those who have not picked.</summary>
    [Authored] private LocalisedString _copy = new();

    [Authored] private Text _words = null!;

    private WorldSpaceSpringReveal _reveal = null!;
    private string _usualWords = "";

    protected override void OnCreate() => (_reveal, _usualWords) = (RequireComponent<WorldSpaceSpringReveal>(), _words.Value);

    public void Show(bool isVisible, bool offersCopy)
    {
        var words = offersCopy ? string.Format(_copy.Localise(), string.Join(' ', FindAwaited())) : _usualWords;
        var isNew = _words.Value != words;
        _words.Value = words;
        _reveal.SetVisible(isVisible, forceVisibility: isNew);
    }

    private static IEnumerable<string> FindAwaited() =>
        PlayerManager.AllPlayers.Where(RunProgress.Current.IsAwaiting).Select(static player => player.Details.Sign);
}
