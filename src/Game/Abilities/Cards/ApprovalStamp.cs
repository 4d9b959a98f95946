namespace CornerOffice.Abilities;

/// <summary>The stamp on a card that a player has picked. If the other players can still pick the same card, the stamp says so.</summary>
public sealed class ApprovalStamp : Behaviour
{
    [Authored] private LocalisedString _wordsWithCopies = new();

    [Authored] private Text _words = null!;

    private WorldSpaceSpringReveal _reveal = null!;
    private string _usualWords = "";

    protected override void OnCreate()
    {
        _reveal = RequireComponent<WorldSpaceSpringReveal>();
        _usualWords = _words.Value;
    }

    public void Show(bool isVisible, bool offersCopy)
    {
        var words = offersCopy ? _wordsWithCopies.Localise() : _usualWords;
        var isNew = _words.Value != words;
        _words.Value = words;
        _reveal.SetVisible(isVisible, forceVisibility: isNew);
    }
}
