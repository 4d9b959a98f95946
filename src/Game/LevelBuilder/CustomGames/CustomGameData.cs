using System.Globalization;

namespace CornerOffice.LevelBuilder;

public enum CustomGamePromotionType
{
    Experience,

    /// <summary>Players are promoted when they complete floors, and there is no experience.</summary>
    Floor,
}

/// <summary>A game that a player has made. It stores assets by their names, as its file does.</summary>
public sealed class CustomGameData
{
    // Limits on the setup screens. Games from files are cut down to them.
    public const int MaxMoves = 8;
    public const int MaxFloors = 50;
    public const int MaxPromotionsPerFloor = 3;
    public const int MaxMessageLetters = 500;

    private const int MaxLettersOnSigns = 28;

    /// <summary>The name of the game's file. The file itself doesn't contain it.</summary>
    public string saveName = "";

    /// <summary>The difficulty, which players choose as a salary, from 0 to 2. It is stored, but has no effect.</summary>
    public int difficultyLevel;

    public CustomGamePromotionType promotionType;

    /// <summary>
    /// The number of promotions for each completed floor, if promotions are given by floor. Fractions add up, so 0.5 gives one promotion
    /// every two floors.
    /// </summary>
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

    /// <summary>The floors from bottom to top.</summary>
    public List<CustomFloorData> floors = [];

    public bool hideBackgroundBuildings;
    public bool showExtraLowClouds;
    public bool makeTowerUnderground;

    /// <summary>The colour profile of the whole tower. If it is empty, each floor has its own.</summary>
    public string overrideColorProfileName = "";

    /// <summary>
    /// Returns a company's name as it is written on signs. Each word gets a capital letter, because names that players type are stored in
    /// small letters. If the name is too long, which is possible in a file from somebody else, it is cut.
    /// </summary>
    public static string WriteOut(string saveName)
    {
        var name = CultureInfo.InvariantCulture.TextInfo.ToTitleCase(saveName);
        if (name.Length <= MaxLettersOnSigns) return name;
        var end = char.IsHighSurrogate(name[MaxLettersOnSigns - 1]) ? MaxLettersOnSigns - 1 : MaxLettersOnSigns;
        return name[..end] + "...";
    }

    /// <summary>Returns the moves with which players start. Names that the mode doesn't know are skipped.</summary>
    public List<CharacterMovementState> FindPlayerMoves(LevelInfo mode) => FindAll(playerMoves, mode.allMoves);

    /// <summary>
    /// Returns the passives with which players start. Names that the mode doesn't know are skipped, and so are passives that are useless
    /// under the current rules.
    /// </summary>
    public List<PassiveData> FindPlayerPassives(LevelInfo mode) => FindAll(playerPassives, mode.allPassives).FindAll(HasUseFor);

    /// <summary>
    /// Returns whether a passive is of any use in this game. Three kinds are useless: those that reward players for leaving enemies
    /// behind, because the elevator up only opens once the floor is clear; those that need an expansion, because expansions are only
    /// bought for the tower's own runs; and those that add experience, if players are promoted for floors.
    /// </summary>
    public bool HasUseFor(PassiveData passive) => passive is { pacifist: false, requiredExpansion: null }
        && !(promotionType == CustomGamePromotionType.Floor && passive.basicTraining);

    /// <summary>Makes the top floor the roof, and makes sure that no other floor is a roof.</summary>
    public void EnsureAllFloorsHaveValidTypes()
    {
        foreach (var floor in floors)
            if (floor.floorType == CustomFloorData.ECustomFloorType.Rooftop) floor.floorType = CustomFloorData.ECustomFloorType.Default;
        if (floors is [.., var top]) top.floorType = CustomFloorData.ECustomFloorType.Rooftop;
    }

    /// <summary>Returns the reasons why the game can't be played. Each is also the key of its translation.</summary>
    public List<string> GetWarnings()
    {
        List<string> warnings = [];
        if (saveName.Length == 0) warnings.Add("No save name set.");
        if (playerMoves.Count == 0) warnings.Add("You haven't chosen any moves.");
        if (floors.Count == 0) warnings.Add("You haven't added any floors to your office building.");
        return warnings;
    }

    private static List<T> FindAll<T>(List<string> names, List<T> known) where T : DataAsset =>
        [.. names.Select(name => known.Find(asset => asset.Name == name)).OfType<T>()];
}
