namespace CornerOffice.Story;

/// <summary>
/// The character that an action is meant for. Heroes are found through their players, and <see cref="AllEnemies_OnFloor"/> by their
/// floor. All others need a <see cref="StoryCharacterTag"/>.
/// </summary>
public enum EStoryCharacterTag
{
    AnyPlayer,
    Player1,
    Player2,
    ShareHolder1,
    ShareHolder2,
    ShareHolder3,
    ShareHolder4,
    NPC1,
    NPC2,
    NPC3,
    NPC4,
    Enemy1_OnFloor,
    Enemy2_OnFloor,
    Enemy3_OnFloor,
    Receptionist_OnFloor,
    CEO,
    AllPlayers,
    AllEnemies_OnFloor,
}
