namespace CornerOffice.Story;

/// <summary>Events that the game reports to the story.</summary>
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
