namespace CornerOffice.Presentation;

/// <summary>
/// Where the game asks for visual effects. A hit is felt in the flash, the shake and the body; nothing is drawn here yet.
/// </summary>
public static partial class EffectsController
{
    public static void CreateWhiteShatter(Vector3 position, Quaternion rotation, Transform? parent) { }
}
