namespace CornerOffice.Port;

/// <summary>The file of the port's texts. The names of the fields are its keys.</summary>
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

    /// <summary>Chinese, then English.</summary>
    public string[] TextLanguage = [];
}
