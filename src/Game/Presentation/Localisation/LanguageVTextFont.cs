namespace CornerOffice.Presentation;

/// <summary>The font that texts in the scene use in one language.</summary>
public sealed class LanguageVTextFont
{
    public ELanguage language;

    /// <summary>The name of a file in the fonts folder, without its extension.</summary>
    public string fontToUse = "";
}
