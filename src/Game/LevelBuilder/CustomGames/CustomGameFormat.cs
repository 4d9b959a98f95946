using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace CornerOffice.LevelBuilder;

/// <summary>
/// Reads and writes the text of a custom game's file. It may come from a stranger, so all values are cut down to what can be played.
/// </summary>
public static class CustomGameFormat
{
    public const int MaxBytes = 1 << 20;

    private const int MaxNames = 500;
    private const int MaxNameLetters = 100;
    private const int MaxPassives = 64;

    /// <summary>
    /// How many copies of one passive a player can have. Each copy has an effect, so dozens of copies of a passive that makes the head
    /// grow would kill the hero.
    /// </summary>
    private const int MaxCopiesOfPassive = 3;
    private const int HighestDifficulty = 2;

    private static readonly JsonWriterOptions _layout = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Write(CustomGameData game)
    {
        using var bytes = new MemoryStream();
        using (var json = new Utf8JsonWriter(bytes, _layout)) WriteGame(json, game);
        return bytes.ToArray();
    }

    /// <summary>
    /// Returns the game in a text, or null if it isn't a JSON object. If a key is missing or has the wrong kind of value, the default is
    /// used.
    /// </summary>
    public static CustomGameData? Read(ReadOnlyMemory<byte> bytes)
    {
        if (bytes.Span.StartsWith(Encoding.UTF8.Preamble)) bytes = bytes[Encoding.UTF8.Preamble.Length..];
        try
        {
            using var json = JsonDocument.Parse(bytes);
            return json.RootElement.ValueKind == JsonValueKind.Object ? ReadGame(json.RootElement) : null;
        }
        // Invalid characters are only noticed when their string is read.
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    private static void WriteGame(Utf8JsonWriter json, CustomGameData game)
    {
        json.WriteStartObject();
        json.WriteNumber(nameof(game.difficultyLevel), game.difficultyLevel);
        json.WriteNumber(nameof(game.promotionType), (int)game.promotionType);
        json.WriteNumber(nameof(game.promotionsPerFloor), game.promotionsPerFloor);
        json.WriteBoolean(nameof(game.addWaterCoolers), game.addWaterCoolers);
        json.WriteString(nameof(game.victoryMessage), game.victoryMessage);
        WriteList(json, nameof(game.playerMoves), game.playerMoves, json.WriteStringValue);
        WriteList(json, nameof(game.playerPassives), game.playerPassives, json.WriteStringValue);
        json.WriteString(nameof(game.playerSpecial), game.playerSpecial);
        WriteList(json, nameof(game.excludedMoves), game.excludedMoves, json.WriteStringValue);
        WriteList(json, nameof(game.excludedPassives), game.excludedPassives, json.WriteStringValue);
        WriteList(json, nameof(game.floors), game.floors, floor => WriteFloor(json, floor));
        json.WriteBoolean(nameof(game.hideBackgroundBuildings), game.hideBackgroundBuildings);
        json.WriteBoolean(nameof(game.showExtraLowClouds), game.showExtraLowClouds);
        json.WriteBoolean(nameof(game.makeTowerUnderground), game.makeTowerUnderground);
        json.WriteString(nameof(game.overrideColorProfileName), game.overrideColorProfileName);
        json.WriteEndObject();
    }

    private static void WriteFloor(Utf8JsonWriter json, CustomFloorData floor)
    {
        json.WriteStartObject();
        json.WriteNumber(nameof(floor.floorType), (int)floor.floorType);
        WriteList(json, nameof(floor.waves), floor.waves, wave => WriteWave(json, wave));
        json.WriteEndObject();
    }

    private static void WriteWave(Utf8JsonWriter json, CustomWaveData wave)
    {
        json.WriteStartObject();
        json.WriteString(nameof(wave.enemyType), wave.enemyType);
        json.WriteNumber(nameof(wave.enemyCount), wave.enemyCount);
        json.WriteNumber(nameof(wave.spawnLocationType), (int)wave.spawnLocationType);
        json.WriteEndObject();
    }

    private static void WriteList<T>(Utf8JsonWriter json, string key, List<T> items, Action<T> write)
    {
        json.WriteStartArray(key);
        items.ForEach(write);
        json.WriteEndArray();
    }

    private static CustomGameData ReadGame(JsonElement json)
    {
        var game = new CustomGameData();
        game.difficultyLevel = (int)Number(json, nameof(game.difficultyLevel), otherwise: 0, HighestDifficulty);
        game.promotionType = Member(json, nameof(game.promotionType), CustomGamePromotionType.Experience);
        game.promotionsPerFloor = (float)Number(json, nameof(game.promotionsPerFloor), otherwise: 1, CustomGameData.MaxPromotionsPerFloor);
        game.addWaterCoolers = At(json, nameof(game.addWaterCoolers)).ValueKind != JsonValueKind.False;
        game.victoryMessage = Words(At(json, nameof(game.victoryMessage)), CustomGameData.MaxMessageLetters);
        game.playerMoves = Names(json, nameof(game.playerMoves), CustomGameData.MaxMoves);
        game.playerPassives = WithFewCopies(Names(json, nameof(game.playerPassives), MaxPassives));
        game.playerSpecial = Name(At(json, nameof(game.playerSpecial)));
        game.excludedMoves = Names(json, nameof(game.excludedMoves), MaxNames);
        game.excludedPassives = Names(json, nameof(game.excludedPassives), MaxNames);
        game.floors = [.. Items(json, nameof(game.floors), JsonValueKind.Object, CustomGameData.MaxFloors).Select(ReadFloor)];
        game.hideBackgroundBuildings = IsTrue(json, nameof(game.hideBackgroundBuildings));
        game.showExtraLowClouds = IsTrue(json, nameof(game.showExtraLowClouds));
        game.makeTowerUnderground = IsTrue(json, nameof(game.makeTowerUnderground));
        game.overrideColorProfileName = Name(At(json, nameof(game.overrideColorProfileName)));
        game.EnsureAllFloorsHaveValidTypes();
        return game;
    }

    private static CustomFloorData ReadFloor(JsonElement json) => new()
    {
        floorType = Member(json, nameof(CustomFloorData.floorType), CustomFloorData.ECustomFloorType.Default),
        waves = [.. Items(json, nameof(CustomFloorData.waves), JsonValueKind.Object, CustomFloorData.MaxWaves).Select(ReadWave)],
    };

    private static CustomWaveData ReadWave(JsonElement json)
    {
        var location = Member(json, nameof(CustomWaveData.spawnLocationType), SpawnLocationType.Random);
        var wave = new CustomWaveData(Name(At(json, nameof(CustomWaveData.enemyType))), enemyCount: 1, location);
        wave.SetCount((int)Number(json, nameof(wave.enemyCount), otherwise: 1, most: int.MaxValue));
        return wave;
    }

    private static JsonElement At(JsonElement json, string key) => json.TryGetProperty(key, out var value) ? value : default;
    private static bool IsTrue(JsonElement json, string key) => At(json, key).ValueKind == JsonValueKind.True;
    private static string Name(JsonElement json) => Words(json, MaxNameLetters);

    private static List<string> Names(JsonElement json, string key, int most) =>
        [.. Items(json, key, JsonValueKind.String, most).Select(Name)];

    private static List<string> WithFewCopies(List<string> passives) =>
        [.. passives.Where((name, index) => passives.Take(index).Count(name.Equals) < MaxCopiesOfPassive)];

    private static IEnumerable<JsonElement> Items(JsonElement json, string key, JsonValueKind kind, int most) =>
        At(json, key) is { ValueKind: JsonValueKind.Array } list
            ? list.EnumerateArray().Where(item => item.ValueKind == kind).Take(most)
            : [];

    private static double Number(JsonElement json, string key, double otherwise, double most) =>
        At(json, key) is { ValueKind: JsonValueKind.Number } value && value.TryGetDouble(out var number)
            ? Math.Clamp(number, 0, most)
            : otherwise;

    private static T Member<T>(JsonElement json, string key, T otherwise) where T : struct, Enum
    {
        if (At(json, key) is not { ValueKind: JsonValueKind.Number } value || !value.TryGetInt32(out var number)) return otherwise;
        var member = (T)Enum.ToObject(typeof(T), number);
        return Enum.IsDefined(member) ? member : otherwise;
    }

    /// <summary>
    /// Returns the text of a string, without control characters except for line breaks. It is cut to a maximum length, but never within a
    /// character.
    /// </summary>
    private static string Words(JsonElement json, int maxLetters)
    {
        if (json.ValueKind != JsonValueKind.String) return "";
        var words = string.Concat(json.GetString()!.Where(static letter => letter == '\n' || !char.IsControl(letter)).Take(maxLetters));
        return words is [.., var last] && char.IsHighSurrogate(last) ? words[..^1] : words;
    }
}
