using System.Text.Json;

namespace CornerOffice.Port;

/// <summary>The texts of the phone edition. They are read when code first asks for them.</summary>
public sealed class JsonDataManager : Singleton2<JsonDataManager>
{
    private const string TableName = "UILanguageTextConfig";

    private static readonly JsonSerializerOptions _publicFields = new() { IncludeFields = true };

    public readonly JsonLocalizationModel LocalizationData;

    /// <summary>The texts, by the index of their block in the file, and then by key. If a key occurs twice, the first one counts.</summary>
    public readonly Dictionary<int, Dictionary<string, string[]>> LocalizationDic = [];

    private JsonDataManager()
    {
        var table = AssetsManager.Instance.GetAsset<TextAsset>(TableName) ?? throw new FileNotFoundException($"There is no {TableName}.");
        LocalizationData = JsonSerializer.Deserialize<JsonLocalizationModel>(table.Text, _publicFields)!;
        foreach (var (number, block) in LocalizationData.AllData.Index())
        {
            var texts = LocalizationDic[number] = [];
            foreach (var entry in block.Data) texts.TryAdd(entry.TextName, entry.TextLanguage);
        }
    }

    public string[]? FindLocalizationText(string TextName, int scenceID) =>
        LocalizationDic.GetValueOrDefault(scenceID)?.GetValueOrDefault(TextName);
}
