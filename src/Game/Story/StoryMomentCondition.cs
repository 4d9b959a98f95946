namespace CornerOffice.Story;

/// <summary>What the game reports to the story.</summary>
public enum StoryMomentConditionType
{
    None,
    Rooftop,
    Victory,
    GroundEntrance,
    LevelGeneration,
    Basement,
    CityMap,
    SinglePlayer,
    TwoPlayer,
    StreetFloors,
}

/// <summary>Something that a sequence waits for.</summary>
public sealed class StoryMomentCondition
{
    public StoryMomentConditionType conditionType;

    /// <summary>The shareholders' request must have been refused after the last run.</summary>
    public bool needToHaveRejectedShareholder;
}
