namespace CornerOffice.Presentation;

/// <summary>A text for players, by its key.</summary>
public sealed class LocalisedString
{
    [ShortForm, TextKey] public string key = "";

    public string Localise(string? backupString = null, bool allowEmptyString = false) => key == "" ? backupString ?? "" : Texts.Get(key);
}
