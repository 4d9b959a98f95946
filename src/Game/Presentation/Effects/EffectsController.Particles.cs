/*
 * Accepts requests for bursts of particles and drops them, since each method here has an empty
 * body and returns nothing. A call therefore keeps no state, creates no object and needs no other
 * call before or after it. The arguments are still evaluated by the caller, so any side effect in
 * them, such as drawing a random number, happens all the same.
 */
namespace CornerOffice.Presentation;

/// <content>
/// Requests for particles. None are shown, because a hit is visible without them: the victim flashes and is knocked back, and the camera
/// shakes.
/// </content>
public static partial class EffectsController
{
    // Chips and drops.
    public static void MakeWoodChips(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    /// <summary>
    /// The chip and drop methods share one parameter order of count, center, velocity and force, so
    /// a caller can switch between them by changing only the name. The two vectors have the same
    /// type, so the compiler won't notice if they are swapped.
    /// </summary>
    public static void MakeWhiteChips(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeBeerBottleChips(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeBarfParticles(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeFireSparkParticles(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeFireBlobParticles(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeWhiteBlobParticles(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeFireSmokeParticles(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    public static void MakeTearParticles(int count, Vector3 center, Vector3 velocity, float explosionForce) { }
    /// <summary>
    /// The two multipliers default to 1, which stands for unchanged size and life. The compiler
    /// copies such defaults into each call, so callers must be recompiled when a default changes.
    /// </summary>
    public static void MakeGlassChips(
        int count, Vector3 center, Vector3 velocity, float explosionForce, float scaleM = 1, float lifeM = 1) { }
    public static void MakeEnemyWoodWeaponChips(Vector3 center, Vector3 velocity, float explosionForce) { }

    // Strikes.
    public static void CreateHitStrikeEffect(int count, Vector3 position, Vector3 direction, float explosiveForce) { }
    public static void CreateFireStrikeEffect(int count, Vector3 position, Vector3 direction, float explosiveForce) { }
    public static void CreateElectricSparkEffect(int count, Vector3 position, Vector3 direction, float explosiveForce) { }
    public static void CreateFireStrikeSmallEffect(int count, Vector3 position, Vector3 direction, float explosiveForce) { }
    public static void CreateFireStrikeSmallBlueEffect(int count, Vector3 position, Vector3 direction, float explosiveForce) { }
    public static void CreateFireFlameletBlueEffect(int count, Vector3 position, Vector3 direction, float explosiveForce) { }
    /// <summary>
    /// The particle system passed in is neither played nor changed, so it remains entirely the
    /// caller's to manage.
    /// </summary>
    public static void CreateStrikeEffect(ParticleSystem particles, int count, Vector3 position, Vector3 velocity, float explosiveForce) { }
    public static void CreateaffeineVibrationEffect(int count, Vector3 position, Vector3 velocity, float explosiveForce, Color color) { }
    public static void CreateDeflectEffect(int count, Vector3 position, Vector3 direction) { }
    /// <summary>
    /// Unlike the other strikes, this one takes an optional random force, and a call with three
    /// arguments passes 0.13.
    /// </summary>
    public static void CreateSlapEffect(int count, Vector3 position, Vector3 direction, float randomForceM = 0.13f) { }

    // Sparks.
    public static void MakeSparks(Vector3 position, Vector3 velocity) { }
    /// <summary>
    /// The overloads of MakeSparks are told apart by their first arguments: a position and a
    /// velocity, a particle system, or a transform to follow. The particle system given here isn't
    /// touched.
    /// </summary>
    public static void MakeSparks(
        ParticleSystem particles, Vector3 center, float radius, Vector3 velocity, float speed, int count, float sizeM) { }
    /// <summary>
    /// The transform isn't stored, so it may be destroyed right after the call. A call that leaves
    /// out the player index passes 0.
    /// </summary>
    public static void MakeSparks(
        Transform follow, Vector3 offset, Vector3 velocity, int count, float sizeM, FactionType faction, int playerIndex = 0) { }
    public static void MakeWhiteSparks(Transform follow, Vector3 offset, Vector3 velocity, int count, float sizeM) { }
    /// <summary>
    /// Six arguments starting with a position select this overload, while the one that follows a
    /// transform takes five.
    /// </summary>
    public static void MakeWhiteSparks(Vector3 center, float radius, Vector3 velocity, float speed, int count, float sizeM) { }
    public static void MakeWhiteElectricSparks(Vector3 center, float radius, Vector3 velocity, float speed, int count, float sizeM) { }
    public static void MakeYellowSparks(Vector3 center, Vector3 velocity, float speed, int count, float sizeM) { }
    public static void MakeHitSparksYellow(int count, Vector3 position, Vector3 direction) { }
    public static void MakeHeart(Vector3 position, Vector3 velocity, int count) { }

    // Dust, smoke and wind.
    public static void MakeDustPuff(int count, Vector3 position, Vector3 direction, float sizeM) { }
    public static void MakeDustBlast(Vector3 position, Vector3 direction) { }
    public static void MakeBigDustBlast(Vector3 position, Vector3 direction) { }
    public static void MakeDustCloud(Vector3 position, Vector3 direction, float speed, float rotationSpeed) { }
    /// <summary>
    /// The rigidbody is left as it is: it gets no velocity, and nothing destroys it later. Whoever
    /// created it still owns it.
    /// </summary>
    public static void MakeDustCloud(Vector3 position, Vector3 velocity, Rigidbody dust) { }
    public static void BrickBreakDust(Vector3 position, Vector3 direction) { }
    public static void CreateWindParticles(int count, Vector3 position, float radius, Vector3 velocity, float explosionForce) { }
    public static void MakeBlackSmokeParticle(Vector3 position, Vector3 velocity, float randomVelocity, float sizeM) { }
    public static void MakeSmallFireParticle(Vector3 position, Vector3 velocity, float randomVelocity, float sizeM) { }
    public static void CreateFIreExtinguisherFoam(Vector3 position) { }
    public static void MakeHitImpactPuff(Vector3 position) { }
}
