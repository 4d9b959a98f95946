namespace CornerOffice.Presentation;

/// <summary>
/// Receives the game's requests for effects. None is shown, because a hit is visible without them: the victim flashes and is knocked back,
/// and the camera shakes. A request also moves nothing and hurts nobody. Methods that should return an object return null, and their
/// callers must accept that.
/// </summary>
public static partial class EffectsController
{
    // Explosions and projectiles.
    public static void SpawnExplosion(Explosion explosion, Vector3 position, CharacterMovement owner) { }
    public static void MakeDelayedExplosion(
        CharacterMovement owner, Rigidbody? attachedTo, Explosion explosion, float delay, Vector3 position = default) { }
    public static void MakeDelayedProjectile(
        CharacterMovement owner, Rigidbody? attachedTo, GameObject projectile, float delay, float lifeTime) { }
    public static void MakeDirectionalBlast(CharacterMovement owner, DirectionalBlast blast, Vector3 position, Vector3 direction) { }
    public static void ApplyExplosionForce(Vector3 position, float range, float force, Unit? source, FactionType faction, int floor) { }
    public static void CreateCameraWhiteOutBlast(Vector3 position) { }

    public static IEnumerator MakeExplosionRoutine(
        CharacterMovement owner, Rigidbody? attachedTo, Explosion explosion, float delay, Vector3 position = default)
    {
        yield return Wait.Seconds(delay);
    }

    public static IEnumerator MakeDelayedProjectileRoutine(
        CharacterMovement owner, Rigidbody? attachedTo, GameObject projectile, float delay, float lifeTime)
    {
        yield return Wait.Seconds(delay);
    }

    // Effects on the floor and in the room.
    public static void StampEffects(Vector3 position, float xRange, bool playSound = false) { }
    public static void MakeEarthquakeEffects(Vector3 position, float xRange) { }
    public static void EarthQuakeEffects(Unit source) { }
    public static void LevitateEffects(Unit source) { }
    public static void ShieldDeflectEffects(Vector3 point) { }
    public static void CreateScorchMark(Vector3 position, float sizeM) { }
    public static void CreateGroundHoleMark(Vector3 position, float sizeM) { }

    // Things that bodies leave behind.
    public static void MakeBlood(Vector3 point, Vector3 velocity, int count, FactionType faction, int playerIndex = 0) { }
    public static void MakeFartCloud(Unit owner, Vector3 position, Vector3 velocity, float time, GameObject? cloud = null) { }
    public static void MakePooProjectile(CharacterMovement owner, Vector3 position, Vector3 velocity) { }
    public static void MakeStinkLines(Vector3 position, Vector3 direction, float count, float radius = 0.25f) { }
    public static void MakeGhostImpact(Vector3 position, Quaternion rotation) { }
    public static void CreateEmptyBottle(Vector3 position, Vector3 velocity) { }
    public static void MakeDollarBills(Vector3 position, Vector3 velocity, float randomVelocity, int count) { }
    public static void MakeUIDollarBills(Vector3 position, float randomVelocity, int count, float sizeM) { }
    public static void MakeBulletShells(Vector3 position, Vector3 velocity, float randomVelocity, float sizeM) { }
}
