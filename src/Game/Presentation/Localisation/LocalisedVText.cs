/*
 * Rewrites a text mesh from its key on each enabling and each language change, choosing the font
 * anew every time.
 */
namespace CornerOffice.Presentation;

/// <summary>Shows a text in the scene in the player's language, with the font for that language.</summary>
public sealed class LocalisedVText : Behaviour
{
    public TextMesh textToLocalise = null!;
    public LocalisedString keyToUse = new();
    public bool toUpper;
    public bool replaceSpacesWithNewLines;

    /// <summary>
    /// The mesh's own font, read before UpdateValue can replace it, so that leaving a language with
    /// an override brings it back.
    /// </summary>
    private string _defaultFontName = "";

    protected override void OnCreate() => _defaultFontName = textToLocalise.FontFile;

    protected override void OnEnable()
    {
        Texts.LanguageChanged += OnLanguageChanged;
        // Language changes go unheard while this is disabled, so the text is caught up here.
        UpdateValue();
    }

    protected override void OnDisable() => Texts.LanguageChanged -= OnLanguageChanged;

    public void UpdateValue()
    {
        var words = keyToUse.Localise();
        if (toUpper) words = words.ToUpperInvariant();
        if (replaceSpacesWithNewLines) words = words.Replace(' ', '\n');
        // Without a manager, the mesh keeps its present font.
        if (LocalisationManager.HasInstance)
            textToLocalise.FontFile = LocalisationManager.Instance.GetVTextFontNameToUse(out var font) ? font : _defaultFontName;
        textToLocalise.Text = words;
    }

    private void OnLanguageChanged() => UpdateValue();
}
