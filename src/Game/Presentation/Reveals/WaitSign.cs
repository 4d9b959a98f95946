namespace CornerOffice.Presentation;

/// <summary>Tells those who have come to a place for whom they wait. It is shown by the prompt beside it.</summary>
public sealed class WaitSign : Behaviour
{
    /// <summary>With {0} for those who are missing. As long as nobody is, the prompt keeps its own words.</summary>
    [Authored] private LocalisedString _request = new();

    /// <summary>The words are on a canvas or in the scene.</summary>
    private Text? _text;
    private TextMesh? _textMesh;

    private string _usualWords = "";
    private WorldSpaceSpringReveal _prompt = null!;

    /// <summary>A bit for each player's index.</summary>
    private int _missing;

    protected override void OnCreate()
    {
        _prompt = RequireComponent<WorldSpaceSpringReveal>();
        _text = GetComponentInChildren<Text>(true);
        _textMesh = GetComponentInChildren<TextMesh>(true);
        _usualWords = _text != null ? _text.Value : _textMesh!.Text;
    }

    public void SetVisible(bool isVisible, List<CharacterMovement> present)
    {
        if (isVisible) NameMissing(present);
        _prompt.SetVisible(isVisible);
    }

    private void NameMissing(List<CharacterMovement> present)
    {
        var missing = 0;
        foreach (var player in PlayerManager.AllPlayers)
            if (player.HasLivingHero && !present.Contains(player.VontelHero!.Movement)) missing |= 1 << player.Details.PlayerIndex;
        if (missing == _missing) return;
        _missing = missing;
        var names = string.Join(' ', PlayerManager.AllPlayers.Where(IsMissing).Select(static player => player.Details.ColoredSign));
        Write(names.Length == 0 ? _usualWords : string.Format(_request.Localise(), names));
    }

    private bool IsMissing(Player player) => (_missing & (1 << player.Details.PlayerIndex)) != 0;

    private void Write(string words)
    {
        if (_text != null) _text.Value = words;
        if (_textMesh != null) _textMesh.Text = words;
    }
}
