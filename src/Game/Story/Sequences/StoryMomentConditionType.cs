namespace CornerOffice.Story;

/// <summary>
/// What the game reports to the story: something that happens, such as <see cref="Victory"/>, or a circumstance of it, such as
/// <see cref="SinglePlayer"/>.
/// </summary>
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
