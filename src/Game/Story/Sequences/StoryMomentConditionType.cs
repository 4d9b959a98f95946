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
