namespace CornerOffice.Presentation;

/// <summary>Where the game asks for visual effects. A hit is felt in the flash, the shake and the body: none is drawn here.</summary>
public static class EffectsController
{
    public static void MakeSparks(Vector3 position, Vector3 velocity) { }
    public static void CreateWhiteRing(Vector3 position, Vector3 up) { }
    public static void CreateWhiteShatter(Vector3 position, Quaternion rotation, Transform? parent) { }
    public static void SpawnExplosion(Explosion explosion, Vector3 position, CharacterMovement owner) { }
    public static void MakeDirectionalBlast(DirectionalBlast blast, Vector3 position, Vector3 direction) { }
}
