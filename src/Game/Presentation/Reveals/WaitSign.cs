namespace CornerOffice.Presentation;

/// <summary>
/// Names the players who are missing at a meeting point, or for whom a present is kept. The prompt on its object shows the text.
/// </summary>
public sealed class WaitSign : Behaviour
{
    private const int BitsEach = 4;

    /// <summary>The text. {0} stands for the missing players. If nobody is missing, the prompt shows its usual text.</summary>
    [Authored] private LocalisedString _request = new();

    /// <summary>
    /// The component that shows the text on a canvas. If it is null, <see cref="_textMesh"/> shows the text in the scene.
    /// </summary>
    private Text? _text;
    private TextMesh? _textMesh;

    private string _usualWords = "";
    private WorldSpaceSpringReveal _prompt = null!;

    /// <summary>
    /// The missing players, with <see cref="BitsEach"/> bits for each player's index. The bits are 0 if nobody waits for the player.
    /// Otherwise they are 1 more than the seconds that are shown.
    /// </summary>
    private int _missing;

    protected override void OnCreate()
    {
        _prompt = RequireComponent<WorldSpaceSpringReveal>();
        _text = GetComponentInChildren<Text>(true);
        _textMesh = GetComponentInChildren<TextMesh>(true);
        _usualWords = _text != null ? _text.Value : _textMesh!.Text;
    }

    /// <summary>
    /// Shows or hides the prompt. With <paramref name="patience"/>, the text counts down how long the others still wait for each missing
    /// player, and players who are away are left out.
    /// </summary>
    public void SetVisible(bool isVisible, List<CharacterMovement> present, Patience? patience = null)
    {
        if (isVisible) NameMissing(present, patience);
        _prompt.SetVisible(isVisible);
    }

    private void NameMissing(List<CharacterMovement> present, Patience? patience)
    {
        var missing = 0;
        foreach (var player in PlayerManager.AllPlayers)
        {
            if (!player.HasLivingHero || present.Contains(player.VontelHero!.Movement) || (patience != null && player.IsAway)) continue;
            var seconds = patience != null ? Patience.CountDown(patience.SecondsLeftFor(player)) ?? 0 : 0;
            missing |= (1 + seconds) << (BitsEach * player.Details.PlayerIndex);
        }
        if (missing == _missing) return;
        _missing = missing;
        var names = string.Join(' ', PlayerManager.AllPlayers.Select(Mention).Where(static words => words.Length > 0));
        Write(names.Length == 0 ? _usualWords : string.Format(_request.Localise(), names));
    }

    private string Mention(Player player) => ((_missing >> (BitsEach * player.Details.PlayerIndex)) & ((1 << BitsEach) - 1)) switch
    {
        0 => "",
        1 => player.Details.ColoredSign,
        // Smaller than the names: at the end of a floor there is little room beside an elevator.
        var more => $"{player.Details.ColoredSign} <size=70%>({more - 1} s)</size>",
    };

    private void Write(string words)
    {
        if (_text != null) _text.Value = words;
        if (_textMesh != null) _textMesh.Text = words;
    }
}
