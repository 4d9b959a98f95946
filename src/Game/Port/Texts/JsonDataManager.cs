using System.Text.Json;

namespace CornerOffice.Port;

/// <summary>The port's own table of texts, read when it is first asked for.</summary>
public sealed class JsonDataManager : Singleton2<JsonDataManager>
{
    private const string TableName = "UILanguageTextConfig";

    private static readonly JsonSerializerOptions _publicFields = new() { IncludeFields = true };

    public readonly JsonLocalizationModel LocalizationData;

    /// <summary>By a block's place in the file, then by key. Of two entries with one key the first holds.</summary>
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
