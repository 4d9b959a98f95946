namespace CornerOffice.Presentation;

/// <summary>
/// Names the players who are missing at a meeting point, or for whom a present is kept. The prompt on its object shows the text. Players
/// who are away aren't named.
/// </summary>
public sealed class WaitSign : Behaviour
{
    /// <summary>The text. {0} stands for the missing players. If nobody is missing, the prompt shows its usual text.</summary>
    [Authored] private LocalisedString _request = new();

    /// <summary>
    /// The component that shows the text on a canvas. If it is null, <see cref="_textMesh"/> shows the text in the scene.
    /// </summary>
    private Text? _text;
    private TextMesh? _textMesh;

    private string _usualWords = "";
    private WorldSpaceSpringReveal _prompt = null!;

    /// <summary>The missing players, with one bit for each player's index.</summary>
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
            if (player is { HasLivingHero: true, IsAway: false } && !present.Contains(player.VontelHero!.Movement))
                missing |= 1 << player.Details.PlayerIndex;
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
