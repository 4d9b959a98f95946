namespace CornerOffice.Presentation;

/// <summary>Tells those who have come to a place for whom they wait. It is shown by the prompt beside it.</summary>
public sealed class WaitSign : Behaviour
{
    private const int BitsEach = 4;

    /// <summary>With {0} for those who are missing. As long as nobody is, the prompt keeps its own words.</summary>
    [Authored] private LocalisedString _request = new();

    /// <summary>The words are on a canvas or in the scene.</summary>
    private Text? _text;
    private TextMesh? _textMesh;

    private string _usualWords = "";
    private WorldSpaceSpringReveal _prompt = null!;

    /// <summary><see cref="BitsEach"/> for each player's index: 0 for those who are there, else 1 more than the seconds that are shown.</summary>
    private int _missing;

    protected override void OnCreate()
    {
        _prompt = RequireComponent<WorldSpaceSpringReveal>();
        _text = GetComponentInChildren<Text>(true);
        _textMesh = GetComponentInChildren<TextMesh>(true);
        _usualWords = _text != null ? _text.Value : _textMesh!.Text;
    }

    /// <summary>With <paramref name="patience"/>, it counts down to when nobody waits any more for players who are away.</summary>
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
