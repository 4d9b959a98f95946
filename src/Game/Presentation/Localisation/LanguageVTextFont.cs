namespace CornerOffice.Presentation;

/// <summary>The font of words in the scene, for one language.</summary>
public sealed class LanguageVTextFont
{
    public ELanguage language;

    /// <summary>A file of the fonts' folder, without its ending.</summary>
    public string fontToUse = "";
}
