using System.Globalization;

namespace CornerOffice.LevelBuilder;

public enum CustomGamePromotionType
{
    Experience,

    /// <summary>Promotions come with completed floors, and there is no experience.</summary>
    Floor,
}

/// <summary>A game of a player's own making. It names assets by their names, as its file does.</summary>
public sealed class CustomGameData
{
    // What the screens allow, and what a file is cut down to.
    public const int MostMoves = 8;
    public const int MostFloors = 50;
    public const int MostPromotionsPerFloor = 3;
    public const int MostMessageLetters = 500;

    private const int MostLettersOnSigns = 28;

    /// <summary>The name of its file, in which it is not written.</summary>
    public string saveName = "";

    /// <summary>The salary. It sets no rule of play.</summary>
    public int difficultyLevel;

    public CustomGamePromotionType promotionType;
    public float promotionsPerFloor = 1;
    public bool addWaterCoolers = true;
    public string victoryMessage = "";

    // What every player starts with.
    public List<string> playerMoves = [];
    public List<string> playerPassives = [];
    public string playerSpecial = "";

    // What promotions never offer.
    public List<string> excludedMoves = [];
    public List<string> excludedPassives = [];

    /// <summary>Bottom first.</summary>
    public List<CustomFloorData> floors = [];

    public bool hideBackgroundBuildings;
    public bool showExtraLowClouds;
    public bool makeTowerUnderground;

    /// <summary>Empty leaves each floor its own look.</summary>
    public string overrideColorProfileName = "";

    /// <summary>Files have small letters only; signs do not. The name of a friend's file may be too long for them.</summary>
    public static string WriteOut(string saveName)
    {
        var name = CultureInfo.InvariantCulture.TextInfo.ToTitleCase(saveName);
        if (name.Length <= MostLettersOnSigns) return name;
        var end = char.IsHighSurrogate(name[MostLettersOnSigns - 1]) ? MostLettersOnSigns - 1 : MostLettersOnSigns;
        return name[..end] + "...";
    }

    /// <summary>
    /// Nobody in a company climbs a ladder, it has no expansions, such as the accountants who count combos, and where floors
    /// promote there is no experience.
    /// </summary>
    public bool HasUseFor(PassiveData passive) => passive is { pacifist: false, requiredExpansion: null }
        && !(promotionType == CustomGamePromotionType.Floor && passive.basicTraining);

    /// <summary>The top floor is the roof, and no other is.</summary>
    public void EnsureAllFloorsHaveValidTypes()
    {
        foreach (var floor in floors)
            if (floor.floorType == CustomFloorData.ECustomFloorType.Rooftop) floor.floorType = CustomFloorData.ECustomFloorType.Default;
        if (floors is [.., var top]) top.floorType = CustomFloorData.ECustomFloorType.Rooftop;
    }

    /// <summary>Why it cannot be played. Each is also the key of its translation.</summary>
    public List<string> GetWarnings()
    {
        List<string> warnings = [];
        if (saveName.Length == 0) warnings.Add("No save name set.");
        if (playerMoves.Count == 0) warnings.Add("You haven't chosen any moves.");
        if (floors.Count == 0) warnings.Add("You haven't added any floors to your office building.");
        return warnings;
    }
}
