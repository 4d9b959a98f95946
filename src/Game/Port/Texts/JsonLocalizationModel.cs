namespace CornerOffice.Port;

/// <summary>The structure of the file with the phone edition's texts. Its keys are the names of these fields.</summary>
public sealed class JsonLocalizationModel
{
    public LocalizationScenceDataModel[] AllData = [];
}

public sealed class LocalizationScenceDataModel
{
    public string ScenceName = "";
    public LocalizationDataModel[] Data = [];
}

public sealed class LocalizationDataModel
{
    public string TextName = "";

    /// <summary>The text in Chinese, then in English.</summary>
    public string[] TextLanguage = [];
}
