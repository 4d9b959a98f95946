namespace CornerOffice.Presentation;

/// <summary>Changes the text of a button in the pause menu if the button starts a new run and so ends the current one.</summary>
public sealed class WordsForNewRun : Behaviour
{
    [Authored] private LocalisedString _words = new();

    private Text _text = null!;
    private string _usualWords = "";

    protected override void OnCreate()
    {
        _text = RequireComponent<Text>();
        _usualWords = _text.Value;
    }

    protected override void OnEnable() => _text.Value = PauseMenu.Instance.LosesRun ? _words.Localise() : _usualWords;
}
