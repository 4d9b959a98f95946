namespace CornerOffice.Presentation;

/// <summary>Says on a button of the pause menu that it begins a new run, where one is going on that would end.</summary>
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
